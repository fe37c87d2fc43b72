/*
 * Builds a scenery row from one soft, glowing swarm, drawn in two variants whose look values are
 * the random seeds 3 and 8.
 */
import type { Brush } from "../paint/Brush.ts";
import { alpha } from "../paint/colour.ts";
import { item, lerp, random } from "../paint/maths.ts";
import { oval } from "../paint/shapes.ts";
import { decoration } from "./Decoration.ts";
import type { Row } from "./World.ts";

const HALF = 150;
const HEIGHT = 560;
const COUNT = 7;

/** Snowflakes, fireflies or sparks in the air beside the road. */
export function motes(name: string, core: string, glows: readonly string[]): Row {
  const swarm = (brush: Brush, seed: number) => {
    const next = random(seed);
    for (let i = 0; i < COUNT; i++) {
      // Each mote keeps to its own slice of 560 / 7 = 80 units, so none of the height stays empty:
      // i = 2 lands between -160 and -240.
      const [x, y] = [lerp(-HALF, HALF, next()), -((i + next()) / COUNT) * HEIGHT];
      const [radius, glow] = [lerp(9, 17, next()), item(glows, i)];
      const stops = [core, [0.25, core], [0.42, alpha(glow, 0.6)], alpha(glow, 0)] as const;
      brush.shine(() => brush.soft(oval(x, y, radius), { radial: [x, y, 0, x, y, radius], stops }));
    }
  };
  // The margin of 20 exceeds the largest radius, 17, so edge motes still fit.
  const room = [HALF + 20, HEIGHT + 20, HALF + 20, 20] as const;
  const swarms = decoration(name, swarm, { room, detail: 0.8, isGround: true, looks: { a: 3, b: 8 } });
  return { things: [swarms], every: 3, from: 1.05, spread: 0.9 };
}
