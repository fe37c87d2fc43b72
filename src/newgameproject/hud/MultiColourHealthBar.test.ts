/*
 * Checks which layer of a boss's bar is shown, how full it is and what follows it, mostly with 250
 * hit points: two layers of 100, then one of 50.
 */
import { expect, test } from "vitest";
import { MultiColourHealthBar } from "./MultiColourHealthBar.ts";

const RED = [255, 0, 0];
const BLUE = [7, 121, 234];
const GREEN = [69, 219, 79];

// With 25 of 250 left, 225 are lost: two whole layers and 25 of the last 50, hence 0.5. With 2000
// there are 20 layers for 19 colours, so the first is red again.
test.each([
  { maxHp: 250, hp: 250, colour: GREEN, full: 1 },
  { maxHp: 250, hp: 175, colour: GREEN, full: 0.25 },
  { maxHp: 250, hp: 100, colour: BLUE, full: 0.5 },
  { maxHp: 250, hp: 25, colour: RED, full: 0.5 },
  { maxHp: 100, hp: 40, colour: RED, full: 0.4 },
  { maxHp: 2000, hp: 2000, colour: RED, full: 1 },
  { maxHp: 250, hp: -1, colour: null, full: 0 },
])("with $hp of $maxHp hit points, the shown layer is $full full", ({ maxHp, hp, colour, full }) => {
  const bar = new MultiColourHealthBar(maxHp);
  expect(bar.getFrame(hp)?.colour ?? null).toEqual(colour);
  expect(bar.getFrameFraction(hp)).toBeCloseTo(full);
});

// At exactly 50 the second layer is gone, and at 0 the last still counts. It goes below 0.
test.each([
  { hp: 250, left: 3, next: BLUE },
  { hp: 60, left: 2, next: RED },
  { hp: 50, left: 1, next: null },
  { hp: 0, left: 1, next: null },
  { hp: -1, left: 0, next: null },
])("with $hp of 250 hit points, $left layers are left", ({ hp, left, next }) => {
  const bar = new MultiColourHealthBar(250);
  expect([bar.countLayers(hp), bar.getNextFrame(hp)?.colour ?? null]).toEqual([left, next]);
});
