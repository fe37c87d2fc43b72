/*
 * Checks the size, place and clipping of a RoadFigure at a fixed distance from the camera on a
 * flat, straight road. Each test makes its figure with stand, which also calls standOn, because
 * drawScale and the screen point are set there.
 */
import { beforeEach, expect, test } from "vitest";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { RecordingBatch } from "../../skeletal/skeletonFileFixture.ts";
import { projectRoad } from "../RaceStep.ts";
import { startRace } from "../raceFixture.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { RoadFigure, shareSkeleton } from "./RoadFigure.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";

/** The distance of the player's kart from the camera. */
const DISTANCE = 4285.1;

beforeEach(() => {
  startRace([0, 100, 0, 0, 0]);
  TarmacDashMap.position = 10000 - DISTANCE;
  // startRace projected the road from the old camera position, so it is projected again after the
  // move.
  projectRoad();
});

function stand(size: number, x = 0): RoadFigure {
  const owner = new PlainObject(x, 0);
  owner.position.z = 10000;
  const resources = shareSkeleton("box", "Images/GameObjects/powerUp", 1);
  const figure = new RoadFigure(owner, resources, size);
  figure.standOn(RoadSegmentManager.getSegment(10));
  return figure;
}

// Half the road is about 438.5 pixels wide here, so 0.28 gives 122.8, rounded to 123.
test.each([
  ["a card", 0.28, 123],
  ["a ramp for one lane", 0.6, 263],
  ["the whole road", 2, 877],
])("beside the player %s is %d half-widths or %d pixels wide", (_what, size, pixels) => {
  const figure = stand(size, 700);
  expect(Math.round(figure.getWidth() * figure.drawScale)).toBe(pixels);
  expect([figure.screen.x, figure.screen.y].map(Math.round)).toEqual([728, 586]);
});

// The foot is at y = 586. A crest at 546 hides 40 of the 123 pixels and leaves 83; one at 460 is
// above the figure's top at about 463, so paint draws nothing.
test.each([
  ["nothing in front", 123, 700],
  ["its foot behind a crest", 83, 546],
  ["all of it behind a crest", 0, 460],
])("with %s, %d pixels of a figure are drawn", (_where, height, clipY) => {
  const figure = stand(0.28);
  const batch = new RecordingBatch();
  figure.paint(batch, { clipY });
  const ys = batch.draws.flatMap(({ corners }) => corners.map(({ y }) => y));
  expect(ys.length > 0 ? Math.round(Math.max(...ys) - Math.min(...ys)) : 0).toBe(height);
});
