/*
 * Checks which gun the shop recommends, which one it offers to a weak plane, and how it rates a
 * gun for a mode or a mission. Each test starts with a shop of four rifles, of which the player
 * owns three and carries none. The tests then set the mode, equip guns or replace the shop, and
 * ask the functions for their advice.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Storage } from "../../platform/files/Storage.ts";
import { GameMode } from "../levels/GameMode.ts";
import { CurrencyWallet } from "../profile/CurrencyWallet.ts";
import { ShellHooks, type SideMissionRules } from "../ShellHooks.ts";
import { GunLoadout } from "./GunLoadout.ts";
import { InformationUnit } from "./InformationUnit.ts";
import { findGunToImprove, getRecommendedGun, isTooPoorForGun } from "./recommendedGun.ts";
import { gun, openShop, priced } from "./shopFixture.ts";

afterEach(() => vi.restoreAllMocks());
beforeEach(() => {
  openShop({ Rifles: { pea: gun(1), star: gun(3), sun: gun(8), moon: gun(9) } });
  // The moon stays unbought. It is the strongest rifle, so advice that ignored ownership would
  // name it instead of the sun.
  for (const owned of ["pea", "star", "sun"]) InformationUnit.getItem(owned)?.onPurchaseCompleted();
  GunLoadout.resetLists();
});

test.each([
  { mode: GameMode.MERCENARY, carried: null, advice: "sun" },
  { mode: GameMode.MERCENARY, carried: "pea", advice: "sun" },
  { mode: GameMode.MERCENARY, carried: "sun", advice: null },
  // Any gun is strong enough for this mode.
  { mode: GameMode.SAVIOUR, carried: "pea", advice: null },
])("in mode $mode, with $carried on the plane, $advice is recommended", ({ mode, carried, advice }) => {
  GameMode.current = new GameMode(mode);
  if (carried) GunLoadout.equip(carried, 0);
  expect(getRecommendedGun(0)).toBe(advice);
  // The player hasn't bought this place yet.
  expect(getRecommendedGun(1)).toBeNull();
});

// A gun costs 100 cash for each point of damage, so 300 buys the star but not the sun. A gun that
// the player owns goes before one to buy, which is why the pea wins in the third case. Without any
// gun or cash, the first rifle of the shop is the advice, and that player doesn't count as too
// poor.
test.each([
  { cash: 0, owned: [], advice: "pea", isTooPoor: false },
  { cash: 300, owned: [], advice: "star", isTooPoor: false },
  { cash: 300, owned: ["pea"], advice: "pea", isTooPoor: false },
  { cash: 0, owned: ["sun", "pea"], advice: "sun", isTooPoor: true },
])(
  "with $cash cash and the guns $owned, a weak plane should get a better $advice",
  ({ cash, owned, advice, isTooPoor }) => {
    const costs = (damage: number) => ({ ...gun(damage), ...priced(`0,${damage * 100},0`) });
    // The guns bought in beforeEach are saved under their ids, and the new shop would find them
    // there.
    for (const id of ["pea", "star", "sun"]) Storage.remove(id);
    openShop({ Rifles: { pea: costs(1), star: costs(3), sun: costs(8) } });
    for (const id of owned) InformationUnit.getItem(id)?.onPurchaseCompleted();
    vi.spyOn(CurrencyWallet, "canAfford").mockImplementation((price) => price <= cash);
    expect(findGunToImprove()).toBe(advice);
    expect(isTooPoorForGun()).toBe(isTooPoor);
  },
);

test.each([
  // A sun has a power of 8000, a star of 3000.
  { gun: "sun", mode: GameMode.MERCENARY, mission: null, level: "ok" },
  { gun: "star", mode: GameMode.MERCENARY, mission: null, level: "veryLow" },
  { gun: "star", mode: GameMode.TIME_CHALLENGE, mission: 3400, level: "low" },
  { gun: "star", mode: GameMode.TIME_CHALLENGE, mission: 4800, level: "veryLow" },
  { gun: "star", mode: GameMode.STORY, mission: null, level: "ok" },
])("in mode $mode, for a mission that needs $mission, a $gun is $level", ({ gun, mode, mission, level }) => {
  GameMode.current = new GameMode(mode);
  // The rating needs no more than the power of the rifle here, so the cast stands in for the other
  // rules.
  const rules = mission === null ? null : ({ riflePower: mission } as SideMissionRules);
  vi.spyOn(ShellHooks, "getSideMissionRules").mockReturnValue(rules);
  expect(GunLoadout.getAmmoLevel(gun)).toBe(level);
});

test("the strongest gun on the plane decides whether a flight counts as too hard", () => {
  GameMode.current = new GameMode(GameMode.MERCENARY);
  GunLoadout.equip("star", 0);
  expect(GunLoadout.gunLevel).toBe("veryLow");
  // The star stays in the first place, so the level must come from the stronger of the two guns.
  GunLoadout.equip("sun", 1);
  expect(GunLoadout.gunLevel).toBe("ok");
});
