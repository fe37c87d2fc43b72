/*
 * Builds a striped plane with spikes on its wings and down its middle, and a pin on one side. All
 * the spikes come from one drawing that is scaled for its place. Places in the scene count y
 * upwards, while the drawings count it downwards.
 */
import { raceNumber } from "../../cast/emblems.ts";
import { bubble } from "../../cast/frontBodies.ts";
import { downwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [PINK, DARK] = ["#ff5f9e", "#3a1d63"];

/** Stripes, a comb of spikes, a safety pin. */
export const punk: ParkedPlane = {
  number: 8,
  pilot: "frog",
  ride: {
    kart: bubble,
    colours: { body: PINK, trim: DARK, accent: "#b6f03a", seat: DARK, hub: "#b6f03a" },
    sign: raceNumber("5"),
  },
  equip(scene) {
    for (const side of SIDES) {
      wing(scene, side, { root: [40, 62, 24], to: 206, rise: 34, thick: 12 }, PINK, DARK, [160, 178]);
      // These heights follow the wing, which climbs by 34 between x = 40 and x = 206. If the
      // wing's root or rise changes, they must change too.
      for (const [x, y] of [
        [92, 78],
        [126, 86],
        [160, 93],
        [192, 99],
      ] as const)
        fitted(scene, [side * x, y, 74], (brush) => spike(brush, 0.72), -18);
    }
    // The comb gets lower and smaller towards the nose. For z = 20, 0 and -18 the height is 68, 62
    // and 56.6, and the last argument is 70, 90 and 108.
    for (const [z, size] of [
      [20, 1.25],
      [0, 1.1],
      [-18, 0.9],
    ] as const)
      fitted(scene, [0, 62 + z * 0.3, z], (brush) => spike(brush, size), 90 - z);
    fitted(scene, [124, 74, 14], (brush) => {
      const pin = path("M-22 -5L18 -7Q27 -4 19 3L-18 4Q-28 2 -22 -5Z");
      brush.line(pin, DARK, 7);
      brush.line(pin, "#f0ecff", 3.4);
    });
  },
};

/**
 * Draws one spike with its tip at y = -34 and its base around the origin. Scaling keeps the base
 * in place, so size only changes how far the spike sticks out. The brush type is taken from the
 * painter that fitted expects, so the two can't drift apart.
 */
function spike(
  brush: Parameters<typeof fitted>[2] extends (brush: infer B) => void ? B : never,
  size: number,
) {
  const shape = path("M-13 8L0 -34L13 8Q0 14 -13 8Z");
  brush.at(0, 0, 0, size, () =>
    brush.form(shape, {
      fill: downwards(shape, "#e8ff8a", "#a8e82e", "#4fa82a"),
      base: "#a8e82e",
      depth: 6,
    }),
  );
}
