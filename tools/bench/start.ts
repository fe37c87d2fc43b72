import { resolve } from "node:path";
import { build, preview } from "vite";
import { type Measurement, median } from "./Measurement.ts";

const RUNS = 7;
const OUTPUT = resolve("build/bench");
/** The game's first update step runs in this display frame after its canvas has come onto the page. */
const FIRST_STEP_FRAME = 6;

/** How long a player waits for the release, and how much he has fetched by then. */
export const measure: Measurement = async (browser) => {
  const configFile = resolve("vite.config.ts");
  await build({ configFile, logLevel: "warn", build: { outDir: OUTPUT } });
  const server = await preview({
    configFile,
    build: { outDir: OUTPUT },
    preview: { port: 0, host: "127.0.0.1" },
  });
  const times: number[] = [];
  const sizes: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    await page.addInitScript(() => performance.setResourceTimingBufferSize(10_000));
    await page.goto(server.resolvedUrls?.local[0] ?? "", { waitUntil: "commit" });
    const { time, bytes } = await page.evaluate(async (frames) => {
      const nextFrame = () => new Promise(requestAnimationFrame);
      while (!document.querySelector("#embed-html canvas")) await nextFrame();
      for (let frame = 1; frame < frames; frame++) await nextFrame();
      const time = performance.now();
      const loads = [
        ...performance.getEntriesByType("navigation"),
        ...performance.getEntriesByType("resource"),
      ] as PerformanceResourceTiming[];
      return { time, bytes: loads.reduce((sum, load) => sum + load.transferSize, 0) };
    }, FIRST_STEP_FRAME);
    times.push(time);
    sizes.push(bytes);
    await page.close();
  }
  await server.close();
  return [
    { figure: "first-step", value: median(times).toFixed(0), unit: "ms" },
    { figure: "first-bytes", value: String(median(sizes)), unit: "bytes" },
  ];
};
