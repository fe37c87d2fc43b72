import { PlatformService } from "../../platform/page/PlatformService.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { type PressedButton, ShellHooks } from "../ShellHooks.ts";
import { ask, CASH_DIALOG, notify } from "../screens/dialogs.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { describeLock, describePrice, getCurrency } from "./describeOffer.ts";
import type { Information } from "./Information.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { BuildMode, BuildType, ItemBuilder } from "./ItemBuilder.ts";
import { PURCHASE, PurchaseStatus } from "./PurchaseStatus.ts";

const CONFIRM = { gold: 2008, cash: 2007 } as const;
const SPEED_UP_PER_MINUTE = 0.1;

/** The kind of build that the player pays for, by the status that allows it. */
const builds = new Map<number, number>([
  [PurchaseStatus.CAN_PURCHASE, BuildType.PURCHASE],
  [PurchaseStatus.CAN_UPGRADE, BuildType.UPGRADE],
  [PurchaseStatus.CAN_UNLOCK, BuildType.UNLOCK],
]);

const tellLimit = (item: Information): void => notify(item.describeLimit(), item.explainLimit());

/**
 * Asks before a purchase, unless the player can't make it. The button that was pressed for it is always released at the
 * end.
 */
const confirmIn =
  (currency: number, dialog: number) =>
  (id: string, button: PressedButton | null = null): void => {
    const price = Math.trunc(InformationUnit.getPrice(id, PURCHASE, currency));
    const item = InformationUnit.getItem(id);
    if (!InformationUnit.isUnlocked(id)) notify("Not Available", describeLock(id));
    else if (item?.isAtMaxCount()) tellLimit(item);
    else if (!CurrencyWallet.canAfford(price, currency)) PurchaseDialogs.showInsufficientCurrency(currency);
    else {
      const name = `"${InformationUnit.getDisplayName(id)}"`;
      const answer = (choice: number) => {
        // The player may have bought it in another window while the question was open.
        if (choice === 0 && item?.isAtMaxCount()) tellLimit(item);
        else if (choice === 0) PurchaseDialogs.purchase(id, PURCHASE, currency);
        button?.resetButton();
      };
      const cost = describePrice(price, currency);
      const question = `Do you wish to purchase ${name}?\nCost: ${cost}`;
      ask(`Purchase ${name}?`, question, ["Yes", "No"], answer, dialog);
      return;
    }
    button?.resetButton();
  };

/** All ways to spend money on items of the shop. The numbers that they return are those of `PurchaseStatus`. */
export const PurchaseDialogs = {
  /**
   * Starts the build and takes the money, or says why not. Nothing can happen between the two, so the player never pays
   * for nothing.
   */
  purchaseItem(id: string, index: number, currency: number, mode: number): number {
    const status = InformationUnit.getPurchaseStatus(id, index, currency, mode);
    const type = builds.get(status);
    if (type === undefined) {
      explain(status);
      return status;
    }
    const price = Math.trunc(InformationUnit.getPrice(id, index, currency));
    startBuild(id, index, type, currency, mode);
    CurrencyWallet.spendCurrency(price, currency);
    broadcastGuiEvent(GuiEvent.REFRESH);
    return status;
  },

  /** Buys without any building time. */
  purchase: (id: string, index: number, currency: number): number =>
    PurchaseDialogs.purchaseItem(id, index, currency, BuildMode.AT_ONCE),

  /** Buys without any building time. A player who can't pay is told so, and where to get cash. */
  purchaseOrTell(id: string, index: number, currency: number): number {
    const status = InformationUnit.getPurchaseStatus(id, index, currency, BuildMode.AT_ONCE);
    if (status !== PurchaseStatus.TOO_DEAR) return PurchaseDialogs.purchase(id, index, currency);
    PurchaseDialogs.showInsufficientCurrency(currency);
    return status;
  },

  /** Buys, and lets the build take its time. */
  buyOrBuild: (id: string, index: number, currency: number): number =>
    PurchaseDialogs.purchaseItem(id, index, currency, BuildMode.TIMED),

  /** Returns the gold that it costs to finish a running build now. In cash, the answer is always 0. */
  getSpeedUpCost(id: string, index: number, currency: number): number {
    const minutes = Math.trunc(Math.max(ItemBuilder.getRemainingTime(id, index), 0) / 1000) / 60;
    return currency === GOLD ? Math.ceil(minutes * SPEED_UP_PER_MINUTE) : 0;
  },

  speedUpBuild(id: string, index: number, currency: number): void {
    if (!ItemBuilder.isBuilding(id, index)) {
      notify("Not in building state", "not in building queue");
      return;
    }
    const cost = PurchaseDialogs.getSpeedUpCost(id, index, currency);
    if (!CurrencyWallet.canAfford(cost, currency)) {
      SoundRegistry.playSound(guiSound.insufficient);
      return;
    }
    ItemBuilder.finishNow(id, index);
    CurrencyWallet.spendCurrency(cost, currency);
  },

  confirmGoldPurchase: confirmIn(GOLD, CONFIRM.gold),
  confirmCashPurchase: confirmIn(CASH, CONFIRM.cash),

  /** Asks before a purchase, in the currency that the item is sold for. */
  confirm(item: Information, button: PressedButton | null = null): void {
    if (getCurrency(item) === GOLD) PurchaseDialogs.confirmGoldPurchase(item.id, button);
    else PurchaseDialogs.confirmCashPurchase(item.id, button);
  },

  /** Says that the player can't pay. The price isn't repeated, because the button shows it. */
  showInsufficientCurrency(currency: number): void {
    SoundRegistry.playSound(guiSound.insufficient);
    // A player who has never flown knows neither gold nor cash.
    if (!PlayerProfile.prologuePlayed)
      notify("Insufficient Currency", "You don't have sufficient currency to purchase this product");
    else if (currency === GOLD) notify("Insufficient Gold", "You do not have enough gold", "OK");
    else
      PlatformService.showDialogBox(
        CASH_DIALOG,
        "Insufficient Cash",
        "You do not have enough Cash",
        ["SHOP", "OK"],
        null,
      );
  },

  /** Leads from a menu to the page that sells cash. */
  onInsufficientCurrencyDialog(): void {
    ShellHooks.runMenuActions("exitCurrentViewAndSetView>cashPurchase");
  },

  /** Buys, unless the player already holds as many as he can. */
  purchaseWithinLimit(id: string, buy: () => void): void {
    if (InformationUnit.isAtMaxCount(id))
      notify(
        "Sorry.",
        `Maximum ${InformationUnit.getMaxCount(id)} ${InformationUnit.getPluralName(id)} allowed.`,
      );
    else buy();
  },
} as const;

function startBuild(id: string, index: number, type: number, currency: number, mode: number): void {
  const item = InformationUnit.getItem(id);
  const duration = mode === BuildMode.TIMED ? (item?.getBuildTime(index, currency) ?? 0) : 0;
  ItemBuilder.enqueue(id, index, type, duration, mode);
  // Without building time, the sound plays when the item arrives.
  if (duration > 0) SoundRegistry.playSound(guiSound.bought);
}

function explain(status: number): void {
  if (status === PurchaseStatus.NEEDS_RANK || status === PurchaseStatus.RANK_ONLY)
    notify("Unlock Failed", "ONLY PLAYER RANK CAN UNLOCK IT");
  else if (status === PurchaseStatus.ALREADY_PURCHASED) notify("UPGRADE FULL", "Upgrade is FULL");
  else if (status === PurchaseStatus.TOO_DEAR) SoundRegistry.playSound(guiSound.insufficient);
}

ItemBuilder.onCompleted = () => broadcastGuiEvent(GuiEvent.REFRESH);
ShellHooks.purchase = (item, currency) =>
  PurchaseDialogs.purchaseWithinLimit(item, () => PurchaseDialogs.purchaseOrTell(item, PURCHASE, currency));
ShellHooks.confirmGoldPurchase = PurchaseDialogs.confirmGoldPurchase;
