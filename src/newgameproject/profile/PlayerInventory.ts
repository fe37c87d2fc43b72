import { type SavedValue, savedCount } from "../../platform/files/SavedValue.ts";

/** The key under which the number of each gadget is saved. */
const savedUnder = {
  adrenaline: "current_adrenaline",
  chaserDrone: "current_ChaserDrone",
  heavyDrone: "current_HeavyDrone",
  machineGunDrone: "current_MachineGunDrone",
  airstrike: "current_airstrike",
} as const;

export type Gadget = keyof typeof savedUnder;
const gadgets = Object.keys(savedUnder) as Gadget[];

/**
 * The gadgets that the player has in store. All modes share them, so that he can use what he has paid for on any
 * flight.
 */
export class PlayerInventory {
  private static readonly counts = new Map<Gadget, SavedValue<number>>();

  /** New players start with one of each. */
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
    let count = PlayerInventory.counts.get(gadget);
    if (!count) {
      count = savedCount(savedUnder[gadget], 1);
      PlayerInventory.counts.set(gadget, count);
    }
    return count;
  }
}
