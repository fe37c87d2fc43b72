import { runJobs } from "../../workers.ts";
import type { BuiltFile } from "../assetFile.ts";
import { bundleModules, type FileHashes } from "./code.ts";
import type { MakingQueue, Task } from "./MakingQueue.ts";
import { outlinePainting } from "./outline.ts";
import { type Made, type Order, takeOrders } from "./takeOrders.ts";
import type { Job, JobResult } from "./worker.ts";

const WORKER = "tools/assets/orders/worker.ts";

interface Surroundings {
  /** The hash of the code and the packages that make things. */
  readonly maker: string;
  /** The hash of the code that encodes pictures. */
  readonly encoder: string;
  readonly hashes: FileHashes;
  /** What the last build made. */
  readonly before: { readonly [source: string]: Made };
  /** What this build has made of each source. */
  readonly made: Map<string, Made>;
  readonly mistakes: string[];
  readonly queue: MakingQueue;
  /** Called when everything of a source is made. */
  onMade(): void;
  log(line: string): void;
}

/** The progress of an order. */
interface Progress {
  readonly order: Order;
  readonly files: BuiltFile[];
  readonly pictures: string[];
  /** How many of its tasks are left. */
  left: number;
  hasFailed: boolean;
}

interface OrderTask extends Task {
  readonly progress: Progress;
}

/** Describes a file with its size, because a changed sound keeps its name on the server. */
const tellContent = ({ path, server, size }: BuiltFile) => `${path} ${server} ${size}`;

/** Makes everything that has changed in the sources, on all cores. */
export class Orders {
  /** How many files differ from the last build. */
  changed = 0;
  private finished = 0;
  private bundles = 0;
  private worker = "";
  private readonly tasks = new Map<Job, OrderTask>();
  private readonly known: ReadonlySet<string>;

  constructor(private readonly around: Surroundings) {
    this.known = new Set(Object.values(around.before).flatMap(({ files }) => files.map(tellContent)));
  }

  /** Reads the sources, and puts those that have changed into the queue. */
  async take(sources: readonly string[]): Promise<void> {
    const { made, queue, encoder } = this.around;
    const orders = await takeOrders(sources, this.around);
    const there = sources.flatMap((source) => made.get(source)?.files ?? []);
    if (orders.length === 0) return queue.add([], there);
    const files = [WORKER, ...orders.map(({ source }) => source)];
    const modules = await bundleModules(files, `modules${++this.bundles}`);
    this.worker ||= modules.get(WORKER) ?? "";
    const looks = orders.map((order) => ({
      job: { module: modules.get(order.source) ?? "", encoder },
      path: "",
      paths: [],
      pixels: 0,
      progress: { order, files: [], pictures: [], left: 1, hasFailed: false },
    }));
    for (const look of looks) this.tasks.set(look.job, look);
    queue.add(looks, there);
  }

  /** Does the tasks in the queue until it is empty, including most that are added on the way. */
  fulfil(): Promise<void> {
    return runJobs<Job, JobResult>(this.worker, this.around.queue.takeJob, (job, result) => {
      const task = this.tasks.get(job);
      this.tasks.delete(job);
      if (task) this.finish(task, result);
    });
  }

  private finish(task: OrderTask, result: JobResult): void {
    const { queue, mistakes, log, onMade } = this.around;
    const { outlines, paintings, files, pictures, failure } = result;
    const { job, path, progress } = task;
    const { source } = progress.order;
    const further = [
      ...outlines.map((outline, index) => ({ ...outline, job: { ...job, index } })),
      ...paintings.map((painting) => ({ ...outlinePainting(path, painting), job: { ...job, painting } })),
    ].map((next) => ({ ...next, progress }));
    for (const next of further) this.tasks.set(next.job, next);
    queue.finish(task, files, further);
    log(`${++this.finished}/${this.finished + this.tasks.size} ${path || source}`);

    progress.files.push(...files);
    progress.pictures.push(...pictures);
    if (!files.every((file) => this.known.has(tellContent(file)))) this.changed++;
    if (failure !== undefined) {
      progress.hasFailed = true;
      mistakes.push(`${source}: ${path && `"${path}": `}${failure}`);
    }
    progress.left += further.length - 1;
    if (progress.left > 0) return;
    this.enter(progress);
    onMade();
  }

  private enter({ order: { source, code }, files, pictures, hasFailed }: Progress): void {
    const { made, before, maker } = this.around;
    if (!hasFailed) {
      made.set(source, { code, maker, files, pictures });
      return;
    }
    // Keep the old files in the game, and let the next build try again.
    const old = before[source] ?? { files: [], pictures: [] };
    made.set(source, { code, maker: "", files: old.files, pictures: [...old.pictures, ...pictures] });
  }
}
