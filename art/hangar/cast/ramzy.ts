/*
 * Builds a ram: two wings, two ringed horns and a tuft of wool between them. Each horn is one
 * mirrored outline, and its rings are painted as marks of that form. The rings have no link to the
 * outline but their numbers, so a change to the horn's curve means new rings as well.
 */
import { starSign } from "../../cast/emblems.ts";
import { roadster } from "../../cast/frontBodies.ts";
import { downwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { limb, path, puff } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [ORANGE, CREAM] = ["#ff8a2b", "#fff3da"];

/** Two horns and the will to run into things. */
export const ramzy: ParkedPlane = {
  number: 4,
  pilot: "raccoon",
  ride: {
    kart: roadster,
    colours: { body: ORANGE, trim: CREAM, accent: "#b34a16", seat: "#8a4f35", hub: "#ffe6b0" },
    sign: starSign,
  },
  equip(scene) {
    for (const side of SIDES) {
      // The negative rise lets the wings droop: they start at a height of 56 and end 8 lower.
      wing(scene, side, { root: [36, 56, 30], to: 200, rise: -8, sweep: 50, thick: 12 }, ORANGE, CREAM);
      fitted(
        scene,
        [side * 28, 62, -30],
        (brush) => {
          // The points follow the curl from the root to the tip. The third number is the thickness
          // there, which shrinks from 12 near the root to 2.6.
          const horn = limb([
            [side * -6, 6, 11],
            [side * 11, -14, 12],
            [side * 35, -7, 10],
            [side * 39, 15, 8],
            [side * 22, 22, 5.5],
            [side * 18, 11, 2.6],
          ]);
          brush.form(horn, {
            fill: downwards(horn, "#fffdf0", "#ffe6b0", "#e0a86a"),
            base: "#ffe6b0",
            depth: 9,
            marks: () => {
              // Each entry is a place on the horn's curve and the angle of the ring there. The
              // angle grows along the curl, from 0.7 to 4.7, to keep the rings across the horn.
              // Both x and the angle are multiplied by side, because a mirrored ring also leans
              // the other way.
              for (const [x, y, turn] of [
                [2, -7, 0.7],
                [12, -15, 1.2],
                [24, -13, 1.9],
                [34, -6, 2.5],
                [39, 5, 3.1],
                [35, 17, 4],
                [25, 22, 4.7],
              ] as const)
                brush.at(side * x, y, side * turn, 1, () =>
                  brush.line(path("M-16 0H16"), "#b3743f", 2.4, 0.7),
                );
            },
          });
        },
        88,
      );
    }
    fitted(
      scene,
      [0, 72, -26],
      (brush) => brush.form(puff(16, 9), { fill: "#fff6e6", depth: 10, dark: "#c99ab0" }),
      92,
    );
  },
};
