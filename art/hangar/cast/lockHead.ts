/*
 * Builds one parked plane by adding painted pieces to the scene that equip receives. The wings and
 * the engine come first, then the padlock, which is drawn as one picture at the nose. In that
 * picture later strokes cover earlier ones, so the order is shackle, body, keyhole.
 */
import { carrot } from "../../cast/emblems.ts";
import { cruiser } from "../../cast/frontBodies.ts";
import { BRASS, STEEL } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { oval, path, plaque } from "../../paint/shapes.ts";
import { engine, fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const VIOLET = "#a65cf0";

/** A padlock for a nose: nobody steals this one. */
export const lockHead: ParkedPlane = {
  number: 2,
  pilot: "bunny",
  ride: {
    kart: cruiser,
    colours: { body: VIOLET, trim: "#ffe9f6", accent: "#ff7fb8", seat: "#8a2f6e", hub: "#ffb3d6" },
    sign: carrot,
  },
  equip(scene) {
    for (const side of SIDES)
      wing(scene, side, { root: [36, 58, 24], to: 204, rise: 26, thick: 11 }, VIOLET, "#ffe9f6");
    engine(scene, [122, 62, 6], "#ff7fb8");
    fitted(
      scene,
      [0, 44, -44],
      (brush) => {
        const shackle = path("M-16 -14V-30Q-16 -50 0 -50Q16 -50 16 -30V-14");
        // The same path is stroked twice. The dark stroke is 14 wide and the steel one 9, which
        // leaves a dark rim of 2.5 on each edge. The wider stroke has to come first, or it would
        // hide the steel.
        brush.line(shackle, "#3d2a66", 14);
        brush.line(shackle, STEEL, 9);
        brush.line(path("M-18 -16V-32Q-17 -48 -4 -52"), "#ffffff", 2.6, 0.9, 0.4);
        part(brush, plaque(0, 6, 54, 44, 10), BRASS, 9);
        brush.soft(oval(0, 1, 6), "#4a2038");
        brush.soft(path("M-3.4 2H3.4L6 18H-6Z"), "#4a2038");
      },
      90,
    );
  },
};
