/*
 * Tests when the player's kart draws a warning sign above itself. Each case starts a race, puts
 * one hazard or rival on a chosen segment and passes the kart to a shared helper. That helper runs
 * a few steps, records the drawing and judges by the height of the drawn corners.
 */
import { expect, test } from "vitest";
import { PlainScreen } from "../../gamemanager/views/screenFixture.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { addDropable } from "../gameobjects/RoadHazards.ts";
import { updateMap } from "../RaceStep.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { addAiKart } from "./AICar.ts";
import type { PlayerCar } from "./PlayerCar.ts";

// The hazard at 1400 lies just past HAZARD_REACH, which is 1300. Going from 90 to segment 4 makes
// the distance wrap round the track.
test.each([
  { where: "in his lane", segment: 14, positionX: 0, curve: 0, isShown: true },
  { where: "beyond the start line", from: 90, segment: 4, positionX: 0, curve: 0, isShown: true },
  { where: "behind the result", hasResult: true, segment: 14, positionX: 0, curve: 0, isShown: false },
  { where: "in the next lane", segment: 14, positionX: 1400, curve: 0, isShown: false },
  { where: "far ahead", segment: 30, positionX: 0, curve: 0, isShown: false },
  { where: "behind him", segment: 3, positionX: 0, curve: 0, isShown: false },
  { where: "in plain sight round a bend", segment: 15, positionX: 0, curve: 60, isShown: false },
])(
  "a hazard $where gets a sign over the player's head: $isShown",
  ({ from = 0, hasResult, segment, positionX, curve, isShown }) => {
    const kart = startRace([0, 100, 0, curve, 0]);
    TarmacDashMap.position = from * RoadSegment.segmentLength;
    // Shift the kart as far as the map, so that the gap between them stays as startRace left it.
    kart.position.z += TarmacDashMap.position;
    // Any open screen cuts the sign's sight to 0 steps, so no hazard can count.
    race.screens.currentScreen = hasResult ? new PlainScreen(404) : null;
    addDropable(RoadSegmentManager.getSegment(segment), { name: "dropable_1", positionX });
    expect(showsSign(kart)).toBe(isShown);
  },
);

test.each([
  { who: "a slower rival right ahead", speed: 40, lane: 2, isShown: true },
  { who: "one that drives away from him", speed: 140, lane: 2, isShown: false },
  { who: "a slower one in the next lane", speed: 40, lane: 3, isShown: false },
])("$who gets a sign over the player's head: $isShown", ({ speed, lane, isShown }) => {
  const kart = startRace([0, 100, 0, 0, 0]);
  // addAiKart sets only the top speed, but the sign compares current speeds.
  addAiKart(RoadSegmentManager.getSegment(10), speed, lane).speed = speed;
  expect(showsSign(kart)).toBe(isShown);
});

function showsSign(kart: PlayerCar): boolean {
  for (let step = 0; step < 5; step++) {
    kart.update();
    updateMap();
  }
  const batch = new RecordingBatch();
  kart.paintOnRoad(batch);
  const corners = batch.draws.flatMap((draw) => draw.corners);
  // Since y runs down and the sign's lower edge is 215 above the kart's point, its corners pass
  // this limit.
  return corners.some(({ y }) => y < kart.screenPoint.y - 200);
}
