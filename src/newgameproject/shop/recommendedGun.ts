import { catalogue } from "./catalogue.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { ItemKind } from "./ItemKind.ts";

/** The second place has to be bought. */
const hasSlot = (slot: number) => slot === 0 || InformationUnit.isPurchased("secondPrimaryGunSlot");

/** The strongest one that the player owns and leaves at home, if it is stronger than what he carries. */
function findStronger(kind: number, carried: string | null): string | null {
  let power = InformationUnit.getPower(carried);
  let best: string | null = null;
  for (const item of catalogue.values()) {
    if (item.kind !== kind || !item.purchased || GunLoadout.isEquipped(item.id)) continue;
    const own = InformationUnit.getPower(item.id);
    if (own <= power) continue;
    power = own;
    best = item.id;
  }
  return best;
}

/** What would do better on that place of the plane, while what hangs there isn't up to the chosen mode. */
export function getRecommendedGun(slot: number): string | null {
  const carried = GunLoadout.getPrimaryGunName(slot);
  if (!hasSlot(slot) || (carried !== null && GunLoadout.getAmmoLevel(carried) === "ok")) return null;
  return findStronger(ItemKind.RIFLE, carried);
}

export function getRecommendedMelee(): string | null {
  const { melee } = GunLoadout;
  return GunLoadout.getAmmoLevel(melee) === "ok" ? null : findStronger(ItemKind.MELEE, melee);
}
