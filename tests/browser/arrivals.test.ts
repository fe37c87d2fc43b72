/*
 * Checks what flies at the plane and when: the order of waves, the boss's bar, waves after a
 * restart, and the pattern of volleys. The tests open a flight, often on a small map of their own,
 * and ask the page which toys or shots are there. waitForChange turns a wave's course into a
 * sequence of names, while measureBar reads the boss's bar from a screenshot, since the drawn
 * result is what counts there.
 */
import sharp from "sharp";
import { expect, test } from "vitest";
import type { GamePage } from "./GamePage.ts";
import { ask, openFlight, until } from "./inFlight.ts";

/** Steps until the red part of a boss's bar has followed his hit points. */
const BAR_SETTLES = 90;

/** Steps until a toy comes or goes, and returns who is there then. */
async function waitForChange(game: GamePage): Promise<string> {
  // Joined to one string, two answers can be compared by value. An empty string means that nobody
  // is there.
  const see = async () => (await ask(game, "seeArrivals")).join(" ");
  const before = await see();
  // Looks every 5 steps and gives up after 900. A toy that comes and goes between two looks goes
  // unnoticed.
  for (let steps = 0; steps < 900; steps += 5) {
    await game.step(5);
    const now = await see();
    if (now !== before) return now;
  }
  throw new Error(`Nobody comes or goes: ${before}`);
}

/** Returns the share of the boss's bar that is red. */
async function measureBar(game: GamePage, name: string): Promise<number> {
  // A column one pixel wide along the bar, so that each of its 290 rows is one sample.
  const bar = { left: 1228, top: 270, width: 1, height: 290 };
  const pixels = await sharp(await game.screenshot(name))
    .extract(bar)
    .removeAlpha()
    .raw()
    .toBuffer();
  // Without alpha, a pixel takes three bytes, with red first and blue third. Red has to be more
  // than twice the blue: 200 against 40 counts, white with 255 against 255 doesn't.
  const isRed = (row: number) => (pixels[row * 3] ?? 0) > 2 * (pixels[row * 3 + 2] ?? 0);
  return Array.from({ length: bar.height }, (_, row) => row).filter(isRed).length / bar.height;
}

test("each wave comes when the last one is beaten, and the bar follows its boss's hit points", async () => {
  const game = await openFlight({}, "maps/arrivals/arrivals.map");
  await until(game, "play");
  expect(await ask(game, "seeArrivals")).toEqual(["beetle", "beetle", "beetle"]);
  await ask(game, "beat", "all");
  expect(await waitForChange(game)).toBe("line");
  await game.screenshot("announced");
  expect(await waitForChange(game)).toBe("kite");
  // Nothing is beaten between these changes, so the wave passes on its own.
  expect(await waitForChange(game)).toBe("");

  expect(await waitForChange(game)).toBe("captainClaw");
  // The boss has four layers; this is the last one.
  await ask(game, "beat", "boss", 0.75);
  await game.step(BAR_SETTLES);
  // After three quarters of the hit points, three of four layers are gone and the last one is
  // still full.
  expect(await measureBar(game, "bossBar")).toBeGreaterThan(0.95);
  // This takes half of what is left: a quarter of the hit points becomes an eighth, which is half
  // of the last layer.
  await ask(game, "beat", "boss", 0.5);
  await game.step(BAR_SETTLES);
  expect(await measureBar(game, "bossBarHalf")).toBeCloseTo(0.5, 1);
  await ask(game, "beat", "boss");
  expect(await waitForChange(game)).toBe("medal");
  expect(await measureBar(game, "bossBarEmpty")).toBe(0);

  expect(await waitForChange(game)).toBe("");
  expect(await waitForChange(game)).toBe("beetle");
});

const MERCENARY = 1004;
/** How far up the map the plane is after twenty seconds. */
const CHECKPOINT = 2600;

test("after a restart from a checkpoint, the toys of waves still fly at the plane and shoot", async () => {
  const game = await openFlight({}, undefined, MERCENARY);
  await until(game, "play");
  await ask(game, "beginAt", CHECKPOINT);
  // The old flight may still be playing. Waiting for the loading screen first makes sure that the
  // next "play" belongs to the restarted one.
  await until(game, "screenLoading");
  await until(game, "play");
  await game.step(120);
  expect(await ask(game, "countNearToys")).toBeGreaterThan(0);
  let shots = 0;
  // Not each wave has to shoot. The test beats up to eight of them and stops at the first shot.
  for (let beaten = 0; beaten < 8 && shots === 0; beaten++) {
    await ask(game, "beat", "all");
    await game.step(240);
    shots = await ask(game, "countToyShots");
  }
  expect(shots).toBeGreaterThan(0);
});

/**
 * The angle of a shot that flies straight up the screen, in degrees.
 */
const UP = 90;
test("a volley flies as its spawner says", async () => {
  const game = await openFlight({}, "maps/volleys/volleys.map");
  await until(game, "play");
  await game.step(15);
  // Returns a pair of name and shots for Object.fromEntries. No step lies between the questions,
  // so all spawners are seen at the same moment.
  const see = async (name: string) => [name, await ask(game, "seeShots", `bulletSpawner.${name}`)];
  const names = ["fan", "ring", "row", "swing", "counted", "speeds"];
  // Each shot is listed as its offset to the side, its angle and its speed. The ring has seven
  // shots, 51 degrees apart, so the last is at 357. A row starts again at -20 after 20, while a
  // swing turns round and uses each end twice.
  expect(Object.fromEntries(await Promise.all(names.map(see)))).toEqual({
    fan: [60, 90, 120].map((angle) => [0, angle, 2]),
    ring: [51, 102, 153, 204, 255, 306, 357].map((angle) => [0, angle, 2]),
    row: [-20, 0, 20, -20].map((aside) => [aside, UP, 2]),
    swing: [-20, 0, 20, 20, 0, -20, -20].map((aside) => [aside, UP, 2]),
    counted: Array(6).fill([0, UP, 2]),
    speeds: [2, 4].map((speed) => [0, UP, speed]),
  });
  await ask(game, "watchRibbons", "bulletSpawner.tails");
  await game.step(60);
  expect(await ask(game, "seeRibbons")).toEqual(["trail12"]);
});
