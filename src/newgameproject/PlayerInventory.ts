import { Storage } from "../platform/Storage.ts";
import { loadInt } from "./savedValues.ts";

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

/** The gadgets that the player has in store. */
export class PlayerInventory {
  private static readonly counts = new Map<Gadget, number>();

  /** Everybody starts with one of each. */
  static loadGadgetCounts(): void {
    PlayerInventory.counts.clear();
    for (const gadget of gadgets) PlayerInventory.addGadget(gadget, loadInt(savedUnder[gadget], 1, 0));
  }

  static addGadget(gadget: Gadget, count: number): void {
    const total = PlayerInventory.getGadgetCount(gadget) + count;
    PlayerInventory.counts.set(gadget, total);
    Storage.put(savedUnder[gadget], String(total));
  }

  static getGadgetCount(gadget: Gadget): number {
    return PlayerInventory.counts.get(gadget) ?? 0;
  }
}
