import { afterEach, expect, test } from "vitest";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { Target } from "../../bullets/shotFixture.ts";
import { startTestFlight } from "../../playerFixture.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { touch } from "../touch.ts";
import { Bumper } from "./Bumper.ts";

afterEach(deallocateStatics);

test("whoever lies against the plane feels its bumper twice a second", () => {
  const level = { value: "2", upgradeCost: "0,0,0", buildTime: "0H 0M 0S" };
  const time = "0H 0M 0S";
  const ItemInfo = {
    buildCost: "0,0,0",
    unlockCost: "0,0,0",
    purchaseBuildTime: time,
    unlockBuildTime: time,
  };
  AssetStore.put("jsonFiles/shop.json", JSON.stringify({ Melee: { pillow: { Damage: [level], ItemInfo } } }));
  InformationUnit.loadShopCatalog();
  const player = startTestFlight();
  const toy = new Target(0, 0, "enemyLayer", 40);
  player.guns.bumper = new Bumper("pillow");
  for (let step = 0; step < 60; step++) {
    touch(player, toy);
    player.guns.update();
  }
  expect(toy.hits).toEqual([40, 40]);
});
