/*
 * Plays through the garage, where vehicles are bought, equipped and tuned, and checks the outcome
 * mostly in the saved store. Tests open the garage with a prepared store, act by keys, pad or
 * taps, and let the panels settle before they read. Buttons are given by name or by place, and
 * `placeOf` turns either into a point to tap. What a player owns, has equipped and has left in
 * coins is kept as strings, so a missing entry reads as `undefined` and means that nothing was
 * ever saved.
 */
import { expect, test } from "vitest";
import type * as Home from "../../src/newgameproject/menu/hangarHome.ts";
import type * as Race from "../../src/TarmacDash/race.ts";
import { GamePage, type GamePageOptions } from "./GamePage.ts";
import { askRace } from "./inRace.ts";
import { enterView, getView, readStore, View, waitForView } from "./views.ts";
import { type Button, type Place, placeOf, ways } from "./ways.ts";

const GARAGE = 509;

/**
 * The panel beside the chosen one, and the button of the chosen one. That button is found by its place, because its
 * name changes with what it does.
 */
const NEXT: Place = [1090, 360];
const KEY: Place = [640, 556];
const TUNE = "customize";
const CLOSE_TUNING = "close_box";
/**
 * The names of the upgrade buttons, such as `topSpeedClick`. Their order matters, because the next
 * line takes the first two as speed and handling.
 */
const ROWS = ["topSpeed", "handling", "acceleration", "boost"].map((skill) => `${skill}Click`);
const [SPEED = "", HANDLING = ""] = ROWS;
/** While a new player is guided, these two buttons have no names, and must not react. */
const NO_ACCELERATION: Place = [1080, 466];
const NO_WAY_OUT: Place = [1244, 128];

/** Steps until the panels stand still, an overlay has come or gone, or a dialog has faded. */
const SETTLE = 45;

/**
 * Marks the guide as finished. A test that leaves this out of its store gets the guided new player
 * instead.
 */
const LED = { purchaseTutShown: "true" };

async function enterGarage(game: GamePage) {
  await enterView(game, GARAGE);
  await game.step(SETTLE);
}

/**
 * The `saved` argument replaces a store given in `options`, because it is spread last.
 */
async function openGarage(saved: GamePageOptions["saved"], options: GamePageOptions = {}): Promise<GamePage> {
  const game = await GamePage.open({ ...options, saved });
  await enterGarage(game);
  return game;
}

async function tap(game: GamePage, ...buttons: readonly Button[]) {
  // Each place is looked up only after the tap before it has settled, since that tap may have
  // opened the overlay in which the next button lies.
  for (const button of buttons) {
    await game.tap(...(await placeOf(game, button)));
    await game.step(SETTLE);
  }
}

/**
 * Indices in the standard layout of the Gamepad API: the lower face button, and left and right on
 * the directional pad.
 */
const [PAD_A, PAD_LEFT, PAD_RIGHT] = [0, 14, 15];

test.each<{
  input: string;
  bring: (game: GamePage) => Promise<void>;
  choose: (game: GamePage) => Promise<void>;
}>([
  {
    input: "the keyboard",
    async bring(game) {
      for (const key of ["ArrowRight", "Enter", "ArrowLeft"]) await game.press(key);
    },
    choose: (game) => game.press("Enter"),
  },
  {
    input: "a game pad",
    bring: (game) => game.pressPad(PAD_RIGHT, PAD_A, PAD_LEFT),
    choose: (game) => game.pressPad(PAD_A),
  },
  {
    input: "a finger",
    bring: (game) => game.touchAt(...NEXT),
    // A double tap buys the vehicle, but doesn't equip it as well.
    async choose(game) {
      // Both taps come without a step between them. With steps in between, the second one would be
      // a press of its own, and could equip the vehicle.
      for (const _ of [1, 2]) await game.touchAt(...KEY);
    },
  },
])("with $input alone, a player buys a vehicle, equips it and takes it to the races", async (way) => {
  const game = await openGarage({ ...LED, RC: "600" }, { hasTouch: way.input === "a finger" });
  await way.bring(game);
  await game.step(SETTLE);
  await way.choose(game);
  await game.step(SETTLE);
  const bought = await readStore(game);
  // Of 600 coins 100 are left, so the vehicle has cost 500. It is owned now, but not yet equipped.
  expect([bought.RC, bought.isPurchased_bubble, bought.equippedBike]).toEqual(["100", "true", undefined]);
  await way.choose(game);
  await game.step(SETTLE);
  expect(await readStore(game)).toMatchObject({ equippedBike: "bubble" });
  // The same button for the third time: it has bought, then equipped, and now leads on to the
  // levels.
  await way.choose(game);
  await game.step(SETTLE);
  expect(await getView(game)).toBe(View.LEVELS);
});

/** Returns how far the kart gets soon after the start. */
async function drive(game: GamePage) {
  await askRace(game, "openRace", 0);
  await game.stepUntil(async (load) => {
    const { race } = await load<typeof Race>("src/TarmacDash/race.ts");
    return race.hud?.countDownEnded;
  }, 1200);
  // Both drives are measured after the same number of steps from the end of the count-down,
  // otherwise their distances could not be compared.
  await game.step(150);
  return game.run(async (load) => {
    const { race } = await load<typeof Race>("src/TarmacDash/race.ts");
    return race.playerCar?.distance ?? 0;
  });
}

test("a fully upgraded vehicle gets further", async () => {
  const game = await openGarage({ ...LED, RC: "20000", isPurchased_bubble: "true", equippedBike: "bubble" });
  const before = await drive(game);
  await enterGarage(game);
  await tap(game, TUNE);
  for (const row of ROWS) {
    const place = await placeOf(game, row);
    // One tap more than there are levels: the first five raise the skill from 0 to 5, and the
    // sixth must leave it at 5.
    for (let level = 0; level < 6; level++) {
      await game.tap(...place);
      await game.step(SETTLE);
    }
  }
  const saved = await readStore(game);
  expect([saved.bubblespeed, saved.bubblehandling, saved.bubbleacceleration, saved.bubbleboost]).toEqual([
    "5",
    "5",
    "5",
    "5",
  ]);
  await tap(game, CLOSE_TUNING);
  const after = await drive(game);
  // The ratio must exceed 1.03, so a distance of 1000 before would have to become more than 1030.
  expect(after / before).toBeGreaterThan(1.03);
});

test("a player with too few coins keeps them and buys nothing", async () => {
  const game = await openGarage({ ...LED, RC: "30" });
  await tap(game, TUNE, HANDLING);
  await game.press("Enter");
  await game.step(SETTLE);
  await tap(game, CLOSE_TUNING, NEXT, KEY);
  const saved = await readStore(game);
  // Not only are the 30 coins untouched: neither the upgrade nor the vehicle has left an entry in
  // the store.
  expect([saved.RC, saved.greenhandling, saved.isPurchased_bubble]).toEqual(["30", undefined, undefined]);
});

test("a new player is guided to his first upgrade, which he can pay for", async () => {
  const game = await openGarage({ RC: "5" });
  // The order is the test. The first two taps come before the tuning is open, and the two nameless
  // buttons are tried while it is. Only then follows the upgrade the guide wants, and the way out.
  await tap(game, KEY, NEXT, TUNE, NO_WAY_OUT, NO_ACCELERATION, SPEED, CLOSE_TUNING, NEXT);
  const saved = await readStore(game);
  // The balance is 5 before and after although speed has risen to 1, so on balance the guided
  // upgrade costs him nothing.
  expect(saved).toMatchObject({ RC: "5", greenspeed: "1", purchaseTutShown: "true" });
  expect(saved.greenacceleration).toBeUndefined();
});

test("who closes the garage's shop by key and presses on buys no vehicle", async () => {
  const game = await openGarage({ ...LED, RC: "5000" });
  for (const key of ["ArrowRight", "Enter"]) await game.press(key);
  await game.step(SETTLE);
  await ways.keys?.(game, "shop");
  for (const _ of [1, 2, 3]) {
    await game.step(SETTLE);
    await game.press("Enter");
  }
  expect(await readStore(game)).toMatchObject({ RC: "5000" });
});

test.each([
  { taps: 2, brings: "bubble" },
  { taps: 3, brings: "rocky" },
])("$taps quick taps beside the chosen vehicle bring $brings", async ({ taps, brings }) => {
  const game = await openGarage({ ...LED, RC: "5000" });
  for (let tapped = 0; tapped < taps; tapped++) {
    // Nearer to the middle than the arrow, which counts each tap.
    await game.tap(1010, 360);
    // Far fewer steps than `SETTLE`, so the next tap comes while the panels may still be moving.
    await game.step(8);
  }
  await game.step(SETTLE);
  await tap(game, KEY);
  expect(await readStore(game)).toMatchObject({ [`isPurchased_${brings}`]: "true" });
});

test("a new player may be quicker than his guide", async () => {
  const game = await openGarage({ RC: "300" });
  await game.tap(...(await placeOf(game, TUNE)));
  // Fewer steps than `SETTLE`, so the upgrade is tapped before the overlay has had its full time
  // to come.
  await game.step(28);
  await game.tap(...(await placeOf(game, SPEED)));
  await game.step(SETTLE);
  expect(await readStore(game)).toMatchObject({ greenspeed: "1", purchaseTutShown: "true" });
});

test("two windows share their purchases, and neither sells one again", async () => {
  const game = await openGarage({ ...LED, RC: "5000" });
  // The second window opens before anything is bought, and so has to learn of the purchases while
  // it runs.
  const other = await openGarage({}, { beside: game });
  await tap(other, TUNE);
  await tap(game, TUNE, SPEED, SPEED, SPEED, CLOSE_TUNING, NEXT, KEY);
  const { RC, isPurchased_bubble } = await readStore(game);
  expect(isPurchased_bubble).toBe("true");
  await tap(other, SPEED);
  const after = await readStore(other);
  // The first window has bought three levels. The fourth shows that this one counted on from 3,
  // and not from the 0 it started with.
  expect(after.greenspeed).toBe("4");
  await tap(other, CLOSE_TUNING, NEXT, KEY);
  // The key button equips the vehicle here, and the coins stay as they were after the upgrade: it
  // isn't sold twice.
  expect(await readStore(other)).toMatchObject({ RC: after.RC, equippedBike: "bubble" });
  expect(Number(after.RC)).toBeLessThan(Number(RC));
});

test("damaged upgrades count as none, and can be bought again", async () => {
  const game = await openGarage({
    ...LED,
    RC: "500",
    greenspeed: "much",
    greenboost: "-7",
    greenhandling: "99",
  });
  await tap(game, TUNE, SPEED, HANDLING);
  // `splice(0)` returns the recorded failures and empties the list at once, so that these expected
  // ones don't stay behind in the game.
  expect(game.failures.splice(0)).toHaveLength(2);
  // Speed is bought from 0 to 1 in place of "much", and "-7" becomes "0". The "99" stays as it is,
  // even though handling was tapped too.
  expect(await readStore(game)).toMatchObject({ greenspeed: "1", greenboost: "0", greenhandling: "99" });
});

test.each([
  ["the menu", false, View.MENU],
  ["the hangar, for a player who came from there", true, View.HANGAR],
])("the way out leads back to %s", async (_, isHome, view) => {
  const game = await openGarage(LED);
  // The function runs in the page and can't see the test's variables, so the flag is handed over
  // as an argument.
  await game.run(async (load, isHangarHome) => {
    const { hangarHome } = await load<typeof Home>("src/newgameproject/menu/hangarHome.ts");
    hangarHome.isHome = isHangarHome;
  }, isHome);
  // The shop is opened and closed first, so the way out has to lead to the right view even after
  // that detour.
  await tap(game, "shop", "close", "left");
  await waitForView(game, view);
});
