import { attempt } from "../../platform/attempt.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { CASH } from "../profile/CurrencyWallet.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { type BuildQueueTask, buildQueue } from "./buildQueue.ts";
import { itemTable } from "./itemTable.ts";

export const BuildType = { PURCHASE: 0, UPGRADE: 1, UNLOCK: 2 } as const;
/** How long a build takes: its full time, no time, or less because the player has sped it up. */
export const BuildMode = { TIMED: 0, AT_ONCE: 1, HURRIED: 2 } as const;

/** Builds what the player has paid for, even while the game is closed. */
export class ItemBuilder {
  /** Menus set this to show what has changed. */
  static onCompleted: () => void = () => {};

  /** Resumes the builds that were running when the game was closed. */
  static load(): void {
    buildQueue.load(({ itemId, attributeIndex, mode }) =>
      mode === BuildMode.TIMED ? (itemTable.get(itemId)?.getBuildTime(attributeIndex, CASH) ?? 0) : 0,
    );
  }

  static isBuilding(itemId: string, attributeIndex: number): boolean {
    return buildQueue.find(itemId, attributeIndex) !== undefined;
  }

  /** In milliseconds, or -1 if the item isn't being built. */
  static getRemainingTime(itemId: string, attributeIndex: number): number {
    const task = buildQueue.find(itemId, attributeIndex);
    return task ? Math.max(task.endTime - Clock.now(), 0) : -1;
  }

  static enqueue(itemId: string, attributeIndex: number, type: number, duration: number, mode: number): void {
    if (ItemBuilder.isBuilding(itemId, attributeIndex)) return;
    // One millisecond less makes a build that takes no time due at the next step, however soon that comes.
    buildQueue.put({ itemId, attributeIndex, type, endTime: Clock.now() + duration - 1, mode });
  }

  /** Ends the build. The player has the item at the next step. */
  static finishNow(itemId: string, attributeIndex: number): void {
    const task = buildQueue.find(itemId, attributeIndex);
    if (task) buildQueue.put({ ...task, mode: BuildMode.HURRIED, endTime: Clock.now() - 1 });
  }

  /** Runs in every step of the game. Does nothing until the shop has loaded. */
  static processCompletedBuilds(): void {
    if (buildQueue.size > 0 && itemTable.size > 0) completeDueBuilds();
  }
}

/** Separate from the test in every step, because merely entering a function that makes closures allocates memory. */
function completeDueBuilds() {
  const due = buildQueue.findDue();
  if (due.length === 0) return;
  for (const task of due) {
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
