import { VERTEX_FLOATS } from "./Batch.ts";

/** Adds up the areas of triangles. `offset` chooses which two neighbouring values of a vertex count as x and y. */
export function sumTriangleAreas(
  vertices: ArrayLike<number>,
  triangles: ArrayLike<number>,
  offset: number,
): number {
  const value = (corner: number, axis: number) =>
    vertices[triangles[corner]! * VERTEX_FLOATS + offset + axis]!;
  let sum = 0;
  for (let corner = 0; corner + 2 < triangles.length; corner += 3) {
    const x = value(corner, 0);
    const y = value(corner, 1);
    const first = (value(corner + 1, 0) - x) * (value(corner + 2, 1) - y);
    const second = (value(corner + 2, 0) - x) * (value(corner + 1, 1) - y);
    sum += Math.abs(first - second) / 2;
  }
  return sum;
}
