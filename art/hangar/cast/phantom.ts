/*
 * Builds a ghost plane whose wings are two hanging cloths and whose face is painted on the nose.
 * It makes no use of the shared wing helper: each cloth is a flat outline, mirrored by multiplying
 * x by side.
 */
import { raceNumber } from "../../cast/emblems.ts";
import { bubble } from "../../cast/frontBodies.ts";
import { along, SIDES } from "../../paint/maths.ts";
import { curve, oval } from "../../paint/shapes.ts";
import { fitted } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

/**
 * Kart, trim, cloth and face share this colour, so they read as one piece of fabric.
 */
const SHEET = "#dcd2ff";

/** A bed sheet that learnt to fly. */
export const phantom: ParkedPlane = {
  number: 12,
  pilot: "raccoon",
  ride: {
    kart: bubble,
    colours: { body: SHEET, trim: SHEET, accent: "#8f7fd0", seat: "#8f7fd0", hub: "#9ff2ff" },
    sign: raceNumber(""),
  },
  equip(scene) {
    for (const side of SIDES)
      fitted(
        scene,
        [side * 36, 70, 40],
        (brush) => {
          // The hem runs from the outer end back to the middle, so it continues the top edge
          // without crossing it. Odd points hang 22 lower than even ones, which makes the zigzag.
          // The outer end is lifted by 40: t = 0 gives (168, 0), and t = 1 with an even i gives
          // (0, 40).
          const hem = along(9, (t, i) => [side * (168 - t * 168), (i % 2 ? 62 : 40) - (1 - t) * 40] as const);
          const cloth = curve([
            [side * -10, -26],
            [side * 60, -34],
            [side * 130, -24],
            [side * 176, -2],
            ...hem,
          ]);
          brush.form(cloth, {
            fill: { linear: [0, -34, 0, 60], stops: ["#ffffff", SHEET, "#b3a2ea"] },
            base: SHEET,
            depth: 16,
          });
        },
        -30,
      );
    fitted(
      scene,
      [0, 44, -42],
      (brush) => {
        brush.soft(oval(0, 0, 26, 24), SHEET, 1, 2);
        for (const side of SIDES) {
          brush.soft(oval(side * 17, -10, 9, 13, side * 0.15), "#3a2468");
          // The glint is shifted by -2 in both eyes instead of being mirrored, so the light seems
          // to come from one direction: the glints sit at -19 and 15.
          brush.soft(oval(side * 17 - 2, -15, 3.2, 4.4), "#9ff2ff");
          brush.soft(oval(side * 34, 6, 8, 5), "#ff9fd0", 0.8, 1.4);
        }
        brush.soft(oval(0, 14, 8, 10), "#3a2468");
      },
      95,
    );
  },
};
