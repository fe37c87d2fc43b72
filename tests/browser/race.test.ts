/*
 * Drives whole races in the browser and checks what follows: the result screen, the unlocked
 * level, the pay and where the next press leads. Most tests change the level data, through SHORT
 * and a few overrides, so that a race is brief and its outcome certain. The usual course is to
 * open a race, drive it, give the result 200 steps to appear, and then read the state with look or
 * the store with readStore.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { chooseRace, drive, look, readLevel, SHORT, serveLevel, startRace, waitForStart } from "./inRace.ts";
import { passSplash, readStore, View } from "./views.ts";

/** Steps until a button has played its animation. */
const CLICK = 40;

/** Goes through the menus into the newest race with Enter alone. */
async function enterFromTheStart(game: GamePage) {
  await passSplash(game);
  // The names only tell which screen each press is meant for. Every one of them must have a
  // fitting button in focus, since no arrow key is used.
  for (const _view of ["menu", "levels", "racers"]) {
    await game.press("Enter");
    await game.step(CLICK);
  }
  await waitForStart(game);
}

test("a new player wins the first race and starts the next with the keyboard alone", async () => {
  const game = await GamePage.open();
  await enterFromTheStart(game);
  await drive(game, 8000);
  await game.step(200);
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", level: 0, lastUnlocked: 1 });
  await game.screenshot("race-won");
  await game.press("Enter");
  await game.step(CLICK);
  expect(await look(game)).toMatchObject({ view: View.RACE, level: 1 });
  // After a reload only what was stored is left, so reaching level 1 by Enter alone shows that the
  // win was saved and that the newest race is in focus.
  await game.page.reload();
  await game.step(10);
  await enterFromTheStart(game);
  expect(await look(game)).toMatchObject({ view: View.RACE, level: 1, lastUnlocked: 1 });
});

test("a player who comes in last drives the same race again", async () => {
  const { opponentInfo: rivals } = readLevel("level18");
  // The rivals of another level are borrowed, with a speed between 140 and 150 and no multipliers,
  // so that they all finish ahead of the player.
  const opponentInfo = { ...rivals, minSpeed: 140, maxSpeed: 150, speedMultipliers: [] };
  const game = await startRace({ ...SHORT, opponentInfo });
  await drive(game, 2000);
  await game.step(200);
  // The result shows the first three places and, as the player is not among them, the player's own
  // place 12 after them.
  expect(await look(game)).toMatchObject({
    screen: "ScreenLevelClear",
    place: 12,
    resultSigns: ["place1", "place2", "place3", "place12"],
    lastUnlocked: 0,
  });
  await game.screenshot("race-lost");
  await game.press("Enter");
  await game.step(200);
  expect(await look(game)).toMatchObject({ view: View.RACE, screen: "none", level: 0 });
});

/** A race in which karts can't miss the coins, the boxes and the ramp, and the rivals stay ahead to be shot at. */
const NO_WAY_ROUND = {
  ...SHORT,
  coins: [{ startingSegment: 30, increment: 1, count: 2, lanes: "1-2-3" }],
  powerUps: [8, 20, 32, 44, 56].map((segment) => ({ segment, type: "shootable", lanes: "1-2-3" })),
  switches: [{ segment: 80, assetId: "wideRamp", actorAttributes: "gameobject|-1|jump=3300-1" }],
  opponentInfo: { minSpeed: 125, maxSpeed: 125, totalRacers: 4, playerPosition: 5, speedMultipliers: [] },
};

test.each([
  { task: "time_trial", target: 30, isWon: true },
  { task: "takedown", target: 9, isWon: false },
  { task: "air_time", target: 1, isWon: true },
])("$task with a target of $target is won and paid for: $isWon", async ({ task, target, isWon }) => {
  // The player starts with 7 so that the pay must be added to the cash and can't replace it: 5
  // collected coins have to give 12.
  const game = await startRace({ ...NO_WAY_ROUND, objective: { task, target } }, { saved: { RC: "7" } });
  await drive(game, 2000);
  await game.step(200);
  const { screen, lastUnlocked, coinsCollected } = await look(game);
  const { RC, totalCoins } = await readStore(game);
  expect([screen, lastUnlocked]).toEqual(["ScreenLevelClear", isWon ? 1 : 0]);
  expect(coinsCollected).toBeGreaterThan(0);
  expect(Number(RC)).toBe(7 + coinsCollected);
  // The total must be 300 after a win. After a defeat any other value passes, even a missing one.
  expect(totalCoins === "300").toBe(isWon);
});

test.each([
  { race: "04", next: { view: View.RACE, level: 4, lastUnlocked: 4, screen: "none" } },
  { race: "40", next: { view: View.CREDITS, lastUnlocked: 40 } },
])("after race $race, the last of its series, the pad leads on", async ({ race, next }) => {
  // Races count from 1 and levels from 0, so race "04" is level 3. Storing 3 as the last unlocked
  // level makes it open to the player.
  const level = Number(race) - 1;
  const saved = { lastLevelUnlocked_NEW: String(level) };
  const { roadAssetsPath } = readLevel(`level${race}`);
  // The road assets stay those of the level itself, and SHORT supplies the rest. A time trial with
  // a target of 30 makes the win certain.
  const change = { ...SHORT, roadAssetsPath, objective: { task: "time_trial", target: 30 } };
  const game = await chooseRace(
    { saved, prepare: (page) => serveLevel(page, `level${race}`, change) },
    level,
  );
  await waitForStart(game);
  await drive(game, 2000);
  await game.step(200);
  // Button 0 is held for two steps and then released, so the game sees both the press and the
  // release.
  await game.setPad([0]);
  await game.step(2);
  await game.setPad([]);
  await game.step(200);
  expect(await look(game)).toMatchObject(next);
});

test("a pause in the frame of the finish doesn't lose the result", async () => {
  const game = await startRace(SHORT);
  await drive(game, 2000);
  // This proves that the drive stopped before the result came. The finish has to fall in the very
  // next step, together with Escape.
  expect((await look(game)).screen).toBe("none");
  // The raw keyboard call leaves the stepping to the next line, so the pause and the finish meet
  // in one step. The result must win over the pause panel.
  await game.page.keyboard.press("Escape");
  await game.step();
  expect((await look(game)).screen).toBe("ScreenLevelClear");
});

test("a time trial ends when its time is up", async () => {
  const game = await startRace({ ...SHORT, objective: { task: "time_trial", target: 5 } });
  await game.step(200);
  await game.screenshot("race-time-trial");
  await game.step(200);
  // A target of 5 ends the race at a clock of 300, which is 60 for each unit of the target. The
  // 400 steps above go past that, so the clock must also have stopped.
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", raceClock: 300, lastUnlocked: 0 });
});
