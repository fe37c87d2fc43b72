// Measures the game in headless Chromium and prints one line per figure: name value unit. Every module in
// tools/bench/ with a small first letter exports `measure`. Arguments choose among them: npm run bench -- quads
import { readdirSync } from "node:fs";
import { resolve } from "node:path";
import { chromium } from "playwright-core";
import { createServer, runnerImport } from "vite";
import type { Measurement } from "./bench/Measurement.ts";
import { CHROMIUM_FLAGS, findChromium } from "./chromium.ts";

const folder = resolve("tools/bench");
const chosen = process.argv.slice(3).filter((argument) => !argument.startsWith("--"));
const names = readdirSync(folder)
  .filter((file) => /^[a-z][\w-]*\.ts$/.test(file))
  .map((file) => file.slice(0, -".ts".length))
  .filter((name) => chosen.length === 0 || chosen.includes(name));

const executablePath = findChromium();
if (!executablePath) throw new Error("No Chromium or Chrome found: install one, or name it in CHROMIUM.");
const server = await createServer({
  configFile: resolve("vite.config.ts"),
  logLevel: "warn",
  server: { host: "127.0.0.1", port: 0, hmr: false, watch: null },
});
await server.listen();
const browser = await chromium.launch({ executablePath, args: CHROMIUM_FLAGS });
try {
  for (const name of names) {
    const { module } = await runnerImport<{ measure: Measurement }>(resolve(folder, `${name}.ts`));
    const figures = await module.measure(browser, server.resolvedUrls?.local[0] ?? "");
    for (const { figure, value, unit } of figures) console.log(`${figure} ${value} ${unit}`);
  }
} finally {
  await browser.close();
  await server.close();
}
