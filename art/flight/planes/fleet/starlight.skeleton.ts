/*
 * Paints a night-blue glider sprinkled with stars and builds its figures for land, high air and
 * water. `planeSkeletons` has `wings` painted once for each side and `hull` after both, so the
 * hull covers the roots of the wings. The empty list of propellers leaves the figure without
 * turning bones or blades.
 */
import { corgi } from "../../../cast/racers/corgi.ts";
import { downwards } from "../../../paint/Brush.ts";
import { oval, star } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { sheet, streak } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A glider the colour of the night. */
export const starlight: Plane = {
  number: 10,
  colour: "#3c3fb5",
  pilot: corgi,
  seat: [0, 0],
  gaze: 0.24,
  propellers: [],
  wings(brush, side) {
    const wing = onSide(side, "0 -18!, 30 -22, 62 -26, 80 -32, 82 -25, 66 -12, 32 0, 0 8!");
    sheet(brush, wing, "#3c3fb5", {
      depth: 7,
      marks: () => {
        // These places don't go through `onSide`, so x is multiplied by `side` here: 26 becomes
        // -26 on the left wing.
        for (const [x, y, size] of [
          [26, -10, 4.6],
          [42, -14, 3.2],
          [56, -16, 4.4],
          [34, -16, 2],
          [68, -22, 2.4],
        ] as const)
          brush.soft(star(side * x, y, size, size * 0.46), "#ffe98a", 1, 0.15);
      },
    });
    brush.form(oval(side * 81, -29, 4, 5), { fill: side < 0 ? "#ff5a4a" : "#6fe35a", depth: 2, line: 1.3 });
  },
  hull(brush) {
    // The tail is painted first, because the hull reaches back to y 56 and has to cover the tail's
    // front, which begins at y 46.
    const tail = evenly("0 46!, 14 44, 28 38!, 22 52!, 30 64!, 12 60, 0 68!", 0.4);
    brush.form(tail, { fill: downwards(tail, "#fff3a0", "#ffc21f"), base: "#ffd23f", depth: 5 });
    const hull = evenly("0 -66, 7 -60, 15 -36, 18 -8, 13 20, 6 46, 0 56");
    sheet(brush, hull, "#3c3fb5", {
      depth: 9,
      marks: () => brush.soft(oval(0, -66, 14, 20), "#8fa2ff", 1, 0.4),
    });
    streak(brush, -9, -44, -16, 2);
    brush.soft(star(0, -34, 7.5, 3.6), "#ffe98a", 1, 0.2);
    seat(brush, 0, 3, 15.5, 16.5, "#8fa2ff");
  },
};

export const skins = planeSkeletons(starlight);
