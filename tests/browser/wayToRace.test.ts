/*
 * Plays the way from the menu through the races and the racers into a race, by keyboard, pad,
 * finger and mouse, and checks which view is open after each move. A test opens its own GamePage,
 * goes to a starting view, gives input and lets the game run a fixed number of steps before it
 * looks, so the step counts have to cover the animations. Buttons are named, and then looked up in
 * the running game, or given as fixed points. Saved values set up progress and coins, and the
 * store or the chosen race shows what the game made of the input.
 */
import { expect, test } from "vitest";
import type * as Info from "../../src/newgameproject/levels/LevelInfo.ts";
import { GamePage } from "./GamePage.ts";
import { enterView, getView, openView, passSplash, readStore, View, waitForView } from "./views.ts";
import { type Button, type Place, placeOf } from "./ways.ts";

/**
 * Steps until a button has played its animation, a dialog has faded in or out, and the strip of series stands still.
 */
const CLICK = 40;
const FADE = 20;
const SCROLL = 25;

/** Steps in which a new page ignores fingers, and a new price the mouse as well. */
const UNSEEN = 30;

const PLAY = "playBox";
/** Only the price on a racer's card sells him; the rest of the card chooses him. */
const WIMBREL: Place = [316, 240];
const BUNNY: Place = [640, 240];
const BUNNY_PRICE: Place = [640, 332];
const OK = "Ok";

test.each<{ input: string; choose: (game: GamePage, button: Button) => Promise<void> }>([
  { input: "the keyboard", choose: (game) => game.press("Enter") },
  { input: "a game pad", choose: (game) => game.pressPad(0) },
  { input: "a finger", choose: async (game, button) => game.touchAt(...(await placeOf(game, button))) },
])("a player gets from the menu to the first race with $input alone", async ({ input, choose }) => {
  const game = await GamePage.open({ hasTouch: input === "a finger" });
  await passSplash(game);
  const views = [];
  for (const button of [PLAY, "race1", WIMBREL]) {
    await game.step(UNSEEN);
    // The keyboard and the pad ignore the button and press whatever has the focus. Those two rows
    // therefore also need each view to open with the focus on a button that leads on.
    await choose(game, button);
    await game.step(CLICK);
    views.push(await getView(game));
  }
  expect(views).toEqual([View.LEVELS, View.RACERS, View.RACE]);
});

test("while a thumb that rested on the screen trembles and goes away, another finger chooses the race and the racer", async () => {
  const game = await GamePage.open({ hasTouch: true });
  await openView(game, View.LEVELS);
  const thumb = { id: 0, x: 15, y: 500 };
  const views = [];
  for (const button of ["race1", WIMBREL]) {
    await game.step(UNSEEN);
    const [x, y] = await placeOf(game, button);
    const finger = { id: 1, x, y };
    // Each call lists the fingers that are down at that moment: both, then the thumb one pixel
    // further, then the finger alone, then none. The finger itself never moves, so its click has
    // to survive what the thumb does.
    await game.touch([thumb, finger]);
    await game.touch([{ ...thumb, x: thumb.x + 1 }, finger]);
    await game.touch([finger]);
    await game.touch([]);
    await game.step(CLICK);
    views.push(await getView(game));
  }
  expect(views).toEqual([View.RACERS, View.RACE]);
});

test("repeated taps on the play button open the races as fast as one tap", async () => {
  const game = await GamePage.open();
  await passSplash(game);
  // Looked up once before the first tap, because placeOf throws as soon as the game no longer
  // finds the name.
  const play = await placeOf(game, PLAY);
  // Three taps with 12 steps after each take 36 steps, fewer than CLICK. If a later tap started
  // the animation again, the menu would still be open at the end.
  for (let tap = 0; tap < 3; tap++) {
    await game.tap(...play);
    await game.step(12);
  }
  expect(await getView(game)).toBe(View.LEVELS);
});

test("the picture that explains a race leads on to the races", async () => {
  const HELP_PICTURE = 530;
  const game = await GamePage.open();
  await enterView(game, HELP_PICTURE);
  await game.press("Enter");
  await waitForView(game, View.LEVELS);
});

test("Escape leads back to the menu, and Enter only closes the credits", async () => {
  const game = await GamePage.open();
  await openView(game, View.RACERS);
  const views = [];
  // The first two Escapes lead to the races and to the menu, and the third changes nothing.
  // ArrowRight stays on the menu, the first Enter opens the credits and the second one only closes
  // them.
  for (const key of ["Escape", "Escape", "Escape", "ArrowRight", "Enter", "Enter"]) {
    await game.press(key);
    await game.step(CLICK);
    views.push(await getView(game));
  }
  const { LEVELS, MENU, CREDITS } = View;
  expect(views).toEqual([LEVELS, MENU, MENU, MENU, CREDITS, MENU]);
});

/** The race that the player has chosen last, or null. */
const getChosenRace = (game: GamePage) =>
  game.run(async (load) => {
    const { LevelInfo } = await load<typeof Info>("src/newgameproject/levels/LevelInfo.ts");
    // An index of 0 stays 0, as ?? replaces only null and undefined. Callers mustn't take a falsy
    // result for "no race".
    return LevelInfo.currentLevel?.index ?? null;
  });

test("a swipe moves the series and never chooses a race, however slow it is", async () => {
  const game = await GamePage.open({ saved: { lastLevelUnlocked_NEW: "39" } });
  await openView(game, View.LEVELS);
  // The same 500 pixels are covered in 4 or in 50 steps, about 125 or 10 pixels each, so short
  // moves mustn't pass for a click either.
  for (const steps of [4, 50]) {
    await game.drag({ x: 400, y: 400 }, { x: 900, y: 400 }, steps);
    await game.step(SCROLL + CLICK);
    expect(await getView(game)).toBe(View.LEVELS);
  }
  // Enter now chooses a race that is on the screen, not the one that was swiped away.
  await game.press("Enter");
  await game.step(CLICK);
  expect(await getView(game)).toBe(View.RACERS);
  // Without a chosen race the value becomes 1, which fails. A plain null would pass, because null
  // % 4 is 0.
  expect((await getChosenRace(game)) ?? 1).toSatisfy((race: number) => race % 4 === 0);
});

test("a player who has won every race finds the focus on the last one", async () => {
  const game = await GamePage.open({ saved: { lastLevelUnlocked_NEW: "40" } });
  await openRacers(game);
  // The saved 40 is one more than the last index, so the focus has to stop at 39. Below that limit
  // the saved number is the index itself, as the 2 in the test of the locked race shows.
  expect(await getChosenRace(game)).toBe(39);
});

test("keys reach the button that leads back from the racers", async () => {
  const game = await GamePage.open();
  await openRacers(game);
  for (const key of ["ArrowLeft", "Enter"]) await game.press(key);
  await game.step(CLICK);
  expect(await getView(game)).toBe(View.LEVELS);
});

test("a locked race says so and can't be chosen", async () => {
  const game = await GamePage.open({ saved: { lastLevelUnlocked_NEW: "2" } });
  await openView(game, View.LEVELS);
  await game.tap(...(await placeOf(game, "race4")));
  await game.step(CLICK + FADE);
  await game.screenshot("level-locked");
  await game.tap(...(await placeOf(game, OK)));
  await game.step(FADE);
  expect(await getView(game)).toBe(View.LEVELS);
  expect(await getChosenRace(game)).toBe(null);
  await game.press("Enter");
  await game.step(CLICK);
  expect(await getChosenRace(game)).toBe(2);
});

/** Opens the racers for the first race. */
async function openRacers(game: GamePage): Promise<void> {
  await openView(game, View.LEVELS);
  await game.press("Enter");
  await game.step(CLICK + UNSEEN);
}

test("only the price button buys a racer, and the game remembers the chosen one", async () => {
  const game = await GamePage.open({ saved: { totalCoins: "650" } });
  await openRacers(game);
  const [x, y] = BUNNY_PRICE;
  await game.drag({ x, y }, { x: x + 50, y });
  await game.tap(...BUNNY);
  await game.step(CLICK);
  // Neither a drag that starts on the price and ends 50 pixels beside it nor a tap on the picture
  // may buy.
  expect((await readStore(game)).skinbunny_wr).toBeUndefined();
  // The price also counts while the click on the picture is still shown.
  await game.tap(...BUNNY);
  await game.tap(...BUNNY_PRICE);
  await game.step(CLICK + FADE);
  await game.screenshot("racer-bought");
  // 650 coins less the price of 300 leave 350. Buying doesn't choose the racer yet; that takes
  // another tap on his picture.
  expect(await readStore(game)).toMatchObject({
    totalCoins: "350",
    skinbunny_wr: "true",
    selectedCharacter: "skindefault",
  });
  await game.tap(...(await placeOf(game, OK)));
  await game.step(CLICK);
  await game.tap(...BUNNY);
  await game.step(CLICK);
  await game.screenshot("racer-chosen");
  await openView(game, View.MENU);
  await openRacers(game);
  expect((await readStore(game)).selectedCharacter).toBe("skinbunny_wr");
  await game.press("Enter");
  await game.step(CLICK);
  expect(await getView(game)).toBe(View.RACE);
});

test("a racer can be bought even if the browser can't save any more", async () => {
  const game = await GamePage.open({
    saved: { totalCoins: "650" },
    prepare: (page) =>
      page.addInitScript(() => {
        // Init scripts run before the page's own scripts, so the game's writes fail from the
        // start. Reading the store works as before.
        Storage.prototype.setItem = () => {
          throw new DOMException("The store is full.", "QuotaExceededError");
        };
      }),
  });
  await openRacers(game);
  await game.tap(...BUNNY_PRICE);
  await game.step(CLICK + FADE);
  await game.press("Escape");
  await game.step(FADE);
  // The first tap chooses the bought racer and stays on his view, and the second one starts the
  // race.
  for (const view of [View.RACERS, View.RACE]) {
    await game.tap(...BUNNY);
    await game.step(CLICK);
    expect(await getView(game)).toBe(view);
  }
  expect(game.failures.splice(0)).toHaveLength(1);
});

// One coin too few leaves the saved 299 as it is. A text that is no number and a negative amount
// both end as 100, still less than the price.
test.each([
  { totalCoins: "299", left: "299" },
  { totalCoins: "many", left: "100" },
  { totalCoins: "-5000", left: "100" },
])("a player with $totalCoins coins can't buy a racer for 300", async ({ totalCoins, left }) => {
  const game = await GamePage.open({ saved: { totalCoins } });
  await openRacers(game);
  await game.tap(...BUNNY_PRICE);
  await game.step(CLICK + FADE);
  await game.screenshot("racer-too-dear");
  const store = await readStore(game);
  expect(store.totalCoins).toBe(left);
  expect(store.skinbunny_wr).toBeUndefined();
  // Failures are dropped only for the two rows whose saved amount the game had to replace. With
  // 299 the list stays untouched.
  if (totalCoins !== left) game.failures.length = 0;
});
