import { path } from "../../paint/shapes.ts";
import { CORGI } from "../faces/corgi.ts";
import type { Act } from "./acting.ts";
import { reach } from "./arm.ts";
import { awards } from "./awards.ts";
import { BEHIND, during, glints, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, palm, paw, sleeve, torso, underHead } from "./wear.ts";

const [FUR, WHITE, PADS] = ["#f79a35", "#fff6e6", "#ff9aa8"];

const SHOULDERS = 66;

/** He wags with all he has. */
const wag = (pose: Pose, swings: number): Change<Pose> => ({
  x: pose.x + 9 * swings,
  lean: pose.lean + 5 * swings,
  tilt: pose.tilt - 7 * swings,
});

const down = { lift: 12, bend: 30, long: 1, wrist: 0, hand: "paw" };
const onSill = { ...reach(SHOULDERS, 104, 236), wrist: 0, hand: "paw" };
const cupUp = { ...reach(SHOULDERS, 160, 42, "down"), wrist: 4, hand: "fist" };
const cheering = { ...reach(SHOULDERS, 158, 46, "down"), wrist: 0, hand: "palm" };
/** He holds his medal in both paws. */
const holding = { ...reach(SHOULDERS, 58, 214), wrist: -44, hand: "paw" };
const shy = { ...reach(SHOULDERS, 142, 92, "down"), wrist: 0, hand: "palm" };
const paws = (x: number, y: number) => ({
  pawLeft: { size: 1, x: -x, y },
  pawRight: { size: 1, x, y },
});

/** He hangs over the edge like a dog at a car's window, until he hears something. */
const waiting: Act = {
  length: 7.2,
  blinks: [1.3, 5.9],
  keys: [
    [0, { left: onSill, right: onSill, props: paws(94, -8) }],
    [2.5, {}],
    [2.66, { mouth: "small", earLeft: -12, earRight: -12, up: 8, neck: 6 }, "out"],
    [3, { tilt: -15, turn: -0.7, nod: 0.3 }],
    [3.6, {}],
    [3.85, { tilt: 14, turn: 0.7 }],
    [4.5, {}],
    [4.65, { tilt: 0, turn: 0, nod: 0, up: 0, neck: -4, eyes: "happy" }],
    [4.75, { mouth: "open", up: 14, neck: 8 }, "out"],
    [4.9, { up: 0, neck: -2, mouth: "small" }, "in"],
    [5, { mouth: "open", up: 14, neck: 8 }, "out"],
    [5.2, { up: 0, neck: 0, mouth: "open", earLeft: 0, earRight: 0 }, "in"],
    [5.5, { mouth: "tongue", eyes: "open" }],
  ],
  also(seconds, pose) {
    const calm = 1 - during(seconds, 2.5, 4.9);
    const panting = Math.abs(swing(seconds, 18, 7.2)) * calm;
    return { ...wag(pose, swing(seconds, 16, 7.2) * 0.3 * calm), neck: pose.neck + 2.5 * panting };
  },
};

const first: Scene = {
  // Ears first, then two eyes, then all of him.
  enter: {
    keys: [
      [0, { up: BEHIND, mouth: "small", left: down, right: down }],
      [0.34, {}],
      [0.5, { up: -262, earLeft: -8, earRight: -8 }, "out"],
      [0.78, {}],
      [0.9, { up: -300, eyes: "happy", height: 0.9 }, "in"],
      [
        1.14,
        {
          up: 74,
          height: 1.14,
          mouth: "open",
          left: cupUp,
          right: cheering,
          x: 14,
          props: { cup: { size: 1 } },
        },
        "out",
      ],
      [1.36, { up: 0, height: 1, earLeft: 0, earRight: 0 }, "in"],
      [1.44, { height: 0.8, neck: -8 }, "out"],
      [1.62, { height: 1.06, up: 8, neck: 3 }],
      [1.8, { height: 1, up: 0, neck: 0 }],
    ],
  },
  idle: {
    length: 3.6,
    keys: [
      [1.5, {}],
      [1.75, { turn: -0.9, tilt: 7, mouth: "tongue", eyes: "open" }],
      [2.6, {}],
      [2.85, { turn: 0, tilt: 0, mouth: "open", eyes: "happy" }],
    ],
    also: (seconds, pose) => ({ ...wag(pose, swing(seconds, 10, 3.6)), ...glints(seconds, [0.6, 2.1]) }),
  },
};

const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "open", props: { medal: { size: 1 } } }],
      [0.4, {}],
      [0.66, { up: 26, height: 1.06, left: holding, right: holding }, "out"],
      [0.86, { up: 0, height: 0.9, neck: -4 }, "in"],
      [1.06, { height: 1, neck: 0 }],
      [1.3, { nod: -1, neck: -8, tilt: 6 }],
      [1.8, {}],
      [2, { nod: 0, neck: 0, tilt: 0, eyes: "happy", mouth: "open" }],
    ],
  },
  idle: {
    length: 4.8,
    keys: [
      [1.4, {}],
      [1.6, { eyes: "open", mouth: "tongue", tilt: -12, earLeft: 14 }],
      [2.5, {}],
      [2.75, { tilt: 0, nod: -1, neck: -8, earLeft: 0 }],
      [3.4, {}],
      [3.6, { nod: 0, neck: 4, eyes: "happy", mouth: "open" }],
      [3.8, { neck: 0 }],
    ],
    also(seconds, pose) {
      const beat = 5 * swing(seconds, 11, 4.8, 0.25);
      return {
        ...wag(pose, 0.55 * swing(seconds, 11, 4.8)),
        left: { ...holding, lift: holding.lift + beat },
        right: { ...holding, lift: holding.lift - beat },
      };
    },
  },
};

const third: Scene = {
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          mouth: "small",
          left: down,
          right: down,
          earRight: 46,
          props: { medal: { size: 1, look: "bronze" } },
        },
      ],
      [0.4, {}],
      [1, { up: 0, tilt: 8 }, "out"],
      [1.3, { tilt: -4, mouth: "clenched" }],
      [1.6, { tilt: 5 }],
    ],
  },
  idle: {
    length: 6,
    blinks: [0.5, 0.75],
    keys: [
      [1, { turn: -0.9 }],
      [1.5, {}],
      [1.7, { turn: 0.9 }],
      [2.2, {}],
      [2.4, { turn: 0, props: { drop: { size: 0.9, x: 166, y: -78 } } }, "out"],
      [3.1, { props: { drop: { y: -34 } } }, "in"],
      [3.2, { props: { drop: { size: 0 } } }],
      [3.5, { eyes: "happy", up: 6, earRight: 10, right: shy }, "out"],
      [3.7, { up: 0 }, "in"],
      [5, {}],
      [5.4, { eyes: "open", earRight: 46, right: down }],
    ],
    also(seconds, pose) {
      const waving = swing(seconds, 18, 6) * during(seconds, 3.4, 5.1);
      return { right: { ...pose.right, wrist: pose.right.wrist + 16 * waving } };
    },
  },
};

const failed: Scene = {
  // Nobody can be angry with those eyes.
  enter: {
    keys: [
      [0, { up: BEHIND, eyes: "sad", mouth: "sad", earLeft: 40, earRight: 40, left: down, right: down }],
      [0.5, {}],
      [0.6, { props: paws(128, -2) }, "out"],
      [0.8, {}],
      [1.4, { up: -160 }, "out"],
    ],
  },
  idle: {
    length: 6,
    blinks: [1.9],
    keys: [
      [0.8, { tilt: -9, turn: -0.4 }],
      [2, {}],
      [2.4, { tilt: 9, turn: 0.4, up: -150, earLeft: 22, earRight: 22 }],
      [3.5, {}],
      [3.9, { up: -146, neck: 6, tilt: 0, turn: 0, props: { drop: { size: 0.8 } } }],
      [4.8, { up: -172, neck: 0, earLeft: 52, earRight: 52, props: { drop: { y: 56 } } }],
      [4.9, { props: { drop: { size: 0 } } }],
      [5.4, {}],
    ],
  },
};

export const portrait = portraitSkeleton(3, {
  colour: "#2b7cf5",
  face: CORGI,
  body(brush) {
    torso(brush, { colour: FUR, belly: WHITE, soft: 1.5, half: 98 });
    kerchief(brush, "#f2402f", "#ffe27a");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  arm: (brush, length) =>
    sleeve(brush, length, FUR, 24, () => {
      const sock = path(`M-40 ${length - 22}Q0 ${length - 30} 40 ${length - 22}V200H-40Z`);
      brush.soft(sock, WHITE, 1, 1);
    }),
  hands: {
    paw: { paint: hanging(paw(WHITE)) },
    fist: { paint: paw(WHITE), raised: true },
    palm: { paint: palm(WHITE, PADS), raised: true },
  },
  eyes: {
    open: { look: [-0.05, 0] },
    blink: { closed: "sleeping" },
    happy: { closed: "laughing" },
    sad: { wet: 1, slant: -0.6, open: 0.9, smile: 0 },
  },
  mouths: ["tongue", "open", "small", "sad", "clenched"],
  props: {
    ...awards("#2b7cf5"),
    drop: { on: "head", x: -74, y: 34, layer: "head", looks: { drop } },
    pawLeft: { on: "root", layer: "front", looks: { paw: hanging(paw(WHITE, 1.2)) } },
    pawRight: { on: "root", layer: "front", looks: { paw: hanging(paw(WHITE, 1.2)) } },
  },
  ears: { speed: 3.2 },
  rest: { mouth: "tongue", left: down, right: down },
  waiting,
  first,
  second,
  third,
  failed,
});
