/*
 * Checks the words that registered texts write for a given rank and stock of crates. The imports
 * without names run the registrations, so that a maker can be found for each record. A spy on
 * setText then catches the last words written while the entity is initialised.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { openShop, priced } from "../../shop/shopFixture.ts";
import "../../crates/crateTexts.ts";
import "./playerTexts.ts";
import "./priceTexts.ts";
import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";

beforeEach(() => {
  // The rows below count on these prices: 250 in cash for a common crate and 4 in gold for a rare
  // one.
  openShop({ consumable: { commonCrate: priced("0,250,0"), rareCrate: priced("4,0,0") } });
  PlayerProfile.commonCrates.value = 0;
});

// The two rare crate rows at ranks 3 and 4 stand on either side of the rank that gives it a price.
// The "itemRC" row shows the same price at rank 1, since that text has no such limit.
test.each([
  { data: "crateCost", refdata: "commonCrate|100|RC", rank: 1, crates: 0, words: " 250" },
  { data: "crateCost", refdata: "commonCrate|100|RC", rank: 1, crates: 2, words: "FREE" },
  { data: "crateCost", refdata: "rareCrate|100|PC", rank: 3, crates: 0, words: "" },
  { data: "crateCost", refdata: "rareCrate|100|PC", rank: 4, crates: 0, words: "| 4" },
  { data: "itemRC", refdata: "rareCrate|100|PC", rank: 1, crates: 0, words: "| 4" },
  { data: "crateNumber", refdata: "commonCrate", rank: 1, crates: 0, words: "" },
  { data: "crateNumber", refdata: "commonCrate", rank: 1, crates: 2, words: "x 2" },
  { data: "playerInfo>currentRank", refdata: "", rank: 7, crates: 0, words: "7" },
])("$data of $refdata at rank $rank says $words", ({ data, refdata, rank, crates, words }) => {
  PlayerProfile.currentRank = rank;
  PlayerProfile.commonCrates.value = crates;
  const write = vi.spyOn(DecorationText.prototype, "setText");
  const record = new EntityMapInfo();
  // Every string measures 0 in this font, so the words can be checked without loading a real one.
  Object.assign(record, { font: { lineHeight: 10, getStringWidth: () => 0 }, bounds: [0, 0, 9, 9] });
  record.attributes.put("data", data);
  record.attributes.put("refdata", refdata);
  specialTexts.find(record)?.(record).initializeEntity();
  expect(write.mock.lastCall).toEqual([words]);
});
