/*
 * Drives one race in a real page and checks that a single step after ArrowLeft goes down both
 * moves the kart and changes its figure's steering pose. A probe inside the page reads position
 * and pose together: before the key, one step after it, and one step after its release.
 */
import { expect, test } from "vitest";
import type * as Kart from "../../src/TarmacDash/karts/KartAnimationTable.ts";
import type * as Car from "../../src/TarmacDash/karts/PlayerCar.ts";
import type * as Race from "../../src/TarmacDash/race.ts";
import { chooseRace, waitForStart } from "./inRace.ts";

test("the kart and its figure react in the same step as the key", async () => {
  const game = await chooseRace({});
  await waitForStart(game);
  const seeKart = () =>
    game.run(async (load) => {
      const { race } = await load<typeof Race>("src/TarmacDash/race.ts");
      const { KartAnimationTable: poses } = await load<typeof Kart>(
        "src/TarmacDash/karts/KartAnimationTable.ts",
      );
      const { PlayerCar } = await load<typeof Car>("src/TarmacDash/karts/PlayerCar.ts");
      const kart = race.playerCar instanceof PlayerCar ? race.playerCar : null;
      const shown = kart?.figure.currentAnimation ?? 0;
      // null keeps an animation that is no driving pose apart from 0, the pose expected before the
      // key.
      return { x: kart?.position.x ?? 0, steering: poses.findDriving(shown)?.to ?? null };
    });
  await game.step(60);
  const before = await seeKart();
  await game.page.keyboard.down("ArrowLeft");
  await game.step();
  const after = await seeKart();
  expect([before.steering, after.steering]).toEqual([0, -1]);
  expect(before.x - after.x).toBeCloseTo(46.67, 1);
  await game.page.keyboard.up("ArrowLeft");
  await game.step();
  // Exactly equal: once the key is up, a step adds no movement along x.
  expect((await seeKart()).x).toBe(after.x);
});
