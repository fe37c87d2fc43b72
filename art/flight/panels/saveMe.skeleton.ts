/*
 * Builds the board that offers to continue a flight for coins, and separately a dial that runs out
 * beside such an offer. The board and its two buttons hang on one bone, while the digits of the
 * countdown hang outside it. That lets the countdown shrink the whole board away and still show
 * its digits in the same skeleton. The dial is a ring of ticks that fade one after the other.
 */
import { piece } from "../../gui/piece.ts";
import { clicked, pushButton } from "../../gui/pressable.ts";
import { onScreen } from "../../gui/screen.ts";
import { heading, label } from "../../hud/resultBoard.ts";
import { coin } from "../../paint/coin.ts";
import { countSign } from "../../paint/count.ts";
import { word } from "../../paint/letters.ts";
import { TURN } from "../../paint/maths.ts";
import { board, rimmed, textField, UI } from "../../paint/panels.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { type Animation, playSound, type Slot, skeleton } from "../../workshop.ts";

/**
 * Both `screen` and `digit` get their values from `onScreen` with this number, so the board and
 * the digits stay in the same proportion.
 */
const DRAWN_AT = 0.5;
const [WIDTH, HEIGHT] = [520, 400];

const { ribbon, title } = heading("SAVE ME!", UI.red, "gold");

// Both buttons have the same size, so that new players don't take the expensive one for the only way to continue.
const KEY = [430, 92] as const;

/**
 * The buttons are 110 apart and 92 high, which leaves a gap of 18 between them.
 */
const pay = pushButton({
  name: "pay",
  box: "cost",
  place: [0, 14, ...KEY],
  on: "screen",
  colour: UI.green,
  // The label says what the coins buy. The game writes the price behind it.
  label(brush) {
    // Starts 23 inside the left edge of the button, which lies at -215.
    word(brush, "FLY ON", -192, 1, 50, { align: "left", from: "middle" });
    // Leaves the right part of the cap free for the `coin` bone, which sits at 134.
    brush.at(34, 0, 0, 1.25, () => coin(brush, 24));
  },
});
const decline = pushButton({
  name: "decline",
  box: "back",
  place: [0, 124, ...KEY],
  on: "screen",
  colour: UI.gold,
  // `label` returns a painter, which is called here inside the scaled drawing so that icon and
  // words shrink together.
  label: (brush) => brush.at(0, 0, 0, 0.92, () => label("END FLIGHT", "door")(brush)),
});

/**
 * Scales the panel to nothing. Everything on `screen` goes with it, since `screen` hangs on
 * `panel`. The countdown repeats this pose at its end, so the board stays away until then.
 */
const GONE = { bones: { panel: { scale: 0 } } };
/**
 * Must stay above 0.26, or the keys of a digit would no longer be in order. The digit "2" comes at
 * 0.7, lands at 0.84, rests at 0.94, begins to fade at 1.24 and is gone at 1.38, shortly before
 * the next one.
 */
const SECOND = 0.7;
/**
 * The texts are also the names of the parts that the `show` track picks.
 */
const DIGITS = ["3", "2", "1"] as const;

/** Counts down from three before the flight continues. */
const countdown: Animation = {
  length: 3 * SECOND,
  poses: [
    [0, {}],
    [0.16, GONE, "in"],
    [3 * SECOND, GONE],
  ],
  bones: {
    digit: {
      scale: DIGITS.flatMap((_, i) => [
        [i * SECOND, 2.2, 2.2, "step"] as const,
        [i * SECOND + 0.14, 0.92, 0.92, "in"] as const,
        [i * SECOND + 0.24, 1, 1] as const,
        [(i + 1) * SECOND - 0.02, 1.3, 1.3, "in"] as const,
      ]),
    },
  },
  slots: {
    digit: {
      show: DIGITS.map((name, i) => [i * SECOND, name]),
      alpha: DIGITS.flatMap((_, i) => [
        [i * SECOND, 0, "step"] as const,
        [i * SECOND + 0.1, 1] as const,
        [(i + 1) * SECOND - 0.16, 1] as const,
        [(i + 1) * SECOND - 0.02, 0] as const,
      ]),
    },
  },
  events: DIGITS.map((_, i) => [i * SECOND + 0.1, playSound("audio/sounds/count", { volume: 0.7 })]),
};

/**
 * The digit slot shows nothing until `countdown` runs. `coin_enter` and `coin_idle` have a length
 * but no tracks, and they have to stay because `needs` lists them.
 */
export const saveMe = skeleton("Images/GUI/SaveMeScreen", {
  bones: {
    panel: { y: 60 },
    screen: { on: "panel", ...onScreen(DRAWN_AT) },
    heading: { on: "screen", y: -HEIGHT / 2 },
    candies: { on: "screen", x: 18, y: -98 },
    ...pay.bones,
    ...decline.bones,
    coin: { on: "payCap", x: 134, scaleX: 1.6, scaleY: 1.6 },
    digit: { ...onScreen(DRAWN_AT) },
  },
  slots: [
    {
      name: "panel",
      bone: "screen",
      picture: piece(WIDTH + 60, HEIGHT + 60, (brush) => {
        board(brush, -WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT);
        textField(brush, plaque(0, -98, 240, 54, 27));
        // Lies over the left end of the field, so that the number at the `candies` bone has its
        // room to the right.
        brush.at(-82, -98, 0, 0.8, () => coin(brush, 24));
      }),
    },
    { name: "ribbon", bone: "heading", picture: ribbon },
    { name: "title", bone: "heading", picture: title },
    ...pay.slots,
    ...decline.slots,
    {
      name: "digit",
      show: null,
      parts: Object.fromEntries(
        DIGITS.map((text) => [text, { picture: piece(340, 240, (brush) => countSign(brush, text)) }]),
      ),
    },
  ],
  animations: {
    coin_enter: { length: 0.3 },
    coin_idle: { length: 1, loop: true },
    coin_pressed: clicked("pay", 0.24),
    coin_close: clicked("decline", 0.24),
    countdown,
  },
  needs: {
    animations: ["coin_enter", "coin_idle", "coin_pressed", "coin_close", "countdown"],
    bones: ["coin", "candies"],
    boxes: ["cost", "back"],
  },
});

/**
 * The fading of the ticks is computed from this time. The sound comes 2 seconds before the end, at
 * 6, which is where the share of the first red tick begins.
 */
const SECONDS = 8;
/**
 * Each tick stands for 8 / 12 of a second. Tick 0 fades from 0.27 to 0.6, and the last one is gone
 * at 7.93, just before the end.
 */
const TICKS = 12;

/** A dial that runs out, step by step. */
export const timer = skeleton("Images/GUI/saveMeTimer", {
  bones: { hand: {} },
  slots: [
    {
      name: "dial",
      picture: piece(150, 150, (brush) => {
        rimmed(brush, oval(0, 0, 52), 4.5);
        brush.form(oval(0, 0, 52), { fill: UI.night, depth: 6, line: 0 });
      }),
    },
    ...Array.from({ length: TICKS }, (_, i): Slot => {
      // A quarter turn is taken off, because angle 0 points to the right. So tick 0 begins at the
      // top, tick 3 at the right, and they run clockwise, as y grows downwards.
      const [from, to] = [i, i + 1].map((at) => (at / TICKS) * TURN - TURN / 4) as [number, number];
      // Gives a point on the circle as text for a path.
      const on = (angle: number, reach: number) => `${Math.cos(angle) * reach} ${Math.sin(angle) * reach}`;
      // The corners are pulled in by a larger angle at radius 20 than at radius 44. The gap
      // between two ticks thus has nearly the same width inside and outside, about 2 and 2.6.
      return {
        name: `tick${i}`,
        bone: "root",
        picture: piece(110, 110, (brush) =>
          brush.soft(
            path(`M${on(from + 0.05, 20)}L${on(from + 0.03, 44)}L${on(to - 0.03, 44)}L${on(to - 0.05, 20)}Z`),
            i < TICKS - 3 ? UI.gold : UI.red,
          ),
        ),
      };
    }),
  ],
  animations: {
    timer: {
      length: SECONDS,
      slots: Object.fromEntries(
        Array.from({ length: TICKS }, (_, i) => [
          `tick${i}`,
          {
            alpha: [
              [0, 1],
              [((i + 0.4) / TICKS) * SECONDS, 1],
              [((i + 0.9) / TICKS) * SECONDS, 0],
            ],
          },
        ]),
      ),
      events: [[SECONDS - 2, playSound("audio/sounds/count", { volume: 0.5 })]],
    },
  },
  needs: { animations: ["timer"] },
});
