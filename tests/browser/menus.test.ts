/*
 * Opens the menu of a fixture that logs what reaches it, drives it with keys, game pad, finger or
 * mouse, and compares the log. Other tests look for the golden frame in screenshots, hide the
 * page, or have the fixture measure dialogs. Inputs must keep their distance: after a dialog opens
 * or closes, a journey waits before it goes on.
 */
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import type * as Levels from "../../src/platform/sound/AudioLevels.ts";
import { fixture } from "./fixture.ts";
import type * as Fixture from "./fixtures/menu.ts";
import { GamePage, type GamePageOptions } from "./GamePage.ts";
import { placeOf, ways } from "./ways.ts";

/** Steps until a dialog has faded in, and until it has faded out. */
const FADE = 20;
/** Steps for which a page or dialog that has just opened ignores fingers. */
const NEW_TOUCH = 35;

/**
 * Points in the picture that taps aim at, and from which isFramed looks upwards. RETURN belongs to
 * the second menu.
 */
const ASK = [440, 260] as const;
const NEXT = [840, 260] as const;
const RETURN = [440, 460] as const;

const askMenu = fixture<typeof Fixture>("menu");

async function openMenu(options: GamePageOptions = {}): Promise<GamePage> {
  const game = await GamePage.open(options);
  await askMenu(game, "openMenu");
  await game.step(2);
  return game;
}

/**
 * Gives only what was logged since the last call: after the pauses have been taken, the next call
 * returns just "9001 ask".
 */
const takeLog = (game: GamePage) => askMenu(game, "takeLog");

/** Asks, answers "NO", opens the next menu and comes back, with one kind of input only. */
const journeys: Record<string, (game: GamePage) => Promise<void>> = {
  async "the keyboard"(game) {
    await game.press("Enter");
    await game.step(FADE);
    // Moves from the dialog's first button to "NO". The later ArrowRight does the same in the
    // menu, from ASK to NEXT.
    await game.press("ArrowRight");
    await game.press("Enter");
    await game.step(FADE);
    await game.press("ArrowRight");
    await game.press("Enter");
    await game.press("Escape");
  },
  async "a game pad"(game) {
    // Numbers of the standard game pad layout.
    const [confirm, back, right] = [0, 1, 15];
    await game.pressPad(confirm);
    await game.step(FADE);
    await game.pressPad(right, confirm);
    await game.step(FADE);
    await game.pressPad(right, confirm, back);
  },
  async "a finger"(game) {
    await game.step(NEW_TOUCH);
    await game.touchAt(...ASK);
    await game.step(NEW_TOUCH);
    // ASK is touched twice, but the expected log has a single "9001 ask".
    await game.touchAt(...ASK);
    // If there were no touch way, nothing would be pressed here, and the missing dialog entry
    // would fail the test.
    await ways.touch?.(game, "NO");
    await game.step(NEW_TOUCH);
    await game.touchAt(...NEXT);
    await game.step(NEW_TOUCH);
    await game.touchAt(...RETURN);
  },
  async "the mouse"(game) {
    await game.tap(...ASK);
    // The fade is enough here, as only fingers are ignored for NEW_TOUCH steps.
    await game.step(FADE);
    await game.tap(...(await placeOf(game, "NO")));
    await game.step(FADE);
    await game.tap(...NEXT);
    await game.tap(...RETURN);
  },
};

test.each(Object.keys(journeys))("menus and dialogs work with %s alone", async (input) => {
  const game = await openMenu({ hasTouch: input === "a finger" });
  await journeys[input]?.(game);
  // One log for all journeys: whatever the input, the menus must hear the same.
  expect(await takeLog(game)).toEqual(["9001 ask", "9001 dialog 77: 1 why", "9001 next", "9002 back"]);
});

/** True if something golden lies just above a button of the menu. */
async function isFramed(picture: Buffer, [x, y]: readonly [number, number]): Promise<boolean> {
  const canvas = createCanvas(1, 40);
  const context = canvas.getContext("2d");
  // Shifts the picture so that a strip one pixel wide and 40 high shows column x from y - 85 to y
  // - 46. For ASK, these are rows 175 to 214 of column 440.
  context.drawImage(await loadImage(picture), -x, 85 - y);
  const pixels = context.getImageData(0, 0, 1, 40).data;
  // Each pixel has four bytes, of which the alpha is left out: row 2 gives bytes 8 to 10. One
  // golden pixel is enough.
  return Array.from({ length: 40 }, (_, row) => pixels.subarray(row * 4, row * 4 + 3)).some(
    ([red = 0, green = 0, blue = 0]) => red > 200 && green > 150 && blue < 120,
  );
}

test("keys show the focus, and a finger hides it", async () => {
  const game = await openMenu();
  const look = async (name: string) => {
    const picture = await game.screenshot(name);
    return [await isFramed(picture, ASK), await isFramed(picture, NEXT)];
  };
  expect(await look("menu")).toEqual([false, false]);
  await game.press("ArrowRight");
  expect(await look("menu-focus")).toEqual([false, true]);
  await game.press("ArrowLeft");
  expect(await look("menu-focus")).toEqual([true, false]);
  // Far from the buttons, so the tap takes the frame away without choosing anything.
  await game.tap(10, 10);
  expect(await look("menu")).toEqual([false, false]);
  await game.press("Enter");
  await game.step(FADE);
  await game.screenshot("menu-dialog");
});

test("a hidden page pauses and is silent, and is unchanged when it is shown again", async () => {
  const game = await openMenu();
  const setHidden = async (isHidden: boolean) => {
    await game.setHidden(isHidden);
    return game.run(async (load) => {
      const { AudioLevels } = await load<typeof Levels>("src/platform/sound/AudioLevels.ts");
      return AudioLevels.audioFactor;
    });
  };
  // Hiding twice and showing once must give full loudness again, so hidden states aren't counted
  // up.
  expect([await setHidden(true), await setHidden(true), await setHidden(false)]).toEqual([0, 0, 1]);
  expect(await takeLog(game)).toEqual(["pause", "pause", "resume"]);
  await game.press("Enter");
  expect(await takeLog(game)).toEqual(["9001 ask"]);
});

test("the longest texts of the game fit into their dialogs", async () => {
  const dialogs: [title: string, message: string, buttons: string[]][] = [
    ["No Internet Connection.", "Please Connect to Internet", ["Ok"]],
    ["Wimbrel Rally ", "You Don't have Enough Coins, Play More to Collect More Coins", ["Ok"]],
    [
      "Out of Energy!",
      "When your stamina gets depleted you need to either buy an energy drink or wait until it recharges.",
      ["Recharge"],
    ],
    [
      "WARNING",
      "If your weapon power is too low this mission might get too difficult to clear.",
      ["UPGRADE", "START", "Resume", " Exit"],
    ],
    ["GAME ERROR", "Scale is 0 for skeleton :Images/GUI/CharacterSelect/placement", ["Ok"]],
  ];
  const game = await openMenu();
  const rooms = [];
  // One after the other, because all dialogs are measured in the same page.
  for (const dialog of dialogs) rooms.push(await askMenu(game, "measureDialog", ...dialog));
  for (const { title, message, button, screen } of rooms) {
    expect(Math.min(title, message, screen)).toBeGreaterThan(100);
    expect(button).toBeGreaterThanOrEqual(40);
  }
  expect(rooms).toHaveLength(dialogs.length);
});
