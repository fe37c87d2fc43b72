import { clamp, lerp } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { PANDA } from "../faces/panda.ts";
import type { Act } from "./acting.ts";
import { reach } from "./arm.ts";
import { awards } from "./awards.ts";
import { BEHIND, during, glints, hop, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { bubble, snore } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, paw, sleeve, torso, underHead } from "./wear.ts";

const [FUR, BLACK] = ["#f8f4ff", "#41365e"];
const SHOULDERS = 80;

const down = { lift: 10, bend: 30, long: 1, wrist: 0, hand: "paw" };
const onCheek = { ...reach(SHOULDERS, 108, 82, "down"), wrist: 12, hand: "fist" };
const onBelly = { ...reach(SHOULDERS, 60, 236), wrist: -20, hand: "paw" };
const cupUp = { ...reach(SHOULDERS, 156, 36, "down"), wrist: 4, hand: "fist" };
const cheering = { ...reach(SHOULDERS, 172, 44, "down"), wrist: 0, hand: "fist" };

/** His cheek rests in his paw, until it slips out of it. */
const waiting: Act = {
  length: 8.4,
  keys: [
    [0, { left: onCheek, right: down, eyes: "drowsy", mouth: "own", tilt: -9, x: 6 }],
    [1.6, {}],
    [3, { eyes: "blink", tilt: -13, neck: -6 }],
    [3.6, {}],
    [3.8, { tilt: -24, neck: -20, x: -4, left: { ...onCheek, lift: onCheek.lift - 12 } }, "in"],
    [
      3.95,
      { eyes: "wide", mouth: "small", tilt: 6, neck: 12, up: 12, x: 10, earLeft: -10, earRight: -10 },
      "out",
    ],
    [4.2, { up: 0, neck: 2, tilt: 0 }],
    [4.5, { turn: -0.9 }],
    [4.9, {}],
    [5.1, { turn: 0.9 }],
    [5.6, {}],
    [6.2, { eyes: "drowsy", mouth: "own", turn: 0, earLeft: 0, earRight: 0 }],
    [7, { tilt: -9, neck: 0, x: 6, left: onCheek }],
  ],
  also(seconds, pose) {
    const chewing = swing(seconds, 20, 8.4) * (1 - during(seconds, 2.4, 6.4, 0.3));
    return { nod: pose.nod + 0.18 * chewing, neck: pose.neck + 0.8 * chewing };
  },
};

const first: Scene = {
  // He comes up yawning, and then he sees what he has in his paw.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "drowsy", mouth: "small", tilt: -6 }],
      [0.42, {}],
      [0.8, { up: 0, left: cupUp, x: 34, props: { cup: { size: 1 } } }, "out"],
      [0.9, { eyes: "blink", mouth: "oh", neck: 8, nod: 0.6, tilt: 4 }],
      [1.25, {}],
      [1.35, { eyes: "wide", mouth: "small", turn: -1, tilt: -8, neck: 0, nod: 0 }, "out"],
      [1.6, { height: 0.9, neck: -8 }],
      [
        1.8,
        { up: 54, height: 1.14, eyes: "happy", mouth: "open", turn: 0, tilt: 0, neck: 4, right: cheering },
        "out",
      ],
      [2, { up: 0, height: 1 }, "in"],
      [2.08, { height: 0.76, neck: -10 }, "out"],
      [2.28, { height: 1.06, neck: 3 }],
      [2.48, { height: 0.97, neck: 0 }],
    ],
  },
  // A heavy dance.
  idle: {
    length: 4.4,
    keys: [],
    also(seconds, pose) {
      const step = swing(seconds, 2, 4.4);
      const { up, height } = hop((seconds / 4.4) * 4, 14);
      return {
        x: pose.x + 14 * step,
        lean: 5 * step,
        tilt: -8 * step,
        up,
        height,
        left: { ...pose.left, lift: pose.left.lift + 8 * step },
        right: { ...pose.right, lift: pose.right.lift + 8 * step },
        ...glints(seconds, [0.5, 2.8]),
      };
    },
  },
};

/** The paw goes round on the belly. */
const rubbing = (seconds: number, times: number, length: number) => ({
  ...reach(SHOULDERS, 60 + 13 * swing(seconds, times, length), 236 + 8 * swing(seconds, times, length, 0.25)),
});

const second: Scene = {
  enter: {
    keys: [
      [
        0,
        { up: BEHIND, left: down, right: down, eyes: "drowsy", mouth: "own", props: { medal: { size: 1 } } },
      ],
      [0.42, {}],
      [0.9, { up: 0 }, "out"],
      [1, { height: 0.95 }],
      [1.2, { height: 1 }],
      [1.6, { right: { ...onBelly, ...rubbing(0, 5, 5.4) } }],
    ],
  },
  // Second is fine, and so is bamboo.
  idle: {
    length: 5.4,
    blinks: [0.8, 4.6],
    keys: [
      [1.5, {}],
      [1.8, { nod: -1, neck: -8, tilt: 6 }],
      [2.6, {}],
      [2.9, { nod: 0.2, neck: 3, tilt: -5, eyes: "happy" }],
      [4.2, {}],
      [4.3, { eyes: "drowsy" }],
    ],
    also: (seconds, pose) => ({
      right: rubbing(seconds, 5, 5.4),
      nod: pose.nod + 0.15 * swing(seconds, 14, 5.4),
    }),
  },
};

const third: Scene = {
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          left: down,
          right: down,
          eyes: "wide",
          mouth: "small",
          props: { medal: { size: 1, look: "bronze" } },
        },
      ],
      [0.42, {}],
      [0.9, { up: 0 }, "out"],
      [1.2, { mouth: "clenched", neck: 5 }],
    ],
  },
  // He holds his grin, even asleep.
  idle: {
    length: 6,
    keys: [
      [1.2, {}],
      [1.3, { eyes: "drowsy" }],
      [2.2, { tilt: 9, neck: -4 }],
      [2.3, { eyes: "blink" }],
      [3.3, { tilt: 19, neck: -14, lean: 4 }, "in"],
      [3.45, { eyes: "wide", tilt: -5, neck: 12, lean: -2, up: 8 }, "out"],
      [3.7, { tilt: 0, neck: 5, lean: 0, up: 0 }],
      [4.2, { turn: -0.8 }],
      [4.8, { turn: 0.8 }],
      [5.4, { turn: 0 }],
    ],
  },
};

/** A bubble at his nose grows and shrinks with his breath, until it bursts. */
function snoring(seconds: number, pose: Pose): Change<Pose> {
  const asleep = seconds < 4.4 || seconds > 6.4;
  const breath = 0.5 - 0.5 * swing(seconds, 4, 8, 0.25);
  const grown = lerp(0.4, 1.35, breath) * clamp(seconds > 6.4 ? (seconds - 6.4) / 0.8 : 1);
  const letter = (shift: number) => {
    const t = (seconds / 2 + shift) % 1;
    return {
      size: asleep ? 0.5 + 0.6 * t : 0,
      x: 40 * t + 9 * Math.sin(t * 9),
      y: -90 * t,
      turn: 14 * Math.sin(t * 7),
      alpha: clamp(t * 6) * clamp((1 - t) * 3),
    };
  };
  return {
    neck: pose.neck + (asleep ? 4 * breath : 0),
    props: { bubble: { size: asleep ? grown : 0 }, bigZ: letter(0), smallZ: letter(0.5) },
  };
}

const paws = (x: number) => ({ pawLeft: { size: 1, x: -x }, pawRight: { size: 1, x } });

/** He hasn't even noticed. */
const failed: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "drowsy", mouth: "small" }],
      [0.42, {}],
      [0.9, { up: 0 }, "out"],
      [1, { mouth: "oh", eyes: "blink", neck: 8, nod: 0.6 }],
      [1.5, {}],
      [1.6, { mouth: "small", neck: 0, nod: 0 }],
      [1.95, { up: -152, tilt: 8, props: paws(130) }, "in"],
      [2.05, { height: 0.88 }, "out"],
      [2.3, { height: 0.99, tilt: 11 }],
    ],
  },
  idle: {
    length: 8,
    keys: [
      [4.4, {}],
      [4.5, { eyes: "peeking", up: -140, tilt: 2, earLeft: -10, earRight: -10 }, "out"],
      [4.9, { turn: -0.9 }],
      [5.3, {}],
      [5.6, { turn: 0.9 }],
      [6, {}],
      [6.4, { eyes: "blink", turn: 0, earLeft: 0, earRight: 0, up: -152, tilt: 11 }, "in"],
    ],
    also: snoring,
  },
};

export const portrait = portraitSkeleton(4, {
  colour: "#56c53a",
  face: PANDA,
  body(brush) {
    const vest = () => brush.soft(path("M-160 60H160V176Q0 214 -160 176Z"), BLACK, 1, 1);
    torso(brush, { colour: FUR, half: 116, marks: vest });
    kerchief(brush, "#ff8a1f", "#fff3c4");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  arm: (brush, length) => sleeve(brush, length, BLACK, 27),
  hands: {
    paw: { paint: hanging(paw(BLACK, 1.1)) },
    fist: { paint: paw(BLACK, 1.1), raised: true },
  },
  eyes: {
    drowsy: { open: 0.5, smile: 0.35, look: [0, 0.12] },
    blink: { closed: "sleeping" },
    wide: { smile: 0 },
    happy: { closed: "laughing" },
    peeking: { left: { open: 0.45, smile: 0.4 }, right: { closed: "sleeping" } },
  },
  mouths: ["own", "small", "open", "oh", "clenched"],
  props: {
    ...awards("#2f9e3a"),
    bubble: { on: "head", x: 24, y: 20, layer: "front", looks: { bubble }, inked: false },
    bigZ: { on: "head", x: 104, y: -44, layer: "front", looks: { z: snore }, inked: false },
    smallZ: { on: "head", x: 104, y: -44, layer: "front", looks: { z: snore }, inked: false },
    pawLeft: { on: "root", layer: "front", looks: { paw: hanging(paw(BLACK, 1.25)) } },
    pawRight: { on: "root", layer: "front", looks: { paw: hanging(paw(BLACK, 1.25)) } },
  },
  rest: { eyes: "drowsy" },
  waiting,
  first,
  second,
  third,
  failed,
});
