import { resolve } from "node:path";
import { measureAllocation } from "./Allocation.ts";
import { type Measurement, median, openEmptyPage } from "./Measurement.ts";

const WARM_UP = 200;
const FRAMES = 400;

/**
 * Measures how long the game takes to move and draw 50 skeletons of 30 bones and 20 slots, each with its own animation.
 */
export const measure: Measurement = async (browser, address) => {
  const page = await openEmptyPage(browser, address, resolve("tools/bench/page/skeletons.ts"));
  await page.waitForFunction(() => "timeSkeletons" in globalThis);
  const times = await page.evaluate((frames) => globalThis.timeSkeletons(frames), WARM_UP + FRAMES);
  await page.evaluate((frames) => globalThis.drawSkeletons(frames), WARM_UP * 5);
  const bytes = await measureAllocation(page, FRAMES, (frames) => globalThis.drawSkeletons(frames));
  await page.close();
  return [
    { figure: "skeletons-50", value: median(times.slice(WARM_UP)).toFixed(2), unit: "ms" },
    { figure: "skeletons-heap", value: bytes.toFixed(0), unit: "bytes" },
  ];
};
