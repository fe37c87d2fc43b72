import { resolve } from "node:path";
import type { Browser, Page } from "playwright-core";
import { measureAllocation } from "./Allocation.ts";
import { measureCpuTimes } from "./CpuTime.ts";
import { type Figure, type Measurement, median } from "./Measurement.ts";

const WORLDS = 10;
const RACES_OF_A_WORLD = 4;
const WARM_UP = 300;
const MINUTE = 3600;
/** About a lap. */
const FRAMES_OF_A_WORLD = 1800;

/** What one frame of the fullest race costs the page's own thread, with the usual field and with a very full one. */
export const measure: Measurement = async (browser, address) => {
  const page = await openGame(browser, address);
  const fullness: number[] = [];
  for (let level = 0; level < WORLDS * RACES_OF_A_WORLD; level++) {
    fullness.push(await page.evaluate((index) => window.race.measureFullness(index), level));
  }
  const findFullest = (first: number, count: number) =>
    fullness.indexOf(Math.max(...fullness.slice(first, first + count)), first);
  const fullest = findFullest(0, fullness.length);
  const figures: Figure[] = [{ figure: "race-fullest", value: String(fullest + 1), unit: "level" }];

  for (const karts of [6, 18]) {
    const { times, drawCalls } = await drive(page, fullest, karts, MINUTE);
    const p99 = times.sort((a, b) => a - b)[Math.floor(times.length * 0.99)] ?? Number.NaN;
    const bytes = await measureAllocation(page, MINUTE, (frames) => window.race.run(frames));
    figures.push(
      { figure: `race${karts}-median`, value: median(times).toFixed(2), unit: "ms" },
      { figure: `race${karts}-p99`, value: p99.toFixed(2), unit: "ms" },
      { figure: `race${karts}-draw-calls`, value: String(drawCalls), unit: "calls" },
      { figure: `race${karts}-heap`, value: bytes.toFixed(0), unit: "bytes" },
    );
  }

  let worst = 0;
  for (let world = 0; world < WORLDS; world++) {
    const level = findFullest(world * RACES_OF_A_WORLD, RACES_OF_A_WORLD);
    worst = Math.max(worst, median((await drive(page, level, 6, FRAMES_OF_A_WORLD)).times));
  }
  await page.close();
  return [...figures, { figure: "race6-worst-world-median", value: worst.toFixed(2), unit: "ms" }];
};

async function drive(page: Page, level: number, karts: number, frames: number) {
  await page.evaluate((field) => window.race.start(field.level, field.karts), { level, karts });
  await page.evaluate((count) => window.race.run(count), WARM_UP);
  let drawCalls = 0;
  const times = await measureCpuTimes(page, async () => {
    drawCalls = await page.evaluate((count) => window.race.run(count), frames);
  });
  if (times.length !== frames) throw new Error(`Only ${times.length} of ${frames} frames were timed.`);
  return { times, drawCalls };
}

async function openGame(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.on("pageerror", (error) => console.error(error));
  await page.goto(`${address}?manual`);
  await page.waitForFunction(() => window.wimbrel);
  await page.evaluate(() => window.wimbrel?.step(10, false));
  await page.addScriptTag({ type: "module", url: `${address}@fs${resolve("tools/bench/page/race.ts")}` });
  await page.waitForFunction(() => window.race);
  return page;
}
