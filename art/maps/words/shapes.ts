/*
 * Turns boxes and outlines into the texts for a thing's corners, edges, triangles and uvs,
 * together with the box around them. A filled box first becomes a list of four corners. Edges and
 * triangles name corners by their index in the list, so all texts of one shape must come from the
 * same order.
 */
import { FloatList } from "../../../src/skeletal/FloatList.ts";
import { Triangulator } from "../../../src/skeletal/Triangulator.ts";
import { pictureOf, type Texture } from "./assets.ts";
import { tuples } from "./MapText.ts";
import type { Box, Point, Thing } from "./Thing.ts";

/**
 * An empty list has no first entry, so it counts as a list of points.
 */
const isBox = (corners: Box | readonly Point[]): corners is Box => typeof corners[0] === "number";

export function cornersOf(shape: Box | readonly Point[]): readonly Point[] {
  if (!isBox(shape)) return shape;
  const [left, top, right, bottom] = shape;
  return [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
}

function boxAround(corners: readonly Point[]): Box {
  const xs = corners.map(([x]) => x);
  const ys = corners.map(([, y]) => y);
  return [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
}

const verticesOf = (corners: readonly Point[]) => tuples(corners.map(([x, y]) => [x, y, 0]));

/** The corners and edges of an outline. An open one doesn't lead back to its first corner. */
export function outlineLines(corners: readonly Point[], isOpen = false): Pick<Thing, "box" | "lines"> {
  // The remainder joins the last corner to the first: 6 corners end with the edge (5,0). An open
  // outline drops exactly this final one.
  const edges = corners.map((_, index) => [index, (index + 1) % corners.length]);
  const lines = { vertices: verticesOf(corners), edges: tuples(isOpen ? edges.slice(0, -1) : edges) };
  return { box: boxAround(corners), lines };
}

/**
 * The corners and triangles of a filled shape. A tile keeps its size; any other picture is stretched over the whole
 * shape.
 */
export function shapeLines(shape: Box | readonly Point[], picture: Texture): Pick<Thing, "box" | "lines"> {
  const corners = cornersOf(shape);
  const box = boxAround(corners);
  const [left, top, right, bottom] = box;
  // With a tile 32 wide, a corner 64 from the left gets 2, so the picture repeats. A stretched
  // picture runs from 0 to 1.
  const { width, height } = picture.repeats
    ? pictureOf(picture)
    : { width: right - left, height: bottom - top };
  const lines = {
    vertices: verticesOf(corners),
    triangles: triangulate(corners).join(),
    uvs: tuples(corners.map(([x, y]) => [(x - left) / width, (y - top) / height])),
  };
  return { box, lines };
}

function triangulate(corners: readonly Point[]): number[] {
  const polygon = new FloatList();
  // Twice the signed area, of which only the sign counts. The corners (0,0), (1,0), (1,1), (0,1)
  // give 2, so `order` becomes 3, 2, 1, 0. The triangulator thus gets the same winding for either
  // direction.
  const area = corners.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = corners[(index + 1) % corners.length] ?? [0, 0];
    return sum + x * nextY - nextX * y;
  }, 0);
  const order = corners.map((_, index) => (area < 0 ? index : corners.length - 1 - index));
  for (const index of order) for (const value of corners[index] ?? []) polygon.add(value);
  const triangles = new Triangulator().triangulate(polygon);
  // The triangulator counts in the reordered list, so its index 0 may mean corner 3 of the
  // caller's list.
  return Array.from({ length: triangles.size }, (_, index) => order[triangles.items[index] ?? 0] ?? 0);
}
