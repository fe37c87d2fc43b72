/*
 * Builds a ground toy whose box stands still while a spring stretches and a head hops and sways
 * above it. The key order sets the layers: open lid, box, spring, head. The pieces meet only
 * through their numbers, as each is painted around its own `at`. The strengths of the spring's
 * stretch and the head's hop are also set apart, so a change to one calls for a look at the other.
 */
import { downwards } from "../../paint/Brush.ts";
import { coil } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { box, curve, oval, path, polygon, star } from "../../paint/shapes.ts";
import { all, hopping, stretching, swaying } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS, bulge, CREAM } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A turret. The jack in the box looks for the player. */
export const jack: Toy = {
  name: "jack",
  size: [112, 124],
  ground: true,
  pieces: {
    lid: {
      at: [0, -12],
      paint: (brush) => {
        // The lower edge of the lid is at y 2 of a piece at -12, so at -10 on the toy. The back
        // edge of the hole in the box is at 18 - 30 = -12, so the two overlap by 2.
        const lid = polygon([
          [-34, 2],
          [34, 2],
          [40, -26],
          [-40, -26],
        ]);
        brush.form(lid, { fill: downwards(lid, "#6a49c8", "#8f6af0"), base: "#7a58e0", depth: 7 });
        brush.form(star(0, -12, 9, 4.6), { fill: "#ffd23f", depth: 3, line: 1.2 });
      },
    },
    box: {
      at: [0, 18],
      paint: (brush) => {
        const hole = polygon([
          [-36, -30],
          [36, -30],
          [40, -10],
          [-40, -10],
        ]);
        // The dark inside goes first. The front starts at y -11 and covers the last unit of the
        // hole, which ends at -10.
        brush.form(hole, { fill: "#2b1a5e", depth: 4 });
        const front = path("M-41 -11H41L38 30Q38 34 34 34H-34Q-38 34 -38 30Z");
        brush.form(front, {
          fill: downwards(front, "#a35cff", "#6a2fd0"),
          base: "#8f45f0",
          depth: 9,
          marks: () => {
            // The stripes narrow from 10 to 8 units, as the front does downwards, and run past it
            // at both ends.
            for (const x of [-30, -10, 10, 30])
              brush.soft(path(`M${x - 5} -20H${x + 5}L${x + 4} 40H${x - 4}Z`), "#ffc21f", 1, 0.2);
            // The pink band comes after the stripes to cover their upper ends. `box` is the
            // imported shape here, not the piece of that name.
            brush.soft(box(-50, -12, 100, 7, 0), "#ff5f86", 1, 0.2);
          },
        });
        for (const x of [-35, 35]) brush.form(oval(x, 28, 5.4), { fill: BRASS, depth: 3, line: 1.3 });
      },
    },
    spring: { at: [0, 8], habit: stretching(0.28), paint: (brush) => coil(brush, 13, 30, 4) },
    head: {
      at: [0, -28],
      habit: all(hopping(9), swaying(8)),
      paint: (brush) => {
        // The horns come before the skull, which hides their roots at 4, -14 and 22, -6.
        for (const side of SIDES) {
          const horn = curve([
            [side * 4, -14],
            [side * 20, -30],
            [side * 36, -28],
            [side * 34, -18],
            [side * 22, -6],
          ]);
          // Only the colour differs between the sides: pink for the left horn, green for the
          // right.
          brush.form(horn, {
            fill: side < 0 ? "#ff5f86" : "#22c9a0",
            depth: 6,
            marks: () => brush.line(path(`M${side * 16} -34L${side * 26} -6`), CREAM, 4),
          });
          brush.form(oval(side * 36, -22, 5), { fill: "#ffd23f", depth: 3, line: 1.4 });
        }
        const skull = oval(0, 0, 26, 24);
        brush.form(skull, { fill: bulge(0, 0, 26, "#ffb066"), base: "#ffb066", depth: 10 });
        // The brim reaches 1 unit beyond the skull at the top and at the sides, so no skin shows
        // above it.
        const brim = evenly("0 -25, 18 -19, 27 -6, 14 -12, 0 -13");
        brush.form(brim, { fill: "#6a3fe0", depth: 4, line: 1.4 });
        eyes(brush, 0, -2, 7.4, { gap: 10, lid: "#d9743a" });
        brush.form(oval(0, 13, 9.4, 8), { fill: "#5a1f3e", depth: 3, line: 2 });
        // The tongue spans y 11 to 19 and stays inside the mouth, which spans 5 to 21.
        brush.soft(oval(0, 15, 5.4, 4), "#ff3fa0", 1, 1);
      },
    },
  },
};

/**
 * The sum 112 + 124 = 236 picks sound 3.
 */
export const figure = toySkeleton(jack);
