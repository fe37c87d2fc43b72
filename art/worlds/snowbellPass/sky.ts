/*
 * Paints the winter sky and the far land of the pass, strictly from back to front: air, sun,
 * clouds, mountains, mist, hills, ground and trees. A layer moved to another place in winterSky
 * would cover what should stand before it. FAR_SNOW is shared by the front hill, the far ground
 * and the haze of the nearest trees, so that they blend into one another.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { hill, mist, mountain, pines } from "../../paint/farLand.ts";
import { oval } from "../../paint/shapes.ts";
import { air, glare, sun } from "../../paint/skies.ts";
import { farGround } from "../farSight.ts";
import { SKY } from "../World.ts";

/** The colour into which snow fades below the horizon. */
export const FAR_SNOW = "#e9f4ff";

const WIDTH = [SKY.left, SKY.right] as const;

/** A frosty day's sun. It has a ring with a false sun on each side. */
function frostySun(brush: Brush, x: number, y: number): void {
  sun(brush, x, y, 34, { core: "#ffffff", halo: "#ffffff", reach: 8 });
  brush.line(oval(x, y, 124), "#ffffff", 14, 0.28, 6);
  // The white ring is 14 wide around a radius of 124, so it reaches from 117 to 131. The warm line
  // lies on its outer edge and the blue one on its inner edge.
  brush.line(oval(x, y, 131), "#ffd9c0", 5, 0.3, 3);
  brush.line(oval(x, y, 117), "#b0d8ff", 5, 0.35, 3);
  for (const side of [-1, 1])
    glare(brush, x + side * 124, y, 34, [
      "rgba(255,255,255,.95)",
      "rgba(255,240,220,.4)",
      "rgba(255,255,255,0)",
    ]);
}

export function winterSky(brush: Brush): void {
  air(brush, "#2f8fe8", [0.34, "#78c4f8"], [0.72, "#d6effc"], "#ffffff");
  frostySun(brush, -216, -206);
  const pale = { shade: "#b4cdf4", middle: "#e4effe" };
  cloud(brush, 330, -206, 330, { ...pale, seed: 6, height: 0.18 });
  cloud(brush, 130, -282, 180, { ...pale, seed: 12, height: 0.16 });
  cloud(brush, -500, -150, 260, { ...pale, seed: 9, height: 0.2 });
  // The mountains share these values and add their own colour and seed.
  const range = { haze: "#eff8ff", fade: 0.8, shade: "#5f92de", snow: 0.64 };
  mountain(brush, 620, 8, 600, 292, { ...range, colour: "#7fb0e8", seed: 3 });
  mountain(brush, 330, 8, 480, 206, { ...range, colour: "#92c0ee", seed: 8 });
  mountain(brush, -600, 8, 580, 250, { ...range, colour: "#84b4ea", seed: 5 });
  mountain(brush, 60, 8, 420, 136, { ...range, colour: "#a2caf2", seed: 4 });
  mountain(brush, -310, 8, 480, 192, { ...range, colour: "#92c0ee", seed: 13 });
  mist(brush, WIDTH, -22, 40, "#ffffff", 0.5);
  const slope = (x: number) => -14 - 18 * Math.sin(x * 0.006 + 6) - 8 * Math.sin(x * 0.019);
  hill(brush, slope, WIDTH, 60, ["#ffffff", "#dcecfd"]);
  // The trees use the slope of the hill plus 4, so their feet stand in the snow and not on its
  // very edge. Changing the slope moves both.
  pines(brush, (x) => slope(x) + 4, WIDTH, 24, 46, "#5f97bd", { haze: "#f2f9ff", fade: 0.7 });
  // The square keeps the sine from going negative, so the edge swings between 4 and -6.
  hill(brush, (x) => 4 - 10 * Math.sin(x * 0.009 + 4) ** 2, WIDTH, 70, ["#ffffff", FAR_SNOW]);
  farGround(brush, 8, FAR_SNOW);
  const valley = (x: number) => 40 + 10 * Math.sin(x * 0.012);
  pines(brush, valley, WIDTH, 70, 26, "#8fbad8", { seed: 5, haze: FAR_SNOW, fade: 1 });
}
