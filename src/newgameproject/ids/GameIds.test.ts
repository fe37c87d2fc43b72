import { expect, test } from "vitest";
import { GameIds } from "./GameIds.ts";

test.each([
  ["levelSelect_menu", 508],
  ["shopWithCredits", 515],
  ["characterSelect", 509],
  ["selectCrateWithRare", 529],
  ["selectCrateWithEpic", 526],
  ["", 0],
])('the screen "%s" is view %i', (name, view) => {
  expect(GameIds.getViewIdByScreenName(name)).toBe(view);
});

test("menus are made of maps, races aren't", () => {
  expect(GameIds.getGuiMapFiles(529)?.at(-1)).toBe("maps/GUI/chestScreen/chestScreen.map|GUI");
  expect([GameIds.getGuiMapFiles(500), GameIds.getEntryCinematicsForView(500)]).toEqual([null, null]);
});
