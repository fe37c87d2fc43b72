/*
 * Builds a brooding hen as a boss: painted pieces, the muzzles on them, and moves made of poses.
 * Each pose comes from a few numbers such as lift, nod and squat, which are spread over all the
 * bones that have to move together. act() combines the poses with the habits of the pieces, and
 * bossSkeleton() adds what bosses share. The looping moves leave out a closing key because a loop
 * returns to its first by itself. "entry" and "lay" end with a lean of -2 instead, the first pose
 * of "default", so that move can follow without a jerk.
 */
import type { Brush } from "../../paint/Brush.ts";
import { smallGear, smallWindKey } from "../../paint/hardware.ts";
import { along, type Point, SIDES, TURN } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { type Pose, playSound } from "../../workshop.ts";
import { spinning, swaying, winding } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { eggShell } from "../toys/parts.ts";
import type { Toy } from "../toys/Toy.ts";
import { act, bossSkeleton, fire } from "./boss.ts";
import { henHead } from "./head.ts";
import { hatch, nest } from "./nest.ts";
import { plumes, wing } from "./plumage.ts";
import { rivet, TIN } from "./tin.ts";

/**
 * Paints the trunk with its seams, feathers, rivets and hatches. What has to move by itself, such
 * as the wings, the heart and the eyes in the hatches, is a separate piece of the toy.
 */
function body(brush: Brush): void {
  // The contact shadow is painted first and moved by 6, 10, so that only its lower right edge
  // shows from under the body.
  brush.moved(6, 10, () => brush.contact(oval(0, 0, 112, 98), 0.5, 8));
  const shape = evenly("0 -98, 60 -88, 104 -46, 114 6, 92 60, 48 88, 0 94");
  brush.form(shape, {
    fill: { linear: [-100, -96, 100, 96], stops: ["#ffffff", TIN, "#d5c4f5", "#a68cd8"] },
    base: TIN,
    depth: 28,
    marks: () => {
      // Using x as a factor bends both seams outwards: for 62 the line goes from 31 towards 93 and
      // back to 43.4. It runs from y = -110 to 110, past the outline's -98 and 94, so it leaves no
      // gap at the edge.
      for (const x of [-62, 62])
        brush.line(path(`M${x * 0.5} -110Q${x * 1.5} 0 ${x * 0.7} 110`), "#9a86cc", 3, 0.7);
      // Three rows of feathers at y = -62, -42 and -22. Each arc is 22 wide and starts 11 to the
      // left of its column, which centres it there. The columns are 30 apart, and the middle row
      // is shifted by half of that, so its arcs hang between those of its neighbours.
      for (let row = 0; row < 3; row++)
        for (let i = -3; i <= 3; i++)
          brush.line(
            path(`M${i * 30 + (row % 2) * 15 - 11} ${row * 20 - 62}q11 11 22 0`),
            "#b49ce0",
            3,
            0.75,
          );
    },
  });
  // Adding half a turn puts the rivets on the upper half of the body, because y goes down. For t =
  // π/2 the rivet lies at x = 0 and y = -10 - 78 = -88.
  for (const t of along(12, (u) => u * Math.PI - 0.05))
    rivet(brush, Math.cos(t + Math.PI) * 98, -10 + Math.sin(t + Math.PI) * 78, 3.6);
  brush.soft(oval(-50, -62, 24, 9, -0.5), "#ffffff", 0.9, 3);
  // The eyes in the hatches are the pieces leftEyes and rightEyes, and the beetles come out at the
  // muzzles leftHatch and rightHatch. All of them use x = -70 and 70 too, so a hatch can't be
  // moved alone.
  for (const side of SIDES) hatch(brush, side * 70, 12);
}

/** The heart, which is the place where hits hurt her. */
function heart(brush: Brush): void {
  // The brass disc stays visible as a ring between the radii 25 and 33. The rivets sit at 29, the
  // middle of that ring, and with a radius of 2.2 they touch neither edge.
  brush.form(oval(0, 0, 33), { fill: BRASS, depth: 8 });
  brush.form(oval(0, 0, 25), {
    fill: { radial: [0, 0, 2, 0, 0, 25], stops: ["#ffffff", "#ffb3dc", "#ff4fae", "#8a0f5a"] },
    base: "#ff4fae",
    depth: 6,
    line: 1.6,
  });
  for (const t of along(8, (u) => u * TURN, true)) rivet(brush, Math.cos(t) * 29, Math.sin(t) * 29, 2.2);
}

/** The next beetle, which looks out of its hatch. */
const lurker = (brush: Brush) => eyes(brush, 0, 0, 5.6, { gap: 7, lid: "#5a3a8e" });

/**
 * The names of the pieces are the names of the bones that pose() and MUZZLES refer to, so they
 * have to be changed together. Pieces that sit on the body are not carried by it, which is why
 * pose() moves each of them. A squat of 20 lowers the body by 20 and flattens it to 0.875, while
 * the heart and its cog sink by 16, the wings by 10 and the head by 28. The plumes, the key and
 * the eggs have no entry there, so a squat leaves them in place.
 */
const hen: Toy = {
  name: "motherHen",
  size: [430, 350],
  pieces: {
    plumes: { at: [0, -92], habit: swaying(2), paint: plumes },
    key: { at: [0, -98], habit: winding, paint: (brush) => smallWindKey(brush, 2.3) },
    nest: { at: [0, 30], paint: nest },
    eggs: {
      at: [0, 92],
      paint(brush) {
        // The side mirrors both the place and the tilt, so the eggs lean outwards on either side.
        // The outer egg is painted first, and the inner one, which lies 22 pixels lower, partly
        // covers it.
        for (const side of SIDES) {
          brush.at(side * 128, -28, side * 0.3, 1.05, () => eggShell(brush));
          brush.at(side * 98, -6, side * 0.15, 1.05, () => eggShell(brush, true));
        }
      },
    },
    wingLeft: { at: [-82, -20], paint: wing(-1) },
    wingRight: { at: [82, -20], paint: wing(1) },
    body: { at: [0, -8], paint: body },
    leftEyes: { at: [-70, 7], paint: lurker },
    rightEyes: { at: [70, 7], paint: lurker },
    heart: { at: [0, -52], paint: heart },
    cog: { at: [0, -52], habit: spinning(), paint: (brush) => smallGear(brush, 15, "#ffe08a", 8) },
    head: { at: [0, 64], paint: henHead },
  },
};

/** The muzzles from which she fires, each with the part that carries it. */
const MUZZLES: Readonly<Record<string, readonly [on: string, ...at: Point]>> = {
  gun1: ["wingLeft", -100, 60],
  gun2: ["wingLeft", -58, 82],
  gun3: ["wingRight", 58, 82],
  gun4: ["wingRight", 100, 60],
  beak: ["head", 0, 40],
  leftHatch: ["body", -70, 20],
  rightHatch: ["body", 70, 20],
  formation: ["body", 0, 8],
  ...Object.fromEntries(
    [
      [0, 0],
      [-110, -30],
      [110, -30],
      [-60, 70],
      [60, 70],
    ].map(([x = 0, y = 0], i) => [`explosion${i + 1}`, ["body", x, y] as const]),
  ),
};

/** Returns a pose: `lift` raises the wings, `nod` lowers the head, and `squat` presses her into the nest. */
const pose = ({ lift = 0, nod = 0, squat = 0, lean = 0, y = 0, size = 1 } = {}): Pose => ({
  bones: {
    whole: { y, rotate: lean, scale: size },
    wingLeft: { rotate: lift, y: squat * 0.5 },
    wingRight: { rotate: -lift, y: squat * 0.5 },
    body: { y: squat, scaleX: 1 + squat / 200, scaleY: 1 - squat / 160 },
    heart: { y: squat * 0.8 },
    cog: { y: squat * 0.8 },
    leftEyes: { y: squat },
    rightEyes: { y: squat },
    head: { y: nod + squat * 1.4, rotate: -lean * 2 },
    nest: { scaleX: 1 + squat / 300 },
  },
});

/**
 * Plays when she touches down in "entry" at 1.1 seconds, and in "lay" at 0.7, shortly before the
 * eggs are fired at 0.75.
 */
const CLUCK = playSound("audio/flight/boss/cluck");

/** Mother Clank, a brooding hen of tin that hatches the whole army. */
export const motherHen = bossSkeleton({
  toy: hen,
  muzzles: MUZZLES,
  radius: 215,
  moves: {
    default: act(
      hen,
      2,
      [
        [0, pose({ lean: -2 })],
        [0.5, pose({ lean: -0.5, y: -5, lift: 3 })],
        [1.2, pose({ lean: 2 })],
        // She pecks.
        [1.35, pose({ lean: 1.6, nod: -9 }), "out"],
        [1.45, pose({ lean: 1.4, nod: 16 }), "in"],
        [1.65, pose({ lean: 1 }), "out"],
        [1.9, pose({ y: -5, lift: 3 })],
      ],
      { loop: true, events: [[1.45, fire("beak")]] },
    ),
    // She drops out of the sky and settles on her nest.
    entry: act(
      hen,
      2,
      [
        [0, pose({ y: -620, lift: 16, size: 1.15 })],
        [1.1, pose({ y: 14, lift: 10 }), "out"],
        [1.4, pose({ y: 4, squat: 18, lift: -5 }), "out"],
        [1.8, pose({ y: -4, squat: -5, lift: 4 })],
        [2.4, pose({ lean: -2 })],
      ],
      { events: [[1.1, CLUCK]] },
    ),
    // Her wings go up, and then the guns on both sides fire.
    attack: act(
      hen,
      1,
      [
        [0, pose({ lift: 9, nod: -8 })],
        [0.3, pose({ lift: 13, nod: -12 }), "out"],
        [0.42, pose({ lift: -4, nod: 10, squat: 5 }), "in"],
        [0.6, pose({ lift: 2 }), "out"],
      ],
      {
        loop: true,
        events: [
          [0.42, fire("left")],
          [0.6, fire("right")],
        ],
      },
    ),
    // Laying an egg takes her some effort.
    lay: act(
      hen,
      1,
      [
        [0, pose({ lean: -2 })],
        [0.35, pose({ squat: 24, lift: 6, nod: -6 }), "out"],
        [0.45, pose({ squat: 27, lift: 7, lean: 2 })],
        [0.55, pose({ squat: 25, lift: 7, lean: -2 })],
        [0.65, pose({ squat: 28, lift: 8, lean: 2 })],
        [0.75, pose({ squat: -14, lift: 14, y: -14 }), "out"],
        [1.2, pose({ lean: -2 })],
      ],
      {
        events: [
          [0.7, CLUCK],
          [0.75, fire("eggs")],
        ],
      },
    ),
  },
});
