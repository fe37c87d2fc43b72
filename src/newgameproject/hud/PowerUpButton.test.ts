/*
 * Checks what a power-up button takes in payment, and when it refuses. A real player in a test
 * flight is used, while pictures and the booster factory are replaced where a case needs it. The
 * cases share the static profile, score and level, so each sets what it needs, and `afterEach`
 * puts most of it back.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { ShieldBooster } from "../boosters/auras.ts";
import { BoosterFactory } from "../boosters/BoosterFactory.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight } from "../playerFixture.ts";
import { PlayerProgress } from "../profile/PlayerProgress.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flight } from "../views/flight.ts";
import { PowerUpButton } from "./PowerUpButton.ts";

/**
 * Has as many entries as the real list, so an index means the same booster in both.
 */
const NOBODY = PlayerProgress.boostersEquipped.map(() => false);
/** The second tier of the shield. */
const TWO_SHIELDS = NOBODY.map((_, index) => index === 7);
let player: Player;

beforeEach(() => {
  // Pictures of 50 by 50 give the button an area to hit: 100, 100 is on it, and 300, 100 is far
  // beside it.
  vi.spyOn(Bitmap.prototype, "width", "get").mockReturnValue(50);
  vi.spyOn(Bitmap.prototype, "height", "get").mockReturnValue(50);
  vi.spyOn(SharedAssets, "getBoosterIcon").mockReturnValue(new Bitmap());
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(null);
  player = startTestFlight();
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  LevelInfo.lastUnlocked = 0;
  PlayerProgress.boostersEquipped = NOBODY;
  PlayerProgress.supplies.Shield = 0;
});

// A shield costs 3000 coins. In the third case the stock pays for the first, and 7000 - 2 * 3000 =
// 1000 coins remain. In the second case the equipped tier gives two and the stock one. 2999 coins
// are just too few.
test.each([
  { what: "in the first levels it is free", unlocked: 3, stock: 1, coins: 5000, uses: 3, left: [1, 5000] },
  {
    what: "what was brought along goes first",
    equipped: TWO_SHIELDS,
    stock: 1,
    coins: 0,
    uses: 3,
    left: [0, 0],
  },
  { what: "then coins are taken", stock: 1, coins: 7000, uses: 3, left: [0, 1000] },
  { what: "without any there is none", stock: 0, coins: 2999, uses: 0, left: [0, 2999] },
])("$what", ({ unlocked = 9, equipped = NOBODY, stock, coins, uses, left }) => {
  const started: ShieldBooster[] = [];
  // Every booster made is kept, so that the test can count them and end the latest one.
  vi.spyOn(BoosterFactory, "createBooster").mockImplementation(() => {
    started.push(new ShieldBooster());
    return started.at(-1) ?? null;
  });
  LevelInfo.lastUnlocked = unlocked;
  PlayerProgress.boostersEquipped = equipped;
  PlayerProgress.supplies.Shield = stock;
  ScoreManager.coins = coins;
  const button = new PowerUpButton("shield", 100, 100);
  const click = () => {
    button.press(100, 100);
    button.release(100, 100);
  };
  for (let round = 0; round < 3; round++) {
    click();
    // While one runs, the next click costs nothing.
    click();
    // Ends the running shield, so that the next round can start another. Where nothing was
    // started, the list is empty and nothing happens.
    started.at(-1)?.setRemove(true);
    button.update();
  }
  expect(started).toHaveLength(uses);
  expect([PlayerProgress.supplies.Shield, ScoreManager.coins]).toEqual(left);
});

// The second release is on the button, but the press ended with the first one, so it must not
// count either.
test("who lets go beside the button wants nothing", () => {
  const create = vi.spyOn(BoosterFactory, "createBooster");
  const button = new PowerUpButton("shield", 100, 100);
  button.press(100, 100);
  button.release(300, 100);
  button.release(100, 100);
  expect(create).not.toHaveBeenCalled();
});

test.each([
  {
    what: "the last points back, for who is hurt",
    name: "health",
    // These are functions because the table is built before `beforeEach` has made a player.
    prepare: () => player.takeDamage(player, 3),
    left: 2000,
  },
  { what: "no points for who has them all", name: "health", prepare: () => {}, left: 5000 },
  {
    what: "no shield for who has won",
    name: "shield",
    prepare: () => (flight.levelExitStarted = true),
    left: 5000,
  },
  {
    what: "no shield for who falls",
    name: "shield",
    prepare: () => player.takeDamage(player, 99),
    left: 5000,
  },
  {
    what: "none that can't be made",
    name: "shield",
    // A factory that gives null must not cost the player any coins.
    prepare: () => vi.spyOn(BoosterFactory, "createBooster").mockReturnValue(null),
    left: 5000,
  },
] as const)("coins buy $what", ({ name, prepare, left }) => {
  LevelInfo.lastUnlocked = 9;
  ScoreManager.coins = 5000;
  // Comes after the coins are set and before the click, so the button meets the state that the
  // case describes.
  prepare();
  new PowerUpButton(name, 100, 100).click();
  expect(ScoreManager.coins).toBe(left);
  // One case turns this on, and the next cases need it off.
  flight.levelExitStarted = false;
});
