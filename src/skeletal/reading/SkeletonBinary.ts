/*
 * Reads a whole skeleton file into a `SkeletonData`, from the header to the animations. The parts
 * come in a fixed order, and later ones refer to earlier ones by index, so each list must be
 * filled before the next part is read. Bones, slots, constraints and events are read here; skins
 * and animations are left to two helpers that continue on the same input. Lengths are multiplied
 * by the scale on the way in. Reading past the end of a list or of the file surfaces as one common
 * error.
 */
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { TextureAtlas } from "../../platform/graphics/TextureAtlas.ts";
import { EventData } from "../animation/EventData.ts";
import { BoneData, type TransformMode } from "../BoneData.ts";
import { Color } from "../Color.ts";
import {
  type ConstraintData,
  IkConstraintData,
  PathConstraintData,
  POSITION_MODES,
  ROTATE_MODES,
  SPACING_MODES,
  TransformConstraintData,
} from "../constraints/ConstraintData.ts";
import { SkeletonData } from "../SkeletonData.ts";
import { BLEND_MODES, SlotData } from "../SlotData.ts";
import { AnimationReader } from "./AnimationReader.ts";
import { SkeletonInput } from "./SkeletonInput.ts";
import { SkinReader } from "./SkinReader.ts";

/** Files of this version look like those that can be read, but some of their bytes have another meaning. */
const UNSUPPORTED_VERSION = "3.8.75";

/** Reads skeletons from ".skel" files, with their pictures taken from one atlas. */
export class SkeletonBinary {
  private scale = 1;

  constructor(private readonly atlas: TextureAtlas) {
    if (atlas == null) throw new Error("atlas cannot be null.");
  }

  /** Enlarges all skeletons that are read from now on. */
  setScale(scale: number): void {
    // A scale of 0 would shrink all lengths to nothing. Skeletons that were read before a change
    // keep their size.
    if (scale === 0) throw new Error("scale cannot be 0.");
    this.scale = scale;
  }

  /** Reads a file of the game. The skeleton takes the file's name. */
  readSkeletonData(file: string): SkeletonData {
    const bytes = AssetStore.getBytes(file);
    if (!bytes) throw new Error("Error reading skeleton file.", { cause: `File not found: ${file}` });
    // "units/hero.skel" becomes "hero". A path without a slash is kept from its start, since -1 +
    // 1 is 0, and only the last extension goes: "hero.v2.skel" gives "hero.v2".
    const name = file.slice(file.lastIndexOf("/") + 1).replace(/\.[^.]*$/, "");
    return this.readBytes(bytes, name);
  }

  /**
   * Fills a new skeleton and returns it only when all of it was read, so a failure never hands out
   * half a skeleton.
   */
  readBytes(bytes: Uint8Array, name: string): SkeletonData {
    const data = new SkeletonData();
    data.name = name;
    try {
      this.read(new SkeletonInput(bytes), data);
    } catch (failure) {
      // A `RangeError` means that the bytes don't fit the format, and it is kept as the cause.
      // Other errors, such as an unsupported version or a picture missing from the atlas, already
      // say what is wrong and pass through.
      if (failure instanceof RangeError) throw new Error("Error reading skeleton file.", { cause: failure });
      throw failure;
    }
    return data;
  }

  private read(input: SkeletonInput, data: SkeletonData): void {
    // Empty texts are stored as null, here and for the paths below.
    data.hash = input.readString() || null;
    data.version = input.readString() || null;
    // This has to come before the rest is read, because the bytes that follow could be misread
    // without any error.
    if (data.version === UNSUPPORTED_VERSION) {
      throw new Error("Unsupported skeleton data, please export with a newer version of the editor.");
    }
    // Skip the place and size of the whole figure, which only the editor needs.
    input.readFloats(4, 1);
    // This flag decides whether extra fields are in the file: the three below, a colour for each
    // bone, and whatever the skin reader takes from it. Ignoring it would shift all later reads.
    const nonessential = input.readBoolean();
    if (nonessential) {
      input.readFloat();
      data.imagesPath = input.readString() || null;
      data.audioPath = input.readString() || null;
    }
    // Later parts name many things by their place in this table, so it must be set before the
    // first `readStringRef`, which comes with the slots.
    input.strings = input.readList(() => input.readString());
    this.readBones(input, data, nonessential);
    this.readSlots(input, data);
    this.readIkConstraints(input, data);
    this.readTransformConstraints(input, data);
    this.readPathConstraints(input, data);
    // Skins need bones, slots and constraints to refer to, and the deformations in the animations
    // need the skins' attachments. That is why they stand between the two.
    const skins = new SkinReader(input, data, this.atlas, this.scale, nonessential);
    skins.readAll();
    data.events.push(...input.readList(() => this.readEvent(input)));
    const animations = new AnimationReader(input, data, this.scale);
    // One reader serves all animations, as it starts a new list of timelines for each.
    data.animations.push(...input.readList(() => animations.readAnimation()));
  }

  private readBones(input: SkeletonInput, data: SkeletonData, nonessential: boolean): void {
    const count = input.readVarint();
    for (let index = 0; index < count; index++) {
      const name = input.readString() as string;
      // The first bone is the root, and the file holds no parent for it. Other parents are looked
      // up among the bones read so far, so a parent always comes before its children in the list.
      const bone = new BoneData(index, name, index === 0 ? null : input.readEntry(data.bones));
      bone.rotation = input.readFloat();
      bone.x = input.readFloat() * this.scale;
      bone.y = input.readFloat() * this.scale;
      bone.scaleX = input.readFloat();
      bone.scaleY = input.readFloat();
      bone.shearX = input.readFloat();
      bone.shearY = input.readFloat();
      // Place and length are scaled; rotation, scale factors and shear are not, or the enlargement
      // would count twice.
      bone.length = input.readFloat() * this.scale;
      bone.transformMode = input.readVarint() as TransformMode;
      bone.skinRequired = input.readBoolean();
      if (nonessential) bone.color.setRgba8888(input.readInt());
      data.bones.push(bone);
    }
  }

  private readSlots(input: SkeletonInput, data: SkeletonData): void {
    const count = input.readVarint();
    for (let index = 0; index < count; index++) {
      const name = input.readString() as string;
      const slot = new SlotData(index, name, input.readEntry(data.bones));
      slot.color.setRgba8888(input.readInt());
      const dark = input.readInt();
      // -1, with all bits set, stands for a slot without a dark colour. Any other number is the
      // colour itself.
      if (dark !== -1) slot.darkColor = new Color().setRgb888(dark);
      slot.attachmentName = input.readStringRef();
      // The file holds an index into the list of modes, so the order of that list is part of the
      // format.
      slot.blendMode = input.readEntry(BLEND_MODES);
      data.slots.push(slot);
    }
  }

  /**
   * Reads the fields that all constraints begin with. `create` reads the target, which comes next, and makes the rest.
   */
  private readConstraint<C extends ConstraintData & { readonly bones: BoneData[] }>(
    input: SkeletonInput,
    data: SkeletonData,
    create: (name: string) => C,
  ): C {
    const name = input.readString() as string;
    const order = input.readVarint();
    const skinRequired = input.readBoolean();
    // The bones are kept aside because the constraint can't be made yet: its target comes after
    // them in the file.
    const bones = input.readList(() => input.readEntry(data.bones));
    // `create` moves the input forward, so it must be called once and exactly here.
    const constraint = create(name);
    constraint.order = order;
    constraint.skinRequired = skinRequired;
    constraint.bones.push(...bones);
    return constraint;
  }

  private readIkConstraints(input: SkeletonInput, data: SkeletonData): void {
    const count = input.readVarint();
    for (let i = 0; i < count; i++) {
      const ik = this.readConstraint(
        input,
        data,
        (name) => new IkConstraintData(name, input.readEntry(data.bones)),
      );
      ik.mix = input.readFloat();
      // Softness is a distance, unlike the weight before it.
      ik.softness = input.readFloat() * this.scale;
      ik.bendDirection = input.readByte();
      ik.compress = input.readBoolean();
      ik.stretch = input.readBoolean();
      ik.uniform = input.readBoolean();
      data.ikConstraints.push(ik);
    }
  }

  private readTransformConstraints(input: SkeletonInput, data: SkeletonData): void {
    const count = input.readVarint();
    for (let i = 0; i < count; i++) {
      const transform = this.readConstraint(
        input,
        data,
        (name) => new TransformConstraintData(name, input.readEntry(data.bones)),
      );
      transform.local = input.readBoolean();
      transform.relative = input.readBoolean();
      transform.offsetRotation = input.readFloat();
      // Of the six offsets only x and y are lengths. Rotation, scale and shear keep their values
      // at any scale.
      transform.offsetX = input.readFloat() * this.scale;
      transform.offsetY = input.readFloat() * this.scale;
      transform.offsetScaleX = input.readFloat();
      transform.offsetScaleY = input.readFloat();
      transform.offsetShearY = input.readFloat();
      transform.rotateMix = input.readFloat();
      transform.translateMix = input.readFloat();
      transform.scaleMix = input.readFloat();
      transform.shearMix = input.readFloat();
      data.transformConstraints.push(transform);
    }
  }

  private readPathConstraints(input: SkeletonInput, data: SkeletonData): void {
    const count = input.readVarint();
    for (let i = 0; i < count; i++) {
      // The target is a slot here, not a bone as with the other constraints, because the path is
      // an attachment that a slot shows.
      const path = this.readConstraint(
        input,
        data,
        (name) => new PathConstraintData(name, input.readEntry(data.slots)),
      );
      // The modes must be set before position and spacing are read, as the constraint is asked
      // below for the factor of each.
      path.positionMode = input.readEntry(POSITION_MODES);
      path.spacingMode = input.readEntry(SPACING_MODES);
      path.rotateMode = input.readEntry(ROTATE_MODES);
      path.offsetRotation = input.readFloat();
      path.position = input.readFloat() * path.getPositionScale(this.scale);
      path.spacing = input.readFloat() * path.getSpacingScale(this.scale);
      path.rotateMix = input.readFloat();
      path.translateMix = input.readFloat();
      data.pathConstraints.push(path);
    }
  }

  private readEvent(input: SkeletonInput): EventData {
    const event = new EventData(input.readStringRef() as string);
    event.intValue = input.readSignedVarint();
    // This number has to be read to reach the text behind it, but it isn't kept: each key of an
    // event timeline brings its own.
    input.readFloat();
    event.stringValue = input.readString();
    // Null means an event without sound. The animation reader checks the same field, because keys
    // of events with sound carry two more numbers.
    event.audioPath = input.readString();
    // Skip volume and balance, which only the editor's own player needs.
    if (event.audioPath !== null) input.readFloats(2, 1);
    return event;
  }
}
