import { beforeAll, expect, test, vi } from "vitest";
import type { ManualFrames } from "../../src/platform/loop/ManualFrames.ts";
import { openHeadlessGame, pressKey } from "../robot/headlessGame.ts";
import { chooseFlight, readMaps } from "./flights.ts";
import { flyMap } from "./flyMap.ts";
import { pilotSkills } from "./PilotSkill.ts";

let frames: ManualFrames;

// The game as it was built, with its figures: this needs npm run assets.
beforeAll(async () => {
  frames = openHeadlessGame();
  await frames.step(10, false);
  await readMaps();
}, 60_000);

test("a beginner flies the first flight from its start to its result", { timeout: 120_000 }, async () => {
  const failures = vi.spyOn(console, "error");
  const fly = (seed: number) =>
    flyMap(frames, () => chooseFlight("prologue"), { skill: pilotSkills.beginner, seed, press: pressKey });
  const report = await fly(1);
  expect(failures).not.toHaveBeenCalled();
  expect(report).toMatchObject({ isWon: true });
  expect(report.coins).toBeGreaterThan(0);
  expect(report.shotsAtHim).toBeGreaterThan(0);
  // Whatever was flown before, the same hands bring the same flight.
  expect(await fly(1)).toEqual(report);
});
