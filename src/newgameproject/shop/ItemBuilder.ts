import { attempt } from "../../platform/attempt.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { CASH } from "../profile/CurrencyWallet.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { type BuildQueueTask, buildQueue } from "./buildQueue.ts";
import { itemTable } from "./itemTable.ts";

export const BuildType = { PURCHASE: 0, UPGRADE: 1, UNLOCK: 2 } as const;
/** Whether a build takes its time, came at once or was hurried. */
export const BuildMode = { TIMED: 0, AT_ONCE: 1, HURRIED: 2 } as const;

/** Builds what was paid. It goes on while the game is closed. */
export class ItemBuilder {
  /** Menus show what has changed. */
  static onCompleted: () => void = () => {};

  /** Takes up what was being built when the game was closed. */
  static load(): void {
    buildQueue.load(({ itemId, attributeIndex, mode }) =>
      mode === BuildMode.TIMED ? (itemTable.get(itemId)?.getBuildTime(attributeIndex, CASH) ?? 0) : 0,
    );
  }

  static isBuilding(itemId: string, attributeIndex: number): boolean {
    return buildQueue.find(itemId, attributeIndex) !== undefined;
  }

  /** In milliseconds; -1 for what isn't being built. */
  static getRemainingTime(itemId: string, attributeIndex: number): number {
    const task = buildQueue.find(itemId, attributeIndex);
    return task ? Math.max(task.endTime - Clock.now(), 0) : -1;
  }

  static enqueue(itemId: string, attributeIndex: number, type: number, duration: number, mode: number): void {
    if (ItemBuilder.isBuilding(itemId, attributeIndex)) return;
    // What takes no time is due at the next step, however soon that comes.
    buildQueue.put({ itemId, attributeIndex, type, endTime: Clock.now() + duration - 1, mode });
  }

  /** It is there at the next step. */
  static finishNow(itemId: string, attributeIndex: number): void {
    const task = buildQueue.find(itemId, attributeIndex);
    if (task) buildQueue.put({ ...task, mode: BuildMode.HURRIED, endTime: Clock.now() - 1 });
  }

  /** Runs in every step of the game, and nearly always finds nothing to do. Before the shop is open, nothing is done. */
  static processCompletedBuilds(): void {
    if (buildQueue.size > 0 && itemTable.size > 0) completeDueBuilds();
  }
}

/** Apart from the test in every step: merely entering a function that makes closures leaves garbage. */
function completeDueBuilds() {
  const due = buildQueue.findDue();
  if (due.length === 0) return;
  for (const task of due) {
    // Only then: after a refused write nothing more is saved, and the next start must find the thing or its task.
    attempt(`ItemBuilder->${task.itemId}`, () => completeBuild(task));
    buildQueue.remove(task);
  }
  SoundRegistry.playSound(guiSound.bought);
  ItemBuilder.onCompleted();
}

function completeBuild({ itemId, attributeIndex, type }: BuildQueueTask) {
  const item = itemTable.get(itemId);
  if (type === BuildType.UPGRADE) item?.upgradeAttribute(attributeIndex);
  else item?.onPurchaseCompleted();
}
