import { GameMode } from "../levels/GameMode.ts";
import { type SavedValue, savedCount } from "./SavedValue.ts";

/** Where the number of each gadget is saved. */
const savedUnder = {
  adrenaline: "current_adrenaline",
  chaserDrone: "current_ChaserDrone",
  heavyDrone: "current_HeavyDrone",
  machineGunDrone: "current_MachineGunDrone",
  airstrike: "current_airstrike",
} as const;

export type Gadget = keyof typeof savedUnder;
const gadgets = Object.keys(savedUnder) as Gadget[];

/** The gadgets that the player has in store. Modes that stand alone have stores of their own. */
export class PlayerInventory {
  private static readonly counts = new Map<string, SavedValue<number>>();

  /** Everybody starts with one of each. */
  static loadGadgetCounts(): void {
    for (const gadget of gadgets) PlayerInventory.addGadget(gadget, 0);
  }

  static addGadget(gadget: Gadget, count: number): void {
    PlayerInventory.find(gadget).value += count;
  }

  static getGadgetCount(gadget: Gadget): number {
    return PlayerInventory.find(gadget).value;
  }

  private static find(gadget: Gadget): SavedValue<number> {
    const key = savedUnder[gadget];
    const common = PlayerInventory.open(key, 1);
    const mode = GameMode.current;
    return mode?.standsAlone ? PlayerInventory.open(`${key}_${mode.id}`, common.value) : common;
  }

  private static open(key: string, first: number): SavedValue<number> {
    let count = PlayerInventory.counts.get(key);
    if (!count) {
      count = savedCount(key, first, 0);
      PlayerInventory.counts.set(key, count);
    }
    return count;
  }
}
