import { beforeAll, expect, test, vi } from "vitest";
import type { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { driveRace, type RaceReport } from "./driveRace.ts";
import { openHeadlessGame, pressKey } from "./headlessGame.ts";
import { poseBoxesOnly } from "./poseBoxesOnly.ts";
import { type Skill, skills } from "./Skill.ts";
import { headings, spreadOf, tellRow } from "./table.ts";

const RACES = Array.from({ length: 40 }, (_, index) => index + 1);

let frames: ManualFrames;

// This test plays the built game with its worlds, so it needs npm run assets.
beforeAll(async () => {
  frames = openHeadlessGame();
  await frames.step(10, false);
}, 60_000);

/**
 * Every drive depends on luck, and any change in the order of random numbers changes it. So a drive that goes wrong is
 * repeated ten times, and half of these drives have to go right.
 */
async function expectAsARule(race: number, skill: Skill, isRight: (report: RaceReport) => boolean) {
  const drive = async (seed: number) => {
    const failures = vi.spyOn(console, "error");
    const report = await driveRace(frames, race - 1, { skill, seed, press: pressKey });
    expect(failures).not.toHaveBeenCalled();
    expect(report.seconds).toBeGreaterThan(60);
    expect(report.seconds).toBeLessThan(120);
    return report;
  };
  if (isRight(await drive(1))) return;
  const wrong: RaceReport[] = [];
  for (let seed = 2; seed <= 11; seed++) {
    const report = await drive(seed);
    if (!isRight(report)) wrong.push(report);
  }
  expect(
    wrong.length,
    `\n${headings}\n${wrong.map((report) => tellRow([report])).join("\n")}\n`,
  ).toBeLessThanOrEqual(5);
}

test.each(RACES)(
  "race %i can be finished, lasts one to two minutes and keeps its rivals together",
  { timeout: 120_000 },
  (race) => expectAsARule(race, skills.perfect, (report) => report.isFinished && spreadOf(report) < 12),
);

test("a beginner wins the first race", { timeout: 120_000 }, () =>
  expectAsARule(1, skills.beginner, ({ isWon }) => isWon),
);

test("a race has the same result, whatever race came before it", { timeout: 60_000 }, async () => {
  const drive = () => driveRace(frames, 0, { skill: skills.beginner, seed: 1, press: pressKey });
  const first = await drive();
  // A player who comes in last leaves the race before its result board opens.
  const lost = await driveRace(frames, 34, { skill: skills.beginner, seed: 1, press: () => {} });
  expect(lost.rivals.every((seconds) => seconds < lost.seconds)).toBe(true);
  expect(await drive()).toEqual(first);
});

// This can't be undone. The races of the tests below take a third of the time.
test("a race has the same result if only hit areas are posed", { timeout: 60_000 }, async () => {
  const drive = () => driveRace(frames, 22, { skill: skills.good, seed: 1, press: pressKey });
  const fullyPosed = await drive();
  poseBoxesOnly();
  expect(await drive()).toEqual(fullyPosed);
});

test("a player who presses no key doesn't win", { timeout: 120_000 }, async () => {
  const won: number[] = [];
  for (const race of RACES.slice(0, 12)) {
    const { isWon } = await driveRace(frames, race - 1, { skill: skills.beginner, seed: 1, press: () => {} });
    if (isWon) won.push(race);
  }
  expect(won).toEqual([]);
});
