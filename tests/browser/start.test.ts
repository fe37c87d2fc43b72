import { expect, test } from "vitest";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import { GamePage } from "./GamePage.ts";

test("the game opens with its splash", async () => {
  const game = await GamePage.open();
  await game.step(10);
  const view = await game.run(async (load) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    return GameManager.currentView?.id;
  });
  await game.screenshot("splash");
  expect(view).toBe(516);
});
