import { Puppet } from "../../tools/assets/sheets/Puppet.ts";
import { compileSkeleton } from "../../tools/assets/skeleton/compileSkeleton.ts";
import type { Brush } from "../paint/Brush.ts";
import type { SkeletonThing } from "../workshop.ts";

/** Draws a figure of the game as it is at one moment of an animation. Its root is at (x, y). */
export function posed(
  brush: Brush,
  { description }: SkeletonThing,
  x: number,
  y: number,
  size: number,
  animation: string,
  time: number,
): void {
  const puppet = new Puppet(compileSkeleton(description, true));
  puppet.pose(animation, time);
  // Drawing it twice closes the fine gaps between the triangles of bent pictures.
  for (const _coat of [1, 2]) brush.at(x, y, 0, size, () => puppet.draw(brush.ctx));
}
