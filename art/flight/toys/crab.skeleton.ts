/*
 * Builds a ground toy from a still shell and face, a swaying dome and two striking claws. Because
 * `ground` is set, it gets the close shadow, and in `die` its parts are handed to `debris` instead
 * of to `fallApart`. The key order puts the legs under the shell and the dome above it. `claw`
 * paints both claws, mirrored by the sign it is given.
 */
import type { Brush } from "../../paint/Brush.ts";
import { smallGear, smallWindKey } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { all, drifting, striking, swaying, winding } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS, bulge, CREAM, PLUM } from "../tin.ts";
import { eyes, leg, muzzle } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A tank on six legs. */
export const crab: Toy = {
  name: "crab",
  size: [196, 150],
  gait: all(drifting(4, 0), swaying(1.5, 0.2)),
  ground: true,
  pieces: {
    legs: {
      at: [0, 0],
      habit: drifting(0, 2, 0.2),
      paint: (brush) => {
        // The legs start at x 44, where the shell covers them. The middle one on the right runs
        // from 44, 2 over 86, -6 to 94, 28, just inside the half width of 98.
        for (const side of SIDES)
          for (const [y, out, foot] of [
            [-22, 78, -10],
            [2, 86, 20],
            [24, 78, 48],
          ] as const)
            leg(brush, [side * 44, y], [side * out, y - 8], [side * (out + 8), foot + 8], 5.4, "#ff9a6a");
      },
    },
    key: { at: [0, -36], habit: winding, paint: (brush) => smallWindKey(brush, 1.25) },
    shell: {
      at: [0, 0],
      paint: (brush) => {
        const shell = evenly("0 -44, 34 -39, 58 -18, 62 8, 46 32, 0 42");
        brush.form(shell, {
          fill: { linear: [-56, -44, 50, 44], stops: ["#ffab7a", "#ff5a36", "#b8233f"] },
          base: "#ff5a36",
          depth: 16,
          marks: () => {
            // The ends lie at x 80, beyond the shell's 62, so each rib reaches its edge. A rib
            // crosses the middle at y - 3: for -24 the ends are at -14, the control point at -40
            // and the crest at -27.
            for (const y of [-24, -8, 9])
              brush.line(path(`M-80 ${y + 10}Q0 ${y - 16} 80 ${y + 10}`), "#9a1f3a", 2, 0.55);
            brush.soft(evenly("0 24, 44 18, 66 6, 60 60, 0 60"), CREAM, 1, 0.3);
          },
        });
        // The studs follow the arch of the shell: x 14 gives y -19.5, and x 40 gives -11.2.
        for (const x of [-40, -14, 14, 40])
          brush.form(oval(x, -24 + Math.abs(x) * 0.32, 3.2), { fill: "#ffd86a", depth: 2, line: 1 });
        brush.soft(oval(-28, -27, 12, 4.6, -0.4), "#ffffff", 0.85, 1.4);
      },
    },
    dome: {
      at: [0, -2],
      habit: swaying(14),
      paint: (brush) => {
        // This goes under the dome, and shows only because it is larger and shifted right and
        // down.
        brush.contact(oval(4, 7, 24, 21), 0.5, 4);
        const dome = oval(0, 0, 22, 20);
        brush.form(dome, { fill: bulge(0, 0, 22, PLUM), base: PLUM, depth: 8 });
        brush.moved(0, 30, () => muzzle(brush, 9, 24));
        smallGear(brush, 8);
      },
    },
    face: {
      at: [0, 40],
      // The eyes are a piece without a habit, so they keep still while the dome sways.
      paint: (brush) => {
        eyes(brush, 0, -20, 10, { gap: 26, lid: "#c83a3a" });
      },
    },
    clawLeft: { at: [-62, 34], habit: striking(16), paint: (brush) => claw(brush, -1) },
    clawRight: { at: [62, 34], habit: striking(-16, 0.25), paint: (brush) => claw(brush, 1) },
  },
};

/**
 * Paints one claw around its joint. `side` is -1 or 1 and multiplies each x of the outlines, but
 * not the gradient, so both claws are lit from the same direction.
 */
function claw(brush: Brush, side: number): void {
  brush.form(
    limb([
      [side * -12, -18, 7],
      [side * 4, -10, 8],
      [side * 8, 2, 8],
    ]),
    { fill: "#ff7a4a", depth: 5 },
  );
  // The long finger ends at 18, 38 and the short one at -2, 30. The point 3, 18 between them is
  // the bottom of the gap.
  const hand = curve([
    [side * -10, 0],
    [side * -4, -10],
    [side * 12, -10],
    [side * 25, 4],
    [side * 26, 26],
    [side * 18, 38],
    [side * 12, 22],
    [side * 3, 18],
    [side * -2, 30],
    [side * -10, 22],
  ]);
  brush.form(hand, {
    fill: { linear: [-20, -10, 24, 38], stops: ["#ffb08a", "#ff5a36", "#b8233f"] },
    base: "#ff5a36",
    depth: 9,
    marks: () => brush.soft(oval(side * 6, 36, 30, 13), CREAM, 1, 0.4),
  });
  // The brass disc comes last to cover the place where the arm, ending at 8, 2, meets the hand.
  brush.form(oval(side * 7, 4, 6), { fill: BRASS, depth: 3, line: 1.4 });
}

/**
 * On death the sound plays at 0 s, `debris` follows at 0.04 s and the slots are hidden at 0.06 s.
 */
export const figure = toySkeleton(crab);
