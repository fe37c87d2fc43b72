/*
 * Describes one character's portrait as data and hands it all to `portraitSkeleton`. An act or
 * scene lists moments in seconds with the changes to the pose at each, and an `also` function adds
 * motion that is easier to calculate than to list, such as waving, rubbing or circling stars. Arm
 * poses are made once near the top and reused, so that movements start and end in the same place.
 * The names of hands, eyes, mouths and props in the keys have to match the tables given to the
 * skeleton at the end.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { clamp, item, TURN } from "../../paint/maths.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { WIMBREL } from "../faces/wimbrel.ts";
import type { Act } from "./acting.ts";
import { armsOf, both, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { heroArm, heroBody, scarfEnd, TEAL } from "./heroBody.ts";
import { BEHIND, during, glints, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import { blended, type Change, type Pose } from "./Pose.ts";
import { cloud, dizzyStar, drop, rain, trophy } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging } from "./wear.ts";
import { folded, grip, openWing } from "./wings.ts";

/**
 * The arm poses are worked out from this height and the skeleton gets the same number, so the
 * hands meet their targets only while both use it.
 */
const SHOULDERS = 74;
/**
 * Takes the name of a hand first and then the point to reach, x before y, as the circle in
 * `polishing` shows.
 */
const arm = armsOf(SHOULDERS);

/**
 * Five lines run out from (-4, -2), and two short ones cross between them. The picture hangs on
 * the hat, so it moves along when the hat slips.
 */
const crack = (brush: Brush) =>
  brush.line(
    path("M-4 -2L-16 -20M-4 -2L14 -18M-4 -2L20 6M-4 -2L4 20M-4 -2L-24 8M-10 -11L2 -12M8 2L5 11"),
    "#ffffff",
    2.6,
    0.95,
  );

/**
 * Two strips cross at nearly a right angle: 0.5 and -1.05 are 1.55 radians apart. The second lies
 * over the first and brings its own pad, so the pad stays visible in the middle.
 */
function plaster(brush: Brush): void {
  for (const turn of [0.5, -1.05])
    brush.at(0, 0, turn, 1, () => {
      brush.form(plaque(0, 0, 50, 18, 9), { fill: "#ffe3c0", depth: 5, line: 2.4, lineColour: "#a86a48" });
      brush.soft(plaque(0, 0, 14, 16, 1), "#f5c39a", 1, 0.4);
    });
}

/** The cup on the spread wing. The smallest feathers close round its stem. */
function heldCup(brush: Brush): void {
  // The cup comes first, so that the feathers lie in front of it.
  trophy(brush);
  grip(brush);
}

const down = { lift: 10, bend: 30, long: 1, wrist: 0, hand: "folded" };
/**
 * `reach` gives the arm for a point, and the wrist and the hand are added here. They stand after
 * the spread, so these values hold.
 */
const onHip = { ...reach(SHOULDERS, 112, 262), wrist: 0, hand: "folded" };
/**
 * The hand is the open wing, not `grip`, because the picture of the held cup already contains the
 * closed feathers.
 */
const cupUp = arm("open", 176, 36, "down", 176);
/**
 * A key of `waiting` reads `lift` from this pose to lower the arm by 8, so it must stay a plain
 * arm with its own numbers.
 */
const waving = { ...reach(SHOULDERS, 160, 66, "down"), wrist: 0, hand: "open" };

/** Waves to us until his goggles slip. */
const waiting: Act = {
  length: 7.5,
  blinks: [1.5, 6.6],
  keys: [
    [0, { left: waving, right: onHip }],
    [2.6, {}],
    [2.74, { hat: -74, nod: -0.4, mouth: "small", left: { ...waving, lift: waving.lift - 8 } }, "in"],
    [2.9, { neck: -7, hat: -71 }, "out"],
    [3.1, { neck: 0 }],
    [3.45, { tilt: -8, turn: -0.5 }],
    [3.8, { tilt: 9, turn: 0.5 }],
    [4.2, { tilt: 0, turn: 0, neck: -12, nod: -1 }],
    [4.36, { neck: 12, nod: 1, tilt: -5, hat: 34, hatTurn: -8, mouth: "open", eyes: "happy" }, "out"],
    [4.62, { hat: -3, hatTurn: 0, neck: 2 }, "in"],
    [4.8, { hat: 0, neck: 0, nod: 0, tilt: 0 }],
    [5.4, { left: waving }],
    [5.5, { eyes: "open" }],
  ],
  // The wave is added to the pose from the keys instead of replacing it. At a `wave` of 1 the arm
  // lifts by 5 more, the wrist turns by 17 and the head tilts by 1.5; at 0 the keyed pose is left
  // as it is.
  also(seconds, pose) {
    // The 7.5 repeats the length of the act, so change both together. The second factor stills the
    // wave while the goggles slip and are put back.
    const wave = swing(seconds, 14, 7.5) * (1 - during(seconds, 2.5, 5.2, 0.3));
    return {
      left: { ...pose.left, lift: pose.left.lift + 5 * wave, wrist: pose.left.wrist + 17 * wave },
      tilt: pose.tilt + 1.5 * wave,
    };
  },
};

/**
 * The two ends of a wing beat: the target moves from y = 26 down to 204 and the hand turns with
 * it. The entrances switch between them key by key, and the idle of `first` blends them.
 */
const [WING_UP, WING_DOWN] = [arm("open", 156, 26, "down", 170), arm("open", 146, 204, "down", 56)];

/** His free wing is spread below the beak, like a showman's arm. */
const showing = arm("open", 142, 196, "down", 84);

const first: Scene = {
  // He flies up, and lands with the cup.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, mouth: "open", eyes: "happy" }],
      [0.42, both(WING_UP)],
      [0.62, { up: -60, height: 1.1, ...both(WING_DOWN) }, "out"],
      [0.76, { up: -84, height: 1, ...both(WING_UP) }],
      [0.92, { up: 40, height: 1.06, ...both(WING_DOWN) }, "out"],
      [1.06, { up: 34, height: 1, left: cupUp, right: WING_UP, x: 12, props: CUP }],
      ...landing(1.22),
      [1.8, { right: showing }],
    ],
  },
  // He takes off for joy, but with only one free wing he hangs askew.
  idle: {
    length: 4.8,
    blinks: [3.5],
    keys: [
      [0.25, { height: 0.9, neck: -5, right: WING_UP }],
      [0.7, { up: 36, x: 14, height: 1.02, neck: 2 }, "out"],
      [1.4, { up: 44, x: 14, lean: -7, tilt: -3 }],
      [1.9, { up: 30, x: 26, lean: -10, eyes: "open" }],
      [2.1, { up: 36, x: 8, lean: 0, tilt: 6 }, "out"],
      ...landing(2.3),
      [3, { turn: -1, tilt: -11, x: 12, mouth: "small", right: showing }],
      [3.8, {}],
      [
        4.05,
        { turn: 0, tilt: 3, eyes: "happy", mouth: "open", left: arm("open", 168, 10, "down", 174) },
        "overshoot",
      ],
    ],
    // Only the right wing beats, since the left one holds the cup. The result is a list because
    // the glints are a change of their own.
    also(seconds, pose) {
      // A swing from -1 to 1 becomes a beat from 1 to 0, and `during` limits it to the time around
      // the flight. He rises by up to 10 as the wing goes down. Halfway, at 0.5, the sine is 1 and
      // the wing shrinks to 0.6 of its length; at both ends of the beat it is full length.
      const beat = (0.5 - 0.5 * swing(seconds, 18, 4.8, 0.25)) * during(seconds, 0.2, 2.4);
      return [
        {
          up: pose.up + 10 * beat,
          right: {
            ...blended(pose.right, WING_DOWN, beat),
            long: pose.right.long * (1 - 0.4 * Math.sin(beat * Math.PI)),
          },
        },
        glints(seconds, [3.1, 4.2]),
      ];
    },
  },
};

/** The tip of his wing goes round on the medal. `turns` is how many rounds it has made. */
const polishing = (turns: number) =>
  arm("grip", 26 + 13 * Math.cos(turns * TURN), 204 + 11 * Math.sin(turns * TURN), "out");
/**
 * Silver is held out with both wings in this pose, and `failed` uses it for the left wing when he
 * takes heart.
 */
const presenting = arm("open", 156, 150, "down", 140);

/** Well polished, silver shines like gold. */
const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, ...both(WING_UP), props: SILVER }],
      [0.42, {}],
      [0.7, { up: 38, height: 1.05, ...both(WING_DOWN) }, "out"],
      [0.8, { up: 32, ...both(WING_UP) }],
      ...landing(0.96),
      [
        1.6,
        {
          nod: -1,
          neck: -10,
          tilt: 10,
          lean: 3,
          eyes: "down",
          mouth: "small",
          left: polishing(0),
          right: onHip,
        },
      ],
    ],
  },
  idle: {
    length: 4.6,
    blinks: [3.7],
    keys: [
      [1.3, {}],
      [1.45, { height: 0.93 }],
      [
        1.75,
        {
          height: 1.06,
          lean: -5,
          tilt: -9,
          neck: 10,
          nod: 0.8,
          left: presenting,
          right: presenting,
          eyes: "happy",
          mouth: "open",
        },
        "overshoot",
      ],
      [2.5, { lean: 4, tilt: 3 }],
      [3.2, { lean: -3, tilt: -6 }],
      // There is still a speck on it.
      [3.45, { height: 1, lean: 3, tilt: 12, neck: -12, nod: -1, eyes: "down", mouth: "small" }, "out"],
      [3.9, {}],
      [4.2, { left: polishing(0), right: onHip }],
    ],
    also(seconds, pose) {
      // 1 while he rubs, 0 while he holds the medal out. The key at 4.2 brings the wing back to
      // `polishing(0)` before the rubbing has fully returned, so the blend has little distance to
      // cover.
      const rubs = 1 - during(seconds, 1.2, 4.4, 0.15);
      // 18 whole rounds in the 4.6 seconds of the idle, so the wing ends where it began and the
      // loop shows no jump. At 1.15 seconds this is 4.5 rounds: the cosine is -1 and the wing tip
      // is at x = 26 - 13 = 13.
      const turns = (seconds / 4.6) * 18;
      return [
        { left: blended(pose.left, polishing(turns), rubs), x: pose.x + 3 * rubs * Math.sin(turns * TURN) },
        glints(seconds, [1.7, 2.3, 2.8], "shine"),
      ];
    },
  },
};

/**
 * The entrance ends with this arm and the idle returns to it at 4.05, which joins the loop.
 */
const saluting = arm("folded", 150, 14, "down", 226);
/**
 * Each name is both a prop of the skeleton and a key in the changes of `third`. The position in
 * the list sets where a star is on its round.
 */
const STARS = ["star1", "star2", "star3"] as const;

/** He salutes, so smartly that he sees stars. */
const third: Scene = {
  // He marches up a flight of steps.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, mouth: "small", nod: 0.5, props: BRONZE }],
      [0.4, {}],
      [0.56, { up: -230, lean: -6 }, "overshoot"],
      [0.66, {}],
      [0.82, { up: -110, lean: 6 }, "overshoot"],
      [0.92, {}],
      [1.08, { up: 0, lean: 0 }, "overshoot"],
      [1.25, { neck: 9, height: 1.04 }],
      [1.45, { left: saluting, lean: -2 }, "overshoot"],
    ],
  },
  idle: {
    length: 5,
    blinks: [0.4],
    keys: [
      [0.7, {}],
      [1.15, { left: arm("folded", 200, 110, "down", 120), lean: -6, height: 1.07, eyes: "happy" }],
      [1.25, { left: arm("folded", 128, 8, "down", 232), lean: 0 }, "in"],
      [
        1.36,
        { tilt: 22, lean: 8, hat: 26, hatTurn: 14, eyes: "pressed", mouth: "open", height: 0.96 },
        "out",
      ],
      [1.7, { tilt: 0, lean: 0, hat: -10, hatTurn: 5, neck: -2, left: down, eyes: "dazed" }],
      [3.3, {}],
      [3.4, { turn: -1, tilt: -9, eyes: "pressed", mouth: "small" }],
      [3.5, { turn: 1, tilt: 9, hat: 12, hatTurn: -6 }],
      [3.6, { turn: -1, tilt: -7 }],
      [3.75, { turn: 0, tilt: 0, hat: 0, hatTurn: 0 }],
      [4.05, { left: saluting, neck: 9, height: 1.04, eyes: "happy", mouth: "open" }, "overshoot"],
      [4.7, {}],
    ],
    also(seconds, pose) {
      // Fades everything below in and out. At 0 the stars have size 0 and the body does not sway.
      const dizzy = during(seconds, 1.3, 3.5, 0.25);
      // `shift` is a part of a full round. Stars a third apart stay evenly spaced, and a quarter
      // between x and y turns the swing into an ellipse, 124 to each side and 24 up and down.
      const round = (shift: number) => swing(seconds, 5, 5, shift) * dizzy;
      // Size and height share one phase, so a star looks nearer when it is low: at full strength
      // it has size 1.25 at y = 24 and 0.75 at y = -24.
      const stars = STARS.map((name, i) => ({
        props: {
          [name]: {
            size: dizzy + 0.25 * round(i / 3 + 0.25),
            x: 124 * round(i / 3),
            y: 24 * round(i / 3 + 0.25),
            turn: 40 * round(i / 3),
          },
        },
      }));
      // Lean and tilt build on the keys, but `up` is set outright. That fits because the entrance
      // ends with `up` at 0 and no key of this idle names it.
      return [
        { lean: pose.lean + 7 * round(0), tilt: pose.tilt + 8 * round(-0.2), up: 7 * round(0.25) },
        ...stars,
      ];
    },
  },
};

/**
 * These are the names of the rain's looks in the skeleton. `raining` changes them twelve times a
 * second, and the 0.01 keeps a time that falls just short of a whole step from showing the
 * previous look. The index reaches 84 by the end of the idle, so `item` has to bring it back into
 * the list. The rain fades with the cloud's distance: at x = 20 its alpha is 0.5, and from 40 on
 * it is gone.
 */
const RAIN = ["a", "b", "c"] as const;
/** Puts the rain below the cloud. It only shows while the cloud is over him. */
const raining = (seconds: number, { props }: Pose): Change<Pose> => ({
  props: {
    rain: {
      ...(props.cloud ?? {}),
      look: item(RAIN, Math.floor(seconds * 12 + 0.01)),
      alpha: clamp(1 - Math.abs(props.cloud?.x ?? 0) / 40),
    },
  },
});

/** A cloud has singled him out. */
const failed: Scene = {
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          left: down,
          right: down,
          wind: 0,
          nod: -0.6,
          eyes: "sad",
          mouth: "sad",
          hat: -5,
          hatTurn: 5,
          props: { crack: { size: 1 }, plaster: { size: 1 }, cloud: { x: -400, y: 20 } },
        },
      ],
      [0.5, {}],
      [1.2, { up: -30, tilt: -5, props: { cloud: { size: 0.9 } } }, "out"],
      [1.9, { props: { cloud: { x: 0, y: 0 } } }, "overshoot"],
      [2.1, { neck: -8, tilt: -7 }],
    ],
    also: raining,
  },
  // It moves on, he takes heart, it comes back.
  idle: {
    length: 7,
    blinks: [1.2],
    keys: [
      [0.9, { height: 1.02, neck: 0, tilt: -2 }],
      [1.7, { height: 0.95, neck: -10, tilt: -9 }],
      [2, { props: { drop: { size: 0.9 } } }],
      [2.6, { props: { drop: { y: 50 } } }, "in"],
      [2.7, { props: { drop: { size: 0 } } }],
      [2.8, {}],
      [3.7, { props: { cloud: { x: 164, y: 26 } } }],
      [3.9, { eyes: "open", nod: 0.8, height: 1, neck: 2, tilt: 6, turn: 0.6, left: presenting }],
      [
        4.5,
        {
          mouth: "open",
          eyes: "happy",
          neck: 8,
          nod: 0.3,
          turn: 0,
          up: -14,
          lean: -5,
          wind: 1,
          ...both(WING_UP),
        },
        "overshoot",
      ],
      [5.1, {}],
      [5.5, { props: { cloud: { x: 0, y: 0 } } }, "overshoot"],
      [5.65, { eyes: "open", mouth: "small", neck: -10, tilt: 0, lean: 0, height: 0.92, wind: 0 }, "out"],
      [6, {}],
      [6.7, { eyes: "sad", mouth: "sad", left: down, right: down, up: -30 }],
    ],
    also: raining,
  },
};

/**
 * The folded feathers are painted pointing up, so `hanging` turns them for a lowered arm. Cloud
 * and rain share the same bone and the same y, which is why `raining` can copy the cloud's change
 * and keep the two together. The looks of the cup are replaced by `heldCup`, which adds the
 * feathers round the stem.
 */
export const portrait = portraitSkeleton(1, {
  colour: "#f5402f",
  face: WIMBREL,
  beaked: true,
  body: heroBody,
  shoulders: SHOULDERS,
  roundShoulders: true,
  farArms: ["right"],
  arm: heroArm,
  hands: {
    folded: { paint: hanging(folded), under: true },
    open: { paint: openWing, raised: true, under: true },
    grip: { paint: grip, raised: true },
  },
  ribbons: {
    scarfLow: {
      root: [52, 112],
      length: 84,
      turn: -66,
      layer: "neck",
      shift: 0.3,
      paint: scarfEnd(84, darker(TEAL, 0.25)),
    },
    scarf: { root: [56, 110], length: 104, turn: -80, layer: "neck", paint: scarfEnd(104, TEAL) },
  },
  eyes: {
    open: { look: [0.15, 0.03], smile: 0.62 },
    blink: { closed: "sleeping" },
    happy: { closed: "laughing" },
    down: { look: [-0.12, 0.3], open: 0.62, smile: 0.2 },
    pressed: { closed: "pressed" },
    dazed: { left: { look: [0.3, -0.25], smile: 0 }, right: { look: [-0.25, 0.2], open: 0.6, smile: 0 } },
    sad: { slant: -0.6, open: 0.75, smile: 0, look: [0.1, 0.2], wet: 0.6 },
  },
  mouths: ["open", "small", "sad"],
  props: {
    ...awards("#f5402f", { y: 24, looks: { cup: heldCup } }),
    knot: {
      on: "body",
      x: 56,
      y: 112,
      layer: "body",
      looks: { knot: (brush) => brush.form(oval(0, 0, 19, 18), { fill: lighter(TEAL, 0.1), depth: 12 }) },
    },
    cloud: { on: "figure", y: -166, layer: "front", looks: { cloud }, inked: false },
    rain: {
      on: "figure",
      y: -166,
      layer: "front",
      looks: { a: rain(0), b: rain(1), c: rain(2) },
      inked: false,
    },
    ...Object.fromEntries(
      STARS.map((name) => [name, { on: "head", y: -128, layer: "front", looks: { dizzyStar } } as const]),
    ),
    crack: { on: "hat", x: -18, y: -78, layer: "head", looks: { crack }, inked: false },
    plaster: { on: "head", x: -84, y: -16, layer: "head", looks: { plaster } },
    drop: { on: "head", x: -44, y: 36, layer: "head", looks: { drop } },
  },
  rest: { mouth: "open" },
  waiting,
  first,
  second,
  third,
  failed,
});
