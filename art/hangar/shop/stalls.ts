/*
 * Paints one market stall from a name, a colour and a list of goods, with its parts measured from
 * the middle and one shared size. They are painted from back to front: shadow, body, window,
 * goods, counter, name and awning. That order decides what hides what.
 */
import { rayWindow } from "../../gui/boards.ts";
import { text } from "../../gui/look.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { item } from "../../paint/maths.ts";
import { UI } from "../../paint/panels.ts";
import { inked } from "../../paint/parts.ts";
import { box, path, plaque } from "../../paint/shapes.ts";
import { GOODS, type GoodId } from "../goods/goods.ts";

export interface Stall {
  readonly name: string;
  readonly colour: string;
  /** The goods on the counter, each with its place and size. */
  readonly goods: readonly (readonly [GoodId, number, number, number])[];
}

export const STALL = { width: 366, height: 440 } as const;

/** A market stall, painted around the middle of its front. */
export function stall(brush: Brush, x: number, y: number, { name, colour, goods }: Stall): void {
  const { width, height } = STALL;
  const body = plaque(x, y, width, height, 28);
  brush.moved(6, 16, () => brush.soft(body, "#1b0b45", 0.5, 12));
  brush.line(body, INK, 18);
  brush.line(body, UI.cream, 11);
  rayWindow(brush, body, [lighter(colour, 0.55), darker(colour, 0.1)], 16);
  // With a height of 440 the top spans 92 to 116 below the middle and the front starts at 112, so
  // the two overlap by 4.
  const counterTop = box(x - width / 2 - 4, y + height / 2 - 128, width + 8, 24, 8);
  goods.forEach(([good, atX, atY, size]) => {
    inked(brush, x + atX, y + atY - 18, size * 1.22, GOODS[good].draw, {
      shadow: 0.45,
      look: { contour: 1.7 },
    });
  });
  // Painted after the goods, so it hides whatever of them reaches below the counter.
  const front = box(x - width / 2, y + height / 2 - 108, width, 108, [0, 0, 28, 28]);
  brush.form(front, {
    fill: downwards(front, "#6f5bd0", "#37268a"),
    base: "#4a37a0",
    depth: 10,
    line: 2.4,
    lineColour: INK,
  });
  brush.form(counterTop, {
    fill: downwards(counterTop, "#ffe2b0", "#d9985c"),
    base: "#e8b07a",
    depth: 6,
    line: 3,
    lineColour: INK,
  });
  text(brush, name, x, y + height / 2 - 52, 50, { style: "gold" });
  // The awning.
  const stripes = 8;
  // The awning sticks out by 20 on each side, so eight stripes share 406 units and get 50.75 each.
  const wide = (width + 40) / stripes;
  for (let i = 0; i < stripes; i++) {
    const left = x - width / 2 - 20 + i * wide;
    // The upper corners move 8% towards the middle, which narrows the awning at the top: the
    // outermost goes from -203 to about -187. The right edge of one strip equals the left edge of
    // the next.
    const strip = path(
      `M${left + (x - left) * 0.08} ${y - height / 2 - 34}H${left + wide + (x - left - wide) * 0.08}L${left + wide} ${y - height / 2 + 34}Q${left + wide / 2} ${y - height / 2 + 66} ${left} ${y - height / 2 + 34}Z`,
    );
    const tone = item([colour, "#fff6e0"], i);
    brush.form(strip, {
      fill: downwards(strip, lighter(tone, 0.3), tone, darker(tone, 0.16)),
      base: tone,
      depth: 7,
      line: 2.6,
      lineColour: INK,
    });
  }
}
