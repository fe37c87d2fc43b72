import { resolve } from "node:path";
import { type Measurement, measureHeapGrowth, median, openEmptyPage } from "./Measurement.ts";

const FRAMES = 120;
const HEAP_FRAMES = 10;
const HEAP_RUNS = 7;

/** Drawing many small pictures, against the least that any program has to do for them. */
export const measure: Measurement = async (browser, address) => {
  const page = await openEmptyPage(browser, address, resolve("tools/bench/page/quads.ts"));
  await page.waitForFunction(() => "quads" in window);
  const times = await page.evaluate((frames) => window.quads.time(frames), FRAMES);
  const growths: number[] = [];
  for (let run = 0; run < HEAP_RUNS; run++) {
    growths.push(await measureHeapGrowth(page, `quads.draw(${HEAP_FRAMES})`));
  }
  const drawCalls = await page.evaluate(() => window.quads.draw(1));
  await page.close();
  return [
    { figure: "quads-vs-bare", value: (median(times.batch) / median(times.bare)).toFixed(2), unit: "x" },
    { figure: "quads-draw-calls", value: String(drawCalls), unit: "calls" },
    { figure: "quads-heap", value: (median(growths) / HEAP_FRAMES).toFixed(0), unit: "bytes" },
  ];
};
