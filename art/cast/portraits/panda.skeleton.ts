/*
 * Describes one animated portrait as data and hands it to `portraitSkeleton`: how the body is
 * painted, and what he does while waiting, on each of three places and after failing. An act is a
 * list of keys, each a time in seconds with some changes of pose, and the times rise down the
 * list. Finer movement comes from `also`, which gets the seconds and the keyed pose and returns
 * changes on top of it. These functions keep no state, so a moment gives the same result in
 * whatever order the frames are asked for. Their swings fit a whole number of times into the act,
 * so that a loop closes.
 */
import type { Brush } from "../../paint/Brush.ts";
import { clamp, lerp } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { bamboo, PANDA } from "../faces/panda.ts";
import type { Act } from "./acting.ts";
import { armsOf, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { BEHIND, drifting, during, glints, hop, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import { blended, type Change, type Pose } from "./Pose.ts";
import { bubble, snore, trophy } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, palm, paw, sleeve, torso, underHead } from "./wear.ts";

const [FUR, BLACK] = ["#f8f4ff", "#41365e"];
/**
 * The poses of the arms are worked out from this number, and the skeleton gets it too. If one of
 * them used another number, the hands would miss the places they are aimed at.
 */
const SHOULDERS = 80;
const arm = armsOf(SHOULDERS);

const down = { lift: 10, bend: 30, long: 1, wrist: 0, hand: "paw" };
/**
 * `wrist` and `hand` stand after the spread, so they win over whatever `reach` returns. `waiting`
 * takes 12 off the `lift` of this pose when the cheek slips, and goes back to the plain pose at 7
 * seconds.
 */
const onCheek = { ...reach(SHOULDERS, 108, 82, "down"), wrist: 12, hand: "fist" };
const onBelly = arm("paw", 60, 232, "out");
const cupUp = arm("fist", 180, 136, "down", 179);
const cheering = arm("fist", 156, 48, "down", 176);
const waving = arm("palm", 172, 70, "down", 170);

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
  // One chew takes 0.42 seconds. `during` is 1 from 2.7 to 6.1 seconds, so his jaw rests while he
  // nods off, starts up and looks around. The chewing is added to the keyed `nod` and `neck`,
  // which keeps the big movements of the keys.
  also(seconds, pose) {
    const chewing = swing(seconds, 20, 8.4) * (1 - during(seconds, 2.4, 6.4, 0.3));
    return { nod: pose.nod + 0.18 * chewing, neck: pose.neck + 0.8 * chewing };
  },
};

/** A cup full of bamboo: that's what cups are for. */
function cupOfBamboo(brush: Brush): void {
  // The largest stalk comes last, so it is painted over the two beside it.
  for (const [x, turn, size] of [
    [-18, -1.85, 1.15],
    [16, -1.05, 1.2],
    [0, -1.45, 1.4],
  ] as const)
    brush.at(x, -96, turn, size, () => bamboo(brush));
  // The cup has to follow the stalks: painted over their lower ends, it makes them seem to stand
  // in it.
  trophy(brush);
}

/**
 * With a weight of 1.3, `landing` presses him to a height of 1 - 0.16 * 1.3 = 0.792 at 2.08
 * seconds, with the neck at -10.4, and has him upright again at 2.4.
 */
const first: Scene = {
  // He comes up yawning, and then he sees what he has in his paw.
  enter: {
    keys: [
      [0, { up: BEHIND, x: 46, left: cupUp, right: down, mouth: "small", tilt: -6, props: CUP }],
      [0.42, {}],
      [0.8, { up: 0 }, "out"],
      [0.9, { eyes: "blink", mouth: "oh", neck: 8, nod: 0.6, tilt: 6 }],
      [1.25, {}],
      [1.35, { eyes: "wide", mouth: "small", turn: -1, tilt: -8, neck: 0, nod: 0 }, "out"],
      [1.6, { height: 0.9, neck: -8 }],
      [
        1.8,
        { up: 54, height: 1.1, eyes: "happy", mouth: "open", turn: 0, tilt: 0, neck: 4, right: cheering },
        "out",
      ],
      ...landing(2, 0, 1.3),
    ],
  },
  // A heavy dance, and a bite to eat.
  idle: {
    length: 6.6,
    keys: [
      [2.2, {}],
      [2.6, { eyes: "wide", turn: -1, tilt: -8, right: onBelly }],
      [3, { left: arm("fist", 160, 214, "down", 214), lean: -7, tilt: -14, eyes: "blink", mouth: "oh" }],
      [3.15, { neck: -12, nod: -0.8 }, "in"],
      [
        3.45,
        { left: cupUp, lean: 4, tilt: 8, neck: 4, nod: 0.3, turn: 0, eyes: "happy", mouth: "own" },
        "out",
      ],
      [5.6, { tilt: -4, lean: 0 }],
      [5.8, { neck: -9, height: 0.95, eyes: "pressed", mouth: "small" }],
      [6.2, { right: cheering, neck: 0, height: 1, eyes: "happy", mouth: "open" }],
    ],
    also(seconds, pose) {
      // Full until 2.1 seconds, 0 from 2.4 to 6.2, and full again at 6.5. The pause leaves room
      // for the bite.
      const dancing = 1 - during(seconds, 2.1, 6.5, 0.3);
      // One swing takes 2.2 seconds, which is two hops of 1.1. So he leans to one side during one
      // hop and to the other during the next; another beat would pull the two apart.
      const step = swing(seconds, 3, 6.6) * dancing;
      const chewing = swing(seconds, 22, 6.6) * during(seconds, 3.4, 5.6);
      // The four changes touch different fields, so none overwrites another: `x`, `lean` and
      // `tilt`, then `up` and `height`, then `nod` and `neck`, and last a prop.
      return [
        { x: pose.x + 4 * step, lean: pose.lean + 5 * step, tilt: pose.tilt - 9 * step },
        hop(pose, seconds, 1.1, 16, dancing),
        { nod: pose.nod + 0.4 * chewing, neck: pose.neck + 2 * chewing },
        glints(seconds, [0.5, 4.4]),
      ];
    },
  },
};

const [BEATING, SWUNG] = [arm("paw", 76, 226, "out"), arm("paw", 184, 196, "out", 20)];

/** Second is fine, and a belly is a drum. */
const second: Scene = {
  // It takes him two goes to get up.
  enter: {
    keys: [
      [0, { up: BEHIND, left: down, right: down, mouth: "own", props: SILVER }],
      [0.42, {}],
      [0.8, { up: -130, lean: -7, eyes: "pressed" }, "out"],
      [1.05, { up: -220, lean: 0, eyes: "drowsy" }],
      [1.35, { up: 16, lean: 5, height: 1.05, left: SWUNG, right: SWUNG }, "out"],
      ...landing(1.5, 0, 1.2),
      [2, { lean: 0, left: BEATING, right: BEATING }],
    ],
  },
  idle: {
    length: 4.8,
    blinks: [4.3],
    keys: [
      [0.3, { eyes: "happy" }],
      [2.6, {}],
      [3, { left: SWUNG, right: SWUNG, height: 1.07, neck: 8, nod: 0.8 }],
      [3.12, { left: BEATING, right: BEATING }, "in"],
      [
        3.2,
        { height: 0.86, neck: -6, nod: 0, hat: 36, eyes: "wide", props: { medal: { y: -16, turn: 24 } } },
        "out",
      ],
      [3.4, { height: 1.07, neck: 5, hat: 0, props: { medal: { y: 0, turn: -16 } } }],
      [3.6, { height: 0.95, neck: -2, props: { medal: { turn: 8 } } }],
      [3.8, { height: 1.02, neck: 0, props: { medal: { turn: 0 } } }],
      [4.1, { height: 1, tilt: 7, eyes: "drowsy" }],
    ],
    // `up` is set outright and not added to `pose.up`. That works because he lands at 0 and no key
    // of this idle act moves `up`; such a key would have no effect here.
    also(seconds, pose) {
      // One swing takes 0.6 seconds. Its positive half lifts the left arm and its negative half
      // the right, so one paw rests on the belly while the other is away. At 0.15 seconds `beat`
      // is 1: the left arm is at `SWUNG`, and `up` is 6. It fades out by 2.8, before both arms go
      // up together at 3.
      const beat = swing(seconds, 8, 4.8) * during(seconds, 0, 2.8, 0.15);
      return {
        left: blended(pose.left, SWUNG, Math.max(0, beat)),
        right: blended(pose.right, SWUNG, Math.max(0, -beat)),
        lean: pose.lean + 4 * beat,
        tilt: pose.tilt - 9 * beat,
        up: 6 * Math.abs(beat),
      };
    },
  },
};

/** He waves to the crowd, until waving makes him sleepy. */
const third: Scene = {
  // He has been lying down.
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          lean: 34,
          x: -70,
          left: down,
          right: down,
          eyes: "blink",
          mouth: "small",
          props: BRONZE,
        },
      ],
      [0.42, {}],
      [0.9, { up: -70, lean: 24, tilt: 12 }, "out"],
      [1.1, {}],
      [1.35, { up: 0, x: 0, lean: 0, tilt: 0, eyes: "wide" }, "overshoot"],
      [1.6, { left: waving, mouth: "open" }],
    ],
  },
  idle: {
    length: 5.6,
    keys: [
      [0.9, {}],
      [1.7, { tilt: 7, lean: 3, neck: -3, eyes: "drowsy", mouth: "small" }],
      [2.6, { tilt: 13, lean: 8, neck: -9, eyes: "blink", left: arm("palm", 150, 130, "down", 110) }],
      [3.3, { tilt: 20, lean: 20, x: -44, up: -50, neck: -14 }, "in"],
      [
        3.5,
        {
          eyes: "wide",
          mouth: "oh",
          tilt: -8,
          neck: 12,
          lean: -5,
          x: 0,
          up: 26,
          hat: 30,
          left: waving,
          right: waving,
        },
        "out",
      ],
      [3.75, { tilt: 0, neck: 2, lean: 0, up: 0, hat: 0 }, "in"],
      [4, { eyes: "happy", mouth: "open" }],
      [5, {}],
      [5.4, { right: down, eyes: "wide" }],
    ],
    also(seconds, pose) {
      // The lazy wave dies away from 1.4 to 2 seconds and returns from 4.9 to 5.5, so it is at
      // full strength when the act starts over.
      const slow = swing(seconds, 7, 5.6) * (1 - during(seconds, 1.4, 5.5, 0.6));
      const eager = swing(seconds, 22, 5.6) * during(seconds, 3.6, 5.2);
      // Returns just `lift` and `wrist`, so that the rest of the arm stays as the keys have it.
      const wave = (held: Pose["left"], by: number) => ({
        lift: held.lift + 9 * by,
        wrist: held.wrist + 18 * by,
      });
      // The letter drifts from 2.2 to 3.3 seconds, and is gone by the time he has tipped over.
      // Outside that span `drifting` returns an empty change.
      return {
        left: wave(pose.left, slow + eager),
        right: wave(pose.right, -eager),
        props: { bigZ: drifting((seconds - 2.2) / 1.1, -56) },
      };
    },
  },
};

/** A bubble at his nose grows and shrinks with his breath, until it bursts. */
function snoring(seconds: number, pose: Pose): Change<Pose> {
  // These two times match the keys of `failed` at which he peeks and dozes off again. They have to
  // be moved together.
  const asleep = seconds < 4.4 || seconds > 6.4;
  // The shift of a quarter turn starts the breath at 0. It is 1 after one second and 0 again after
  // two.
  const breath = 0.5 - 0.5 * swing(seconds, 4, 8, 0.25);
  // After 6.4 seconds a new bubble grows from nothing within 0.8 seconds. At 8 it has a size of
  // 0.4, the same as at 0.
  const grown = lerp(0.4, 1.7, breath) * clamp(seconds > 6.4 ? (seconds - 6.4) / 0.8 : 1);
  // `size: 0` comes after the drifting, so it hides the letter while he is awake. When he sleeps,
  // `false` is spread, which adds nothing.
  const letter = (shift: number) => ({
    ...drifting((seconds / 2 + shift) % 1, 40),
    ...(!asleep && { size: 0 }),
  });
  // The bubble has no fade at 4.4 seconds: it drops from a size of about 0.85 straight to 0, which
  // makes it burst.
  return {
    neck: pose.neck + (asleep ? 4 * breath : 0),
    props: { bubble: { size: asleep ? grown : 0 }, bigZ: letter(0), smallZ: letter(0.5) },
  };
}

/**
 * These paws are props, apart from the arms, which stay `down` throughout `failed`.
 */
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

/**
 * The names that the keys use for eyes, mouths, hands and props are defined here, so renaming one
 * means changing the keys as well.
 */
export const portrait = portraitSkeleton(4, {
  colour: "#56c53a",
  face: PANDA,
  body(brush) {
    // The hem sags: it starts and ends at 176, and with its control point at 214 the curve gets
    // down to 195 in the middle.
    const vest = () => brush.soft(path("M-160 60H160V176Q0 214 -160 176Z"), BLACK, 1, 1);
    torso(brush, { colour: FUR, half: 116, marks: vest });
    kerchief(brush, "#ff8a1f", "#fff3c4");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  arm: (brush, length) => sleeve(brush, length, BLACK, 27),
  hands: {
    paw: { paint: hanging(paw(BLACK, 1.1)) },
    palm: { paint: palm(BLACK, "#ff9fb8"), raised: true },
    fist: { paint: paw(BLACK, 1.1), raised: true },
  },
  eyes: {
    drowsy: { open: 0.5, smile: 0.35, look: [0, 0.12] },
    blink: { closed: "sleeping" },
    wide: { smile: 0 },
    happy: { closed: "laughing" },
    pressed: { closed: "pressed" },
    peeking: { left: { open: 0.45, smile: 0.4 }, right: { closed: "sleeping" } },
  },
  mouths: ["own", "small", "open", "oh"],
  props: {
    ...awards("#2f9e3a", { looks: { cup: cupOfBamboo } }),
    bubble: { on: "head", x: 24, y: 20, layer: "front", looks: { bubble }, inked: false },
    bigZ: { on: "head", x: 120, y: -90, layer: "front", looks: { z: snore }, inked: false },
    smallZ: { on: "head", x: 120, y: -90, layer: "front", looks: { z: snore }, inked: false },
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
