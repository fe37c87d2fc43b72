import { Gun } from "./Gun.ts";
import { readUpgrades } from "./gunUpgrades.ts";
import { PlayerWeaponPool } from "./PlayerWeaponPool.ts";

/** Makes a gun from its name in the shop, with the player's upgrades. Returns null if the item isn't a gun. */
export function getGunByName(name: string): Gun | null {
  const kind = PlayerWeaponPool.getGun(name);
  return kind && new Gun(kind, readUpgrades(name), name);
}
