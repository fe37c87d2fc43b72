import { clamp } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { PIG } from "../faces/pig.ts";
import type { Act } from "./acting.ts";
import { reach } from "./arm.ts";
import { awards } from "./awards.ts";
import { BEHIND, during, glints, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, paw, sleeve, thumbUp, torso, underHead } from "./wear.ts";

const [SKIN, CLOTH] = ["#ffa3b1", "#2b9df0"];
const SHOULDERS = 84;

const down = { lift: 12, bend: 30, long: 1, wrist: 0, hand: "paw" };
const onBelly = { ...reach(SHOULDERS, 46, 208), wrist: -30, hand: "paw" };
const approving = { ...reach(SHOULDERS, 162, 96, "down"), wrist: -8, hand: "thumb" };
const cupUp = { ...reach(SHOULDERS, 174, 42, "down"), wrist: 4, hand: "fist" };

/** He laughs with his whole belly; the cap hops along. */
function laughing(seconds: number, pose: Pose, strength: number): Change<Pose> {
  const laugh = Math.abs(Math.sin(seconds * Math.PI * 5)) * strength;
  return {
    up: pose.up + 7 * laugh,
    neck: pose.neck + 3 * laugh,
    height: pose.height * (1 + 0.012 * laugh),
    hat: pose.hat + 7 * laugh,
  };
}

const waiting: Act = {
  length: 7,
  blinks: [4, 5.4],
  keys: [
    [0, { left: onBelly, right: approving, eyes: "happy", mouth: "open" }],
    [0.9, { tilt: -8, nod: 0.6 }],
    [2, { tilt: 7 }],
    [2.9, { tilt: 0, nod: 0 }],
    [3.2, { eyes: "open", mouth: "small" }],
    [3.8, { turn: -0.7, tilt: -5 }],
    [4.5, {}],
    // Something tickles his nose.
    [4.8, { turn: 0, neck: 8, nod: 0.9, mouth: "oh", eyes: "pressed", hat: 4 }],
    [5.15, {}],
    [5.25, { neck: -14, nod: -1, mouth: "small", hat: 30, hatTurn: 9, tilt: 4 }, "in"],
    [5.5, { hat: 0, hatTurn: 0, neck: 0, nod: 0, tilt: 0 }, "in"],
    [5.9, { eyes: "open" }],
    [6.3, { eyes: "happy", mouth: "open" }],
  ],
  also: (seconds, pose) => laughing(seconds, pose, 1 - during(seconds, 2.9, 6.5, 0.3)),
};

/** The cap goes up, turns over and comes down on his head. */
const capFlight = (from: number) =>
  [
    [from, { hat: 0, hatTurn: 0 }],
    [from + 0.34, { hat: 150, hatTurn: 200 }, "out"],
    [from + 0.66, { hat: -8, hatTurn: 360 }, "in"],
    [from + 0.76, { hat: 10 }, "out"],
    [from + 0.86, { hat: 0 }, "in"],
  ] as const;

const first: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "happy", mouth: "open" }],
      [0.44, { height: 0.9 }],
      [0.72, { up: 52, height: 1.12, left: cupUp, x: 16, props: { cup: { size: 1 } } }, "out"],
      [0.94, { up: 0, height: 1 }, "in"],
      [1.02, { height: 0.78, neck: -10 }, "out"],
      [1.2, { height: 1.05, neck: 4, right: { ...down, lift: 60 } }],
      [
        1.36,
        { height: 1, neck: 0, right: { ...reach(SHOULDERS, 138, 20, "down"), wrist: 10, hand: "fist" } },
        "out",
      ],
      [
        1.7,
        { right: { ...reach(SHOULDERS, 168, 66, "down"), hand: "thumb" }, hat: 150, hatTurn: 200 },
        "out",
      ],
      [2.02, { hat: -8, hatTurn: 360, right: approving }, "in"],
      [2.1, { hat: 10, neck: -6 }, "out"],
      [2.22, { hat: 0, neck: 0 }, "in"],
      [2.23, { hatTurn: 0 }, "step"],
    ],
  },
  idle: {
    length: 4,
    keys: [[0.8, { tilt: -7 }], [1.8, { tilt: 7 }], ...capFlight(2.4), [3.3, { hatTurn: 0 }, "step"]],
    also: (seconds, pose) => ({ ...laughing(seconds, pose, 1), ...glints(seconds, [0.9, 2.9]) }),
  },
};

const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, props: { medal: { size: 1 } } }],
      [0.42, {}],
      [0.72, { up: 18, height: 1.05 }, "out"],
      [0.9, { up: 0, height: 0.9, neck: -4 }, "in"],
      [1.08, { height: 1, neck: 0 }],
      [1.35, { right: approving, eyes: "wink", tilt: 6 }, "overshoot"],
      [1.7, { left: approving, tilt: -6 }, "overshoot"],
    ],
  },
  // Both thumbs up, for himself and for the winner.
  idle: {
    length: 4.8,
    blinks: [3.3],
    keys: [
      [1, {}],
      [1.2, { tilt: 6, eyes: "happy", mouth: "open" }],
      [2.4, {}],
      [2.6, { eyes: "open", mouth: "small", tilt: 0, nod: -0.8, neck: -6 }],
      [3.5, {}],
      [3.7, { nod: 0.3, neck: 4 }],
    ],
    also(seconds, pose) {
      const pump = swing(seconds, 6, 4.8);
      return {
        ...laughing(seconds, pose, during(seconds, 1.1, 2.6)),
        left: { ...pose.left, lift: pose.left.lift + 5 * pump },
        right: { ...pose.right, lift: pose.right.lift - 5 * pump },
      };
    },
  },
};

const wiping = { ...reach(SHOULDERS, 84, -22, "down", 1.3), wrist: 30, hand: "fist" };

const third: Scene = {
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          left: down,
          right: onBelly,
          props: { medal: { size: 1, look: "bronze" }, drop: { size: 0.9 } },
        },
      ],
      [0.42, {}],
      [0.95, { up: 0 }, "out"],
      [1.15, { mouth: "clenched", height: 0.97 }],
      [1.4, { height: 1 }],
    ],
  },
  // That was close: he wipes his brow.
  idle: {
    length: 5.4,
    blinks: [0.7],
    keys: [
      [1.3, { props: { drop: { y: 34 } } }, "linear"],
      [1.7, { left: wiping, eyes: "pressed", mouth: "oh", tilt: 5 }],
      [1.9, { left: { wrist: 50 }, props: { drop: { size: 0 } } }],
      [2.2, { left: { wrist: 16 }, tilt: -5 }],
      [2.7, { left: down, tilt: 0 }],
      [2.8, { eyes: "happy", mouth: "clenched" }],
      [4.2, {}],
      [4.3, { eyes: "open", props: { drop: { y: 0 } } }],
      [4.9, { props: { drop: { size: 0.9 } } }],
    ],
    also: (seconds, pose) => laughing(seconds, pose, 0.7 * during(seconds, 2.9, 4.2)),
  },
};

/** Mud from the last bend. */
const mud = (brush: Parameters<typeof drop>[0]) => {
  const splash = path(
    "M-26 -4C-34 -16 -18 -26 -8 -18C-4 -32 14 -30 14 -16C28 -20 36 -6 24 4C32 16 16 26 6 16C0 30 -18 26 -16 12C-28 16 -36 4 -26 -4Z",
  );
  brush.form(splash, {
    fill: "#8a5a34",
    depth: 9,
    gloss: () => brush.soft(oval(-8, -10, 6, 3, -0.4), "#d8a878", 0.9, 1),
  });
  brush.form(oval(38, 16, 6, 5), { fill: "#8a5a34", depth: 4 });
};

/** The cap over his eyes: he needn't see it. But who is laughing there? */
const failed: Scene = {
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          left: down,
          right: down,
          eyes: "sad",
          mouth: "sad",
          earLeft: 16,
          earRight: 16,
          props: { mudOnCheek: { size: 0.62, turn: 20 }, mudOnBib: { size: 0.8 } },
        },
      ],
      [0.42, {}],
      [1.1, { up: -14, nod: -0.4 }, "out"],
      [1.6, {}],
      [1.75, { hat: -64, neck: -7 }, "in"],
      [1.9, { hat: -60, neck: -4 }, "out"],
    ],
  },
  idle: {
    length: 6.6,
    keys: [
      [1.4, {}],
      [1.9, { neck: 8, nod: 0.8, hat: -26, tilt: -7 }],
      [2, { eyes: "open" }],
      [2.3, { turn: -0.8 }],
      [2.9, {}],
      [3.2, { turn: 0.8, tilt: 6 }],
      [3.8, {}],
      [3.95, { hat: -64, neck: -9, turn: 0, tilt: 0 }, "in"],
      [4.15, { hat: -60, neck: -4, nod: -0.4, eyes: "sad" }, "out"],
      [4.7, {}],
      // He snorts, and the cap hops.
      [4.8, { hat: -20, neck: 6, mouth: "oh" }, "out"],
      [5, { hat: -64, neck: -6 }, "in"],
      [5.15, { hat: -60, neck: -4, mouth: "sad" }, "out"],
    ],
    also: (seconds, pose) => ({ earLeft: pose.earLeft + 10 * clamp(swing(seconds, 3, 6.6) * 4 - 3) }),
  },
};

export const portrait = portraitSkeleton(5, {
  colour: "#ffc21f",
  face: PIG,
  body(brush) {
    torso(brush, {
      colour: CLOTH,
      half: 122,
      marks() {
        brush.soft(path("M-150 60H150V150Q0 178 -150 150Z"), SKIN);
        for (const x of [-52, 52]) brush.soft(path(`M${x - 15} 100H${x + 15}V190H${x - 15}Z`), CLOTH, 1, 0.6);
        brush.line(path("M-150 152Q0 180 150 152"), "#1a6fd0", 4, 0.7);
      },
    });
    for (const x of [-52, 52]) brush.form(oval(x, 176, 10), { fill: "#ffd23f", depth: 4, line: 2.4 });
    kerchief(brush, "#ffd23f", "#ffffff");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  arm: (brush, length) => sleeve(brush, length, SKIN, 25),
  hands: {
    paw: { paint: hanging(paw(SKIN, 1.05)) },
    fist: { paint: paw(SKIN, 1.05), raised: true },
    thumb: { paint: thumbUp(SKIN), raised: true },
  },
  eyes: {
    open: {},
    blink: { closed: "sleeping" },
    happy: { closed: "laughing" },
    pressed: { closed: "pressed" },
    wink: { left: {}, right: { closed: "laughing" } },
    sad: { wet: 1, slant: -0.5, open: 0.9, smile: 0 },
  },
  mouths: ["small", "open", "oh", "sad", "clenched"],
  props: {
    ...awards("#2b7cf5"),
    drop: { on: "head", x: 84, y: -28, layer: "head", looks: { drop } },
    mudOnCheek: { on: "head", x: 68, y: 36, layer: "head", looks: { mud } },
    mudOnBib: { on: "body", x: 40, y: 208, layer: "body", looks: { mud } },
  },
  ears: { speed: 2.8 },
  rest: {},
  waiting,
  first,
  second,
  third,
  failed,
});
