import { readFileSync } from "node:fs";
import type { Page } from "playwright-core";
import { ASSETS } from "../../tools/assets/assetFile.ts";
import { fixture } from "./fixture.ts";
import type * as Fixture from "./fixtures/race.ts";
import { GamePage, type GamePageOptions } from "./GamePage.ts";

export const level1 = readLevel("level01");
/** Changes that make a level a straight road of twelve seconds, with nothing on it. */
export const SHORT = {
  laps: 1,
  roads: ["0,90,0,0,0"],
  deco: [],
  coins: [],
  powerUps: [],
  switches: [],
  dropable: [],
  gradient: {},
};

/** Reads a level file as the build has written it. */
export function readLevel(name: string) {
  const lines = readFileSync(`${ASSETS}/maps_tarmacDash_area01_${name}.txt`, "utf8").split("\n");
  const server = lines.find((line) => line.includes(`/${name}.json:`))?.split(":")[2];
  return JSON.parse(readFileSync(`${ASSETS}/${server}`, "utf8"));
}

/** Replaces a level file by the first one with these changes. */
export async function serveLevel(page: Page, name: string, change: object): Promise<void> {
  const content = JSON.stringify({ ...level1, ...change });
  const file = `maps/tarmacDash/area01/${name}/${name}.json`;
  await page.route(`**/maps_tarmacDash_area01_${name}.txt*`, (route) =>
    route.fulfill({ body: `t:${file}:test/${name}.json:${content.length}:text/plain:1` }),
  );
  await page.route(`**/test/${name}.json`, (route) => route.fulfill({ body: content }));
}

export const askRace = fixture<typeof Fixture>("race");
export const look = (game: GamePage) => askRace(game, "look");
export const drive = (game: GamePage, steps: number) => askRace(game, "drive", steps);

/** Opens a race as the level select does. */
export async function chooseRace(options: GamePageOptions, level = 0): Promise<GamePage> {
  const game = await GamePage.open(options);
  await game.step(5);
  await askRace(game, "openRace", level);
  await game.step(3);
  return game;
}

/** Opens the first race with changes in its level, and stops when the count-down has ended. */
export async function startRace(change: object = {}, options: GamePageOptions = {}): Promise<GamePage> {
  const game = await chooseRace({ ...options, prepare: (page) => serveLevel(page, "level01", change) });
  await waitForStart(game);
  return game;
}

export const waitForStart = (game: GamePage) =>
  game.stepUntil(async (load) => {
    const { look } = await load<typeof Fixture>("tests/browser/fixtures/race.ts");
    return look().hasStarted;
  });
