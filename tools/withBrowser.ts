import { posix, resolve } from "node:path";
import { type Browser, chromium } from "playwright-core";
import { createServer, normalizePath } from "vite";
import { CHROMIUM_FLAGS, findChromium, NO_BROWSER } from "./chromium.ts";

/** Returns the path under which the server offers a source file to its pages. */
export const servedPath = (file: string) => posix.join("/@fs/", normalizePath(resolve(file)));

/** Serves the game from its sources and keeps a headless Chromium open while the work runs. */
export async function withBrowser(work: (browser: Browser, address: string) => Promise<void>): Promise<void> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error(NO_BROWSER);
  const server = await createServer({
    configFile: resolve("vite.config.ts"),
    logLevel: "warn",
    server: { host: "127.0.0.1", port: 0, hmr: false, watch: null },
  });
  await server.listen();
  const browser = await chromium.launch({ executablePath, args: CHROMIUM_FLAGS });
  try {
    await work(browser, server.resolvedUrls?.local[0] ?? "");
  } finally {
    await browser.close();
    await server.close();
  }
}
