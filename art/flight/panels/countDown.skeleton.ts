/*
 * Builds the countdown as one animation out of four equal spans of time, one for each text. For
 * every text, `shout` makes the tracks of a number and of the burst behind it, all shifted to that
 * text's own span. The results are merged into one set of tracks, which works because the names of
 * bones and slots contain the text and so never collide.
 */
import { piece } from "../../gui/piece.ts";
import { type COUNT, countBurst, countWord } from "../../paint/count.ts";
import { type Animation, playSound, type Slot, skeleton } from "../../workshop.ts";

/**
 * The order here is the order on screen. Each text also serves as the name of a bone, a slot and a
 * picture, so the entries must differ from one another.
 */
const SHOUTS = ["3", "2", "1", "GO!"] as const satisfies readonly (keyof typeof COUNT)[];
/**
 * Must stay above 0.26, because `shout` places its third scale key 0.26 after the start and the
 * last one at the end of the span.
 */
const SECOND = 0.75;
const END = SHOUTS.length * SECOND;

/**
 * Without a density the key is left out altogether, so `piece` doesn't receive an undefined one.
 */
const counted = (text: keyof typeof COUNT, draw: typeof countWord, density?: number) =>
  piece(text === "GO!" ? 560 : 350, 250, (brush) => draw(brush, text), { ...(density && { density }) });

/** A number that falls onto its burst and then makes room for the next one. */
const shout = (text: string, i: number): Animation => {
  // The text "1" has index 2 and gets the span from 1.5 to 2.25.
  const [start, end] = [i * SECOND, (i + 1) * SECOND];
  const shown = {
    show: [
      [start, text],
      [end, null],
    ],
    alpha: [
      [start, 0],
      [start + 0.06, 1],
      [end - 0.14, 1],
      [end - 0.01, 0, "in"],
    ],
  } as const;
  return {
    bones: {
      [`burst${text}`]: {
        scale: [
          [start, 0.3, 0.3, "step"],
          [start + 0.12, 1.14, 1.14, "out"],
          [start + 0.26, 1, 1],
          [end, 1.5, 1.5, "in"],
        ],
      },
      [text]: {
        scale: [
          [start, 2.6, 2.6, "step"],
          [start + 0.12, 0.86, 0.86, "in"],
          [start + 0.26, 1, 1],
          [end, 1.7, 1.7, "in"],
        ],
      },
    },
    slots: {
      [text]: shown,
      [`burst${text}`]: { ...shown, show: [[start, `burst${text}`], shown.show[1]] },
    },
  };
};

const shouts = SHOUTS.map(shout);

/** The countdown at the start of a flight. It appears over the plane that flies in. */
export const countDown = skeleton("Images/GUITarmacDash/Countdown", {
  bones: Object.assign(
    { sign: { y: -96 } },
    ...SHOUTS.map((text) => ({ [`burst${text}`]: { on: "sign" }, [text]: { on: "sign" } })),
  ),
  slots: SHOUTS.flatMap((text): Slot[] => [
    { name: `burst${text}`, hidden: true, picture: counted(text, countBurst, 1) },
    { name: text, hidden: true, picture: counted(text, countWord) },
  ]),
  animations: {
    countdown: {
      length: END,
      bones: Object.assign({}, ...shouts.map(({ bones }) => bones)),
      slots: Object.assign({}, ...shouts.map(({ slots }) => slots)),
      events: SHOUTS.map((text, i) => [
        i * SECOND + 0.1,
        playSound(`audio/sounds/${text === "GO!" ? "go" : "count"}`),
      ]),
    },
  },
  needs: { animations: ["countdown"] },
});
