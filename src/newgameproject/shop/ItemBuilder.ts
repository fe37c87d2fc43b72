import { Storage } from "../../platform/files/Storage.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { InformationUnit } from "./InformationUnit.ts";

const SAVED_QUEUE = "buildQueue";

export const BuildType = { PURCHASE: 0, UPGRADE: 1, UNLOCK: 2 } as const;

interface BuildQueueTask {
  readonly itemId: string;
  /** The attribute that is upgraded; 100 for a purchase, 101 for an unlock. */
  readonly attributeIndex: number;
  readonly type: number;
  readonly endTime: number;
  readonly mode: number;
}

/** What was paid and takes its time. It goes on while the game is closed. */
export class ItemBuilder {
  private static buildQueue: BuildQueueTask[] = [];

  /** Takes up what was being built when the game was closed. */
  static load(): void {
    ItemBuilder.buildQueue = Storage.get(SAVED_QUEUE, "").split("|").flatMap(readTask);
  }

  static isBuilding(itemId: string, attributeIndex: number): boolean {
    return ItemBuilder.buildQueue.some(
      (task) => task.itemId === itemId && task.attributeIndex === attributeIndex,
    );
  }

  static enqueue(itemId: string, attributeIndex: number, type: number, duration: number, mode: number): void {
    if (ItemBuilder.isBuilding(itemId, attributeIndex)) return;
    ItemBuilder.buildQueue.push({ itemId, attributeIndex, type, endTime: Clock.now() + duration, mode });
    ItemBuilder.save();
  }

  /** Runs in every step of the game, and nearly always finds nothing to do. */
  static processCompletedBuilds(): void {
    if (ItemBuilder.buildQueue.length > 0) ItemBuilder.completeDueBuilds();
  }

  /** Apart from the test in every step: merely entering a function that makes closures leaves garbage. */
  private static completeDueBuilds() {
    const now = Clock.now();
    const completed = ItemBuilder.buildQueue.filter((task) => task.endTime < now);
    if (completed.length === 0) return;
    ItemBuilder.buildQueue = ItemBuilder.buildQueue.filter((task) => task.endTime >= now);
    ItemBuilder.save();
    completed.forEach(complete);
  }

  private static save() {
    const tasks = ItemBuilder.buildQueue.map(
      ({ itemId, attributeIndex, type, endTime, mode }) =>
        `${[itemId, attributeIndex, type, endTime, mode].join(":")}|`,
    );
    Storage.put(SAVED_QUEUE, tasks.join(""));
  }
}

/** None for a text that isn't one. */
function readTask(text: string): BuildQueueTask[] {
  const [itemId = "", ...numbers] = text.split(":");
  const [attributeIndex = 0, type = 0, endTime = 0, mode = 0] = numbers.map(Number);
  const isTask = itemId !== "" && numbers.length === 4 && numbers.every((number) => /^\d+$/.test(number));
  return isTask ? [{ itemId, attributeIndex, type, endTime, mode }] : [];
}

function complete({ itemId, attributeIndex, type }: BuildQueueTask) {
  const item = InformationUnit.getItem(itemId);
  if (type === BuildType.UPGRADE) item?.upgradeAttribute(attributeIndex);
  else {
    if (type === BuildType.UNLOCK) item?.unlock();
    item?.purchase();
  }
  SoundRegistry.playSound(guiSound.bought);
}
