/*
 * Builds a chain of three links from one shared painter, `wagon`, which gets smaller towards the
 * tail: 1.2, 0.94 and 0.84. The sideways drift grows the other way, with 3, 7 and 10, so the tail
 * swings furthest. The engine paints its plough, eyes and funnel over its wagon, and the wind-up
 * key is a piece of its own.
 */
import type { Brush } from "../../paint/Brush.ts";
import { downwards, rightwards } from "../../paint/Brush.ts";
import { smallWindKey } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { all, drifting, swaying, winding } from "../habits.ts";
import { BRASS, bulge, RED } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A caterpillar made of wagons that winds its way down. */
export const worm: Toy = {
  name: "worm",
  size: [86, 156],
  gait: drifting(0, 2),
  pieces: {
    last: {
      at: [0, -52],
      habit: all(drifting(10, 0, 0.4), swaying(8, 0.6)),
      paint: (brush) => wagon(brush, "#8f5af0", 0.84),
    },
    middle: {
      at: [0, -20],
      habit: all(drifting(7, 0, 0.2), swaying(8, 0.4)),
      paint: (brush) => wagon(brush, "#22b8a0", 0.94),
    },
    key: { at: [0, -16], habit: winding, paint: (brush) => smallWindKey(brush, 0.8) },
    engine: {
      at: [0, 24],
      habit: all(drifting(3, 0), swaying(4, 0.2)),
      paint: (brush) => {
        wagon(brush, "#2b8cf5", 1.2);
        // The plough is outside the scaling of `wagon`, so its numbers are plain units of the
        // piece. The barrel reaches down to 21 * 1.2 = 25.2, and the plough starts at 20 to
        // overlap it.
        const plough = path("M-24 20H24L12 38Q0 42 -12 38Z");
        brush.form(plough, {
          fill: downwards(plough, "#ff8a5a", RED),
          base: RED,
          depth: 5,
          marks: () => {
            // The lower x is 0.6 of the upper one, so the slats lean together like the plough's
            // sides: the first goes from -12 to -7.2.
            for (const x of [-12, -4, 4, 12]) brush.line(path(`M${x} 18L${x * 0.6} 42`), "#8a1f3a", 2);
          },
        });
        eyes(brush, 0, 2, 9, { gap: 11, lid: "#1f5fc0" });
        const funnel = path("M-6 -14L-10 -30H10L6 -14Z");
        brush.form(funnel, { fill: rightwards(funnel, "#ffe9a0", BRASS, "#b8661c"), base: BRASS, depth: 4 });
        // The dark oval sits at y -30, the funnel's top edge, and makes it look hollow.
        brush.soft(oval(0, -30, 7, 3), "#3a1430");
      },
    },
  },
};

/** One link of the caterpillar, with wheels, a riveted barrel and a hoop. */
function wagon(brush: Brush, colour: string, size = 1): void {
  brush.at(0, 0, 0, size, () => {
    for (const side of SIDES) {
      brush.form(plaque(side * 25, 2, 13, 24, 5), { fill: "#4f4478", depth: 4 });
      for (const y of [-5, 2, 9]) brush.line(path(`M${side * 20} ${y}H${side * 30}`), "#8a7fb8", 2);
    }
    // Painted after the wheels, so that the barrel, 24 wide to each side, hides their inner edges,
    // which begin at 18.5.
    brush.form(oval(0, 0, 24, 21), {
      fill: bulge(0, 0, 25, colour),
      base: colour,
      depth: 9,
      marks: () => brush.soft(path("M-40 4Q0 16 40 4V11Q0 24 -40 11Z"), "#ffd23f"),
    });
  });
}

export const figure = toySkeleton(worm);
