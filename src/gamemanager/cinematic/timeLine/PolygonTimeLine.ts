import { VERTEX_FLOATS } from "../../../platform/graphics/Batch.ts";
import type { Entity } from "../../entity/Entity.ts";
import type { PolygonFace } from "../../geometry/PolygonFace.ts";
import { ValueTimeLine } from "./ValueTimeLine.ts";

/** Changes two numbers of every vertex of an actor that is made of polygons, face after face. */
abstract class PolygonTimeLine extends ValueTimeLine {
  /** Where the two numbers are among the five of a vertex. */
  protected abstract readonly offset: number;

  protected abstract writeVertex(
    face: PolygonFace,
    vertex: number,
    a: number,
    b: number,
    actor: Entity,
  ): void;

  protected override readFromEntity(actor: Entity, values: number[]): void {
    let count = 0;
    for (const { vertices } of actor.getDrawablePolygon() ?? []) {
      for (let vertex = 0; vertex < vertices.length; vertex += VERTEX_FLOATS) {
        values[count++] = vertices[vertex + this.offset] ?? 0;
        values[count++] = vertices[vertex + this.offset + 1] ?? 0;
      }
    }
  }

  protected override applyToEntity(actor: Entity, values: readonly number[]): void {
    const faces = actor.getDrawablePolygon();
    if (!faces) return;
    let count = 0;
    for (let index = 0; index < faces.length; index++) {
      const face = faces[index]!;
      for (let vertex = 0; vertex < face.vertices.length; vertex += VERTEX_FLOATS, count += 2) {
        const a = values[count];
        const b = values[count + 1];
        // Keys may describe fewer vertices than there are.
        if (a === undefined || b === undefined) return;
        this.writeVertex(face, vertex, a, b, actor);
      }
    }
  }
}

/** Moves the vertices. */
export class VertexCinematicTimeLine extends PolygonTimeLine {
  protected override readonly offset = 0;

  protected override writeVertex(face: PolygonFace, vertex: number, x: number, y: number): void {
    face.setVertex(vertex, x, y);
  }
}

/** Where the vertical texture coordinate is among the numbers of a vertex. */
const V = 4;

/** Moves the texture over the polygons. */
export class UVCinematicTimeLine extends PolygonTimeLine {
  protected override readonly offset = 3;

  override advance(actor: Entity, from: number, to: number): void {
    super.advance(actor, from, to);
    if (actor.moveWithPlayer) this.flow(actor, from, to);
  }

  protected override writeVertex(
    face: PolygonFace,
    vertex: number,
    u: number,
    v: number,
    actor: Entity,
  ): void {
    // On a surface that moves with the player, the camera sets the vertical coordinate.
    face.setUV(vertex, u, actor.moveWithPlayer ? (face.vertices[vertex + V] ?? v) : v);
  }

  /** Moves such a texture up or down, from wherever the camera has put it. */
  private flow(actor: Entity, from: number, to: number): void {
    const faces = actor.getDrawablePolygon() ?? [];
    let count = 1;
    for (let index = 0; index < faces.length; index++) {
      const { vertices } = faces[index]!;
      for (let at = V; at < vertices.length; at += VERTEX_FLOATS, count += 2) {
        vertices[at] = vertices[at]! + this.getWay(count, to) - this.getWay(count, from);
      }
    }
  }

  /** Returns how far a value has moved gradually until this frame. Jumps don't count. */
  private getWay(index: number, frame: number): number {
    let way = 0;
    for (let place = 1; place < this.keys.length; place++) {
      const before = this.keys[place - 1]!;
      const key = this.keys[place]!;
      if (frame <= before.frame) break;
      if (before.interpolation === "step") continue;
      const part = frame < key.frame ? (frame - before.frame) / (key.frame - before.frame) : 1;
      way += part * ((key.values[index] ?? 0) - (before.values[index] ?? 0));
    }
    return way;
  }
}
