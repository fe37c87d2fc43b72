/*
 * Checks that the hint for boarding a ride runs out after its reading time, and that the number of
 * boardings is shared between rides and saved.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { PlainObject } from "../../../gamemanager/entity/objectFixture.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { HintText } from "../../tutorial/HintText.ts";
import { readShowings } from "../../tutorial/showings.ts";
import type { Player } from "../Player.ts";
import { startTestFlight } from "../playerFixture.ts";
import { RideWords } from "./RideWords.ts";

const SECOND = 60;

beforeEach(() => {
  startTestFlight();
  CameraController.cameraRect.setBounds(-640, -360, 1280, 720);
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

/**
 * Each call spies on the same HintText prototype, so isTold first clears the paint calls of other
 * rides. It paints once, after the last of its steps, and so reports the state at that moment.
 */
function makeWords() {
  const ride = Object.assign(new PlainObject(), { isDying: () => false });
  const words = new RideWords(ride as unknown as Player);
  const paint = vi.spyOn(HintText.prototype, "paint").mockReturnValue();
  const isTold = (steps = 1) => {
    paint.mockClear();
    for (let step = 0; step < steps; step++) words.update();
    words.paint({} as never, new Point());
    return paint.mock.calls.length > 0;
  };
  return { words, isTold };
}

test("a ride shows how to board it for a few seconds, until the player has boarded two", () => {
  const [first, waiting, another] = [makeWords(), makeWords(), makeWords()];
  // At 60 steps a second the hint lasts 240 steps. These checks come after 1, 121 and 301 updates
  // in total, so only the last is too late.
  expect([waiting.isTold(), waiting.isTold(2 * SECOND), waiting.isTold(3 * SECOND)]).toEqual([
    true,
    true,
    false,
  ]);
  first.words.noteBoarding();
  // This needs a ride with reading time left, because the waiting one would stay silent whatever
  // the count.
  expect(another.isTold()).toBe(true);
  first.words.noteBoarding();
  expect(another.isTold()).toBe(false);
  expect(readShowings("lifetime", "tankEntry"), "the scene about it needn't be shown").toBe(2);
});
