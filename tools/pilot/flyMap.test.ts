import { readdirSync } from "node:fs";
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { GADGETS } from "../../src/newgameproject/boosters/gadgets.ts";
import { BulletKind } from "../../src/newgameproject/bullets/BulletKind.ts";
import { Side } from "../../src/newgameproject/bullets/Side.ts";
import { duellists } from "../../src/newgameproject/levels/duellists.ts";
import { GameMode } from "../../src/newgameproject/levels/GameMode.ts";
import { rideNames } from "../../src/newgameproject/player/rides/rideNames.ts";
import { type Gadget, PlayerInventory } from "../../src/newgameproject/profile/PlayerInventory.ts";
import { InformationUnit } from "../../src/newgameproject/shop/InformationUnit.ts";
import { ItemKind } from "../../src/newgameproject/shop/ItemKind.ts";
import { Debug } from "../../src/platform/Debug.ts";
import { TextFileIO } from "../../src/platform/files/TextFileIO.ts";
import type { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { openHeadlessGame, pressEnterOnly, pressKey } from "../robot/headlessGame.ts";
import type { SkillName } from "../robot/Skill.ts";
import { findFlight, flights, readMaps } from "./flights.ts";
import { sumOfEmpty } from "./flightTable.ts";
import { flyMap } from "./flyMap.ts";
import { gentleSkill, pilotSkills } from "./PilotSkill.ts";

let frames: ManualFrames;

// This test plays the built game with its figures, so it needs npm run assets.
beforeAll(async () => {
  frames = openHeadlessGame();
  await frames.step(10, false);
  await readMaps();
}, 60_000);

afterEach(() => {
  vi.restoreAllMocks();
});

const fly = (name: string, skill: SkillName, hold: { gadget?: Gadget; gun?: string } = {}) =>
  flyMap(frames, findFlight(name), { skill: pilotSkills[skill], seed: 1, press: pressKey, ...hold });

test("a beginner flies the first flight from its start to its result", { timeout: 120_000 }, async () => {
  const report = await fly("prologue", "beginner");
  expect(report).toMatchObject({ isWon: true });
  expect(report.coins).toBeGreaterThan(0);
  expect(report.shotsAtHim).toBeGreaterThan(0);
  // Without the fight against the boss, which takes half a minute, the flight would be shorter.
  expect(report.seconds).toBeGreaterThan(90);
  // The same seed gives the same flight, whatever was flown before.
  expect(await fly("prologue", "beginner")).toEqual(report);
});

test("a player who only swings from side to side wins the first flight in most cases", async () => {
  let won = 0;
  for (const seed of [1, 2, 3]) {
    const gentle = { skill: gentleSkill, seed, press: pressKey, tries: 2 };
    if ((await flyMap(frames, findFlight("prologue"), gentle)).isWon) won++;
  }
  expect(won).toBeGreaterThan(1);
}, 90_000);

test.each(flights)("a player who doesn't steer or shoot loses $name", { timeout: 60_000 }, async (flight) => {
  const idler = { skill: pilotSkills.beginner, seed: 1, press: pressEnterOnly, tries: 1 };
  const report = await flyMap(frames, flight, idler);
  expect(report).toMatchObject({ isWon: false, failures: 1 });
  // A truce may take ten of these seconds, and some modes bring a spare plane.
  expect(report.seconds).toBeLessThan(report.deaths > 1 ? 120 : 70);
});

test("a mission against the clock is won only by a player who shoots", { timeout: 60_000 }, async () => {
  const mission = { ...findFlight("1-1_basic"), mode: GameMode.TIME_CHALLENGE };
  const pilot = { skill: pilotSkills.practised, seed: 1, tries: 1 };
  expect(await flyMap(frames, mission, { ...pilot, press: pressKey })).toMatchObject({ isWon: true });
  const idler = await flyMap(frames, mission, { ...pilot, press: pressEnterOnly });
  expect(idler.isWon).toBe(false);
  expect(idler.waves).toBeLessThan(2);
});

/** All toys that players can meet. */
const army = ["toys", "boss"]
  .flatMap((folder) => readdirSync(`art/flight/${folder}`))
  .flatMap((file) => /^(\w+)\.skeleton\.ts$/.exec(file)?.[1] ?? []);
const met = new Set<string>();
const fired = new Set<string>();
const used = new Set<string>();
const shotWith = new Set<string>();

/** There is only one beam and one pair of magnets at a time. Other toys with one of them wait. */
const ONE_AT_A_TIME = /BossLaser$|^MagneticBullets$/;
const missingShots = BulletKind.getAll()
  .filter(({ traits }) => !ONE_AT_A_TIME.test(traits.name))
  .map(({ traits }) => `bulletPoolEmpty: ${traits.name}`);

test.each(flights.map(({ name }, index) => ({ name, index })))(
  "$name can be won, is never empty for long, and has a calm place",
  { timeout: 120_000 },
  async ({ name, index }) => {
    const failures = vi.spyOn(console, "error");
    const log = vi.spyOn(Debug, "log");
    const gadget = GADGETS[index % GADGETS.length] as Gadget;
    // Each flight is flown with another gun. The first one is flown with the first gun, because new players have no
    // other. Some flights lend a gun, which the pilot wouldn't use instead of a strong one.
    const [strongest, ...others] = InformationUnit.getIdsOfKind(ItemKind.RIFLE).toReversed();
    const gun = [undefined, ...others, strongest][index];
    const report = await fly(name, "perfect", { gadget, gun });
    for (const name of report.guns) shotWith.add(name);
    if (PlayerInventory.getGadgetCount(gadget) === 0) used.add(gadget);
    for (const toy of report.met) met.add(toy);
    for (const shot of report.shots) fired.add(shot);
    expect(failures).not.toHaveBeenCalled();
    // No toy ran out of shots.
    expect(log.mock.calls.filter(([line]) => missingShots.includes(line))).toEqual([]);
    expect(report.isWon).toBe(true);
    expect(sumOfEmpty(report) / report.seconds).toBeLessThan(1 / 3);
    // Side missions last only a minute, so a short calm is enough.
    expect(report.calm).toBeGreaterThan(findFlight(name).area ? 3 : 8);
    const boss = /^duel_(.*)/.exec(name)?.[1];
    const isBoss = (toy: string) => duellists.some((duellist) => duellist === toy);
    const bosses = report.met.filter(isBoss);
    // All bosses are on the map, but only that of the area appears.
    if (boss) expect(bosses).toEqual([boss]);
    if (name === "bossRush") expect(bosses.at(-1)).toBe("motherHen");
  },
);

test("together, the flights show all toys, shots, rides, gadgets and guns", () => {
  expect(GADGETS.filter((gadget) => !used.has(gadget))).toEqual([]);
  expect([...army, ...rideNames].filter((name) => !met.has(name))).toEqual([]);
  const weapons = BulletKind.getAll().filter(({ traits }) => traits.side === Side.ENEMY);
  expect(weapons.map(({ traits }) => traits.name).filter((name) => !fired.has(name))).toEqual([]);
  const medals = TextFileIO.readText("maps/playerGuns/playerGuns.map") ?? "";
  const guns = [...medals.matchAll(/namespace=(\w+)/g)].map(([, name = ""]) => name);
  expect(guns.length).toBeGreaterThan(0);
  guns.push(...InformationUnit.getIdsOfKind(ItemKind.RIFLE));
  expect(guns.filter((name) => !shotWith.has(name))).toEqual([]);
});
