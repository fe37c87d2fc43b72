/*
 * Checks which warnings and recommendations are seen for a given second gun and mode. The imports
 * without names register the pictures, and each row finds its own by the record's data. A child is
 * added before the update, because picture and child must be hidden or shown together.
 */
import { beforeEach, expect, test } from "vitest";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../../gamemanager/entity/objectFixture.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { GunLoadout } from "../../shop/GunLoadout.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { gun, openShop, priced } from "../../shop/shopFixture.ts";
import "./DecorationImageRecommendedGun.ts";
import "./weaponIndicators.ts";

beforeEach(() => {
  // With the strong gun in first place, the rows expect the gun of 3 to rate as very low and the
  // gun of 5 as low.
  openShop({
    Rifles: { weak: gun(3), weakish: gun(5), strong: gun(8) },
    NonConsumables: { secondPrimaryGunSlot: priced() },
  });
  // The second slot is granted along with the guns, since each row equips a gun at place 1.
  for (const id of ["weak", "weakish", "strong", "secondPrimaryGunSlot"]) InformationUnit.grantItem(id);
  GunLoadout.resetLists();
  GunLoadout.equip("strong", 0);
});

// The sign for "Primary1" stays hidden because the strong gun is there. The story row differs from
// the first only in its mode: nothing here chooses a level, so there is no flight to be too weak
// for.
test.each([
  { data: "veryLowPrimary2", carried: "weak", mode: GameMode.MERCENARY, isSeen: true },
  { data: "lowPrimary2", carried: "weak", mode: GameMode.MERCENARY, isSeen: false },
  { data: "lowPrimary2", carried: "weakish", mode: GameMode.MERCENARY, isSeen: true },
  { data: "veryLowPrimary1", carried: "weak", mode: GameMode.MERCENARY, isSeen: false },
  { data: "veryLowPrimary2", carried: "weak", mode: GameMode.STORY, isSeen: false },
  { data: "recommededPrimary", carried: "weak", mode: GameMode.MERCENARY, isSeen: true },
  { data: "recommededPrimary", carried: "weakish", mode: GameMode.MERCENARY, isSeen: false },
])("a sign of $data, with $carried as second gun in mode $mode", ({ data, carried, mode, isSeen }) => {
  GameMode.current = new GameMode(mode);
  GunLoadout.equip(carried, 1);
  const record = new EntityMapInfo();
  record.attributes.put("data", data);
  record.textures = [new Bitmap()];
  const sign = specialImages.find(record)?.(record);
  const child = new PlainObject();
  sign?.addChild(child);
  sign?.initializeEntity();
  sign?.update();
  // If no maker was found, `sign?.hidden` is undefined and the row fails here.
  expect([sign?.hidden, child.hidden]).toEqual([!isSeen, !isSeen]);
});
