/*
 * Drives a ScrolledRow by hand, without cards or a screen. Fingers and scrollBy only set a push or
 * a velocity; the offset changes in update.
 */
import { expect, test } from "vitest";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { ScrolledRow } from "./ScrolledRow.ts";

test("a row follows the finger, glides on after it, and stops at its ends", () => {
  const row = new ScrolledRow();
  const update = (steps: number) => {
    for (let done = 0; done < steps; done++) row.update(300);
    return Math.round(row.offset);
  };
  row.hold(500, 9);
  row.drag(470, 9);
  expect(update(1)).toBe(-30);
  expect(row.letGo(470, 9)).toBe(false);
  // Friction cuts the velocity from -30 to -27, so the row stands at -57 and still glides faster
  // than GLIDING when pressed.
  update(1);
  row.hold(500, 9);
  expect(row.letGo(500, 9), "the tap stops the row").toBe(false);
  row.scrollBy(-143);
  expect(update(60)).toBe(-200);
  row.hold(500, 9);
  row.drag(485, 9);
  expect(update(1)).toBe(-215);
  expect(row.letGo(485, 9), "a finger that slips still taps").toBe(true);
  expect(update(60), "and gives the row no push").toBe(-215);
  // The room of 300 keeps the offset between -300 and 0.
  row.scrollBy(-500);
  expect(update(60)).toBe(-300);
  row.scrollBy(900);
  expect(update(60)).toBe(0);
});

// The first way ends where it began, so the end points alone would look like a tap.
test.each([
  { what: "pushes the row away and back", way: [-50, -100, -50, 0] },
  { what: "swipes while a key comes down", way: [-50, -100], isByKey: true },
])("a finger that $what chooses nothing", ({ way, isByKey = false }) => {
  const row = new ScrolledRow();
  row.hold(500, 9);
  for (const x of way) row.drag(500 + x, 9);
  ButtonSelector.pointerMode = !isByKey;
  expect(row.letGo(500 + (way.at(-1) ?? 0), 9)).toBe(false);
  ButtonSelector.pointerMode = true;
});
