/*
 * Turns a skeleton into the bytes of one binary file. The parts are written in a fixed order, most
 * lists with their count ahead, because a reader has to know at each byte what comes next; moving
 * a single write breaks what follows. Names met on the way become numbers in a shared string
 * table. That table is complete only when the body is done, yet has to stand before it, so the
 * body goes into its own writer and is appended at the end.
 */
import { ByteWriter } from "./ByteWriter.ts";
import type {
  FileAnimation,
  FileAttachment,
  FileSkinEntry,
  Key,
  SkeletonFile,
  Vertices,
} from "./SkeletonFile.ts";

/** Names that occur often are stored once, before everything that refers to them. */
class StringTable {
  /**
   * Numbers start at 1, because 0 stands for null. A Map keeps the order of insertion, so a name's
   * number is also its place in the list that is written.
   */
  private readonly numbers = new Map<string, number>();

  reference(out: ByteWriter, value: string | null): void {
    if (value === null) {
      out.varint(0);
      return;
    }
    let number = this.numbers.get(value);
    if (number === undefined) {
      number = this.numbers.size + 1;
      this.numbers.set(value, number);
    }
    out.varint(number);
  }

  /**
   * Call it after the last `reference`; a name added later would have a number but no entry in the
   * written list.
   */
  write(out: ByteWriter): void {
    out.varint(this.numbers.size);
    for (const value of this.numbers.keys()) out.string(value);
  }
}

/**
 * Looks at the first item only, so a list must not mix numbers with lists of pulls. An empty list
 * counts as unweighted.
 */
const isWeighted = (vertices: Vertices): vertices is Exclude<Vertices, readonly number[]> =>
  typeof vertices[0] === "object";

/**
 * Unweighted vertices are a flat row of x and y, so 8 numbers make 4 vertices. Weighted ones have
 * one item per vertex.
 */
const vertexCount = (vertices: Vertices) => (isWeighted(vertices) ? vertices.length : vertices.length / 2);

/**
 * Doesn't write the number of vertices; callers put `vertexCount` ahead of it. Only the number of
 * pulls is written here, as it may differ from one weighted vertex to the next.
 */
function writeVertices(out: ByteWriter, vertices: Vertices): void {
  const weighted = isWeighted(vertices);
  out.bool(weighted);
  if (!weighted) {
    out.floats(vertices);
    return;
  }
  for (const pulls of vertices) {
    out.varint(pulls.length);
    for (const pull of pulls) {
      out.varint(pull.bone);
      out.floats([pull.x, pull.y, pull.weight]);
    }
  }
}

function writeAttachment(out: ByteWriter, strings: StringTable, attachment: FileAttachment): void {
  strings.reference(out, null);
  switch (attachment.kind) {
    case "region":
      out.byte(0);
      strings.reference(out, attachment.region);
      out.floats([attachment.rotation, attachment.x, attachment.y, attachment.scaleX, attachment.scaleY]);
      out.floats([attachment.width, attachment.height]);
      out.int(attachment.colour);
      break;
    case "box":
      out.byte(1);
      out.varint(vertexCount(attachment.vertices));
      writeVertices(out, attachment.vertices);
      break;
    case "mesh":
      out.byte(2);
      strings.reference(out, attachment.region);
      out.int(attachment.colour);
      out.varint(vertexCount(attachment.vertices));
      out.floats(attachment.uvs);
      out.varint(attachment.triangles.length);
      for (const corner of attachment.triangles) out.short(corner);
      writeVertices(out, attachment.vertices);
      out.varint(attachment.hull);
      break;
    case "linkedMesh":
      out.byte(3);
      strings.reference(out, attachment.region);
      out.int(attachment.colour);
      strings.reference(out, attachment.skin);
      strings.reference(out, attachment.parent);
      out.bool(attachment.inheritDeform);
      break;
    case "path":
      out.byte(4);
      out.bool(attachment.closed);
      out.bool(attachment.constantSpeed);
      out.varint(vertexCount(attachment.vertices));
      writeVertices(out, attachment.vertices);
      out.floats(attachment.lengths);
      break;
    case "point":
      out.byte(5);
      out.floats([attachment.rotation, attachment.x, attachment.y]);
      break;
    case "clip":
      out.byte(6);
      out.varint(attachment.endSlot);
      out.varint(vertexCount(attachment.vertices));
      writeVertices(out, attachment.vertices);
  }
}

/**
 * Groups come in the order in which their keys first appear, and items keep theirs: keys 2, 0, 2
 * give group 2 with the first and third item, then group 0 with the second. The nested counts in
 * the file need the items of one slot or skin side by side.
 */
function groupBy<Item>(items: readonly Item[], keyOf: (item: Item) => number): [number, Item[]][] {
  const groups = new Map<number, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return [...groups];
}

function writeEntries(out: ByteWriter, strings: StringTable, entries: readonly FileSkinEntry[]): void {
  const slots = groupBy(entries, (entry) => entry.slot);
  out.varint(slots.length);
  for (const [slot, ofSlot] of slots) {
    out.varint(slot);
    out.varint(ofSlot.length);
    for (const { name, attachment } of ofSlot) {
      strings.reference(out, name);
      writeAttachment(out, strings, attachment);
    }
  }
}

/**
 * The caller writes the number of keys. Each key is its time, its values and then the curve that
 * leads to the next key.
 */
function writeKeys(
  out: ByteWriter,
  keys: readonly Key[],
  writeValues: (values: readonly number[]) => void,
): void {
  keys.forEach((key, index) => {
    out.float(key.time);
    writeValues(key.values);
    // Nothing follows the last key, so it gets no curve, and one that it has is dropped.
    if (index === keys.length - 1) return;
    const curve = key.curve ?? "linear";
    if (curve === "linear") out.byte(0);
    else if (curve === "step") out.byte(1);
    else {
      out.byte(2);
      out.floats(curve);
    }
  });
}

function writeFloatTimelines(out: ByteWriter, timelines: readonly (readonly Key[] | undefined)[]): void {
  out.varint(timelines.filter((keys) => keys !== undefined).length);
  // The place in the list is the type, so a gap must stay as undefined: with rotate missing,
  // translate still gets type 1.
  timelines.forEach((keys, type) => {
    if (!keys) return;
    out.byte(type);
    out.varint(keys.length);
    writeKeys(out, keys, (values) => out.floats(values));
  });
}

/** Only the stretch of offsets that differ from 0 is stored. */
function writeDeformValues(out: ByteWriter, values: readonly number[]): void {
  // With 0, 0, 3, 0, 5, 0 the start is 2 and the end 5, so 3, 2 and then 3, 0, 5 are written.
  // Zeros within the stretch stay. If there is no other value than 0, a length of 0 is written
  // without a start.
  const start = values.findIndex((value) => value !== 0);
  if (start < 0) {
    out.varint(0);
    return;
  }
  const end = values.findLastIndex((value) => value !== 0) + 1;
  out.varint(end - start);
  out.varint(start);
  out.floats(values.slice(start, end));
}

/**
 * An order is stored as the slots that were moved, each with the way it goes; the reader fills the places in
 * between with the others, in their old order. So the others must be a rising row, as long as possible.
 */
export function movedSlots(order: readonly number[]): { slot: number; offset: number }[] {
  // For each place, the length of the longest rising row that ends there, and the place before it
  // in that row, -1 for none.
  const best: { length: number; before: number }[] = [];
  let last = -1;
  order.forEach((slot, place) => {
    let entry = { length: 1, before: -1 };
    for (let earlier = 0; earlier < place; earlier++) {
      const row = best[earlier];
      // Equal length suffices, since joining the row adds one. Among rows of equal length the
      // earliest is kept.
      if (row && (order[earlier] ?? 0) < slot && row.length >= entry.length)
        entry = { length: row.length + 1, before: earlier };
    }
    best.push(entry);
    if (entry.length > (best[last]?.length ?? 0)) last = place;
  });
  const staying = new Set<number>();
  // Follows the row back from its last place until -1. For an empty order `last` is still -1, so
  // the loop doesn't run.
  for (let place = last; place >= 0; place = best[place]?.before ?? -1) staying.add(place);
  // For the order 2, 0, 1 the slots 0 and 1 stay, and slot 2 is returned with offset -2, from
  // place 2 to place 0. The result is sorted by slot, not by place.
  return order
    .map((slot, place) => ({ slot, offset: place - slot, place }))
    .filter(({ place }) => !staying.has(place))
    .map(({ slot, offset }) => ({ slot, offset }))
    .sort((a, b) => a.slot - b.slot);
}

function writeAnimation(out: ByteWriter, strings: StringTable, animation: FileAnimation): void {
  out.string(animation.name);

  out.varint(animation.slots.length);
  for (const { slot, attachment, colour, twoColours } of animation.slots) {
    out.varint(slot);
    out.varint([attachment, colour, twoColours].filter((keys) => keys !== undefined).length);
    if (attachment) {
      out.byte(0);
      out.varint(attachment.length);
      for (const key of attachment) {
        out.float(key.time);
        strings.reference(out, key.name);
      }
    }
    // Byte 0 is taken by attachments, so colour is 1 and twoColours 2.
    [colour, twoColours].forEach((keys, index) => {
      if (!keys) return;
      out.byte(index + 1);
      out.varint(keys.length);
      writeKeys(out, keys, (values) => {
        for (const value of values) out.int(value);
      });
    });
  }

  out.varint(animation.bones.length);
  for (const { bone, rotate, translate, scale, shear } of animation.bones) {
    out.varint(bone);
    writeFloatTimelines(out, [rotate, translate, scale, shear]);
  }

  out.varint(animation.ik.length);
  for (const { constraint, keys } of animation.ik) {
    out.varint(constraint);
    out.varint(keys.length);
    // A key may leave out trailing values; these defaults fill them in. Compress and stretch are
    // numbers in a key but flags in the file.
    writeKeys(out, keys, ([mix = 1, softness = 0, bend = 1, compress = 0, stretch = 0]) => {
      out.floats([mix, softness]);
      out.byte(bend);
      out.bool(compress !== 0);
      out.bool(stretch !== 0);
    });
  }

  out.varint(animation.transforms.length);
  for (const { constraint, keys } of animation.transforms) {
    out.varint(constraint);
    out.varint(keys.length);
    writeKeys(out, keys, (values) => out.floats(values));
  }

  out.varint(animation.paths.length);
  for (const { constraint, position, spacing, mix } of animation.paths) {
    out.varint(constraint);
    writeFloatTimelines(out, [position, spacing, mix]);
  }

  // The file nests deforms by skin, then slot, then attachment, so the flat list is grouped twice.
  const deformedSkins = groupBy(animation.deforms, (deform) => deform.skin);
  out.varint(deformedSkins.length);
  for (const [skin, ofSkin] of deformedSkins) {
    out.varint(skin);
    const deformedSlots = groupBy(ofSkin, (deform) => deform.slot);
    out.varint(deformedSlots.length);
    for (const [slot, ofSlot] of deformedSlots) {
      out.varint(slot);
      out.varint(ofSlot.length);
      for (const { attachment, keys } of ofSlot) {
        strings.reference(out, attachment);
        out.varint(keys.length);
        writeKeys(out, keys, (values) => writeDeformValues(out, values));
      }
    }
  }

  out.varint(animation.drawOrder.length);
  for (const { time, slots } of animation.drawOrder) {
    // Without slots nothing is moved, which stands for the slots' own order.
    const moved = slots ? movedSlots(slots) : [];
    out.float(time);
    out.varint(moved.length);
    for (const { slot, offset } of moved) out.varints([slot, offset]);
  }

  out.varint(animation.events.length);
  for (const { time, event, int, float, text } of animation.events) {
    out.float(time);
    out.varint(event);
    out.signedVarint(int);
    out.float(float);
    out.bool(text !== null);
    if (text !== null) out.string(text);
  }
}

/** The bytes of "skeleton.skel". */
export function writeSkeleton(skeleton: SkeletonFile): Uint8Array {
  const strings = new StringTable();
  const body = new ByteWriter();

  body.varint(skeleton.bones.length);
  skeleton.bones.forEach((bone, index) => {
    body.string(bone.name);
    // The first bone is the root, so no parent is written for it.
    if (index > 0) body.varint(bone.parent);
    body.floats([
      bone.rotation,
      bone.x,
      bone.y,
      bone.scaleX,
      bone.scaleY,
      bone.shearX,
      bone.shearY,
      bone.length,
    ]);
    body.varint(bone.transformMode ?? 0);
    body.bool(false);
  });

  body.varint(skeleton.slots.length);
  for (const slot of skeleton.slots) {
    body.string(slot.name);
    body.varint(slot.bone);
    body.int(slot.colour);
    body.int(slot.dark ?? -1);
    strings.reference(body, slot.attachment);
    body.varint(slot.blend);
  }

  // The opening shared by the three kinds of constraint; each loop below writes its own fields
  // right after.
  const writeConstraint = (constraint: { name: string; order: number; bones: readonly number[] }) => {
    body.string(constraint.name);
    body.varint(constraint.order);
    body.bool(false);
    body.varint(constraint.bones.length);
    body.varints(constraint.bones);
  };
  body.varint(skeleton.ik.length);
  for (const ik of skeleton.ik) {
    writeConstraint(ik);
    body.varint(ik.target);
    body.floats([ik.mix, ik.softness]);
    body.byte(ik.bend);
    for (const flag of [ik.compress, ik.stretch, ik.uniform]) body.bool(flag);
  }
  body.varint(skeleton.transforms.length);
  for (const transform of skeleton.transforms) {
    writeConstraint(transform);
    body.varint(transform.target);
    body.bool(transform.local);
    body.bool(transform.relative);
    body.floats(transform.offsets);
    body.floats(transform.mixes);
  }
  body.varint(skeleton.paths.length);
  for (const path of skeleton.paths) {
    writeConstraint(path);
    body.varints([path.targetSlot, path.positionMode, path.spacingMode, path.rotateMode]);
    body.floats([path.offsetRotation, path.position, path.spacing, path.rotateMix, path.translateMix]);
  }

  // These entries come without a name or lists of bones and constraints, before the number of
  // named skins.
  writeEntries(body, strings, skeleton.entries);
  body.varint(skeleton.skins.length);
  for (const skin of skeleton.skins) {
    strings.reference(body, skin.name);
    for (const list of [skin.bones, skin.ik, skin.transforms, skin.paths]) {
      body.varint(list.length);
      body.varints(list);
    }
    writeEntries(body, strings, skin.entries);
  }

  body.varint(skeleton.events.length);
  for (const event of skeleton.events) {
    strings.reference(body, event.name);
    body.signedVarint(event.int);
    body.float(event.float);
    body.string(event.text);
    body.string(null);
  }

  body.varint(skeleton.animations.length);
  for (const animation of skeleton.animations) writeAnimation(body, strings, animation);

  const file = new ByteWriter();
  file.string("");
  file.string("");
  file.floats([0, 0, 0, 0]);
  file.bool(false);
  // Has to wait until the body is written, because each `reference` there may add a name.
  strings.write(file);
  file.append(body.finish());
  return file.finish();
}
