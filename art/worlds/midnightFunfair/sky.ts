/*
 * Paints the funfair's sky from back to front: air, stars, clouds, fireworks, a small hazy roller
 * coaster, a hill, the far ground and finally a sprinkling of lights. Fixed seeds drive the
 * fireworks and the lights, so adding or moving a call to next() shifts everything drawn after it
 * from the same seed.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { alpha, mix } from "../../paint/colour.ts";
import { hill } from "../../paint/farLand.ts";
import { along, item, lerp, random, TURN } from "../../paint/maths.ts";
import { type Joint, limb, oval } from "../../paint/shapes.ts";
import { air, glare, stars } from "../../paint/skies.ts";
import { farGround, farSight } from "../farSight.ts";
import { SKY } from "../World.ts";
import { coasters } from "./rides.ts";

/** The colour into which the fairground fades below the horizon. */
export const FAR_FAIR = "#54308f";

/** Rings of sparks, from the outside to the inside. Each is [radius, number of sparks, thickness]. */
const RINGS = [
  [1, 30, 1],
  [0.74, 24, 0.8],
  [0.46, 16, 0.7],
  [0.22, 9, 0.6],
] as const;

function firework(brush: Brush, x: number, y: number, radius: number, colour: string, seed: number): void {
  const next = random(seed);
  glare(brush, x, y, radius * 1.7, [alpha(colour, 0.55), [0.4, alpha(colour, 0.2)], alpha(colour, 0)]);
  for (const [far, sparks, thick] of RINGS)
    for (let i = 0; i < sparks; i++) {
      // The random part is at most 0.4 of a spark's share of the circle, so sparks keep their
      // order and don't bunch up. Adding far * 3 turns each ring differently, so that their trails
      // don't line up.
      const angle = ((i + next() * 0.4) / sparks) * TURN + far * 3;
      const length = radius * far * (0.84 + next() * 0.22);
      // A point on the trail, from the centre at t = 0 to the spark at t = 1. The drop grows with
      // t squared, as in a fall: in the outer ring of a firework with radius 104 it reaches about
      // 17. The third value is the thickness, which grows from 0.2 at t = 0.3 to about 1.3 at the
      // tip, before scaling.
      const on = (t: number): Joint => [
        x + Math.cos(angle) * length * t,
        y + Math.sin(angle) * length * t + radius * 0.16 * t * t * far,
        (0.2 + (t - 0.3) * 1.57) * thick * (1 + radius * 0.006),
      ];
      const trail = limb(
        along(9, (t) => on(lerp(0.3, 1, t))),
        2,
      );
      const fire = {
        radial: [x, y, length * 0.2, x, y, length] as const,
        stops: [alpha(colour, 0), mix(colour, "#ffffff", 0.25)],
      };
      brush.soft(trail, fire, 0.95);
      // Taking the end from the same function keeps the spark on the tip of its trail.
      const [endX, endY] = on(1);
      const size = 5 * thick;
      const spark = {
        radial: [endX, endY, 0, endX, endY, size] as const,
        stops: ["#ffffff", alpha(colour, 0.8), alpha(colour, 0)],
      };
      brush.soft(oval(endX, endY, size), spark);
    }
}

export function fairSky(brush: Brush): void {
  air(brush, "#08063c", [0.34, "#170f6c"], [0.66, "#441f9c"], [0.88, "#a83aa4"], "#ff6fa0");
  stars(brush, 280, { lowest: -70, large: 14 });
  const dark = { shade: "#3a2486", middle: "#5a35a4", strength: 0.85 };
  cloud(brush, -430, -96, 380, { ...dark, light: "#9a5ac4", seed: 6, height: 0.13 });
  cloud(brush, 500, -120, 360, { ...dark, light: "#b060c0", seed: 9, height: 0.14 });
  cloud(brush, 60, -60, 300, { ...dark, light: "#c060b0", seed: 15, height: 0.12 });
  // There are no fireworks on the left, because the great wheel passes there and its spokes would get mixed up with the
  // sparks.
  firework(brush, 236, -168, 104, "#ff6fae", 3);
  firework(brush, -50, -200, 70, "#6fe8ff", 5);
  firework(brush, 76, -132, 60, "#ffd85a", 9);
  firework(brush, 110, -226, 38, "#a8ff7a", 11);
  firework(brush, 430, -150, 48, "#d08aff", 13);
  farSight(brush, coasters, "gold", { at: [-440, -10], size: 0.24, haze: "#5a2aa0", fade: [0.2, 0.4] });
  hill(brush, (x) => -20 - 16 * Math.sin(x * 0.007) - 8 * Math.sin(x * 0.02 + 1), [SKY.left, SKY.right], 30, [
    "#4a2488",
    FAR_FAIR,
  ]);
  farGround(brush, 2, FAR_FAIR);
  const next = random(6);
  for (let i = 0; i < 900; i++) {
    // The power of 1.6 pushes the lights up towards the horizon: a random 0.5 becomes 0.33, which
    // gives a y of about 6 instead of 22.
    const [x, y] = [lerp(SKY.left, SKY.right, next()), lerp(-26, 70, next() ** 1.6)];
    const colour = item(["#ffe98a", "#ff8fd0", "#6fe8ff", "#ffffff"], i);
    brush.soft(oval(x, y, 4), { radial: [x, y, 0, x, y, 4], stops: [colour, alpha(colour, 0)] }, 0.8);
  }
}
