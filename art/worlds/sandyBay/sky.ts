/*
 * Paints the sky and the far view of the bay from back to front. Air and glare come first, then
 * clouds, balloons and birds, then the islands with their lighthouse, the far ground, two belts of
 * woods and a sailing boat. The order matters because later shapes cover earlier ones. The two
 * exported colours are where sea and meadow end in the distance, and the far ground blends between
 * them.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud, woods } from "../../paint/clouds.ts";
import { balloon, island, sailboat } from "../../paint/seaside.ts";
import { box, path } from "../../paint/shapes.ts";
import { air, birds, glare } from "../../paint/skies.ts";
import { farGround } from "../farSight.ts";
import { SKY } from "../World.ts";

/** The colours into which sea and meadow fade below the horizon. */
export const FAR_SEA = "#a8e6ea";
export const FAR_MEADOW = "#bfe8ae";

function farLighthouse(brush: Brush): void {
  const tower = path("M-8 0L-5 -52H5L8 0Z");
  brush.soft(tower, "#fffaf0");
  brush.inside(tower, () => {
    // The stripes are 18 wide and the tower at most 16, so they need the clip of inside() to end
    // at its walls. The shade on the right half needs it too.
    for (const y of [-46, -28, -10]) brush.soft(box(-9, y, 18, 9, 0), "#ff7a72");
    brush.soft(box(2, -52, 8, 52, 0), "#8f9fd8", 0.3);
  });
  brush.soft(box(-4, -60, 8, 8, 1), "#fff0a0");
  brush.soft(path("M-7 -59L0 -68L7 -59Z"), "#ff7a72");
}

export function baySky(brush: Brush): void {
  air(brush, [0, "#1670e6"], [0.38, "#3fa4f5"], [0.7, "#84d6f8"], [0.92, "#c8f0f6"], [1, "#fff6dc"]);
  glare(brush, -700, -440, 620, ["#fffdec", "#fffce8c0", "#d6f6ff50", "#96dcff00"]);
  cloud(brush, 405, -128, 600, { seed: 5 });
  cloud(brush, -340, -98, 430, { seed: 8, peak: 0.55 });
  cloud(brush, 40, -196, 200, { seed: 12, height: 0.22 });
  cloud(brush, -570, -22, 380, { seed: 3, height: 0.24, strength: 0.85 });
  cloud(brush, -50, -12, 380, { seed: 21, height: 0.22, peak: 0.6, strength: 0.82 });
  cloud(brush, 600, -15, 360, { seed: 9, height: 0.24, strength: 0.8 });
  brush.at(-150, -128, 0, 0.5, () => balloon(brush));
  brush.at(118, -92, 0, 0.2, () => balloon(brush, ["#b48cf0", "#f3ecff"]));
  birds(brush, [
    [-250, -232, 0.9],
    [-218, -248, 0.7],
    [-280, -252, 0.55],
  ]);
  // Haze in the colour of the far sea ties the islands to the water. The seed comes from x, so
  // moving an island also changes its seed.
  for (const [x, width, height, tone] of [
    [-490, 150, 56, "#9fcfe9"],
    [-390, 210, 92, "#8fc3e6"],
    [-268, 110, 44, "#a5d5ea"],
  ] as const)
    brush.moved(x, 0, () => island(brush, width, height, { tone, haze: FAR_SEA, seed: -x }));
  brush.moved(-238, 0, () => farLighthouse(brush));
  // Sea lies to the left of x -120 and meadow to the right of 120, with a blend between. Boat and
  // islands must stay left of it, woods right.
  farGround(brush, 0, { linear: [-120, 0, 120, 0], stops: [FAR_SEA, FAR_MEADOW] });
  // Height of the ground under the far woods, with negative y upwards: 14 on the flat, and about
  // -94 at the top of the hill at x 490.
  const hill = (x: number) =>
    14 - 108 * Math.exp(-(((x - 490) / 190) ** 2)) - 44 * Math.exp(-(((x - 240) / 90) ** 2));
  woods(brush, 90, SKY.right, 6, hill, {
    crown: 14,
    light: "#b4e6a0",
    middle: "#74c79c",
    shade: "#4fa6a0",
    fade: 0.6,
    seed: 4,
  });
  const low = (x: number) => 8 - 34 * Math.exp(-(((x - 620) / 240) ** 2)) - 6 * Math.sin(x / 40) ** 2;
  woods(brush, 190, SKY.right, 8, low, {
    crown: 9,
    light: "#c3ec77",
    middle: "#69c560",
    shade: "#2f9478",
    fade: 0.4,
    seed: 7,
  });
  brush.at(-150, 0, 0, 0.5, () => sailboat(brush, "#ffc23d"));
  // Drawn last and across the full width, so it softens the horizon over all that meets it.
  brush.soft(box(SKY.left, -1, SKY.right - SKY.left, 3, 0), "#ffffff", 0.5, 1);
}
