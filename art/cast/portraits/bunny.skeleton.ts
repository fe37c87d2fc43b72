/*
 * Holds the bunny's portrait: how her fur, paws and loose ears are painted, and the films she
 * plays while waiting, for the three places and after a failure. The keys of a film give a time in
 * seconds and only what changes; an empty key holds the pose until its time, so that the next
 * movement starts there. On top of the keys, `also` gets the pose of the moment and returns quick,
 * repeating movements such as hops and giggles. Wrist places are turned into arm poses once, when
 * the module loads. Everything ends up in `portraitSkeleton`.
 */
import type { Brush } from "../../paint/Brush.ts";
import { rad } from "../../paint/maths.ts";
import { curve, path } from "../../paint/shapes.ts";
import { BUNNY } from "../faces/bunny.ts";
import type { Act, Key } from "./acting.ts";
import { armsOf, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { BEHIND, drifting, during, glints, hop, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { love } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, palm, paw, sleeve, torso, underHead, victory } from "./wear.ts";

const FUR = "#fff0ea";
/**
 * How far each shoulder is from the middle of the body. The arm poses are solved with it and the
 * skeleton gets the same number below; if the two differed, the hands would miss their places.
 */
const SHOULDERS = 58;
const arm = armsOf(SHOULDERS);

const down = { lift: 12, bend: 34, long: 1, wrist: 0, hand: "paw" };
/**
 * The last number is the direction of the hand. `reach` gives a lift of about 24 and a bend of
 * about 71 here, so the forearm points to 24 - 71 / 2 = -12 degrees, and the wrist turns by
 * another -48 to reach -60, down and inwards.
 */
const onHip = arm("paw", 96, 226, "out", -60);
/**
 * With the elbow down the bend is about -71, so the forearm stands at about 154 degrees. The wrist
 * adds 18 to bring the fingers to 172, almost straight up.
 */
const peace = arm("victory", 146, 92, "down", 172);
const cheering = arm("victory", 156, 30, "down", 166);
/**
 * Her right wrist goes past the middle, to x = -14, towards the cup, which is at x = -62 on her
 * body.
 */
const hugging = { left: arm("paw", 108, 200, "out", -110), right: arm("paw", -14, 190, "out") };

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
    // The neck uses the size of the beat, so it stretches on both halves, while the tilt keeps the
    // sign and goes from side to side. 6.8 is the length of this act, so change the two together.
    const beat = swing(seconds, 7, 6.8);
    // What is returned here replaces the values of the keys, so each one starts from `pose`. The
    // hop counts from 4.2, the key at which her eyes turn happy.
    return [
      { neck: pose.neck + 2.5 * Math.abs(beat), tilt: pose.tilt + 2 * beat },
      hop(pose, seconds - 4.2, 0.5, 20, during(seconds, 4.1, 5.3, 0.1)),
    ];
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
      [1.2, { up: 6, height: 1.06, ...hugging, props: CUP }, "out"],
      ...landing(1.38, -22),
    ],
  },
  // She will never let go of it again.
  idle: {
    length: 5,
    keys: [
      [0.4, { tilt: -17, turn: -0.8, neck: -8, mouth: "small", earLeft: 12, earRight: -6 }],
      [2.7, {}],
      [
        2.95,
        { tilt: 4, turn: 0, neck: 0, earLeft: 0, earRight: 0, right: cheering, eyes: "open", mouth: "open" },
        "overshoot",
      ],
      [3.9, {}],
      [4.5, { eyes: "happy" }],
      [4.8, hugging],
    ],
    also(seconds, pose) {
      // She rocks until about 2.9, when the hops take over. `lean` and `x` are set outright, which
      // works because no key of this idle film touches them; a key that did would be overruled.
      const rocking = swing(seconds, 4, 5) * during(seconds, 0.2, 2.9, 0.3);
      // The progress of each heart goes from 0 to 1 in 1.3 seconds: the first from 0.4 to 1.7, the
      // second from 1.3 to 2.6, so they overlap a little.
      return [
        { lean: 9 * rocking, x: 8 * rocking },
        hop(pose, seconds, 0.5, 20, during(seconds, 2.9, 4.6, 0.1)),
        {
          props: { heart: drifting((seconds - 0.4) / 1.3, -30), heart2: drifting((seconds - 1.3) / 1.3, 40) },
        },
        glints(seconds, [3.1, 4.1]),
      ];
    },
  },
};

/**
 * The 0.9 keeps the arm nearly at full length; so close to the shoulder, `reach` would otherwise
 * shorten it to its limit of 0.55. The place lies inwards and above the shoulder, at -123 degrees.
 * `reach` adds 360 and returns 237, so the lift rises from the 119 of `peace`, the pose she holds
 * before.
 */
const kissing = { ...reach(SHOULDERS, 2, 104, "out", 0.9), wrist: 10, hand: "fist" };
/**
 * The wrist is only 18 away from the shoulder, so the arm takes its shortest length, 0.55, and
 * bends sharply. 200 points the fist up and a little inwards.
 */
const underChin = arm("fist", 44, 128, "down", 200);

/** She blows a kiss, and has to giggle about it. */
const second: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, x: -20, lean: -12, left: peace, right: onHip, mouth: "open", props: SILVER }],
      [0.42, {}],
      [0.64, { up: -70, x: -10, tilt: -10 }, "overshoot"],
      [0.9, {}],
      [1.02, { up: -96, height: 0.9, eyes: "happy" }],
      [1.2, { up: 20, x: 0, lean: 5, tilt: 0, height: 1.07 }, "out"],
      ...landing(1.36, -10, 0.8),
      [1.9, { lean: 2, tilt: -6, eyes: "open" }],
    ],
  },
  idle: {
    length: 4.8,
    blinks: [4.4],
    keys: [
      [0.3, {}],
      [
        0.6,
        {
          left: kissing,
          eyes: "blink",
          mouth: "small",
          tilt: 9,
          lean: 5,
          neck: -5,
          earLeft: -8,
          earRight: 14,
        },
      ],
      [1, { lean: 7 }],
      [
        1.25,
        {
          left: arm("palm", 168, 112, "down", 136),
          eyes: "wink",
          mouth: "open",
          tilt: -9,
          lean: -8,
          neck: 6,
          turn: -0.7,
          earLeft: 0,
          earRight: 0,
        },
        "overshoot",
      ],
      [2.2, { lean: -5 }],
      [
        2.5,
        { left: underChin, right: underChin, eyes: "happy", tilt: 10, lean: 3, turn: 0, neck: -8, nod: -0.5 },
      ],
      [3.6, { tilt: -8, lean: -3 }],
      [3.95, { left: peace, right: onHip, eyes: "open", nod: 0, neck: 0 }, "overshoot"],
    ],
    also(seconds, pose) {
      // The window from 2.4 to 3.7 covers the time in which both fists are under her chin.
      const giggle = swing(seconds, 36, 4.8) * during(seconds, 2.4, 3.7);
      // The body rises by 4 but the neck shortens by 3, so the head moves by only about 1 and the
      // giggle shows in her shoulders. The heart sets off at 1.1, just before the paw opens at
      // 1.25.
      return {
        up: pose.up + 4 * giggle,
        neck: pose.neck - 3 * giggle,
        props: { heart: drifting((seconds - 1.1) / 1.3, -40) },
      };
    },
  },
};

/** One arm and one ear up, the others down. */
const step = (side: -1 | 1): Change<Pose> => ({
  left: side < 0 ? cheering : onHip,
  right: side < 0 ? onHip : cheering,
  earLeft: side < 0 ? -6 : 62,
  earRight: side < 0 ? 50 : -12,
  x: 22 * side,
  lean: -8 * side,
  tilt: -4 * side,
});

/** Third will do for a dance, with arms and ears. */
const third: Scene = {
  // She sees the medal, and one ear after the other springs up.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, earLeft: 84, earRight: 70, mouth: "small", props: BRONZE }],
      [0.42, {}],
      [0.85, { up: -34, nod: -1, neck: -8, tilt: 6 }, "out"],
      [1.05, {}],
      [1.2, { earLeft: 0, up: -24, tilt: -5 }, "overshoot"],
      [1.35, {}],
      [1.5, { earRight: 0, up: -22, nod: 0, neck: 0, tilt: 0, mouth: "open" }, "overshoot"],
      [1.8, { ...step(1), eyes: "happy" }],
    ],
  },
  idle: {
    length: 4,
    keys: [
      ...([-1, 1, -1, 1] as const).flatMap((side, i): Key[] => [
        [0.5 * i + 0.2, {}],
        [0.5 * i + 0.5, step(side)],
      ]),
      [2.2, {}],
      [2.5, { left: peace, right: peace, earLeft: 0, earRight: 0, x: 0, lean: 0, tilt: 0, eyes: "open" }],
      [2.7, { tilt: -11, earRight: 40, eyes: "wink" }, "overshoot"],
      [3.7, {}],
    ],
    // The 0.5 matches the half second between two steps of the dance, so change them together. The
    // strength of the hops falls from 1 to 0.3 while she poses, between 2.4 and 3.8.
    also: (seconds, pose) => [
      hop(pose, seconds - 0.16, 0.5, 12, 1 - 0.7 * during(seconds, 2.4, 3.8)),
      glints(seconds, [2.8], "shine"),
    ],
  },
};

/** The places from which her ears hang when she has pulled them over her eyes. x counts outwards from the middle. */
const BLINDS = { left: 34, right: 58, y: -82 } as const;
/**
 * How far the ears stay apart in front of her eyes, in degrees. Her mouth stays visible between her paws, to show how
 * she feels.
 */
const SHUT = { left: 4, right: 14 } as const;

/** Both ears are over her eyes, turned outwards by these degrees, and her paws hold their tips. */
function hiding(left: number, right: number): Change<Pose> {
  // Puts the wrist near the tip of an ear that hangs from `root`, so that paw and ear move
  // together. When the left ear is shut, at 4 degrees, the paw is at about (34 + 9, -82 + 136) =
  // (43, 54). At 74 degrees it is at about (151, -45), up beside her head.
  const held = (root: number, apart: number) => ({
    ...reach(SHOULDERS, root + 122 * Math.sin(rad(apart)), BLINDS.y + 136 * Math.cos(rad(apart)), "down"),
    wrist: 8,
    hand: "fist",
  });
  // The ears cling to the round head, and sag like curtains when they are drawn aside.
  const bend = (apart: number) => 24 - 1.9 * Math.min(apart, 44);
  // The ears mirror each other, so their turns and bends have opposite signs. The bend also
  // changes its sign as an ear opens: 24 - 1.9 * 4 = 16 at 4 degrees, but -60 from 44 degrees on.
  return {
    left: held(BLINDS.left, left),
    right: held(BLINDS.right, right),
    props: {
      blindLeft: { size: 1, turn: left, bend: -bend(left) },
      blindRight: { size: 1, turn: -right, bend: bend(right) },
    },
  };
}

/** She hides behind her ears, but has to look. */
const failed: Scene = {
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, eyes: "sad", mouth: "sad", earLeft: 30, earRight: 24 }],
      [0.42, {}],
      [1.1, { up: -40, nod: -0.5 }, "out"],
      [1.25, {}],
      [1.55, { earLeft: 80, earRight: 58, left: hiding(74, 74).left, right: hiding(74, 74).right }],
      [1.66, {}],
      [1.667, { earLeft: 200, earRight: 200, ...hiding(74, 74) }, "step"],
      [1.72, hiding(50, 50), "linear"],
      [1.78, hiding(32, 32), "linear"],
      [1.96, { ...hiding(SHUT.left, SHUT.right), neck: -6 }, "out"],
    ],
  },
  idle: {
    length: 6.4,
    blinks: [2.7],
    keys: [
      [1.2, { tilt: -3 }],
      [1.5, { ...hiding(58, SHUT.right), turn: -0.7 }],
      [2.2, {}],
      [2.4, { turn: 0.7 }],
      [2.9, { ...hiding(58, 54), neck: 4 }],
      [3.9, { turn: 0, tilt: 4 }],
      [4.05, { ...hiding(SHUT.left, SHUT.right), neck: -9, tilt: 0 }, "out"],
      [4.3, { neck: -6 }],
    ],
    also(seconds, pose) {
      // Only the upper half of the swing counts, so she jerks up and sinks back to rest instead of
      // dipping below it. The window closes at 6.2, before the film starts again at 6.4.
      const sob = Math.max(0, swing(seconds, 12, 6.4)) * during(seconds, 4.3, 6.2);
      const quiver = 7 * swing(seconds, 6, 6.4) + 26 * sob;
      const { blindLeft, blindRight } = pose.props;
      // Only the bend changes here; size and turn are left to the keys. The signs are those of
      // `hiding`, so the ears quiver as mirror images.
      return {
        up: pose.up + 5 * sob,
        neck: pose.neck + 2 * sob,
        props: {
          blindLeft: { bend: (blindLeft?.bend ?? 0) - quiver },
          blindRight: { bend: (blindRight?.bend ?? 0) + quiver },
        },
      };
    },
  },
};

/** An ear that is pulled down. It is folded at its root, wide over the eye, and narrow where the paw holds it. */
function blind(brush: Brush): void {
  // The points run around the ear from its root, mirrored at x = 0. The tip at y = 146 is a little
  // past the 136 at which `held` puts the wrist, so the paw covers it.
  const shape = curve([
    [0, -20],
    [20, -12],
    [28, 22],
    [35, 66],
    [27, 108],
    [10, 138],
    [0, 146],
    [-10, 138],
    [-27, 108],
    [-35, 66],
    [-28, 22],
    [-20, -12],
  ]);
  brush.form(shape, {
    fill: FUR,
    depth: 16,
    marks: () => {
      brush.soft(path("M0 16Q24 44 19 78Q14 108 0 130Q-14 108 -19 78Q-24 44 0 16Z"), "#ff9fc0", 1, 1.5);
      brush.line(path("M-19 12Q0 0 19 12M-9 98L-3 124M10 102L4 124"), "#d9809f", 2.6, 0.7, 0.4);
    },
  });
}

/**
 * The height comes from `BLINDS`, which `held` uses too, so ear and paw can't drift apart. The
 * size of 1 comes from `hiding`, in the same "step" key that turns her own ears to 200 degrees, so
 * that one pair replaces the other at once.
 */
const BLIND = { on: "head", y: BLINDS.y, layer: "head", looks: { ear: blind }, bends: 140 } as const;

/**
 * The keys above name their hands, eyes, mouths and props by the entries here, so a new look needs
 * an entry first. The cup is tied to the body instead of the left hand, so it stays put when she
 * lifts a paw.
 */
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
    palm: { paint: palm(FUR, "#ff9fc0"), raised: true },
    victory: { paint: victory(FUR), raised: true },
  },
  eyes: {
    open: { look: [0.12, 0], smile: 0.7 },
    blink: { closed: "sleeping" },
    happy: { closed: "laughing" },
    wink: { left: { look: [0.12, 0], smile: 0.7 }, right: { closed: "laughing" } },
    sad: { wet: 1, slant: -0.5, open: 0.9, smile: 0 },
  },
  mouths: ["small", "open", "sad"],
  props: {
    ...awards("#a65cf0", { on: "body", x: -62, y: 214, turn: -12 }),
    heart: { on: "figure", x: -176, y: 40, layer: "front", looks: { love } },
    heart2: { on: "figure", x: 150, y: 30, layer: "front", looks: { love } },
    blindLeft: { ...BLIND, x: -BLINDS.left },
    blindRight: { ...BLIND, x: BLINDS.right },
  },
  ears: { long: 120, speed: 2, calm: 0.16 },
  rest: { up: -16 },
  waiting,
  first,
  second,
  third,
  failed,
});
