import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { clamp, item, type Point } from "../../paint/maths.ts";
import { curve, oval, path, plaque } from "../../paint/shapes.ts";
import { WIMBREL } from "../faces/wimbrel.ts";
import type { Act } from "./acting.ts";
import { reach } from "./arm.ts";
import { awards } from "./awards.ts";
import { during, glints, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { cloud, drop, rain } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, sleeve, torso, underHead } from "./wear.ts";
import { folded, grip, openWing } from "./wings.ts";

const [BUFF, BROWN, CREAM, TEAL] = ["#f9c581", "#c27a3e", "#fff0cc", "#12bdb4"];
const SHOULDERS = 74;

/** Small bows of light: the tips of feathers. */
function flecks(brush: Brush, places: readonly Point[], colour = CREAM): void {
  for (const [x, y] of places) brush.line(path(`M${x - 8} ${y - 2}q9 9 14 -2`), colour, 3.2, 0.75);
}

function scarf(brush: Brush): void {
  brush.contact(oval(4, 110, 84, 26), 0.4, 10);
  const wrap = curve([
    [-78, 82],
    [0, 96],
    [78, 82],
    [86, 110],
    [44, 128],
    [0, 132],
    [-44, 128],
    [-86, 110],
  ]);
  brush.form(wrap, {
    fill: TEAL,
    depth: 18,
    marks: () => brush.line(path("M-70 112Q-30 104 10 118M-40 126Q20 112 70 104"), darker(TEAL, 0.5), 3, 0.6),
  });
}

/** One end of the scarf, hanging from the knot at (0, 0). */
const scarfEnd = (length: number, colour: string) => (brush: Brush) => {
  const cloth = path(
    `M-13 -4Q0 -10 13 -4L20 ${length * 0.6}L23 ${length}L1 ${length - 15}L-20 ${length + 3}L-18 ${length * 0.6}Z`,
  );
  brush.form(cloth, {
    fill: downwards(cloth, lighter(colour, 0.1), colour),
    base: colour,
    depth: 10,
    marks: () => {
      brush.line(path(`M-30 ${length * 0.28}L30 ${length * 0.2}`), darker(colour, 0.5), 14, 0.4, 4);
      brush.line(path(`M-30 ${length * 0.52}L30 ${length * 0.46}`), lighter(colour, 0.6), 12, 0.4, 4);
      brush.line(path(`M-34 ${length * 0.73}L34 ${length * 0.71}`), CREAM, 8);
    },
  });
};

const crack = (brush: Brush) =>
  brush.line(
    path("M-4 -2L-16 -20M-4 -2L14 -18M-4 -2L20 6M-4 -2L4 20M-4 -2L-24 8M-10 -11L2 -12M8 2L5 11"),
    "#ffffff",
    2.6,
    0.95,
  );

function plaster(brush: Brush): void {
  for (const turn of [0.5, -1.05])
    brush.at(0, 0, turn, 1, () => {
      brush.form(plaque(0, 0, 50, 18, 9), { fill: "#ffe3c0", depth: 5, line: 2.4, lineColour: "#a86a48" });
      brush.soft(plaque(0, 0, 14, 16, 1), "#f5c39a", 1, 0.4);
    });
}

const down = { lift: 10, bend: 30, long: 1, wrist: 0, hand: "folded" };
const onHip = { ...reach(SHOULDERS, 112, 262), wrist: 0, hand: "folded" };
const cupUp = { ...reach(SHOULDERS, 172, 44, "down"), wrist: 4, hand: "grip" };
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
  also(seconds, pose) {
    const wave = swing(seconds, 14, 7.5) * (1 - during(seconds, 2.5, 5.2, 0.3));
    return {
      left: { ...pose.left, lift: pose.left.lift + 5 * wave, wrist: pose.left.wrist + 17 * wave },
      tilt: pose.tilt + 1.5 * wave,
    };
  },
};

const flap = (high: number) => ({
  ...reach(SHOULDERS, high ? 170 : 190, high ? 20 : 190, "down"),
  wrist: high ? -10 : 14,
  hand: "open",
});

const first: Scene = {
  // He flies up, and lands with the cup.
  enter: {
    keys: [
      [0, { up: -480, left: down, right: down, mouth: "open", eyes: "happy" }],
      [0.42, { left: flap(1), right: flap(1) }],
      [0.62, { up: -60, height: 1.12, left: flap(0), right: flap(0) }, "out"],
      [0.76, { up: -84, height: 1, left: flap(1), right: flap(1) }],
      [0.92, { up: 62, height: 1.12, left: flap(0), right: flap(0) }, "out"],
      [1.06, { up: 48, height: 1, left: cupUp, right: flap(1), x: 5, props: { cup: { size: 1 } } }],
      [1.22, { up: 0 }, "in"],
      [1.3, { height: 0.82, neck: -8, hat: -8 }, "out"],
      [1.48, { height: 1.05, up: 6, neck: 3, hat: 8 }],
      [1.66, { height: 1, up: 0, neck: 0, hat: 0 }],
    ],
  },
  idle: {
    length: 4,
    keys: [
      [2, {}],
      [2.2, { turn: -0.9, tilt: -9, eyes: "open", mouth: "small" }],
      [3, {}],
      [3.2, { turn: 0, tilt: 0, eyes: "happy", mouth: "open" }],
    ],
    also(seconds, pose) {
      const hop = Math.abs(swing(seconds, 4, 4)) * (1 - during(seconds, 1.9, 3.3));
      const beat = swing(seconds, 8, 4);
      return {
        up: pose.up + 16 * hop,
        height: 0.965 + 0.05 * hop,
        left: { ...pose.left, lift: pose.left.lift + 7 * hop },
        right: { ...pose.right, lift: pose.right.lift + 9 * beat, wrist: pose.right.wrist - 12 * beat },
        ...glints(seconds, [0.7, 2.4]),
      };
    },
  },
};

/** Both wings before the chest, so far apart. */
const clapping = (apart: number) => ({ ...reach(SHOULDERS, 14 + apart, 178), wrist: -20, hand: "grip" });

/** He claps for the winner. */
const second: Scene = {
  enter: {
    keys: [
      [0, { up: -480, left: down, right: down, props: { medal: { size: 1 } } }],
      [0.42, {}],
      [0.7, { up: 22, height: 1.06 }, "out"],
      [0.88, { up: 0, height: 0.9, neck: -4 }, "in"],
      [1.06, { height: 1, neck: 0 }],
      [1.4, { nod: -1, neck: -9, tilt: 7, mouth: "small" }],
      [1.9, {}],
      [2.1, { nod: 0, neck: 0, tilt: 0, mouth: "open", left: clapping(50), right: clapping(50) }],
    ],
  },
  idle: {
    length: 4.4,
    blinks: [3],
    keys: [
      [0.1, { eyes: "happy" }],
      [1.8, { turn: 0.7, tilt: 5 }],
      [2.3, { eyes: "open" }],
      [3.7, { turn: -0.4, tilt: -5 }],
    ],
    also(seconds, pose) {
      const apart = 30 - 26 * swing(seconds, 13, 4.4, 0.75) * (1 - during(seconds, 2.4, 3.6, 0.3));
      return {
        left: clapping(apart),
        right: clapping(apart),
        neck: pose.neck + 2 * swing(seconds, 13, 4.4),
      };
    },
  },
};

const saluting = { ...reach(SHOULDERS, 134, -30, "down", 1.34), wrist: 76, hand: "folded" };

/** He salutes, chest out, whatever it costs. */
const third: Scene = {
  enter: {
    keys: [
      [
        0,
        { up: -480, left: down, right: down, mouth: "small", props: { medal: { size: 1, look: "bronze" } } },
      ],
      [0.42, {}],
      [0.9, { up: 0 }, "out"],
      [1.2, { neck: 9, height: 1.03 }],
      [1.38, { left: saluting }, "out"],
      [1.5, { neck: 6 }],
    ],
  },
  idle: {
    length: 5.2,
    blinks: [1.1, 1.4],
    keys: [
      [1.6, {}],
      [1.75, { hat: -40, hatTurn: 5, neck: 2 }, "in"],
      [1.9, { hat: -36 }, "out"],
      [2.3, { turn: -0.5 }],
      [2.7, { eyes: "happy", mouth: "open", tilt: -6 }],
      [3.3, {}],
      [3.45, { hat: 12, hatTurn: -4, neck: 12 }, "out"],
      [3.65, { hat: 0, hatTurn: 0, neck: 6, turn: 0, tilt: 0 }, "in"],
      [4.2, { eyes: "open", mouth: "small" }],
    ],
  },
};

const RAIN = ["a", "b", "c"] as const;
/** The cloud, and its rain where it is over him. */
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
          up: -480,
          left: down,
          right: down,
          wind: 0,
          nod: -0.6,
          eyes: "sad",
          mouth: "sad",
          hat: -5,
          hatTurn: 5,
          props: { crack: { size: 1 }, plaster: { size: 1 }, cloud: { x: 330, y: 20 } },
        },
      ],
      [0.5, {}],
      [1.2, { up: -22, tilt: -5, props: { cloud: { size: 0.9 } } }, "out"],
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
      [2, { props: { drop: { size: 0.9 } } }],
      [2.6, { props: { drop: { y: 50 } } }, "in"],
      [2.7, { props: { drop: { size: 0 } } }],
      [2.8, {}],
      [3.7, { props: { cloud: { x: 170, y: -12 } } }],
      [3.9, { eyes: "open", nod: 0.8, neck: 2, tilt: 6, turn: 0.6 }],
      [4.5, { mouth: "open", eyes: "happy", neck: 5, nod: 0.3, turn: 0 }],
      [5.1, {}],
      [5.5, { props: { cloud: { x: 0, y: 0 } } }, "overshoot"],
      [5.65, { eyes: "open", mouth: "small", neck: -6, tilt: 0 }, "out"],
      [6.1, {}],
      [6.4, { eyes: "sad", mouth: "sad" }],
    ],
    also: raining,
  },
};

export const portrait = portraitSkeleton(1, {
  colour: "#f5402f",
  face: WIMBREL,
  beaked: true,
  body(brush) {
    torso(brush, {
      colour: BUFF,
      belly: CREAM,
      marks: () =>
        flecks(
          brush,
          [168, 190, 212, 234, 256, 278].flatMap((y, row) =>
            (row % 2 ? [-36, 8, 52] : [-14, 30]).map((x): Point => [x, y]),
          ),
          "#dfa766",
        ),
    });
    scarf(brush);
    underHead(brush);
  },
  shoulders: SHOULDERS,
  farArm: "right",
  arm: (brush, length) =>
    sleeve(brush, length, BROWN, 26, () =>
      flecks(brush, [
        [4, 34],
        [-8, 52],
        [12, 56],
        [0, 76],
        [-10, 96],
        [10, 100],
      ]),
    ),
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
    sad: { slant: -0.6, open: 0.75, smile: 0, look: [0.1, 0.2], wet: 0.6 },
  },
  mouths: ["open", "small", "sad"],
  props: {
    ...awards("#f5402f"),
    knot: {
      on: "body",
      x: 56,
      y: 112,
      layer: "body",
      looks: { knot: (brush) => brush.form(oval(0, 0, 19, 18), { fill: lighter(TEAL, 0.1), depth: 12 }) },
    },
    cloud: { on: "figure", y: -180, layer: "front", looks: { cloud }, inked: false },
    rain: {
      on: "figure",
      y: -180,
      layer: "front",
      looks: { a: rain(0), b: rain(1), c: rain(2) },
      inked: false,
    },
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
