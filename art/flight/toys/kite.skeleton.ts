/*
 * Builds a flying kite from a tail that sways and a sail that carries the face. The tail comes
 * first and starts underneath the sail. The gait drifts and sways `whole`, from which both pieces
 * hang, so the swing of the tail adds to that of the kite.
 */
import { SIDES } from "../../paint/maths.ts";
import { path, polygon } from "../../paint/shapes.ts";
import { all, drifting, swaying } from "../habits.ts";
import { CREAM, GLOOM } from "../tin.ts";
import { eyes, grin } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A kite that flies in formation with others. */
export const kite: Toy = {
  name: "kite",
  size: [92, 128],
  gait: all(drifting(5, 4), swaying(5, 0.2)),
  pieces: {
    tail: {
      at: [0, -34],
      habit: swaying(16, 0.45),
      paint: (brush) => {
        // The cord starts at y 4 of a piece at -34, so at -30 on the toy. The top of the sail is
        // at 6 - 42 = -36 and covers that end.
        const cord = path("M0 4Q-9 -10 2 -20Q12 -30 0 -44");
        brush.line(cord, GLOOM, 4);
        brush.line(cord, CREAM, 1.8);
        for (const [x, y, turn, colour] of [
          [-3, -7, 0.3, "#22c9a0"],
          [6, -25, -0.3, "#ff5f86"],
          [0, -42, 0.2, "#ffd23f"],
        ] as const)
          brush.at(x, y, turn, 1, () => {
            // Two triangles that touch at 0, 0 make a bow 24 wide, which `brush.at` has already
            // placed and turned on the cord.
            for (const side of SIDES)
              brush.form(
                polygon([
                  [0, 0],
                  [side * 12, -6],
                  [side * 12, 6],
                ]),
                { fill: colour, depth: 3, line: 1.4 },
              );
          });
      },
    },
    sail: {
      at: [0, 6],
      paint: (brush) => {
        const sail = polygon([
          [0, -42],
          [40, -8],
          [0, 46],
          [-40, -8],
        ]);
        brush.form(sail, {
          fill: "#ff7a2f",
          depth: 8,
          marks: () => {
            // The sail's own orange stays visible only in the upper left. Violet fills the whole
            // right half first, and the pink further down must come after it to win the lower
            // right quarter. The corners lie outside the sail so that the colours reach its edge.
            brush.soft(
              polygon([
                [0, -50],
                [0, 50],
                [60, -8],
              ]),
              "#7a3fe0",
            );
            brush.soft(
              polygon([
                [0, -8],
                [0, 60],
                [-60, -8],
              ]),
              "#ffc21f",
            );
            brush.soft(
              polygon([
                [0, -8],
                [0, 60],
                [60, -8],
              ]),
              "#ff4f93",
            );
          },
        });
        // The spars repeat the four corners of the sail and cover the seams between the colours,
        // which meet at 0, -8.
        brush.line(path("M0 -42V46M-40 -8H40"), "#4a2038", 2.4, 0.7);
        eyes(brush, 0, 0, 8.4, { gap: 12, lid: "#8a2a4a" });
        grin(brush, 0, 16, 10, 6, 4);
      },
    },
  },
};

/**
 * The sum 92 + 128 = 220 is below 230, so `crash` picks sound 1.
 */
export const figure = toySkeleton(kite);
