import { readFileSync } from "node:fs";
import { runJobs } from "../../workers.ts";
import type { BuiltFile } from "../assetFile.ts";
import { bundleModules } from "./code.ts";
import { lookInto, type MakingQueue, type Task } from "./MakingQueue.ts";
import { outlinePainting } from "./outline.ts";
import type { Made, Order } from "./takeOrders.ts";
import type { Job, JobResult } from "./worker.ts";

const WORKER = "tools/assets/orders/worker.ts";

interface Surroundings {
  /** Stands for the code and the packages that make things. */
  readonly maker: string;
  /** Stands for the part of the code that encodes pictures. */
  readonly encoder: string;
  /** What the last build made. */
  readonly before: { readonly [source: string]: Made };
  /** Files that needn't be made. */
  readonly there: readonly BuiltFile[];
  readonly queue: MakingQueue;
  /** All that a source makes is there. */
  onMade(): void;
  log(line: string): void;
}

/** How far an order has come. */
interface Progress {
  readonly order: Order;
  readonly files: BuiltFile[];
  readonly pictures: string[];
  /** How many of its tasks aren't done. */
  left: number;
  hasFailed: boolean;
}

interface OrderTask extends Task {
  readonly progress: Progress;
}

/** Makes on all cores what was ordered, and enters it into `made`. Returns how many things differ from before. */
export async function fulfilOrders(
  orders: readonly Order[],
  { maker, encoder, before, there, queue, onMade, log }: Surroundings,
  made: Map<string, Made>,
  mistakes: string[],
): Promise<number> {
  if (orders.length === 0) {
    queue.open([], there);
    return 0;
  }
  const modules = await bundleModules([WORKER, ...orders.map(({ source }) => source)]);
  const known = new Set(Object.values(before).flatMap(({ files }) => files.map(tellContent)));
  let [finished, changed] = [0, 0];

  const enter = ({ order: { source, code }, files, pictures, hasFailed }: Progress) => {
    if (!hasFailed) return made.set(source, { code, maker, files, pictures });
    // The game keeps what it had, and the next build tries again.
    const old = before[source] ?? { files: [], pictures: [] };
    made.set(source, {
      code,
      maker: "",
      files: old.files,
      pictures: [...old.pictures, ...pictures],
    });
  };

  const tasks = new Map<Job, OrderTask>();
  for (const order of orders) {
    const job = { module: modules.get(order.source) ?? "", encoder };
    const progress = { order, files: [], pictures: [], left: 1, hasFailed: false };
    tasks.set(job, { ...lookInto(job, readFileSync(order.source, "utf8")), progress });
  }
  queue.open([...tasks.values()], there);
  await runJobs<Job, JobResult>(modules.get(WORKER) ?? "", queue.takeJob, (job, result) => {
    const task = tasks.get(job);
    if (!task) return;
    tasks.delete(job);
    const { outlines, paintings, files, pictures, failure } = result;
    const { path, progress } = task;
    const { source } = progress.order;
    const further = [
      ...outlines.map((outline, index) => ({ ...outline, job: { ...job, index } })),
      ...paintings.map((painting) => ({ ...outlinePainting(path, painting), job: { ...job, painting } })),
    ].map((next) => ({ ...next, progress }));
    for (const next of further) tasks.set(next.job, next);
    queue.finish(task, files, further);
    log(`${++finished}/${finished + tasks.size} ${path || source}`);

    progress.files.push(...files);
    progress.pictures.push(...pictures);
    if (!files.every((file) => known.has(tellContent(file)))) changed++;
    if (failure !== undefined) {
      progress.hasFailed = true;
      mistakes.push(`${source}: ${path && `"${path}": `}${failure}`);
    }
    progress.left += further.length - 1;
    if (progress.left > 0) return;
    enter(progress);
    onMade();
  });
  return changed;
}

/** Sounds keep their names on the server when they change. */
const tellContent = ({ path, server, size }: BuiltFile) => `${path} ${server} ${size}`;
