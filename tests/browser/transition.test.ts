/*
 * Looks at changes between views while they happen, by pixels of real screenshots and by counting
 * steps. `stepSeen` draws a frame and so allows a transition, while plain steps pass without one.
 * Each test therefore has to choose the right kind of step at the moment the view changes.
 */
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import type * as Change from "../../src/gamemanager/views/Transition.ts";
import type * as Race from "./fixtures/race.ts";
import { GamePage } from "./GamePage.ts";
import { askRace } from "./inRace.ts";
import { getView, openView, View } from "./views.ts";

/** Steps with a frame on the screen. Only a change that players can see has a transition. */
const stepSeen = (game: GamePage) => game.page.evaluate(() => window.wimbrel?.step(1, true));

const isRunning = (game: GamePage) =>
  game.run(
    async (load) => (await load<typeof Change>("src/gamemanager/views/Transition.ts")).Transition.isRunning,
  );

/**
 * Returns 4 by 4 pixels from the given place on, as 64 numbers: red, green, blue and alpha for
 * each.
 */
async function lookAt(game: GamePage, x: number, y: number) {
  const context = createCanvas(1280, 720).getContext("2d");
  context.drawImage(await loadImage(await game.page.screenshot()), 0, 0);
  return [...context.getImageData(x, y, 4, 4).data];
}

/** A place of the level select that doesn't move: its arrow to the right. */
const lookAtArrow = (game: GamePage) => lookAt(game, 1100, 330);

test("a splash that didn't have to wait shows no loading meter", async () => {
  const METER = [243, 96, 67, 255];
  const game = await GamePage.open();
  await game.step(305);
  // The last steps of the splash are seen ones, so the change to the next view gets its
  // transition. The loop stops as soon as the view has changed, with the transition still running.
  while ((await getView(game)) === View.SPLASH) await stepSeen(game);
  expect(await isRunning(game)).toBe(true);
  // Compares the first pixel only, which is four of the 64 numbers.
  expect((await lookAt(game, 1200, 710)).slice(0, 4)).not.toEqual(METER);
});

test("the old view is wiped off the new one, which takes keys from its first step on", async () => {
  const game = await GamePage.open();
  await openView(game, View.LEVELS);
  const arrow = await lookAtArrow(game);
  await game.page.keyboard.press("Escape");
  await stepSeen(game);
  await game.step(4);
  expect(await getView(game)).toBe(View.MENU);
  // The menu is already the current view, yet this place still shows the arrow of the level
  // select: the wipe hasn't reached it.
  expect(await lookAtArrow(game)).toEqual(arrow);
  await game.press("ArrowRight");
  await game.press("Enter");
  // The credits load their pictures only when they open.
  await game.step(2);
  // Both keys came during the wipe, and the menu has obeyed them.
  expect(await getView(game)).toBe(View.CREDITS);
  await game.step(20);
  // After 20 more steps the old picture is gone from here.
  expect(await lookAtArrow(game)).not.toEqual(arrow);
});

test("a race opens after the same number of steps with and without a transition", async () => {
  const countSteps = async (isSeen: boolean) => {
    const game = await GamePage.open();
    await openView(game, View.LEVELS);
    await game.step(60);
    // There must be something on the screen to wipe off.
    if (isSeen) await stepSeen(game);
    await askRace(game, "openRace", 0);
    await (isSeen ? stepSeen(game) : game.step());
    // Makes sure that the two runs really differ, or comparing their steps would prove nothing.
    expect(await isRunning(game)).toBe(isSeen);
    return game.run(async (load) => {
      const { look } = await load<typeof Race>("tests/browser/fixtures/race.ts");
      let steps = 0;
      // Gives up at 300, so a result of 300 means that the race never opened. The check of `plain`
      // below rules that out.
      for (; steps < 300 && look().screen !== "none"; steps++) await window.wimbrel?.step(1, false);
      return steps;
    });
  };
  const plain = await countSteps(false);
  expect(plain).toBeLessThan(300);
  // One step of difference is allowed, in either direction.
  expect(Math.abs((await countSteps(true)) - plain)).toBeLessThanOrEqual(1);
});
