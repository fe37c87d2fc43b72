/*
 * Writes one compiled animation as bytes. writeAnimation goes through the kinds of timelines in a
 * fixed order and hands them to helpers that append to the same SkeletonWriter, so the order of
 * the calls is the file format. Keys with curves share one layout: time, values, then the curve to
 * the next key. Bone, slot and path timelines carry a type byte and may be left out. A new drawing
 * order is first reduced to the slots that moved.
 */
import type { FileAnimation, FileDeform, FileSlotTimelines, Key } from "./SkeletonFile.ts";
import type { SkeletonWriter } from "./SkeletonWriter.ts";

function writeKeys(
  out: SkeletonWriter,
  keys: readonly Key[],
  writeValues: (values: readonly number[]) => void,
): void {
  out.list(keys, (key, index) => {
    out.float(key.time);
    writeValues(key.values);
    // A curve describes the way to the next key, so the last key has none and writes no curve
    // byte.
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

function writeFloatTimelines(out: SkeletonWriter, timelines: readonly (readonly Key[] | undefined)[]): void {
  // The count covers only the timelines present, but the type is the place in the full array. A
  // bone with only scale writes count 1 and type 2, so callers must keep undefined entries in
  // place.
  out.varint(timelines.filter((keys) => keys !== undefined).length);
  timelines.forEach((keys, type) => {
    if (!keys) return;
    out.byte(type);
    writeKeys(out, keys, (values) => out.floats(values));
  });
}

function writeSlot(out: SkeletonWriter, { slot, attachment, colour, twoColours }: FileSlotTimelines): void {
  out.varint(slot);
  out.varint([attachment, colour, twoColours].filter((keys) => keys !== undefined).length);
  if (attachment) {
    out.byte(0);
    out.list(attachment, ({ time, name }) => {
      out.float(time);
      out.name(name);
    });
  }
  [colour, twoColours].forEach((keys, index) => {
    if (!keys) return;
    // Type 0 is the attachment above, so colour gets 1 and twoColours 2.
    out.byte(index + 1);
    writeKeys(out, keys, (values) => {
      for (const value of values) out.int(value);
    });
  });
}

const writeDeforms = (out: SkeletonWriter, deforms: readonly FileDeform[]) =>
  out.groups(
    deforms,
    ({ skin }) => skin,
    (ofSkin) =>
      out.groups(
        ofSkin,
        ({ slot }) => slot,
        (ofSlot) =>
          out.list(ofSlot, ({ attachment, keys }) => {
            out.name(attachment);
            writeKeys(out, keys, (values) => writeOffsets(out, values));
          }),
      ),
  );

/** Writes only the range of offsets that differ from 0. */
function writeOffsets(out: SkeletonWriter, values: readonly number[]): void {
  // For 0, 0, 3, 0, 4, 0 this writes count 3, start 2 and the values 3, 0, 4. If there is nothing
  // but zeros, the count 0 stands alone, without a start.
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
 * Returns the slots that a new drawing order has moved, with the distance of each. The game fills the other places with
 * the remaining slots in their old order. So those must be in rising order, and there should be as many as possible.
 */
export function movedSlots(order: readonly number[]): { slot: number; offset: number }[] {
  // Each entry holds the length of the longest rising row that ends at this place, and the place
  // before it in that row, or -1. For 1, 2, 3, 0 the lengths are 1, 2, 3, 1; walking back from
  // place 2 keeps places 2, 1 and 0, so only slot 0 moves, by 3 - 0 = 3.
  const best: { length: number; before: number }[] = [];
  let last = -1;
  order.forEach((slot, place) => {
    let entry = { length: 1, before: -1 };
    for (let earlier = 0; earlier < place; earlier++) {
      const row = best[earlier];
      if (row && (order[earlier] ?? 0) < slot && row.length >= entry.length)
        entry = { length: row.length + 1, before: earlier };
    }
    best.push(entry);
    if (entry.length > (best[last]?.length ?? 0)) last = place;
  });
  const staying = new Set<number>();
  for (let place = last; place >= 0; place = best[place]?.before ?? -1) staying.add(place);
  return order
    .map((slot, place) => ({ slot, offset: place - slot, place }))
    .filter(({ place }) => !staying.has(place))
    .map(({ slot, offset }) => ({ slot, offset }))
    .sort((a, b) => a.slot - b.slot);
}

export function writeAnimation(out: SkeletonWriter, animation: FileAnimation): void {
  out.string(animation.name);
  out.list(animation.slots, (timelines) => writeSlot(out, timelines));
  out.list(animation.bones, ({ bone, rotate, translate, scale, shear }) => {
    out.varint(bone);
    writeFloatTimelines(out, [rotate, translate, scale, shear]);
  });
  out.list(animation.ik, ({ constraint, keys }) => {
    out.varint(constraint);
    writeKeys(out, keys, ([mix = 1, softness = 0, bend = 1, compress = 0, stretch = 0]) => {
      out.floats([mix, softness]);
      out.byte(bend);
      out.bool(compress !== 0);
      out.bool(stretch !== 0);
    });
  });
  out.list(animation.transforms, ({ constraint, keys }) => {
    out.varint(constraint);
    writeKeys(out, keys, (values) => out.floats(values));
  });
  out.list(animation.paths, ({ constraint, position, spacing, mix }) => {
    out.varint(constraint);
    writeFloatTimelines(out, [position, spacing, mix]);
  });
  writeDeforms(out, animation.deforms);
  out.list(animation.drawOrder, ({ time, slots }) => {
    out.float(time);
    // Null, the setup order, is written as an empty list, just like an order in which nothing
    // moved.
    out.list(slots ? movedSlots(slots) : [], ({ slot, offset }) => out.varints([slot, offset]));
  });
  out.list(animation.events, ({ time, event, int, float, text }) => {
    out.float(time);
    out.varint(event);
    out.signedVarint(int);
    out.float(float);
    out.bool(text !== null);
    if (text !== null) out.string(text);
  });
}
