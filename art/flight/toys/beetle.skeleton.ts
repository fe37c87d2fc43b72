/*
 * Describes a small flying toy and turns it into a skeleton. Each entry of `pieces` becomes a
 * slot, in key order, and its habit moves the bone of the same name. The painters draw around
 * their own piece's `at` with y growing downwards, so the head at y 23 sits at the lower end. One
 * foil painter serves both wings, because the left one is turned by 180.
 */
import { smallWindKey } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { limb, oval } from "../../paint/shapes.ts";
import { all, drifting, fluttering, swaying, winding } from "../habits.ts";
import { evenly, onSide } from "../mirror.ts";
import { BRASS, bulge, CREAM, PLUM, RED, STEEL } from "../tin.ts";
import { eyes, leg } from "../toyBody.ts";
import { foil } from "./parts.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A ladybird that comes in swarms. */
export const beetle: Toy = {
  name: "beetle",
  size: [84, 84],
  gait: all(drifting(0, 3), swaying(4, 0.1)),
  pieces: {
    key: { at: [0, -22], habit: winding, paint: (brush) => smallWindKey(brush, 0.82) },
    wingLeft: { at: [-16, -4], turn: 180, habit: fluttering, glass: true, paint: foil(36) },
    wingRight: { at: [16, -4], habit: fluttering, glass: true, paint: foil(36) },
    shell: {
      at: [0, 0],
      paint: (brush) => {
        // The legs come before the body, which hides their inner ends at x 18. The first one on
        // the right runs from 18, -10 over 31, -12 to 34, 1.
        for (const side of SIDES)
          for (const [y, reach] of [
            [-10, 31],
            [4, 34],
            [17, 29],
          ] as const)
            leg(brush, [side * 18, y], [side * reach, y - 2], [side * (reach + 3), y + 11], 2.6, STEEL);
        const body = evenly("0 -28, 16 -25, 27 -10, 27 8, 16 23, 0 27");
        brush.form(body, { fill: PLUM, depth: 6 });
        for (const side of SIDES) {
          // Each cover stays 1 unit off the middle and slants away to x 5 at y 22, so a wedge of
          // the plum body shows between the two.
          const cover = onSide(side, "1 -27!, 16 -24, 26 -9, 26 8, 16 20, 5 22, 1 6!");
          // The ends of the gradient are not multiplied by `side`, so a single sweep of light
          // crosses both covers.
          brush.form(cover, {
            fill: { linear: [-24, -26, 24, 24], stops: ["#ff8a7a", RED, "#a81a4a"] },
            base: RED,
            depth: 9,
            marks: () => {
              for (const [x, y, radius] of [
                [11, -14, 4.6],
                [18, 0, 4],
                [9, 6, 4.6],
              ] as const)
                brush.soft(oval(side * x, y, radius), CREAM, 1, 0.2);
            },
          });
        }
        brush.soft(oval(-13, -17, 5, 2.6, -0.7), "#ffffff", 0.9, 0.8);
      },
    },
    head: {
      at: [0, 23],
      habit: swaying(7, 0.3),
      paint: (brush) => {
        // These limbs start at y 8, inside the skull, which is painted over their roots.
        for (const side of SIDES)
          brush.form(
            limb([
              [side * 8, 8, 3.6],
              [side * 11, 16, 3],
              [side * 4, 20, 1.2],
            ]),
            { fill: BRASS, depth: 2, line: 1.4 },
          );
        const skull = evenly("0 -11, 13 -9, 18 1, 12 11, 0 13");
        brush.form(skull, { fill: bulge(0, 0, 18, PLUM), base: PLUM, depth: 6 });
        eyes(brush, 0, 1, 6.6, { gap: 8 });
      },
    },
  },
};

/**
 * The sum 84 + 84 = 168 lies between 160 and 230, so `crash` picks sound 1.
 */
export const figure = toySkeleton(beetle);
