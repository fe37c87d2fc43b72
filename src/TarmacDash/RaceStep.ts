import { VFX } from "../gamemanager/animation/VFX.ts";
import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import type { DeveloperTools } from "../gamemanager/DeveloperTools.ts";
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { Utility } from "../gamemanager/Utility.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { SoundRegistry } from "../newgameproject/sound/SoundRegistry.ts";
import { Debug } from "../platform/Debug.ts";
import { RaceObjectType } from "./gameobjects/RaceObjectTypes.ts";
import { race } from "./race.ts";
import type { Player, Racer } from "./racers.ts";
import { raceSound } from "./raceSounds.ts";
import { RoadSegment } from "./road/RoadSegment.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** The number of the result board. */
export const RESULT_SCREEN = 404;
/** Objects of these types are on lists of their own, because they are updated even outside the camera's reach. */
const LISTED_TYPES: readonly number[] = [
  RaceObjectType.rival,
  RaceObjectType.projectile,
  RaceObjectType.hazard,
];

/** Runs one step of the race. The result board calls this, too, so that the karts drive on behind it. */
export function updateRace(): void {
  race.playerCar?.update();
  updateMap();
}

/** Updates the road and everything on it. Call this after the player's kart has moved. */
export function updateMap(): void {
  const player = race.playerCar;
  if (!player) return;
  try {
    const isRacing = !race.screens.currentScreen;
    if (isRacing) race.raceClock += 1;
    moveCamera(player);
    projectRoad();
    updateVisibleSegments(player);
    race.objectMoves.commitMoves();
    race.coinMoves.commitMoves();
    updateEach(race.aiRacers);
    updateEach(race.projectiles);
    updateEach(race.hazards);
    VFX.updateEffects();
    if (isRacing) {
      countLap();
      rankRacers();
    }
    race.updateCount += 1;
    if (GameManager.tools) showToDevelopers(GameManager.tools);
  } catch (failure) {
    Debug.printRepeated("RaceStep->updateMap", failure);
  }
}

function moveCamera(player: Player) {
  const { position, trackLength, baseCameraHeight, maxHeightLift } = TarmacDashMap;
  const next = RoadSegment.wrapAddCountingLap(position, player.speed, trackLength, race.lapFlag);
  const { near, far } = RoadSegmentManager.findSegment(next);
  const fraction = RoadSegment.fractionInSegment(next, RoadSegment.segmentLength);
  const lift = Utility.clamp(player.height, 0, maxHeightLift);
  TarmacDashMap.position = next;
  TarmacDashMap.roadYAtCamera = Utility.lerp(near.worldY, far.worldY, fraction);
  TarmacDashMap.cameraX = Utility.lerp(TarmacDashMap.cameraX, player.position.x, 0.8);
  TarmacDashMap.cameraHeight = Utility.lerp(TarmacDashMap.cameraHeight, baseCameraHeight + lift, 0.1);
}

/**
 * Lays the road out in front of the camera. Each segment turns all segments beyond it a little further to the side,
 * which makes a bend out of straight pieces.
 */
export function projectRoad(): void {
  const { position } = TarmacDashMap;
  const base = RoadSegmentManager.findSegment(position);
  let turn = -base.curve * RoadSegment.fractionInSegment(position, RoadSegment.segmentLength);
  // Let the camera's own segment end straight ahead, or the road would jump to the side when the next segment takes its
  // place.
  let x = -turn;
  for (let ahead = 0; ahead < visibleCount(); ahead++) {
    const segment = RoadSegmentManager.segmentAhead(base, ahead);
    segment.clipY = GameManager.screenHeight;
    segment.wrapped = segment.index < base.index;
    segment.nearXOffset = x;
    x += turn;
    segment.farXOffset = x;
    turn += segment.curve;
    segment.projectEdges();
  }
}

function visibleCount(): number {
  return Math.min(TarmacDashMap.drawDistance, RoadSegmentManager.getInstance().segments.length);
}

function updateVisibleSegments(player: Player) {
  const base = RoadSegmentManager.findSegment(TarmacDashMap.position);
  const hasResult = race.screens.currentScreen?.id === RESULT_SCREEN;
  for (let ahead = 0; ahead < visibleCount(); ahead++) {
    const segment = RoadSegmentManager.segmentAhead(base, ahead);
    updateThings(segment);
    if (!hasResult) testCollisions(segment, player);
  }
}

function updateThings(segment: RoadSegment) {
  const { objects, coins } = segment;
  let index = 0;
  while (index < objects.length) {
    const object = objects[index]!;
    if (!LISTED_TYPES.includes(object.typeId)) {
      if (object.shouldRemove()) {
        objects.splice(index, 1);
        object.onDestroy();
      } else {
        object.update();
      }
    }
    // The object may have removed itself or others from the list.
    if (objects[index] === object) index++;
  }
  for (let coin = 0; coin < coins.length; coin++) coins[coin]!.update();
}

/** Updates all objects of a list, even if some of them remove themselves from it. */
function updateEach(objects: readonly GameObject[]) {
  let index = 0;
  while (index < objects.length) {
    const object = objects[index];
    object?.update();
    if (objects[index] === object) index++;
  }
}

/**
 * Tests the objects of a segment against each other, so that rivals beside the player jump and skid as he does. The
 * player is also tested against the segments before and after his own.
 */
function testCollisions(segment: RoadSegment, player: Player) {
  const { objects, coins } = segment;
  CollisionManager.checkAllPairs(objects);
  const isNear =
    player.segment !== null &&
    (RoadSegmentManager.countBetween(player.segment, segment) <= 1 ||
      RoadSegmentManager.countBetween(segment, player.segment) <= 1);
  if (!isNear) return;
  CollisionManager.checkListAgainstEntity(objects, player);
  if (player.segment === segment) CollisionManager.checkEntityAgainstList(player, coins);
}

function countLap() {
  const { lapFlag, laps } = race;
  if (!lapFlag.wrapped) return;
  lapFlag.wrapped = false;
  race.currentLap += 1;
  if (race.currentLap > laps) {
    race.currentLap = 0;
    return;
  }
  if (race.currentLap === laps) {
    SoundRegistry.playSound(raceSound.finalLap);
    if (race.hud) race.hud.finalLapShown = true;
  }
}

/** True if all laps are driven, or if the time of a time trial is up. */
export function isRaceOver(): boolean {
  const { objective, currentLap, raceClock } = race;
  return currentLap === 0 || (objective?.type === "TIME_TRIAL" && raceClock >= objective.target);
}

/** Sorts all karts by how far they have come. Karts that are level keep their order, with the player last. */
export function rankRacers(): void {
  const { ranking, aiRacers, playerCar } = race;
  for (let index = 0; index < aiRacers.length; index++) insertByProgress(ranking, index, aiRacers[index]!);
  if (playerCar) insertByProgress(ranking, aiRacers.length, playerCar);
  for (let index = 0; index < ranking.length; index++) ranking[index]!.place = index + 1;
}

/** Inserts a kart into the first `count` karts of the list, which are already sorted. */
function insertByProgress(ranking: Racer[], count: number, kart: Racer) {
  let index = count;
  while (index > 0 && kart.progress > ranking[index - 1]!.progress) {
    ranking[index] = ranking[index - 1]!;
    index--;
  }
  ranking[index] = kart;
}

function showToDevelopers(tools: DeveloperTools) {
  tools.addGameplayNote("Road Format is (enter,hold,exit,curve,height)");
  tools.addGameplayNote("Press L to Read Changes From JSON");
  tools.addGameplayNote("Press W to Reload and Reset Player Pos");
  tools.addGameplayAttribute("TOTAL SEGMENTS", RoadSegmentManager.getInstance().segments.length);
  tools.addGameplayAttribute("CurrentLevel", (LevelInfo.currentLevel?.index ?? 0) + 1);
}
