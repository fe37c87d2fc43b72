import { SIDES } from "../../paint/maths.ts";
import { oval, polygon } from "../../paint/shapes.ts";
import { type BoneTracks, playSound } from "../../workshop.ts";
import { breathing, hopping } from "../habits.ts";
import { BRASS, bulge, glint, PLUM, RED } from "../tin.ts";
import { muzzle } from "../toyBody.ts";
import { crab } from "../toys/crab.skeleton.ts";
import { habits } from "../toys/skeleton.ts";
import type { Piece, Toy } from "../toys/Toy.ts";
import { act, bossSkeleton, fire } from "./boss.ts";

const SIZE = 1.75;

/** Returns the same part in the captain's size. */
const large = ({ at: [x, y], paint, ...piece }: Piece): Piece => ({
  ...piece,
  at: [x * SIZE, y * SIZE],
  paint: (brush) => brush.at(0, 0, 0, SIZE, () => paint(brush)),
});

/** The captain of all clockwork crabs. It wears a crown and carries two mortars. */
export const captain: Toy = {
  name: "captainClaw",
  size: [350, 270],
  pieces: {
    ...Object.fromEntries(Object.entries(crab.pieces).map(([name, piece]) => [name, large(piece)])),
    mortars: {
      at: [0, -34],
      habit: breathing(0.04),
      paint: (brush) => {
        for (const side of SIDES)
          brush.at(side * 74, 0, side * -0.35, 1.5, () => {
            brush.form(oval(0, -4, 20, 18), { fill: bulge(0, -4, 20, PLUM), base: PLUM, depth: 7 });
            muzzle(brush, 13, 30);
          });
      },
    },
    crown: {
      at: [0, -62],
      habit: hopping(3),
      paint: (brush) => {
        const crown = polygon([
          [-42, 14],
          [-52, -28],
          [-26, -8],
          [0, -42],
          [26, -8],
          [52, -28],
          [42, 14],
        ]);
        brush.form(crown, { fill: bulge(-6, -10, 52, BRASS), base: BRASS, depth: 9 });
        for (const [x, y] of [
          [-50, -29],
          [0, -43],
          [50, -29],
        ] as const)
          brush.form(oval(x, y, 8), { fill: bulge(x, y, 8, RED), base: RED, depth: 3 });
        glint(brush, -20, 0, 9, 4);
      },
    },
  },
};

const SNAP = playSound("audio/flight/boss/snap");

/** The crown falls over the captain's eyes and is thrown up again. */
const SLIPPING: BoneTracks = {
  move: [
    [0, 0, 0],
    [1.2, 0, 0],
    [1.4, 0, 96, "out"],
    [2.3, 0, 96],
    [2.5, 0, -46, "out"],
    [2.75, 0, 0, "in"],
    [3.6, 0, 0],
  ],
  rotate: [
    [0, 0],
    [1.2, 0],
    [1.4, -9, "out"],
    [2, 9],
    [2.3, 0],
    [3.6, 0],
  ],
};

/** Returns a pose in which the claws are raised, or one of them strikes. */
const pose = ({ x = 0, y = 0, left = 0, right = 0, lean = 0, squat = 0 } = {}) => ({
  bones: {
    // The shadow is separate from the toy, so it has to move along.
    shadow: { x, y },
    whole: { x, y, rotate: lean },
    clawLeft: { rotate: left },
    clawRight: { rotate: -right },
    shell: { y: squat, scaleY: 1 - squat / 160 },
    crown: { y: squat * 1.2 },
    mortars: { y: squat },
  },
});

/** The captain scuttles from side to side, snaps at both sides and fires its mortars upwards. */
export const captainClaw = bossSkeleton({
  toy: captain,
  muzzles: {
    clawL: ["clawLeft", 10, 60],
    clawR: ["clawRight", -10, 60],
    mortar: ["mortars", 0, 10],
    mouth: ["dome", 0, 70],
    formation: ["shell", 0, 0],
    explosion1: ["shell", 0, 0],
    explosion2: ["shell", -90, 10],
    explosion3: ["shell", 90, 10],
  },
  radius: 170,
  moves: {
    default: act(
      captain,
      3,
      [
        [0, pose()],
        [0.8, pose({ x: -150, lean: -4 })],
        [1, pose({ x: -150, squat: 8 }), "out"],
        [2.4, pose({ x: 150, lean: 4 })],
        [2.6, pose({ x: 150, squat: 8 }), "out"],
        [3.6, pose()],
      ],
      {
        loop: true,
        events: [
          [1, fire("mouth")],
          [1.8, fire("mouth")],
          [2.6, fire("mouth")],
        ],
      },
    ),
    // The captain doesn't fire before it is visible.
    lurk: act(captain, 1, [], { loop: true }),
    // The captain scuttles in from the side and stops so suddenly that its crown slips over its eyes.
    entry: act(
      captain,
      3,
      [
        [0, pose({ x: 700, lean: 6 })],
        [0.3, pose({ x: 520, y: -22, lean: 3 }), "linear"],
        [0.6, pose({ x: 340, lean: 6 }), "linear"],
        [0.9, pose({ x: 160, y: -22, lean: 3 }), "linear"],
        [1.2, pose({ x: -20, lean: -10 }), "linear"],
        [1.4, pose({ y: 6 }), "out"],
        [2, pose()],
        // It hopes that nobody has seen that.
        [2.3, pose({ left: 30, right: 30, y: 8 })],
        [2.5, pose({ left: 44, right: 44, y: -14 }), "out"],
        [2.75, pose({ left: -14, right: -14, y: 6 }), "in"],
        [3.1, pose({ left: 26, right: 26 }), "out"],
        [3.25, pose({ left: -14, right: -14 }), "in"],
        [3.6, pose()],
      ],
      {
        bones: { ...habits(captain, 3), crown: SLIPPING },
        events: [
          [2.75, SNAP],
          [3.25, SNAP],
        ],
      },
    ),
    // Both claws go up. That warns the player to fly to the middle.
    snap: act(
      captain,
      1,
      [
        [0, pose()],
        [0.45, pose({ left: 34, right: 34, y: -12 }), "out"],
        [0.6, pose({ left: -18, right: -18, y: 10 }), "in"],
        [1.2, pose()],
      ],
      {
        loop: true,
        events: [
          [0.58, SNAP],
          [0.6, fire("clawL")],
          [0.6, fire("clawR")],
        ],
      },
    ),
    // The captain ducks. That warns the player that shots will fall from above.
    mortars: act(
      captain,
      2,
      [
        [0, pose()],
        [0.6, pose({ squat: 26 }), "out"],
        [0.75, pose({ squat: -12, y: -14 }), "out"],
        [1.4, pose({ squat: 20 }), "out"],
        [1.55, pose({ squat: -12, y: -14 }), "out"],
        [2.4, pose()],
      ],
      {
        events: [
          [0.75, fire("mortar")],
          [1.55, fire("mortar")],
        ],
      },
    ),
  },
});
