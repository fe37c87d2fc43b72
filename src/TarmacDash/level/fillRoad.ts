/*
 * Puts decorations, coins, boxes, switches and hazards on the segments of a road that is already
 * built. Where a level leaves a choice of lanes, images or offsets, chance decides it here. A
 * failing decoration is confined to its segment, whereas errors from the other objects pass
 * through to the caller and stop the loading.
 */
import { attempt } from "../../platform/attempt.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { addCoin, CoinCollectible } from "../gameobjects/CoinCollectible.ts";
import { Collectible } from "../gameobjects/Collectible.ts";
import { addPowerUpBox } from "../gameobjects/PowerUps.ts";
import { addDropable } from "../gameobjects/RoadHazards.ts";
import { addSwitch } from "../gameobjects/Switch3D.ts";
import { addDeco } from "../road/DecoSprite.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import type { DecoRule, LevelFile } from "./LevelFile.ts";

/** Places everything on and beside the road that is there from the start, except for the karts. */
export function fillRoad(level: LevelFile): void {
  const { segments } = RoadSegmentManager.getInstance();
  for (const { random, specific } of level.deco) {
    if (random) placeDecos(random, listRange(0, segments.length - 1, random.increment));
    if (specific) placeDecos(specific, listSegments(specific.segments, specific.increment));
  }
  placeCoins(level.coins);
  for (const { segment, lanes, ...settings } of level.powerUps) {
    // One choice is drawn per entry: "1,2-3" gives either a box in lane 1, or boxes in lanes 2 and
    // 3.
    for (const lane of pick<readonly number[]>(lanes))
      addPowerUpBox(RoadSegmentManager.getSegment(segment), { ...settings, lane });
  }
  for (const { segment, lane: lanes, name, ...settings } of level.switches) {
    // Made before the loop, so that the switches of one entry share a name.
    const ownName = name ?? `Switch_${Clock.now()}`;
    for (const lane of pick<readonly number[]>(lanes))
      addSwitch(RoadSegmentManager.getSegment(segment), { ...settings, lane, name: ownName });
  }
  placeDropables(level.dropable);
}

function placeDropables(hazards: LevelFile["dropable"]) {
  for (const { segment, ...settings } of hazards)
    addDropable(RoadSegmentManager.getSegment(segment), settings);
}

function placeDecos(rule: DecoRule, segments: readonly number[]) {
  const { images, baseOffset, offset, onBothSides, yOffset, drawOnBg } = rule;
  const [low, high] = offset;
  const place = (index: number, side: number, distance: number) => {
    // The random part is added before the side is applied, so a positive one moves the decoration
    // outwards on either side: -1 * (1.5 + 0.2) is -1.7.
    const x = side * (distance + PlatformService.getRandomFloat(low, high));
    addDeco(RoadSegmentManager.getSegment(index), pick(images), x, yOffset, drawOnBg);
  };
  for (const index of segments) {
    attempt(`Decorations on segment ${index}`, () => {
      if (!onBothSides) place(index, Math.sign(baseOffset), Math.abs(baseOffset));
      else for (const side of [1, -1]) place(index, side, baseOffset);
    });
  }
}

/** Reads segments: "6,80," means these two, "6-80" all from 6 to 80. */
function listSegments(text: string, increment: number): number[] {
  const { length } = RoadSegmentManager.getInstance().segments;
  if (text.includes(","))
    return text
      .split(",")
      .filter((index) => index.trim() !== "")
      .map(Number);
  const [from, to] = text.split("-").map(Number);
  if (from === undefined || to === undefined) return [];
  // A range stops at the last segment but one, which is 58 on a road of 60. A list with commas
  // isn't cut.
  return listRange(from, Math.min(to, length - 2), increment);
}

function listRange(from: number, to: number, increment: number): number[] {
  const segments: number[] = [];
  // Without the lower limit of 1, an increment of 0 would loop forever.
  for (let index = from; index <= to; index += Math.max(increment, 1)) segments.push(index);
  return segments;
}

function placeCoins(runs: LevelFile["coins"]) {
  const { length } = RoadSegmentManager.getInstance().segments;
  let end = 0;
  for (const { startingSegment, segmentOffset, increment, count, profile, lanes } of runs) {
    const heights = profile === null ? null : Collectible.getJumpProfile(profile);
    if (profile !== null && !heights) throw new Error(`No coins can be laid out as "${profile}".`);
    const start = segmentOffset === null ? (startingSegment ?? 0) : end + segmentOffset;
    const step = heights ? 1 : increment || 1;
    // Drawn once per row, so that the whole row keeps to the same lanes.
    const choice = pick(lanes);
    // This is where the row would end on an endless road. It isn't cut to the road's length, and
    // the next `segmentOffset` counts from it.
    end = start + (heights?.length ?? count) * step;
    // Starts at -1 because it is raised before the coins of a segment are added. So the first
    // segment has index 0, and coins side by side share one.
    CoinCollectible.profileIndex = -1;
    for (const index of listRange(start, Math.min(end, length - 1) - 1, step)) {
      CoinCollectible.profileIndex += 1;
      for (const lane of choice) addCoin(RoadSegmentManager.getSegment(index), lane, profile);
    }
  }
}

function pick<T>(choices: readonly T[]): T {
  // The list must not be empty, or undefined would slip past the type.
  return choices[PlatformService.getRandom(choices.length)]!;
}
