/*
 * Describes a diving ride and hands it to rideSkeleton. It shares its moves with other submarines,
 * so it has no driving animations, and without soles it gets no bone for the ground. Tail and fin
 * sway on bones of their own, while periscope, body, eye, portholes and seat are one picture that
 * moves with the whole ride.
 */
import { INK } from "../../paint/colour.ts";
import { curve, limb, oval, path } from "../../paint/shapes.ts";
import { swaying } from "../habits.ts";
import { BRASS, CREAM, sheet } from "../tin.ts";
import { openSeat } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton, submarineMoves } from "./skeleton.ts";

/** A submarine that looks like a whale. */
const whale: Ride = {
  folder: "waterEnemy/submarine2",
  size: [190, 120],
  moves: submarineMoves,
  turns: 5,
  hooks: { MGgun: [10, -36], shootBone: [-80, 12], ride: [10, -54], bubbles: [76, 0] },
  seat: [10, -40],
  pieces: {
    tail: {
      at: [62, -4],
      habit: swaying(9),
      paint(brush) {
        // The root of the tail is at 62 - 14 = 48 in the ride. The body reaches to 72, so the two
        // still overlap when the tail sways.
        const fluke = curve([
          [-14, -6],
          [10, -12],
          [26, -34],
          [36, -30],
          [28, -4],
          [38, 18],
          [28, 24],
          [10, 8],
          [-14, 10],
        ]);
        sheet(brush, fluke, "#5a6ff0", { depth: 7 });
      },
    },
    hull: {
      at: [0, 0],
      paint(brush) {
        // The periscope has to come before the body, which then covers its foot at y -30.
        const periscope = limb([
          [-26, -30, 4],
          [-26, -48, 4],
          [-34, -52, 4.4],
        ]);
        brush.form(periscope, { fill: BRASS, depth: 3 });
        const body = curve([
          [-76, 4],
          [-66, -22],
          [-30, -34],
          [24, -32],
          [62, -14],
          [72, 0],
          [54, 20],
          [10, 34],
          [-44, 32],
          [-70, 20],
        ]);
        sheet(brush, body, "#5a6ff0", {
          depth: 16,
          marks: () => {
            brush.soft(path("M-90 14Q-30 16 20 22Q50 22 80 4V60H-90Z"), CREAM);
            // The grooves lie 6 apart and sink towards the right: for y = 19 the line starts at 15
            // and ends at 21.
            for (const y of [19, 25, 31])
              brush.line(path(`M-60 ${y - 4}Q-30 ${y} 0 ${y + 2}`), "#b8a8d8", 2.4, 0.8);
          },
        });
        brush.form(oval(-46, -2, 7, 8), {
          fill: "#ffffff",
          depth: 2,
          marks: () => brush.soft(oval(-48, -1, 3.6, 5), INK),
        });
        // The glass has a radius of 5 on brass of 8, which leaves a ring of 3. The portholes are
        // 22 apart, with 6 between them.
        for (const x of [-14, 8, 30]) {
          brush.form(oval(x, -4, 8), { fill: BRASS, depth: 3 });
          brush.form(oval(x, -4, 5), { fill: "#8ff0ff", depth: 2, line: 0.8 });
        }
        // The opening is 8 below the seat, where the driver's bone is.
        openSeat(brush, 10, -32, "#ffce3a");
      },
    },
    fin: {
      at: [0, 18],
      habit: swaying(12),
      paint(brush) {
        const fin = curve([
          [-10, -2],
          [14, -2],
          [20, 20],
          [6, 22],
        ]);
        sheet(brush, fin, "#4a5ad8", { depth: 6 });
      },
    },
  },
};

export const ride = rideSkeleton(whale);
