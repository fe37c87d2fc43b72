/*
 * Drives a race in a browser page through its pause panel and checks the clock, the settings, the
 * sounds and the view the player ends in. Every test gets its own race from startRace, then
 * alternates an input with a fixed number of steps, because the panel, its dialogs and the
 * count-down need time before the next input counts. The first test runs once for each input
 * device, whose button paths are plain strings that keys, pad or finger turn into real input. The
 * sound tests first ask the loops fixture to follow the page and later ask it what has sounded.
 */
import { expect, test } from "vitest";
import type * as Globals from "../../src/gamemanager/GameGlobals.ts";
import { fixture } from "./fixture.ts";
import type * as Loops from "./fixtures/loops.ts";
import type { GamePage } from "./GamePage.ts";
import { chooseRace, look, waitForStart } from "./inRace.ts";
import { readStore, View } from "./views.ts";

/**
 * Steps until the pause button is there, a dialog has faded in or out and takes another touch, the panel has gone, and
 * a count-down has ended.
 */
const ARRIVE = 60;
const FADE = 35;
const LEAVE = 50;
const COUNT_DOWN = 160;

const askSounds = fixture<typeof Loops>("loops");

/** Opens a race that has just begun. */
async function startRace(hasTouch: boolean): Promise<GamePage> {
  const game = await chooseRace({ hasTouch });
  await waitForStart(game);
  await game.step(ARRIVE);
  return game;
}

const keys = async (game: GamePage, names: string) => {
  // The presses are awaited one after another, because each focus move starts from where the
  // previous one ended.
  for (const name of names.split(" ")) await game.press(name);
};

/**
 * "13 13 0" becomes the arguments 13, 13 and 0. In the table below, 12, 13 and 15 stand where the
 * keyboard has ArrowUp, ArrowDown and ArrowRight, and 0 stands for Enter.
 */
const pad = (game: GamePage, buttons: string) => game.pressPad(...buttons.split(" ").map(Number));

const finger = (game: GamePage, place: string) => {
  // "1208 54" gives x = 1208 and y = 54. The defaults only apply to a place with a missing part.
  const [x = 0, y = 0] = place.split(" ").map(Number);
  return game.touchAt(x, y);
};

/** How each input reaches the buttons. Keys and pad move the focus from one button to the next. */
const inputs = [
  {
    input: "the keyboard",
    use: keys,
    pause: "Escape",
    sound: "ArrowDown ArrowDown Enter",
    resume: "ArrowUp ArrowUp Enter",
    restart: "ArrowDown Enter",
    exit: "ArrowDown ArrowRight Enter",
    yes: "Enter",
  },
  {
    input: "a game pad",
    use: pad,
    pause: "9",
    sound: "13 13 0",
    resume: "12 12 0",
    restart: "13 0",
    exit: "13 15 0",
    yes: "0",
  },
  {
    input: "a finger",
    use: finger,
    pause: "1208 54",
    sound: "540 545",
    resume: "640 300",
    restart: "540 420",
    exit: "768 420",
    yes: "525 485",
  },
];

test.each(inputs)("a race can be paused, resumed, restarted and left with $input alone", async (input) => {
  const { use } = input;
  const game = await startRace(input.input === "a finger");

  await use(game, input.pause);
  await game.step(FADE);
  const { raceClock } = await look(game);
  expect(await look(game)).toMatchObject({ screen: "ScreenPause", steers: "" });
  await use(game, input.sound);
  await game.step(FADE);
  expect(await readStore(game)).toMatchObject({ storageSFX: "false", storageSFXMultiplier: "0" });
  // For keys and pad the focus is still on the sound button, two places down, so this path goes
  // two places up again before it confirms. The paths for restart and exit count from a freshly
  // opened panel instead.
  await use(game, input.resume);
  await game.step(LEAVE);
  // The panel's screen is still named during the count-down, and the clock must read exactly what
  // it read in the pause. Only after COUNT_DOWN more steps may it move on.
  expect(await look(game)).toMatchObject({ screen: "ScreenPause", raceClock });
  await game.step(COUNT_DOWN);
  expect((await look(game)).screen).toBe("none");
  expect((await look(game)).raceClock).toBeGreaterThan(raceClock);

  await use(game, input.pause);
  await game.step(FADE);
  await use(game, input.restart);
  await game.step(FADE);
  await use(game, input.yes);
  await game.step(FADE + LEAVE);
  await waitForStart(game);
  await game.step(ARRIVE);
  // The restarted race has its own clock. If the first pause came at 70, the clock must now be
  // below 230.
  expect((await look(game)).raceClock).toBeLessThan(raceClock + COUNT_DOWN);
  // The callback runs inside the page, so it loads the module there. The import at the top is for
  // types alone and vanishes when the test runs.
  const isPaused = await game.run(async (load) => {
    const { GameGlobals } = await load<typeof Globals>("src/gamemanager/GameGlobals.ts");
    return GameGlobals.gamePaused;
  });
  expect(isPaused).toBe(false);

  await use(game, input.pause);
  await game.step(FADE);
  await use(game, input.exit);
  await game.step(FADE);
  await use(game, input.yes);
  await game.step(FADE + LEAVE);
  expect((await look(game)).view).toBe(View.LEVELS);
});

test("the engine sounds as soon as the race goes on, however often Esc is pressed", async () => {
  const game = await startRace(false);
  await askSounds(game, "follow");
  // The first press pauses and the second resumes. The other three come during the count-down and
  // must neither stop it nor begin it anew.
  for (const _ of ["pause", "resume", "again", "and again", "once more"]) await game.press("Escape", 12);
  await game.step(COUNT_DOWN - 20);
  expect((await look(game)).screen).toBe("none");
  await game.step(15);
  const engine = await askSounds(game, "volumesOf", "carLoop");
  // The list must have exactly one entry, so a second engine loop started by the extra presses
  // would fail here as surely as silence.
  expect(engine).toEqual([0.4]);
});

test("each press on the way out of a race clicks only once", async () => {
  const game = await startRace(false);
  await askSounds(game, "follow");
  const clicks = [];
  for (const names of ["Escape", "ArrowDown ArrowRight Enter", "Enter"]) {
    await keys(game, names);
    await game.step(LEAVE);
    // The count goes on from round to round, so each round may add just one. The second round has
    // two focus moves and one Enter, and a click for a focus move would already give 3 there
    // instead of 2.
    clicks.push(await askSounds(game, "countStarts", "buttonForward"));
  }
  expect(clicks).toEqual([1, 2, 3]);
});
