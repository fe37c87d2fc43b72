import type { Page } from "playwright-core";
import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { measureHeapGrowth } from "./HeapGrowth.ts";
import { type Measurement, median, quantile, tellFrames } from "./Measurement.ts";
import { withDriver } from "./Release.ts";

const OBJECTS = 5000;
const IN_SIGHT = 300;
const GOALS = { median: 1.5, p99: 4, drawCalls: 30, heap: 0 };
/** How much more a frame may cost on a land that is ten times as large. */
const GROWTH = 1.2;
const MINUTE = 3600;
/**
 * How many flights are measured over each land. The fastest one counts, because other programs slow some of them down.
 */
const FLIGHTS = 3;

/** Runs in the page. */
const run = (frames: number) => window.land.run(frames);

/** Measures the frames of a flight over a land, in a release. The size of the land should make no difference. */
export const measure: Measurement = (browser) =>
  withDriver(browser, "land", async (page) => {
    const small: Flight[] = [];
    const usual: Flight[] = [];
    const large: Flight[] = [];
    for (let flight = 0; flight < FLIGHTS; flight++) {
      small.push(await fly(page, OBJECTS / 10));
      large.push(await fly(page, OBJECTS * 10));
      usual.push(await fly(page, OBJECTS));
    }
    const allocated = await measureAllocation(page, MINUTE, run);
    const heap = await measureHeapGrowth(page, MINUTE, run);
    const flight = findQuickest(usual);
    const tellMedian = (objects: number, flights: readonly Flight[], goal?: number) => {
      const value = findQuickest(flights).median.toFixed(2);
      return { figure: `land${objects}-median`, value, unit: "ms", goal };
    };
    return [
      { figure: "land-in-sight", value: String(flight.painted), unit: "objects" },
      ...tellFrames("land", { ...flight, allocated, heap }, GOALS),
      tellMedian(OBJECTS / 10, small),
      tellMedian(OBJECTS * 10, large, flight.median * GROWTH),
    ];
  });

interface Flight {
  readonly median: number;
  readonly p99: number;
  readonly drawCalls: number;
  readonly painted: number;
}

const findQuickest = (flights: readonly Flight[]): Flight =>
  flights.reduce((quickest, flight) => (flight.median < quickest.median ? flight : quickest));

async function fly(page: Page, objects: number): Promise<Flight> {
  const land = { objects, inSight: IN_SIGHT };
  const painted = await page.evaluate(({ objects, inSight }) => window.land.start(objects, inSight), land);
  await page.evaluate(run, MINUTE);
  let drawCalls = 0;
  const times = await measureCpuTimes(page, async () => {
    drawCalls = await page.evaluate(run, MINUTE);
  });
  if (times.length !== MINUTE) throw new Error(`Only ${times.length} of ${MINUTE} frames were timed.`);
  return { median: median(times), p99: quantile(times, 0.99), drawCalls, painted };
}
