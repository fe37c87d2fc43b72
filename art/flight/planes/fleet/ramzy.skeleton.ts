/*
 * Describes a ram as a Plane without propellers. For each side, wings paints a wing with seams, a
 * cream band and two rivets. The hull covers the roots and carries the rest: elevator, muzzle,
 * both horns, seat and a tail of wool. The horns belong to the hull and not to the wings, since
 * they have to lie over it.
 */
import { raccoon } from "../../../cast/racers/raccoon.ts";
import { downwards } from "../../../paint/Brush.ts";
import { SIDES } from "../../../paint/maths.ts";
import { limb, oval, path, puff } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { CREAM, rivets, shade, sheet, streak } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { bands, seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** Two horns, a tail of wool and the will to run into things. */
export const ramzy: Plane = {
  number: 4,
  colour: "#ff8a2b",
  pilot: raccoon,
  seat: [0, 8],
  gaze: 0.22,
  propellers: [],
  wings(brush, side) {
    const wing = onSide(side, "0 -16!, 26 -10, 54 6, 66 20, 62 30, 44 27, 22 24, 0 24!");
    sheet(brush, wing, "#ff8a2b", {
      marks: () => {
        // The seams start at x 21, 38.5 and 56 and lean 6 inwards on their way down. The band
        // comes after them and lies on top.
        for (const t of [0.3, 0.55, 0.8])
          brush.line(path(`M${side * 70 * t} -30L${side * (70 * t - 6)} 50`), "#b34a16", 1.4, 0.5);
        bands(brush, side, CREAM, [50, 20]);
      },
    });
    rivets(brush, [
      [side * 24, -2],
      [side * 38, 6],
    ]);
  },
  hull(brush) {
    const elevator = evenly("0 42, 14 40, 26 50, 24 58, 0 56");
    sheet(brush, elevator, "#ff8a2b", { depth: 5 });
    const hull = evenly("0 -60, 14 -56, 21 -40, 21 -4, 16 24, 8 46, 0 52");
    sheet(brush, hull, "#ff8a2b", {
      depth: 10,
      marks: () => {
        brush.soft(oval(0, -60, 20, 20), CREAM, 1, 0.3);
        brush.line(path("M-4 -55Q0 -51 4 -55M0 -53V-48"), "#8a3a2a", 2);
      },
    });
    for (const side of SIDES) {
      // The points follow the curl from the root to the tip: out to x 38, then back to 23. The
      // third number shrinks from 7.5 to 2, so the horn gets thinner towards its end.
      const horn = limb([
        [side * 8, -44, 7.5],
        [side * 24, -54, 7.5],
        [side * 37, -46, 6.6],
        [side * 38, -31, 5.4],
        [side * 27, -26, 4],
        [side * 23, -34, 2],
      ]);
      shade(brush, horn, 0.35);
      brush.form(horn, {
        fill: downwards(horn, "#fffdf0", "#ffe6b0", "#e0a86a"),
        base: "#ffe6b0",
        depth: 6,
        marks: () => {
          // Each row holds a point on the curl and the turn of the ring there. Both x and the turn
          // are multiplied by side, because a mirrored line leans the other way. A ring is 16
          // long, enough to cross the horn at its thickest.
          for (const [x, y, turn] of [
            [15, -51, 1.2],
            [23, -54, 1.5],
            [31, -51, 2.2],
            [37, -43, 2.9],
            [38, -34, 3.4],
            [31, -27, 4.4],
          ] as const)
            brush.at(side * x, y, side * turn, 1, () => brush.line(path("M-8 0H8"), "#b3743f", 1.5, 0.7));
        },
      });
    }
    streak(brush, -13, -34, 22);
    seat(brush, 0, 11, 16, 17, "#8a4f35");
    const wool = puff(11, 8);
    // The wool is shaped around (0, 0), so the brush is moved to the tail for it. It comes last
    // and covers the rear end of the hull.
    brush.moved(0, 56, () => brush.form(wool, { fill: "#fff6e6", depth: 7, dark: "#c99ab0" }));
  },
};

export const skins = planeSkeletons(ramzy);
