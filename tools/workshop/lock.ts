/*
 * Runs a piece of work while a lock file with this process's id exists, and keeps trying until it
 * can create that file.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { setTimeout as sleep } from "node:timers/promises";

const isAlive = (id: number) => {
  try {
    process.kill(id, 0);
    return true;
  } catch {
    return false;
  }
};

/** Waits until no other process works behind the same lock file. */
export async function withLock<Result>(file: string, work: () => Promise<Result>): Promise<Result> {
  mkdirSync(dirname(file), { recursive: true });
  for (;;) {
    try {
      // "wx" fails when the file exists, so of several processes only one gets past this line.
      writeFileSync(file, String(process.pid), { flag: "wx" });
      break;
    } catch {
      let owner = "";
      try {
        owner = readFileSync(file, "utf8");
      } catch {
        continue;
      }
      // Signal 0 has told whether the owner still runs. An empty file may be one whose owner
      // hasn't written its id yet.
      if (owner !== "" && !isAlive(Number(owner))) rmSync(file, { force: true });
      else await sleep(100);
    }
  }
  try {
    return await work();
  } finally {
    rmSync(file, { force: true });
  }
}
