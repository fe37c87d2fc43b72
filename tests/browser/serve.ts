import { extname, resolve } from "node:path";
import { chromium } from "playwright-core";
import { createServer, type Plugin } from "vite";
import type { TestProject } from "vitest/node";
import { CHROMIUM_FLAGS, findChromium, NO_BROWSER } from "../../tools/chromium.ts";
import { bundleGame } from "./bundleGame.ts";
import { servePacks } from "./packFiles.ts";

/** Switches off what the browser would start with every page. That would take a sixth of the tests' time. */
const NO_EXTRAS =
  "--disable-features=MediaRouter,OptimizationHints,PaintHolding,WebUIOmniboxPopup,WebUIOmniboxAimPopup,SpareRendererForSitePerProcess";

const TYPES: Readonly<Record<string, string>> = {
  ".html": "text/html",
  ".js": "text/javascript",
  ".css": "text/css",
  ".svg": "image/svg+xml",
};

/** Without a graphics card, the page around the game is drawn faster if the processor does it directly. */
const NO_COMPOSITING = "--disable-gpu-compositing";

/** Pages live only for seconds, so optimising their code would take longer than it saves. */
const LITTLE_OPTIMIZING = "--js-flags=--no-turbofan --single-threaded";

declare module "vitest" {
  interface ProvidedContext {
    /** The address of the game. */
    gameAddress: string;
    /** The address of the one browser that all tests use. */
    browserAddress: string;
  }
}

/** Runs once before all browser tests, and starts one server and one browser for all of them. */
export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error(NO_BROWSER);
  const server = await createServer({
    configFile: resolve("vite.config.ts"),
    logLevel: "warn",
    plugins: [await serveBundle()],
    server: { host: "127.0.0.1", port: 0, strictPort: false, hmr: false, watch: null },
  });
  await server.listen();
  const browser = await chromium.launchServer({
    executablePath,
    args: [...CHROMIUM_FLAGS, NO_EXTRAS, NO_COMPOSITING, LITTLE_OPTIMIZING],
  });
  project.provide("gameAddress", server.resolvedUrls?.local[0] ?? "");
  project.provide("browserAddress", browser.wsEndpoint());
  return async () => {
    await browser.close();
    await server.close();
  };
}

async function serveBundle(): Promise<Plugin> {
  const files = await bundleGame();
  return {
    name: "serve-bundle",
    configureServer({ middlewares }) {
      middlewares.use(servePacks);
      middlewares.use((request, response, next) => {
        const name = request.url?.replace(/\?.*/, "").slice(1) || "index.html";
        const content = files.get(name);
        if (content === undefined) return next();
        response.setHeader("Content-Type", TYPES[extname(name)] ?? "application/octet-stream");
        response.end(content);
      });
    },
  };
}
