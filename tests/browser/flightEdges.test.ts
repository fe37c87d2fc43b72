import { expect, test } from "vitest";
import type * as Loops from "./fixtures/loops.ts";
import { ask, look, openFlight, until } from "./inFlight.ts";
import { lookAway, View } from "./views.ts";

const SETTLE = 50;

test("who looks away during the count-down misses nothing of the flight", async () => {
  const game = await openFlight();
  await lookAway(game);
  await game.step(2);
  expect((await look(game)).screen).toBe("screenCountDown");
  await until(game, "play");
  await lookAway(game);
  await game.step(2);
  expect((await look(game)).screen).toBe("ScreenPause");
});

test("a pause in the moment of death only puts off the offer to fly on", async () => {
  const game = await openFlight();
  await until(game, "play");
  await ask(game, "shootDown");
  await game.press("Escape");
  await until(game, "ScreenPause");
  await game.step(SETTLE);
  await game.press("Escape");
  await until(game, "SaveMeScreen");
});

test("a flight without a player ends where it was chosen, and one whose enemies come first is flown", async () => {
  const game = await openFlight();
  await ask(game, "movePlayerRecord", "end");
  await ask(game, "openFlight");
  await game.step(SETTLE);
  await until(game, "play");
  const { y } = await look(game);
  await game.press("ArrowUp", 10);
  expect((await look(game)).y).toBeLessThan(y);

  await ask(game, "movePlayerRecord", "nowhere");
  await ask(game, "openFlight");
  await game.step(200);
  expect((await look(game)).view).toBe(View.MENU);
  game.failures.length = 0;
});

test("a plane that can't fly off has won all the same", async () => {
  const game = await openFlight();
  await until(game, "play");
  await ask(game, "skipTo", 9360);
  await game.step(150);
  await ask(game, "forgetExit");
  await ask(game, "beat", "boss");
  await until(game, "ScreenLevelClear");
});

test("what hums in a flight is silent in a pause, comes back with it, and ends with the plane", async () => {
  const game = await openFlight();
  await game.run(async (load) => (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).follow());
  await ask(game, "openFlight");
  await game.step(SETTLE);
  const listen = async () => {
    await game.step(SETTLE);
    return game.run(async (load) =>
      (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).listSounding(),
    );
  };
  await until(game, "play");
  await ask(game, "giveGun", "laserGun");
  await game.page.keyboard.down("KeyQ");
  expect(await listen()).toEqual(["engine", "laser", "surf"]);
  await game.press("Escape");
  expect(await listen()).toEqual([]);
  await game.press("Escape");
  await until(game, "play");
  expect(await listen()).toEqual(["engine", "laser", "surf"]);
  await ask(game, "shootDown");
  await until(game, "SaveMeScreen");
  expect(await listen()).toEqual([]);
});
