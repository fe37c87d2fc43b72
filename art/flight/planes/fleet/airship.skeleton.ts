/*
 * Describes a striped balloon as a Plane: fixed data, and two painters that work from back to
 * front. The wings are struts with a pod at each end, and the hull then covers the place where the
 * struts meet. On the balloon come the fin, the basket and the dark opening in which the pilot
 * sits. The finished object goes to planeSkeletons, whose result is exported as skins.
 */
import { pig } from "../../../cast/racers/pig.ts";
import { downwards } from "../../../paint/Brush.ts";
import { along } from "../../../paint/maths.ts";
import { limb, oval, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { CREAM, glint, shade, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { bands } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A balloon in stripes, with a seat on its back. */
export const airship: Plane = {
  number: 7,
  colour: "#ffc21f",
  pilot: pig,
  seat: [0, 4],
  gaze: -0.22,
  propellers: [
    { at: [-46, 12], radius: 13, hub: "#f5402f" },
    { at: [46, 12], radius: 13, hub: "#f5402f" },
  ],
  wings(brush, side) {
    // The dark strut spans y 20 to 28 and the light one 21 to 25. This leaves 1 unit of dark above
    // and 3 below, which makes the strut look round.
    brush.line(path(`M0 24H${side * 46}`), "#7a3d14", 8);
    brush.line(path(`M0 23H${side * 46}`), "#ffe0a0", 4);
    // The front of the pod is at (46, 12), the same point as the propeller, so the two must move
    // together.
    const pod = onSide(side, "46 12, 53 18, 53 34, 46 41, 39 34, 39 18");
    sheet(brush, pod, "#f5402f", { depth: 5 });
    const fin = onSide(side, "6 30!, 28 44, 36 58, 32 68, 18 66, 4 58!");
    sheet(brush, fin, "#f5402f", { depth: 6, marks: () => bands(brush, side, CREAM, [26, 5]) });
  },
  hull(brush) {
    const balloon = evenly("0 -70, 20 -62, 34 -38, 38 -6, 32 28, 16 56, 0 64");
    const stripe = (from: number, to: number) => {
      // One edge of a stripe, from the top of the balloon to (0, 66). Halfway down, the curve is
      // 1.125 times x from the middle, so an x of 24 bulges to 27. The path in stripe goes down
      // along one edge and back up along the other.
      const edge = (x: number) => `C${x * 1.5} -44 ${x * 1.5} 34 0 66`;
      return path(`M0 -72${edge(from)}C${to * 1.5} 34 ${to * 1.5} -44 0 -72Z`);
    };
    sheet(brush, balloon, "#ffc21f", {
      depth: 17,
      marks: () => {
        for (const [from, to] of [
          [-24, -12],
          [12, 24],
        ] as const)
          brush.soft(stripe(from, to), CREAM, 1, 0.2);
        // With the same x twice, the path returns on its own curve and encloses nothing, so the
        // stroke gives a single seam along each edge of the cream stripes.
        for (const x of [-24, -12, 12, 24]) brush.line(stripe(x, x), "#c97a16", 1.1, 0.6);
      },
    });
    glint(brush, -18, -42, 5, 12, 0.4);
    const fin = limb([
      [0, 44, 3],
      [0, 70, 4],
    ]);
    sheet(brush, fin, "#f5402f", { depth: 3, line: 1.4 });
    const basket = oval(0, 9, 21, 21);
    shade(brush, basket, 0.35);
    brush.form(basket, {
      fill: downwards(basket, "#d9945a", "#a8663a"),
      base: "#b9743f",
      depth: 5,
      marks: () => {
        for (const angle of along(18, (t) => t * Math.PI * 2, true))
          brush.line(
            path(
              `M${Math.cos(angle) * 15} ${9 + Math.sin(angle) * 15}L${Math.cos(angle) * 22} ${9 + Math.sin(angle) * 22}`,
            ),
            "#6b3a24",
            1.6,
            0.6,
          );
      },
    });
    // Comes after the weave, whose strands start 15 from the middle, so that the opening ends them
    // neatly.
    brush.form(oval(0, 9.6, 15.5, 15.5), { fill: "#3a2a62", depth: 4, line: 1 });
  },
};

/**
 * Runs while the module loads, so it has to stand below the plane that it reads.
 */
export const skins = planeSkeletons(airship);
