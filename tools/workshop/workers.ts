import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism, totalmem } from "node:os";
import { resolve } from "node:path";

/** What a worker holds while it paints a kart. Half the machine's memory is left to others. */
const WORKER_BYTES = 1.4e9;
const MOST_WORKERS = Math.max(1, Math.floor(totalmem() / 2 / WORKER_BYTES));

/** On Linux, room that canvases had would otherwise stay with the process, which grows to three times its size. */
const ENVIRONMENT = { MALLOC_MMAP_THRESHOLD_: "1048576" };

/** Whether `runJobs` has started this process. */
export const isWorker = process.send !== undefined;

/** What the script of a worker does with its jobs, one at a time. */
export function answerJobs<Job, Result>(work: (job: Job) => Promise<Result>): void {
  process.on("message", async (job: Job) => process.send?.(await work(job)));
  process.on("disconnect", () => process.exit());
}

function startWorker(script: string): ChildProcess {
  const env = { ...process.env, ...ENVIRONMENT };
  return fork(resolve(script), { env, serialization: "advanced" });
}

/**
 * Does the jobs on all cores, taking each one only when a core is free; `done` hears of it when it ends. The script
 * answers them by `answerJobs`.
 *
 * Where memory runs short, the system kills the largest process. That is a worker, and the others take over its job.
 */
export async function runJobs<Job extends object, Result>(
  script: string,
  jobs: Iterable<Job>,
  done: (job: Job, result: Result) => void,
): Promise<void> {
  const waiting = jobs[Symbol.iterator]();
  const givenBack: Job[] = [];
  let working = Math.min(availableParallelism(), MOST_WORKERS);
  const takeJob = (): Job | undefined => {
    const job = givenBack.pop() ?? waiting.next().value;
    if (!job) working--;
    return job;
  };

  const runOne = () =>
    new Promise<void>((finish, reject) => {
      let job = takeJob();
      if (!job) return finish();
      const worker = startWorker(script);
      worker.on("message", (result: Result) => {
        if (job) done(job, result);
        job = takeJob();
        if (job) worker.send(job);
        else worker.kill();
      });
      worker.on("error", reject);
      worker.on("exit", (code, signal) => {
        if (!job) return finish();
        working--;
        if (signal !== "SIGKILL" || working === 0)
          return reject(new Error(`A worker ended with ${signal ?? code} at ${JSON.stringify(job)}.`));
        givenBack.push(job);
        finish();
      });
      worker.send(job);
    });
  await Promise.all(Array.from({ length: working }, runOne));
}
