// npm test: types, style, asset build, then all tests. It goes on after a failure, so that one run tells everything.
import { spawnSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { findChromium, isProgram } from "./chromium.ts";

const RESULTS = "build/test-results.json";

const failed: string[] = [];

function run(task: string, command: string, ...options: string[]): void {
  console.log(`\n${task}`);
  const { status } = spawnSync(command, options, { stdio: "inherit" });
  if (status !== 0) failed.push(task);
}

/** Returns the mistakes in sources: the tests push them hundreds of lines away, so they are told once more at the end. */
function makeAssets(): string {
  console.log("\nAssets");
  const options = ["tools/run.mjs", "tools/assets.ts"];
  const { status, stderr } = spawnSync(process.execPath, options, { stdio: ["inherit", "inherit", "pipe"] });
  process.stderr.write(stderr);
  if (status === 0) return "";
  failed.push("Assets");
  return String(stderr);
}

const chromium = findChromium();
if (!chromium) installChromium();
else if (!isProgram(chromium)) refuse(`The variable CHROMIUM names no program: ${chromium}`);
run("Types", "npx", "tsc");
run("Style", "npx", "biome", "ci", "--colors=off");
const mistakes = makeAssets();
run("Tests", "npx", "vitest", "run", "--reporter=default", "--reporter=json", `--outputFile=${RESULTS}`);

const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(RESULTS, "utf8"));
console.log(`\n${numPassedTests} passed, ${numFailedTests} failed`);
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
    "Please install Chromium or Chrome, or name one in the variable CHROMIUM: the browser tests need it.",
  );
}

function refuse(reason: string): never {
  console.error(reason);
  process.exit(1);
}
