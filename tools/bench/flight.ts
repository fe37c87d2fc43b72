import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { measureHeapGrowth } from "./HeapGrowth.ts";
import { type Measurement, median, quantile, tellFrames } from "./Measurement.ts";
import { withDriver } from "./Release.ts";

/**
 * The goal for `allocated` is high because it has to bear the runs in which the browser allocates far more fractions.
 * The goal for `objects`, which leaves out all fractions, finds small leaks.
 */
const GOALS = { median: 2, p99: 5, drawCalls: 40, allocated: 1500, heap: 0, objects: 200 };
const MINUTE = 3600;
const TEN_SECONDS = 600;
/** How many minutes are measured. The fastest one counts, because other programs slow some of them down. */
const MINUTES = 3;

/** Runs in the page. */
const run = (frames: number) => window.flight.run(frames);

/** Measures the frames of a release in the middle of a battle: 500 shots and 40 enemies in a storm. */
export const measure: Measurement = (browser) =>
  withDriver(browser, "flight", async (page) => {
    await page.evaluate(() => window.flight.start());
    await page.evaluate(run, MINUTE);
    let drawCalls = 0;
    let quickest: number[] = [];
    for (let minute = 0; minute < MINUTES; minute++) {
      const times = await measureCpuTimes(page, async () => {
        drawCalls = Math.max(drawCalls, await page.evaluate(run, MINUTE));
      });
      if (minute === 0 || median(times) < median(quickest)) quickest = times;
    }
    const allocated = await measureAllocation(page, MINUTE, run);
    const heap = await measureHeapGrowth(page, MINUTE, run);
    const objects = await measureAllocation(page, TEN_SECONDS, run, "objects");
    const costs = { median: median(quickest), p99: quantile(quickest, 0.99), drawCalls, allocated, heap };
    return [
      ...tellFrames("flight", costs, GOALS),
      { figure: "flight-objects", value: objects.toFixed(0), unit: "bytes", goal: GOALS.objects },
    ];
  });
