import { Puppet } from "../../tools/assets/sheets/Puppet.ts";
import { compileSkeleton } from "../../tools/assets/skeleton/compileSkeleton.ts";
import type { Brush } from "../paint/Brush.ts";
import type { SkeletonThing } from "../workshop.ts";

/** A figure of the game as it stands at one moment of an animation, with its root at (x, y). */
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
  // The second coat closes the fine seams between the triangles of bent pictures.
  for (const _coat of [1, 2]) brush.at(x, y, 0, size, () => puppet.draw(brush.ctx));
}
