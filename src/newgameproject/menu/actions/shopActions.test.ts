/*
 * Checks the whole way from a button's "askUser" action through the dialog to the purchase, with a
 * spy in place of the platform's dialog. The test answers by calling the function that the dialog
 * received.
 */
import { expect, test, vi } from "vitest";
import { openShop, priced } from "../../shop/shopFixture.ts";
import "../guiMapKinds.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { CurrencyWallet } from "../../profile/CurrencyWallet.ts";
import type { Answer } from "../../screens/dialogs.ts";
import { ItemBuilder } from "../../shop/ItemBuilder.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { createAction } from "./ButtonAction.ts";

/**
 * Supplies the two methods with empty bodies, because the test needs only the button's offer.
 */
class Offer extends GUIEntity {
  override updateFromState(): void {}
  override paintOverlayImage(): void {}
}

test("a button sells nothing until the player says yes", () => {
  openShop({ Rifles: { kite: priced("40,0,0", { displayName: "Kite" }) } });
  CurrencyWallet.gold = 50;
  const dialog = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const source: Entity = Object.assign(new Offer(), { dataText: "kite|100|PC" });

  // "#" stands for ">" within the nested action, which is unfolded only after a yes.
  createAction("askUser", "2005^Buy itemName?^For itemCost^purchase#normalPurchase", source).execute(source);
  const [, title, message, , answer] = dialog.mock.calls[0] ?? [];
  expect([title, message]).toEqual(["Buy Kite?", "For | 40"]);
  // 1 is "No", so the gold stays at 50.
  (answer as Answer)(1);
  expect(CurrencyWallet.gold).toBe(50);
  (answer as Answer)(0);
  // 0 is "Yes": 50 gold less the price of 40 leaves 10.
  expect(CurrencyWallet.gold).toBe(10);
  expect(ItemBuilder.isBuilding("kite", 100)).toBe(true);
});
