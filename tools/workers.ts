import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism, constants, setPriority, totalmem } from "node:os";
import { resolve } from "node:path";
import { inspect } from "node:util";
import { Mistake } from "./assets/mistake.ts";

/** The memory of a worker while it paints a kart. Half of the machine's memory is left to other programs. */
const WORKER_BYTES = 1.4e9;
const MOST_WORKERS = Math.max(1, Math.floor(totalmem() / 2 / WORKER_BYTES));

/** Without this setting on Linux, a process keeps the memory of old canvases and grows to three times its size. */
const ENVIRONMENT = { MALLOC_MMAP_THRESHOLD_: "1048576" };

/** True if `runJobs` has started this process. */
export const isWorker = process.send !== undefined;

type Answer<Result> = { readonly result: Result } | { readonly mistake: string };

/**
 * Runs a job. Mistakes of authors are returned, because every worker would find the same one. Any other failure ends
 * the worker.
 */
async function answer<Result>(work: Promise<Result>): Promise<Answer<Result>> {
  try {
    return { result: await work };
  } catch (error) {
    if (error instanceof Mistake) return { mistake: error.message };
    throw error;
  }
}

/** Makes this process a worker, which does its jobs one at a time. */
export function answerJobs<Job, Result>(work: (job: Job) => Promise<Result>): void {
  process.on("message", async (job: Job) => process.send?.(await answer(work(job))));
  process.on("disconnect", () => process.exit());
}

/** Returns a function that hands out these jobs one by one. */
export function takeEach<Job>(jobs: readonly Job[]): () => Job | undefined {
  const waiting = [...jobs];
  return () => waiting.shift();
}

/**
 * Does jobs on all cores. `takeJob` is called only when a core is free. `done` is called when a job has ended, and may
 * add further ones. The worker's script does the jobs with `answerJobs`.
 *
 * If memory runs out, the system kills the largest process. That is a worker, and the others take over its job.
 */
export function runJobs<Job extends object, Result>(
  script: string,
  takeJob: () => Job | undefined,
  done: (job: Job, result: Result) => void,
): Promise<void> {
  const env = { ...process.env, ...ENVIRONMENT };
  const busy = new Map<ChildProcess, Job>();
  const idle = new Set<ChildProcess>();
  const givenBack: Job[] = [];
  let most = Math.min(availableParallelism(), MOST_WORKERS);
  const end = () => {
    for (const worker of [...busy.keys(), ...idle]) worker.kill();
  };
  process.once("exit", end);

  return new Promise((finish, reject) => {
    const startWorker = () => {
      const worker = fork(resolve(script), {
        env,
        serialization: "advanced",
        execArgv: ["--enable-source-maps"],
      });
      // Workers have a low priority, so that a page that is open while they run still moves smoothly.
      worker.on("spawn", () => setPriority(worker.pid ?? 0, constants.priority.PRIORITY_BELOW_NORMAL));
      worker.on("message", (answer: Answer<Result>) => {
        if ("mistake" in answer) return reject(new Mistake(answer.mistake));
        const job = busy.get(worker);
        busy.delete(worker);
        idle.add(worker);
        if (job) done(job, answer.result);
        goOn();
      });
      worker.on("error", reject);
      worker.on("exit", (code, signal) => {
        const job = busy.get(worker);
        busy.delete(worker);
        idle.delete(worker);
        if (!job) return;
        most--;
        if (signal !== "SIGKILL" || most === 0)
          return reject(
            new Error(`A worker ended with ${signal ?? code} at ${inspect(job, { maxArrayLength: 3 })}.`),
          );
        givenBack.push(job);
        goOn();
      });
      return worker;
    };
    const goOn = () => {
      while (busy.size < most) {
        const job = givenBack.pop() ?? takeJob();
        if (!job) break;
        const [worker = startWorker()] = idle;
        idle.delete(worker);
        busy.set(worker, job);
        worker.send(job);
      }
      if (busy.size > 0) return;
      clearInterval(clock);
      process.off("exit", end);
      end();
      finish();
    };
    // Further jobs may also come from elsewhere, so look for them regularly.
    const clock = setInterval(goOn, 100);
    goOn();
  });
}
