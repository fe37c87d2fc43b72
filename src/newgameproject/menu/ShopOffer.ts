import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { GUIDecoImages, NO_OFFER } from "../shop/GUIDecoImages.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ItemBuilder } from "../shop/ItemBuilder.ts";
import { PURCHASE } from "../shop/PurchaseStatus.ts";

/**
 * An offer of the shop that a part of a menu is about, as "item|level|currency". "current" means what the player has
 * chosen.
 */
export class ShopOffer {
  private readonly ownCurrency: number;
  private readonly ownItem: string | null;
  private readonly ownIndex: number | null;

  constructor(text: string) {
    const [item = "", index = "", currency = "current"] = text.split("|");
    this.ownItem = item.includes("current") ? null : item;
    this.ownIndex = index === "" || index.includes("current") ? null : Number(index);
    this.ownCurrency = currency.includes("current") ? CASH : CurrencyWallet.currencyTypeOf(currency);
  }

  /** Returns the item's id. For an upgrade of a pack, that is the gadget in it, because both share their levels. */
  get item(): string | null {
    const item = this.ownItem ?? GUIDecoImages.selectedItem;
    return this.index >= 0 && this.index < PURCHASE ? InformationUnit.getSingleId(item) : item;
  }

  /** The attribute to upgrade, or `PURCHASE` or `UNLOCK`. */
  get index(): number {
    return this.ownIndex ?? GUIDecoImages.selectedIndex;
  }

  /** Returns gold for an upgrade that is being built, because the player can only speed it up, and that costs gold. */
  get currency(): number {
    const { item, index } = this;
    const isUpgrading = index < PURCHASE && item !== null && ItemBuilder.isBuilding(item, index);
    return isUpgrading ? GOLD : this.ownCurrency;
  }

  /** True if the item exists and has this attribute. */
  get isValid(): boolean {
    return this.index !== NO_OFFER && InformationUnit.isValidAttribute(this.item, this.index);
  }

  /** The price in whole coins, as the player pays it. */
  get price(): number {
    return Math.trunc(InformationUnit.getPrice(this.item, this.index, this.currency));
  }
}
