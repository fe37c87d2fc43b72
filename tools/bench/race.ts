import { resolve } from "node:path";
import { measureAllocation } from "./Allocation.ts";
import { type Figure, type Measurement, median } from "./Measurement.ts";

const WARM_UP = 300;
/** A minute. */
const FRAMES = 3600;
const HEAP_FRAMES = 600;

/** What one frame of a race costs the page's own thread, with the usual field and with a very full one. */
export const measure: Measurement = async (browser, address) => {
  const figures: Figure[] = [];
  for (const karts of [6, 18]) {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    page.on("pageerror", (error) => console.error(error));
    // Isolated pages have the finest clock.
    await page.route(`${address}?manual`, async (route) => {
      const response = await route.fetch();
      const headers = {
        ...response.headers(),
        "Cross-Origin-Opener-Policy": "same-origin",
        "Cross-Origin-Embedder-Policy": "require-corp",
      };
      await route.fulfill({ response, headers });
    });
    await page.goto(`${address}?manual`);
    await page.waitForFunction(() => window.wimbrel);
    await page.evaluate(() => window.wimbrel?.step(10, false));
    await page.addScriptTag({ type: "module", url: `${address}@fs${resolve("tools/bench/page/race.ts")}` });
    await page.waitForFunction(() => window.race);
    await page.evaluate((count) => window.race.start(count), karts);
    await page.evaluate((frames) => window.race.run(frames), WARM_UP);
    const times = (await page.evaluate((frames) => window.race.time(frames), FRAMES)).sort((a, b) => a - b);
    const drawCalls = await page.evaluate(() => window.race.drawCalls());
    const bytes = await measureAllocation(page, HEAP_FRAMES, (frames) => window.race.run(frames));
    await page.close();
    figures.push(
      { figure: `race${karts}-median`, value: median(times).toFixed(2), unit: "ms" },
      {
        figure: `race${karts}-p99`,
        value: (times[Math.floor(times.length * 0.99)] ?? 0).toFixed(2),
        unit: "ms",
      },
      { figure: `race${karts}-draw-calls`, value: String(drawCalls), unit: "calls" },
      {
        figure: `race${karts}-heap`,
        value: bytes.toFixed(0),
        unit: "bytes",
      },
    );
  }
  return figures;
};
