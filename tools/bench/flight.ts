import { resolve } from "node:path";
import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { measureHeapGrowth } from "./HeapGrowth.ts";
import { type Measurement, median } from "./Measurement.ts";
import { withRelease } from "./Release.ts";

const GOALS = { median: 2, p99: 5, drawCalls: 40, heap: 0 };
const MINUTE = 3600;
/** Other programs slow down some minutes: the quickest of so many counts. */
const MINUTES = 3;

/** Runs in the page. */
const run = (frames: number) => window.flight.run(frames);

/** What one frame in the thick of a battle costs the page's own thread in a release: 500 shots and 40 enemies. */
export const measure: Measurement = (browser) =>
  withRelease(async (address) => {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    const failures: string[] = [];
    page.on("pageerror", (error) => failures.push(String(error)));
    page.on("console", (message) => message.type() === "error" && failures.push(message.text()));
    await page.goto(`${address}?manual`);
    await page.waitForFunction(() => window.flight);
    await page.evaluate(() => window.flight.start());
    await page.evaluate(run, MINUTE);

    let drawCalls = 0;
    let best = { median: Number.POSITIVE_INFINITY, p99: Number.NaN };
    for (let minute = 0; minute < MINUTES; minute++) {
      const times = await measureCpuTimes(page, async () => {
        drawCalls = Math.max(drawCalls, await page.evaluate(run, MINUTE));
      });
      const p99 = times.sort((a, b) => a - b)[Math.floor(MINUTE * 0.99)] ?? Number.NaN;
      if (median(times) < best.median) best = { median: median(times), p99 };
    }
    const allocated = await measureAllocation(page, MINUTE, run);
    const growth = await measureHeapGrowth(page, MINUTE, run);
    await page.close();
    // The flight goes on without an object that fails, and would be measured as very quick.
    if (failures.length > 0) throw new Error(`The flight has failed: ${failures.join("\n")}`);

    return [
      { figure: "flight-median", value: best.median.toFixed(2), unit: "ms", goal: GOALS.median },
      { figure: "flight-p99", value: best.p99.toFixed(2), unit: "ms", goal: GOALS.p99 },
      { figure: "flight-draw-calls", value: String(drawCalls), unit: "calls", goal: GOALS.drawCalls },
      { figure: "flight-allocated", value: allocated.toFixed(0), unit: "bytes" },
      { figure: "flight-heap", value: String(Math.round(growth)), unit: "bytes", goal: GOALS.heap },
    ];
  }, resolve("tools/bench/page/flight.ts"));
