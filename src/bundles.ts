import { flightBundles } from "./newgameproject/flightBundles.ts";
import { shellBundles } from "./newgameproject/shellBundles.ts";
import { AssetBundles } from "./platform/files/AssetBundles.ts";
import { RACE_ORDER, raceBundles } from "./TarmacDash/raceBundles.ts";

/** Tells which files come together. The game and the asset build must agree on it. */
export function registerBundles(): void {
  for (const bundles of [shellBundles, raceBundles, flightBundles]) AssetBundles.register(bundles);
  for (const folders of RACE_ORDER) AssetBundles.registerInOrder(folders);
}
