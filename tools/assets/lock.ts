import { mkdirSync, readFileSync, rmSync, statSync, utimes, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";
import { hasCode } from "./hasCode.ts";

/**
 * Milliseconds. The owner of a lock touches its file this often. One who hasn't done so for `LONGEST_SILENCE` was
 * killed.
 */
const SIGN_OF_LIFE = 1000;
const LONGEST_SILENCE = 10_000;
const PATIENCE = 1000;

/** True if the owner of a lock is gone. Systems use the numbers of processes again, so only the file's age can tell. */
function isForsaken(file: string, owner: string): boolean {
  // This process itself can't be at work: its own tasks take turns before they come here.
  if (owner === String(process.pid)) return true;
  const touched = statSync(file, { throwIfNoEntry: false })?.mtimeMs;
  return touched !== undefined && Math.abs(Date.now() - touched) > LONGEST_SILENCE;
}

async function take(file: string): Promise<void> {
  const start = performance.now();
  let isTold = false;
  for (;;) {
    try {
      return writeFileSync(file, String(process.pid), { flag: "wx" });
    } catch (error) {
      if (!hasCode(error, "EEXIST")) throw error;
    }
    const owner = readOwner(file);
    if (isForsaken(file, owner)) {
      rmSync(file, { force: true });
      continue;
    }
    if (!isTold && performance.now() - start > PATIENCE) {
      console.log(`Waiting for process ${owner}, which is already doing this.`);
      isTold = true;
    }
    await sleep(100);
  }
}

function readOwner(file: string): string {
  try {
    return readFileSync(file, "utf8");
  } catch {
    // The owner has just finished.
    return "";
  }
}

async function lockAndWork<Result>(file: string, work: () => Promise<Result>): Promise<Result> {
  mkdirSync(dirname(file), { recursive: true });
  await take(file);
  const signs = setInterval(() => utimes(file, new Date(), new Date(), () => {}), SIGN_OF_LIFE);
  const free = () => rmSync(file, { force: true });
  process.once("exit", free);
  try {
    return await work();
  } finally {
    clearInterval(signs);
    process.off("exit", free);
    free();
  }
}

/** The last task of this process for each lock file. */
const works = new Map<string, Promise<unknown>>();

/** Does the work when no other task has the same lock file, in this process or in another one. */
export function withLock<Result>(file: string, work: () => Promise<Result>): Promise<Result> {
  const turn = (works.get(file) ?? Promise.resolve()).then(() => lockAndWork(file, work));
  works.set(
    file,
    turn.catch(() => {}),
  );
  return turn;
}
