// Measures the game in headless Chromium, and prints one line for each figure: name, value, unit. Every module in
// tools/bench/ whose name begins with a small letter exports `measure`. Add names to run only some of them:
//   npm run bench -- quads
// The run fails if a figure misses its goal, and names those that do.
import { readdirSync } from "node:fs";
import { resolve } from "node:path";
import { runnerImport } from "vite";
import type { Measurement } from "./bench/Measurement.ts";
import { withBrowser } from "./withBrowser.ts";

const folder = resolve("tools/bench");
const words = process.argv.slice(3);
const all = readdirSync(folder)
  .filter((file) => /^[a-z][\w-]*\.ts$/.test(file))
  .map((file) => file.slice(0, -".ts".length));
const OPTIONS = ["--all", "--where"];
if (!words.every((word) => all.includes(word) || OPTIONS.includes(word))) {
  console.log(
    [
      "npm run bench measures everything. To choose, add names and options: npm run bench -- size --all",
      `  ${all.join(", ")}`,
      "  --all    counts textures in every race",
      "  --where  lists the places that take the most",
    ].join("\n"),
  );
  process.exit(words.includes("--help") ? 0 : 1);
}
const chosen = all.filter((name) => words.includes(name));
const names = chosen.length > 0 ? chosen : all;

await withBrowser(async (browser, address) => {
  for (const name of names) {
    const { module } = await runnerImport<{ measure: Measurement }>(resolve(folder, `${name}.ts`));
    const figures = await module.measure(browser, address);
    for (const { figure, value, unit, goal } of figures) {
      console.log(`${figure} ${value} ${unit}`);
      if (goal === undefined || Number(value) <= goal) continue;
      console.error(`${figure} misses its goal of at most ${goal} ${unit}.`);
      process.exitCode = 1;
    }
  }
});
