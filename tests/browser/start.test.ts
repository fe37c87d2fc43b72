import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";

test("the game starts", async () => {
  const game = await GamePage.open();
  await game.screenshot("start");
  const size = await game.page.locator("canvas").boundingBox();
  expect(size).toEqual({ x: 0, y: 0, width: 1280, height: 720 });
});
