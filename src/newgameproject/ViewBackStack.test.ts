import { expect, test } from "vitest";
import { ViewBackStack } from "./ViewBackStack.ts";

const MENU = 508;
const LEVELS = 505;
const RACERS = 532;
const RACE = 500;

test("the way back passes no race, and a view that was returned to forgets what came after it", () => {
  const journey = [MENU, LEVELS, RACERS, RACE, LEVELS, RACERS, MENU];
  journey.slice(1).forEach((view, index) => {
    ViewBackStack.push(journey[index] ?? 0, view);
  });
  expect([ViewBackStack.pop(), ViewBackStack.pop(), ViewBackStack.pop(), ViewBackStack.pop()]).toEqual([
    RACERS,
    LEVELS,
    MENU,
    MENU,
  ]);
});

test("going back leaves no trace", () => {
  ViewBackStack.clear();
  ViewBackStack.push(MENU, LEVELS);
  ViewBackStack.push(LEVELS, ViewBackStack.pop());
  expect(ViewBackStack.pop()).toBe(MENU);
});

test("after a way back, the view that it led to is noted like any other", () => {
  ViewBackStack.clear();
  ViewBackStack.push(MENU, RACE);
  ViewBackStack.push(RACE, ViewBackStack.pop());
  ViewBackStack.push(MENU, LEVELS);
  ViewBackStack.push(LEVELS, MENU);
  expect(ViewBackStack.pop()).toBe(LEVELS);
});

test("the shelves of a shop are left all at once", () => {
  ViewBackStack.clear();
  const [shop, cash, flights] = [515, 517, 518];
  ViewBackStack.push(shop, flights);
  ViewBackStack.push(flights, cash);
  ViewBackStack.remove([cash, flights]);
  expect(ViewBackStack.pop()).toBe(shop);
});
