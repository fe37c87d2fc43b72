/*
 * Describes a castle as a Plane with four propellers. For each side, wings paints two engines, a
 * wing with battlements along its front, and a round tower at the tip. The hull then covers the
 * roots of both wings and carries its own battlements, a gate, the seat and a flag. Each painter
 * works from back to front, so the order of its calls decides what hides what.
 */
import { corgi } from "../../../cast/racers/corgi.ts";
import { along } from "../../../paint/maths.ts";
import { box, oval, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { BRASS, CREAM, STEEL, shade, sheet, streak } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { engine, seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A castle with wings: battlements along the front, a tower at each end. */
export const flyingCastle: Plane = {
  number: 3,
  colour: "#2b7cf5",
  pilot: corgi,
  seat: [0, 6],
  gaze: -0.22,
  propellers: [
    { at: [-42, -30], radius: 13, hub: BRASS },
    { at: [-22, -35], radius: 13, hub: BRASS },
    { at: [22, -35], radius: 13, hub: BRASS },
    { at: [42, -30], radius: 13, hub: BRASS },
  ],
  wings(brush, side) {
    // The engines share their x with the propellers, which sit 6 further ahead: -35 against -29,
    // and -30 against -24. They come before the wing so that it covers their rear ends.
    for (const [x, y] of [
      [22, -29],
      [42, -24],
    ] as const)
      engine(brush, side * x, y, 7, 12, STEEL);
    // Four corners for each tooth, listed from the hull outwards so that they fit between the
    // first and the last points of the wing. A tooth is 6 wide and 7 high, with gaps of 5, and
    // each sits 1 lower than the one before. For an i of 4 it spans x 58 to 64 and y -14 to -21.
    const teeth = along(
      5,
      (_, i) =>
        `${14 + i * 11} ${-18 + i}!,${14 + i * 11} ${-25 + i}!,${20 + i * 11} ${-25 + i}!,${20 + i * 11} ${-18 + i}!`,
    );
    const wing = onSide(side, `0 -18!,${teeth.join(",")},70 -14!,70 10!,36 14!,0 16!`);
    sheet(brush, wing, "#2b7cf5", {
      marks: () => {
        // A box starts at its left corner, so the mirrored brick has to begin 10 further out. The
        // brick at 20 covers 20 to 30 on the right and -30 to -20 on the left.
        for (const [x, y] of [
          [20, -4],
          [34, -4],
          [48, -4],
          [27, 4],
          [41, 4],
        ] as const)
          brush.line(box(side > 0 ? x : -x - 10, y, 10, 5, 1.5), "#1a46a8", 1.2, 0.65);
      },
    });
    const tower = oval(side * 66, -2, 12, 13);
    shade(brush, tower);
    sheet(brush, tower, CREAM, { depth: 6, line: 1.6 });
    // skip
    brush.form(oval(side * 66, -4, 8.4, 8.4), {
      fill: { radial: [side * 66 - 3, -8, 1, side * 66, -4, 9], stops: ["#ffb39a", "#f5402f", "#b31f3f"] },
      base: "#f5402f",
      depth: 4,
      line: 1.2,
    });
    brush.soft(oval(side * 66, -5, 1.8), "#fff3a0");
  },
  hull(brush) {
    const elevator = evenly("0 44!, 30 44!, 30 40!, 36 40!, 36 58!, 0 60!");
    sheet(brush, elevator, "#2b7cf5", { depth: 6 });
    // The front edge steps between -58 and -52, which gives one tooth in the middle and one at
    // each side.
    const hull = evenly(
      "0 -58!, 6 -58!, 6 -52!, 12 -52!, 12 -58!, 19 -58!, 20 -40!, 20 10!, 12 44!, 7 62!, 0 62!",
    );
    sheet(brush, hull, "#2b7cf5", { depth: 9, marks: () => brush.soft(box(-30, -45, 60, 6, 0), CREAM) });
    brush.form(path("M-7 -30V-22H7V-30Q7 -38 0 -38Q-7 -38 -7 -30Z"), {
      fill: "#5a3a2a",
      depth: 3,
      line: 1.3,
    });
    streak(brush, -15, -36, 26, 2);
    seat(brush, 0, 9, 16.5, 17, CREAM);
    const flag = path("M0 44Q8 48 14 44L12 52L15 58Q8 60 0 57Z");
    // The pole comes before the flag, which covers the part where it is fastened.
    brush.line(path("M0 40V64"), "#4a2038", 2.6);
    brush.form(flag, { fill: "#ffce3a", depth: 3, line: 1.2 });
  },
};

export const skins = planeSkeletons(flyingCastle);
