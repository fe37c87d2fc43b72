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

const RESULT_SCREEN = 404;
/** These are on lists of their own and go on wherever they are. */
const LISTED_TYPES: readonly number[] = [
  RaceObjectType.rival,
  RaceObjectType.projectile,
  RaceObjectType.hazard,
];

/** One step of the race. The result board runs it too, so that the karts drive on behind it. */
export function updateRace(): void {
  race.playerCar?.update();
  updateMap();
}

/** The road's part of the step. The player's kart has moved already. */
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
 * Lays the road out before the camera. Each segment turns all that lie behind it a little further to the side, which
 * makes a bend out of straight pieces.
 */
export function projectRoad(): void {
  const { position } = TarmacDashMap;
  const base = RoadSegmentManager.findSegment(position);
  let turn = -base.curve * RoadSegment.fractionInSegment(position, RoadSegment.segmentLength);
  // The camera's own segment ends straight ahead, or the road would jump aside when the next one takes its place.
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
    // An object may take itself or others off the list.
    if (objects[index] === object) index++;
  }
  for (let coin = 0; coin < coins.length; coin++) coins[coin]!.update();
}

/** An object may take itself off the list. */
function updateEach(objects: readonly GameObject[]) {
  let index = 0;
  while (index < objects.length) {
    const object = objects[index];
    object?.update();
    if (objects[index] === object) index++;
  }
}

/**
 * What is on one segment meets, also beside the player: rivals next to him jump and skid as he does. He himself also
 * meets what is on the two segments beside his own.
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

/** All laps are driven, or the time of a trial has run out. */
export function isRaceOver(): boolean {
  const { objective, currentLap, raceClock } = race;
  return currentLap === 0 || (objective?.type === "TIME_TRIAL" && raceClock >= objective.target);
}

/** Sorts all karts by how far they have come. Those that are level keep their order, with the player last. */
export function rankRacers(): void {
  const { ranking, aiRacers, playerCar } = race;
  for (let index = 0; index < aiRacers.length; index++) insertByProgress(ranking, index, aiRacers[index]!);
  if (playerCar) insertByProgress(ranking, aiRacers.length, playerCar);
  for (let index = 0; index < ranking.length; index++) ranking[index]!.place = index + 1;
}

/** Puts a kart among the first ones of the list, which are in order already. */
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
