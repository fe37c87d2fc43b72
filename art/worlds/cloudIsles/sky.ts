/*
 * Paints the sunrise from back to front: the gradient, stars, sun and rays, three large clouds,
 * some birds, and then the distant ground with a wall of clouds along its horizon. The order of
 * the calls is the order of depth, because later shapes cover earlier ones. Two small far sights
 * made from the floaters come last and stand in front of the wall.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { air, birds, rays, stars, sun } from "../../paint/skies.ts";
import { farGround, farSight } from "../farSight.ts";
import { floaters } from "./isles.ts";

/** The colour into which the sea of clouds fades below the horizon. */
export const FAR_CLOUDS = "#ffe4f0";

export function sunriseSky(brush: Brush): void {
  air(brush, "#4f78f0", [0.3, "#8f90fa"], [0.6, "#f0a0e4"], [0.82, "#ffc8c4"], "#fff0c8");
  stars(brush, 110, { lowest: -220, large: 11 });
  // The sun and its rays share this centre, so moving it here moves both.
  const [x, y] = [-150, -84];
  sun(brush, x, y, 52, { core: "#fffbe8", halo: "#fff0b8", reach: 8 });
  rays(brush, x, y, 760, 18, "#fff6d8", { strength: 0.28 });
  const pink = { shade: "#b48ae8", middle: "#ffc8e6", light: "#fff6ee" };
  cloud(brush, 470, -190, 420, { ...pink, seed: 6 });
  cloud(brush, -60, -232, 230, { ...pink, seed: 12, height: 0.2 });
  cloud(brush, -500, -170, 330, { ...pink, seed: 9, height: 0.24 });
  birds(
    brush,
    [
      [70, -170, 0.8],
      [104, -188, 0.6],
      [40, -196, 0.5],
    ],
    "#ffffff",
    "#a07ac0",
  );
  farGround(brush, 2, FAR_CLOUDS);
  // A wall of clouds stands all along the horizon.
  const wall = [
    [20, -30, 460, 3, 0.24],
    [560, 12, 560, 14, 0.3],
    [-560, 14, 580, 17, 0.26],
    [250, 18, 440, 21, 0.2],
    [-230, 18, 460, 25, 0.16],
    [-20, 22, 420, 28, 0.12],
    [700, 20, 420, 31, 0.22],
    [-720, 20, 420, 33, 0.22],
    [-400, 70, 620, 35, 0.1],
    [330, 80, 680, 37, 0.1],
  ] as const;
  // The columns are left, foot, width, seed and height. The two banks with the lowest feet, 70 and
  // 80, come last, so they lie in front of the others.
  for (const [left, foot, width, seed, height] of wall)
    cloud(brush, left, foot, width, { ...pink, seed, height });
  const far = { haze: "#f4c8f0", fade: [0.25, 0.5] } as const;
  farSight(brush, floaters, "bell", { ...far, at: [210, -160], size: 0.3 });
  farSight(brush, floaters, "tree", { ...far, at: [320, -120], size: 0.18 });
}
