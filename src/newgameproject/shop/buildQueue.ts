import { SavedValue } from "../../platform/files/SavedValue.ts";
import { Clock } from "../../platform/loop/Clock.ts";

export interface BuildQueueTask {
  readonly itemId: string;
  /** The attribute that is upgraded; 100 for a purchase, 101 for an unlock. */
  readonly attributeIndex: number;
  readonly type: number;
  readonly endTime: number;
  readonly mode: number;
}

const queue = new SavedValue<readonly BuildQueueTask[]>(
  "buildQueue",
  [],
  (text) => text.split("|").flatMap(readTask),
  (tasks) => tasks.map(writeTask).join(""),
);

const isSame = (one: BuildQueueTask, other: BuildQueueTask) =>
  one.itemId === other.itemId && one.attributeIndex === other.attributeIndex;

/** Everything that is being built. What is saved of it is complete at every moment. */
export const buildQueue = {
  get size(): number {
    return queue.value.length;
  },

  /** Loads the saved builds. If the player has set his clock back, he still waits no longer than a build takes. */
  load(getDuration: (task: BuildQueueTask) => number): void {
    const now = Clock.now();
    queue.value = queue.value.map((task) => ({
      ...task,
      endTime: Math.min(task.endTime, now + getDuration(task) - 1),
    }));
  },

  find(itemId: string, attributeIndex: number): BuildQueueTask | undefined {
    return queue.value.find((task) => task.itemId === itemId && task.attributeIndex === attributeIndex);
  },

  count(isCounted: (task: BuildQueueTask) => boolean): number {
    return queue.value.filter(isCounted).length;
  },

  /** Adds a task. It replaces an earlier one for the same attribute of the item. */
  put(task: BuildQueueTask): void {
    const tasks = queue.value;
    const isKnown = tasks.some((one) => isSame(one, task));
    queue.value = isKnown ? tasks.map((one) => (isSame(one, task) ? task : one)) : [...tasks, task];
  },

  /** Returns the finished tasks, in the order in which the player paid for them. */
  findDue(): readonly BuildQueueTask[] {
    const now = Clock.now();
    return queue.value.filter((task) => task.endTime < now);
  },

  remove(task: BuildQueueTask): void {
    queue.value = queue.value.filter((one) => !isSame(one, task));
  },
};

function writeTask({ itemId, attributeIndex, type, endTime, mode }: BuildQueueTask): string {
  return `${[itemId, attributeIndex, type, endTime, mode].join(":")}|`;
}

/** Returns an empty list if the text is damaged. */
function readTask(text: string): BuildQueueTask[] {
  const [itemId = "", ...numbers] = text.split(":");
  const [attributeIndex = 0, type = 0, endTime = 0, mode = 0] = numbers.map(Number);
  const isTask = itemId !== "" && numbers.length === 4 && numbers.every((number) => /^\d+$/.test(number));
  return isTask ? [{ itemId, attributeIndex, type, endTime, mode }] : [];
}
