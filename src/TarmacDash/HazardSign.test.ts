/*
 * Checks when a sign warns the player of a hazard on the road. Each case starts a race, puts one
 * hazard on a segment, runs a few steps and then draws the player's kart alone, so the sign must
 * come from the kart's own drawing.
 */
import { expect, test } from "vitest";
import { RecordingBatch } from "../skeletal/testSkeleton.ts";
import { updateMap } from "./RaceStep.ts";
import { addDropable } from "./RoadHazards.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { startRace } from "./raceFixture.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

test.each([
  { where: "in his lane", segment: 14, positionX: 0, curve: 0, isShown: true },
  { where: "in the next lane", segment: 14, positionX: 1400, curve: 0, isShown: false },
  { where: "far ahead", segment: 30, positionX: 0, curve: 0, isShown: false },
  { where: "behind him", segment: 3, positionX: 0, curve: 0, isShown: false },
  { where: "in plain sight round a bend", segment: 15, positionX: 0, curve: 60, isShown: false },
])(
  "a hazard $where gets a sign over the player's head: $isShown",
  ({ segment, positionX, curve, isShown }) => {
    const kart = startRace([0, 100, 0, curve, 0]);
    addDropable(RoadSegmentManager.getSegment(segment), { name: "dropable_1", positionX });
    // The kart moves before the map in each step.
    for (let step = 0; step < 5; step++) {
      kart.update();
      updateMap(TarmacDashMap.getInstance());
    }
    const batch = new RecordingBatch();
    kart.paintOnRoad(batch);
    const corners = batch.draws.flatMap((draw) => draw.corners);
    // Screen y grows downwards, so this looks for a corner more than 200 pixels above the kart.
    expect(corners.some(({ y }) => y < kart.screenPoint.y - 200)).toBe(isShown);
  },
);
