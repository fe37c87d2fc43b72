import { expect, test, vi } from "vitest";
import "../../guiMapKinds.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { PurchaseDialogs } from "../../shop/PurchaseDialogs.ts";
import type { Answer } from "../dialogs.ts";
import { GUIEntity } from "../GUIEntity.ts";
import { createAction } from "./ButtonAction.ts";

class Offer extends GUIEntity {
  override updateFromState(): void {}
  override paintOverlayImage(): void {}
}

test("what a button sells is bought only by the one who says yes", () => {
  vi.spyOn(InformationUnit, "getItem").mockReturnValue({} as ReturnType<typeof InformationUnit.getItem>);
  vi.spyOn(InformationUnit, "getDisplayName").mockReturnValue("Kite");
  vi.spyOn(InformationUnit, "getRequiredRank").mockReturnValue(1);
  vi.spyOn(InformationUnit, "getPrice").mockReturnValue(40);
  vi.spyOn(InformationUnit, "isAtMaxCount").mockReturnValue(false);
  const buy = vi.spyOn(PurchaseDialogs, "buyOrBuild").mockReturnValue(0);
  const dialog = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  const source: Entity = Object.assign(new Offer(), { dataText: "kite|100|PC" });

  createAction("askUser", "2005^Buy itemName?^For itemCost^purchase#normalPurchase", source).execute(source);
  const [, title, message, , answer] = dialog.mock.calls[0] ?? [];
  expect([title, message]).toEqual(["Buy Kite?", "For | 40"]);
  (answer as Answer)(1);
  expect(buy).not.toHaveBeenCalled();
  (answer as Answer)(0);
  expect(buy.mock.calls).toEqual([["kite", 100, 0]]);
});
