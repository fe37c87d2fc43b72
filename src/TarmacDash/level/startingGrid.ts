import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { UpgradeManager } from "../garage/UpgradeManager.ts";
import { AICar, addAiKart } from "../karts/AICar.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import type { LevelFile } from "./LevelFile.ts";

/** How many segments lie between the player and the next kart, and between all others. */
const FIRST_GAP = 5;
const GAP = 3;
/** The lanes on the left and on the right. Karts use both sides in turns. */
const SIDES = [
  [0, 1],
  [3, 4],
] as const;

type OpponentInfo = NonNullable<LevelFile["opponentInfo"]>;

/** Puts the rivals on the road: those with better places ahead of the player, the others behind the start line. */
export function fillStartingGrid(info: OpponentInfo, player: PlayerCar): void {
  const { playerPosition, totalRacers } = info;
  const places = Array.from({ length: totalRacers + 1 }, (_, index) => index + 1);
  const [slowest, quickest] = Utility.shuffle(places.filter((place) => place !== playerPosition));
  const answer = answerToUpgrades();
  let side = PlatformService.getRandom(SIDES.length);
  setItemRanges(info);
  player.place = playerPosition;
  player.positionNumber = playerPosition;
  for (const place of [...places.slice(0, playerPosition - 1).reverse(), ...places.slice(playerPosition)]) {
    let speed = PlatformService.getRandomInt(info.minSpeed, info.maxSpeed + 1);
    if (place === slowest) speed = info.minSpeed;
    if (place === quickest) speed = info.maxSpeed;
    const lane = SIDES[side]?.[PlatformService.getRandom(2)] ?? 0;
    placeRival(info, place, speed * answer, lane);
    side = 1 - side;
  }
}

/**
 * Returns the factor for the rivals' speeds. Upgrades make the player faster. In races for take-downs, the rivals then
 * drive faster, too, because he needs some in front of him to hit.
 */
function answerToUpgrades(): number {
  return race.objective?.type === "TAKEDOWN" ? UpgradeManager.getPace() ** 1.6 : 1;
}

function placeRival(info: OpponentInfo, place: number, speed: number, lane: number) {
  const ahead = info.playerPosition - place;
  const offset = Math.sign(ahead) * (FIRST_GAP + GAP * (Math.abs(ahead) - 1));
  const { segments } = RoadSegmentManager.getInstance();
  const kart = addAiKart(
    RoadSegmentManager.getSegment(offset < 0 ? segments.length + offset : offset),
    speed,
    lane,
  );
  kart.segmentsPassed = offset;
  kart.distance = offset * RoadSegment.segmentLength;
  kart.place = place;
  kart.positionNumber = place;
  kart.name = race.racerNames[place] ?? "";
  for (const { start, ahead: factorAhead, behind } of info.speedMultipliers) {
    const [from, to] = start;
    kart.addSpeedWindow(PlatformService.getRandomInt(from, to + 1), to, factorAhead, behind);
  }
}

/** Sets how far rivals use their items. Values that a level leaves out stay as they were in the last race. */
function setItemRanges({ minShootRange, maxShootRange, minDropRange, maxDropRange }: OpponentInfo) {
  AICar.minShootRange = minShootRange ?? AICar.minShootRange;
  AICar.maxShootRange = maxShootRange ?? AICar.maxShootRange;
  AICar.minDropRange = minDropRange ?? AICar.minDropRange;
  AICar.maxDropRange = maxDropRange ?? AICar.maxDropRange;
}
