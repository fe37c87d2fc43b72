/*
 * Describes a ringing clock with a face as a record of pieces and hands it to `toySkeleton`. A
 * piece paints around its own (0, 0), `at` puts it in its place, and the order of the record is
 * the order of the layers, so the case covers parts of the key and the bells. The gait moves the
 * whole toy, while the key and the bells also have habits of their own.
 */
import { smallWindKey } from "../../paint/hardware.ts";
import { along, SIDES, TURN } from "../../paint/maths.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { all, hopping, swaying, trembling, winding } from "../habits.ts";
import { BRASS, bulge, CREAM, RED, STEEL } from "../tin.ts";
import { eyes, grin } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A bomb that rings before it bursts. */
export const alarm: Toy = {
  name: "alarm",
  size: [92, 98],
  gait: all(hopping(5), swaying(5)),
  pieces: {
    key: { at: [0, -30], habit: winding, paint: (brush) => smallWindKey(brush, 0.8) },
    bells: {
      at: [0, -24],
      habit: trembling(1.6),
      paint: (brush) => {
        // The inner foot of the right bell, (8, 8), lies at (8, -16) in the toy, well inside the
        // case, which covers it.
        for (const side of SIDES) {
          const bell = curve([
            [side * 8, 8],
            [side * 10, -8],
            [side * 24, -14],
            [side * 36, -2],
            [side * 34, 12],
          ]);
          brush.form(bell, { fill: bulge(side * 20, -4, 18, BRASS), base: BRASS, depth: 6 });
          brush.form(oval(side * 25, -14, 3.6), { fill: RED, depth: 2, line: 1.2 });
        }
      },
    },
    body: {
      at: [0, 4],
      paint: (brush) => {
        for (const side of SIDES)
          brush.form(
            limb([
              [side * 20, 24, 5],
              [side * 29, 39, 5.4],
            ]),
            { fill: STEEL, depth: 3 },
          );
        brush.form(oval(0, 0, 35), { fill: bulge(0, 0, 36, "#2fa8c8"), base: "#2fa8c8", depth: 9 });
        brush.form(oval(0, 1, 26), {
          fill: { radial: [-8, -8, 2, 0, 0, 27], stops: ["#ffffff", "#fff6d8", "#f0d8b8"] },
          base: CREAM,
          depth: 6,
          line: 1.6,
        });
        // The twelve marks are 30 degrees apart and share the middle of the dial, at y = 1.
        for (const t of along(12, (u) => u * TURN, true))
          brush.line(
            path(
              `M${Math.cos(t) * 20} ${1 + Math.sin(t) * 20}L${Math.cos(t) * 23.4} ${1 + Math.sin(t) * 23.4}`,
            ),
            "#4a2a5e",
            2.2,
          );
        eyes(brush, 0, 1, 6, { gap: 8.4, lid: "#fff0cc", anger: 0.5 });
        grin(brush, 0, 13, 9, 5, 4);
        // The hands come after the eyes and pass just above them like brows. The red hub then
        // hides where they meet.
        for (const side of SIDES)
          brush.form(
            limb([
              [0, -3, 2.2],
              [side * 9, -9, 2.6],
              [side * 17, -14, 1.3],
            ]),
            { fill: "#2b1a5e", depth: 1, line: 0.6 },
          );
        brush.form(oval(0, -3, 3.4), { fill: RED, depth: 2, line: 1 });
      },
    },
  },
};

export const figure = toySkeleton(alarm);
