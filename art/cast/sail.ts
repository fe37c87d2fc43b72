/*
 * Paints a striped sail in layers: first the lines, then the body over their upper ends, with
 * stripes and gloss handed over as callbacks. `hem` gives both the lower edge and the points where
 * the lines are tied, so the two stay joined if its shape changes.
 */
import { type Brush, downwards } from "../paint/Brush.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { along, type Point } from "../paint/maths.ts";
import { curve, path, polygon } from "../paint/shapes.ts";
import type { Paintwork } from "./parts.ts";

const HALF = 112;
/**
 * An odd number keeps both outer bands in the body colour: 1, 3 and 5 get the trim. `hem` uses it
 * too, so its arcs meet where the bands do.
 */
const STRIPES = 7;

/** Returns a point of the sail's hem, which hangs in arcs between the lines. */
const hem = (t: number): Point => [
  (t * 2 - 1) * HALF,
  14 - 20 * (1 - (t * 2 - 1) ** 2) - 7 * Math.abs(Math.sin(t * STRIPES * Math.PI)),
];

/** The sail with which a kart glides down. (0, 0) is the middle of its hem. */
export function paintSail(brush: Brush, { body, trim }: Paintwork): void {
  for (const t of [0.03, 0.27, 0.73, 0.97]) {
    const [x, y] = hem(t);
    const line = path(`M${x} ${y}L${Math.sign(x) * 40} 138`);
    brush.line(line, INK, 3.6);
    brush.line(line, "#fff3da", 1.5);
  }
  const lower = along(57, hem);
  const top = curve(
    [
      [-HALF, 14, 1],
      [-HALF * 0.72, -34],
      [0, -58],
      [HALF * 0.72, -34],
      [HALF, 14, 1],
    ],
    false,
    0.6,
  );
  const crown = [
    [HALF, 14],
    [HALF * 0.9, -14],
    [HALF * 0.6, -42],
    [0, -57],
    [-HALF * 0.6, -42],
    [-HALF * 0.9, -14],
  ] as const;
  // The hem runs from left to right and the crown back again. The crown's first point is dropped
  // because the hem already ends there, at (112, 14).
  const sail = curve([...lower.map(([x, y]): Point => [x, y, 1]), ...crown.slice(1)]);
  brush.form(sail, {
    fill: downwards(sail, lighter(body, 0.3), body, darker(body, 0.25)),
    base: body,
    depth: 22,
    marks: () => {
      for (let i = 1; i < STRIPES; i += 2) {
        // Band 1 goes from 1/7 to 2/7 of the width, which becomes -0.71 to -0.43 of HALF.
        const [left, right] = [i / STRIPES, (i + 1) / STRIPES].map((t) => t * 2 - 1) as [number, number];
        const stripe = polygon([
          [left * HALF, 30],
          [left * HALF * 0.78, -30],
          [left * HALF * 0.3, -64],
          [right * HALF * 0.3, -64],
          [right * HALF * 0.78, -30],
          [right * HALF, 30],
        ]);
        brush.soft(stripe, trim);
      }
    },
    gloss: () => brush.line(top, "#ffffff", 7, 0.35, 2),
  });
}
