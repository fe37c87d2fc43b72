/*
 * Builds a plane with two unequal wings, each with a stitched patch. The height and rise chosen
 * for a side place both its wing and its patch, so the two stay together.
 */
import { raceNumber } from "../../cast/emblems.ts";
import { tractor } from "../../cast/frontBodies.ts";
import { SIDES } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { path, plaque } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [GREEN, CREAM] = ["#3fb83a", "#fff3da"];

/** One wing up, the other one down: a Z, held together with thread. */
export const scarZ: ParkedPlane = {
  number: 6,
  pilot: "panda",
  ride: {
    kart: tractor,
    colours: { body: GREEN, trim: CREAM, accent: "#1f5a2a", seat: "#8a4f35", hub: "#ffd24a" },
    sign: raceNumber("Z"),
  },
  propeller: [0, 50, -40],
  equip(scene) {
    for (const side of SIDES) {
      const [up, rise] = side < 0 ? [92, 62] : [78, -30];
      wing(scene, side, { root: [40, up, 34], to: 204, rise, thick: 12 }, GREEN, GREEN);
      // The patch sits about 0.6 of the way along the wing, so it takes 0.6 of the rise: 92 + 37.2
      // = 129.2 on one side and 78 - 18 = 60 on the other. The factor must change if 142 does.
      fitted(scene, [side * 142, up + rise * 0.6, 30], (brush) => {
        brush.at(0, 0, side * (rise > 0 ? -0.3 : 0.16), 1, () => {
          part(brush, plaque(0, 0, 40, 19, 4), side < 0 ? "#ffd23f" : "#ff9a3c", 4, { line: 1.6 });
          for (const x of [-18, -6, 6, 18]) brush.line(path(`M${x} -13V-6M${x} 6V13`), CREAM, 2.4);
        });
      });
    }
  },
};
