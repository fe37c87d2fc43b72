import { expect, test, vi } from "vitest";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { HintText } from "../../tutorial/HintText.ts";
import type { Player } from "../Player.ts";
import { RideWords } from "./RideWords.ts";

test("who has been in rides often enough isn't told any more how to get in, by those that wait already either", () => {
  const paint = vi.spyOn(HintText.prototype, "paint").mockReturnValue();
  const ride = { position: new Point(), edges: { top: 0, bottom: 0 }, isDying: () => false };
  const [first, waiting] = [1, 2].map(() => new RideWords(ride as unknown as Player)) as [
    RideWords,
    RideWords,
  ];
  const isTold = () => {
    paint.mockClear();
    waiting.paint({} as never, new Point());
    return paint.mock.calls.length > 0;
  };
  const told = [isTold()];
  for (let rides = 0; rides < 3; rides++) {
    first.noteBoarding();
    told.push(isTold());
  }
  expect(told).toEqual([true, true, true, false]);
});
