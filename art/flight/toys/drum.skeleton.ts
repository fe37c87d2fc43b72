/*
 * Builds a ground toy that stays in its place. It has no gait, and `humming` gives a ground toy
 * without one no tracks for `whole`, so only the skin and the two sticks move. The body comes
 * first and the skin lies over its top, with the sticks above both. `stick` paints either stick
 * from one set of numbers.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { along, type Point } from "../../paint/maths.ts";
import { limb, oval, path, polygon } from "../../paint/shapes.ts";
import { breathing, striking } from "../habits.ts";
import { CREAM, STEEL } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A drum that beats rings of shots out of its skin. */
export const drum: Toy = {
  name: "drum",
  size: [124, 112],
  ground: true,
  pieces: {
    body: {
      at: [0, 10],
      paint: (brush) => {
        const side = path("M-44 -12V18Q-40 38 0 40Q40 38 44 18V-12Z");
        brush.form(side, {
          fill: rightwards(side, "#6ad0ff", "#2b7cf5", "#1f3fa8"),
          base: "#2b7cf5",
          depth: 10,
          marks: () => {
            // The cord zigzags between a high and a low row, and both rise towards the sides to
            // follow the round drum. The left end is at -46, -1, as 6 - 0.5 * 14 is -1, while the
            // middle point is at 0, 6.
            const cord = along(9, (t, i): Point => [-46 + t * 92, (i % 2 ? 34 : 6) - Math.abs(t - 0.5) * 14]);
            brush.line(polygon(cord, false), "#fff3da", 3);
          },
        });
        for (const y of [0, 26]) {
          const hoop = path(`M-46 ${y - 10}Q0 ${y + 22} 46 ${y - 10}`);
          // The same path is stroked twice. The red line is 5.4 wide on a dark one of 9, which
          // leaves a border of 1.8 on each side.
          brush.line(hoop, "#5a1430", 9);
          brush.line(hoop, "#ff5a4a", 5.4);
        }
        eyes(brush, 0, 20, 8.4, { gap: 13, lid: "#2456c0" });
      },
    },
    skin: {
      at: [0, -6],
      habit: breathing(0.03),
      paint: (brush) => {
        brush.form(oval(0, 0, 46, 25), { fill: "#ff5a4a", depth: 6 });
        const skin = oval(0, -1, 39, 20);
        brush.form(skin, { fill: downwards(skin, "#ffffff", "#ffe9c8"), base: CREAM, depth: 6, line: 1.4 });
        // The three discs must go from large to small, since each covers the middle of the one
        // before. The closing 0.5 belongs to `brush.at`, and is close to the ratio of the skin's
        // radii, 20 to 39.
        brush.at(0, -1, 0, 1, () => brush.soft(oval(0, 0, 22), "#ff3fa0", 0.9, 0.4), 0.5);
        brush.at(0, -1, 0, 1, () => brush.soft(oval(0, 0, 13), "#fff3da", 1, 0.4), 0.5);
        brush.at(0, -1, 0, 1, () => brush.soft(oval(0, 0, 6), "#ff3fa0", 1, 0.4), 0.5);
      },
    },
    stickLeft: { at: [-34, -20], habit: striking(-34), paint: (brush) => stick(brush, 1) },
    stickRight: { at: [34, -20], habit: striking(34, 0.25), paint: (brush) => stick(brush, -1) },
  },
};

/**
 * Paints a stick that reaches inwards. `way` is 1 for the left one: its cream head lies at 18, 9
 * from the piece, which is -16, -11 on the toy and so on the skin.
 */
function stick(brush: Brush, way: number): void {
  brush.form(
    limb([
      [-way * 22, -14, 3.2],
      [way * 16, 8, 2.6],
    ]),
    { fill: "#d99a5a", depth: 2 },
  );
  brush.form(oval(way * 18, 9, 6, 5.4), { fill: CREAM, depth: 3 });
  brush.form(oval(-way * 24, -15, 6.4), { fill: STEEL, depth: 3 });
}

/**
 * The sum 124 + 112 = 236 picks sound 3.
 */
export const figure = toySkeleton(drum);
