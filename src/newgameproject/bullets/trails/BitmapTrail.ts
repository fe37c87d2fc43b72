/*
 * Keeps a chain of points in world coordinates that begins at an entity and trails behind it, and
 * draws a picture along that chain. A ribbon needs `initialize` first; until then, updating and
 * painting change nothing. `update` moves the chain, and both paint methods turn it into corners
 * with `layMesh`. The corner arrays are shared by all ribbons with the same number of points, so
 * their positions hold only until the next such ribbon is laid out.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { Part } from "../../../gamemanager/entity/Part.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { type Batch, VERTEX_FLOATS } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../../platform/graphics/ImageDrawing.ts";
import { WHITE } from "../../../platform/graphics/PackedColor.ts";
import { type BulletTrailMetaData, MOST_POINTS } from "./BulletTrailMetaData.ts";
import type { TrailPicture } from "./TrailPicture.ts";

/**
 * Ribbons with at least this many points follow the exact way. In shorter ones, each point runs after the one before
 * it.
 */
const EXACT = 10;
/**
 * The part of the way to the point before it that the first follower moves in a step. Each further point moves a little
 * less.
 */
const STARTING_LERP = 0.2;
/**
 * Subtracted before each use, so with five points the followers move by 0.19, 0.18, 0.17 and 0.16
 * of their distance. The single follower of a two-point ribbon moves by 0.03.
 */
const LERP_DECREMENT_FACTOR = 0.01;
/** Used for ribbons of two points, which are long tails. */
const SLOW_STARTING_LERP = 0.04;
const LEFT_SIDE = 0;

/** For each number of points: the corners on both sides of the ribbon, and the triangles between them. */
const meshes = Array.from({ length: MOST_POINTS + 1 }, (_, points) => makeMesh(points));

/** A ribbon behind a shot or a toy. */
export class BitmapTrail extends Part {
  private readonly meshPoints = Array.from({ length: MOST_POINTS }, () => new Point());
  private readonly place = new ImagePlace();
  private meta: BulletTrailMetaData | null = null;
  private picture: TrailPicture | null = null;
  private entity: Entity | null = null;

  /**
   * Also serves ribbons that had another owner before. Their old points must be gathered at the
   * new start, or the band would stretch across the level.
   */
  initialize(meta: BulletTrailMetaData, picture: TrailPicture, entity: Entity): void {
    this.meta = meta;
    this.picture = picture;
    this.entity = entity;
    this.comeBack();
  }

  /**
   * Gathers every point at the start, even those beyond the current number of points, so nothing
   * is left of the earlier way.
   */
  override comeBack(): void {
    const { meshPoints } = this;
    this.findStart(meshPoints[0]!);
    for (let index = 1; index < meshPoints.length; index++) meshPoints[index]!.setPoint(meshPoints[0]!);
  }

  /**
   * Leaves the point as it is before `initialize`. A bone's position is taken directly, without
   * the entity's position, rotation or scale.
   */
  private findStart(point: Point): void {
    const { entity, meta } = this;
    if (!entity || !meta) return;
    if (meta.boneToAttach) {
      point.setXY(meta.boneToAttach.worldX, meta.boneToAttach.worldY);
      return;
    }
    // The offset is scaled first, then turned. At 90 degrees, an offset of (10, 0) becomes (0,
    // -10).
    const angle = (entity.rotation * Math.PI) / 180;
    const x = meta.x * entity.scaleX;
    const y = meta.y * entity.scaleY;
    point.setXY(
      entity.position.x + x * Math.cos(angle) + y * Math.sin(angle),
      entity.position.y - x * Math.sin(angle) + y * Math.cos(angle),
    );
  }

  update(): void {
    const { meshPoints, meta } = this;
    if (!meta) return;
    const meshPointCount = meta.meshPoints;
    if (meshPointCount >= EXACT) {
      // Runs from the tail to the front, so that each point takes the place its predecessor had in
      // the last step. In the other direction, the first point would be copied into all others.
      for (let index = meshPointCount - 1; index > 0; index--)
        meshPoints[index]!.setPoint(meshPoints[index - 1]!);
      this.findStart(meshPoints[0]!);
      return;
    }
    // The front moves first, so the followers run after places that are already up to date in this
    // step.
    this.findStart(meshPoints[0]!);
    let lerp = meshPointCount === 2 ? SLOW_STARTING_LERP : STARTING_LERP;
    for (let index = 1; index < meshPointCount; index++) {
      lerp -= LERP_DECREMENT_FACTOR;
      const point = meshPoints[index]!;
      const ahead = meshPoints[index - 1]!;
      point.setXY(Utility.lerp(point.x, ahead.x, lerp), Utility.lerp(point.y, ahead.y, lerp));
    }
  }

  paint(batch: Batch, camera: Point): void {
    const { meta, picture, place, entity } = this;
    const bitmap = picture?.getBitmap();
    if (!meta || !entity || !bitmap) return;
    const { vertices, triangles } = meshes[meta.meshPoints]!;
    this.layMesh(vertices, meta.meshPoints, meta.vertSpacing * entity.scaleX);
    // The points are in world coordinates, so the camera's position is taken off only when
    // drawing.
    place.x = -camera.x;
    place.y = -camera.y;
    place.alpha = meta.alpha;
    Bitmap.drawTexturedPolygon(batch, vertices, triangles, bitmap, place);
  }

  /** Draws the middle line and both edges. */
  paintDebug(batch: Batch, camera: Point): void {
    const { meta, entity, meshPoints } = this;
    if (!meta || !entity) return;
    const { vertices } = meshes[meta.meshPoints]!;
    this.layMesh(vertices, meta.meshPoints, meta.vertSpacing * entity.scaleX);
    const corner = (index: number) => ({
      x: vertices[index * VERTEX_FLOATS]!,
      y: vertices[index * VERTEX_FLOATS + 1]!,
    });
    // Even corners lie on one side and odd corners on the other, so steps of two follow one edge.
    for (let index = 1; index < meta.meshPoints; index++) {
      paintLine(batch, meshPoints[index - 1]!, meshPoints[index]!, camera);
      paintLine(batch, corner(2 * index - 2), corner(2 * index), camera);
      paintLine(batch, corner(2 * index - 1), corner(2 * index + 1), camera);
    }
  }

  /** Places the corners on both sides of each point, at right angles to the ribbon's direction there. */
  private layMesh(vertices: Float32Array, count: number, halfWidth: number): void {
    const { meshPoints } = this;
    for (let index = 0; index < count; index++) {
      const { x, y } = meshPoints[index]!;
      // The direction comes from both neighbours, which smooths the bends. The end points have
      // only one neighbour and use themselves as the other.
      const before = meshPoints[Math.max(index - 1, 0)]!;
      const behind = meshPoints[Math.min(index + 1, count - 1)]!;
      const dx = behind.x - before.x;
      const dy = behind.y - before.y;
      // Points that coincide, as after `comeBack`, have a length of 0. Dividing by 1 instead gives
      // a width of 0 rather than NaN.
      const length = Math.sqrt(dx * dx + dy * dy) || 1;
      // A quarter turn of the direction. With dx = 10, dy = 0 and a half width of 8, the side is
      // (0, 8), so the corners lie 8 above and 8 below the point.
      const sideX = (-dy / length) * halfWidth;
      const sideY = (dx / length) * halfWidth;
      const at = 2 * index * VERTEX_FLOATS;
      // Only the positions are written. Colour and picture coordinates stay as `makeMesh` set
      // them.
      vertices[at] = x - sideX;
      vertices[at + 1] = y - sideY;
      vertices[at + VERTEX_FLOATS] = x + sideX;
      vertices[at + VERTEX_FLOATS + 1] = y + sideY;
    }
  }
}

type Place = Readonly<{ x: number; y: number }>;

function paintLine(batch: Batch, a: Place, b: Place, { x, y }: Place): void {
  Bitmap.drawLine(batch, a.x - x, a.y - y, b.x - x, b.y - y, 5, 0, 255, 0, 255);
}

/**
 * Prepares what doesn't depend on the ribbon's course. Five points give ten corners and 24
 * triangle indices, and the picture is spread evenly along them at 0, 0.25, 0.5, 0.75 and 1.
 */
function makeMesh(points: number) {
  const vertices = new Float32Array(2 * points * VERTEX_FLOATS);
  const triangles = new Uint16Array(6 * Math.max(points - 1, 0));
  for (let corner = 0; corner < 2 * points; corner++) {
    const point = Math.trunc(corner / 2);
    const side = corner % 2 === LEFT_SIDE ? 0 : 1;
    vertices.set([0, 0, WHITE, point / (points - 1), side], corner * VERTEX_FLOATS);
    // Two triangles start at the first corner of each point except the last, which has no
    // successor to connect to.
    if (point === points - 1 || side === 1) continue;
    // For the first point these are the corners 0, 1, 2 and 2, 1, 3, which share the edge from 1
    // to 2.
    triangles.set([corner, corner + 1, corner + 2, corner + 2, corner + 1, corner + 3], 6 * point);
  }
  return { vertices, triangles };
}
