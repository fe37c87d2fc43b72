/*
 * Runs the real credits view with a fake font and measures how far its texts move. The font notes
 * the height of one title whenever it is drawn, and `move` compares that height before and after
 * some updates. Speeds, drags and restarts can so be checked without any picture.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { ViewCredits } from "./ViewCredits.ts";

const batch = {} as Batch;

let view: ViewCredits;
/** The height at which the first line was drawn last. */
let top = 0;

beforeEach(() => {
  // This test draws nothing, so it can do without the pictures.
  vi.spyOn(console, "error").mockImplementation(() => {});
  // Built on the prototype, so the constructor of `GameFont` doesn't run.
  GameGlobals.whiteFont = Object.assign(Object.create(GameFont.prototype), {
    lineHeight: 40,
    getDrawnWidth: () => 0,
    drawStringScaled(_batch: Batch, text: string, _x: number, y: number) {
      if (text === "WIMBREL RALLY") top = y;
    },
  });
  view = new ViewCredits();
});

/** Returns how far the texts move in these steps. Upwards is negative. */
function move(steps: number): number {
  view.paintGUI(batch);
  const start = top;
  for (let step = 0; step < steps; step++) view.update();
  view.paintGUI(batch);
  return top - start;
}

test("arrow keys make the credits faster or move them back while they are held", () => {
  expect(move(10)).toBe(-10);
  view.keyPressed(GameKey.UP);
  view.keyPressed(GameKey.UP);
  // Each press adds 2 to the speed: 1, 3, 5, so ten steps make 50. DOWN then goes from 1 to -1 and
  // -3, which gives 30 downwards.
  expect(move(10)).toBe(-50);
  view.keyReleased(GameKey.UP);
  view.keyPressed(GameKey.DOWN);
  view.keyPressed(GameKey.DOWN);
  expect(move(10)).toBe(30);
  view.keyReleased(GameKey.DOWN);
  expect(move(10)).toBe(-10);
});

test("the credits follow a finger until it reaches the edge of the screen", () => {
  view.pointerPressed(3, 640, 300);
  view.pointerDragged(3, 640, 320);
  view.pointerDragged(4, 640, 700);
  // The finger moved 20 down and the credits still climb by 1. Pointer 4 doesn't hold the texts,
  // so its movement is ignored.
  expect(move(1)).toBe(19);
  view.pointerDragged(3, 640, 700);
  expect(move(1)).toBe(-1);
});

test("the credits start again from below when the last line has left the screen", () => {
  const steps = Array.from({ length: 4000 }, () => move(1));
  // Without keys or fingers the texts only climb, so a positive step must be a restart.
  const jumps = steps.filter((step) => step > 0);
  expect(jumps.length).toBeGreaterThan(0);
  expect(Math.min(...jumps)).toBeGreaterThan(720);
});
