/*
 * Turns the bytes of an animation into timelines and wraps them in an `Animation`. The input is
 * shared with the caller and only moves forward, so the order of the reads is the file format
 * itself. Most timelines pass through one method that reads time, values and curve for a key and
 * then adds the timeline to a common list. Timelines without curves, which are those for
 * attachments, drawing order and events, fill and add themselves. Lengths are multiplied by the
 * scale while they are read; angles, factors and weights stay as they are.
 */
import { Animation } from "../animation/Animation.ts";
import { Event } from "../animation/EventData.ts";
import type { Skin } from "../attachments/Skin.ts";
import { VertexAttachment } from "../attachments/VertexAttachment.ts";
import { Color } from "../Color.ts";
import type { SkeletonData } from "../SkeletonData.ts";
import {
  type BoneTimeline,
  RotateTimeline,
  ScaleTimeline,
  ShearTimeline,
  TranslateTimeline,
} from "../timelines/BoneTimelines.ts";
import {
  IkConstraintTimeline,
  PathConstraintMixTimeline,
  PathConstraintPositionTimeline,
  PathConstraintSpacingTimeline,
  TransformConstraintTimeline,
} from "../timelines/ConstraintTimelines.ts";
import type { CurveTimeline } from "../timelines/CurveTimeline.ts";
import { DeformTimeline } from "../timelines/DeformTimeline.ts";
import { DrawOrderTimeline, EventTimeline } from "../timelines/SkeletonTimelines.ts";
import { AttachmentTimeline, ColorTimeline, TwoColorTimeline } from "../timelines/SlotTimelines.ts";
import type { Timeline } from "../timelines/Timeline.ts";
import type { SkeletonInput } from "./SkeletonInput.ts";

/** Reads the animations of a skeleton. All its other parts must have been read before. */
export class AnimationReader {
  /**
   * Collects the timelines of the animation being read. It is replaced for the next one instead of
   * emptied, because the finished animation was handed the old list.
   */
  private timelines: Timeline[] = [];

  constructor(
    private readonly input: SkeletonInput,
    private readonly data: SkeletonData,
    private readonly scale: number,
  ) {}

  readAnimation(): Animation {
    const { input } = this;
    const name = input.readString() as string;
    this.timelines = [];
    // The groups follow in the file's order: slots, bones, the three kinds of constraints,
    // deformations, drawing order, events. Swapping two calls would read one group's bytes as
    // another's.
    this.forEachTimeline((slot, type, keys) => this.readSlotTimeline(slot, type, keys));
    this.forEachTimeline((bone, type, keys) => this.readBoneTimeline(bone, type, keys));
    // Arguments are evaluated from left to right, so the constraint's index is read before its
    // number of keys.
    this.repeat(() => this.readIkTimeline(input.readVarint(), input.readVarint()));
    this.repeat(() => this.readTransformTimeline(input.readVarint(), input.readVarint()));
    this.forEachTimeline((constraint, type, keys) => this.readPathTimeline(constraint, type, keys));
    this.readDeformTimelines();
    this.readDrawOrderTimeline();
    this.readEventTimeline();
    // The animation lasts until the latest of the timelines' last keys, which relies on keys being
    // in order of time. The 0 covers an animation without timelines, for which `Math.max` would
    // give minus infinity.
    const duration = Math.max(
      0,
      ...this.timelines.map((timeline) => timeline.keys.getTime(timeline.keys.count - 1)),
    );
    return new Animation(name, this.timelines, duration);
  }

  /**
   * The count comes first in the file. A count of 0 reads nothing more.
   */
  private repeat(readOne: () => void): void {
    for (let rest = this.input.readVarint(); rest > 0; rest--) readOne();
  }

  /**
   * Calls `readOne` for each timeline of each slot, bone or constraint, with its index, the timeline's type and its
   * number of keys.
   */
  private forEachTimeline(readOne: (index: number, type: number, keys: number) => void): void {
    const { input } = this;
    this.repeat(() => {
      const index = input.readVarint();
      // The type is a single byte and is read before the number of keys, again by the order of the
      // arguments.
      this.repeat(() => readOne(index, input.readByte(), input.readVarint()));
    });
  }

  /** Reads the keys of a timeline, each with its time, its numbers and the curve to the next key. */
  private readKeys(timeline: Timeline, readValues: () => ArrayLike<number>): void {
    const { keys } = timeline;
    for (let key = 0; key < keys.count; key++) {
      // The time must be read before the values, and it is, as the argument to its left.
      keys.set(key, this.input.readFloat(), readValues());
      // The last key has no next key and so no curve in the file. Reading one would eat the bytes
      // of whatever follows.
      if (key < keys.count - 1) this.readCurve(keys, key);
    }
    this.timelines.push(timeline);
  }

  private readCurve(keys: CurveTimeline, key: number): void {
    const { input } = this;
    // Kind 1 holds the value until the next key, and kind 2 is followed by four numbers that shape
    // the curve. Other kinds bring no further bytes and leave the key as it was created.
    const kind = input.readByte();
    if (kind === 1) keys.setStepped(key);
    if (kind === 2)
      keys.setCurve(key, input.readFloat(), input.readFloat(), input.readFloat(), input.readFloat());
  }

  private readSlotTimeline(slot: number, type: number, keys: number): void {
    const { input } = this;
    if (type === 0) {
      const timeline = new AttachmentTimeline(slot, keys);
      for (let key = 0; key < keys; key++) {
        // These keys hold nothing but their time. The name for key n is entry n of the list beside
        // them, so both must grow together.
        timeline.keys.set(key, input.readFloat());
        timeline.attachmentNames.push(input.readStringRef());
      }
      this.timelines.push(timeline);
    } else if (type === 1) {
      this.readKeys(new ColorTimeline(slot, keys), () => this.readColor());
    } else if (type === 2) {
      // One colour object serves all keys, since its numbers are copied into a new array each
      // time.
      const dark = new Color();
      this.readKeys(new TwoColorTimeline(slot, keys), () => {
        const light = this.readColor();
        dark.setRgb888(input.readInt());
        // Seven numbers make a key: four for the light colour, and three for the dark one, which
        // has no alpha.
        return [...light, dark.r, dark.g, dark.b];
      });
    }
  }

  /**
   * A colour is one packed integer in the file but four separate numbers in a timeline, so that
   * each channel can be blended on its own.
   */
  private readColor(): number[] {
    const { r, g, b, a } = new Color().setRgba8888(this.input.readInt());
    return [r, g, b, a];
  }

  private readBoneTimeline(bone: number, type: number, keys: number): void {
    const { input, scale } = this;
    // Makes a reader for two numbers, x before y, that share a factor.
    const pair = (factor: number) => () => [input.readFloat() * factor, input.readFloat() * factor];
    const read = (timeline: BoneTimeline, readValues: () => ArrayLike<number>) => {
      timeline.boneName = this.data.bones[bone]?.name ?? "";
      this.readKeys(timeline, readValues);
    };
    if (type === 0) read(new RotateTimeline(bone, keys), () => [input.readFloat()]);
    // Only a translation is a length. At a scale of 2 a key of (0, 40) becomes (0, 80), while a
    // scale key of (3, 1) stays (3, 1).
    if (type === 1) read(new TranslateTimeline(bone, keys), pair(scale));
    if (type === 2) read(new ScaleTimeline(bone, keys), pair(1));
    if (type === 3) read(new ShearTimeline(bone, keys), pair(1));
  }

  private readIkTimeline(constraint: number, keys: number): void {
    const { input } = this;
    this.readKeys(new IkConstraintTimeline(constraint, keys), () => {
      const mix = input.readFloat();
      // Softness is a length and grows with the skeleton. The three bytes after it are the bend
      // direction and the flags for compressing and stretching, kept as plain numbers among the
      // key's values.
      const softness = input.readFloat() * this.scale;
      return [mix, softness, input.readByte(), input.readByte(), input.readByte()];
    });
  }

  private readTransformTimeline(constraint: number, keys: number): void {
    // The four weights are shares, so they are read with a factor of 1.
    this.readKeys(new TransformConstraintTimeline(constraint, keys), () => this.input.readFloats(4, 1));
  }

  private readPathTimeline(constraint: number, type: number, keys: number): void {
    const { input, data, scale } = this;
    // The constraint itself is needed here, because it supplies the factor for its positions and
    // spacings. The `RangeError` for an unknown index is what `SkeletonBinary` reports as an
    // unreadable file.
    const path = data.pathConstraints[constraint];
    if (!path) throw new RangeError(`There is no path constraint ${constraint}.`);
    if (type === 0) {
      const timeline = new PathConstraintPositionTimeline(constraint, keys);
      this.readKeys(timeline, () => input.readFloats(1, path.getPositionScale(scale)));
    }
    if (type === 1) {
      const timeline = new PathConstraintSpacingTimeline(constraint, keys);
      this.readKeys(timeline, () => input.readFloats(1, path.getSpacingScale(scale)));
    }
    if (type === 2) {
      this.readKeys(new PathConstraintMixTimeline(constraint, keys), () => input.readFloats(2, 1));
    }
  }

  /**
   * Three counts are nested here: skins, then slots of a skin, then attachments of a slot.
   */
  private readDeformTimelines(): void {
    const { input, data } = this;
    this.repeat(() => {
      const skin = input.readEntry(data.skins);
      this.repeat(() => {
        const slotIndex = input.readVarint();
        this.repeat(() => this.readDeformTimeline(skin, slotIndex));
      });
    });
  }

  private readDeformTimeline(skin: Skin, slotIndex: number): void {
    const { input } = this;
    const name = input.readStringRef() as string;
    const attachment = skin.getAttachment(slotIndex, name);
    // An attachment that the skin lacks fails this check too, as does one of a kind without
    // vertices.
    if (!(attachment instanceof VertexAttachment)) throw new RangeError(`${name} has no points to move.`);
    const timeline = new DeformTimeline(slotIndex, attachment, input.readVarint());
    // The key itself gets no values, only its time and curve. Its vertices go into a list in the
    // same order as the keys.
    this.readKeys(timeline, () => {
      timeline.frameVertices.push(this.readDeformedVertices(attachment));
      return [];
    });
  }

  /**
   * Gives the points for one key. Without bones the result holds finished places, the rest pose
   * included; with bones it holds only offsets, since each point is stored once per bone that
   * holds it.
   */
  private readDeformedVertices(attachment: VertexAttachment): Float32Array {
    const { input } = this;
    const { vertices, bones } = attachment;
    // Weighted vertices take three numbers per bone, x, y and weight, of which only x and y can be
    // moved. Four corners held by two bones each have 24 numbers and need 16 offsets.
    const length = bones ? (vertices.length / 3) * 2 : vertices.length;
    const changed = input.readVarint();
    // When nothing has changed, no start follows in the file. The attachment's own array is
    // returned for a mesh without bones, so the result must not be written to.
    if (changed === 0) return bones ? new Float32Array(length) : vertices;
    const start = input.readVarint();
    const deformed = new Float32Array(length);
    // The file holds one run of changed numbers and the place where it starts; the rest stay 0. A
    // run with the single number 20, starting at 6, moves x of the fourth point: at rest at -5, it
    // ends at 15.
    deformed.set(input.readFloats(changed, this.scale), start);
    if (!bones) for (let i = 0; i < length; i++) deformed[i] = deformed[i]! + vertices[i]!;
    return deformed;
  }

  private readDrawOrderTimeline(): void {
    const { input } = this;
    const keys = input.readVarint();
    // No keys means no timeline, so the search for the duration never meets an empty one from
    // here.
    if (keys === 0) return;
    const timeline = new DrawOrderTimeline(keys);
    for (let key = 0; key < keys; key++) {
      timeline.keys.set(key, input.readFloat());
      timeline.drawOrders.push(this.readDrawOrder());
    }
    this.timelines.push(timeline);
  }

  /**
   * Reads a drawing order. The file names only the slots that move, and by how many places; the others fill the gaps.
   */
  private readDrawOrder(): Uint16Array {
    const { input } = this;
    const count = this.data.slots.length;
    const order = new Uint16Array(count);
    const moved = new Set<number>();
    const taken = new Set<number>();
    // The index in `order` is the place and the value is the slot. With four slots, of which slot
    // 0 moves by 2, `order[2]` becomes 0 and place 2 is taken.
    this.repeat(() => {
      const slot = input.readVarint();
      const place = slot + input.readVarint();
      order[place] = slot;
      moved.add(slot);
      taken.add(place);
    });
    let place = 0;
    // The other slots keep their order among themselves. In the example slots 1 and 2 get places 0
    // and 1, and slot 3 skips the taken place 2, which gives [1, 2, 0, 3].
    for (let slot = 0; slot < count; slot++) {
      if (moved.has(slot)) continue;
      while (taken.has(place)) place++;
      order[place++] = slot;
    }
    return order;
  }

  private readEventTimeline(): void {
    const { input, data } = this;
    const keys = input.readVarint();
    if (keys === 0) return;
    const timeline = new EventTimeline(keys);
    for (let key = 0; key < keys; key++) {
      const time = input.readFloat();
      const event = new Event(time, input.readEntry(data.events));
      event.intValue = input.readSignedVarint();
      event.floatValue = input.readFloat();
      // The flag tells whether the key has a text of its own. Without one, the text of the event's
      // definition is used.
      event.stringValue = input.readBoolean() ? input.readString() : event.data.stringValue;
      // Skip volume and balance, which the game doesn't use.
      if (event.data.audioPath !== null) input.readFloats(2, 1);
      // The time is stored twice, in the key for finding it and in the event for whoever receives
      // it.
      timeline.keys.set(key, time);
      timeline.events.push(event);
    }
    this.timelines.push(timeline);
  }
}
