/*
 * Plays flights through situations that could break their course: a hidden page, a pause on top of
 * a crash, hasty key presses, odd data and a sound check. Each test opens its own flight, which
 * stands at the count-down, and moves it on with `until` and `step`. `ask` changes the running
 * flight from within the page, and `look` reads back what the player would see. Time passes only
 * through steps here, so the order of presses, requests and steps decides what is tested.
 */
import { expect, test } from "vitest";
import type * as Loops from "./fixtures/loops.ts";
import { ask, look, openFlight, until } from "./inFlight.ts";
import { lookAway, View } from "./views.ts";

const SETTLE = 50;

test("a page that is hidden during the count-down doesn't miss the start of the flight", async () => {
  const game = await openFlight();
  await lookAway(game);
  await game.step(2);
  // Looking away leaves the count-down on, while the same in a running flight, below, opens the
  // pause.
  expect((await look(game)).screen).toBe("screenCountDown");
  await until(game, "play");
  await lookAway(game);
  await game.step(2);
  expect((await look(game)).screen).toBe("ScreenPause");
});

test("a pause at the moment of a crash only delays the offer to fly on", async () => {
  const game = await openFlight();
  await until(game, "play");
  await ask(game, "shootDown");
  // No step lies between the crash and the key, so the pause is asked for before the crash has
  // played out.
  await game.press("Escape");
  await until(game, "ScreenPause");
  await game.step(SETTLE);
  await game.press("Escape");
  await until(game, "SaveMeScreen");
});

test("a player who is still pressing keys after a crash doesn't pay to fly on", async () => {
  const game = await openFlight({ saved: { RC: "500" } });
  await until(game, "play");
  await ask(game, "shootDown");
  const press = async () => {
    await game.press("Enter");
    await game.step(8);
    return (await look(game)).screen;
  };
  // The empty body is intended: the condition itself presses Enter and moves the game on by 8
  // steps.
  while ((await press()) !== "SaveMeScreen");
  // Fifteen more presses, 8 steps apart, go to the open offer. Cash that is still 500 shows that
  // none of them was taken as a yes.
  for (let presses = 0; presses < 15; presses++) await press();
  expect(await look(game)).toMatchObject({ screen: "SaveMeScreen", cash: 500 });
});

test("a flight works if the map lists the player last, and ends if there is no player", async () => {
  const game = await openFlight();
  await ask(game, "movePlayerRecord", "end");
  await ask(game, "openFlight");
  await game.step(SETTLE);
  await until(game, "play");
  const { y } = await look(game);
  await game.press("ArrowUp", 10);
  // A smaller y is higher up, so the plane has obeyed the key.
  expect((await look(game)).y).toBeLessThan(y);

  await ask(game, "movePlayerRecord", "nowhere");
  await ask(game, "openFlight");
  await game.step(200);
  expect((await look(game)).view).toBe(View.MENU);
  game.failures.length = 0;
});

test("a flight is won even if the plane has no animation to fly off", async () => {
  const game = await openFlight();
  await until(game, "play");
  await ask(game, "skipTo", 9360);
  await game.step(150);
  await ask(game, "forgetExit");
  await ask(game, "beat", "boss");
  await until(game, "ScreenLevelClear");
});

test("repeating sounds of a flight stop in a pause, come back with it, and end with the plane", async () => {
  const game = await openFlight();
  await game.run(async (load) => (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).follow());
  // A new flight is opened after `follow()`, so that its sounds start when they are already
  // followed.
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
  // The key is held to the end of the test. That is why the laser must sound again after the pause
  // without a new press.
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
