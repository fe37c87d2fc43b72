/*
 * Turns a press on a crate in the menu into the view that opens it. The action's words are checked
 * before a function is returned, and that function looks at the player's crates when it runs. An
 * owned crate goes straight to its kind's open function, while a missing one must be bought first.
 * Every kind ends in openCrate, which fills the shared `opening` object and then requests the
 * view.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { SavedValue } from "../../platform/files/SavedValue.ts";
import { ViewId } from "../ids/ViewId.ts";
import { registerAction } from "../menu/actions/ButtonAction.ts";
import { CurrencyWallet, FREE } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ItemBuilder } from "../shop/ItemBuilder.ts";
import { PurchaseDialogs } from "../shop/PurchaseDialogs.ts";
import { PurchaseStatus } from "../shop/PurchaseStatus.ts";
import type { CrateRarity } from "./lootTables.ts";

interface CrateKind {
  readonly rarity: CrateRarity;
  readonly count: SavedValue<number>;
  /** The view where the player chooses the next crate. */
  readonly shelf: number;
  open(isBought: boolean): void;
}

const commonCrate: CrateKind = {
  rarity: "Common",
  count: PlayerProfile.commonCrates,
  shelf: ViewId.CRATES_COMMON,
  open: openCommonCrate,
};
const rareCrate: CrateKind = {
  rarity: "Rare",
  count: PlayerProfile.rareCrates,
  shelf: ViewId.CRATES_RARE,
  open: openRareCrate,
};
const legendaryCrate: CrateKind = {
  rarity: "Legendary",
  count: PlayerProfile.legendaryCrates,
  shelf: ViewId.CRATES_LEGENDARY,
  open: openLegendaryCrate,
};

export const crateKinds: Readonly<Record<string, CrateKind>> = { commonCrate, rareCrate, legendaryCrate };

/** The crate that is being opened, and the view that the player came from. */
export const opening = { kind: commonCrate, returnViewId: 0, isFirst: false, isBought: false };

/**
 * The flag is set after openCrate, which still has to see it unset. In the other order, isFirst
 * could never be true for a common crate.
 */
function openCommonCrate(isBought: boolean): void {
  openCrate(commonCrate, isBought);
  PlayerProfile.hasOpenedCommonCrate.value = true;
}

function openRareCrate(isBought: boolean): void {
  openCrate(rareCrate, isBought);
  PlayerProfile.hasOpenedRareCrate.value = true;
}

/**
 * Sets no flag, so a common or rare crate opened later can still count as the first.
 */
function openLegendaryCrate(isBought: boolean): void {
  openCrate(legendaryCrate, isBought);
}

function openCrate(kind: CrateKind, isBought: boolean): void {
  const { hasOpenedCommonCrate, hasOpenedRareCrate } = PlayerProfile;
  opening.kind = kind;
  opening.isBought = isBought;
  opening.isFirst = !hasOpenedCommonCrate.value && !hasOpenedRareCrate.value;
  // Read before the view change is requested, since afterwards the current view may be the crate's
  // own. Without a current view it is 0.
  opening.returnViewId = GameManager.currentView?.id ?? 0;
  GameGlobals.requestViewChange(ViewId.OPEN_CRATE);
}

/** "commonCrate|100|RC": opens a crate that the player has, or buys one first. */
registerAction("openCrate", (words) => {
  const [id = "", index, currencyName = ""] = words?.split("|") ?? [];
  const kind = crateKinds[id];
  // A missing second word gives NaN, so "commonCrate" alone is refused below.
  const attribute = Number(index);
  const currency = CurrencyWallet.currencyTypeOf(currencyName);
  if (!Number.isInteger(attribute) || currency === FREE)
    throw new Error(`A menu is to open the crate "${words}", which needs a number and a currency.`);
  return () => {
    // An unknown crate name with a valid number and currency does nothing when pressed.
    if (!kind) return;
    // Owned crates come before any purchase, so no money is spent while one is left. The count is
    // read here, not lowered.
    if (kind.count.value > 0) {
      kind.open(false);
      return;
    }
    const status = PurchaseDialogs.purchaseOrTell(id, attribute, currency);
    if (status !== PurchaseStatus.CAN_PURCHASE) return;
    // The player must have the crate before its view opens, which may happen in this very step.
    ItemBuilder.processCompletedBuilds();
    kind.open(true);
  };
});
