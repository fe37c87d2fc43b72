import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { ShopCategoriesButton } from "../../menu/buttons/ShopCategoriesButton.ts";
import { GUIGameView } from "../../menu/GUIGameView.ts";
import { hangarHome } from "../../menu/hangarHome.ts";
import { notify } from "../../screens/dialogs.ts";
import { getCurrency } from "../../shop/describeOffer.ts";
import { ScrollingButtonManager } from "../../shop/hangar/ScrollingButtonManager.ts";
import type { Information } from "../../shop/Information.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { ItemKind } from "../../shop/ItemKind.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import { PURCHASE } from "../../shop/PurchaseStatus.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";

const SCREEN = 2008;
/** The cards are updated this often, because builds can end while the player looks at them. */
const STEPS_BETWEEN_LOOKS = 30;

/** What each view has on its shelf. The front of the shop has none. */
const shelves: Readonly<Record<number, readonly number[]>> = {
  [ViewId.SHOP_CASH]: [ItemKind.CASH_PACK],
  [ViewId.SHOP_FLIGHT]: [ItemKind.GOLD_PACK, ItemKind.GADGET],
  [ViewId.SHOP_SPECIALS]: [ItemKind.NON_CONSUMABLE, ItemKind.DAILY_CASH, ItemKind.DAILY_GOLD],
};

/** Items that are paid for by watching an advert. */
const ADVERTS: readonly string[] = ["WatchAdCash", "WatchAdGold"];

const hasPrice = (item: Information) => item.getPrice(PURCHASE, getCurrency(item)) !== 0;

/** The shop. It has three stalls, and each leads to a shelf with cards. */
export class ViewShop extends GUIGameView {
  private readonly scrollingButtonManager: ScrollingButtonManager | null = null;
  private steps = 0;

  constructor(id: number) {
    super(id, SCREEN, { initialFocusName: "shop.cashPurchase" });
    // The shop leads back to the hangar, even if it was opened by its address.
    hangarHome.isHome = true;
    // Drop the other shelves from the way back, so that a player who has looked through them leaves the shop at once.
    ViewBackStack.remove(Object.keys(shelves).map(Number));
    InformationUnit.payDailyPacks();
    const kinds = shelves[id];
    if (!kinds) return;
    const items = kinds.flatMap(InformationUnit.getIdsOfKind).map(InformationUnit.getItem);
    this.scrollingButtonManager = new ScrollingButtonManager(
      this,
      items.filter((item) => item !== null).filter(hasPrice),
      this.choose,
    );
    this.defaultScreen = this.scrollingButtonManager;
    this.showDefaultScreen();
  }

  override putAway(go: () => void): void {
    if (this.scrollingButtonManager) this.scrollingButtonManager.playExitAnimations(go);
    else if (!ShopCategoriesButton.playExit(go)) go();
  }

  override executeBackKeyActions(): void {
    this.putAway(() => GameGlobals.requestViewChange(ViewBackStack.pop()));
  }

  override update(): void {
    super.update();
    if (++this.steps % STEPS_BETWEEN_LOOKS === 0) this.scrollingButtonManager?.refresh();
  }

  private readonly choose = (item: Information): void => {
    if (ADVERTS.includes(item.id)) GameGlobals.showNoInternetDialog(null);
    else if (item.purchased) notify("Already Purchased", "You have already purchased this product");
    else PurchaseDialogs.confirm(item);
    this.scrollingButtonManager?.refresh();
  };
}
