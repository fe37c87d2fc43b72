import { expect, test } from "vitest";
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
  update(1);
  row.hold(500, 9);
  expect(row.letGo(500, 9), "the tap stops the row").toBe(false);
  row.scrollBy(-143);
  expect(update(60)).toBe(-200);
  row.hold(500, 9);
  expect(row.letGo(500, 9)).toBe(true);
  row.scrollBy(-500);
  expect(update(60)).toBe(-300);
  row.scrollBy(900);
  expect(update(60)).toBe(0);
});

test.each([
  { what: "a finger that slips taps", way: [8, 15], isTap: true },
  { what: "one that pushes the row away and back doesn't", way: [-50, -100, -50, 0], isTap: false },
])("$what", ({ way, isTap }) => {
  const row = new ScrolledRow();
  row.hold(500, 9);
  for (const x of way) {
    row.drag(500 + x, 9);
    row.update(300);
  }
  expect(row.letGo(500 + (way.at(-1) ?? 0), 9)).toBe(isTap);
});
