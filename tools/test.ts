// npm test: checks types and style, makes the assets, then runs all tests. It goes on after a failure, so that one run
// reports everything. Add words to choose test files by their names: npm test -- title
import { type ChildProcess, spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { findChromium, isProgram, NO_BROWSER } from "./chromium.ts";

const RESULTS = "build/test-results.json";

const failed: string[] = [];

/** Waits for a task to end, and notes if it failed. `spawnSync` would ignore Ctrl+C, and the next task would begin. */
async function end(task: string, child: ChildProcess): Promise<boolean> {
  const stop = () => child.kill();
  process.once("exit", stop);
  const [status] = await once(child, "close");
  process.off("exit", stop);
  if (status !== 0) failed.push(task);
  return status === 0;
}

/** Runs the script of a package. */
async function run(task: string, script: string, ...options: string[]): Promise<void> {
  console.log(`\n${task}`);
  await end(task, spawn(process.execPath, [`node_modules/${script}`, ...options], { stdio: "inherit" }));
}

/**
 * Makes the assets and returns the mistakes in their sources. The tests print hundreds of lines after them, so they are
 * shown again at the end.
 */
async function makeAssets(): Promise<string> {
  console.log("\nAssets");
  const options = ["tools/run.mjs", "tools/assets.ts"];
  const child = spawn(process.execPath, options, { stdio: ["inherit", "inherit", "pipe"] });
  let mistakes = "";
  child.stderr.setEncoding("utf8").on("data", (part) => {
    process.stderr.write(part);
    mistakes += part;
  });
  return (await end("Assets", child)) ? "" : mistakes;
}

const chromium = findChromium();
if (!chromium) installChromium();
else if (!isProgram(chromium))
  refuse(`There is no program "${chromium}": change the variable CHROMIUM, or remove it.`);
await run("Types", "typescript/bin/tsc");
await run("Style", "@biomejs/biome/bin/biome", "ci", "--colors=off");
const mistakes = await makeAssets();
// Remove the results of the last run, or they would be shown if this one ends early.
rmSync(RESULTS, { force: true });
const reports = ["--reporter=default", "--reporter=json", `--outputFile=${RESULTS}`];
await run("Tests", "vitest/vitest.mjs", "run", ...reports, ...process.argv.slice(3));

if (existsSync(RESULTS)) {
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(RESULTS, "utf8"));
  console.log(`\n${numPassedTests} passed, ${numFailedTests} failed`);
}
if (failed.length > 0) {
  console.error(`Failed: ${failed.join(", ")}\n${mistakes}`);
  process.exitCode = 1;
}

/**
 * Installs the browser that the browser tests need. This works only for an administrator of a Debian machine; others
 * are told what to install.
 */
function installChromium(): void {
  const isRoot = process.getuid?.() === 0;
  const apt = (...options: string[]) => spawnSync("apt-get", options, { stdio: "inherit" }).status === 0;
  if (isRoot && apt("update", "-qq") && apt("install", "-qq", "-y", "--no-install-recommends", "chromium"))
    return;
  refuse(NO_BROWSER);
}

function refuse(reason: string): never {
  console.error(reason);
  process.exit(1);
}
