/*
 * Checks the lookups merged into GameIds: screen names to views, views to their maps, and
 * animation names to ids and back.
 */
import { expect, test } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameIds } from "./GameIds.ts";

// The first name holds both "menu" and "levelSelect", and "menu" wins because it stands earlier in
// the table.
test.each([
  ["levelSelect_menu", 508],
  ["shopWithCredits", 515],
  ["characterSelect", 509],
  ["goldPurchase", 519],
  ["selectCrateWithRare", 529],
  ["selectCrateWithEpic", 526],
  ["", 0],
])('the screen "%s" is view %i', (name, view) => {
  expect(GameIds.getViewIdByScreenName(name)).toBe(view);
});

test("menus are made of maps, races aren't", () => {
  expect(GameIds.getGuiMapFiles(529)?.at(-1)).toBe("maps/GUI/chestScreen/chestScreen.map|GUI");
  expect([GameIds.getGuiMapFiles(500), GameIds.getEntryCinematicsForView(500)]).toEqual([null, null]);
  expect([514, 515, 516, 517, 518, 519, 520].filter(GameIds.isShopView)).toEqual([515, 517, 518, 519]);
});

test("an animation's id leads back to its name, even if no object plays it", () => {
  expect(PlatformService.getAnimName(GameIds.initTankAnimIds().T3_flip)).toBe("T3_flip");
  // T5_flip is registered but isn't a key of the returned record, so the test works out its id
  // from the hash. The call above has to come first.
  expect(PlatformService.getAnimName(Math.abs(PlatformService.hashString("T5_flip")))).toBe("T5_flip");
});
