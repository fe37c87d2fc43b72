import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { savedFlag } from "../../platform/files/SavedValue.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";

const SKINS = 13;
const BOOSTERS = 10;
/**
 * Boosters up to this slot have to be bought for each flight, unless the chosen level gives them free. The plane
 * selection opens before a level is chosen, so there they keep their first prices and are always free.
 */
const FIRST_TIER = 5;

/** In the order of their slots. The same five follow again as a second tier, at twice the price. */
const boosters = ["airstrike", "magnet", "shield", "laser", "drone"] as const;
const FIRST_PRICES: readonly number[] = [0, 0, 0, 0, 0, 1000, 1000, 1000, 1000, 1000];

const countedFrom1 = <T>(count: number, make: (place: number) => T): readonly T[] =>
  Array.from({ length: count }, (_, index) => make(index + 1));

/** The skins and boosters that the player owns and uses. Lists begin with number 1. */
export class PlayerProgress {
  static readonly skinPrices: readonly number[] = [
    100, 1000, 3000, 4500, 5000, 6500, 7000, 8500, 9000, 10500, 12000, 13500, 14000,
  ];
  static readonly skinsPurchased = countedFrom1(SKINS, (skin) => savedFlag(`PlayerSkin${skin}Purchased`));
  static readonly skinsEquipped = countedFrom1(SKINS, (skin) => savedFlag(`PlayerSkin${skin}Equipped`));
  static readonly boostersEquipped = countedFrom1(BOOSTERS, (booster) =>
    savedFlag(`PlayerBooster${booster}Equipped`),
  );
  static readonly boostersPurchased: readonly { value: boolean }[] = countedFrom1(BOOSTERS, (booster) =>
    booster <= FIRST_TIER ? { value: true } : savedFlag(`PlayerBooster${booster}Purchased`),
  );
  static boosterPrices = FIRST_PRICES;

  /** New players own the first plane and use the first booster. */
  static load(): void {
    const { skinsPurchased, skinsEquipped, boostersEquipped } = PlayerProgress;
    if (skinsPurchased[0]?.value) return;
    for (const flags of [skinsPurchased, skinsEquipped, boostersEquipped]) flags[0]!.value = true;
  }

  /** Sets the prices of the boosters for the current level. In the first levels, the first tier is free. */
  static loadBoosterPrices(): void {
    const level = LevelInfo.currentLevel?.index ?? 0;
    if (level < GameGlobals.freeBoosterLevels) return;
    for (const booster of PlayerProgress.boostersPurchased.slice(0, FIRST_TIER)) booster.value = false;
    const costs = GameGlobals.boosterCostTable?.get(level + 1) ?? GameGlobals.boosterCostTable?.get(0);
    PlayerProgress.boosterPrices = FIRST_PRICES.map((price, index) => {
      const cost = costs?.[PlayerProgress.boosterNameForSlot(index + 1)];
      return cost === undefined ? price : cost * (index < boosters.length ? 1 : 2);
    });
  }

  /** Slots count from 1. */
  static boosterNameForSlot(slot: number): string {
    return [...boosters, ...boosters][slot - 1] ?? boosters[0];
  }
}
