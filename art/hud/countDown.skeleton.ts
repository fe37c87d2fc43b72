/*
 * Builds the count-down before a race: lamps swing in from above and a sentence from below, while
 * three numbers and "GO!" follow each other in the middle. SHOUTS sets the pace, since each shout
 * lasts until the next one begins and also lights the lamps and starts a sound. Small functions
 * turn these times into tracks for bones and slots, which are then merged by name into one
 * animation. So a part's slot, bone and tracks must agree on its name, and two sets of tracks must
 * not use the same one.
 */
import { piece } from "../gui/piece.ts";
import { at, onScreen } from "../gui/screen.ts";
import type { Brush } from "../paint/Brush.ts";
import { TASKS } from "../paint/badges.ts";
import { darker, lighter } from "../paint/colour.ts";
import { countBurst, countWord } from "../paint/count.ts";
import { medal, plate, slab } from "../paint/panels.ts";
import { box, oval } from "../paint/shapes.ts";
import {
  type Animation,
  type Bone,
  type BoneTracks,
  playSound,
  type Slot,
  type SlotTracks,
  skeleton,
} from "../workshop.ts";
import { COUNT_DOWN } from "./race.ts";

/** The game draws the skeleton at this scale. */
const DRAWN_AT = 0.5;

/**
 * The lamps' change to green, the departure of lamps and sentence, and the choice of the sound
 * depend on this time too, so they move along with the last shout.
 */
const GO = 3.2;
/** When each shout begins, in seconds. The race starts at the very end, just after "GO!". */
const SHOUTS = [
  { text: "3", time: 0.62 },
  { text: "2", time: 1.48 },
  { text: "1", time: 2.34 },
  { text: "GO!", time: GO },
] as const;

/** The plate for the sentence that explains the race's task. The game writes it. */
const sentence = piece(700, 130, (brush) => {
  // The plate runs from -290 to 320, so the medal, centred at -286, covers its left end.
  plate(brush, slab(-290, -30, 610, 60, 16));
  medal(brush, -286, 0, 38);
  brush.at(-286, 0, 0, 0.88, () => TASKS.RACE(brush));
});

/**
 * These places serve both the dark lenses painted on the plate and the bones of the lit ones, so a
 * lit lamp covers its dark lens exactly. With a radius of 24, neighbours are 20 apart.
 */
const LAMPS = [-68, 0, 68] as const;

const lens = (brush: Brush, x: number, colours: readonly string[], shine: number) => {
  brush.line(oval(x, 0, 24), "#120830", 6);
  // The colours run outwards from a bright spot at the upper left. The third one is also the base,
  // so a list must keep its main colour there, as `lit` does.
  brush.form(oval(x, 0, 24), {
    fill: { radial: [x - 7, -8, 2, x, 0, 25], stops: colours },
    base: colours[2] ?? "#43357a",
    depth: 8,
    line: 0,
  });
  brush.soft(oval(x - 8, -10, 6, 3.6, -0.5), "#ffffff", shine, 0.5);
};

const lights = piece(280, 130, (brush) => {
  plate(brush, box(-112, -33, 224, 66, 33), { top: "#3a2a6a", low: "#1d1240" });
  for (const x of LAMPS) lens(brush, x, ["#7a6ab0", "#43357a", "#2a1f55"], 0.45);
});

const lit = (colour: string) =>
  piece(130, 130, (brush) => {
    // The glow goes first, because it reaches beyond the lens, whose radius is 24, and must lie
    // behind it.
    brush.soft(oval(0, 0, 40), colour, 0.8, 9);
    lens(brush, 0, ["#ffffff", lighter(colour, 0.45), colour, darker(colour, 0.2)], 0.95);
  });
const [red, green] = [lit("#ff3a2f"), lit("#5fe04a")];

/**
 * Both groups are required, so that the merging below can read them from each set of tracks; a set
 * without slots gives an empty object.
 */
type Tracks = Required<Pick<Animation, "bones" | "slots">>;

const burstOf = (text: string) => `burst${text}`;

/**
 * Each burst comes before its word, so that the word lies on top. "GO!" has more than one
 * character and gets the wider piece.
 */
const shoutSlots = SHOUTS.flatMap(({ text }): Slot[] => {
  const width = text.length > 1 ? 560 : 350;
  return [
    {
      name: burstOf(text),
      hidden: true,
      picture: piece(width, 250, (brush) => countBurst(brush, text), { density: 1 }),
    },
    { name: text, hidden: true, picture: piece(width, 250, (brush) => countWord(brush, text)) },
  ];
});

const shoutBones = Object.fromEntries(
  SHOUTS.flatMap(({ text }): [string, Bone][] => [
    [burstOf(text), { on: "shout" }],
    [text, { on: "shout" }],
  ]),
);

/** A number falls onto its burst from in front of the screen, stays for a moment, and makes room for the next one. */
function shouting(text: string, time: number, end: number): Tracks {
  // Just the last shout ends at COUNT_DOWN. It grows to 1.7 while it fades, whereas the numbers
  // shrink to 0.4.
  const last = end === COUNT_DOWN;
  const leaving = end - 0.13;
  const gone = last ? 1.7 : 0.4;
  // Fades a part in within 0.06 seconds, and out during the last 0.13. "3" fades from 1.35 to
  // 1.48, while "2" already appears at 1.42, so the two overlap briefly.
  const show = (part: string, from: number): SlotTracks => ({
    show: [
      [from, part],
      [end, null],
    ],
    alpha: [
      [from, 0],
      [from + 0.06, 1],
      [leaving, 1],
      [end, 0, "in"],
    ],
  });
  return {
    bones: {
      [burstOf(text)]: {
        rotate: [
          [time, -16],
          [time + 0.3, 0, "overshoot"],
        ],
        scale: [
          [time, 0.3, 0.3],
          [time + 0.12, 1.14, 1.14, "out"],
          [time + 0.26, 1, 1],
          [leaving, 1.03, 1.03, "linear"],
          [end, gone, gone, "in"],
        ],
      },
      [text]: {
        scale: [
          [time - 0.06, 2.6, 2.6],
          [time + 0.06, 0.86, 0.86, "in"],
          [time + 0.18, 1.08, 1.08],
          [time + 0.28, 1, 1],
          [leaving, 1.05, 1.05, "linear"],
          [end, gone, gone, "in"],
        ],
      },
    },
    slots: { [burstOf(text)]: show(burstOf(text), time), [text]: show(text, time - 0.06) },
  };
}

/** Each number switches on one more lamp, and with "GO!" all of them turn green. */
function lamp(i: number): Tracks {
  // Lamps 1 to 3 take the times of "3", "2" and "1": 0.62, 1.48 and 2.34. A lamp without a shout
  // of its own would wait for "GO!".
  const on = SHOUTS[i]?.time ?? GO;
  // "step" holds the old size until the flash begins; without it the lamp would swell slowly
  // beforehand. The third lamp is back at its size at 2.59, well before it flashes again at 3.2,
  // so the keys stay in order.
  const flash = (time: number) =>
    [
      [time, 1.5, 1.5, "step"],
      [time + 0.25, 1, 1, "out"],
    ] as const;
  return {
    bones: { [`lamp${i + 1}`]: { scale: [[0, 1, 1], ...flash(on), ...flash(GO)] } },
    slots: {
      [`lamp${i + 1}`]: {
        show: [
          [on, "red"],
          [GO, "green"],
        ],
      },
    },
  };
}

/** A thing swings in from beyond the edge of the screen, and leaves before the race begins. */
const visiting = (time: number, from: number): BoneTracks => ({
  move: [
    [0, 0, from],
    [time, 0, from],
    [time + 0.42, 0, 0, "overshoot"],
    [GO + 0.14, 0, 0],
    [GO + 0.36, 0, from, "in"],
  ],
});

/**
 * The last shout has no successor and ends at COUNT_DOWN, by which `shouting` recognises it.
 */
const tracks = [
  ...SHOUTS.map(({ text, time }, i) => shouting(text, time, SHOUTS[i + 1]?.time ?? COUNT_DOWN)),
  ...LAMPS.map((_, i) => lamp(i)),
  { bones: { sentence: visiting(0.05, 130), lights: visiting(0.16, -130) }, slots: {} },
];

export const countDown = skeleton("Images/GUI/hud/levelStart", {
  bones: {
    screen: onScreen(DRAWN_AT),
    // Lamps and sentence don't cover the start arch and its letters.
    sentence: { on: "screen", ...at(640, 662) },
    objective: { on: "sentence", x: 22, scaleX: 0.46, scaleY: 0.46 },
    lights: { on: "screen", ...at(640, 62) },
    ...Object.fromEntries(LAMPS.map((x, i) => [`lamp${i + 1}`, { on: "lights", x }])),
    shout: { on: "screen", ...at(640, 284) },
    ...shoutBones,
  },
  slots: [
    { name: "lights", picture: lights },
    ...LAMPS.map(
      (_, i): Slot => ({
        name: `lamp${i + 1}`,
        show: null,
        parts: { red: { picture: red }, green: { picture: green } },
      }),
    ),
    { name: "sentence", picture: sentence },
    ...shoutSlots,
  ],
  animations: {
    countDown: {
      length: COUNT_DOWN,
      bones: Object.assign({}, ...tracks.map(({ bones }) => bones)),
      slots: Object.assign({}, ...tracks.map(({ slots }) => slots)),
      events: SHOUTS.map(({ time }) => [time, playSound(`audio/sounds/${time === GO ? "go" : "count"}`)]),
    },
  },
  needs: { animations: ["countDown"], bones: ["objective"] },
});
