/*
 * Turns a posed figure into textured, tinted triangles for the batch, slot by slot from back to
 * front. A picture's corners are computed in world coordinates, get texture places and one packed
 * colour, are shifted by the camera and go to the batch. While a clip is active they pass through
 * the clipper first, which supplies the texture places itself. The vertex buffer, the clip and the
 * camera belong to the renderer and stay in use throughout a `draw`, so a figure inside another
 * one needs a renderer of its own.
 */
import { type Batch, VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import { packColorInto, toByte } from "../platform/graphics/PackedColor.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { ClippingAttachment } from "./attachments/ClippingAttachment.ts";
import { MeshAttachment } from "./attachments/MeshAttachment.ts";
import { RegionAttachment } from "./attachments/RegionAttachment.ts";
import type { Color } from "./Color.ts";
import { FloatList } from "./FloatList.ts";
import { SkeletonClipping } from "./SkeletonClipping.ts";
import type { DrawnFigure, Slot } from "./Slot.ts";
import { BlendMode } from "./SlotData.ts";

/**
 * Two triangles that share the diagonal from corner 0 to corner 2. Only the clipper needs them, as
 * `drawQuad` takes the four corners alone.
 */
const QUAD_TRIANGLES = Uint16Array.of(0, 1, 2, 2, 3, 0);

/** The colour of the attachment that is being drawn. */
const shade = { red: 0, green: 0, blue: 0, alpha: 0, color: 0 };

/** Draws skeletons slot by slot. */
export class SkeletonRenderer {
  private readonly vertices = new FloatList();
  /**
   * A clip that starts at one slot stays in force here for the slots after it.
   */
  private readonly clipping = new SkeletonClipping();
  /** Draws the guests of slots while this renderer is still busy with its own skeleton. */
  private guestRenderer: SkeletonRenderer | null = null;
  private cameraX = 0;
  private cameraY = 0;

  /** Draws a skeleton. `camera` is the point of the skeleton's world that appears at the screen's top left corner. */
  draw(batch: Batch, skeleton: DrawnFigure, camera: Readonly<{ x: number; y: number }> | null = null): void {
    if (batch == null) throw new Error("batch cannot be null.");
    if (skeleton == null) throw new Error("skeleton cannot be null.");
    // Without a camera this must write 0, or the place from the previous call would still apply.
    this.cameraX = camera ? camera.x : 0;
    this.cameraY = camera ? camera.y : 0;
    const { clipping } = this;
    const { drawOrder } = skeleton;
    // Null makes the first visible picture set its mode, whatever the batch was left with.
    let blendMode: BlendMode | null = null;
    for (const slot of drawOrder) {
      const { attachment } = slot;
      if (slot.bone.active) {
        if (attachment instanceof ClippingAttachment) {
          clipping.clipStart(slot, attachment);
          // A clip shows nothing itself. This also passes over `clipEnd` and the guest for its
          // slot.
          continue;
        }
        const isMesh = attachment instanceof MeshAttachment;
        if ((isMesh || attachment instanceof RegionAttachment) && !isFadedOut(slot)) {
          // Modes are compared by reference, so slots must share the objects of `BlendMode`.
          // Normal, normal, additive leads to two settings, not three.
          if (slot.data.blendMode !== blendMode) {
            blendMode = slot.data.blendMode;
            batch.setBlendFunction(blendMode.source, blendMode.destination);
          }
          if (isMesh) this.drawMesh(batch, skeleton, slot, attachment);
          else this.drawRegion(batch, skeleton, slot, attachment);
        }
      }
      // Slots that showed nothing must get here too: a hidden or faded one can be the last slot of
      // the clip, which would otherwise go on cutting the slots behind it.
      clipping.clipEnd(slot);
      if (slot.guest) {
        this.guestRenderer ??= new SkeletonRenderer();
        this.guestRenderer.draw(batch, slot.guest, camera);
        // The guest may have changed the batch's blend function, so the next picture sets its mode
        // again even if it equals the one before.
        blendMode = null;
      }
    }
    // Ends a clip whose last slot never came up, so that it can't reach into the next `draw`.
    clipping.clipEnd();
    // Whatever is drawn next expects plain transparency.
    if (blendMode && blendMode !== BlendMode.normal) {
      batch.setBlendFunction(BlendMode.normal.source, BlendMode.normal.destination);
    }
  }

  private drawRegion(batch: Batch, skeleton: DrawnFigure, slot: Slot, region: RegionAttachment): void {
    const { texture } = region.getRegion();
    const vertices = this.vertices.reserve(4 * VERTEX_FLOATS);
    if (this.clipping.isClipping()) {
      // The clipper takes bare pairs of x and y, hence the stride of 2. The unclipped way leaves
      // room in each vertex for colour and texture place.
      region.computeWorldVertices(slot.bone, vertices, 0, 2);
      this.clipping.clipTriangles(vertices, QUAD_TRIANGLES, region.uvs);
      this.drawClipped(batch, texture, skeleton, slot, region.color);
      return;
    }
    region.computeWorldVertices(slot.bone, vertices, 0, VERTEX_FLOATS);
    setTexturePlaces(vertices, region.uvs);
    tint(vertices, 4 * VERTEX_FLOATS, skeleton.color, slot.color, region.color);
    this.scroll(vertices, 4 * VERTEX_FLOATS);
    batch.drawQuad(texture, vertices);
  }

  private drawMesh(batch: Batch, skeleton: DrawnFigure, slot: Slot, mesh: MeshAttachment): void {
    const { texture } = mesh.getRegion();
    const { worldVerticesLength, triangles } = mesh;
    // `worldVerticesLength` counts x and y separately: 8 means four points, each of which needs a
    // full vertex.
    const floats = (worldVerticesLength / 2) * VERTEX_FLOATS;
    const vertices = this.vertices.reserve(floats);
    if (this.clipping.isClipping()) {
      mesh.computeAllWorldVertices(slot, vertices);
      this.clipping.clipTriangles(vertices, triangles, mesh.uvs);
      this.drawClipped(batch, texture, skeleton, slot, mesh.color);
      return;
    }
    mesh.computeWorldVertices(slot, 0, worldVerticesLength, vertices, 0, VERTEX_FLOATS);
    setTexturePlaces(vertices, mesh.uvs);
    tint(vertices, floats, skeleton.color, slot.color, mesh.color);
    this.scroll(vertices, floats);
    batch.drawTriangles(texture, vertices, floats, triangles, triangles.length);
  }

  /** Draws what remains after clipping. */
  private drawClipped(batch: Batch, texture: Texture, skeleton: DrawnFigure, slot: Slot, color: Color): void {
    const { clippedVertices, clippedTriangles, clippedTriangleIndexes } = this.clipping;
    if (clippedTriangleIndexes === 0) return;
    const { items, size } = clippedVertices;
    // The clipper's output already has the layout of the batch, with u and v filled in. Only the
    // colour and the camera are still missing.
    tint(items, size, skeleton.color, slot.color, color);
    this.scroll(items, size);
    batch.drawTriangles(texture, items, size, clippedTriangles, clippedTriangleIndexes);
  }

  /**
   * Must come after clipping, because the clip is set up without the camera, in world coordinates.
   */
  private scroll(vertices: Float32Array, floats: number): void {
    const { cameraX, cameraY } = this;
    if (cameraX === 0 && cameraY === 0) return;
    for (let at = 0; at < floats; at += VERTEX_FLOATS) {
      vertices[at] = vertices[at]! - cameraX;
      vertices[at + 1] = vertices[at + 1]! - cameraY;
    }
  }
}

/** True if the slot is invisible. Drawing it would cost a phone as much time as drawing a visible one. */
function isFadedOut({ color, data }: Slot): boolean {
  // Multiply and screen don't weigh the source by its alpha, so even a picture with alpha 0 can
  // change what is behind it and has to be drawn.
  return color.a === 0 && (data.blendMode === BlendMode.normal || data.blendMode === BlendMode.additive);
}

function setTexturePlaces(vertices: Float32Array, uvs: Float32Array): void {
  // A vertex holds x, y, colour, u and v in this order, so the first u goes to index 3.
  for (let from = 0, to = 3; from < uvs.length; from += 2, to += VERTEX_FLOATS) {
    vertices[to] = uvs[from]!;
    vertices[to + 1] = uvs[from + 1]!;
  }
}

/** Sets the colour of all vertices to the product of three colours. */
function tint(vertices: Float32Array, floats: number, skeleton: Color, slot: Color, attachment: Color): void {
  // The product is the same for the whole attachment, so it is packed once and then copied into
  // each vertex.
  shade.red = toByte(skeleton.r * slot.r * attachment.r);
  shade.green = toByte(skeleton.g * slot.g * attachment.g);
  shade.blue = toByte(skeleton.b * slot.b * attachment.b);
  shade.alpha = toByte(skeleton.a * slot.a * attachment.a);
  packColorInto(shade, shade);
  for (let at = 2; at < floats; at += VERTEX_FLOATS) vertices[at] = shade.color;
}
