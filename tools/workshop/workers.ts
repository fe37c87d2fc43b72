import { availableParallelism, totalmem } from "node:os";
import { resolve } from "node:path";
import { Worker } from "node:worker_threads";

/** What a worker holds while it paints a kart. Half the machine's memory is left to others. */
const WORKER_BYTES = 1.4e9;
const MOST_WORKERS = Math.max(1, Math.floor(totalmem() / 2 / WORKER_BYTES));

/**
 * Does the jobs on all cores, taking each one only when a core is free; `done` hears of it when it ends. The script
 * answers every message with a result.
 */
export async function runJobs<Job, Result>(
  script: string,
  jobs: Iterable<Job>,
  done: (job: Job, result: Result) => void,
): Promise<void> {
  const waiting = jobs[Symbol.iterator]();
  const runOne = () =>
    new Promise<void>((finish, reject) => {
      let job = waiting.next();
      if (job.done) return finish();
      const worker = new Worker(resolve(script));
      worker.on("message", (result: Result) => {
        done(job.value, result);
        job = waiting.next();
        if (job.done) void worker.terminate().then(() => finish());
        else worker.postMessage(job.value);
      });
      worker.on("error", reject);
      worker.postMessage(job.value);
    });
  const count = Math.min(availableParallelism(), MOST_WORKERS);
  await Promise.all(Array.from({ length: count }, runOne));
}
