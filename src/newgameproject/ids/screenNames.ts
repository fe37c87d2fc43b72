import { ViewId } from "./ViewId.ts";

/** Views by a word in their names. The first word that fits decides, so special names come before general ones. */
const screenNames: readonly (readonly [word: string, view: number])[] = [
  ["menu", ViewId.MAIN_MENU],
  ["gameplay", ViewId.PLAY],
  ["help", ViewId.HELP],
  ["character", ViewId.GARAGE],
  ["survival", ViewId.SURVIVAL],
  ["shop", ViewId.SHOP],
  ["levelSelect", ViewId.LEVEL_SELECT],
  ["goldPurchase", ViewId.SHOP_SPECIALS],
  ["flightPurchase", ViewId.SHOP_FLIGHT],
  ["specialPurchase", ViewId.SHOP_SPECIALS],
  ["cashPurchase", ViewId.SHOP_CASH],
  ["credits", ViewId.CREDITS],
  ["story", ViewId.LEVEL],
  ["openCrate", ViewId.OPEN_CRATE],
  ["selectCrateWithCommon", ViewId.CRATES_COMMON],
  ["selectCrateWithLegendary", ViewId.CRATES_LEGENDARY],
  ["selectCrateWithRare", ViewId.CRATES_RARE],
  ["selectCrate", ViewId.CRATES],
];

/** Returns 0 for a name without a known word. */
export function getViewIdByScreenName(name: string): number {
  return screenNames.find(([word]) => name.includes(word))?.[1] ?? 0;
}
