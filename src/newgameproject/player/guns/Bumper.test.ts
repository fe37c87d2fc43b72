/*
 * Checks the pause between the bumper's hits and the count of kills, with a toy that touches the
 * plane for 60 steps.
 */
import { afterEach, expect, test } from "vitest";
import { Storage } from "../../../platform/files/Storage.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { Target } from "../../bullets/shotFixture.ts";
import { levels, openShop, priced } from "../../shop/shopFixture.ts";
import { startTestFlight } from "../playerFixture.ts";
import { touch } from "../touch.ts";
import { Bumper } from "./Bumper.ts";

afterEach(deallocateStatics);

test("the bumper hits a toy that touches the plane twice a second", () => {
  openShop({ Melee: { pillow: { Damage: levels([2]), ...priced() } } });
  const player = startTestFlight();
  const toy = new Target(0, 0, "enemyLayer", 40);
  player.guns.bumper = new Bumper("pillow");
  for (let step = 0; step < 60; step++) {
    touch(player, toy);
    player.guns.update();
  }
  // Damage 2 from the shop times 20 gives 40 a hit. The first hit uses up the toy's 40 hit points,
  // so the second doesn't count as another kill.
  expect(toy.hits).toEqual([40, 40]);
  expect(Storage.get("ENEMIES_KILLED_WITH_MELEE")).toBe("1");
});
