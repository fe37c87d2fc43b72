/*
 * Feeds made-up time stamps to a `StepClock` and checks the steps it returns, first for short
 * sequences with known results, then for a minute of frames at many display rates.
 */
import { expect, test } from "vitest";
import { StepClock } from "./StepClock.ts";

/** Returns the steps of each frame, for frames at these times after a first one. */
function stepsAt(times: readonly number[]): number[] {
  const clock = new StepClock();
  // This gap of 1000 ms is over the limit, so it takes one step and leaves no time over for the
  // frames that follow.
  clock.advance(1000);
  return times.map((time) => clock.advance(1000 + time));
}

test.each([
  { times: [16, 33, 49], steps: [1, 1, 1], why: "60 Hz" },
  { times: [33, 69], steps: [2, 2], why: "missed frames are made up for" },
  { times: [80, 161], steps: [4, 1], why: "up to 80 ms; a longer stall counts as one step" },
  { times: [-5000, -4984], steps: [0, 1], why: "time that runs backwards stops nothing" },
])("frames at $times run $steps steps: $why", ({ times, steps }) => {
  expect(stepsAt(times)).toEqual(steps);
});

test.each([24, 30, 48, 50, 59.94, 60, 60.05, 75, 90, 120, 144, 165])(
  "a display of %d Hz gets an even game",
  (rate) => {
    const seconds = 60;
    for (const jitter of [0, 0.1, 1, 2]) {
      const times = Array.from(
        { length: Math.round(rate * seconds) },
        (_, frame) => ((frame + 1) * 1000) / rate + jitter * Math.sin(frame * frame),
      );
      // The sine shifts each frame by at most `jitter` ms, identically in every run.
      const steps = stepsAt(times);
      const perSecond = steps.reduce((sum, count) => sum + count, 0) / seconds;
      expect(perSecond, `jitter ${jitter}`).toBeGreaterThan(59.5);
      expect(perSecond, `jitter ${jitter}`).toBeLessThan(60.5);
      // Rounding down to tenths first lets 59.94 Hz pass as 60: 600 / 59.94 gives 10, so 1 step.
      // 24 Hz gives 25, so 3.
      expect(Math.max(...steps), `jitter ${jitter}`).toBe(Math.ceil(Math.floor(600 / rate) / 10));
    }
  },
);
