/*
 * Holds the corgi's portrait: the painting of his body, white paws and tail, and the films for
 * waiting, the three places and a failure. `wag` and `wagTail` turn a swing into a change of the
 * pose, and the `also` functions lay them over the keys, holding the wag back while he listens,
 * shakes his cup or sings. That cup hangs from his head, in the layer of the mouth, so moving the
 * head moves the cup. When he leans on the edge, two loose paws on the root are shown as well.
 */
import type { Brush } from "../../paint/Brush.ts";
import { oval, path } from "../../paint/shapes.ts";
import { CORGI } from "../faces/corgi.ts";
import type { Act, Key } from "./acting.ts";
import { armsOf, both, reach } from "./arm.ts";
import { awards, BRONZE, CUP, SILVER } from "./awards.ts";
import { BEHIND, drifting, during, glints, landing, swing } from "./moves.ts";
import type { Scene } from "./Portrait.ts";
import type { Change, Pose } from "./Pose.ts";
import { drop, note } from "./props.ts";
import { portraitSkeleton } from "./skeleton.ts";
import { hanging, kerchief, palm, paw, sleeve, torso, underHead } from "./wear.ts";

const [FUR, WHITE, PADS] = ["#f79a35", "#fff6e6", "#ff9aa8"];

const SHOULDERS = 66;
const arm = armsOf(SHOULDERS);

/** He wags his whole body. */
const wag = (pose: Pose, swings: number): Change<Pose> => ({
  x: pose.x + 9 * swings,
  lean: pose.lean + 5 * swings,
  tilt: pose.tilt - 7 * swings,
});

/** He wags his tail, too, five times a second. */
const wagTail = (seconds: number): Change<Pose> => ({
  props: { tail: { size: 1, turn: 20 * swing(seconds, 5, 1) } },
});

/**
 * Painted upwards from its root near (0, 0) to a tip at y = -136, so a turn swings the tip. It
 * gets its size from `wagTail`, as no key sets one.
 */
function tail(brush: Brush): void {
  brush.form(path("M-16 10C-30 -40 -30 -100 6 -136C40 -100 36 -40 20 6Z"), {
    fill: FUR,
    depth: 16,
    marks: () => brush.soft(oval(4, -128, 44, 40), WHITE, 1, 1),
  });
}

const down = { lift: 12, bend: 30, long: 1, wrist: 0, hand: "paw" };
/**
 * Goes with the loose paws that `waiting` places with `paws(94, -8)`. The two are not linked, so
 * if one moves, move the other by hand.
 */
const onSill = { ...reach(SHOULDERS, 104, 236), wrist: 0, hand: "paw" };
/**
 * The lift is about 97 and the bend about -71, so the forearm points to 133 degrees. The wrist
 * adds 23 to reach 156: up and a little outwards.
 */
const begging = arm("fist", 158, 128, "down", 156);
const cheering = arm("palm", 164, 52, "down", 170);
/** He holds his medal in both paws. */
const holding = arm("paw", 62, 214, "out", -100);
/**
 * `x` is the distance of each paw from the middle, so one number places both as mirror images. The
 * size is given along with the place, since the skeleton's entries for these props have none.
 */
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
    // Falls from 1 to 0 while he listens, between 2.5 and 4.9, so that wagging and panting stop
    // together.
    const calm = 1 - during(seconds, 2.5, 4.9);
    // Without its sign, the swing only stretches the neck, and each full swing gives two pants.
    const panting = Math.abs(swing(seconds, 18, 7.2)) * calm;
    // At 0.3, a full swing moves him 2.7 sideways instead of 9. `wag` returns no `neck`, so the
    // panting doesn't overwrite any of it.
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
      [1.14, { up: 64, height: 1.1, ...both(cheering), props: CUP }, "out"],
      ...landing(1.36),
    ],
    also: wagTail,
  },
  // He has fetched it, and it needs a good shake.
  idle: {
    length: 4.4,
    keys: [
      [1.2, {}],
      [1.45, { ...both(begging), up: -16, neck: -8, nod: -0.6, eyes: "pressed", earLeft: 16, earRight: 16 }],
      [2.3, {}],
      [2.55, { up: 8, neck: 6, nod: 0.4, tilt: -13, eyes: "open", earLeft: -8, earRight: -8 }, "overshoot"],
      [3.6, {}],
      [3.9, { ...both(cheering), up: 0, neck: 0, nod: 0, tilt: 0, eyes: "happy" }],
    ],
    also(seconds, pose) {
      const shake = swing(seconds, 20, 4.4) * during(seconds, 1.4, 2.4, 0.15);
      // The wag rests from 1.2 to 3.9, from just before he raises his fists until he cheers again,
      // so it doesn't blur the shake.
      const wagged = wag(pose, swing(seconds, 11, 4.4) * (1 - during(seconds, 1.2, 3.9)));
      // The order matters, because a later change replaces an earlier one. The shake therefore
      // starts from the tilt that `wag` has worked out; with `pose.tilt` the wag's share would be
      // lost. `turn` is set outright, as no key of this idle film uses it.
      return [
        wagged,
        { tilt: (wagged.tilt ?? 0) + 17 * shake, turn: shake },
        wagTail(seconds),
        glints(seconds, [0.5, 2.8]),
      ];
    },
  },
};

/** Silver is something to sing about. */
const second: Scene = {
  // He jumps up here, and there, and here.
  enter: {
    keys: [
      [0, { up: BEHIND, x: -60, lean: -5, ...both(holding), props: SILVER }],
      [0.36, {}],
      [0.56, { up: -90, tilt: -10 }, "out"],
      [0.76, { up: -440, x: 0 }, "in"],
      [0.96, { up: -70, x: 56, lean: 5, tilt: 10 }, "out"],
      [1.16, { up: -440, x: 30 }, "in"],
      [
        1.4,
        { up: 44, x: 0, lean: 0, tilt: 0, height: 1.07, ...both(holding), eyes: "happy", mouth: "open" },
        "out",
      ],
      ...landing(1.58),
    ],
    also: wagTail,
  },
  idle: {
    length: 4.8,
    keys: [
      [0.9, {}],
      [1.2, { height: 0.9, neck: -10, nod: -1, mouth: "small", eyes: "blink" }],
      [
        1.5,
        {
          height: 1.08,
          neck: 14,
          nod: 1.6,
          tilt: 17,
          lean: 6,
          turn: -0.6,
          mouth: "oh",
          earLeft: 30,
          earRight: 30,
        },
        "out",
      ],
      [2.9, { tilt: 23, lean: 8 }],
      [
        3.15,
        {
          height: 1,
          neck: 0,
          nod: 0,
          tilt: -12,
          lean: 0,
          turn: 0,
          mouth: "tongue",
          eyes: "open",
          earLeft: 0,
          earRight: 0,
        },
        "overshoot",
      ],
      [4.2, {}],
      [4.4, { tilt: 0, eyes: "happy", mouth: "open" }],
    ],
    // The neck trembles from 1.6 to 3, within the time in which his mouth forms an "oh", and the
    // wag pauses around it. The notes start from the same spot, 0.6 seconds apart.
    also: (seconds, pose) => [
      wag(pose, 0.7 * swing(seconds, 12, 4.8) * (1 - during(seconds, 0.9, 3.4))),
      { neck: pose.neck + 2 * swing(seconds, 38, 4.8) * during(seconds, 1.6, 3) },
      { props: { note: drifting((seconds - 1.4) / 1.1, -50), note2: drifting((seconds - 2) / 1.1, -14) } },
      wagTail(seconds),
      glints(seconds, [3.5], "shine"),
    ],
  },
};

/** One of his ears won't stand. He pushes it up, and the other one falls. */
const third: Scene = {
  // He follows a scent along the counter.
  enter: {
    keys: [
      [
        0,
        {
          up: BEHIND,
          x: 90,
          tilt: -12,
          nod: -1,
          mouth: "small",
          eyes: "blink",
          ...both(down),
          props: BRONZE,
        },
      ],
      [0.4, {}],
      [0.6, { up: -170 }, "out"],
      [1.2, { x: -50, turn: -1 }],
      [1.3, { eyes: "open", nod: 0, tilt: 0, turn: 0 }],
      [1.52, { up: 36, x: 0, height: 1.06, mouth: "tongue", ...both(begging) }, "out"],
      ...landing(1.68),
      [2.2, { earRight: 74 }, "overshoot"],
    ],
    // He sniffs as he goes: the neck bobs from 0.55 to 1.25, around the slide along the counter
    // between the keys at 0.6 and 1.2.
    also: (seconds, pose) => [
      { neck: pose.neck + 4 * swing(seconds, 7, 1) * during(seconds, 0.55, 1.25, 0.1) },
      wagTail(seconds),
    ],
  },
  idle: {
    length: 5.6,
    keys: ([1, -1] as const).flatMap((side, i): Key[] => {
      // Picks the paw that pushes, the ear it pushes and the ear that falls afterwards. The
      // entrance leaves his right ear down, so side 1 has to come first. The second half drops the
      // right ear again, so the film ends as it began and can repeat.
      const [paw, ear, other] = side > 0 ? ["right", "earRight", "earLeft"] : ["left", "earLeft", "earRight"];
      // Each side gets half of the 5.6 seconds, so the keys of the second one run from 3.1 to 5.3.
      const from = 2.8 * i;
      // The palm goes to y = 30 and then shoves up to y = -16 within 0.15 seconds. The ear rises
      // to -6 in the same key, so the paw seems to lift it.
      return [
        [from + 0.3, { turn: side, nod: 0.8, tilt: 6 * side, mouth: "small", eyes: "open" }],
        [from + 0.7, {}],
        [from + 1, { [paw]: arm("palm", 190, 30, "down", 184), tilt: 9 * side, lean: 4 * side }],
        [from + 1.15, { [paw]: arm("palm", 172, -16, "down", 196), [ear]: -6 }, "out"],
        [from + 1.45, { [paw]: begging, turn: 0, nod: 0, tilt: 0, lean: 0, eyes: "happy", mouth: "open" }],
        [from + 2.3, {}],
        [from + 2.5, { [other]: 74, eyes: "open", mouth: "tongue" }, "overshoot"],
      ];
    }),
    // The remainder restarts the clock for each side, so one window serves both: 1.3 to 2.5 and
    // 4.1 to 5.3.
    also: (seconds, pose) => [
      wag(pose, swing(seconds, 16, 5.6) * during(seconds % 2.8, 1.3, 2.5)),
      wagTail(seconds),
    ],
  },
};

/**
 * The paws arrive at 0.6 and the head follows by 1.4, staying low behind the edge. In the idle
 * film a tear grows until 3.9, runs down to y = 56 by 4.8 and has shrunk to nothing at 4.9.
 * Neither film has an `also`, so he doesn't wag.
 */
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

/**
 * Each hand, look of the eyes and mouth that a key names needs its entry here. `pressed` and `oh`
 * serve one film each, the shake and the song, so check the keys before removing a look that seems
 * rare.
 */
export const portrait = portraitSkeleton(3, {
  colour: "#2b7cf5",
  face: CORGI,
  body(brush) {
    torso(brush, { colour: FUR, belly: WHITE, soft: 1.5, half: 98 });
    kerchief(brush, "#f2402f", "#ffe27a");
    underHead(brush);
  },
  shoulders: SHOULDERS,
  farArms: ["left", "right"],
  arm: (brush, length) =>
    sleeve(brush, length, FUR, 24, () => {
      // The edge of the white sock is counted from the end of the arm, so it stays near the paw if
      // the length changes. For a length of 146 it is at y = 124 on the sides and 120 in the
      // middle.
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
    pressed: { closed: "pressed" },
    sad: { wet: 1, slant: -0.6, open: 0.9, smile: 0 },
  },
  mouths: ["tongue", "open", "small", "sad", "oh"],
  props: {
    ...awards("#2b7cf5", { on: "head", x: -30, y: 170, turn: 42, layer: "mouth" }),
    tail: { on: "body", x: 84, y: 256, turn: 38, layer: "back", looks: { tail } },
    note: { on: "figure", x: -120, y: 0, layer: "front", looks: { note } },
    note2: { on: "figure", x: -120, y: 0, layer: "front", looks: { note } },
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
