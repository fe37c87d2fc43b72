/*
 * Builds a round toy from two pieces on the same centre: a ring of spikes that sways, and a body
 * that breathes. Because they are separate pieces, the ring can move without turning the eyes and
 * mouth.
 */
import { along, TURN } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { breathing, drifting, swaying } from "../habits.ts";
import { bulge } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A balloon with spikes that nobody should touch. */
export const urchin: Toy = {
  name: "urchin",
  size: [92, 92],
  gait: drifting(0, 4),
  pieces: {
    spikes: {
      at: [0, 0],
      habit: swaying(12),
      paint: (brush) => {
        for (const angle of along(10, (t) => t * TURN, true))
          brush.at(0, 0, angle, 1, () => {
            // The spike is drawn pointing up, and `brush.at` turns it about the centre. Its foot
            // at 28 lies inside the body's radius of 32, so 12 of its 16 units stick out and no
            // gap opens.
            const spike = path("M-7 -28L0 -44L7 -28Z");
            brush.form(spike, { fill: "#f0ecff", depth: 3 });
          });
      },
    },
    body: {
      at: [0, 0],
      habit: breathing(0.05),
      paint: (brush) => {
        brush.form(oval(0, 0, 32), { fill: bulge(0, 0, 33, "#22b8a0"), base: "#22b8a0", depth: 11 });
        // Each entry is x, y and turn for a small spike on the body. At scale 0.55 the tip is 7.7
        // from its place, so the top one reaches y -30.7 and stays within the radius of 32.
        for (const [x, y, turn] of [
          [-22, -6, -0.5],
          [21, -12, 0.5],
          [0, -23, 0],
          [14, 20, 0.9],
          [-14, 20, -0.9],
        ] as const)
          brush.at(x, y, turn, 0.55, () => {
            const spike = path("M-8 5L0 -14L8 5Q0 9 -8 5Z");
            brush.form(spike, { fill: "#f0ecff", depth: 3 });
          });
        eyes(brush, 0, 1, 7.6, { gap: 11, lid: "#12806f" });
        brush.form(oval(0, 16, 5, 4), { fill: "#5a1f3e", depth: 2, line: 1.6 });
        brush.soft(oval(-13, -16, 6, 3.4, -0.6), "#ffffff", 0.95, 0.8);
      },
    },
  },
};

export const figure = toySkeleton(urchin);
