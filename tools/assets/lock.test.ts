/*
 * Checks that a lock file lets one task at a time work, within one process and between several.
 * The first tests write a lock by hand, with a chosen owner or age, and then call `withLock` on
 * it. The last two start real processes through tools/run.mjs and look at folders in build/tools
 * that bear a process's number. Those paths are relative, so the tests must run from the folder
 * that holds tools.
 */
import { spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { existsSync, mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { withLock } from "./lock.ts";

function makeFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), "lock-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return folder;
}

const AN_HOUR = 3600;
/** The number of a process that lives as long as this test. */
const SOMEBODY = String(process.ppid);

// The first lock is brand new, so only its number can free it. The second is 3600 s old, far more
// than the 10 s of silence that `withLock` accepts, so it goes although its process is alive.
test.each([
  ["with this process's own number, from before a restart of the machine", String(process.pid), 0],
  ["whose owner's number now belongs to another process", SOMEBODY, AN_HOUR],
])("a lock %s doesn't block", async (_, owner, age) => {
  const file = join(makeFolder(), "lock");
  writeFileSync(file, owner);
  const touched = Date.now() / 1000 - age;
  // `utimesSync` takes seconds, hence the division by 1000 above.
  utimesSync(file, touched, touched);
  expect(await withLock(file, async () => existsSync(file))).toBe(true);
  expect(existsSync(file)).toBe(false);
});

test("a process that waits for a lock says for whom, and begins when the lock is free", async () => {
  const log = vi.spyOn(console, "log").mockImplementation(() => {});
  const file = join(makeFolder(), "lock");
  writeFileSync(file, SOMEBODY);
  const work = vi.fn(async () => {});
  const end = withLock(file, work);
  // The message comes after a second of waiting, so the usual limit of `waitFor`, also a second,
  // would be too short.
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith(expect.stringContaining(SOMEBODY)), 5000);
  expect(work).not.toHaveBeenCalled();
  rmSync(file);
  await end;
  expect(work).toHaveBeenCalled();
});

test("two tasks of one process take turns, even after one has failed", async () => {
  const file = join(makeFolder(), "lock");
  const steps: string[] = [];
  const work = (name: string) => async () => {
    steps.push(`${name} begins`);
    await new Promise((resolve) => setTimeout(resolve, 20));
    steps.push(`${name} ends`);
    if (name === "first") throw new Error(name);
  };
  // Both calls are made before either is awaited, so the second has to queue. Without turns, the
  // pause of 20 ms would let it begin before the first ends.
  const works = [withLock(file, work("first")), withLock(file, work("second"))];
  expect((await Promise.allSettled(works)).map(({ status }) => status)).toEqual(["rejected", "fulfilled"]);
  expect(steps).toEqual(["first begins", "first ends", "second begins", "second ends"]);
});

/** On Windows, a signal ends a process before it can tidy up. */
const testSignal = test.skipIf(process.platform === "win32");

testSignal("Ctrl+C leaves neither the lock nor the bundled tool behind", async () => {
  const folder = makeFolder();
  const tool = join(folder, "tool.ts");
  const lock = join(folder, "lock");
  writeFileSync(
    tool,
    `import { withLock } from ${JSON.stringify(resolve("tools/assets/lock.ts"))};
    await withLock(${JSON.stringify(lock)}, () => new Promise((end) => setTimeout(end, 60_000)));`,
  );
  const run = spawn(process.execPath, ["tools/run.mjs", tool], { stdio: "inherit" });
  // The lock appears only once the tool has been bundled and started. Its work lasts a minute, so
  // the signal arrives in the middle of it.
  await vi.waitFor(() => expect(existsSync(lock)).toBe(true), 20_000);
  expect(existsSync(`build/tools/${run.pid}`)).toBe(true);
  run.kill("SIGINT");
  await once(run, "exit");
  expect([lock, `build/tools/${run.pid}`].filter(existsSync)).toEqual([]);
});

test("the next tool removes the folder of a killed process", () => {
  const tool = join(makeFolder(), "tool.ts");
  writeFileSync(tool, "");
  // `spawnSync` returns after the process has ended, so this number stands for an owner that is
  // gone.
  const killed = spawnSync(process.execPath, ["--version"]);
  const running = `build/tools/${process.pid}`;
  const left = `build/tools/${killed.pid}`;
  for (const folder of [running, left]) mkdirSync(folder, { recursive: true });
  expect(spawnSync(process.execPath, ["tools/run.mjs", tool]).status).toBe(0);
  expect([running, left].filter(existsSync)).toEqual([running]);
});
