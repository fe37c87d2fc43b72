import { resolve } from "node:path";
import type { Browser, Page } from "playwright-core";
import { build, type Plugin, preview } from "vite";
import { passForCard } from "./page/passForCard.ts";

const OUTPUT = resolve("build/bench");
/** The folder of the address. A release has to run from any folder. */
const FOLDER = "/games/wimbrel/";

/** Builds a release and serves it while `use` runs. The driver is a module that is bundled with the game. */
export async function withRelease<Result>(
  use: (address: string) => Promise<Result>,
  driver?: string,
): Promise<Result> {
  const configFile = resolve("vite.config.ts");
  await build({
    configFile,
    mode: "bench",
    logLevel: "warn",
    plugins: driver ? [bundleWithGame(driver)] : [],
    build: { outDir: OUTPUT, sourcemap: driver !== undefined },
  });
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

/** Opens a release whose time stands still, together with a driver from `page/`. */
export const withDriver = <Result>(
  browser: Browser,
  driver: "flight" | "land" | "race",
  use: (page: Page) => Promise<Result>,
): Promise<Result> =>
  withRelease(
    async (address) => {
      const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
      const failures: string[] = [];
      page.on("pageerror", (error) => failures.push(String(error)));
      page.on("console", (message) => message.type() === "error" && failures.push(message.text()));
      await page.addInitScript(passForCard);
      await page.goto(`${address}?manual`);
      await page.waitForFunction((name) => name in window, driver);
      const result = await use(page);
      await page.close();
      // The game drops an object that fails, and would then seem very fast.
      if (failures.length > 0)
        throw new Error(`The game failed during the benchmark "${driver}": ${failures.join("\n")}`);
      return result;
    },
    resolve(`tools/bench/page/${driver}.ts`),
  );

const bundleWithGame = (driver: string): Plugin => ({
  name: "bundle-with-game",
  transform: (code, id) =>
    id.endsWith("/web/game.ts") ? { code: `${code}import ${JSON.stringify(driver)};`, map: null } : null,
});

/** Call this before the page loads. Otherwise the browser remembers only the first 250 files. */
export const keepFetchedFiles = (page: Page) =>
  page.addInitScript(() => performance.setResourceTimingBufferSize(10_000));

/** Lists the files that the page has fetched so far, with the bytes that came over the network. */
export const listFetchedFiles = (page: Page) =>
  page.evaluate(() =>
    performance
      .getEntries()
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .map(({ name, transferSize, responseEnd }) => ({ name, bytes: transferSize, time: responseEnd })),
  );

export const sumBytes = (files: readonly { bytes: number }[]) =>
  files.reduce((sum, { bytes }) => sum + bytes, 0);
