/*
 * Paints a low mound of 74 grass blades from one seeded random source and puts a flower on every
 * fourth blade if colours are given. Blades grow shorter and sit lower towards both ends, so the
 * patch thins out at its sides.
 */
import type { Brush } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { item, lerp, random } from "../paint/maths.ts";
import { oval, path } from "../paint/shapes.ts";

/** Low grass with flowers, 290 units wide. Many of these turn plain ground into a meadow. */
export function grassPatch(
  brush: Brush,
  { tone = "#6cc146", flowers = [] as readonly string[], seed = 1 } = {},
): void {
  const next = random(seed);
  for (let i = 0; i < 74; i++) {
    const across = next() * 2 - 1;
    const depth = next();
    const [x, y] = [across * 138, -depth * 14 * (1 - across * across)];
    const [height, lean] = [lerp(10, 24, next()) * (1.1 - Math.abs(across) * 0.6), (next() - 0.5) * 12];
    const colour = item([darker(tone, 0.16), tone, lighter(tone, 0.2), lighter(tone, 0.42)], i);
    brush.soft(
      path(
        `M${x - 3} ${y}Q${x + lean * 0.3 - 1} ${y - height / 2} ${x + lean} ${y - height}Q${x + 3} ${y - height / 2} ${x + 3} ${y}Z`,
      ),
      colour,
    );
    // Flowers draw no random numbers, so the blades stand the same with or without them. Here i is
    // 0, 4, 8 and so on, which keeps i / 4 whole.
    if (flowers.length === 0 || i % 4) continue;
    const head = oval(x + lean, y - height, 5.2, 4.6);
    brush.soft(oval(x + lean + 1, y - height + 2, 5.4, 4.8), darker(tone, 0.6), 0.5);
    brush.soft(head, item(flowers, i / 4));
    brush.soft(oval(x + lean, y - height, 1.9), "#ffb21f");
  }
}
