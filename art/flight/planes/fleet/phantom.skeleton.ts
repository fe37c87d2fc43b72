/*
 * Describes a ghostly sheet as a Plane without propellers. For each side, wings paints half of the
 * cloth with its ragged hem, a bright front edge and three folds. The hull then covers the middle
 * and carries the face, with the seat painted last.
 */
import { raccoon } from "../../../cast/racers/raccoon.ts";
import { SIDES } from "../../../paint/maths.ts";
import { oval, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A bed sheet that learnt to fly. */
export const phantom: Plane = {
  number: 12,
  colour: "#dcd2ff",
  pilot: raccoon,
  seat: [0, 12],
  gaze: 0.2,
  propellers: [],
  wings(brush, side) {
    // From the tip inwards the y values go up and down, 24, 22, 34, 30, 46, 40, 56, 48 and 60,
    // which makes the hem look torn.
    const wing = onSide(
      side,
      "0 -48!, 20 -44, 42 -22, 68 10, 70 24, 60 22, 54 34, 44 30, 38 46, 28 40, 18 56, 8 48, 0 60!",
    );
    sheet(brush, wing, "#dcd2ff", {
      depth: 12,
      marks: () => {
        // Follows the front edge a few units outside it, so that just the inner part of the wide
        // stroke reaches the wing.
        brush.line(onSide(side, "0 -56!, 22 -52, 46 -26, 76 10"), "#ffffff", 12, 0.8, 2);
        for (const [x, y] of [
          [24, 20],
          [40, 12],
          [54, 8],
        ] as const)
          brush.line(
            path(`M${side * x} ${y}Q${side * (x + 3)} ${y + 14} ${side * (x - 2)} ${y + 26}`),
            "#8f7fd0",
            2,
            0.5,
            0.6,
          );
      },
    });
  },
  hull(brush) {
    const hull = evenly("0 -62, 16 -58, 24 -42, 24 -16, 19 14, 12 34, 0 42");
    sheet(brush, hull, "#dcd2ff", { depth: 13 });
    for (const side of SIDES) {
      brush.soft(oval(side * 9, -40, 5.4, 7.4, side * 0.15), "#3a2468", 1, 0.2);
      // The shift of 1.6 is not mirrored, so both eyes shine on their left: at x 7.4 and -10.6.
      brush.soft(oval(side * 9 - 1.6, -43, 1.8, 2.4), "#9ff2ff", 1, 0.2);
      brush.soft(oval(side * 16, -30, 4, 2.6), "#ff9fd0", 0.8, 1);
    }
    brush.soft(oval(0, -27, 4.6, 5.6), "#3a2468", 1, 0.2);
    seat(brush, 0, 15, 16, 16, "#8f7fd0");
  },
};

export const skins = planeSkeletons(phantom);
