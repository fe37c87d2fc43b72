/*
 * Turns the skins in a skeleton file into `Skin` objects with their attachments and adds them to
 * the given `SkeletonData`. The reading methods share one `SkeletonInput`, so their reads must
 * follow the order of the bytes exactly: one read too many or too few shifts everything after it.
 * The names, bones, slots and constraints must be known beforehand, because skins refer to them by
 * number. Linked meshes are only collected while reading and get their parents in a second step,
 * once all skins are there.
 */
import type { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import type { Attachment } from "../attachments/Attachment.ts";
import { BoundingBoxAttachment } from "../attachments/BoundingBoxAttachment.ts";
import { ClippingAttachment } from "../attachments/ClippingAttachment.ts";
import { MeshAttachment } from "../attachments/MeshAttachment.ts";
import { PathAttachment } from "../attachments/PathAttachment.ts";
import { PointAttachment } from "../attachments/PointAttachment.ts";
import type { RegionAttachment } from "../attachments/RegionAttachment.ts";
import { Skin } from "../attachments/Skin.ts";
import type { VertexAttachment } from "../attachments/VertexAttachment.ts";
import type { SkeletonData } from "../SkeletonData.ts";
import { AtlasAttachmentLoader } from "./AtlasAttachmentLoader.ts";
import type { SkeletonInput } from "./SkeletonInput.ts";

/** A mesh that shares the points and triangles of another mesh, which may come later in the file. */
interface LinkedMesh {
  readonly mesh: MeshAttachment;
  /**
   * `null` stands for the default skin.
   */
  readonly skin: string | null;
  /**
   * The slot of the mesh itself. Its parent is looked up in the same slot.
   */
  readonly slotIndex: number;
  readonly parent: string | null;
  readonly inheritDeform: boolean;
}

/** Reads the skins of a skeleton, with all attachments that its slots can show. */
export class SkinReader {
  private readonly loader: AtlasAttachmentLoader;
  private readonly linkedMeshes: LinkedMesh[] = [];

  /**
   * `scale` is applied to distances, but not to angles, scale factors, bone weights or texture
   * coordinates. `nonessential` must match the file, because the extra fields are read only if it
   * is true.
   */
  constructor(
    private readonly input: SkeletonInput,
    private readonly data: SkeletonData,
    atlas: TextureAtlas,
    private readonly scale: number,
    private readonly nonessential: boolean,
  ) {
    this.loader = new AtlasAttachmentLoader(atlas);
  }

  readAll(): void {
    const { data, input } = this;
    const defaultSlots = input.readVarint();
    // The default skin has no name in the file, only a number of slots. If that is 0, no skin is
    // made, and a linked mesh that names no skin finds no parent unless `data` already had a
    // default skin.
    if (defaultSlots > 0) {
      data.defaultSkin = new Skin("default");
      this.readEntries(data.defaultSkin, defaultSlots);
      data.skins.push(data.defaultSkin);
    }
    data.skins.push(...input.readList(() => this.readSkin()));
    // A parent may stand in a later skin than its linked mesh, so this waits until `data.skins` is
    // complete.
    for (const linked of this.linkedMeshes) this.link(linked);
  }

  private readSkin(): Skin {
    const { data, input } = this;
    const skin = new Skin(input.readStringRef() as string);
    skin.bones.push(...input.readList(() => input.readEntry(data.bones)));
    // Arguments are evaluated from left to right, so the three lists are read in the order IK,
    // transform, path. They end up in one common list.
    skin.constraints.push(
      ...input.readList(() => input.readEntry(data.ikConstraints)),
      ...input.readList(() => input.readEntry(data.transformConstraints)),
      ...input.readList(() => input.readEntry(data.pathConstraints)),
    );
    this.readEntries(skin, input.readVarint());
    return skin;
  }

  private readEntries(skin: Skin, slots: number): void {
    const { input } = this;
    for (let i = 0; i < slots; i++) {
      const slotIndex = input.readVarint();
      for (let rest = input.readVarint(); rest > 0; rest--) {
        const name = input.readStringRef() as string;
        const attachment = this.readAttachment(slotIndex, name);
        // The skin files the attachment under the name of the entry, which may differ from the
        // attachment's own name. An entry of an unknown kind gives `null` and is left out.
        if (attachment) skin.setAttachment(slotIndex, name, attachment);
      }
    }
  }

  private readAttachment(slotIndex: number, entryName: string): Attachment | null {
    const { input } = this;
    // The file leaves out a name that equals the entry's. Regions and meshes do the same once more
    // for their picture: an entry "head" without further names gives an attachment "head" with the
    // picture "head".
    const name = input.readStringRef() ?? entryName;
    switch (input.readByte()) {
      case 0:
        return this.readRegion(name);
      case 1: {
        const box = new BoundingBoxAttachment(name);
        this.readVertices(box);
        return this.readColor(box);
      }
      case 2:
        return this.readMesh(name);
      case 3:
        return this.readLinkedMesh(name, slotIndex);
      case 4: {
        const path = new PathAttachment(name);
        path.closed = input.readBoolean();
        path.constantSpeed = input.readBoolean();
        this.readVertices(path);
        // There is one length for every three points, and a point takes two numbers. With 12
        // points, `worldVerticesLength` is 24 and 4 lengths follow. This needs `readVertices` to
        // have run.
        path.lengths = input.readFloats(Math.trunc(path.worldVerticesLength / 6), this.scale);
        return this.readColor(path);
      }
      case 5:
        // Skip place and rotation, because the game takes them from bones.
        input.readFloats(3, 1);
        return this.readColor(new PointAttachment(name));
      case 6: {
        const clip = new ClippingAttachment(name);
        clip.endSlot = input.readEntry(this.data.slots);
        this.readVertices(clip);
        return this.readColor(clip);
      }
      default:
        return null;
    }
  }

  /** Reads the colour that the editor gives to an invisible attachment. */
  private readColor<A extends BoundingBoxAttachment | PathAttachment | PointAttachment | ClippingAttachment>(
    attachment: A,
  ): A {
    // The four bytes of the colour are in the file only with the nonessential data. Otherwise the
    // attachment keeps the colour it was made with.
    if (this.nonessential) attachment.color.setRgba8888(this.input.readInt());
    return attachment;
  }

  private readRegion(name: string): RegionAttachment {
    const { input, scale } = this;
    const region = this.loader.newRegionAttachment(name, input.readStringRef() ?? name);
    region.rotation = input.readFloat();
    region.x = input.readFloat() * scale;
    region.y = input.readFloat() * scale;
    region.scaleX = input.readFloat();
    region.scaleY = input.readFloat();
    region.width = input.readFloat() * scale;
    region.height = input.readFloat() * scale;
    region.color.setRgba8888(input.readInt());
    // Comes last, after place, rotation, scale and size have all been set.
    region.updateOffset();
    return region;
  }

  private readMesh(name: string): MeshAttachment {
    const { input, scale } = this;
    const mesh = this.loader.newMeshAttachment(name, input.readStringRef() ?? name);
    mesh.color.setRgba8888(input.readInt());
    const vertexCount = input.readVarint();
    mesh.regionUVs = input.readFloats(vertexCount * 2, 1);
    mesh.triangles = input.readShorts();
    // The count was already read for the texture coordinates, so it is handed over. Without it,
    // `readVertices` would take the next bytes for a count.
    this.readVertices(mesh, vertexCount);
    // The file counts points, while `hullLength` counts coordinates: 4 points give 8.
    mesh.hullLength = input.readVarint() * 2;
    if (this.nonessential) {
      mesh.edges = input.readShorts();
      mesh.width = input.readFloat() * scale;
      mesh.height = input.readFloat() * scale;
    }
    mesh.updateUVs();
    return mesh;
  }

  private readLinkedMesh(name: string, slotIndex: number): MeshAttachment {
    const { input, scale } = this;
    const mesh = this.loader.newMeshAttachment(name, input.readStringRef() ?? name);
    mesh.color.setRgba8888(input.readInt());
    const skin = input.readStringRef();
    const parent = input.readStringRef();
    const inheritDeform = input.readBoolean();
    if (this.nonessential) {
      mesh.width = input.readFloat() * scale;
      mesh.height = input.readFloat() * scale;
    }
    // The caller puts this same mesh into the skin at once, still without points and triangles.
    // `link` later completes it in place.
    this.linkedMeshes.push({ mesh, skin, slotIndex, parent, inheritDeform });
    return mesh;
  }

  private link({ mesh, skin: skinName, slotIndex, parent: parentName, inheritDeform }: LinkedMesh): void {
    const skin = skinName === null ? this.data.defaultSkin : this.data.findSkin(skinName);
    if (!skin) throw new Error(`Skin not found: ${skinName}`);
    const parent = parentName === null ? null : skin.getAttachment(slotIndex, parentName);
    // Also catches a parent that exists but is another kind of attachment, such as a region.
    if (!(parent instanceof MeshAttachment)) throw new Error(`Parent mesh not found: ${parentName}`);
    mesh.deformAttachment = inheritDeform ? parent : mesh;
    mesh.setParentMesh(parent);
    // The file holds no `regionUVs` for a linked mesh, so this has to wait until the parent is
    // set.
    mesh.updateUVs();
  }

  /**
   * Reads the points in one of two forms and leaves `attachment.bones` untouched for the plain
   * one. The count is read from the file only if the caller passes none.
   */
  private readVertices(attachment: VertexAttachment, vertexCount = this.input.readVarint()): void {
    const { input, scale } = this;
    // Two coordinates for each point, however many bones move it. So it can be smaller than
    // `vertices.length`.
    attachment.worldVerticesLength = vertexCount * 2;
    if (!input.readBoolean()) {
      attachment.vertices = input.readFloats(vertexCount * 2, scale);
      return;
    }
    // `bones` holds, for each point, the number of its bones and then their indices. `vertices`
    // holds x, y and weight for each of these bones. A point on bones 3 and 5 adds 2, 3, 5 to
    // `bones` and six numbers to `vertices`.
    const bones: number[] = [];
    const vertices: number[] = [];
    for (let vertex = 0; vertex < vertexCount; vertex++) {
      const influences = input.readVarint();
      bones.push(influences);
      for (let i = 0; i < influences; i++) {
        bones.push(input.readVarint());
        // The weight is a share and not a distance, so it isn't scaled.
        vertices.push(input.readFloat() * scale, input.readFloat() * scale, input.readFloat());
      }
    }
    attachment.bones = Uint16Array.from(bones);
    attachment.vertices = Float32Array.from(vertices);
  }
}
