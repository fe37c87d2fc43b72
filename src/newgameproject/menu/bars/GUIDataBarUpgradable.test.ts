/*
 * Checks the words that an upgradable bar writes, first for the plain value and then with the gain
 * of the next level. The fixture's shop has attributes that go from 5 to 7, so each case expects a
 * lone value and then a growth of 2, in the units of that item's attribute.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GUIDecoImages } from "../../shop/GUIDecoImages.ts";
import { levels, openShop, priced } from "../../shop/shopFixture.ts";
import { GUIDataBarUpgradable } from "./GUIDataBarUpgradable.ts";

beforeEach(() => {
  const grow = levels([5, 7]);
  openShop({
    rifles: { pop: { Damage: grow, Shots: grow, Size: grow, Luck: grow, ...priced() } },
    Gadgets: { adrenaline: { Calm: grow, Time: grow, ...priced() } },
  });
});

test.each([
  { bar: "pop|1", words: "5", better: "5+2" },
  { bar: "pop|0", words: "500", better: "500+200" },
  { bar: "pop|3", words: "5%", better: "5%+2%" },
  { bar: "adrenaline|1", words: "5sec", better: "5sec +2 sec" },
])("a bar of $bar says $words, and $better once it is chosen", ({ bar, words, better }) => {
  const record = new EntityMapInfo();
  record.attributes.put("data", bar);
  const gauge = new GUIDataBarUpgradable(record);
  const setText = vi.fn();
  // Built from the prototype, the fake passes as a DecorationText without its constructor running,
  // and records setText.
  gauge.linkedText = Object.assign(Object.create(DecorationText.prototype), { setText });
  const [item = "", attribute] = bar.split("|");
  GUIDecoImages.selectedItem = item;
  // No attribute has index -999, so the first refresh finds the item chosen but not this
  // attribute.
  for (const index of [-999, Number(attribute)]) {
    GUIDecoImages.selectedIndex = index;
    gauge.onMapEvent();
  }
  expect(setText.mock.calls).toEqual([[words], [better]]);
});
