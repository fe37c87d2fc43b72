/*
 * Drives ButtonSelector through key events and checks which element ends up with the focus. Points
 * stand in for buttons: a test registers some, which focuses the first, then sends key presses and
 * reads the focused element back. The selector keeps its state in static fields that carry over
 * from test to test, so it is reset before each one.
 */
import { beforeEach, expect, test } from "vitest";
import { Point } from "../geometry/Point.ts";
import { ButtonSelector } from "./ButtonSelector.ts";

const KEYS = { up: 114, down: 115, left: 116, right: 117 };

beforeEach(() => {
  ButtonSelector.reset();
  // A reset leaves this flag alone, and it starts as true, which would suspend the arrow keys.
  ButtonSelector.pointerMode = false;
});

class Closed extends Point {
  override isDisabled(): boolean {
    return true;
  }
}

const register = (...points: Point[]) => ButtonSelector.addAllAndFocusFirst(points);

/**
 * A short press moves the focus on release, since the key press itself only records which arrow is
 * held.
 */
function press(key: number) {
  ButtonSelector.keyPressed(key);
  ButtonSelector.keyReleased(key);
  return ButtonSelector.getFocused();
}

test("arrow keys go to the nearest element in their direction", () => {
  const middle = new Point(600, 300);
  const right = new Point(700, 310);
  // Exactly as far from the middle as `right`. On a tie the element registered first wins, because
  // a later one must be strictly nearer.
  const asNear = new Point(700, 290);
  const farRight = new Point(900, 300);
  const below = new Point(640, 420);
  // The bound is exclusive: y must be greater than -10, so pressing up finds nothing and the focus
  // stays.
  const offScreen = new Point(600, -10);
  const disabled = [new Closed(650, 300), new Closed(600, 250)];
  register(middle, farRight, right, asNear, below, offScreen, ...disabled);
  expect(press(KEYS.right)).toBe(right);
  expect(press(KEYS.right)).toBe(farRight);
  expect(press(KEYS.left)).toBe(right);
  expect(press(KEYS.left)).toBe(middle);
  expect(press(KEYS.up)).toBe(middle);
  expect(press(KEYS.down)).toBe(below);
  expect(ButtonSelector.focusPointer).toEqual({ x: 640, y: 420 });
});

test("a view that scrolls sideways leads the focus beside the screen, but never above or below it", () => {
  const card = new Point(1200, 300);
  const next = new Point(1500, 300);
  register(card, next, new Point(1200, -700), new Point(1200, 900));
  // This lifts the limits on x only, so x = 1500 can be reached while y = -700 and y = 900 stay
  // out.
  ButtonSelector.reachesOffScreen = true;
  expect([KEYS.up, KEYS.down, KEYS.right].map(press)).toEqual([card, card, next]);
});

test("a held arrow key repeats its move, but doesn't move once more on release", () => {
  const row = [600, 700, 800, 900].map((x) => new Point(x, 300));
  register(...row);
  ButtonSelector.keyPressed(KEYS.right);
  for (let step = 0; step < 62; step++) ButtonSelector.update();
  // Ending on the third of four points means two repeats in 62 steps. A further move on release
  // would show as the fourth.
  ButtonSelector.keyReleased(KEYS.right);
  for (let step = 0; step < 62; step++) ButtonSelector.update();
  expect(ButtonSelector.getFocused()).toBe(row[2]);
});

test("objects of a map are found by their names, other elements by their text", () => {
  const play = Object.assign(new Point(), { name: "play", toString: () => "[Button :: play]" });
  const point = new Point(1, 2);
  register(play, point);
  expect([ButtonSelector.findByName("play"), ButtonSelector.findByName("(1, 2, 0)")]).toEqual([play, point]);
  ButtonSelector.removeByNames(["play"]);
  expect(ButtonSelector.findByName("play")).toBeNull();
});

test.each([
  { degrees: 40, keys: ["up", "right"] },
  { degrees: 119, keys: ["up"] },
  { degrees: 125, keys: [] },
  { degrees: 215, keys: ["down", "left"] },
  { degrees: 320, keys: ["down", "right"] },
])("an element at $degrees degrees is reached by $keys", ({ degrees, keys }) => {
  // Angles run counterclockwise from the right, and y grows downwards, hence the minus before the
  // sine. At 40 degrees the up sector (from 30) and the right one (below 45) overlap, while 125
  // falls between up (below 120) and left (from 135).
  const angle = (degrees * Math.PI) / 180;
  const element = new Point(640 + 300 * Math.cos(angle), 360 - 300 * Math.sin(angle));
  const reached = Object.entries(KEYS).filter(([, key]) => ButtonSelector.isInDirection(element, null, key));
  expect(reached.map(([name]) => name)).toEqual(keys);
});

test("arrow keys do nothing while a finger plays or a screen handles them", () => {
  const [first, second] = [new Point(600, 300), new Point(700, 300)];
  register(first, second);
  ButtonSelector.pointerMode = true;
  expect(press(KEYS.right)).toBe(first);
  ButtonSelector.pointerMode = false;
  ButtonSelector.screenOwnsFocus = true;
  // The focus is only hidden here, so the last press still starts from `first`.
  expect(press(KEYS.right)).toBeNull();
  ButtonSelector.screenOwnsFocus = false;
  expect(press(KEYS.right)).toBe(second);
});

test.each([
  { order: "the upper one first", closing: [1, 0] },
  { order: "the lower one first", closing: [0, 1] },
])("a menu gets its focus back when two dialogs close, $order", ({ closing }) => {
  const menu = [new Point(600, 300), new Point(700, 300)];
  const dialogs = [new Point(100, 100), new Point(200, 200)];
  register(...menu);
  press(KEYS.right);
  for (const dialog of dialogs) {
    ButtonSelector.saveState(dialog);
    register(dialog);
  }
  const focused = closing.map((index) => {
    // If the lower dialog closes first, its saved menu passes to the snapshot of the upper one,
    // which keeps the focus until it closes too.
    ButtonSelector.restoreState(dialogs[index] ?? {});
    return ButtonSelector.getFocused();
  });
  expect(focused).toEqual([dialogs[1 - (closing[0] ?? 0)], menu[1]]);
  expect(press(KEYS.left)).toBe(menu[0]);
});
