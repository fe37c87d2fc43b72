/*
 * Checks the order of search in findChromium from the outside: each case plants one empty file in
 * a new folder, points the environment at it and expects exactly that path back.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { findChromium } from "./chromium.ts";

test.each([
  ["on the PATH", "chromium", { PATH: "." }],
  ["by the name in CHROMIUM", "brave", { PATH: ".", CHROMIUM: "brave" }],
  ["on the PATH of Windows", "chrome.exe", { PATH: "." }],
  ["where Windows installs Edge", "Microsoft/Edge/Application/msedge.exe", { "ProgramFiles(x86)": "." }],
  [
    "where a user of macOS installs Chrome",
    "Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
    { HOME: "." },
  ],
])("a browser is found %s", (_, place, variables) => {
  const folder = mkdtempSync(join(tmpdir(), "browser-"));
  onTestFinished(() => {
    vi.unstubAllEnvs();
    rmSync(folder, { recursive: true });
  });
  const program = join(folder, place);
  mkdirSync(dirname(program), { recursive: true });
  // The file needs its executable mode, because isProgram turns down files that can't be run.
  writeFileSync(program, "", { mode: 0o755 });
  // A browser on the real PATH would be found before the planted one.
  for (const name of ["PATH", "CHROMIUM", "HOME", "ProgramFiles", "ProgramFiles(x86)", "LOCALAPPDATA"])
    vi.stubEnv(name, undefined);
  // "brave" has no dot, so it stays a bare name to look up on the PATH.
  for (const [name, value] of Object.entries(variables)) vi.stubEnv(name, value.replace(".", folder));
  expect(findChromium()).toBe(program);
});
