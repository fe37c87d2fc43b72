import { PolygonMap } from "../../../../gamemanager/map/PolygonMap.ts";
import { InformationUnit } from "../../../shop/InformationUnit.ts";
import { PURCHASE } from "../../../shop/PurchaseStatus.ts";
import { ShopOffer } from "../../ShopOffer.ts";
import { GUIButtonMultiState } from "./GUIButtonMultiState.ts";
import { GUIButtonPurchaseAndUnlock } from "./GUIButtonPurchaseAndUnlock.ts";

/** Puts an item that the player owns on his plane, or takes it off. */
export class EquipButton extends GUIButtonMultiState {
  /** Place on the plane, from 0, or null for the one that the player has chosen. */
  slot: number | null = null;

  protected override getStatesJsonPath(): string {
    return "jsonFiles/equipButton.json";
  }

  /** Sets the item that is shown beside the button, and its place on the plane. */
  setItem(item: string | null, slot: number): void {
    this.offer = new ShopOffer(`${item ?? ""}|${PURCHASE}`);
    this.slot = slot;
    this.refresh();
  }

  protected override chooseState(): string | null {
    if (arePricesNamed()) return null;
    const item = InformationUnit.getItem(this.offer.item);
    return item?.purchased && item.equipable ? "equipToggle" : null;
  }
}

/** True while a purchase button shows its prices, because these need the room of this button. */
function arePricesNamed(): boolean {
  for (const button of PolygonMap.currentMap?.guiButtons ?? [])
    if (button instanceof GUIButtonPurchaseAndUnlock && button.namesPrice) return true;
  return false;
}
