/*
 * Moves and turns a toy with a bar above it, and checks where the bar ends up with each value of
 * the setting.
 */
import { expect, test, vi } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { SmallHealthBar } from "./SmallHealthBar.ts";

test("a health bar turns with its toy only if its settings say so", () => {
  vi.spyOn(SharedAssets, "loadHealthBarImages").mockReturnValue();
  for (const [dontRotateWithParent, place] of [
    ["true", [110, 40, 0]],
    ["false", [50, 100, 90]],
  ] as const) {
    const toy = new PlainObject(100, 100);
    const record = new EntityMapInfo();
    // The bar starts 60 above the toy. After the toy moves by 10, an upright bar is at 110, 40.
    // One that turns by 90 degrees swings to the toy's left: 110 - 60 = 50, 100.
    record.position.setXY(100, 40);
    record.attributes.put("dontRotateWithParent", dontRotateWithParent);
    const bar = new SmallHealthBar(record);
    toy.addChild(bar);
    toy.savePreviousPosition();
    toy.position.x += 10;
    toy.rotation = 90;
    toy.moveChildren();
    const { position, rotation } = bar;
    expect([position.x, position.y, rotation].map(Math.round), dontRotateWithParent).toEqual(place);
  }
});
