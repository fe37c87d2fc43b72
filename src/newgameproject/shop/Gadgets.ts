import { GameManager } from "../../gamemanager/GameManager.ts";
import { ViewId } from "../ids/ViewId.ts";
import { GameMode } from "../levels/GameMode.ts";
import { type Gadget, PlayerInventory } from "../profile/PlayerInventory.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { Information } from "./Information.ts";
import type { ShopItem } from "./shopItem.ts";

const COUNTED: readonly Gadget[] = [
  "airstrike",
  "adrenaline",
  "chaserDrone",
  "machineGunDrone",
  "heavyDrone",
];

/** The values at which bars are full, by attribute. Other bars are full at their last level. */
const MOST: Readonly<Record<string, readonly number[]>> = { adrenaline: [20], airstrike: [20, 50, 300] };

/** "airstrikeX3" is a pack of three. */
export const getGadgetName = (id: string) => id.split("X")[0] ?? id;

/** Something for flights that the player buys again and again, alone or in packs. */
export class Gadgets extends Information {
  private readonly gadget = getGadgetName(this.id);
  private readonly count = Number(this.id.split("X")[1] ?? 1);
  /** The gadget's name in the player's inventory, or null if the player's profile counts it. */
  private readonly counted = COUNTED.find((name) => this.gadget.startsWith(name)) ?? null;

  constructor(id: string, kind: number, item: ShopItem) {
    super(id, kind, item, getGadgetName(id));
  }

  override get consumable(): boolean {
    return true;
  }

  override isAtMaxCount(): boolean {
    return this.heldCount + this.count > this.maxCount;
  }

  /** How many the player has in store. */
  get heldCount(): number {
    if (this.gadget.startsWith("life")) return PlayerProfile.lives;
    if (this.gadget.startsWith("energyDrink")) return PlayerProfile.energyDrinks;
    return this.counted ? PlayerInventory.getGadgetCount(this.counted) : 0;
  }

  override onPurchaseCompleted(): void {
    if (this.counted) PlayerInventory.addGadget(this.counted, this.count);
    else if (this.gadget.startsWith("life")) PlayerProfile.addLives(this.count);
    else if (this.gadget.startsWith("energyDrink")) PlayerProfile.addEnergyDrinks(1);
    if (GameManager.currentView?.id !== ViewId.PLAY) return;
    if (GameMode.current?.standsAlone) this.purchasesThisLevel++;
    // Use the drink at once, because a player who buys one there needs the energy for his next flight.
    if (this.gadget.startsWith("energyDrink")) PlayerProfile.useEnergyDrink(null);
  }

  override getMaxValue(attribute: number): number {
    return MOST[this.gadget]?.[attribute] ?? super.getMaxValue(attribute);
  }

  override getDisplayScale(attribute: number): number {
    return this.gadget === "adrenaline" && attribute === 0 ? 100 : 1;
  }
}
