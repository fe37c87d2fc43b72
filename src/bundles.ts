import { flightBundles } from "./newgameproject/flightBundles.ts";
import { shellBundles } from "./newgameproject/shellBundles.ts";
import { AssetBundles } from "./platform/files/AssetBundles.ts";
import { RACE_ORDER, raceBundles } from "./TarmacDash/raceBundles.ts";

/** Registers which files load together. The game and the asset build both call this, because they must agree. */
export function registerBundles(): void {
  for (const bundles of [shellBundles, raceBundles, flightBundles]) AssetBundles.register(bundles);
  for (const folders of RACE_ORDER) AssetBundles.registerInOrder(folders);
}
