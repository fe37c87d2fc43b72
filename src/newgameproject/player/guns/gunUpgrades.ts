import { InformationUnit } from "../../shop/InformationUnit.ts";

/** The attributes of a gun in the shop. */
const [DAMAGE, FIRE_RATE, SHOT_SIZE, LUCKY_HITS, LUCKY_DAMAGE] = [0, 1, 2, 3, 4];

/** As factors on what a plain gun does. */
interface GunUpgrades {
  readonly damage: number;
  readonly pace: number;
  readonly size: number;
  /** Chance of a shot to be critical, and what that adds to its damage. */
  readonly luck: number;
  readonly luckyHit: number;
}

export const NO_UPGRADES: GunUpgrades = { damage: 1, pace: 1, size: 1, luck: 0, luckyHit: 1 };

/** What the player has made of his gun in the shop. */
export function readUpgrades(name: string): GunUpgrades {
  const item = InformationUnit.getItem(name);
  if (!item) return NO_UPGRADES;
  const read = (attribute: number) => Number(item.getAttributeValue(attribute) ?? 0);
  const growth = (attribute: number) => InformationUnit.getGrowth(name, attribute);
  return {
    damage: growth(DAMAGE),
    pace: growth(FIRE_RATE),
    // Its area grows with the value.
    size: Math.sqrt(growth(SHOT_SIZE)),
    luck: read(LUCKY_HITS) / 100,
    luckyHit: read(LUCKY_DAMAGE) / 100 || 1,
  };
}
