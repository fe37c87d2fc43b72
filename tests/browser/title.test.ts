/*
 * Opens the title and the waiting screen by their view numbers and checks which view is open after
 * a given number of steps.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { getView, passSplash, requestView, View } from "./views.ts";

const TITLE = 540;
const DOWNLOADER = 999;

test.each([
  { launchCount: "0", next: View.RACE },
  { launchCount: "4", next: View.LEVELS },
])("after $launchCount earlier visits, the title leads to view $next", async ({ launchCount, next }) => {
  const game = await GamePage.open({ saved: { launchCount } });
  await requestView(game, TITLE);
  // The title must still be there after 60 steps and gone after 180, so its length is checked from
  // both sides.
  await game.step(60);
  expect(await getView(game)).toBe(TITLE);
  await game.step(120);
  expect(await getView(game)).toBe(next);
});

test("the waiting screen for a level opens", async () => {
  const game = await GamePage.open();
  await passSplash(game);
  await requestView(game, DOWNLOADER);
  await game.step(10);
  expect(await getView(game)).toBe(DOWNLOADER);
  await game.screenshot("waiting");
});
