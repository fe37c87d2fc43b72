import { Gun } from "./Gun.ts";
import { readUpgrades } from "./gunUpgrades.ts";
import { PlayerWeaponPool } from "./PlayerWeaponPool.ts";

/** A gun as the shop calls it, with what the player has made of it there; null for what isn't one. */
export function getGunByName(name: string): Gun | null {
  const kind = PlayerWeaponPool.getGun(name);
  return kind && new Gun(kind, readUpgrades(name), name);
}
