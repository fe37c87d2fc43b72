import { VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import type { ClippingAttachment } from "./attachments/ClippingAttachment.ts";
import { FloatList } from "./FloatList.ts";
import type { Slot } from "./Slot.ts";
import { Triangulator } from "./Triangulator.ts";

/** Cuts off the parts of triangles that lie outside a polygon. The polygon may bend inwards. */
export class SkeletonClipping {
  /** What remains of the triangles: x, y, room for the colour, u and v of each corner. */
  readonly clippedVertices = new FloatList();
  clippedTriangles = new Uint16Array(128);
  clippedTriangleIndexes = 0;

  private readonly triangulator = new Triangulator();
  private readonly polygon = new FloatList();
  /**
   * The polygon, cut into convex pieces. Each piece ends with its first corner again; the first `areaCount` are in use.
   */
  private readonly areas: FloatList[] = [];
  private areaCount = 0;
  private clip: ClippingAttachment | null = null;
  private input = new FloatList();
  private output = new FloatList();

  /** Returns the number of convex pieces, or 0 if nothing begins because another clip is still active. */
  clipStart(slot: Slot, clip: ClippingAttachment): number {
    const count = clip.worldVerticesLength;
    if (this.clip || count < 6) return 0;
    this.clip = clip;
    const { polygon, triangulator } = this;
    clip.computeAllWorldVertices(slot, polygon.reserve(count));
    polygon.size = count;
    makeClockwise(polygon);
    triangulator.decompose(polygon, triangulator.triangulate(polygon));
    this.areaCount = triangulator.pieceCount;
    for (let i = 0; i < this.areaCount; i++) this.layOut(i, triangulator.pieces[i]!);
    return this.areaCount;
  }

  private layOut(index: number, corners: FloatList): void {
    const area = this.areas[index] ?? new FloatList();
    this.areas[index] = area;
    area.clear();
    for (let i = 0; i < corners.size; i++) area.addPoint(this.polygon.items, corners.items[i]! * 2);
    makeClockwise(area);
    area.addPoint(area.items, 0);
  }

  /** Ends the clip. If a slot is given, ends it only if the clip reaches up to this slot. */
  clipEnd(slot?: Slot): void {
    if (slot && this.clip?.endSlot !== slot.data) return;
    this.clip = null;
    this.areaCount = 0;
  }

  isClipping(): boolean {
    return this.clip !== null;
  }

  /** Clips a list of triangles. `vertices` holds x and y of each corner, `uvs` its place in the texture. */
  clipTriangles(vertices: Float32Array, triangles: Uint16Array, uvs: Float32Array): void {
    this.clippedVertices.clear();
    this.clippedTriangleIndexes = 0;
    for (let i = 0; i < triangles.length; i += 3) {
      const first = triangles[i]! * 2;
      const second = triangles[i + 1]! * 2;
      const third = triangles[i + 2]! * 2;
      for (let area = 0; area < this.areaCount; area++) {
        this.loadTriangle(vertices, first, second, third);
        const isCut = this.cut(this.areas[area]!);
        this.addFan(vertices, uvs, first, second, third);
        // A triangle that lies wholly inside one piece touches no other piece.
        if (!isCut) break;
      }
    }
  }

  private loadTriangle(vertices: Float32Array, first: number, second: number, third: number): void {
    const { output } = this;
    output.clear();
    output.addPoint(vertices, first);
    output.addPoint(vertices, second);
    output.addPoint(vertices, third);
    output.addPoint(vertices, first);
  }

  /** Cuts the closed polygon in `output` along every edge of an area. Returns true if anything was cut off. */
  private cut(area: FloatList): boolean {
    let isCut = false;
    for (let edge = 0; edge < area.size - 2 && this.output.size > 0; edge += 2) {
      const { input } = this;
      this.input = this.output;
      this.output = input;
      input.clear();
      if (this.cutAtEdge(area.items, edge)) isCut = true;
      if (this.output.size > 0) this.output.addPoint(this.output.items, 0);
    }
    return isCut;
  }

  private cutAtEdge(area: Float32Array, edge: number): boolean {
    const { input, output } = this;
    const edgeX = area[edge]!;
    const edgeY = area[edge + 1]!;
    const alongX = area[edge + 2]! - edgeX;
    const alongY = area[edge + 3]! - edgeY;
    let isCut = false;
    for (let i = 0; i < input.size - 2; i += 2) {
      const x = input.items[i]!;
      const y = input.items[i + 1]!;
      const nextX = input.items[i + 2]!;
      const nextY = input.items[i + 3]!;
      const isInside = alongY * (x - edgeX) > alongX * (y - edgeY);
      const isNextInside = alongY * (nextX - edgeX) > alongX * (nextY - edgeY);
      if (isInside !== isNextInside) {
        const dx = nextX - x;
        const dy = nextY - y;
        const across = dy * alongX - dx * alongY;
        const share = Math.abs(across) > 0.000001 ? (dx * (edgeY - y) - dy * (edgeX - x)) / across : 0;
        const items = output.reserve(output.size + 2);
        items[output.size++] = edgeX + alongX * share;
        items[output.size++] = edgeY + alongY * share;
      }
      if (isNextInside) output.addPoint(input.items, i + 2);
      if (!isInside || !isNextInside) isCut = true;
    }
    return isCut;
  }

  /** Adds the remaining polygon as triangles that share their first corner. */
  private addFan(
    vertices: Float32Array,
    uvs: Float32Array,
    first: number,
    second: number,
    third: number,
  ): void {
    const { output, clippedVertices } = this;
    // The last corner only closes the polygon.
    const corners = output.size / 2 - 1;
    if (corners < 3) return;
    const start = clippedVertices.size / VERTEX_FLOATS;
    const x3 = vertices[third]!;
    const y3 = vertices[third + 1]!;
    const d0 = vertices[second + 1]! - y3;
    const d1 = x3 - vertices[second]!;
    const d2 = vertices[first]! - x3;
    const d4 = y3 - vertices[first + 1]!;
    const inverse = 1 / (d0 * d2 - d1 * d4);
    const items = clippedVertices.reserve((start + corners) * VERTEX_FLOATS);
    clippedVertices.size += corners * VERTEX_FLOATS;
    for (let i = 0, at = start * VERTEX_FLOATS; i < corners; i++, at += VERTEX_FLOATS) {
      const x = output.items[i * 2]!;
      const y = output.items[i * 2 + 1]!;
      const a = (d0 * (x - x3) + d1 * (y - y3)) * inverse;
      const b = (d4 * (x - x3) + d2 * (y - y3)) * inverse;
      const c = 1 - a - b;
      items[at] = x;
      items[at + 1] = y;
      items[at + 3] = uvs[first]! * a + uvs[second]! * b + uvs[third]! * c;
      items[at + 4] = uvs[first + 1]! * a + uvs[second + 1]! * b + uvs[third + 1]! * c;
    }
    this.reserveTriangles((corners - 2) * 3);
    for (let i = 1; i < corners - 1; i++) {
      this.clippedTriangles[this.clippedTriangleIndexes++] = start;
      this.clippedTriangles[this.clippedTriangleIndexes++] = start + i;
      this.clippedTriangles[this.clippedTriangleIndexes++] = start + i + 1;
    }
  }

  private reserveTriangles(more: number): void {
    const needed = this.clippedTriangleIndexes + more;
    if (this.clippedTriangles.length >= needed) return;
    const grown = new Uint16Array(needed * 2);
    grown.set(this.clippedTriangles);
    this.clippedTriangles = grown;
  }
}

function makeClockwise(polygon: FloatList): void {
  const { items, size } = polygon;
  let area = 0;
  for (let i = 0, before = size - 2; i < size; before = i, i += 2) {
    area += items[before]! * items[i + 1]!;
    area -= items[i]! * items[before + 1]!;
  }
  if (area < 0) return;
  for (let i = 0, last = size - 2; i < last; i += 2, last -= 2) {
    const x = items[i]!;
    const y = items[i + 1]!;
    items[i] = items[last]!;
    items[i + 1] = items[last + 1]!;
    items[last] = x;
    items[last + 1] = y;
  }
}
