/*
 * Paints the sky and the distance behind the level, from far to near: air, glare, rays, then three
 * layers of woods with large trees between the first two. The layers fade less as they come
 * closer, and the ground colour closes the picture below.
 */
import type { Brush } from "../../paint/Brush.ts";
import { woods } from "../../paint/clouds.ts";
import { alpha } from "../../paint/colour.ts";
import { air, glare, rays } from "../../paint/skies.ts";
import { farGround, farSight } from "../farSight.ts";
import { SKY } from "../World.ts";
import { giants } from "./greenery.ts";

/** The colour into which the forest floor fades below the horizon. */
export const FAR_GREEN = "#5fb44e";

/** Light that breaks through leaves, over a valley full of trees. */
export function forestSky(brush: Brush): void {
  air(brush, "#0c6a5e", [0.28, "#2a9a62"], [0.62, "#9ed457"], "#fff09a");
  glare(brush, -60, -190, 600, [
    "rgba(255,255,214,1)",
    [0.22, "rgba(255,250,170,.8)"],
    [0.6, "rgba(230,246,130,.25)"],
    "rgba(200,240,120,0)",
  ]);
  rays(brush, -150, -560, 900, 9, "#fff8b0", { from: 0.75, to: 2.4, strength: 0.42, width: 0.7, seed: 8 });
  const layer = (
    crown: number,
    seed: number,
    fade: number,
    tones: readonly [string, string, string],
    height: (x: number) => number,
  ) => {
    const [light, middle, shade] = tones;
    const look = { crown, light, middle, shade, haze: "#cdea7e", fade, seed };
    woods(brush, SKY.left, SKY.right, 70, height, look);
  };
  /** The valley opens in the middle. */
  const side = (x: number) => Math.abs(x / 640 - 0.08) ** 2;
  layer(
    22,
    4,
    0.55,
    ["#c4e87a", "#7fc866", "#4fa468"],
    (x) => -62 - 70 * side(x) - 24 * Math.sin(x * 0.011 + 1),
  );
  // These trees stand at y = -16. The next layer reaches higher there and covers their feet.
  for (const [x, size, look] of [
    [330, 0.24, "green"],
    [170, 0.32, "teal"],
    [-330, 0.22, "teal"],
  ] as const)
    farSight(brush, giants, look, { at: [x, -16], size, haze: "#b4dc74", fade: [0.5, 0.7] });
  layer(24, 9, 0.35, ["#8fd651", "#40a552", "#1c7a5a"], (x) => -30 - 96 * side(x) - 10 * Math.sin(x * 0.02));
  layer(22, 14, 0.12, ["#62bc45", "#23864a", "#0d5648"], (x) => -4 - 120 * side(x) ** 1.3);
  // The first stop is the same green without opacity, so the edge fades in without a change of
  // hue.
  farGround(brush, 30, { linear: [0, 30, 0, 70], stops: [alpha(FAR_GREEN, 0), FAR_GREEN] });
}
