import type { Brush } from "../../paint/Brush.ts";
import { item, rad } from "../../paint/maths.ts";
import { BUNNY } from "../faces/bunny.ts";
import type { Act } from "./acting.ts";
import { reach } from "./arm.ts";
import { awards } from "./awards.ts";
import { BEHIND, during, glints, hop, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, paw, sleeve, torso, underHead, victory } from "./wear.ts";

const FUR = "#fff0ea";
const SHOULDERS = 58;

const down = { lift: 12, bend: 34, long: 1, wrist: 0, hand: "paw" };
const onHip = { ...reach(SHOULDERS, 82, 216), wrist: -50, hand: "paw" };
const peace = { ...reach(SHOULDERS, 146, 92, "down"), wrist: -6, hand: "victory" };
const cupUp = { ...reach(SHOULDERS, 150, 34, "down"), wrist: 4, hand: "fist" };
const cheering = { ...reach(SHOULDERS, 148, 46, "down"), wrist: -8, hand: "victory" };

/** Shows two fingers and can't keep still. */
const waiting: Act = {
  length: 6.8,
  blinks: [0.9, 5.9],
  keys: [
    [0, { left: peace, right: onHip }],
    [1.7, {}],
    [1.9, { eyes: "wink", mouth: "open", tilt: -9, turn: -0.4, left: { ...peace, wrist: 14 } }, "out"],
    [2.9, {}],
    [3.1, { eyes: "open", mouth: "small", tilt: 0, turn: 0, left: peace }],
    [3.7, { earLeft: -10 }, "out"],
    [3.85, { earLeft: 12 }],
    [4, { earLeft: -8 }],
    [4.2, { earLeft: 0, mouth: "open", eyes: "happy" }],
    [5.4, { eyes: "open" }],
    [5.6, { mouth: "small" }],
  ],
  also(seconds, pose) {
    const jumps = seconds > 4.2 && seconds < 5.2 ? hop((seconds - 4.2) / 0.5, 20) : null;
    const beat = Math.abs(swing(seconds, 7, 6.8));
    return jumps ?? { neck: pose.neck + 2.5 * beat, tilt: pose.tilt + 2 * swing(seconds, 7, 6.8) };
  },
};

const first: Scene = {
  // Two ears come hopping along behind the counter.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "happy", mouth: "open" }],
      [0.36, { x: -90 }],
      [0.52, { up: -300, x: -60 }, "out"],
      [0.66, { up: -420, x: -36 }, "in"],
      [0.84, { up: -210, x: -14 }, "out"],
      [0.98, { up: -340, x: 0, height: 0.9 }, "in"],
      [
        1.2,
        { up: 34, height: 1.12, left: cupUp, right: cheering, x: 14, props: { cup: { size: 1 } } },
        "out",
      ],
      [1.4, { up: -38, height: 1 }, "in"],
      [1.48, { height: 0.82, neck: -8 }, "out"],
      [1.64, { height: 1.05, neck: 3 }],
      [1.8, { height: 0.97, neck: 0 }],
    ],
  },
  idle: {
    length: 4,
    keys: [
      [2, {}],
      [2.2, { tilt: -14, turn: -1, left: { ...reach(SHOULDERS, 148, 74, "down"), wrist: 10 } }],
      [3.2, {}],
      [3.4, { tilt: 0, turn: 0, left: cupUp }],
    ],
    also(seconds, pose) {
      const { up, height } = hop(seconds / 0.5, 24 - 18 * during(seconds, 1.9, 3.5));
      return { up: pose.up + up, height, ...glints(seconds, [0.8, 2.5]) };
    },
  },
};

const giggling = { ...reach(SHOULDERS, 20, 62, "down"), wrist: 30, hand: "fist" };

const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, props: { medal: { size: 1 } } }],
      [0.42, {}],
      [0.68, { up: 10, height: 1.08, mouth: "open" }, "out"],
      [0.88, { up: -16, height: 0.88, neck: -5 }, "in"],
      [1.06, { height: 1, neck: 0 }],
      [1.4, { right: onHip, left: peace, tilt: -6 }, "overshoot"],
    ],
  },
  // She giggles behind her paw.
  idle: {
    length: 5,
    blinks: [0.6, 4.5],
    keys: [
      [1.2, {}],
      [1.5, { left: giggling, eyes: "happy", mouth: "small", tilt: 7, nod: -0.4 }],
      [3, {}],
      [3.3, { left: peace, eyes: "wink", mouth: "open", tilt: -8, nod: 0 }],
      [4.1, {}],
      [4.2, { eyes: "open" }],
    ],
    also(seconds, pose) {
      const giggle = swing(seconds, 42, 5) * during(seconds, 1.5, 3.1);
      return { up: pose.up + 3 * giggle, neck: pose.neck - 2 * giggle };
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
          left: down,
          right: down,
          earLeft: 24,
          earRight: 20,
          props: { medal: { size: 1, look: "bronze" } },
        },
      ],
      [0.42, {}],
      [0.95, { up: -16 }, "out"],
      [1.2, { mouth: "clenched" }],
      [1.5, { left: peace, tilt: 6 }],
    ],
  },
  // Two fingers up, though they tremble.
  idle: {
    length: 5,
    keys: [
      [1.4, { tilt: -5 }],
      [1.5, { props: { drop: { size: 0.8 } } }, "out"],
      [2.6, { props: { drop: { y: 50 } } }, "in"],
      [2.7, { props: { drop: { size: 0 } } }],
      [2.8, { eyes: "happy", earLeft: -4, earRight: -4, up: -8 }, "out"],
      [3, { up: -16 }, "in"],
      [3.8, {}],
      [4.4, { eyes: "open", earLeft: 24, earRight: 20 }],
    ],
    also(seconds, pose) {
      const tremble = swing(seconds, 55, 5) * (1 - during(seconds, 2.7, 4.2));
      return { left: { ...pose.left, wrist: pose.left.wrist + 5 * tremble } };
    },
  },
};

/** Where her ears hang from when she has pulled them before her eyes, outwards from the middle. */
const BLINDS = { left: 34, right: 58, y: -82 } as const;

/** Both ears before her eyes, turned outwards by so many degrees, with her paws at their tips. */
function hiding(left: number, right: number): Change<Pose> {
  const held = (root: number, apart: number) => ({
    ...reach(SHOULDERS, root + 122 * Math.sin(rad(apart)), BLINDS.y + 136 * Math.cos(rad(apart)), "down"),
    wrist: 8,
    hand: "fist",
  });
  return {
    left: held(BLINDS.left, left),
    right: held(BLINDS.right, right),
    props: { blindLeft: { size: 1, turn: left }, blindRight: { size: 1, turn: -right } },
  };
}

/** She hides behind her ears, but has to look. */
const failed: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "sad", mouth: "sad", earLeft: 30, earRight: 24 }],
      [0.42, {}],
      [1.1, { up: -40, nod: -0.5 }, "out"],
      [1.5, {}],
      [1.72, { earLeft: 118, earRight: 110, left: hiding(60, 60).left, right: hiding(60, 60).right }, "in"],
      [1.74, { earLeft: 180, earRight: 180, ...hiding(56, 56) }, "step"],
      [1.9, { ...hiding(0, 0), neck: -6 }, "out"],
    ],
  },
  idle: {
    length: 6.4,
    blinks: [2.7],
    keys: [
      [1.2, { tilt: -3 }],
      [1.5, { ...hiding(40, 0), turn: -0.7 }],
      [2.2, {}],
      [2.4, { turn: 0.7 }],
      [2.9, { ...hiding(40, 36), neck: 4 }],
      [3.9, { turn: 0, tilt: 4 }],
      [4.05, { ...hiding(0, 0), neck: -9, tilt: 0 }, "out"],
      [4.3, { neck: -6 }],
    ],
    also(seconds, pose) {
      const sob = Math.max(0, swing(seconds, 12, 6.4)) * during(seconds, 4.3, 6.2);
      return { up: pose.up + 5 * sob, neck: pose.neck + 2 * sob };
    },
  },
};

/** The ear that stands, pulled down. */
const blind = (brush: Brush) => brush.at(0, 0, Math.PI, 1.04, () => item(BUNNY.ears({}), 1).paint(brush));

export const portrait = portraitSkeleton(2, {
  colour: "#a65cf0",
  face: BUNNY,
  body(brush) {
    torso(brush, { colour: FUR, belly: "#ffd3e2", half: 92, soft: 2 });
    kerchief(brush, "#ff5f9e", "#fff3e0");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  arm: (brush, length) => sleeve(brush, length, FUR, 22),
  hands: {
    paw: { paint: hanging(paw(FUR)) },
    fist: { paint: paw(FUR), raised: true },
    victory: { paint: victory(FUR), raised: true },
  },
  eyes: {
    open: { look: [0.12, 0], smile: 0.7 },
    blink: { closed: "sleeping" },
    happy: { closed: "laughing" },
    wink: { left: { look: [0.12, 0], smile: 0.7 }, right: { closed: "laughing" } },
    sad: { wet: 1, slant: -0.5, open: 0.9, smile: 0 },
  },
  mouths: ["small", "open", "sad", "clenched"],
  props: {
    ...awards("#a65cf0"),
    drop: { on: "head", x: -84, y: -8, layer: "head", looks: { drop } },
    blindLeft: { on: "head", x: -BLINDS.left, y: BLINDS.y, layer: "head", looks: { ear: blind } },
    blindRight: { on: "head", x: BLINDS.right, y: BLINDS.y, layer: "head", looks: { ear: blind } },
  },
  ears: { long: 120, speed: 2, calm: 0.16 },
  rest: { up: -16 },
  waiting,
  first,
  second,
  third,
  failed,
});
