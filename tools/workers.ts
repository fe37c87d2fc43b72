import { type ChildProcess, fork } from "node:child_process";
import { availableParallelism, constants, setPriority, totalmem } from "node:os";
import { resolve } from "node:path";
import { inspect } from "node:util";
import { Mistake } from "./assets/mistake.ts";

/** What a worker holds while it paints a kart. Half the machine's memory is left to others. */
const WORKER_BYTES = 1.4e9;
const MOST_WORKERS = Math.max(1, Math.floor(totalmem() / 2 / WORKER_BYTES));

/** On Linux, room that canvases had would otherwise stay with the process, which grows to three times its size. */
const ENVIRONMENT = { MALLOC_MMAP_THRESHOLD_: "1048576" };

/** Whether `runJobs` has started this process. */
export const isWorker = process.send !== undefined;

type Answer<Result> = { readonly result: Result } | { readonly mistake: string };

/** Mistakes of authors are handed on, because all workers meet the same one. Any other failure ends the worker. */
async function answer<Result>(work: Promise<Result>): Promise<Answer<Result>> {
  try {
    return { result: await work };
  } catch (error) {
    if (error instanceof Mistake) return { mistake: error.message };
    throw error;
  }
}

/** What the script of a worker does with its jobs, one at a time. */
export function answerJobs<Job, Result>(work: (job: Job) => Promise<Result>): void {
  process.on("message", async (job: Job) => process.send?.(await answer(work(job))));
  process.on("disconnect", () => process.exit());
}

/** For jobs that are all known. */
export function takeEach<Job>(jobs: readonly Job[]): () => Job | undefined {
  const waiting = [...jobs];
  return () => waiting.shift();
}

/**
 * Does jobs on all cores, asking for each one only when a core is free; `done` hears of it when it ends, and may find
 * further ones. The script answers them by `answerJobs`.
 *
 * Where memory runs short, the system kills the largest process. That is a worker, and the others take over its job.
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
      // Whoever looks at the page meanwhile should see it move.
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
    // Further jobs may also come from elsewhere.
    const clock = setInterval(goOn, 100);
    goOn();
  });
}
