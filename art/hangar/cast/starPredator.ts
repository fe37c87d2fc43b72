/*
 * Builds a starfish with a face: the two wings and one upright piece behind the pilot are its
 * arms, and mouth, eyes and brows are fitted to the nose. The three arms share one colour.
 */
import { paw } from "../../cast/emblems.ts";
import { bubble } from "../../cast/frontBodies.ts";
import { along, SIDES } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { fitted, onBothSides, solid, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [TEAL, YELLOW] = ["#12bdb4", "#ffd23f"];

/** A starfish with teeth. */
export const starPredator: ParkedPlane = {
  number: 5,
  pilot: "tiger",
  ride: {
    kart: bubble,
    colours: { body: TEAL, trim: TEAL, accent: "#0a6f78", seat: "#0a4f5c", hub: YELLOW },
    sign: paw,
  },
  equip(scene) {
    for (const side of SIDES) {
      const arm = { root: [40, 58, 24], to: 196, rise: 44, chord: 50, thick: 15 } as const;
      wing(scene, side, arm, TEAL, YELLOW, [150, 240]);
    }
    // The upright arm tapers: its last number falls from 20 at a height of 90 to 8 at 196.
    solid(
      scene,
      [0, 150, 130],
      TEAL,
      [
        [0, 90, 120, 20],
        [0, 196, 150, 8],
      ],
      -20,
    );
    fitted(
      scene,
      [0, 34, -44],
      (brush) => {
        const mouth = path("M-46 -10Q0 6 46 -10Q42 26 0 28Q-42 26 -46 -10Z");
        brush.form(mouth, {
          fill: "#7a1238",
          depth: 5,
          marks: () => {
            // Seven teeth from -39 to 39 stand 13 apart and are 12.8 wide, so they almost touch.
            // The upper tips end at 12 and the lower ones at 15, which leaves a narrow gap. The
            // shoulders of the upper teeth follow the lip: -3 in the middle, about -7.7 at the
            // ends.
            for (const x of along(7, (t) => -39 + t * 78)) {
              brush.soft(path(`M${x - 6.4} -14H${x + 6.4}V${-3 - Math.abs(x) * 0.12}L${x} 12Z`), "#ffffff");
              brush.soft(path(`M${x - 6.4} 34H${x + 6.4}L${x} 15Z`), "#ffffff");
            }
          },
        });
      },
      95,
    );
    onBothSides(
      scene,
      [43, 62, -22],
      (brush) => {
        brush.form(oval(0, 0, 14, 15), { fill: "#ffffff", depth: 4 });
        brush.soft(oval(1, 2, 6.4, 8), "#2b1238");
        brush.soft(oval(-1.5, -1.5, 2.4, 2.8), "#ffffff");
      },
      96,
    );
    // The brows depend on their side, so they are drawn in a loop. The outer end is 11 higher than
    // the inner one, which gives the frown.
    for (const side of SIDES)
      fitted(
        scene,
        [side * 43, 76, -22],
        (brush) => brush.line(path(`M${side * -15} 6L${side * 17} -5`), "#0a4f5c", 7),
        97,
      );
  },
};
