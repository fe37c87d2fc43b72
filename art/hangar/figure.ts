import { compileSkeleton } from "../../tools/workshop/compileSkeleton.ts";
import { Puppet } from "../../tools/workshop/Puppet.ts";
import type { Brush } from "../paint/Brush.ts";
import type { SkeletonThing } from "../workshop.ts";

/** A racer as his portrait shows him in this moment, down to the hip, which lies at (x, y). */
export function figure(
  brush: Brush,
  portrait: SkeletonThing,
  x: number,
  y: number,
  size: number,
  animation: string,
  time: number,
): void {
  const puppet = new Puppet(compileSkeleton(portrait.description, true));
  puppet.pose(animation, time);
  // The second coat closes the fine seams between the triangles of bent pictures.
  for (const _coat of [1, 2]) brush.at(x, y, 0, size, () => puppet.draw(brush.ctx), size);
}
