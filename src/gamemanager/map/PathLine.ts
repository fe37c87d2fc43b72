import { float, given, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import { splitTuples } from "./describeRecord.ts";

export const pathSettings = new Settings({
  /** The names of the objects that follow the path. */
  belongsTo: optional(joined(",", text), []),
  /** One speed factor for each edge, in the order of the record. */
  speed: optional(joined(",", float), null),
  isLerp: given,
  lerpStep: optional(float, 0.05),
});

/** A line on the map along which objects move. */
export class PathLine {
  readonly name: string;
  readonly belongsTo: readonly string[];
  readonly bounds: Rect;
  /** The corners, in the order in which the path visits them. */
  readonly vertices: readonly Point[];
  /** The speed factor between each corner and the next. A closed path has one more than an open one. */
  readonly segmentSpeeds: readonly number[];
  /** If set, followers approach the speed of each segment gradually, by this part of the difference in each step. */
  readonly lerpStep: number | null;

  constructor(record: EntityMapInfo) {
    const { x, y } = record.position;
    const settings = record.read(pathSettings);
    this.name = record.name;
    this.belongsTo = settings.belongsTo;
    this.lerpStep = settings.isLerp ? settings.lerpStep : null;
    const [left, top, right, bottom] = record.bounds ?? [0, 0, 0, 0];
    this.bounds = new Rect(left + x, top + y, right - left, bottom - top);

    const corners = splitTuples(record.entry?.get("vertices") ?? "");
    const edges = splitTuples(record.entry?.get("edges") ?? "");
    if (corners.length < 2) throw new Error("A path needs at least two vertices.");
    // Pass a copy, because the function empties the list of edges.
    const { verts, indices } = Utility.orderVerticesAlongEdgesWithIndices(corners, structuredClone(edges));
    this.vertices = verts.map(([cornerX = 0, cornerY = 0]) => new Point(x + cornerX, y + cornerY));
    const { speed } = settings;
    this.segmentSpeeds = edges.map((_, segment) => {
      if (!speed) return 1;
      const from = indices[segment] ?? 0;
      const to = indices[(segment + 1) % indices.length] ?? 0;
      const edge = edges.findIndex((ends) => ends.includes(from) && ends.includes(to));
      return speed[edge] ?? 1;
    });
  }

  getVertex(index: number): Point {
    return this.vertices[index] ?? Point.ZERO;
  }

  findNearestVertex(point: Point): number {
    const distances = this.vertices.map((vertex) => Utility.distanceSquaredBetweenPoints(vertex, point));
    return distances.indexOf(Math.min(...distances));
  }

  /** Returns the speed factor between two neighbouring corners. The last and the first corner are neighbours, too. */
  getSpeed(a: number, b: number): number {
    const isClosing = Math.abs(a - b) > 1;
    return this.segmentSpeeds[isClosing ? Math.max(a, b) : Math.min(a, b)] ?? this.segmentSpeeds[0] ?? 1;
  }
}
