// npm test: types, style, asset build, then all tests. It goes on after a failure, so that one run tells everything.
// Words choose test files by their names, as Vitest takes them: npm test -- title
import { type ChildProcess, spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { findChromium, isProgram } from "./chromium.ts";

const RESULTS = "build/test-results.json";

const failed: string[] = [];

/** In `spawnSync` nobody would hear Ctrl+C, and the next task would begin. */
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

/** Returns the mistakes in sources: the tests push them hundreds of lines away, so they are told once more at the end. */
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
else if (!isProgram(chromium)) refuse(`The variable CHROMIUM names no program: ${chromium}`);
await run("Types", "typescript/bin/tsc");
await run("Style", "@biomejs/biome/bin/biome", "ci", "--colors=off");
const mistakes = await makeAssets();
// If this run ends early, nobody should read the results of the last one.
rmSync(RESULTS, { force: true });
const reports = ["--reporter=default", "--reporter=json", `--outputFile=${RESULTS}`];
await run("Tests", "vitest/vitest.mjs", "run", ...reports, ...process.argv.slice(3));

if (existsSync(RESULTS)) {
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(RESULTS, "utf8"));
  console.log(`\n${numPassedTests} passed, ${numFailedTests} failed`);
}
if (failed.length > 0) {
  console.error(`Not in order: ${failed.join(", ")}\n${mistakes}`);
  process.exitCode = 1;
}

/** The browser tests need one. Only the administrator of a Debian machine can be helped. */
function installChromium(): void {
  const isRoot = process.getuid?.() === 0;
  const apt = (...options: string[]) => spawnSync("apt-get", options, { stdio: "inherit" }).status === 0;
  if (isRoot && apt("update", "-qq") && apt("install", "-qq", "-y", "--no-install-recommends", "chromium"))
    return;
  refuse(
    "Please install Chromium, Chrome or Edge, or name one in the variable CHROMIUM: the browser tests need it.",
  );
}

function refuse(reason: string): never {
  console.error(reason);
  process.exit(1);
}
