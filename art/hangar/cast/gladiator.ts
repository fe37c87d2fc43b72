/*
 * Describes a plane on the `roadster` body. `equip` adds a swept wing and a shield on either side,
 * then one crest in the middle. Shields and crest are flat drawings around their own spot, with y
 * growing downwards, and their last argument to `fitted` sets the shields in front of the wings
 * and the crest behind.
 */
import { leaf } from "../../cast/emblems.ts";
import { roadster } from "../../cast/frontBodies.ts";
import { downwards } from "../../paint/Brush.ts";
import { along, SIDES } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { fitted, wing } from "./fittings.ts";
import type { ParkedPlane } from "./ParkedPlane.ts";

const [BRONZE, GOLD, RED] = ["#c9703a", "#ffce5a", "#e0243c"];

/** A crest of red bristles, and a round shield on each wing. */
export const gladiator: ParkedPlane = {
  number: 11,
  pilot: "panda",
  ride: {
    kart: roadster,
    colours: { body: BRONZE, trim: "#ffd98a", accent: "#7a2f2a", seat: "#7a2f2a", hub: GOLD },
    sign: leaf,
  },
  equip(scene) {
    for (const side of SIDES) {
      wing(scene, side, { root: [36, 62, 24], to: 208, rise: 4, sweep: 40, thick: 12 }, BRONZE, GOLD);
      fitted(
        scene,
        [side * 132, 62, 4],
        (brush) => {
          // Painted from the largest to the smallest, the discs leave a gold rim 10 wide and a red
          // ring 17 wide.
          brush.form(oval(0, 0, 37), { fill: GOLD, depth: 9 });
          brush.form(oval(0, 0, 27), { fill: "#d92f3f", depth: 8, line: 1.4 });
          brush.form(oval(0, 0, 10), { fill: "#ffe9a0", depth: 5, line: 1.4 });
        },
        60,
      );
    }
    fitted(
      scene,
      [0, 150, 132],
      (brush) => {
        const crest = path("M-84 40Q-92 -72 0 -78Q92 -72 84 40L40 40Q44 -20 0 -22Q-44 -20 -40 40Z");
        brush.form(crest, {
          fill: downwards(crest, "#ff8a7a", RED, "#a8142c"),
          base: RED,
          depth: 12,
          marks: () => {
            // Angles from π to 2π have a negative sine, so the bristles fan out upwards from (0,
            // 20). The upright one runs from -10 to -100 and so crosses the whole crest, which
            // spans -22 to -78 there.
            for (const angle of along(17, (t) => Math.PI * (1 + t)))
              brush.line(
                path(
                  `M${Math.cos(angle) * 30} ${20 + Math.sin(angle) * 30}L${Math.cos(angle) * 120} ${20 + Math.sin(angle) * 120}`,
                ),
                "#8a1238",
                2.2,
                0.6,
              );
          },
        });
      },
      -30,
    );
  },
};
