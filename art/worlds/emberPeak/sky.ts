/*
 * Paints the backdrop on which the horizon lies near y = 0. It works from far to near: air, stars,
 * clouds, the volcano, two ridges, then the land below the horizon with its streaks of lava. A
 * ridge hides what stands behind its crest, and the land covers the ridges' lower edges, so the
 * order matters.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { along, lerp, type Point, random } from "../../paint/maths.ts";
import { oval, polygon } from "../../paint/shapes.ts";
import { air, stars } from "../../paint/skies.ts";
import { farGround } from "../farSight.ts";
import { SKY } from "../World.ts";
import { volcano } from "./volcano.ts";

/** The colours into which lava and black rock fade below the horizon. */
export const FAR_LAVA = "#ff9228";
/**
 * Also the far colour of the rock ground in world.ts, so that the two agree.
 */
export const FAR_ROCK = "#7a2c40";

/** Jagged hills of black rock. */
function ridge(brush: Brush, height: (x: number) => number, colour: string, seed: number): void {
  const next = random(seed);
  const crest = along(57, (t): Point => {
    const x = lerp(SKY.left, SKY.right, t);
    // A fresh random rise of up to 26 for each point makes the crest jagged.
    return [x, -height(x) - next() * 26];
  });
  brush.soft(polygon([[SKY.left, 30], ...crest, [SKY.right, 30]]), colour);
}

export function fireSky(brush: Brush): void {
  air(brush, "#180a2a", [0.3, "#4a1234"], [0.58, "#a3242c"], [0.82, "#f2642a"], "#ffb84a");
  stars(brush, 90, { lowest: -230, colour: "#ffd9c0", large: 5 });
  const glowing = { shade: "#2f1030", middle: "#7a2038", light: "#e85a3a" };
  cloud(brush, -440, -170, 520, { ...glowing, seed: 6, height: 0.16 });
  cloud(brush, 600, -230, 420, { ...glowing, seed: 9, height: 0.18 });
  const lit = { shade: "#5a1a38", middle: "#b03a3a", light: "#ff8a4a" };
  cloud(brush, -200, -84, 360, { ...lit, seed: 14, height: 0.14 });
  // At scale 0.86 the cone is about 184 high. The ridges must follow to cover its foot.
  brush.at(170, 4, 0, 0.86, () => volcano(brush));
  ridge(brush, (x) => 4 + 40 * Math.abs(x / 640 - 0.1) ** 2, "#7a2438", 5);
  ridge(brush, (x) => 60 * Math.abs(x / 640 - 0.1) ** 3 - 14, "#4a1a34", 8);
  farGround(brush, 1, FAR_ROCK);
  const next = random(7);
  for (let i = 0; i < 150; i++) {
    // Squaring crowds the streaks near the horizon: 0.5 gives y = 43, not 83. Lower streaks may be
    // longer and are thicker, which makes them look nearer.
    const [x, y] = [lerp(SKY.left, SKY.right, next()), 3 + next() ** 2 * 160];
    brush.soft(oval(x, y, 20 + next() * (60 + y), 0.8 + y * 0.03), i % 3 ? FAR_LAVA : "#ffc04a", 0.85);
  }
}
