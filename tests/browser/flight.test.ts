/*
 * Plays whole flights through real input: steering, pausing, being shot down, restarting at
 * checkpoints, changing guns, and shopping in the air. The tests open a flight, wait with until
 * for a named or numbered screen, and use ask for shortcuts such as skipTo or beat that would take
 * too long by hand. look gives the state of the moment, so it is read before and after an action
 * to see its effect. The game moves on by explicit steps, and many panels take a press only after
 * some of them.
 */
import { expect, test } from "vitest";
import { GamePage } from "./GamePage.ts";
import { ask, look, openFlight, until } from "./inFlight.ts";
import { openView, readStore, View, waitForView } from "./views.ts";
import { PAD, type Place, placeOf } from "./ways.ts";

/** The mode of the other flights. The first flight has no boosters. */
const MERCENARY = 1004;
/** Steps until a button has clicked or a view has changed. */
const SETTLE = 50;
/** The place of the first checkpoint. */
const CHECKPOINT = 5388;
/** The place after which the plane passes the last checkpoint. */
const BEFORE_BOSS = 8862;
/** The place where the boss waits. */
const BOSS = 9360;
/** Screens without a name are known by their number. */
const QUICK_SHOP = "419";
/** Steps until a plane that was shot down is back. */
const COME_BACK = 150;

/**
 * Names as they appear in the store after "current_", which holds how many the player has.
 */
const GADGETS = ["adrenaline", "airstrike", "ChaserDrone", "HeavyDrone", "MachineGunDrone"];
/** Without gadgets, the key for them opens the quick shop. */
const NO_GADGETS = Object.fromEntries(GADGETS.map((gadget) => [`current_${gadget}`, "0"]));
/**
 * Number of the view in the shop that a player without enough cash is led to.
 */
const CASH_SHELF = 517;
/** The button of a pad that uses the next gadget. */
const PAD_GADGET = 11;

/** How each input takes hold of the plane, moves it to the left, lets go, pauses, and presses a button of a panel. */
const inputs = [
  {
    input: "the keyboard",
    // The key stays down until letGo, so the plane goes on moving left with each step in between.
    hold: (game: GamePage) => game.page.keyboard.down("ArrowLeft"),
    lead: (game: GamePage) => game.step(),
    letGo: (game: GamePage) => game.page.keyboard.up("ArrowLeft"),
    pause: (game: GamePage) => game.press("Escape"),
    // Takes no place, unlike the mouse and the finger: Enter presses the button that has the
    // focus, so the panel has to focus the wanted one by itself.
    click: (game: GamePage) => game.press("Enter"),
  },
  {
    input: "a game pad",
    // No button is pressed, and the stick is pushed fully to the left.
    hold: (game: GamePage) => game.setPad([], -1),
    lead: (game: GamePage) => game.step(2),
    letGo: (game: GamePage) => game.setPad([]),
    pause: (game: GamePage) => game.pressPad(9),
    click: (game: GamePage) => game.pressPad(0),
  },
  {
    input: "the mouse",
    // Pressing only takes hold of the plane. It follows when lead moves the pointer 40 pixels to
    // the left.
    hold: async ({ page }: GamePage) => {
      await page.mouse.move(900, 500);
      await page.mouse.down();
    },
    lead: async (game: GamePage) => {
      await game.page.mouse.move(860, 500);
      await game.step();
    },
    letGo: (game: GamePage) => game.page.mouse.up(),
    pause: (game: GamePage) => game.tap(1232, 52),
    click: async (game: GamePage, place: Place) => game.tap(...place),
  },
  {
    input: "a finger",
    hold: (game: GamePage) => game.touch([{ id: 0, x: 900, y: 500 }]),
    // The same id makes this a move of the finger that is already down, not a second touch.
    lead: (game: GamePage) => game.touch([{ id: 0, x: 860, y: 500 }]),
    letGo: (game: GamePage) => game.touch([]),
    pause: (game: GamePage) => game.touchAt(1232, 52),
    click: async (game: GamePage, place: Place) => game.touchAt(...place),
  },
];

// One test per input, and it uses nothing but the five actions of that entry, so an input that
// can't pause or press a button alone fails.
test.each(inputs)("the first flight can be played to its end with $input alone", async (input) => {
  const { hold, lead, letGo, pause, click } = input;
  const game = await openFlight({ hasTouch: input.input === "a finger" });

  // A player who takes hold before the start steers from the first step on.
  await hold(game);
  await until(game, "play");
  // Read before lead, so that the smaller x afterwards proves that the hold from before the start
  // still counts.
  const { x } = await look(game);
  await lead(game);
  expect((await look(game)).x).toBeLessThan(x);
  await letGo(game);
  await game.step();

  await pause(game);
  await game.step(SETTLE);
  expect((await look(game)).screen).toBe("ScreenPause");
  // The mouse and the finger need the place of the button, and the other two ignore it.
  await click(game, await placeOf(game, "resume_box"));
  await until(game, "play");

  await ask(game, "skipTo", BOSS);
  await game.step(COME_BACK);
  await ask(game, "beat", "boss");
  await until(game, "ScreenLevelClear");
  await game.step(SETTLE);
  await click(game, await placeOf(game, "resume_box"));
  await game.step(SETTLE);
  expect(await look(game)).toMatchObject({ view: View.MENU, screen: "none" });
  const { LEVELS_COMPLETED, lastLevelUnlocked_NEW } = await readStore(game);
  // The pilot had won this flight before. It opens no race.
  expect([LEVELS_COMPLETED, lastLevelUnlocked_NEW]).toEqual(["1000|1000|", "0"]);
});

test("the first flight begins with silent words on black, which are shown only once", async () => {
  // Opens the menu by hand, since this test has to see the words that come before a player's first
  // flight.
  const game = await GamePage.open();
  await openView(game, View.MENU);
  await ask(game, "openFlight");
  await until(game, "415");
  // Pressed as soon as the words appear, so it is ignored. The same key works 100 steps later.
  await game.press("Enter");
  await game.step(100);
  expect(await look(game), "the player hasn't read the words yet").toMatchObject({
    screen: "415",
    isSilent: true,
  });
  await game.press("Enter");
  await until(game, "screenCountDown");
  expect((await look(game)).isSilent).toBe(false);
  await ask(game, "openFlight");
  // The second flight goes straight to loading, which two steps are enough to see.
  await game.step(2);
  expect((await look(game)).screen).toBe("screenLoading");
});

test("one thumb leads the plane while the other one pauses", async () => {
  const game = await openFlight({ hasTouch: true });
  await until(game, "play");
  const thumb = { id: 0, x: 300, y: 500 };
  const other = { id: 1, x: 1232, y: 52 };
  // Each call lists the fingers that are down at that moment. A finger missing from the next list
  // has been lifted.
  await game.touch([thumb]);
  const { x } = await look(game);
  await game.touch([{ ...thumb, x: 260 }, other]);
  // The thumb went 40 pixels to the left, from 300 to 260, and the plane 80: it moves twice as far
  // as the finger, even while another finger is down.
  expect((await look(game)).x).toBe(x - 80);
  // Without the other finger in the list its tap on the pause button is complete, while the thumb
  // keeps moving.
  await game.touch([{ ...thumb, x: 240 }]);
  await game.step(SETTLE);
  expect((await look(game)).screen).toBe("ScreenPause");
});

test("a player who is shot down buys one more try, then loses, and starts again at the checkpoint", async () => {
  // The cash is just enough for one more try. It is 0 after the first one, so the second can't be
  // paid.
  const game = await openFlight({ saved: { RC: "100" } });
  const shootDown = async () => {
    await until(game, "play");
    await ask(game, "shootDown");
    await until(game, "SaveMeScreen");
    await game.step(SETTLE);
  };

  // The finger that steered is lifted where a button has appeared.
  await until(game, "play");
  // The mouse is held at this place while the plane is shot down. Letting go there must neither
  // buy nor close anything.
  await game.page.mouse.move(640, 535);
  await game.page.mouse.down();
  await shootDown();
  await game.page.mouse.up();
  await game.step(SETTLE);
  expect((await look(game)).screen).toBe("SaveMeScreen");
  await game.tap(...(await placeOf(game, "cost")));
  // Held before the flight goes on, so the plane has to move in the very first step after the
  // purchase.
  await game.page.keyboard.down("ArrowLeft");
  await until(game, "play");
  const { x } = await look(game);
  await game.step();
  await game.page.keyboard.up("ArrowLeft");
  const saved = await look(game);
  expect([saved.cash, saved.hp, saved.x < x]).toEqual([0, 10, true]);

  await until(game, "play");
  await game.step(COME_BACK);
  // Kept for the end of the test: the restart may not forget toys that the player has already
  // seen.
  const { toysSeen } = await look(game);
  await ask(game, "pickUpCoins", 30);
  await ask(game, "skipTo", CHECKPOINT);
  // Gives the plane time to pass the checkpoint, so that a later restart begins there and not at
  // the start.
  await game.step(200);
  await shootDown();
  await game.press("Enter");
  await game.step(SETTLE);
  // Without cash, Enter opens a dialog over the screen and buys nothing. The next Enter leads on
  // to the lost flight.
  expect(await look(game)).toMatchObject({ screen: "SaveMeScreen", dialogs: 1 });
  await game.press("Enter");
  await game.step(SETTLE);
  await until(game, "ScreenGameOver");
  // While the player still presses keys of the flight, they don't close the panel: he hasn't read it yet.
  for (const key of ["Enter", "KeyQ", "KeyQ", "KeyQ", "KeyQ", "Enter"]) {
    await game.press(key, 2);
    await game.step(20);
  }
  await game.step(SETTLE);
  expect((await look(game)).screen).toBe("ScreenGameOver");
  await game.press("Enter");
  await until(game, "screenLoading");
  await until(game, "play");
  const { hp, way, coins, ...again } = await look(game);
  // A beam might cross the place where the plane comes back, so it can't be hurt there.
  expect(again.isSafe).toBe(true);
  // The plane is back with all 10 hit points, less than 200 from the checkpoint, and still has its
  // 30 coins.
  expect([hp, Math.abs(way - CHECKPOINT) < 200, coins >= 30]).toEqual([10, true, true]);
  // At least 1 is asked for, because 0 would otherwise be enough if no toy had been seen before.
  expect(again.toysSeen).toBeGreaterThanOrEqual(Math.max(toysSeen, 1));
});

test("a player who loses to the boss starts again before him, with no toys near, and can beat him", async () => {
  const game = await openFlight();
  await until(game, "play");
  await ask(game, "skipTo", BEFORE_BOSS);
  await game.step(200);
  // There are toys here before the loss. Without this, the 0 after the restart could just mean an
  // empty stretch.
  expect(await ask(game, "countNearToys")).toBeGreaterThan(0);
  await ask(game, "loseFlight");
  await until(game, "ScreenGameOver");
  await game.step(SETTLE);
  await game.press("Enter");
  await until(game, "screenLoading");
  await until(game, "play");
  expect(await ask(game, "countNearToys")).toBe(0);
  await game.step(400);
  await ask(game, "beat", "boss");
  await until(game, "ScreenLevelClear", 1200);
});

test("every gun can be bought and fires, and its shots disappear again", async () => {
  const game = await openFlight();
  await until(game, "play");
  const names = await ask(game, "gunNames");
  // Silent guns are collected, not failed one by one, so a failure names all of them.
  const silent = [];
  for (const name of names) {
    await ask(game, "giveGun", name);
    await game.press("KeyQ", 3);
    if ((await look(game)).gunShots === 0) silent.push(name);
  }
  // Both lists have to be empty: guns that didn't fire, and guns that no shop sells.
  expect([silent, await ask(game, "listUnsoldGuns")]).toEqual([[], []]);
  await game.step(400);
  expect((await look(game)).gunShots).toBe(0);
});

test("the plane carries the guns that hang on it, and a key, a pad or a tap changes them", async () => {
  const bought = "0|0|0|0|0|";
  const saved = { savedPrimaryGunList1: "wideGun,homingGun", wideGun: bought, homingGun: bought };
  const game = await openFlight({ hasTouch: true, saved }, undefined, MERCENARY);
  await until(game, "play");
  // The first three change the gun by key, pad and tap. The last tap is at another place and has
  // to leave the gun as it is, so "homingGun" comes twice at the end.
  const changes = [
    () => game.press("KeyZ"),
    () => game.pressPad(1),
    () => game.touchAt(1138, 48),
    () => game.touchAt(1234, 300),
  ];
  const guns = [await ask(game, "gunAtHand")];
  for (const change of changes) {
    // The gun is noted once before the changes and once after each, which makes five names for
    // four changes.
    await change();
    guns.push(await ask(game, "gunAtHand"));
  }
  expect(guns).toEqual(["wideGun", "homingGun", "wideGun", "homingGun", "homingGun"]);
});

test("boosters work by digit and by pad, and a player without gadgets can buy one in the air", async () => {
  const game = await openFlight({ saved: { ...NO_GADGETS, RC: "400" } }, undefined, MERCENARY);
  await until(game, "play");
  await game.press("Digit8");
  expect(await ask(game, "countBoosters")).toBe(1);
  // Two moves and a call start a second booster. The one from the digit is still working, so the
  // count is 2.
  await game.pressPad(10);
  await game.pressPad(10);
  await game.pressPad(8);
  expect(await ask(game, "countBoosters")).toBe(2);

  await game.press("KeyG");
  await until(game, QUICK_SHOP);
  await game.step(40);
  await game.tap(...(await placeOf(game, "airstrike_box")));
  await game.step(30);
  // The air strike cost 150 of the 400.
  expect(await readStore(game)).toMatchObject({ RC: "250", current_airstrike: "1" });
  await game.press("Escape");
  await until(game, "play");
  // No further key is pressed: the strike just bought is used when the flight goes on, so the
  // count falls back from 1 to 0.
  expect(await readStore(game)).toMatchObject({ current_airstrike: "0" });
});

// These players are still shooting or steering when the shop appears. The pause is the number of
// steps before each press, so both slow and fast habits are covered.
test.each([
  { player: "a pad that shoots slowly", pause: 60, presses: [PAD.A] },
  { player: "a pad that shoots fast", pause: 10, presses: [PAD.A] },
  { player: "a pad that steers and shoots", pause: 10, presses: [PAD.Left, PAD.A, PAD.Right, PAD.A] },
  { player: "a keyboard that steers and shoots", pause: 60, presses: ["ArrowLeft", "KeyQ"] },
])("$player buys nothing in the shop that opens instead of a gadget", async ({ pause, presses }) => {
  const game = await openFlight({ saved: { ...NO_GADGETS, RC: "5000" } }, undefined, MERCENARY);
  await until(game, "play");
  // A string is a key of the keyboard, and a number is a button of the pad.
  const press = (key: string | number) => (typeof key === "string" ? game.press(key) : game.pressPad(key));
  await press(typeof presses[0] === "string" ? "KeyG" : PAD_GADGET);
  await until(game, QUICK_SHOP);
  // The counter grows by one pause per round, not per press. With a pause of 60 there are four
  // rounds, with 10 there are twenty, so the shop is open for well over 200 steps if a round has
  // several presses.
  for (let steps = 0; steps < 200; steps += pause) {
    for (const key of presses) {
      await game.step(pause);
      await press(key);
    }
  }
  // A purchase would lower the cash. More than 5000 is fine.
  expect(Number((await readStore(game)).RC)).toBeGreaterThanOrEqual(5000);
});

test("a player who can't pay in the air may leave the flight for the shop", async () => {
  // Far less than the 150 an air strike costs, but a player with some cash is still a player who
  // can't pay.
  const game = await openFlight({ saved: { ...NO_GADGETS, RC: "5" } }, undefined, MERCENARY);
  await until(game, "play");
  await game.press("KeyG");
  await until(game, QUICK_SHOP);
  await game.step(40);
  await game.tap(...(await placeOf(game, "airstrike_box")));
  await game.step(30);
  await game.screenshot("flight-too-dear");
  // Presses "SHOP", then "Yes" to quit.
  for (const _ of [1, 2]) {
    await game.press("Enter");
    await game.step(SETTLE);
  }
  // The flight is left for the shop's cash, not for the menu.
  await waitForView(game, CASH_SHELF);
  await game.screenshot("flight-to-shop");
});
