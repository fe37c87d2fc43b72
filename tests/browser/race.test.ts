import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { ASSETS } from "../../tools/workshop/assetFile.ts";
import type * as Loops from "./fixtures/loops.ts";
import type * as Fixture from "./fixtures/race.ts";
import { type Finger, GamePage, type GamePageOptions } from "./GamePage.ts";
import { passSplash, readStore, View } from "./views.ts";

/** Steps until a button has played its animation. */
const CLICK = 40;

const level1 = readLevel("level01");
/** A straight road of twelve seconds, with nothing on it. */
const SHORT = {
  laps: 1,
  roads: ["0,90,0,0,0"],
  deco: [],
  coins: [],
  powerUps: [],
  switches: [],
  dropable: [],
  gradient: {},
};

/** A level as the build has written it. */
function readLevel(name: string) {
  const lines = readFileSync(`${ASSETS}/maps_tarmacDash_area01_${name}.txt`, "utf8").split("\n");
  const server = lines.find((line) => line.includes(`/${name}.json:`))?.split(":")[2];
  return JSON.parse(readFileSync(`${ASSETS}/${server}`, "utf8"));
}

/** Puts another file in the place of a level's. */
async function serveLevel(page: Page, name: string, change: object): Promise<void> {
  const content = JSON.stringify({ ...level1, ...change });
  const file = `maps/tarmacDash/area01/${name}/${name}.json`;
  await page.route(`**/maps_tarmacDash_area01_${name}.txt*`, (route) =>
    route.fulfill({ body: `t:${file}:test/${name}.json:${content.length}:text/plain:1` }),
  );
  await page.route(`**/test/${name}.json`, (route) => route.fulfill({ body: content }));
}

const look = (game: GamePage) =>
  game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/race.ts")).look());

const drive = (game: GamePage, steps: number) =>
  game.run(
    async (load, count) => (await load<typeof Fixture>("tests/browser/fixtures/race.ts")).drive(count),
    steps,
  );

/** Opens a race as the level select does. */
async function chooseRace(options: GamePageOptions, level = 0): Promise<GamePage> {
  const game = await GamePage.open(options);
  await game.step(5);
  await game.run(
    async (load, index) => (await load<typeof Fixture>("tests/browser/fixtures/race.ts")).openRace(index),
    level,
  );
  await game.step(3);
  return game;
}

/** A race at its start, with changes in its level: the count-down has just ended. */
async function startRace(change: object = {}, options: GamePageOptions = {}): Promise<GamePage> {
  const game = await chooseRace({ ...options, prepare: (page) => serveLevel(page, "level01", change) });
  await waitForStart(game);
  return game;
}

const waitForStart = (game: GamePage) =>
  game.stepUntil(async (load) => {
    const { look } = await load<typeof Fixture>("tests/browser/fixtures/race.ts");
    return look().hasStarted;
  });

/** Enter alone leads through the menus into the newest race. */
async function enterFromTheStart(game: GamePage) {
  await passSplash(game);
  for (const _view of ["menu", "levels", "racers"]) {
    await game.press("Enter");
    await game.step(CLICK);
  }
  await waitForStart(game);
}

test("from a cold start to a won race and into the next, with the keyboard alone", async () => {
  const game = await GamePage.open();
  await enterFromTheStart(game);
  await drive(game, 8000);
  await game.step(200);
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", level: 0, lastUnlocked: 1 });
  await game.screenshot("race-won");
  await game.press("Enter");
  await game.step(CLICK);
  expect(await look(game)).toMatchObject({ view: View.RACE, level: 1 });
  await game.page.reload();
  await game.step(10);
  await enterFromTheStart(game);
  expect(await look(game)).toMatchObject({ view: View.RACE, level: 1, lastUnlocked: 1 });
});

test("who comes in last drives the same race again", async () => {
  const opponentInfo = { ...level1.opponentInfo, minSpeed: 140, maxSpeed: 150, speedMultipliers: [] };
  const game = await startRace({ ...SHORT, opponentInfo });
  await drive(game, 2000);
  await game.step(200);
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", place: 6, lastUnlocked: 0 });
  await game.screenshot("race-lost");
  await game.press("Enter");
  await game.step(200);
  expect(await look(game)).toMatchObject({ view: View.RACE, screen: "none", level: 0 });
});

/** Nobody can miss the coins, the boxes and the ramp, and the rivals stay ahead to be shot at. */
const NO_WAY_ROUND = {
  ...SHORT,
  coins: [{ startingSegment: 30, increment: 1, count: 2, lanes: "1-2-3" }],
  powerUps: [8, 20, 32, 44, 56].map((segment) => ({ segment, type: "shootable", lanes: "1-2-3" })),
  switches: [{ segment: 80, assetId: "wideRamp", actorAttributes: "gameobject|-1|jump=3300-1" }],
  opponentInfo: { minSpeed: 125, maxSpeed: 125, totalRacers: 4, playerPosition: 5, speedMultipliers: [] },
};

test.each([
  { task: "time_trial", target: 30, isWon: true },
  { task: "takedown", target: 1, isWon: true },
  { task: "takedown", target: 9, isWon: false },
  { task: "air_time", target: 1, isWon: true },
  { task: "air_time", target: 2, isWon: false },
])("$task with a target of $target is won and paid for: $isWon", async ({ task, target, isWon }) => {
  const game = await startRace({ ...NO_WAY_ROUND, objective: { task, target } }, { saved: { RC: "7" } });
  await drive(game, 2000);
  await game.step(200);
  const { screen, lastUnlocked, coinsCollected } = await look(game);
  const { RC, totalCoins } = await readStore(game);
  expect([screen, lastUnlocked]).toEqual(["ScreenLevelClear", isWon ? 1 : 0]);
  expect(coinsCollected).toBeGreaterThan(0);
  expect(Number(RC)).toBe(7 + coinsCollected);
  expect(totalCoins === "300").toBe(isWon);
});

test.each([
  { race: "04", next: { view: View.RACE, level: 4, lastUnlocked: 4, screen: "none" } },
  { race: "40", next: { view: View.CREDITS, lastUnlocked: 40 } },
])("the pad leads on from race $race, the last of its series", async ({ race, next }) => {
  const level = Number(race) - 1;
  const saved = { lastLevelUnlocked_NEW: String(level) };
  const { roadAssetsPath } = readLevel(`level${race}`);
  const change = { ...SHORT, roadAssetsPath, objective: { task: "time_trial", target: 30 } };
  const game = await chooseRace(
    { saved, prepare: (page) => serveLevel(page, `level${race}`, change) },
    level,
  );
  await waitForStart(game);
  await drive(game, 2000);
  await game.step(200);
  await game.setPad([0]);
  await game.step(2);
  await game.setPad([]);
  await game.step(200);
  expect(await look(game)).toMatchObject(next);
});

test("a pause in the frame of the finish doesn't cost the result", async () => {
  const game = await startRace(SHORT);
  await drive(game, 2000);
  expect((await look(game)).screen).toBe("none");
  await game.page.keyboard.press("Escape");
  await game.step();
  expect((await look(game)).screen).toBe("ScreenLevelClear");
});

test("a time trial ends when its time is up", async () => {
  const game = await startRace({ ...SHORT, objective: { task: "time_trial", target: 5 } });
  await game.step(200);
  await game.screenshot("race-time-trial");
  await game.step(200);
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", raceClock: 300, lastUnlocked: 0 });
});

test.each([
  ["whose file is broken", { laps: "many" }],
  ["whose road can't be built", { dropable: [{ segment: 9999, name: "dropable_0" }] }],
])("a race %s leads back to the level select, which says so", async (_, change) => {
  const game = await chooseRace({ prepare: (page) => serveLevel(page, "level01", change) });
  await game.step(15);
  expect(await look(game)).toMatchObject({ view: View.LEVELS, dialogs: 1 });
  expect(game.failures.splice(0).join()).toContain("ScreenLoading: ");
});

test("a race whose file comes late waits behind its picture, and is whole when it begins", async () => {
  const screens: string[] = [];
  let send = () => {};
  const isSent = new Promise<void>((resume) => {
    send = resume;
  });
  const game = await GamePage.open({
    async prepare(page) {
      await serveLevel(page, "level01", SHORT);
      await page.route("**/test/level01.json", (route) => isSent.then(() => route.fallback()));
      await page.exposeFunction("gtag", (_kind: string, _name: string, { ScreenName = "" }) => {
        if (ScreenName) screens.push(ScreenName);
      });
    },
  });
  await game.step(5);
  await game.run(async (load) => {
    const { openRace, stepWhileFilesCome } = await load<typeof Fixture>("tests/browser/fixtures/race.ts");
    openRace(0);
    await stepWhileFilesCome(600);
  });
  expect(await look(game)).toMatchObject({ view: View.RACE, screen: "screenLoading", dialogs: 0 });
  send();
  await waitForStart(game);
  expect(screens).toEqual(["screenLoading", "gameplayScreen"]);
  await drive(game, 2000);
  await game.step();
  expect(await look(game)).toMatchObject({ screen: "ScreenLevelClear", karts: 6 });
});

test("a race whose file never comes leads back to the level select, which says so", async () => {
  const game = await chooseRace({
    prepare: (page) => page.route("**/maps_tarmacDash_area01_level01.txt*", (route) => route.abort()),
  });
  await game.step(5);
  expect(await look(game)).toMatchObject({ view: View.LEVELS, dialogs: 1 });
  await game.screenshot("race-no-connection");
  expect(game.failures.splice(0).join()).toContain("This file didn't come");
});

test("a race whose file hangs can be left", async () => {
  const game = await GamePage.open({
    prepare: (page) => page.route("**/maps_tarmacDash_area01_level01.txt*", () => {}),
  });
  await passSplash(game);
  await game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/race.ts")).openRace(0));
  const stepOn = () =>
    game.run(async (load) => {
      const { look, stepWhileFilesCome } = await load<typeof Fixture>("tests/browser/fixtures/race.ts");
      await stepWhileFilesCome(10);
      return look();
    });
  await expect.poll(stepOn, { timeout: 30_000 }).toMatchObject({ view: View.RACE, isWaiting: true });
  await game.page.keyboard.press("Escape");
  await expect.poll(stepOn, { timeout: 30_000 }).toMatchObject({ view: View.LEVELS });
});

test("thumbs steer, and nothing sticks after a pause", async () => {
  const left = { id: 0, x: 112, y: 604 };
  const right = { id: 1, x: 1168, y: 604 };
  const game = await startRace({}, { hasTouch: true, userAgent: "Android" });
  const touch = async (...fingers: Finger[]) => {
    await game.touch(fingers);
    return (await look(game)).steers;
  };
  expect([await touch(left), await touch(left, right), await touch(left), await touch()]).toEqual([
    "left",
    "leftright",
    "left",
    "",
  ]);
  await touch(left);
  await touch(left, right);
  await game.press("Escape");
  expect(await look(game)).toMatchObject({ screen: "ScreenPause", steers: "" });
  await touch();
  await game.press("Escape");
  await game.stepUntil(async (load) => {
    const { look } = await load<typeof Fixture>("tests/browser/fixtures/race.ts");
    return look().screen === "none";
  });
  const before = (await look(game)).x;
  // Before the pause this thumb held the other button, and the other thumb this one.
  expect([await touch({ ...right, id: left.id }), await touch()]).toEqual(["right", ""]);
  expect((await look(game)).x).toBeGreaterThan(before);
});

test("keys and a pad steer, and let go when the page loses the focus", async () => {
  const game = await startRace();
  const { keyboard } = game.page;
  const steer = async (act: () => Promise<unknown>) => {
    await act();
    await game.step();
    return (await look(game)).steers;
  };
  expect([
    await steer(() => keyboard.down("KeyD")),
    await steer(() => game.page.evaluate(() => window.dispatchEvent(new Event("blur")))),
    await steer(() => game.setPad([], -1)),
    await steer(() => game.setPad([])),
  ]).toEqual(["right", "", "left", ""]);
});

test("the engine runs without a break while the player drives, and at no other time", async () => {
  const game = await GamePage.open({ prepare: (page) => serveLevel(page, "level01", SHORT) });
  const engine = () =>
    game.run(async (load) =>
      (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).volumesOf("carLoop"),
    );
  await game.run(async (load) => (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).follow());
  await game.step(5);
  await game.run(async (load) => (await load<typeof Fixture>("tests/browser/fixtures/race.ts")).openRace(0));
  await game.step(10);
  expect(await engine()).toEqual([]);
  await waitForStart(game);
  for (const key of ["ArrowLeft", "ArrowRight", "ArrowLeft"]) await game.press(key, 40);
  expect(await engine()).toEqual([0.4]);
  await game.press("Escape");
  expect(await engine()).toEqual([0]);
  await game.press("Escape");
  await game.step(300);
  expect(await engine()).toEqual([0, 0.4]);
  await drive(game, 2000);
  await game.step(60);
  expect((await look(game)).screen).toBe("ScreenLevelClear");
  expect(await engine()).toEqual([0, 0]);
});

test("the roar of a boost comes back after a pause", async () => {
  const coins = [{ startingSegment: 10, increment: 1, count: 5, lanes: "1-2-3" }];
  const game = await startRace({ ...SHORT, coins, opponentInfo: null });
  const roar = () =>
    game.run(async (load) =>
      (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).volumesOf("nitroLooped"),
    );
  const stepUntilStarts = async (count: number) => {
    for (let tries = 0; tries < 60 && (await roar()).length < count; tries++) await game.step(10);
  };
  await game.run(async (load) => (await load<typeof Loops>("tests/browser/fixtures/loops.ts")).follow());
  await stepUntilStarts(1);
  await game.press("Escape");
  expect(await roar()).toEqual([0]);
  await game.press("Escape");
  await stepUntilStarts(2);
  expect(await roar()).toEqual([0, 1]);
  await game.step(150);
  expect(await roar()).toEqual([0, 0]);
});
