/*
 * Places one pane of glass over a shot and another over a nest, and follows their opacity as the
 * threats come and go. The map moves first in each step, then both panes update.
 */
import { afterEach, expect, test, vi } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { pistolBullets } from "../bullets/enemybullets/straightShots.ts";
import { openRange, step } from "../bullets/shotFixture.ts";
import { BombSite } from "../mapobjects/BombSite.ts";
import { Glass } from "./Glass.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a button turns clear while a shot or a ticking nest is behind it", () => {
  const map = openRange();
  const atShot = new Glass(500, 600, 90, 90);
  const atNest = new Glass(300, 600, 90, 90);
  const see = (steps: number) => {
    for (let done = 0; done < steps; done++) {
      step(map);
      atShot.update();
      atNest.update();
    }
    return [atShot.alpha < 120, atNest.alpha < 120];
  };
  const nest = new BombSite(new EntityMapInfo());
  // The left edge of the screen is at 1000.
  nest.setPosition([1345, 645]);
  map.addEntity(nest);
  expect(see(30)).toEqual([false, false]);

  const ticks = vi.spyOn(nest, "isTicking", "get").mockReturnValue(true);
  pistolBullets.fillPool();
  const shot = pistolBullets.generateBullet(
    Object.assign(new BulletData(), { positionX: 1545, positionY: 645, maxHP: 1 }),
  );
  // A moving shot would leave the pane before the steps are over.
  shot?.velocity.setXY(0, 0);
  expect(see(30)).toEqual([true, true]);

  shot?.setRemove(true);
  ticks.mockReturnValue(false);
  // The panes are still clear 10 steps after the threats are gone, and solid again within 60 more.
  expect(see(10), "without a flicker").toEqual([true, true]);
  expect(see(60)).toEqual([false, false]);
});
