import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { type Batch, VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { packColor, toByte } from "../../platform/graphics/PackedColor.ts";
import type { ColorValue } from "../../skeletal/Color.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import type { EdgeOffsets, EntityMapInfo, MapMesh, Tint } from "../entity/EntityMapInfo.ts";
import type { EntityTimeLineManager } from "../entity/EntityWorld.ts";
import { GameGlobals } from "../GameGlobals.ts";
import { Point } from "../geometry/Point.ts";
import { PolygonFace } from "../geometry/PolygonFace.ts";
import { players } from "../map/LevelPlayers.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { Utility } from "../Utility.ts";
import { Decoration, getPaintedAlpha, SEE_THROUGH } from "./Decoration.ts";
import { ScrollGroup } from "./ScrollGroup.ts";

const edges: Shape<EdgeOffsets> = (value, place) => {
  const [left = 0, top = 0, right = 0, bottom = 0] = Utility.parseFloatArray(text(value, place));
  return [left, top, right, bottom];
};

export const polygonSettings = new Settings({
  /** True if the polygon's depth moves it against the camera. If this is left out, the depth decides. */
  move: optional(bool, null),
  lockX: optional(bool, false),
  lockY: optional(bool, false),
  /** How far the texture moves in a step, in units. */
  uvScrollSpeedX: optional(float, 0),
  uvScrollSpeedY: optional(float, 0),
  /** Polygons with the same original bounds scroll as one surface. */
  originalBounds: optional(edges, null),
});

const place = new ImagePlace();

/** A textured surface: land, walls or strips of scenery. */
export class DecorationPolygon extends Decoration {
  readonly faces: readonly PolygonFace[];
  readonly relativeBounds: EdgeOffsets;
  /** How far the texture moves in a step, in parts of the texture, and how far it is from its start. */
  private readonly scrollStepU: number;
  private readonly scrollStepV: number;
  private scrollU = 0;
  private scrollV = 0;
  /** True if a `ScrollGroup` moves the texture. */
  inScrollGroup = false;
  /** While a player is inside this outline, the polygon is transparent. Measured from the position. */
  overlapPolygon: readonly Point[] | null = null;

  constructor(record: EntityMapInfo) {
    super(record);
    if (!record.bounds) throw new Error("The bounds are missing.");
    const { move, lockX, lockY, uvScrollSpeedX, uvScrollSpeedY, originalBounds } =
      record.read(polygonSettings);
    this.relativeBounds = record.bounds;
    this.faces = record.meshes.map((mesh) => makeFace(mesh, record.tintColor));
    this.box.lockX = lockX;
    this.box.lockY = lockY;
    this.readDepth(record);
    if (move !== null && !this.moveWithPlayer) this.box.parallaxFactor = move ? -this.position.z / 1000 : 0;
    const [left, top, right, bottom] = originalBounds ?? record.bounds;
    this.scrollStepU = stepOf(uvScrollSpeedX, right - left);
    this.scrollStepV = stepOf(uvScrollSpeedY, bottom - top);
    this.updateObjectBounds();
    // A polygon with its own depth moves differently from its group, so it scrolls alone.
    if (originalBounds && !this.moveWithPlayer && this.scrolls()) ScrollGroup.join(this, originalBounds);
  }

  protected override measureBox(): void {
    this.box.setEdges(this.relativeBounds);
  }

  override getDrawablePolygon(): readonly PolygonFace[] {
    return this.faces;
  }

  override attachOverlap({ vertices, position }: CollisionPoly): void {
    const dx = position.x - this.position.x;
    const dy = position.y - this.position.y;
    this.overlapPolygon = vertices.map(({ x, y }) => new Point(x + dx, y + dy));
  }

  /** The colours of the record are in the vertices, so the tint stays white until a cinematic changes it. */
  override setTintColor(): void {}

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.updateObjectBounds();
  }

  override updateAfterCinematic(): void {
    const manager = this.cinematicManager;
    if (!manager || manager.direction === 0) return;
    this.updateObjectBounds();
    if (!this.hasCameraTexture(manager)) return;
    // The texture moves with the cinematic on the screen, not on the land, so subtract the camera's movement.
    const [left, , right] = this.relativeBounds;
    const way = (manager.uvSpan * (right - left)) / manager.length;
    const share = way === 0 ? 1 : (way - getCameraMove("x")) / way;
    manager.direction = share < 0 ? -1 : 1;
    manager.speed = Math.abs(share);
  }

  protected hasCameraTexture(
    manager: EntityTimeLineManager,
  ): manager is EntityTimeLineManager & { readonly uvSpan: number } {
    return this.moveWithPlayer && manager.uvSpan !== null && manager.currentFrame !== 0;
  }

  override updateInsideEmptyObject(): void {
    if (this.inScrollGroup) this.scroll();
  }

  /** Cinematics can only show and hide a surface. */
  override onScriptAction(action: string, params: readonly string[]): void {
    if (action.toLowerCase() === "visible") this.onSwitchEvent(null, action, params[1] ?? "");
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.inScrollGroup) this.scroll();
    if (!this.visible) return;
    this.measureOffsetOnScreen();
    const { tintColor, faces, measures } = this;
    place.x = this.position.x - camera.x + this.box.offsetX;
    place.y = this.position.y - camera.y + this.box.offsetY;
    place.rotation = measures.rotation;
    place.scaleX = measures.scaleX;
    place.scaleY = measures.scaleY;
    place.red = toByte(tintColor.r);
    place.green = toByte(tintColor.g);
    place.blue = toByte(tintColor.b);
    place.alpha = this.hidesPlayer() ? SEE_THROUGH : getPaintedAlpha(tintColor.a);
    for (let index = 0; index < faces.length; index++) {
      const { vertices, triangles, texture } = faces[index]!;
      if (texture) Bitmap.drawTexturedPolygon(batch, vertices, triangles, texture, place);
    }
  }

  private hidesPlayer(): boolean {
    if (!this.overlapPolygon) return false;
    for (const { position } of players.current?.players ?? []) {
      const isInside = Utility.isPointInsidePolygon(
        position.x,
        position.y,
        this.overlapPolygon,
        this.position.x + this.box.offsetX,
        this.position.y + this.box.offsetY,
      );
      if (isInside) return true;
    }
    return false;
  }

  private scrolls(): boolean {
    return this.scrollStepU !== 0 || this.scrollStepV !== 0;
  }

  private scroll(): void {
    if (!this.scrolls() || GameGlobals.gamePaused) return;
    const { scrollStepU, scrollStepV } = this;
    // Drop whole textures, which change nothing. The numbers stay small, so the texture doesn't begin to shake.
    const wrapU = Math.trunc(this.scrollU + scrollStepU);
    const wrapV = Math.trunc(this.scrollV + scrollStepV);
    this.scrollU += scrollStepU - wrapU;
    this.scrollV += scrollStepV - wrapV;
    for (const { vertices } of this.faces) {
      for (let at = 3; at < vertices.length; at += VERTEX_FLOATS) {
        vertices[at] = vertices[at]! + scrollStepU - wrapU;
        vertices[at + 1] = vertices[at + 1]! + scrollStepV - wrapV;
      }
    }
  }
}

/** Returns how far the camera moved in the last step. */
export function getCameraMove(axis: "x" | "y"): number {
  const map = PolygonMap.currentMap;
  return map ? map.cameraPoint[axis] - map.previousCameraPoint[axis] : 0;
}

const WHITE: Tint = [1, 1, 1, 1];

/** Colours each vertex on its own, or all with the mesh's only tint, or else with the record's tint. */
function makeFace(
  { vertices, triangles, uvs, texture, tints }: MapMesh,
  { r, g, b, a }: ColorValue,
): PolygonFace {
  const packed = new Float32Array(vertices.length * VERTEX_FLOATS);
  const plain: Tint = tints[0] ?? [r, g, b, a];
  for (const [index, [x = 0, y = 0]] of vertices.entries()) {
    const [red, green, blue, alpha] = tints.length > 1 ? (tints[index] ?? WHITE) : plain;
    const [u = 0, v = 0] = uvs[index] ?? [];
    packed.set(
      [x, y, packColor(byte(red), byte(green), byte(blue), byte(alpha)), u, v],
      index * VERTEX_FLOATS,
    );
  }
  return new PolygonFace(packed, texture, Uint16Array.from(triangles));
}

const byte = (share = 1) => toByte(share);

const stepOf = (speed: number, size: number) => (speed === 0 ? 0 : -speed / size);
