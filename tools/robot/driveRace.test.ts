import { beforeAll, expect, test, vi } from "vitest";
import type { ManualFrames } from "../../src/platform/ManualFrames.ts";
import { driveRace } from "./driveRace.ts";
import { openHeadlessGame, pressKey } from "./headlessGame.ts";
import { poseBoxesOnly } from "./poseBoxesOnly.ts";
import { skills } from "./Skill.ts";
import { spreadOf } from "./table.ts";

const RACES = Array.from({ length: 40 }, (_, index) => index + 1);

let frames: ManualFrames;

// The game as it was built, with its worlds: this needs npm run assets.
beforeAll(async () => {
  frames = openHeadlessGame();
  await frames.step(10, false);
}, 60_000);

test.each(RACES)(
  "race %i can be finished, lasts one to two minutes and keeps its rivals together",
  { timeout: 60_000 },
  async (race) => {
    const failures = vi.spyOn(console, "error");
    const report = await driveRace(frames, race - 1, { skill: skills.perfect, seed: 1, press: pressKey });
    expect(failures).not.toHaveBeenCalled();
    expect(report.isFinished).toBe(true);
    expect(report.seconds).toBeGreaterThan(60);
    expect(report.seconds).toBeLessThan(120);
    expect(spreadOf(report)).toBeLessThan(12);
  },
);

test("a beginner wins the first race", { timeout: 60_000 }, async () => {
  const { isWon } = await driveRace(frames, 0, { skill: skills.beginner, seed: 1, press: pressKey });
  expect(isWon).toBe(true);
});

// The last one, because it can't be undone.
test("a race comes out the same when only boxes are posed", { timeout: 60_000 }, async () => {
  const drive = () => driveRace(frames, 22, { skill: skills.good, seed: 1, press: pressKey });
  const fullyPosed = await drive();
  poseBoxesOnly();
  expect(await drive()).toEqual(fullyPosed);
});
