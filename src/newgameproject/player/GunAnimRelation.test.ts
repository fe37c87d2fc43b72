/*
 * Checks which animation replaces a pose when a figure changes guns, with names turned into ids
 * and back.
 */
import { expect, test } from "vitest";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GunAnimRelation } from "./GunAnimRelation.ts";

test.each([
  ["pistolRun", "pistol", "superHeavyGun", "heavyGunRun"],
  ["superHeavyGunInAirStand", "superHeavyGun", "machineGun", "inAirHeavyStand"],
  ["pistolDieShock", "pistol", "laserGun", "heavyGunDieShock2"],
  ["gatlingGunWalkShoot", "gatlingGun", "heavyGatlingGun", "gatlingGunWalkShoot"],
  ["skyLaserGunFlyShoot", "laserGun", "heavyGatlingGun", "skyMachineGunFlyShoot"],
  ["pistolRun", "laserGun", "pistol", null],
] as const)("the pose %s of a %s becomes, with a %s, %s", (animation, from, to, counterpart) => {
  const id = new GunAnimRelation().getCounterpart(PlatformService.getAnimID(animation), from, to);
  // A null id is passed through as it is. The last row expects that, because a laser gun has no
  // `pistolRun`.
  expect(id && PlatformService.getAnimName(id)).toBe(counterpart);
});
