import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { along, SIDES, TURN } from "../../paint/maths.ts";
import { box, limb, oval, path, star } from "../../paint/shapes.ts";
import type { Side } from "../mirror.ts";
import { CREAM, GLOOM, STEEL, sheet } from "../tin.ts";

type Band = readonly [x: number, width: number];

/** Stripes across a wing. Each begins at its x and runs outwards. */
export const bands = (brush: Brush, side: Side, colour: string, ...places: readonly Band[]) => {
  for (const [x, width] of places)
    brush.soft(box(side > 0 ? x : -x - width, -90, width, 180, 0), colour, 1, 0.2);
};

export const bandsOnBoth = (brush: Brush, colour: string, ...places: readonly Band[]) => {
  for (const side of SIDES) bands(brush, side, colour, ...places);
};

/** The emblem of the rally: a star on a round disc. */
export function roundel(brush: Brush, x: number, y: number, radius: number): void {
  brush.soft(oval(x, y, radius), CREAM, 1, 0.2);
  brush.soft(star(x, y + radius * 0.04, radius * 0.82, radius * 0.4), "#f5402f", 1, 0.2);
}

/** The open seat, with a padded rim. */
export function seat(brush: Brush, x: number, y: number, width: number, height: number, rim: string): void {
  brush.form(oval(x, y, width, height), { fill: rim, depth: 4, line: 1.4 });
  brush.form(oval(x, y + 0.6, width - 3, height - 3), { fill: "#3a2a62", depth: 4, line: 0.8 });
}

/** The cowl of an engine, for the front of a hull or a wing. */
export function engine(brush: Brush, x: number, y: number, width: number, height: number, colour = STEEL) {
  const [left, right, top] = [x - width, x + width, y - height * 0.5];
  const cowl = path(
    `M${left} ${y + height}V${y}Q${left} ${top} ${x} ${top - 1}Q${right} ${top} ${right} ${y}V${y + height}Z`,
  );
  sheet(brush, cowl, colour, { depth: 5, line: 1.4 });
}

export const strut = (brush: Brush, way: string, width: number, colour = STEEL) => {
  brush.line(path(way), GLOOM, width + 3.8);
  brush.line(path(way), colour, width);
};

/** Fast propeller blades, seen from above. They look like a disc of glass with a few streaks of colour. */
export function blades(brush: Brush, radius: number, count: number): void {
  brush.soft(oval(0, 0, radius), "#ffffff", 0.24);
  brush.line(oval(0, 0, radius), "#ffffff", 2, 0.75);
  const wide = 1 + Math.min(0.5, radius / 50);
  const blade = limb([
    [0, 0, 3 * wide],
    [radius * 0.5, 0, 4.4 * wide],
    [radius * 0.94, 0, 2.8 * wide],
  ]);
  for (const angle of along(count, (t) => t * TURN, true))
    brush.at(0, 0, angle, 1, () => {
      brush.line(blade, INK, 3.6, 0.85);
      brush.form(blade, { fill: "#6b5aa0", depth: 3, line: 0.8 });
      brush.soft(oval(radius * 0.8, 0, radius * 0.1, 3.4 * wide), "#ffd23f", 1, 0.3);
    });
}

/** The cap in the middle of a propeller. */
export function spinner(brush: Brush, colour: string, size: number): void {
  const cap = oval(0, -1, 5.6 * size, 6 * size);
  brush.form(cap, {
    fill: downwards(cap, lighter(colour, 0.5), colour, darker(colour, 0.3)),
    base: colour,
    depth: 4,
    line: 1.3,
  });
}
