/*
 * Drives a tank over a map of its own, from a wall on the left to an abyss on the right, and
 * checks the path by sampled positions.
 */
import { expect, test } from "vitest";
import { ask, look, openFlight, until } from "./inFlight.ts";

test("a tank drives from a wall over the hills and falls into the abyss, which costs one life", async () => {
  const game = await openFlight({ saved: { storageLives: "1" } }, "maps/ground/ground.map");
  await until(game, "play");
  await ask(game, "bringRide", "corkTank");
  await game.step(2);
  await game.press("ArrowUp", 2);
  await game.step(60);

  await game.press("ArrowLeft", 90);
  const atWall = await look(game);
  await game.press("ArrowLeft", 20);
  expect(Math.abs((await look(game)).x - atWall.x)).toBeLessThan(2);

  await game.page.keyboard.down("ArrowRight");
  const heights: number[] = [];
  // Ends when the tank is lost, or after 700 steps at the latest.
  for (let steps = 0; steps < 700 && (await look(game)).ride; steps += 10) {
    heights.push((await look(game)).y);
    await game.step(10);
  }
  await game.page.keyboard.up("ArrowRight");
  // The way goes up a hill, and down over the edge.
  expect(atWall.y - Math.min(...heights)).toBeGreaterThan(60);
  // y grows downwards. The last ten samples, about 100 steps, are left out, so that the depth is
  // reached by driving and not by the final fall.
  expect(Math.max(...heights.slice(0, -10)) - atWall.y).toBeGreaterThan(140);
  const after = await look(game);
  expect([after.ride, after.hp, after.lives, after.screen]).toEqual([null, 10, 0, "play"]);
});
