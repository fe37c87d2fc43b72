/*
 * Checks the order in which an inventory equips guns, with its callback as a log, and the kind
 * number that a shop name leads to.
 */
import { expect, test } from "vitest";
import type { Gun } from "./Gun.ts";
import { Inventory } from "./Inventory.ts";
import { PlayerWeaponPool } from "./PlayerWeaponPool.ts";

const makeGun = (name: string) => ({ name, letGo() {} }) as unknown as Gun & { name: string };

test("a player carries three guns, and chooses them by number or in turn", () => {
  const log: string[] = [];
  const inventory = new Inventory((gun) => log.push((gun as Gun & { name: string }).name));
  // Without guns the index is 0 % 0, which is NaN, so nothing is equipped or logged.
  inventory.cycleWeapon();
  inventory.equipGun(makeGun("pistol"));
  inventory.cycleWeapon();
  inventory.selectSlot(1);
  for (const name of ["laser", "rocket", "hammer"]) inventory.equipGun(makeGun(name));
  expect(log.splice(0)).toEqual(["pistol", "laser", "rocket", "hammer"]);
  // The hammer has replaced the rocket, so the guns are pistol, laser, hammer. Numbers count from
  // the end, which makes 3 the pistol.
  for (const number of [3, 2, 1]) inventory.selectSlot(number);
  for (let press = 0; press < 3; press++) inventory.cycleWeapon();
  expect(log).toEqual(["pistol", "laser", "hammer", "pistol", "laser", "hammer"]);
});

test.each([
  ["machineGun5", 2],
  ["smg4", 2],
  ["rocketLauncher1", 8],
  ["weaponX", 7],
  ["bat", undefined],
])("the shop's item %s is a gun of kind %s", (item, id) => {
  expect(PlayerWeaponPool.getGun(item)?.id).toBe(id);
});
