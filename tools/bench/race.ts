import type { Page } from "playwright-core";
import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { measureHeapGrowth } from "./HeapGrowth.ts";
import { type Figure, type Measurement, median, quantile, tellFrames } from "./Measurement.ts";
import { withDriver } from "./Release.ts";

const WORLDS = 10;
const RACES_OF_A_WORLD = 4;
const [USUAL_FIELD, FULL_FIELD] = [6, 18];
const GOALS = { median: 1.5, p99: 4, drawCalls: 40, heap: 0 };
const FULL_FIELD_GOALS: Partial<typeof GOALS> = { median: 3 };
const WARM_UP = 300;
const MINUTE = 3600;
/** Minutes that the browser takes to optimise code that runs only once in a frame. */
const MINUTES_TO_SETTLE = 8;
/**
 * How many minutes are measured. Now and then the browser drops optimised code, which costs that minute some thousand
 * bytes.
 */
const MINUTES_MEASURED = 5;
/** About one lap. */
const FRAMES_OF_A_WORLD = 1800;

/**
 * Measures the frames of the fullest race in a release, with the usual number of karts and with very many. Three
 * figures are about memory, in bytes a frame over a minute:
 * - `allocated-early`: everything that the game allocates, garbage included, in the second minute of the first race;
 * - `allocated`: the same in the median minute, once the game has settled. It never gets to 0: the browser needs new
 * nodes for every sound, the speed is a new text, and code that runs seldom is never optimised, so its numbers are
 * allocated;
 * - `heap`: how much the heap grows once the game has settled, after all garbage was collected.
 */
export const measure: Measurement = (browser) => withDriver(browser, "race", measureRaces);

/** Runs in the page. */
const run = (frames: number) => window.race.run(frames);

async function measureRaces(page: Page): Promise<Figure[]> {
  await page.evaluate(() => window.wimbrel?.step(10, false));
  const fullness: number[] = [];
  for (let level = 0; level < WORLDS * RACES_OF_A_WORLD; level++) {
    fullness.push(await page.evaluate((index) => window.race.measureFullness(index), level));
  }
  const findFullest = (first: number, count: number) =>
    fullness.indexOf(Math.max(...fullness.slice(first, first + count)), first);
  const fullest = findFullest(0, fullness.length);
  const figures: Figure[] = [{ figure: "race-fullest", value: String(fullest + 1), unit: "level" }];

  for (const karts of [USUAL_FIELD, FULL_FIELD]) {
    const { times, drawCalls } = await drive(page, fullest, karts, MINUTE);
    if (karts === USUAL_FIELD) {
      const early = await measureAllocation(page, MINUTE, run);
      figures.push({ figure: `race${karts}-allocated-early`, value: early.toFixed(0), unit: "bytes" });
    }
    // The browser optimises the code again for each new field of karts. Measured too early, that would look like
    // growth.
    await page.evaluate(run, MINUTES_TO_SETTLE * MINUTE);
    const minutes: number[] = [];
    while (minutes.length < MINUTES_MEASURED) minutes.push(await measureAllocation(page, MINUTE, run));
    const allocated = median(minutes);
    const heap = await measureHeapGrowth(page, MINUTE, run);
    const costs = { median: median(times), p99: quantile(times, 0.99), drawCalls, allocated, heap };
    figures.push(...tellFrames(`race${karts}`, costs, karts === USUAL_FIELD ? GOALS : FULL_FIELD_GOALS));
  }

  let worst = 0;
  for (let world = 0; world < WORLDS; world++) {
    const level = findFullest(world * RACES_OF_A_WORLD, RACES_OF_A_WORLD);
    worst = Math.max(worst, median((await drive(page, level, USUAL_FIELD, FRAMES_OF_A_WORLD)).times));
  }
  return [...figures, { figure: "race6-worst-world-median", value: worst.toFixed(2), unit: "ms" }];
}

async function drive(page: Page, level: number, karts: number, frames: number) {
  await page.evaluate((field) => window.race.start(field.level, field.karts), { level, karts });
  await page.evaluate(run, WARM_UP);
  let drawCalls = 0;
  const times = await measureCpuTimes(page, async () => {
    drawCalls = await page.evaluate(run, frames);
  });
  if (times.length !== frames) throw new Error(`Only ${times.length} of ${frames} frames were timed.`);
  return { times, drawCalls };
}
