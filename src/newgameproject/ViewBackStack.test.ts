/*
 * Checks the order in which `ViewBackStack` gives views back after typical journeys. The list is
 * static, so the tests share it: the first one needs it empty, and the others clear it.
 */
import { expect, test } from "vitest";
import { ViewBackStack } from "./ViewBackStack.ts";

const MENU = 508;
const LEVELS = 505;
const RACERS = 532;
const RACE = 500;

test("the way back skips races, and drops the views after one that the player returned to", () => {
  const journey = [MENU, LEVELS, RACERS, RACE, LEVELS, RACERS, MENU];
  journey.slice(1).forEach((view, index) => {
    ViewBackStack.push(journey[index] ?? 0, view);
  });
  // By now the list is menu, levels, racers. The fourth `pop` finds it empty and falls back to the
  // main menu.
  expect([ViewBackStack.pop(), ViewBackStack.pop(), ViewBackStack.pop(), ViewBackStack.pop()]).toEqual([
    RACERS,
    LEVELS,
    MENU,
    MENU,
  ]);
});

test("going back adds no view to the way back", () => {
  ViewBackStack.clear();
  ViewBackStack.push(MENU, LEVELS);
  // `pop` runs before `push` and notes the menu as the last popped view, so LEVELS isn't added.
  ViewBackStack.push(LEVELS, ViewBackStack.pop());
  expect(ViewBackStack.pop()).toBe(MENU);
});

test("a view that the player went back to is remembered when he leaves it again", () => {
  ViewBackStack.clear();
  ViewBackStack.push(MENU, RACE);
  ViewBackStack.push(RACE, ViewBackStack.pop());
  // The push out of the race has already reset `lastPopped`. Otherwise the next line would count
  // as going back, and LEVELS would be lost.
  ViewBackStack.push(MENU, LEVELS);
  ViewBackStack.push(LEVELS, MENU);
  expect(ViewBackStack.pop()).toBe(LEVELS);
});

test("the shelves of a shop are skipped on the way back", () => {
  ViewBackStack.clear();
  const [shop, cash, flights] = [515, 517, 518];
  ViewBackStack.push(shop, flights);
  ViewBackStack.push(flights, cash);
  ViewBackStack.remove([cash, flights]);
  expect(ViewBackStack.pop()).toBe(shop);
});
