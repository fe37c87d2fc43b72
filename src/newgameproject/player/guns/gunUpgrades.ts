import { InformationUnit } from "../../shop/InformationUnit.ts";

/** The numbers of a gun's attributes in the shop. */
const [DAMAGE, FIRE_RATE, SHOT_SIZE, LUCKY_HITS, LUCKY_DAMAGE] = [0, 1, 2, 3, 4];

/** Upgrades as factors. A plain gun has 1 everywhere. */
interface GunUpgrades {
  readonly damage: number;
  readonly pace: number;
  readonly size: number;
  /** The chance of a critical shot, and the factor for its damage. */
  readonly luck: number;
  readonly luckyHit: number;
}

export const NO_UPGRADES: GunUpgrades = { damage: 1, pace: 1, size: 1, luck: 0, luckyHit: 1 };

/** Reads how far the player has upgraded his gun in the shop. */
export function readUpgrades(name: string): GunUpgrades {
  const item = InformationUnit.getItem(name);
  if (!item) return NO_UPGRADES;
  const read = (attribute: number) => Number(item.getAttributeValue(attribute) ?? 0);
  const growth = (attribute: number) => InformationUnit.getGrowth(name, attribute);
  return {
    damage: growth(DAMAGE),
    pace: growth(FIRE_RATE),
    // The value is for the area of a shot, so its width grows with the root.
    size: Math.sqrt(growth(SHOT_SIZE)),
    luck: read(LUCKY_HITS) / 100,
    luckyHit: read(LUCKY_DAMAGE) / 100 || 1,
  };
}
