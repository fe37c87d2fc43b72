import { type Measurement, median } from "./Measurement.ts";
import { keepFetchedFiles, listFetchedFiles, sumBytes, withRelease } from "./Release.ts";

const RUNS = 7;
/** The game's first update step runs in this display frame after its canvas has come onto the page. */
const FIRST_STEP_FRAME = 6;

/** How long a player waits for the release, and how much he has fetched by then. */
export const measure: Measurement = (browser) =>
  withRelease(async (address) => {
    const times: number[] = [];
    const sizes: number[] = [];
    for (let run = 0; run < RUNS; run++) {
      const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
      await keepFetchedFiles(page);
      await page.goto(address, { waitUntil: "commit" });
      const time = await page.evaluate(async (frames) => {
        const nextFrame = () => new Promise(requestAnimationFrame);
        while (!document.querySelector("#embed-html canvas")) await nextFrame();
        for (let frame = 1; frame < frames; frame++) await nextFrame();
        return performance.now();
      }, FIRST_STEP_FRAME);
      times.push(time);
      sizes.push(sumBytes((await listFetchedFiles(page)).filter((file) => file.time <= time)));
      await page.close();
    }
    return [
      { figure: "first-step", value: median(times).toFixed(0), unit: "ms" },
      { figure: "first-bytes", value: String(median(sizes)), unit: "bytes" },
    ];
  });
