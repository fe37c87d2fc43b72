import type { BuiltFile } from "../assetFile.ts";
import type { Job, JobResult } from "../worker.ts";
import { runJobs } from "../workers.ts";
import type { MakingQueue } from "./MakingQueue.ts";
import type { Bundle } from "./sources.ts";
import type { Made, Order } from "./takeOrders.ts";

interface Workshop {
  readonly worker: Bundle;
  /** What the last build made. */
  readonly before: { readonly [source: string]: Made };
  /** Files that needn't be made. */
  readonly there: readonly BuiltFile[];
  readonly queue: MakingQueue;
  /** All that a source makes is there. */
  onMade(): void;
  log(line: string): void;
}

/** Makes on all cores what was ordered, and enters it into `made`. Returns how many things that were. */
export async function fulfilOrders(
  orders: readonly Order[],
  { worker, before, there, queue, onMade, log }: Workshop,
  made: Map<string, Made>,
  mistakes: string[],
): Promise<number> {
  const tasks = orders.flatMap((order) =>
    order.outlines.map((outline, index) => ({
      ...outline,
      order,
      job: { module: order.bundle.module, index },
    })),
  );
  const taskOf = new Map(tasks.map((task) => [task.job, task]));
  const files = new Map<Order, BuiltFile[]>(orders.map((order) => [order, []]));
  const toMake = new Map<Order, number>(orders.map((order) => [order, order.outlines.length]));
  const failed = new Set<Order>();
  const enter = (order: Order) => {
    const { source, bundle } = order;
    // After a mistake the game keeps what it had, and the next build tries again.
    if (failed.has(order)) made.set(source, { bundle, workshop: "", files: before[source]?.files ?? [] });
    else made.set(source, { bundle, workshop: worker.hash, files: files.get(order) ?? [] });
  };
  let finished = 0;
  queue.open(tasks, there);
  await runJobs<Job, JobResult>(worker.module, queue.takeJobs(), (job, result) => {
    const task = taskOf.get(job);
    if (!task) return;
    const { order, path } = task;
    finished++;
    log(`${finished}/${tasks.length} ${path}`);
    const own = "files" in result ? result.files : [];
    files.get(order)?.push(...own);
    if ("failure" in result) {
      failed.add(order);
      mistakes.push(`${order.source}: "${path}": ${result.failure}`);
    }
    queue.finish(task, own);
    const left = (toMake.get(order) ?? 0) - 1;
    toMake.set(order, left);
    if (left > 0) return;
    enter(order);
    onMade();
  });
  return tasks.length;
}
