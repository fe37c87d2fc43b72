import { CASH, CurrencyWallet, GOLD } from "../profile/CurrencyWallet.ts";
import { GUIDecoImages, NO_OFFER } from "../shop/GUIDecoImages.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { ItemBuilder } from "../shop/ItemBuilder.ts";
import { PURCHASE } from "../shop/PurchaseStatus.ts";

/** What part of a menu is about: "item|level|currency". "current" stands for what the player has chosen. */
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

  /** A pack is sold as a whole, but its gadgets are improved one like the other. */
  get item(): string | null {
    const item = this.ownItem ?? GUIDecoImages.selectedItem;
    return this.index >= 0 && this.index < PURCHASE ? InformationUnit.getSingleId(item) : item;
  }

  /** An attribute to upgrade, a purchase or an unlock. */
  get index(): number {
    return this.ownIndex ?? GUIDecoImages.selectedIndex;
  }

  /** An upgrade that is being built can only be hurried, and that takes gold. */
  get currency(): number {
    const { item, index } = this;
    const isUpgrading = index < PURCHASE && item !== null && ItemBuilder.isBuilding(item, index);
    return isUpgrading ? GOLD : this.ownCurrency;
  }

  /** There is such an item, and it has such an attribute. */
  get isValid(): boolean {
    return this.index !== NO_OFFER && InformationUnit.isValidAttribute(this.item, this.index);
  }

  /** In whole coins, as it is taken. */
  get price(): number {
    return Math.trunc(InformationUnit.getPrice(this.item, this.index, this.currency));
  }
}
