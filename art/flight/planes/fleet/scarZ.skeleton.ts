/*
 * Describes a plane that is lopsided on purpose. The wings and the elevator have their points
 * written out for the left and the right, while the hull is even. For each side, wings paints the
 * wing, a patch of colour at its tip and a seam with three stitches. The hull then covers the
 * roots, with a patch, a Z and the seat on top.
 */
import { panda } from "../../../cast/racers/panda.ts";
import { curve, path } from "../../../paint/shapes.ts";
import { evenly } from "../../mirror.ts";
import { CREAM, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** One wing ahead, the other one back: a Z, held together with thread. */
export const scarZ: Plane = {
  number: 6,
  colour: "#3fb83a",
  pilot: panda,
  seat: [0, 10],
  gaze: 0.25,
  propellers: [{ at: [0, -58], radius: 21, hub: "#ff7a1f" }],
  wings(brush, side) {
    // The points of the left wing already have a negative x, so nothing here is multiplied by
    // side. The left tip lies between y -50 and -32, the right one between 28 and 46.
    const wing =
      side < 0
        ? curve([
            [0, -22, 1],
            [-30, -34],
            [-60, -50],
            [-70, -44],
            [-66, -32],
            [-36, -6],
            [0, 14, 1],
          ])
        : curve([
            [0, -18, 1],
            [34, 4],
            [66, 28],
            [70, 40],
            [60, 46],
            [30, 30],
            [0, 18, 1],
          ]);
    sheet(brush, wing, "#3fb83a", {
      depth: 9,
      marks: () => {
        if (side < 0) brush.soft(path("M-52 -70L-40 -60L-58 -10L-90 -20V-70Z"), "#ffd23f", 1, 0.2);
        else brush.soft(path("M44 -10L52 60L90 60V0Z"), "#ff9a3c", 1, 0.2);
      },
    });
    const seam = side < 0 ? path("M-50 -46L-56 -27") : path("M47 15L53 42");
    brush.line(seam, CREAM, 1.8);
    for (const t of [0.15, 0.5, 0.85]) {
      // Walks along the seam above, whose ends are repeated in these numbers, so both lines must
      // change together. A t of 0.5 gives (-53, -36.5) on the left and (50, 28.5) on the right.
      const [x, y] = side < 0 ? [-50 - 6 * t, -46 + 19 * t] : [47 + 6 * t, 15 + 27 * t];
      brush.line(path(`M${x - 4} ${y - 1.5}L${x + 4} ${y + 1.5}`), CREAM, 1.8);
    }
  },
  hull(brush) {
    // Listed all the way round, because the right end sits 12 lower than the left one and
    // mirroring would lose that.
    const elevator = curve([
      [0, 42],
      [-24, 36],
      [-30, 42],
      [-24, 50],
      [0, 54],
      [24, 62],
      [30, 56],
      [24, 48],
    ]);
    sheet(brush, elevator, "#3fb83a", { depth: 5 });
    const hull = evenly("0 -58, 14 -53, 19 -36, 19 0, 14 26, 7 50, 0 60");
    sheet(brush, hull, "#3fb83a", {
      depth: 10,
      marks: () => brush.soft(path("M-30 -50L2 -52L-4 -34L-30 -30Z"), "#ff9a3c", 1, 0.2),
    });
    // Follows the lower and the right edge of the orange patch, a little inside it, like a thread
    // that holds it on.
    brush.line(path("M-16 -33L-4 -35L1 -51"), CREAM, 1.6, 1);
    const scar = path("M4 -30H14L5 -18H15");
    // The green stroke has to come first: it leaves a rim of 1.1 around the cream Z.
    brush.line(scar, "#1f5a2a", 4.4);
    brush.line(scar, CREAM, 2.2);
    seat(brush, 0, 13, 16, 17, "#8a4f35");
  },
};

export const skins = planeSkeletons(scarZ);
