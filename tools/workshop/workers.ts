import { availableParallelism, totalmem } from "node:os";
import { resolve } from "node:path";
import { Worker } from "node:worker_threads";

/** What a worker holds while it paints a kart. Half the machine's memory is left to others. */
const WORKER_BYTES = 1.4e9;
const MOST_WORKERS = Math.max(1, Math.floor(totalmem() / 2 / WORKER_BYTES));

/** Does the jobs on all cores; `done` hears of each as it ends. The script answers every message with a result. */
export async function runJobs<Job, Result>(
  script: string,
  jobs: readonly Job[],
  done: (job: number, result: Result) => void,
): Promise<void> {
  let next = 0;
  const runOne = () =>
    new Promise<void>((finish, reject) => {
      const worker = new Worker(resolve(script));
      let current = -1;
      const goOn = () => {
        const job = jobs[next];
        if (!job) {
          void worker.terminate().then(() => finish());
          return;
        }
        current = next++;
        worker.postMessage(job);
      };
      worker.on("message", (result: Result) => {
        done(current, result);
        goOn();
      });
      worker.on("error", reject);
      goOn();
    });
  const count = Math.min(jobs.length, availableParallelism(), MOST_WORKERS);
  await Promise.all(Array.from({ length: count }, runOne));
}
