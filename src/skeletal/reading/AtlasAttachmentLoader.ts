/*
 * Creates region and mesh attachments and gives each its picture, looked up by path in a single
 * atlas. The name identifies the attachment, while the path alone decides the picture.
 */
import type { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import type { AtlasRegion } from "../../platform/graphics/TextureRegion.ts";
import { MeshAttachment } from "../attachments/MeshAttachment.ts";
import { RegionAttachment } from "../attachments/RegionAttachment.ts";

/** Makes the attachments that show a picture of an atlas. */
export class AtlasAttachmentLoader {
  constructor(private readonly atlas: TextureAtlas) {
    if (atlas == null) throw new Error("atlas cannot be null.");
  }

  newRegionAttachment(name: string, path: string): RegionAttachment {
    const attachment = new RegionAttachment(name);
    attachment.setRegion(this.findRegion(path, `region attachment: ${name}`));
    return attachment;
  }

  /** Makes a mesh. Its texture coordinates still have to be worked out. */
  newMeshAttachment(name: string, path: string): MeshAttachment {
    const attachment = new MeshAttachment(name);
    attachment.setRegion(this.findRegion(path, `mesh attachment: ${name}`));
    return attachment;
  }

  private findRegion(path: string, user: string): AtlasRegion {
    const region = this.atlas.findRegion(path);
    // A missing picture stops the reading at once, and the message names the attachment that
    // wanted it. This is a plain `Error`, not a `RangeError`, so `SkeletonBinary` passes it on
    // with its message unchanged.
    if (!region) throw new Error(`Region not found in atlas: ${path} (${user})`);
    return region;
  }
}
