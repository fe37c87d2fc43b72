import { resolve } from "node:path";
import { type Measurement, median, openEmptyPage } from "./Measurement.ts";

const WARM_UP = 200;
const FRAMES = 400;

/** Moving and drawing 50 skeletons of 30 bones and 20 slots, each in an animation of its own. */
export const measure: Measurement = async (browser, address) => {
  const page = await openEmptyPage(browser, address, resolve("tools/bench/page/skeletons.ts"));
  await page.waitForFunction(() => "timeSkeletons" in globalThis);
  const times = await page.evaluate((frames) => globalThis.timeSkeletons(frames), WARM_UP + FRAMES);

  const devTools = await page.context().newCDPSession(page);
  /** Bytes that are in use afterwards and were not before. */
  const growthOver = async (frames: number) => {
    const before = await devTools.send("Runtime.getHeapUsage");
    await devTools.send("Runtime.evaluate", { expression: `drawSkeletons(${frames})` });
    return (await devTools.send("Runtime.getHeapUsage")).usedSize - before.usedSize;
  };
  await devTools.send("HeapProfiler.collectGarbage");
  await growthOver(WARM_UP * 5);
  const ofMeasuring = await growthOver(0);
  const bytes = ((await growthOver(FRAMES)) - ofMeasuring) / FRAMES;
  await page.close();
  return [
    { figure: "skeletons-50", value: median(times.slice(WARM_UP)).toFixed(2), unit: "ms" },
    { figure: "skeletons-heap", value: bytes.toFixed(0), unit: "bytes" },
  ];
};
