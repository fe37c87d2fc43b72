import { type Measurement, median } from "./Measurement.ts";
import { keepFetchedFiles, listFetchedFiles, sumBytes, withRelease } from "./Release.ts";

const RUNS = 7;

declare global {
  interface Window {
    firstStepTime?: Promise<number>;
  }
}

/** Measures how long a player waits for the release to start, and how much it has downloaded by then. */
export const measure: Measurement = (browser) =>
  withRelease(async (address) => {
    const times: number[] = [];
    const sizes: number[] = [];
    for (let run = 0; run < RUNS; run++) {
      const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
      await keepFetchedFiles(page);
      await page.addInitScript(watchFirstStep);
      await page.goto(address);
      const time = await page.evaluate(() => window.firstStepTime ?? Number.NaN);
      times.push(time);
      sizes.push(sumBytes((await listFetchedFiles(page)).filter((file) => file.time <= time)));
      await page.close();
    }
    return [
      { figure: "first-step", value: median(times).toFixed(0), unit: "ms", goal: 1000 },
      { figure: "first-bytes", value: String(median(sizes)), unit: "bytes" },
    ];
  });

/** Runs in the page. The first step waits for its pictures to be unpacked, and the first drawing follows at once. */
function watchFirstStep(): void {
  const card = WebGL2RenderingContext.prototype;
  const { clear } = card;
  window.firstStepTime = new Promise((resolve) => {
    card.clear = function (mask) {
      resolve(performance.now());
      clear.call(this, mask);
    };
  });
}
