/*
 * Supplies bones, slots and animations for a row of three medals, which another skeleton mixes
 * into its own. Each medal has a bone for its picture and, on that, a second one for its number,
 * so the number grows together with the medal. They pop up from left to right, and then the middle
 * one beats.
 */
import { piece } from "../../gui/piece.ts";
import { beating } from "../../gui/pressable.ts";
import type { Brush } from "../../paint/Brush.ts";
import { word } from "../../paint/letters.ts";
import { medal, UI } from "../../paint/panels.ts";
import type { Animation, Bone, Slot } from "../../workshop.ts";

/**
 * `size` is the scale of the number's bone, while the other values describe the painted medal.
 */
const SMALL = { radius: 48, ring: "#aab6e0", face: "#7a5ff0", size: 1.1 } as const;

/** The three medals and their captions. The game writes the numbers into their middles. */
const MEDALS = {
  grade: { x: -180, words: "GRADE", ...SMALL },
  waves: { x: 0, words: "", radius: 62, ring: UI.gold, face: UI.blue, size: 1.5 },
  best: { x: 180, words: "BEST", ...SMALL },
} as const;
/**
 * The order sets the delay with which the medals appear.
 */
const entries = Object.entries(MEDALS);
/**
 * The plain name is kept for the bone of the number, so `grade` hangs on `gradeMedal`. The idle
 * animation writes out `wavesMedal` and has to follow a change here.
 */
const medalOf = (name: string) => `${name}Medal`;

/**
 * Both are heights in the skeleton, but captions are painted from the middle of a medal. The
 * caption therefore goes 53 + 34 = 87 below it.
 */
const [MIDDLE, CAPTION] = [-34, 53];
/**
 * The medals start at 0, 0.14 and 0.28. The last one has its full size at 0.58, before the end at
 * 0.72.
 */
const STEP = 0.14;

const caption = (brush: Brush, words: string) =>
  word(brush, words, 0, CAPTION - MIDDLE, 28, { from: "middle" });
/**
 * Uses the same picture size and the same bone as the middle medal, so this caption lines up with
 * the ones beside it. As a slot of its own it can change between waves and bosses.
 */
const beaten = (words: string) => ({ picture: piece(260, 230, (brush) => caption(brush, words)) });

/**
 * Medals for flights without an end, which can't be lost. They appear in the place of the stars and show how far the
 * player came.
 */
export const waveMedals = {
  bones: Object.fromEntries(
    entries.flatMap(([name, { x, size }]): [string, Bone][] => [
      [medalOf(name), { x, y: MIDDLE }],
      [name, { on: medalOf(name), scaleX: size, scaleY: size }],
    ]),
  ),
  slots: [
    ...entries.map(
      ([name, { words, ...look }]): Slot => ({
        name: medalOf(name),
        hidden: true,
        picture: piece(260, 230, (brush) => {
          medal(brush, 0, 0, look.radius, look);
          caption(brush, words);
        }),
      }),
    ),
    {
      name: "beaten",
      bone: medalOf("waves"),
      setByCode: true,
      show: null,
      parts: { waves: beaten("WAVES BEATEN"), bosses: beaten("BOSSES BEATEN") },
    } satisfies Slot,
  ],
  animations: {
    waves: {
      length: STEP * 3 + 0.3,
      bones: Object.fromEntries(
        entries.map(([name], i) => [
          medalOf(name),
          {
            scale: [
              [0, 0, 0],
              [i * STEP, 0, 0, "step"],
              [i * STEP + 0.3, 1, 1, "overshoot"],
            ],
          },
        ]),
      ),
      slots: Object.fromEntries(entries.map(([name]) => [medalOf(name), { show: [[0, medalOf(name)]] }])),
    },
    wavesIdle: { length: 2.4, loop: true, overlay: true, bones: { wavesMedal: beating(2.4, 1, 1.05) } },
  },
  needs: Object.keys(MEDALS),
} satisfies { animations: Readonly<Record<string, Animation>>; [key: string]: unknown };
