import { GameMode } from "../levels/GameMode.ts";
import { catalogue } from "./catalogue.ts";
import { GunAndMeleeItems } from "./GunAndMeleeItems.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";

/** What a gun should be able to do in each mode; the others lend some, or are easy. */
const needed: Readonly<Record<number, number>> = {
  [GameMode.MERCENARY]: 7000,
  [GameMode.BOSS_RUSH]: 7000,
  [GameMode.TIME_TRIAL]: 7000,
};
/** A little less will do. */
const MARGIN = 1.1;

function getPower(id: string | null): number {
  const gun = InformationUnit.getItem(id);
  return gun instanceof GunAndMeleeItems ? gun.power : 0;
}

/** The second place has to be bought. */
const hasSlot = (slot: number) => slot === 0 || InformationUnit.isPurchased("secondPrimaryGunSlot");

/**
 * The strongest gun that the player owns and leaves at home, while what hangs there on his plane is weaker and not up to
 * the chosen mode.
 */
export function getRecommendedGun(slot: number): string | null {
  const least = (needed[GameMode.current?.id ?? GameMode.STORY] ?? 0) / MARGIN;
  const carried = GunLoadout.getPrimaryGunName(slot);
  let power = getPower(carried);
  if (!hasSlot(slot) || (carried !== null && power >= least)) return null;
  let best: string | null = null;
  for (const item of catalogue.values()) {
    if (item.kind !== ItemKind.RIFLE || !item.purchased || GunLoadout.isEquipped(item.id)) continue;
    const own = getPower(item.id);
    if (own <= power) continue;
    power = own;
    best = item.id;
  }
  return best;
}
