import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";

const SAVED_QUEUE = "buildQueue";

export interface BuildQueueTask {
  readonly itemId: string;
  /** The attribute that is upgraded; 100 for a purchase, 101 for an unlock. */
  readonly attributeIndex: number;
  readonly type: number;
  readonly endTime: number;
  readonly mode: number;
}

let tasks: readonly BuildQueueTask[] = [];

/** What was paid and takes its time. Its record in the store is whole at every moment. */
export const buildQueue = {
  get size(): number {
    return tasks.length;
  },

  /** Who has set his clock back since then doesn't wait longer than the build takes. */
  load(getDuration: (task: BuildQueueTask) => number): void {
    const now = Clock.now();
    tasks = Storage.get(SAVED_QUEUE, "")
      .split("|")
      .flatMap(readTask)
      .map((task) => ({ ...task, endTime: Math.min(task.endTime, now + getDuration(task) - 1) }));
  },

  find(itemId: string, attributeIndex: number): BuildQueueTask | undefined {
    return tasks.find((task) => task.itemId === itemId && task.attributeIndex === attributeIndex);
  },

  count(isCounted: (task: BuildQueueTask) => boolean): number {
    return tasks.filter(isCounted).length;
  },

  /** One task for each attribute of an item: a new one takes the place of the old. */
  put(task: BuildQueueTask): void {
    const old = buildQueue.find(task.itemId, task.attributeIndex);
    save(old ? tasks.map((one) => (one === old ? task : one)) : [...tasks, task]);
  },

  /** What is finished, in the order in which it was paid. */
  findDue(): readonly BuildQueueTask[] {
    const now = Clock.now();
    return tasks.filter((task) => task.endTime < now);
  },

  remove(task: BuildQueueTask): void {
    save(tasks.filter((one) => one !== task));
  },
};

function save(next: readonly BuildQueueTask[]) {
  tasks = next;
  const texts = tasks.map(
    ({ itemId, attributeIndex, type, endTime, mode }) =>
      `${[itemId, attributeIndex, type, endTime, mode].join(":")}|`,
  );
  Storage.put(SAVED_QUEUE, texts.join(""));
}

/** None for a text that isn't one. */
function readTask(text: string): BuildQueueTask[] {
  const [itemId = "", ...numbers] = text.split(":");
  const [attributeIndex = 0, type = 0, endTime = 0, mode = 0] = numbers.map(Number);
  const isTask = itemId !== "" && numbers.length === 4 && numbers.every((number) => /^\d+$/.test(number));
  return isTask ? [{ itemId, attributeIndex, type, endTime, mode }] : [];
}
