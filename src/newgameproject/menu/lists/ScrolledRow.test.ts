import { expect, test } from "vitest";
import { ScrolledRow } from "./ScrolledRow.ts";

test("a row follows the finger, glides on after it, and stops at its ends", () => {
  const row = new ScrolledRow();
  const update = (steps: number) => {
    for (let done = 0; done < steps; done++) row.update(300);
    return Math.round(row.offset);
  };
  row.hold();
  row.move(-20);
  expect(update(1)).toBe(-20);
  row.letGo();
  update(1);
  row.hold();
  expect(row.isStopped).toBe(true);
  row.letGo();
  row.scrollBy(-162);
  expect(update(60)).toBe(-200);
  row.hold();
  expect(row.isStopped).toBe(false);
  row.letGo();
  row.scrollBy(-500);
  expect(update(60)).toBe(-300);
  row.scrollBy(900);
  expect(update(60)).toBe(0);
});
