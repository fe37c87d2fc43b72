import { resolve } from "node:path";
import type { Page } from "playwright-core";
import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { measureHeapGrowth } from "./HeapGrowth.ts";
import { type Measurement, median } from "./Measurement.ts";
import { withRelease } from "./Release.ts";

const OBJECTS = 5000;
const IN_SIGHT = 300;
const GOALS = { median: 1.5, p99: 4, drawCalls: 30, heap: 0 };
/** A land ten times as large may cost so much more. */
const GROWTH = 1.2;
const MINUTE = 3600;
/** Other programs slow down some flights: of each land, the quickest of so many counts. */
const FLIGHTS = 3;

/** Runs in the page. */
const run = (frames: number) => window.land.run(frames);

/** What one frame of a flight over a land costs the page's own thread in a release. Its size is to make no difference. */
export const measure: Measurement = (browser) =>
  withRelease(async (address) => {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    const failures: string[] = [];
    page.on("pageerror", (error) => failures.push(String(error)));
    page.on("console", (message) => message.type() === "error" && failures.push(message.text()));
    await page.goto(`${address}?manual`);
    await page.waitForFunction(() => window.land);

    const small: Flight[] = [];
    const usual: Flight[] = [];
    const large: Flight[] = [];
    for (let flight = 0; flight < FLIGHTS; flight++) {
      small.push(await fly(page, OBJECTS / 10));
      large.push(await fly(page, OBJECTS * 10));
      usual.push(await fly(page, OBJECTS));
    }
    const allocated = await measureAllocation(page, MINUTE, run);
    const growth = await measureHeapGrowth(page, MINUTE, run);
    await page.close();
    if (failures.length > 0) throw new Error(`The land has failed: ${failures.join("\n")}`);

    const { median: usualMedian, p99, drawCalls, painted } = findQuickest(usual);
    const figure = (name: string, value: string, unit: string, goal?: number) =>
      goal === undefined ? { figure: name, value, unit } : { figure: name, value, unit, goal };
    return [
      figure("land-in-sight", String(painted), "objects"),
      figure("land-median", usualMedian.toFixed(2), "ms", GOALS.median),
      figure("land-p99", p99.toFixed(2), "ms", GOALS.p99),
      figure("land-draw-calls", String(drawCalls), "calls", GOALS.drawCalls),
      figure("land-allocated", allocated.toFixed(0), "bytes"),
      figure("land-heap", String(Math.round(growth)), "bytes", GOALS.heap),
      figure(`land${OBJECTS / 10}-median`, findQuickest(small).median.toFixed(2), "ms"),
      figure(`land${OBJECTS * 10}-median`, findQuickest(large).median.toFixed(2), "ms", usualMedian * GROWTH),
    ];
  }, resolve("tools/bench/page/land.ts"));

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
  const p99 = times.sort((a, b) => a - b)[Math.floor(MINUTE * 0.99)] ?? Number.NaN;
  return { median: median(times), p99, drawCalls, painted };
}
