/*
 * Opens crates, collects rank rewards, and visits the shop, checking after each that the store
 * holds exactly what was earned or paid. Every test starts from the saved data of PILOT with a few
 * entries replaced, enters a view, and acts by tap or Enter. Since the store is all that survives
 * a closed page, most checks read it directly, and the view number tells where the player has
 * ended up.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, PILOT, readStore, View, waitForView } from "./views.ts";
import { placeOf } from "./ways.ts";

const CASH = 517;
const GADGETS = 518;
const CRATES = 526;
const OPEN_CRATE = 525;

test("a finger points at the first crate, and no other button reacts", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, commonLootCrate: "1" } });
  await enterView(game, CRATES);
  await game.step(20);
  // The price of another crate, which keys can't reach now.
  await game.tap(640, 634);
  await game.step(20);
  expect(await getView(game)).toBe(CRATES);
  await game.press("Enter");
  await game.step(10);
  await game.press("Enter");
  await waitForView(game, OPEN_CRATE);
  expect(await readStore(game)).toMatchObject({ hasPlayerVistedCrate: "true", commonLootCrate: "0" });
});

test("each kind of crate opens, and its cards lead back to the shop", async () => {
  const kinds = [
    { key: "commonLootCrate", button: "chest_GUI_Button.001", shelf: 527 },
    { key: "rareLootCrate", button: "rareCrate.open", shelf: 529 },
    { key: "legendaryLootCrate", button: "legendaryCrate.open", shelf: 528 },
  ];
  const saved = Object.fromEntries(kinds.map(({ key }) => [key, "1"]));
  const game = await GamePage.open({
    saved: { ...PILOT, ...saved, PC: "99", RC: "9999", hasPlayerVistedCrate: "true" },
  });
  await enterView(game, CRATES);
  for (const { key, button, shelf } of kinds) {
    // From the second round on, the game is in the shelf view that the last crate led to, so the
    // next crate's button has to be found from there.
    await game.step(20);
    await game.tap(...(await placeOf(game, button)));
    await waitForView(game, OPEN_CRATE);
    expect((await readStore(game))[key]).toBe("0");
    // The taps go to the middle, the right and the left in turn until the cards are gone. The
    // limit of 12 keeps a crate that never closes from running on for ever, and waitForView below
    // then reports it.
    for (let taps = 0; taps < 12 && (await getView(game)) === OPEN_CRATE; taps++) {
      await game.tap([640, 940, 340][taps % 3] ?? 0, 360);
      await game.step(60);
    }
    await waitForView(game, shelf);
  }
  // More presses after the last card neither buy a crate nor leave the shop.
  const { PC, RC } = await readStore(game);
  for (const _ of [1, 2, 3]) {
    await game.press("Enter");
    await game.step(60);
  }
  expect(await readStore(game)).toMatchObject({ PC, RC });
  expect(await getView(game)).toBe(kinds.at(-1)?.shelf);
});

test("only its price buys a crate, and a second crate opens like the first", async () => {
  const saved = { RC: "900", hasPlayerVistedCrate: "true", commonlootCrateRechargeDestTime: "1e15" };
  const game = await GamePage.open({ saved: { ...PILOT, ...saved } });
  // The second round enters the crates from the opened one, so anything left over from the first
  // would show here. The cash of 900 has to cover both.
  for (const _ of [1, 2]) {
    await enterView(game, CRATES);
    await game.step(40);
    const [x, y] = await placeOf(game, "commonCrate.buy");
    // A player who comes back from another crate may still be tapping on the picture. That opens nothing.
    await game.tap(x, y - 270);
    await game.step(40);
    expect(await getView(game)).toBe(CRATES);
    await game.tap(x, y);
    await waitForView(game, OPEN_CRATE);
    // The view must also hold for a few steps, and not only show up for a moment.
    await game.step(5);
    expect(await getView(game)).toBe(OPEN_CRATE);
    // Buying opens the crate at once, so none is left in stock.
    expect((await readStore(game)).commonLootCrate).toBe("0");
  }
});

test("the first press gives all rewards of a rank, because the page may close before the next", async () => {
  const game = await GamePage.open({ saved: { ...PILOT, currentRank: "9", rankRewardsPending: "9," } });
  await enterView(game, View.HANGAR);
  await game.step(400);
  // There is just this one press, so cash, both gadgets and the emptied list of pending ranks must
  // all be in the store after it. A page closed now would neither lose the rewards nor give them
  // twice.
  await game.press("Enter");
  await game.step(40);
  expect(await readStore(game)).toMatchObject({
    rankRewardsPending: "",
    RC: "8900",
    current_ChaserDrone: "4",
    current_airstrike: "4",
  });
});

test("a build ends while the page is closed, and the shop sells only what the player can pay and carry", async () => {
  const saved = {
    buildQueue: "smg4:100:0:1000:0|",
    // The first rank has no rewards.
    rankRewardsPending: "1,",
    current_airstrike: "20",
    RC: "130",
  };
  const game = await GamePage.open({ saved: { ...PILOT, ...saved } });
  await enterView(game, View.HANGAR);
  await game.step(20);
  // Entering the hangar settles both lists: the queued gun gets its own entry, and a rank without
  // rewards is struck off instead of waiting for a press.
  expect(await readStore(game)).toMatchObject({
    buildQueue: "",
    smg4: "0|0|0|0|0|",
    rankRewardsPending: "",
  });

  await enterView(game, GADGETS);
  await game.step(40);
  const [zipPop, skyDrop] = [200, 500];
  // The first gadget is already at 20 and is refused as full, so the cash stays at 130. The second
  // costs 120 and leaves 10, which can't pay for another, so the third round leads to the cash
  // view.
  for (const card of [skyDrop, zipPop, zipPop]) {
    await game.tap(card, 350);
    await game.step(40);
    // Enter answers "Full", "Yes", and "SHOP", because the cash isn't enough.
    await game.press("Enter");
    await game.step(40);
  }
  await waitForView(game, CASH);
  expect(await readStore(game)).toMatchObject({ RC: "10", current_airstrike: "20", current_adrenaline: "2" });
  // Leaving the cash view leads to the hangar, not back to the gadgets from which the player came.
  await game.press("Escape");
  await waitForView(game, View.HANGAR);
});
