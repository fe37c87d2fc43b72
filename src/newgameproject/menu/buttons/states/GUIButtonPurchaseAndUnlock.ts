import { GuiEvent } from "../../../ids/GuiEvent.ts";
import { CASH, GOLD } from "../../../profile/CurrencyWallet.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { ItemKind } from "../../../shop/ItemKind.ts";
import { PurchaseStatus } from "../../../shop/PurchaseStatus.ts";
import { GUIButtonMultiState } from "./GUIButtonMultiState.ts";
import { MultiStateDuplicationManager } from "./MultiStateDuplicationManager.ts";

/**
 * Sells items, unlocks them before their time and speeds up their builds, each for one currency. If it has a state that
 * only invites the player to buy, it begins with that, and `showPrice` leads on to the price.
 */
export class GUIButtonPurchaseAndUnlock extends GUIButtonMultiState {
  protected override readonly hasBuildStates = true;
  private readonly duplicates = new MultiStateDuplicationManager(this);
  private pricedItem: string | null = null;
  private isPutAway = false;

  protected override getStatesJsonPath(): string {
    return "jsonFiles/purchaseAndUnlockCharacter.json";
  }

  /** True while the button shows the price of an item that is still for sale. */
  get namesPrice(): boolean {
    return !this.isPutAway && this.pricedItem === this.offer.item && this.isForSale();
  }

  /** Shows the price until the button sells something else. */
  override showPrice(): void {
    this.pricedItem = this.offer.item;
    this.refresh();
  }

  override split(): void {
    this.duplicates.split();
  }

  /** Splits the button at once if it can unlock an item, because there is no invitation for that. */
  override setButtonState(name: string | null): void {
    super.setButtonState(name);
    this.duplicates.placeTwin();
    if (name === "canUnlock" && this.pricedItem === null && this.offer.currency === CASH) this.split();
  }

  override onMapEvent(event: number): void {
    const isMeant = event === GuiEvent.HIDE_OFFERS || event === GuiEvent.REFRESH_OFFERS;
    if (isMeant || event === GuiEvent.REFRESH) this.isPutAway = event === GuiEvent.HIDE_OFFERS;
    if (isMeant) this.refresh();
    else super.onMapEvent(event);
  }

  protected override chooseState(): string | null {
    if (this.isPutAway) return null;
    const { item } = this.offer;
    if (item !== this.pricedItem) this.pricedItem = null;
    const invitation = this.pricedItem === null ? this.findInvitation() : null;
    if (invitation === null) return super.chooseState();
    return this.isTwin ? null : invitation;
  }

  private isForSale(): boolean {
    const { item, index, currency } = this.offer;
    const status = InformationUnit.getPurchaseStatus(item, index, currency);
    return status === PurchaseStatus.CAN_PURCHASE || status === PurchaseStatus.TOO_DEAR;
  }

  private findInvitation(): string | null {
    const { item, index, isValid } = this.offer;
    const hasPrice = [GOLD, CASH].some((other) => InformationUnit.getPrice(item, index, other) > 0);
    if (!isValid || !this.isForSale() || !hasPrice) return null;
    const name = InformationUnit.getKind(item) === ItemKind.GADGET ? "BuyNow" : "singleBuildNow";
    return this.hasState(name) ? name : null;
  }
}
