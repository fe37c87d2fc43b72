import { Gun } from "./Gun.ts";
import { findGunKind } from "./gunKinds.ts";
import { readUpgrades } from "./gunUpgrades.ts";

/** A gun as the shop calls it, with what the player has made of it there; null for what isn't one. */
export function getGunByName(name: string): Gun | null {
  const kind = findGunKind(name);
  return kind && new Gun(kind, readUpgrades(name), name);
}
