/*
 * Builds a night glider: two long wings with small stars and a lamp at each tip, and one large
 * star behind the pilot. The stars and lamps are placed by hand to match the wing.
 */
import { starSign } from "../../cast/emblems.ts";
import { formula } from "../../cast/frontBodies.ts";
import { SIDES } from "../../paint/maths.ts";
import { oval, star } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [NIGHT, MOON] = ["#3c3fb5", "#ffd23f"];

/** A glider the colour of the night. */
export const starlight: ParkedPlane = {
  number: 10,
  pilot: "corgi",
  ride: {
    kart: formula,
    colours: { body: NIGHT, trim: "#8fa2ff", accent: MOON, seat: "#2b2a7e", hub: "#ffe98a" },
    sign: starSign,
  },
  equip(scene) {
    for (const side of SIDES) {
      wing(scene, side, { root: [36, 70, 24], to: 236, rise: 42, chord: 46, thick: 9 }, NIGHT, NIGHT);
      // The heights climb with the wing, and the sizes alternate between 11 and 8.
      for (const [x, y, size] of [
        [84, 80, 11],
        [118, 90, 8],
        [150, 97, 11],
        [186, 105, 8],
      ] as const)
        fitted(scene, [side * x, y, 20], (brush) => brush.soft(star(0, 0, size, size * 0.46), "#ffe98a"));
      // The two lamps differ in colour, red on the negative side and green on the other. They sit
      // just past the wing's end, which is at x = 236 and a height of 70 + 42 = 112.
      const lamp = side < 0 ? "#ff5a4a" : "#6fe35a";
      fitted(
        scene,
        [side * 240, 113, 40],
        (brush) => brush.form(oval(0, 0, 10), { fill: lamp, depth: 5 }),
        -12,
      );
    }
    fitted(
      scene,
      [0, 150, 136],
      (brush) => brush.form(star(0, 0, 124, 60), { fill: MOON, base: MOON, depth: 12 }),
      -30,
    );
  },
};
