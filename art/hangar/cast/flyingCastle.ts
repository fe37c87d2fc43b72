import { bone } from "../../cast/emblems.ts";
import { offRoader } from "../../cast/frontBodies.ts";
import { mirror } from "../../cast/parts.ts";
import { along, SIDES } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { box, path } from "../../paint/shapes.ts";
import { engine, fitted, solid, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [BLUE, CREAM, RED] = ["#2b7cf5", "#fff3da", "#f5402f"];

/** Battlements along the wings, and a tower at each end. */
export const flyingCastle: ParkedPlane = {
  number: 3,
  pilot: "corgi",
  ride: {
    kart: offRoader,
    colours: { body: BLUE, trim: CREAM, accent: "#ffce3a", seat: "#2c3f8e", hub: "#ffd24a" },
    sign: bone,
  },
  equip(scene) {
    for (const side of SIDES) {
      // A stripe from 0 to 0 has no width; the default would run from 144 to 166, across the
      // battlements.
      wing(scene, side, { root: [36, 74, 24], to: 196, rise: 8, thick: 12 }, BLUE, CREAM, [0, 0]);
      // `solid` takes its balls as they are, so they have to be mirrored here, unlike those of
      // `wing`. With the balls' radius of 4, each block is about 20 wide and 19 high.
      for (const x of along(4, (t) => 84 + t * 78))
        solid(
          scene,
          [side * x, 96, 101],
          BLUE,
          mirror(side, [x - 6, 92, 26, 4], [x + 6, 92, 26, 4], [x - 6, 103, 26, 4], [x + 6, 103, 26, 4]),
          -14,
        );
      // The tower stands at the height of the wing's tip, 74 + 8 = 82. Its roof comes last,
      // because its eaves at -34 cover the wall's top edge at -38.
      fitted(
        scene,
        [side * 200, 82, 30],
        (brush) => {
          part(brush, box(-17, -38, 34, 74, 5), CREAM, 9);
          part(brush, path("M-5 4V-10Q-5 -17 0 -17Q5 -17 5 -10V4Z"), "#5a3a8e", 2, { line: 1.6 });
          part(brush, path("M-25 -34Q0 -28 25 -34L2 -78H-2Z"), RED, 9);
        },
        -10,
      );
    }
    // Different turns keep the two propellers on a side from standing at the same angle.
    engine(scene, [96, 62, 6], "#cfc8ea", 0.4);
    engine(scene, [150, 68, 6], "#cfc8ea", 1.2);
  },
};
