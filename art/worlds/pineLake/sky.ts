/*
 * Paints the morning sky behind the lake from the farthest layer to the nearest: air, sun, clouds,
 * mountains, then pines with bands of mist between them. The horizon lies at y = 0, with negative
 * values above it. The lower part is finished last, water first and then the woodland colour over
 * its right side, so that the lake remains visible only on the left.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { mist, mountain, type Outline, pines, reflection } from "../../paint/farLand.ts";
import { box } from "../../paint/shapes.ts";
import { air, rays, sun } from "../../paint/skies.ts";
import { SKY } from "../World.ts";

export const FAR_WOODS = "#b9dcae";

const CLOUD = { light: "#fffef0", middle: "#d6f0e2", shade: "#8fc6cc" };
const HAZE = "#e4f4dc";

export function dawn(brush: Brush): void {
  air(brush, [0, "#1f86a8"], [0.34, "#57bcc0"], [0.66, "#b4e6cc"], [0.86, "#f4f6c6"], [1, "#fff0b4"]);
  sun(brush, -124, -158, 36, { halo: "#fff6c0", reach: 11 });
  rays(brush, -124, -158, 760, 18, "#fffbd8", { strength: 0.26 });
  cloud(brush, 330, -160, 330, { ...CLOUD, seed: 6, height: 0.2 });
  cloud(brush, -560, -168, 300, { ...CLOUD, seed: 9, height: 0.18 });
  cloud(brush, 110, -226, 200, { ...CLOUD, seed: 4, height: 0.16 });
  for (const [x, width, height, snow, colour, seed] of [
    [-490, 420, 176, 0.42, "#86bccb", 5],
    [-20, 380, 150, 0.4, "#8cc2cc", 8],
    [-274, 520, 262, 0.5, "#6fadc4", 3],
    [490, 460, 150, 0.34, "#86bfc6", 12],
  ] as const)
    mountain(brush, x, 0, width, height, { colour, snow, seed, haze: HAZE, fade: 0.78 });
  mist(brush, [SKY.left, SKY.right], -34, 34, "#fdfbe4", 0.55);
  const back: Outline = (x) => -20 - 14 * Math.sin(x * 0.008 + 6.1) - 8 * Math.sin(x * 0.021 + 13.4);
  // Past x = -240 the last term pushes the line down. At x = -120, where this row of pines ends,
  // it adds 19.2 and brings the line to about 1, so the shore sinks into the water instead of
  // stopping short.
  const left: Outline = (x) => -10 - 12 * Math.sin(x * 0.011 + 10) + Math.max(0, x + 240) * 0.16;
  // The bell curve centred on 560 lifts the woods by up to 46 there and by only about 1 at x = 60,
  // so the hill rises towards the right.
  const right: Outline = (x) => -6 - 46 * Math.exp(-(((x - 560) / 260) ** 2)) - 8 * Math.sin(x * 0.02);
  pines(brush, back, [SKY.left, SKY.right], 4, 40, "#79bfae", { haze: "#eef8dc", fade: 0.7 });
  mist(brush, [SKY.left, SKY.right], -10, 22, "#fdfbe4", 0.6, 5);
  pines(brush, left, [SKY.left, -120], 2, 48, "#4aa394", { seed: 4, haze: "#e6f4d6", fade: 0.6 });
  pines(brush, right, [60, SKY.right], 20, 74, "#3f9a86", { seed: 6, haze: "#dff0cc", fade: 0.4 });
  mist(brush, [SKY.left, 60], 0, 12, "#fffdea", 0.7, 8);
  reflection(brush, 1, SKY.bottom, { tint: "#1f8f9c", strength: 0.3 });
  // Fades from clear at x = 40 to solid at 150. Appending 00 makes a transparent form of the same
  // colour, which works only while FAR_WOODS is a six-digit hex value.
  brush.soft(box(40, 1, SKY.right, SKY.bottom, 0), {
    linear: [40, 0, 150, 0],
    stops: [`${FAR_WOODS}00`, FAR_WOODS],
  });
}
