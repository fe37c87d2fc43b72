/*
 * Holds the size of a card and paints the strip for its name. The strip is derived from that size:
 * it runs from x -124 to 124 and starts at y -194, 8 units inside the edges.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { box } from "../../paint/shapes.ts";

export const CARD = { width: 264, height: 404 } as const;

/** The strip along the top of a card, for its name. */
export function cardBanner(brush: Brush, colour: string): void {
  const { width, height } = CARD;
  const strip = box(-width / 2 + 8, -height / 2 + 8, width - 16, 54, [22, 22, 0, 0]);
  brush.form(strip, {
    fill: downwards(strip, lighter(colour, 0.3), colour, darker(colour, 0.12)),
    base: colour,
    depth: 7,
    line: 1.6,
    lineColour: INK,
  });
}
