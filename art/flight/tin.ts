import { type Brush, downwards, type Fill } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import type { Point } from "../paint/maths.ts";
import { oval, type Path2D, path } from "../paint/shapes.ts";

export { BRIGHT_BRASS as BRASS, BRIGHT_STEEL as STEEL } from "../paint/hardware.ts";

// Every machine in the air is a toy of painted tin.

export const CREAM = "#fff3da";
export const PLUM = "#5a3a8e";
export const RED = "#e8324a";
/** The colour of struts, of seats and of anything in the dark. */
export const GLOOM = "#3d2a66";

/** Returns a fill that is lit from the upper left. */
export const tin = (colour: string, shape: Path2D): Fill => {
  const [left, top, right, bottom] = shape.getBounds();
  return { linear: [left, top, right, bottom], stops: [lighter(colour, 0.34), colour, darker(colour, 0.2)] };
};

/** A round part that bulges towards the viewer. */
export const bulge = (x: number, y: number, radius: number, colour: string): Fill => ({
  radial: [x - radius * 0.35, y - radius * 0.45, radius * 0.05, x, y, radius * 1.1],
  stops: [lighter(colour, 0.55), lighter(colour, 0.12), colour, darker(colour, 0.34)],
});

interface TinLook {
  readonly depth?: number;
  readonly line?: number;
  readonly marks?: () => void;
  readonly gloss?: () => void;
}

export function sheet(brush: Brush, shape: Path2D, colour: string, look: TinLook = {}): void {
  brush.form(shape, { fill: tin(colour, shape), base: colour, depth: 8, ...look });
}

/** A streak of light along a round hull. */
export const streak = (brush: Brush, x: number, top: number, foot: number, width = 2.6) =>
  brush.line(path(`M${x} ${top}Q${x - 2} ${(top + foot) / 2} ${x} ${foot}`), "#ffffff", width, 0.75, 0.7);

export const glint = (brush: Brush, x: number, y: number, width = 6, height = 3, turn = -0.5) =>
  brush.soft(oval(x, y, width, height, turn), "#ffffff", 0.85, 0.8);

export const rivets = (brush: Brush, places: readonly Point[], radius = 1.3) => {
  for (const [x, y] of places) {
    brush.soft(oval(x + 0.5, y + 0.6, radius), "#2b1238", 0.5, 0.2);
    brush.soft(oval(x, y, radius), "#ffffff", 0.75, 0.2);
  }
};

/** The shadow that a part throws on the one below it. */
export const shade = (brush: Brush, shape: Path2D, strength = 0.4) =>
  brush.moved(2.5, 4, () => brush.contact(shape, strength, 2.4));

/** A flame with a white middle, in the outline `shape`. */
export const flame = (brush: Brush, shape: Path2D) =>
  brush.form(shape, {
    fill: downwards(shape, "#fff6b0", "#ffb21f", "#f5402f"),
    base: "#ff8a1f",
    depth: 3,
    line: 1.3,
    shade: 0.3,
  });
