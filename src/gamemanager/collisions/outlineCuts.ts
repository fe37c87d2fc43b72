import { Utility } from "../Utility.ts";
import type { Outline } from "./Outline.ts";

/**
 * Cuts an outline with a vertical (axis 0) or horizontal (axis 1) line. Writes where the line meets each edge, followed
 * by the edge's slope in degrees if wanted. Unused places hold the largest float. A corner belongs to only one of its
 * two edges, so a line through it finds it once. True if the list is full.
 */
export function cutOutline(
  outline: Outline,
  axis: 0 | 1,
  line: number,
  into: number[],
  withSlopes: boolean,
): boolean {
  let found = 0;
  for (let corner = 0; corner < outline.length && found < into.length; corner += 2) {
    const next = (corner + 2) % outline.length;
    const across = outline[corner + axis]!;
    const nextAcross = outline[next + axis]!;
    const isMet = across < line ? line <= nextAcross : nextAcross < line && line <= across;
    if (!isMet) continue;
    const along = outline[corner + 1 - axis]!;
    const nextAlong = outline[next + 1 - axis]!;
    const rise = nextAlong - along;
    const run = nextAcross - across;
    into[found++] = along + (rise * (line - across)) / run;
    if (withSlopes) into[found++] = axis === 0 ? getSlope(run, rise) : getSlope(rise, run);
  }
  const isFull = found === into.length;
  while (found < into.length) into[found++] = Utility.LARGEST_FLOAT;
  return isFull;
}

function getSlope(dx: number, dy: number): number {
  return dx === 0 ? 90 : (Math.atan(dy / dx) * 180) / Math.PI;
}
