/*
 * Describes one animated portrait as data and hands it to `portraitSkeleton`: the painting of the
 * body, the looks of the face, and the acts for waiting, for three places and for failing. Keys
 * set the large poses at rising times, and poses needed more than once are shared constants or
 * small functions such as `twist` and `tugging`. On top of the keys, `also` adds what repeats
 * quickly, mostly the laughter, which several acts share and fade in and out with `during`. It
 * works from the seconds and the keyed pose alone, without any state between frames.
 */
import { clamp } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { PIG } from "../faces/pig.ts";
import type { Act, Key } from "./acting.ts";
import { armsOf, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { BEHIND, during, glints, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, paw, sleeve, thumbUp, torso, underHead } from "./wear.ts";

const [SKIN, CLOTH] = ["#ffa3b1", "#2b9df0"];
/**
 * `reach`, `armsOf` and the skeleton must all get this same number, since the arm poses are worked
 * out for it.
 */
const SHOULDERS = 84;
const arm = armsOf(SHOULDERS);

const down = { lift: 12, bend: 30, long: 1, wrist: 0, hand: "paw" };
/**
 * The spread comes first, so that the `wrist` and `hand` written here win over any that `reach`
 * returns.
 */
const onBelly = { ...reach(SHOULDERS, 46, 208), wrist: -30, hand: "paw" };
const approving = { ...reach(SHOULDERS, 162, 96, "down"), wrist: -8, hand: "thumb" };
/**
 * `third` uses this pose too, for both arms at once when he slips, so a change made for the cup
 * also shows there.
 */
const cupUp = arm("fist", 184, 40, "down", 172);
/**
 * The right arm takes this pose at the end of the entrance of `third`. No key of the idle act
 * there moves it, so it stays on the hip.
 */
const onHip = arm("paw", 124, 228, "out", -60);

/** He laughs with his whole belly, and his cap hops along. */
function laughing(seconds: number, pose: Pose, strength: number): Change<Pose> {
  // `Math.abs` turns each swing into two bounces, five a second, with a sharp turn at the bottom.
  // A bounce ends at every multiple of 0.2 seconds. The acts that laugh have lengths that are such
  // multiples, so he is at the bottom both when they end and when they start over. At 0.1 seconds
  // and full strength he is 7 higher, and his cap rises another 7.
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
  // The laughter is gone from 3.2 to 6.2 seconds, which keeps the sneeze clear of it, and is back
  // in full at 6.5.
  also: (seconds, pose) => laughing(seconds, pose, 1 - during(seconds, 2.9, 6.5, 0.3)),
};

/** He raises the cup to us and drinks from it; the hiccup blows his cap off. */
const first: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, x: 24, left: cupUp, right: onBelly, eyes: "happy", mouth: "open", props: CUP }],
      [0.44, { height: 0.9 }],
      [0.72, { up: 52, height: 1.1, hat: 20 }, "out"],
      [0.93, { up: 0, height: 1, hat: 70 }, "in"],
      [1.02, { height: 0.8, neck: -10, hat: 60 }, "out"],
      [1.2, { height: 1.05, neck: 4, hat: -6 }, "in"],
      [1.45, { height: 1, neck: 0, hat: 0, right: approving }, "overshoot"],
    ],
  },
  idle: {
    length: 5.2,
    keys: [
      [0.6, { tilt: -6 }],
      [
        1,
        {
          left: arm("fist", 150, 122, "down", 240),
          right: onBelly,
          turn: -1,
          nod: 0.6,
          tilt: 6,
          eyes: "blink",
          mouth: "oh",
        },
      ],
      [2.2, { left: arm("fist", 160, 52, "down", 274), lean: 9, tilt: 13, nod: 1 }],
      [2.55, { left: cupUp, lean: 0, tilt: 0, turn: 0, nod: 0, eyes: "open", mouth: "small" }],
      [2.9, { height: 0.93, neck: -8 }],
      [3, { height: 1.1, neck: 10, up: 0, mouth: "oh", eyes: "pressed", hat: 24, hatTurn: 30 }, "out"],
      [3.25, { height: 1, neck: 0, up: 0, hat: 58, hatTurn: 190, eyes: "open" }, "out"],
      [3.55, { hat: -10, hatTurn: 360 }, "in"],
      [3.56, { hatTurn: 0 }, "step"],
      [3.8, { hat: 0, right: approving, eyes: "happy", mouth: "open", tilt: 7 }, "overshoot"],
    ],
    // The first change is his gulping while he drinks, from 1.1 to 2.3 seconds. From 0.8 to 3.7
    // the laughter has a strength of 0, but `laughing` would still return the keyed `neck`, a
    // second value for the field that the gulping sets. That is why an empty change stands in for
    // it there. The cup twinkles most at 0.4 and 4.5 seconds, 0.2 after the moments given.
    also: (seconds, pose) => [
      { neck: pose.neck + 3 * swing(seconds, 18, 5.2) * during(seconds, 1.1, 2.3) },
      seconds < 0.8 || seconds > 3.7 ? laughing(seconds, pose, 1 - during(seconds, 0.6, 3.9)) : {},
      glints(seconds, [0.2, 4.3]),
    ],
  },
};

/** One thumb high, one low, and the hip out. */
const twist = (side: -1 | 1): Change<Pose> => {
  // For a `side` of -1 the left thumb is high, `x` is -30, `lean` 10 and `tilt` -7; for 1
  // everything is the other way round. The entrance ends on 1, so the idle act begins with -1 and
  // changes sides every 0.4 seconds, up to the fifth twist at 2 seconds. The face and the cap are
  // left out, so that a key can set them next to the twist.
  const [high, low] = [arm("thumb", 176, 44, "down", 172), arm("thumb", 168, 170, "down", 160)];
  return {
    left: side < 0 ? high : low,
    right: side < 0 ? low : high,
    x: 30 * side,
    lean: -10 * side,
    tilt: 7 * side,
  };
};

/** Both thumbs up, for himself and for the winner. */
const second: Scene = {
  // His cap is here first.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, hatTurn: -360, props: SILVER }],
      [0.36, {}],
      [0.76, { hat: 556, hatTurn: -140 }, "out"],
      [1.04, { up: 14, hat: -8, hatTurn: 0, height: 1.05 }, "inOut"],
      ...landing(1.16),
      [1.8, { ...twist(1), hat: 0, eyes: "happy", mouth: "open" }, "overshoot"],
    ],
  },
  idle: {
    length: 4.4,
    keys: [
      ...([-1, 1, -1, 1, -1] as const).map((side, i): Key => [0.4 * i + 0.4, twist(side)]),
      [
        2.3,
        { x: 0, lean: 0, tilt: -9, left: approving, right: approving, eyes: "wink", mouth: "small" },
        "overshoot",
      ],
      [3, {}],
      [3.2, { tilt: 5, nod: 0.6, eyes: "happy", mouth: "open" }],
      [4, {}],
    ],
    // He is quiet from 2.3 to 3.1 seconds, while he winks. The medal shines within that pause,
    // brightest at 2.7, with a size of 1.6.
    also: (seconds, pose) => [
      laughing(seconds, pose, 1 - during(seconds, 2.1, 3.3)),
      glints(seconds, [2.5], "shine"),
    ],
  },
};

/**
 * Just `x` varies, so the fist stays level as it crosses the brow: the keys lead it from 60 at
 * 0.95 seconds to 124 at 1.4. There the drop shrinks to nothing, as if wiped away.
 */
const wiping = (x: number) => ({ ...reach(SHOULDERS, x, -6, "down", 1.3), wrist: 16, hand: "fist" });

/** That was close: he wipes his brow and lets the air out. */
const third: Scene = {
  // He slips, and nearly misses his own ceremony.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, props: { ...BRONZE, drop: { size: 0.9 } } }],
      [0.42, {}],
      [0.72, { up: -20 }, "out"],
      [0.84, {}],
      [1.02, { up: -230, lean: 14, hat: 130, hatTurn: -20, mouth: "oh", left: cupUp, right: cupUp }, "in"],
      [1.2, { hat: 0, hatTurn: 0 }, "in"],
      [1.55, { up: 0, lean: 0, mouth: "clenched", left: down, right: onHip }, "overshoot"],
    ],
  },
  idle: {
    length: 5,
    blinks: [0.3],
    keys: [
      [0.6, { turn: 0.6, props: { drop: { y: 20 } } }],
      [0.95, { left: wiping(60), eyes: "pressed", tilt: -9, turn: 0, hat: 14, hatTurn: 6 }],
      [1.4, { left: wiping(124), tilt: 7, props: { drop: { size: 0 } } }],
      [
        1.55,
        {
          left: arm("fist", 200, 90, "down", 110),
          hat: 0,
          hatTurn: 0,
          props: { flung: { size: 0.9, x: -40, y: -30, turn: 110 } },
        },
        "out",
      ],
      [
        1.9,
        {
          height: 1.09,
          neck: 8,
          nod: 0.8,
          tilt: 0,
          eyes: "blink",
          props: { flung: { size: 0.5, x: -80, y: 130, turn: 10, alpha: 0 } },
        },
        "in",
      ],
      [
        2.7,
        { height: 0.86, neck: -12, nod: -0.6, left: down, mouth: "oh", earLeft: 30, earRight: 30 },
        "out",
      ],
      [
        3,
        {
          height: 1,
          neck: 0,
          nod: 0,
          left: approving,
          eyes: "happy",
          mouth: "open",
          tilt: -7,
          earLeft: 0,
          earRight: 0,
        },
        "overshoot",
      ],
      [4.3, { tilt: 5, props: { drop: { y: 0 }, flung: { size: 0, x: 0, y: 0 } } }],
      [4.7, { left: down, eyes: "open", mouth: "clenched", props: { drop: { size: 0.9 } } }],
    ],
    // Here `during` is not taken from 1, so he laughs just between 3 and 4.4 seconds, after the
    // sigh. The drop is moved back up at 4.3, while its size is still 0, so nobody sees it jump
    // before it reappears at 4.7.
    also: (seconds, pose) => [
      laughing(seconds, pose, during(seconds, 3, 4.4)),
      glints(seconds, [3.3], "shine"),
    ],
  },
};

/** Mud from the last bend. */
const mud = (brush: Parameters<typeof drop>[0]) => {
  // The outline stays within its control points, from -36 to 36 across and from -32 to 30 down.
  // The scenes shrink it, to 0.62 on the cheek and 0.8 on the bib.
  const splash = path(
    "M-26 -4C-34 -16 -18 -26 -8 -18C-4 -32 14 -30 14 -16C28 -20 36 -6 24 4C32 16 16 26 6 16C0 30 -18 26 -16 12C-28 16 -36 4 -26 -4Z",
  );
  brush.form(splash, {
    fill: "#8a5a34",
    depth: 9,
    gloss: () => brush.soft(oval(-8, -10, 6, 3, -0.4), "#d8a878", 0.9, 1),
  });
  // A separate fleck: it begins at 32, while the splash ends at about 26 on this side.
  brush.form(oval(38, 16, 6, 5), { fill: "#8a5a34", depth: 4 });
};

/** He has both hands at his cap, which is `hat` above its place. */
function tugging(hat: number): Change<Pose> {
  // The hands follow the cap for 0.8 of its way. With the cap in place they are at -24; pulled
  // down to -66, it brings them to -24 + 52.8 = 28.8, which is lower, as y grows downwards. Since
  // cap and hands come from one number, a key can't move one and forget the other.
  const hand = arm("fist", 128, -24 - 0.8 * hat, "down", 206);
  return { hat, left: hand, right: hand };
}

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
      [1.2, {}],
      [1.55, tugging(0)],
      [1.75, { ...tugging(-66), neck: -10, height: 0.94 }, "in"],
      [1.9, { ...tugging(-60), neck: -4, height: 1 }, "out"],
    ],
  },
  idle: {
    length: 6.6,
    keys: [
      [0.5, { lean: -5 }],
      [1.2, { lean: 5 }],
      [1.9, { ...tugging(-14), neck: 4, nod: 0.8, tilt: -4, lean: -7 }],
      [2, { eyes: "open" }],
      [2.3, { turn: -0.8 }],
      [2.9, {}],
      [3.2, { turn: 0.8, tilt: 4, lean: 7 }],
      [3.8, {}],
      [3.95, { ...tugging(-66), neck: -9, turn: 0, tilt: 0, lean: 0, up: -50 }, "in"],
      [4.15, { ...tugging(-60), neck: -4, nod: -0.4, eyes: "sad" }, "out"],
      [4.7, {}],
      // He snorts, and the cap hops.
      [4.8, { ...tugging(-24), neck: 6, up: -14, mouth: "oh" }, "out"],
      [5, { ...tugging(-64), neck: -6 }, "in"],
      [5.15, { ...tugging(-60), neck: -4, mouth: "sad" }, "out"],
    ],
    // The ear twitches just near the top of each swing: at 0.75 the term is 0, at 1 it is 1, and
    // `clamp` cuts off all below. That gives three twitches of about half a second, at their
    // strongest at 0.55, 2.75 and 4.95 seconds. The left ear then goes from 16 to 26, and the
    // right one keeps still.
    also: (seconds, pose) => ({ earLeft: pose.earLeft + 10 * clamp(swing(seconds, 3, 6.6) * 4 - 3) }),
  },
};

/**
 * Keys refer to the eyes, mouths, hands and props by the names given here, so a new name in a key
 * needs its entry in this list.
 */
export const portrait = portraitSkeleton(5, {
  colour: "#ffc21f",
  face: PIG,
  body(brush) {
    torso(brush, {
      colour: CLOTH,
      half: 122,
      // The order matters: the skin covers the upper part of the cloth, the straps go over the
      // skin, and the seam is drawn last, across both.
      marks() {
        brush.soft(path("M-150 60H150V150Q0 178 -150 150Z"), SKIN);
        // The straps are 30 wide and run from 100 to 190. They have to reach below the edge of the
        // skin, which sags from 150 to 164 in the middle, or a gap would show above the trousers.
        for (const x of [-52, 52]) brush.soft(path(`M${x - 15} 100H${x + 15}V190H${x - 15}Z`), CLOTH, 1, 0.6);
        brush.line(path("M-150 152Q0 180 150 152"), "#1a6fd0", 4, 0.7);
      },
    });
    // The buttons use the same two positions as the straps, so each sits in the middle of one,
    // near its lower end. Move both loops together.
    for (const x of [-52, 52]) brush.form(oval(x, 176, 10), { fill: "#ffd23f", depth: 4, line: 2.4 });
    // The kerchief follows the straps, so it lies over them wherever they meet.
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
    flung: { on: "figure", x: -160, y: 10, layer: "front", looks: { drop } },
    mudOnCheek: { on: "head", x: 56, y: 56, layer: "head", looks: { mud } },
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
