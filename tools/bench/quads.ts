import { resolve } from "node:path";
import { measureAllocation } from "./Allocation.ts";
import { type Measurement, median, openEmptyPage } from "./Measurement.ts";

const FRAMES = 120;
const HEAP_FRAMES = 60;

/** Measures how the game draws many small pictures, compared with the least that any program has to do for them. */
export const measure: Measurement = async (browser, address) => {
  const page = await openEmptyPage(browser, address, resolve("tools/bench/page/quads.ts"));
  await page.waitForFunction(() => "quads" in window);
  const times = await page.evaluate((frames) => window.quads.time(frames), FRAMES);
  // This also warms up the code whose allocation is measured next.
  const drawCalls = await page.evaluate((frames) => window.quads.draw(frames), HEAP_FRAMES);
  const bytes = await measureAllocation(page, HEAP_FRAMES, (frames) => window.quads.draw(frames));
  await page.close();
  const ratio = median(times.batch) / median(times.bare);
  return [
    { figure: "quads-vs-bare", value: ratio.toFixed(2), unit: "x", goal: 1.8 },
    { figure: "quads-draw-calls", value: String(drawCalls), unit: "calls", goal: 1 },
    { figure: "quads-heap", value: bytes.toFixed(0), unit: "bytes", goal: 0 },
  ];
};
