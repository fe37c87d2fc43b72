import { beforeEach, expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";

const SAVED = "savedPrimaryGunList1";

beforeEach(() => {
  Storage.remove(SAVED);
  const time = "0H 0M 0S";
  const gun = {
    ItemInfo: { buildCost: "0,1,0", unlockCost: "0,0,0", purchaseBuildTime: time, unlockBuildTime: time },
  };
  AssetStore.put("jsonFiles/shop.json", JSON.stringify({ Rifles: { peas: gun, bees: gun } }));
  InformationUnit.loadShopCatalog();
  GunLoadout.resetLists();
});

test("guns keep their places on the plane, and change them with each other", () => {
  GunLoadout.equip("peas", 1, true);
  expect(Storage.get(SAVED)).toBe(" ,peas");
  GunLoadout.equip("bees", 0, true);
  GunLoadout.equip("peas", 0, true);
  GunLoadout.resetLists();
  expect(GunLoadout.guns).toEqual(["peas", "bees"]);
  GunLoadout.unequip("peas");
  GunLoadout.resetLists();
  expect([GunLoadout.getPrimaryGunName(0), GunLoadout.getPrimaryGunName(1)]).toEqual([null, "bees"]);
});
