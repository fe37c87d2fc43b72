import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ViewId } from "../ids/ViewId.ts";
import { registerAction } from "../menu/actions/ButtonAction.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import type { SavedValue } from "../profile/SavedValue.ts";
import { PurchaseDialogs } from "../shop/PurchaseDialogs.ts";
import { PurchaseStatus } from "../shop/PurchaseStatus.ts";
import type { CrateRarity } from "./lootTables.ts";

interface CrateKind {
  readonly rarity: CrateRarity;
  readonly count: SavedValue<number>;
  /** Where the player chooses the next one. */
  readonly shelf: number;
}

const commonCrate: CrateKind = {
  rarity: "Common",
  count: PlayerProfile.commonCrates,
  shelf: ViewId.CRATES_COMMON,
};

export const crateKinds: Readonly<Record<string, CrateKind>> = {
  commonCrate,
  rareCrate: { rarity: "Rare", count: PlayerProfile.rareCrates, shelf: ViewId.CRATES_RARE },
  legendaryCrate: {
    rarity: "Legendary",
    count: PlayerProfile.legendaryCrates,
    shelf: ViewId.CRATES_LEGENDARY,
  },
};

/** The crate that is opened, and where the player was before. */
export const opening = { kind: commonCrate, returnViewId: 0, isFirst: false };

function openCrate(kind: CrateKind): void {
  const { hasOpenedCommonCrate, hasOpenedRareCrate } = PlayerProfile;
  opening.kind = kind;
  opening.isFirst = !hasOpenedCommonCrate.value && !hasOpenedRareCrate.value;
  opening.returnViewId = GameManager.currentView?.id ?? 0;
  if (kind.rarity === "Common") hasOpenedCommonCrate.value = true;
  if (kind.rarity === "Rare") hasOpenedRareCrate.value = true;
  GameGlobals.requestViewChange(ViewId.OPEN_CRATE);
}

/** "commonCrate|100|1": opens one that the player has, or buys one first. */
registerAction("openCrate", (words) => {
  const [id = "", index, currencyText] = words?.split("|") ?? [];
  const kind = crateKinds[id];
  const [attribute, currency] = [Number(index), Number(currencyText)];
  if (!Number.isInteger(attribute) || !Number.isInteger(currency))
    throw new Error(`A menu is to open the crate "${words}", which needs two numbers.`);
  return () => {
    if (!kind) return;
    if (kind.count.value > 0) {
      openCrate(kind);
      return;
    }
    const status = PurchaseDialogs.purchase(id, attribute, currency);
    if (status === PurchaseStatus.CAN_PURCHASE) openCrate(kind);
    if (status === PurchaseStatus.TOO_DEAR) PurchaseDialogs.showInsufficientCurrency(currency);
  };
});
