/*
 * Turns a rectangular picture on a bone into four world corners with matching texture coordinates.
 * Setting the region refills the texture coordinates at once, but the corners in bone space stay
 * as they were until `updateOffset` runs. Computing world vertices then only applies the bone's
 * matrix to those stored corners.
 */
import type { AtlasRegion, TextureRegion } from "../../platform/graphics/TextureRegion.ts";
import type { Bone } from "../Bone.ts";
import { Color } from "../Color.ts";
import { DEGREES_TO_RADIANS } from "../SineTable.ts";
import { Attachment } from "./Attachment.ts";

/** A rectangular picture on a bone. */
export class RegionAttachment extends Attachment {
  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  width = 0;
  height = 0;
  readonly color = new Color();
  /** Corners in the bone's space: lower left, upper left, upper right, lower right. */
  readonly offsets = new Float32Array(8);
  /** Texture coordinates in the order of the world vertices. */
  readonly uvs = new Float32Array(8);
  private region: TextureRegion | null = null;

  getRegion(): TextureRegion {
    if (!this.region) throw new Error(`Region has not been set: ${this.name}`);
    return this.region;
  }

  setRegion(region: TextureRegion): void {
    if (region == null) throw new Error("region cannot be null.");
    this.region = region;
    const { u, v, u2, v2 } = region;
    // Both lists start at the lower right, as `computeWorldVertices` does. In a rotated region
    // that corner reads (u2, v) instead of (u2, v2).
    if (isAtlasRegion(region) && region.rotate) this.uvs.set([u2, v, u2, v2, u, v2, u, v]);
    else this.uvs.set([u2, v2, u, v2, u, v, u2, v]);
  }

  /** Call this after the place, the size or the region has changed. */
  updateOffset(): void {
    let left = -this.width / 2;
    let bottom = -this.height / 2;
    let right = this.width / 2;
    let top = this.height / 2;
    const region = this.region;
    if (region && isAtlasRegion(region)) {
      // A rotated region lies on its side in the page, so its packed sizes are swapped back to the
      // picture's directions.
      const packedWidth = region.rotate ? region.packedHeight : region.packedWidth;
      const packedHeight = region.rotate ? region.packedWidth : region.packedHeight;
      left += (region.offsetX / region.originalWidth) * this.width;
      bottom += (region.offsetY / region.originalHeight) * this.height;
      // Leaves out the trimmed margin in proportion. With width 100, originalWidth 50, offsetX 5
      // and packedWidth 40, left is -50 + 10 = -40 and right is 50 - 10 = 40.
      right -= ((region.originalWidth - region.offsetX - packedWidth) / region.originalWidth) * this.width;
      top -= ((region.originalHeight - region.offsetY - packedHeight) / region.originalHeight) * this.height;
    }
    const cos = Math.cos(this.rotation * DEGREES_TO_RADIANS);
    const sin = Math.sin(this.rotation * DEGREES_TO_RADIANS);
    const corners = [left, bottom, left, top, right, top, right, bottom];
    for (let i = 0; i < 8; i += 2) {
      // Scaling comes before rotation, and x and y are added last, so neither changes the
      // attachment's position.
      const x = corners[i]! * this.scaleX;
      const y = corners[i + 1]! * this.scaleY;
      this.offsets[i] = x * cos - y * sin + this.x;
      this.offsets[i + 1] = x * sin + y * cos + this.y;
    }
  }

  /** Writes the corners in the order lower right, lower left, upper left, upper right. */
  computeWorldVertices(bone: Bone, out: Float32Array, offset: number, stride: number): void {
    const { offsets } = this;
    const { a, b, c, d, worldX, worldY } = bone;
    for (let corner = 0, from = 6, to = offset; corner < 4; corner++, to += stride) {
      const x = offsets[from]!;
      const y = offsets[from + 1]!;
      out[to] = x * a + y * b + worldX;
      out[to + 1] = x * c + y * d + worldY;
      // Wraps around the 8 floats, so `from` runs 6, 0, 2, 4.
      from = (from + 2) & 7;
    }
  }
}

export function isAtlasRegion(region: TextureRegion): region is AtlasRegion {
  return "packedWidth" in region;
}
