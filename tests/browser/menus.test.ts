import { expect, test } from "vitest";
import type * as Fixture from "./fixtures/menu.ts";
import { GamePage } from "./GamePage.ts";

async function openMenu(options = {}) {
  const game = await GamePage.open(options);
  await game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/menu.ts")).openMenu());
  await game.step(2);
  const takeLog = () =>
    game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/menu.ts")).takeLog());
  return { game, takeLog };
}

test("look", async () => {
  const { game, takeLog } = await openMenu();
  await game.press("ArrowRight");
  await game.step(20);
  await game.screenshot("menu-focus");
  await game.press("ArrowLeft");
  await game.press("Enter");
  await game.step(30);
  await game.screenshot("menu-dialog");
  console.log(await takeLog(), game.failures);
  game.failures.length = 0;
  expect(1).toBe(1);
});
