/*
 * Builds a plane with steep wings in front of a large sun. The sun is a single star shape fitted
 * far behind the nose, at a depth of 130.
 */
import { starSign } from "../../cast/emblems.ts";
import { formula } from "../../cast/frontBodies.ts";
import { SIDES } from "../../paint/maths.ts";
import { star } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [CREAM, ORANGE] = ["#fff0cf", "#ffab17"];

/** The sun rises behind this plane's pilot. */
export const sunRazer: ParkedPlane = {
  number: 9,
  pilot: "penguin",
  ride: {
    kart: formula,
    colours: { body: ORANGE, trim: CREAM, accent: "#f5402f", seat: "#b3541f", hub: "#fff3a0" },
    sign: starSign,
  },
  equip(scene) {
    for (const side of SIDES) {
      wing(
        scene,
        side,
        { root: [40, 62, 24], to: 214, rise: 58, chord: 56, thick: 10 },
        CREAM,
        ORANGE,
        [168, 260],
      );
    }
    fitted(
      scene,
      [0, 118, 130],
      (brush) => {
        // The gradient starts in a small circle up and to the left of the middle, which makes the
        // sun look round. It ends at a radius of 124, just beyond the rays' 122, so the tips get
        // nearly the last colour.
        brush.form(star(0, 0, 122, 84, 14, 0.1), {
          fill: { radial: [-20, -24, 10, 0, 0, 124], stops: ["#fff3a0", "#ffd02e", "#ff8a1f"] },
          base: "#ffc21f",
          depth: 12,
        });
      },
      -30,
    );
  },
};
