/*
 * Describes the tiger: how his parts are drawn, which eyes, mouths, hands and props he has, and
 * how he acts while he waits and after each result. The acts are lists of keys, given as seconds
 * and the changes to the pose, so a value stays until a later key changes it. Functions under
 * `also` lay quick or repeated movement over the keys, such as trembling, tears or the tossed cup.
 * Their times are tuned to the keys beside them, so the two must be moved together. At the end
 * everything goes to `portraitSkeleton`, which makes the animations.
 */
import type { Brush } from "../../paint/Brush.ts";
import { clamp, type Point } from "../../paint/maths.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { TIGER } from "../faces/tiger.ts";
import type { Act, Key } from "./acting.ts";
import { armsOf, both, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { BEHIND, drifting, during, glints, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop, love } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, paw, sleeve, torso, underHead } from "./wear.ts";

const [FUR, WHITE, STRIPE] = ["#ff9128", "#fff4e0", "#46243c"];
/**
 * The arms' aims are worked out from this distance, and the portrait passes the same one on as
 * `shoulders`, where the rig attaches the arms. If the two differed, the hands would miss their
 * places.
 */
const SHOULDERS = 80;
const arm = armsOf(SHOULDERS);

/**
 * This describes one arm, so it has to go through `both` or be given to `left` and `right`.
 */
const down = { lift: 12, bend: 30, long: 1, wrist: 0, hand: "paw" };
/** Arms crossed before the chest, the left paw tucked away. */
const crossedAt = (y: number, long: number) => ({
  left: { ...reach(SHOULDERS, -56, y + 6, "out", long), wrist: 0, hand: "" },
  right: { ...reach(SHOULDERS, -48, y, "out", long), wrist: 14, hand: "paw" },
});
/**
 * The left hand aims at y = 190 and the right at 184, with arms stretched to 1.2. While he waits,
 * the arms are crossed higher, at 156, and keep their normal length.
 */
const crossed = crossedAt(184, 1.2);
/**
 * Unlike the two below, this already holds both arms and is spread straight into a key.
 */
const onHips = both(arm("paw", 122, 230, "out", -56));
/**
 * Kept as a single arm, so that the entrance for third place can raise the right arm first and the
 * left one later.
 */
const flexing = arm("fist", 176, 56, "down", 206);
const straining = arm("fist", 146, 66, "down", 236);

/** The tail's length. Its tip never stays quite calm. */
const TAIL = 176;
function tail(brush: Brush): void {
  // The tail is drawn upwards from its root, which is why the portrait gives the ribbon the length
  // `-TAIL`. It starts 8 below the root, so that the joint is hidden when it swings.
  const shape = limb([
    [0, 8, 15],
    [0, -TAIL * 0.5, 14],
    [0, -TAIL, 14],
  ]);
  brush.form(shape, {
    fill: FUR,
    depth: 11,
    marks: () => {
      // The bands reach 22 to either side, although the tail is only about 14 wide there from its
      // middle, so they cross it from edge to edge.
      for (const y of [-34, -66, -98, -130])
        brush.line(path(`M-22 ${y}Q0 ${y + 9} 22 ${y}`), STRIPE, 11, 1, 0.4);
      brush.soft(oval(0, -TAIL - 6, 24, 26), STRIPE, 1, 0.6);
    },
  });
}

/**
 * The x of a place is only a side, -1 or 1. The stripe is a wedge with its broad end outside and
 * its tip near the middle: [1, 46] runs from (36, 37) to the tip at (3, 49) and back to (36, 54).
 */
const stripes = (brush: Brush, places: readonly Point[]) => {
  for (const [x, y] of places)
    brush.soft(
      path(`M${x * 36} ${y - 9}Q${x * 14} ${y} ${x * 3} ${y + 3}Q${x * 14} ${y + 7} ${x * 36} ${y + 8}Z`),
      STRIPE,
      1,
      0.4,
    );
};

/** A butterfly seen from above, its wings open or half closed. */
const butterfly = (open: number) => (brush: Brush) => {
  // Only the right wings are described. A negative width mirrors them for the left, and `open`
  // narrows both while the height stays 1: at 0.45, a wing tip at x = 30 comes to 13.5.
  for (const side of [-1, 1])
    brush.at(
      0,
      0,
      0,
      side * open,
      () => {
        const wings = [
          curve([
            [0, 2],
            [4, -18],
            [20, -27],
            [30, -16],
            [22, 0],
            [6, 5],
          ]),
          curve([
            [0, 2],
            [16, 4],
            [22, 14],
            [14, 23],
            [4, 14],
          ]),
        ];
        for (const wing of wings) brush.form(wing, { fill: "#5fd0ff", depth: 7, line: 2.4 });
        brush.soft(oval(18, -14, 5, 5.5), "#ffffff", 0.95, 0.4);
        brush.soft(oval(13, 13, 3.4, 3.6), "#ffe27a", 0.95, 0.4);
      },
      1,
    );
  // The body comes after the wings, because it covers the line where they meet.
  brush.form(oval(0, 2, 3.6, 12), { fill: "#3d2a5f", depth: 4, line: 1.6 });
  brush.line(path("M-1 -9Q-4 -18 -9 -20M1 -9Q4 -18 9 -20"), "#3d2a5f", 2.4);
};

/** A butterfly comes from the right, sits on his head for a while and flies off to the left. */
function visit(seconds: number): Change<Pose> {
  const [arrives, leaves] = [2.2, 5.2];
  // `away` is 1 far to the right, 0 on the head and -1 far to the left. It falls from 1 at 0.7 s
  // to 0 at 2.2 s, and from 0 at 5.2 s to -1 at 6.5 s. At 1.45 s it is 0.5, which puts the
  // butterfly 85 to the right.
  const away =
    seconds < arrives ? (arrives - seconds) / 1.5 : seconds > leaves ? (leaves - seconds) / 1.3 : 0;
  const flies = away !== 0;
  // Without a change, the prop keeps its resting size of 0 and is not shown.
  if (Math.abs(away) >= 1) return {};
  // The look changes 24 times a second in flight and 3 times at rest. The 0.01 keeps a product
  // that falls just short of a whole number from being rounded down to the one before.
  const flap = Math.floor(seconds * (flies ? 24 : 3) + 0.01) % 2;
  // Place and turn are multiples of `away` or vanish with it, so the butterfly sits exactly on its
  // spot when `away` is 0. It has its full size once `away` is within 0.8 of the head, and shrinks
  // to nothing beyond that.
  return {
    props: {
      butterfly: {
        size: 1.15 * clamp((1 - Math.abs(away)) * 5),
        x: 170 * away,
        y: 30 * away ** 2 + 16 * Math.sin(away * 11),
        turn: clamp(away * 60, -24, 24),
        look: flap ? "closed" : "open",
      },
    },
  };
}

/** Nothing impresses him, except this. */
const waiting: Act = {
  length: 8,
  blinks: [1.1, 7.3],
  keys: [
    [0, { ...crossedAt(156, 1), up: 8, eyes: "sly", mouth: "smirk" }],
    [1.4, {}],
    [1.7, { eyes: "open", turn: 0.9, nod: 0.4 }],
    [2.2, { turn: 0, nod: 0 }],
    [2.3, { eyes: "up", mouth: "small", neck: -7 }, "out"],
    [2.6, { neck: 0 }],
    [3.2, {}],
    [3.5, { mouth: "open", eyes: "happy", tilt: 7, earLeft: 8, earRight: 8 }],
    [4.3, { tilt: -6 }],
    [4.4, { eyes: "up" }],
    [5.2, { mouth: "small", tilt: 3 }],
    [5.5, { eyes: "open", turn: -0.9, nod: 0.5, tilt: 0 }],
    [6.2, {}],
    // Has anybody seen that?
    [6.4, { turn: 0.3, nod: 0, neck: 6, earLeft: 0, earRight: 0 }, "out"],
    [6.6, { neck: 0, turn: 0 }],
    [6.8, { eyes: "sly", mouth: "smirk" }],
  ],
  also: visit,
};

/** His tail, which holds the cup, tosses it up, and the cup turns over once. `t` goes from 0 to 1. */
function tossed(t: number): Change<Pose> {
  // A parabola that is 0 at both ends and 1 in the middle. At t = 0.5 the cup is 146 to the left
  // and 160 up, and half turned. Since t is clamped, the cup rests on the tail before and after
  // the throw.
  const high = 4 * clamp(t) * (1 - clamp(t));
  return { props: { cup: { x: -146 * high, y: -160 * high, turn: t < 1 ? 360 * clamp(t) : 0 } } };
}

/** A cup is nothing special: he carries it on his tail. But one roar must out. */
const first: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, x: -44, ...crossed, eyes: "blink", mouth: "smirk", nod: 0.6, wind: 1.5, props: CUP }],
      [0.42, {}],
      [1, { up: 0, lean: -3 }, "out"],
      [1.35, { wind: 1.2 }, "overshoot"],
      [1.6, { eyes: "sly", nod: 0, tilt: -6 }],
    ],
  },
  idle: {
    length: 5,
    keys: [
      [0.5, {}],
      [0.7, { turn: 0.9, tilt: 5 }],
      [1.3, {}],
      [1.52, { height: 0.9, neck: -9, nod: -0.6, turn: 0, tilt: 0, wind: 1.5 }],
      [
        1.8,
        {
          height: 1.07,
          neck: 12,
          nod: 1,
          lean: -6,
          tilt: -5,
          wind: 1.2,
          ...both(flexing),
          mouth: "open",
          eyes: "pressed",
        },
        "out",
      ],
      [2.5, { tilt: 5 }],
      [2.75, { height: 1, neck: 0, nod: 0, lean: -3, tilt: 0, ...crossed, mouth: "smirk", eyes: "sly" }],
      [2.9, { wind: 1.55 }, "out"],
      [3.2, { wind: 1.2 }],
      [3.5, { tilt: -10, eyes: "wink" }, "overshoot"],
      [4.4, {}],
    ],
    // The shaking is added to `pose.x`, because a change replaces the value from the keys. It
    // lasts from 1.7 to 2.6 s, around the roar. The toss starts at 1.65 s, as he springs up from
    // his crouch, and ends at 2.75 s, just when his arms are crossed again.
    also: (seconds, pose) => [
      { x: pose.x + 3 * swing(seconds, 75, 5) * during(seconds, 1.7, 2.6, 0.1) },
      tossed((seconds - 1.65) / 1.1),
      glints(seconds, [0.8, 3.6]),
    ],
  },
};

/**
 * The entrance ends in this pose and the idle comes back to it, which closes the loop. The idle
 * has to reset the ears and the wind as well, since its earlier keys changed them and this pose
 * doesn't mention them.
 */
const SULKING = { ...onHips, turn: 1.2, tilt: 12, lean: 5, nod: 1, neck: 6, eyes: "blink", mouth: "sad" };

/** He looks the other way, until he thinks that we do, too. */
const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, ...both(down), eyes: "sly", mouth: "smirk", props: SILVER }],
      [0.42, {}],
      [0.7, { up: 30, height: 1.05, ...both(flexing) }, "out"],
      ...landing(0.86),
      // What, only silver?
      [1.4, { nod: -1.2, neck: -12, tilt: -6, eyes: "down", mouth: "oh" }, "out"],
      [1.75, {}],
      [2.05, SULKING, "overshoot"],
    ],
  },
  idle: {
    length: 5.6,
    keys: [
      [0.7, {}],
      [1, { eyes: "peeking", turn: -0.8, nod: 0, tilt: 4 }],
      [1.4, { turn: 0.8 }],
      [
        1.8,
        {
          ...both(arm("paw", 60, 212, "out", -100)),
          turn: 0,
          neck: -12,
          nod: -1,
          tilt: -8,
          lean: 0,
          eyes: "down",
          mouth: "small",
        },
      ],
      [2, { mouth: "open", eyes: "happy", earLeft: 12, earRight: 12 }],
      [3.5, {}],
      [
        3.6,
        {
          eyes: "open",
          mouth: "oh",
          up: 22,
          neck: 10,
          nod: 0,
          tilt: 0,
          earLeft: -8,
          earRight: -8,
          wind: 0.5,
        },
        "out",
      ],
      [3.8, { up: 0, neck: 2 }, "in"],
      [4.1, {}],
      [4.35, { ...SULKING, earLeft: 0, earRight: 0, wind: 1 }, "overshoot"],
      [4.9, { tilt: 17, neck: 11, height: 1.04 }],
    ],
    // He rocks by up to 7 to either side while he hugs his medal, from 1.9 to 3.5 s. The heart
    // starts at 2.1 s and takes 1.3 s, so it is gone before the fright at 3.6 s.
    also(seconds, pose) {
      const cuddling = swing(seconds, 7, 5.6) * during(seconds, 1.9, 3.5);
      return { lean: pose.lean + 7 * cuddling, props: { heart: drifting((seconds - 2.1) / 1.3, -30) } };
    },
  },
};

/** Still strong: he shows it until he trembles, and the air goes out of him. */
const third: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, ...onHips, eyes: "sly", mouth: "smirk", props: BRONZE }],
      [0.42, {}],
      [0.8, { up: 0 }, "overshoot"],
      [1.05, { right: flexing, lean: -6, tilt: 12, turn: 1 }, "overshoot"],
      [1.35, {}],
      [1.6, { left: flexing, lean: 6, tilt: -12, turn: -1 }, "overshoot"],
    ],
  },
  idle: {
    length: 5.2,
    keys: [
      [0.4, {}],
      [0.7, { lean: 0, tilt: 0, turn: 0, height: 1.06, neck: 4 }],
      [1.1, { ...both(straining), neck: -6, mouth: "clenched", eyes: "twitching" }],
      [1.9, {}],
      [2.5, { eyes: "pressed", height: 1.1, earLeft: -10, earRight: -10, wind: 0.5 }],
      [
        2.85,
        {
          ...both(down),
          height: 0.86,
          up: -26,
          neck: -14,
          tilt: 9,
          eyes: "blink",
          mouth: "oh",
          earLeft: 30,
          earRight: 30,
          wind: 1.7,
        },
        "overshoot",
      ],
      [3.5, { height: 0.9 }],
      [3.8, { eyes: "peeking", mouth: "small", tilt: 0 }],
      [
        4.1,
        {
          left: flexing,
          right: flexing,
          height: 1,
          up: 0,
          neck: 0,
          eyes: "wink",
          mouth: "smirk",
          earLeft: 0,
          earRight: 0,
          wind: 1,
        },
        "overshoot",
      ],
      [4.8, {}],
    ],
    also(seconds, pose) {
      // The trembling covers the time from the straining key at 1.1 s until shortly before he
      // collapses at 2.85 s.
      const tremble = swing(seconds, 78, 5.2) * during(seconds, 1.1, 2.8, 0.5);
      // One value drives both the shift and the tilt, so body and head shake in step. The glint at
      // 4.2 s follows the key at 4.1 s, where he flexes again as if nothing had happened.
      return [{ x: pose.x + 4 * tremble, tilt: pose.tilt + 1.5 * tremble }, glints(seconds, [4.2], "shine")];
    },
  },
};

/** Tears jump from both eyes in arcs. */
function weeping(seconds: number, strength: number): Change<Pose> {
  // A tear takes 0.4 s and then starts again at the eye. It first rises by about 24, at a third of
  // its way, and ends 80 below the eye and 120 to the side. It grows from 0.6 to 1 of `strength`,
  // so with a strength of 0 it isn't shown.
  const tear = (side: number, shift: number) => {
    const t = (seconds * 2.5 + shift) % 1;
    return {
      size: strength * (0.6 + 0.4 * t),
      x: side * 120 * t,
      y: -150 * t + 230 * t * t,
      turn: -side * 50 * (1 - t),
    };
  };
  // Each eye has two tears half a round apart, so a new one leaves it every 0.2 s. One prop can be
  // in only one place at a time, hence the four names, which must match those in `props`.
  return {
    props: {
      tearLeft: tear(-1, 0),
      tearRight: tear(1, 0.5),
      tearLeft2: tear(-1, 0.5),
      tearRight2: tear(1, 0),
    },
  };
}

/** A tiger doesn't cry. Well, a little. */
const failed: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "sly", mouth: "small" }],
      [0.42, {}],
      [0.95, { up: 0 }, "out"],
      [1.2, { ...crossed }],
      [1.7, { mouth: "sad", nod: -0.4, earLeft: 16, earRight: 16 }],
      [1.9, { eyes: "sad" }],
    ],
  },
  idle: {
    length: 6.4,
    keys: [
      // Three gasps.
      ...[1, 2, 3].map(
        (gasp): Key => [
          0.45 * gasp,
          { neck: 4 * gasp, nod: 0.4 * gasp, height: 1 + 0.025 * gasp },
          "overshoot",
        ],
      ),
      [1.5, { height: 0.96 }],
      [
        1.8,
        {
          ...both(arm("fist", 124, 84, "down", 214)),
          eyes: "pressed",
          mouth: "oh",
          neck: 9,
          nod: 1.2,
          tilt: -8,
          lean: -5,
          earLeft: 34,
          earRight: 34,
          wind: 1.6,
        },
        "out",
      ],
      [2.5, { tilt: 9, lean: 5, height: 1 }],
      [3.3, { tilt: -8, lean: -5 }],
      // Pulls himself together.
      [
        3.6,
        {
          ...crossed,
          lean: 0,
          wind: 1,
          eyes: "sly",
          mouth: "small",
          neck: -3,
          nod: 0,
          tilt: 0,
          earLeft: 0,
          earRight: 0,
        },
      ],
      [4, { turn: -0.9 }],
      [4.5, { turn: 0.9 }],
      [4.9, { turn: 0 }],
      [5.1, { mouth: "sad", earLeft: 16, earRight: 16, neck: 0, nod: -0.4 }],
      [5.6, { eyes: "sad" }],
    ],
    also(seconds, pose) {
      // The tears run while he wails with raised fists, and stop shortly before he crosses his
      // arms again at 3.6 s.
      const crying = during(seconds, 1.6, 3.5, 0.1);
      // A slight shiver of the head goes with the mouth and eyes that turn sad again from 5.1 s
      // on.
      const lip = swing(seconds, 70, 6.4) * during(seconds, 4.9, 6.3);
      // Without its sign, the swing gives only hops upwards, so a sob lifts him by up to 6 and
      // doesn't push him below his pose.
      const sob = Math.abs(swing(seconds, 16, 6.4)) * crying;
      // `weeping` changes nothing but props, so it can be spread beside `up` and `turn` without a
      // clash.
      return { ...weeping(seconds, crying), up: pose.up + 6 * sob, turn: pose.turn + 0.12 * lip };
    },
  },
};

/**
 * The names under `eyes`, `mouths`, `hands` and `props` are the ones that the keys above use, so
 * they can only be renamed together. The paw comes first among the hands because the first one is
 * shown at rest. No arm is listed as far, so both lie in front of the head. The prizes are fixed
 * to "tailEnd", the end of the tail's hose, and swing with it.
 */
export const portrait = portraitSkeleton(6, {
  colour: "#10b8aa",
  face: TIGER,
  body(brush) {
    torso(brush, {
      colour: FUR,
      belly: WHITE,
      soft: 1.5,
      half: 112,
      marks() {
        // Six wedges on either side point inwards and leave the belly free. They start at 140,
        // beyond the torso's half width of 112, and end at 82: for y = 150 on the right, from
        // (140, 138) to (82, 154) and back to (140, 160).
        for (const side of [-1, 1])
          for (const y of [150, 190, 230, 268, 306, 344])
            brush.soft(
              path(
                `M${side * 140} ${y - 12}Q${side * 100} ${y} ${side * 82} ${y + 4}Q${side * 100} ${y + 10} ${side * 140} ${y + 10}Z`,
              ),
              STRIPE,
              1,
              0.4,
            );
      },
    });
    // The kerchief is painted after the torso, so that it lies over the fur and its stripes.
    kerchief(brush, "#7a4be0", "#ffd95a");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  // The stripes come alternately from the left and the right edge, about 22 apart. Their places
  // are fixed and don't follow `length`, so a different arm length would need new ones.
  arm: (brush, length) =>
    sleeve(brush, length, FUR, 26, () =>
      stripes(brush, [
        [-1, 26],
        [1, 46],
        [-1, 68],
        [1, 90],
        [-1, 112],
      ]),
    ),
  hands: {
    paw: { paint: hanging(paw(FUR, 1.05)) },
    fist: { paint: paw(FUR, 1.05), raised: true },
  },
  ribbons: { tail: { root: [72, 262], length: -TAIL, turn: 34, layer: "back", waves: 7, paint: tail } },
  eyes: {
    sly: { open: 0.78, slant: 0.5, look: [0.1, 0.02] },
    open: { slant: 0 },
    blink: { closed: "sleeping", slant: 0 },
    happy: { closed: "laughing", slant: 0 },
    pressed: { closed: "pressed" },
    wink: { left: { open: 0.78, slant: 0.5 }, right: { closed: "laughing" } },
    up: { left: { look: [0.2, -0.34], slant: 0 }, right: { look: [-0.14, -0.34], slant: 0 } },
    down: { open: 0.75, slant: 0, look: [0, 0.32] },
    peeking: { left: { open: 0.7, look: [-0.16, 0.16] }, right: { closed: "sleeping" } },
    twitching: { left: {}, right: { open: 0.5, smile: 1 } },
    sad: { wet: 1, slant: -0.6, open: 0.9, smile: 0 },
  },
  mouths: ["smirk", "small", "open", "oh", "sad", "clenched"],
  props: {
    ...awards("#7a4be0", { on: "tailEnd", x: -14, y: -26, turn: -40, layer: "body" }),
    heart: { on: "figure", x: -180, y: 50, layer: "front", looks: { love } },
    butterfly: {
      on: "head",
      x: 14,
      y: -108,
      layer: "front",
      looks: { open: butterfly(1), closed: butterfly(0.45) },
    },
    tearLeft: { on: "head", x: -52, y: 4, layer: "front", looks: { drop } },
    tearLeft2: { on: "head", x: -52, y: 4, layer: "front", looks: { drop } },
    tearRight: { on: "head", x: 88, y: 4, layer: "front", looks: { drop } },
    tearRight2: { on: "head", x: 88, y: 4, layer: "front", looks: { drop } },
  },
  rest: {},
  waiting,
  first,
  second,
  third,
  failed,
});
