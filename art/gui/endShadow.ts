import type { Brush } from "../paint/Brush.ts";
import { box } from "../paint/shapes.ts";

/**
 * Lets a button's shadow fade out above the lower edge of its picture, which would otherwise cut it off in a straight
 * line.
 */
export function endShadow(brush: Brush, edge: number, room: number): void {
  const fade = { linear: [0, edge - room, 0, edge], stops: ["rgba(0,0,0,0)", "#000000"] } as const;
  brush.soft(box(-999, edge - room, 1998, room, 0), fade, 1, 0, "destination-out");
}
