import { resolve } from "node:path";
import type { Page } from "playwright-core";
import { build, preview } from "vite";

const OUTPUT = resolve("build/bench");
/** A release runs from any folder. */
const FOLDER = "/games/wimbrel/";

/** Makes a release and serves it for as long as it is used. */
export async function withRelease<Result>(use: (address: string) => Promise<Result>): Promise<Result> {
  const configFile = resolve("vite.config.ts");
  await build({ configFile, logLevel: "warn", build: { outDir: OUTPUT } });
  const server = await preview({
    configFile,
    base: FOLDER,
    build: { outDir: OUTPUT },
    preview: { port: 0, host: "127.0.0.1" },
  });
  try {
    return await use(server.resolvedUrls?.local[0] ?? "");
  } finally {
    await server.close();
  }
}

/** Call it before the page loads: browsers forget all but the first 250 files. */
export const keepFetchedFiles = (page: Page) =>
  page.addInitScript(() => performance.setResourceTimingBufferSize(10_000));

/** What the page has fetched so far, with the bytes that went over the network. */
export const listFetchedFiles = (page: Page) =>
  page.evaluate(() =>
    performance
      .getEntries()
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .map(({ name, transferSize, responseEnd }) => ({ name, bytes: transferSize, time: responseEnd })),
  );

export const sumBytes = (files: readonly { bytes: number }[]) =>
  files.reduce((sum, { bytes }) => sum + bytes, 0);
