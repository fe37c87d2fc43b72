/*
 * Builds a flying kettle out of six pieces that move at their own pace: the belly swells, the lid
 * hops, the spout sways and the rotor spins. Handle and spout come before the belly, so that it
 * hides the places where they join it. The face is a piece of its own without a habit, and so does
 * not swell with the belly behind it.
 */
import { INK } from "../../paint/colour.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { all, breathing, drifting, hopping, spinning, swaying } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS, bulge, RED } from "../tin.ts";
import { eyes, grin } from "../toyBody.ts";
import { rotor } from "./parts.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A kettle that drops bombs of steam. */
export const kettle: Toy = {
  name: "kettle",
  size: [128, 124],
  gait: all(drifting(0, 4), swaying(3)),
  pieces: {
    handle: {
      at: [0, -20],
      paint: (brush) => {
        const grip = path("M-30 8Q-38 -34 0 -35Q38 -34 30 8");
        // The ink is 14 wide and the violet on it 9.4, which leaves an outline of 2.3 on each
        // side.
        brush.line(grip, INK, 14);
        brush.line(grip, "#8a4ab8", 9.4);
        brush.line(path("M-30 -4Q-30 -29 -6 -32"), "#e2b8ff", 2.6, 0.9);
      },
    },
    spout: {
      at: [-36, 12],
      habit: swaying(5, 0.3),
      paint: (brush) => {
        // The right edge at x 10 is -26 on the toy, well inside the belly, whose left edge is at
        // -42. The joint therefore stays hidden while the spout sways.
        const spout = curve([
          [10, -12],
          [-8, -6],
          [-18, 10],
          [-28, 24],
          [-16, 32],
          [-6, 22],
          [10, 16],
        ]);
        brush.form(spout, {
          fill: { linear: [-26, -10, 8, 26], stops: ["#ffe6c0", "#f59a4a", "#c8562f"] },
          base: "#f08a3a",
          depth: 7,
        });
        // The brass ring closes the end of the spout between -28, 24 and -16, 32. That edge falls
        // by 8 over 12 units, an angle of about 0.59, hence the turn of 0.6.
        brush.at(-22, 29, 0.6, 1, () => {
          brush.form(oval(0, 0, 9, 5), { fill: BRASS, depth: 3, line: 1.5 });
          brush.soft(oval(0, 0.4, 5.6, 2.8), "#3a1430");
        });
      },
    },
    belly: {
      at: [2, 10],
      habit: breathing(0.03),
      paint: (brush) => {
        const belly = evenly("0 -32, 24 -28, 42 -6, 44 16, 34 32, 0 37");
        brush.form(belly, {
          fill: { linear: [-40, -34, 40, 40], stops: ["#ffe6c0", "#f59a4a", "#cf5a30", "#8f2f42"] },
          base: "#e8803a",
          depth: 15,
          marks: () => {
            // The seam is a dark line with a light one 3 units below it. Both run to x 60, beyond
            // the belly's 44, to reach its edge.
            brush.line(path("M-60 17Q0 33 60 17"), "#8f3a2a", 2.4, 0.6);
            brush.line(path("M-60 20Q0 36 60 20"), "#ffdca0", 1.6, 0.7);
          },
        });
        // The studs rise towards the sides as the seam does: y is 29 in the middle and 23 at x 30.
        for (const x of [-30, -15, 0, 15, 30])
          brush.form(oval(x, 29 - Math.abs(x) * 0.2, 2.4), { fill: "#ffd86a", depth: 1, line: 0.9 });
        brush.soft(oval(-25, -9, 4.6, 12, 0.5), "#ffffff", 0.9, 1.4);
      },
    },
    face: {
      at: [4, 8],
      paint: (brush) => {
        eyes(brush, 0, 0, 9.4, { gap: 13.5, lid: "#c8602f" });
        grin(brush, 0, 17, 12, 6, 5);
      },
    },
    lid: {
      at: [2, -20],
      habit: hopping(5, 4),
      paint: (brush) => {
        const lid = path("M-28 4Q-26 -13 0 -14Q26 -13 28 4Q0 14 -28 4Z");
        brush.form(lid, { fill: bulge(-6, -8, 30, "#f5a04f"), base: "#f5a04f", depth: 6 });
        // The centre and radius of the knob stand in the oval and in its `bulge`, so change them
        // together.
        brush.form(oval(0, -15, 7, 6.4), { fill: bulge(0, -15, 7, RED), base: RED, depth: 3 });
      },
    },
    rotor: { at: [0, -56], flat: 0.36, habit: spinning(), glass: true, paint: (brush) => rotor(brush, 46) },
  },
};

/**
 * The sum 128 + 124 = 252 picks sound 3.
 */
export const figure = toySkeleton(kettle);
