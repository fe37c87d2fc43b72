/*
 * Turns a compiled skeleton into the bytes of the binary file. Everything after the head goes into
 * a body first; the names used on the way are collected by its writer and put in front of it at
 * the end. Bones, slots, constraints, skins, events and animations follow each other in a fixed
 * order and refer to each other by number, so neither the order of the calls nor that of the lists
 * may change alone.
 */
import { ByteWriter } from "./ByteWriter.ts";
import type {
  FileAttachment,
  FileBone,
  FileConstraint,
  FileSkin,
  FileSkinEntry,
  SkeletonFile,
  Vertices,
} from "./SkeletonFile.ts";
import { SkeletonWriter } from "./SkeletonWriter.ts";
import { writeAnimation } from "./writeAnimation.ts";

/**
 * Only the first entry is looked at, so the two forms can't be mixed in one list. An empty list
 * counts as plain.
 */
const isWeighted = (vertices: Vertices): vertices is Exclude<Vertices, readonly number[]> =>
  typeof vertices[0] === "object";

/**
 * Plain vertices are flat x, y pairs, so 8 numbers are 4 vertices; weighted ones have one entry
 * for each vertex.
 */
const vertexCount = (vertices: Vertices) => (isWeighted(vertices) ? vertices.length : vertices.length / 2);

/**
 * The number of vertices isn't written here. Each caller has to write vertexCount before, or a
 * reader couldn't tell where the vertices end.
 */
function writeVertices(out: SkeletonWriter, vertices: Vertices): void {
  const weighted = isWeighted(vertices);
  out.bool(weighted);
  if (!weighted) {
    out.floats(vertices);
    return;
  }
  for (const pulls of vertices)
    out.list(pulls, ({ bone, x, y, weight }) => {
      out.varint(bone);
      out.floats([x, y, weight]);
    });
}

function writeAttachment(out: SkeletonWriter, attachment: FileAttachment): void {
  // The entry's own name has just been written by writeEntries, so the attachment gives no second
  // one.
  out.name(null);
  switch (attachment.kind) {
    case "region":
      out.byte(0);
      out.name(attachment.region);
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
      out.name(attachment.region);
      out.int(attachment.colour);
      out.varint(vertexCount(attachment.vertices));
      // The uvs have no count of their own either; their number follows from the vertex count just
      // before.
      out.floats(attachment.uvs);
      out.list(attachment.triangles, (corner) => out.short(corner));
      writeVertices(out, attachment.vertices);
      out.varint(attachment.hull);
      break;
    case "linkedMesh":
      out.byte(3);
      out.name(attachment.region);
      out.int(attachment.colour);
      out.name(attachment.skin);
      out.name(attachment.parent);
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

const writeEntries = (out: SkeletonWriter, entries: readonly FileSkinEntry[]) =>
  out.groups(
    entries,
    ({ slot }) => slot,
    (ofSlot) =>
      out.list(ofSlot, ({ name, attachment }) => {
        out.name(name);
        writeAttachment(out, attachment);
      }),
  );

function writeBone(out: SkeletonWriter, bone: FileBone, isRoot: boolean): void {
  out.string(bone.name);
  // The root has no parent to write. writeSkeleton takes the bone at index 0 as the root, so it
  // must come first in the list.
  if (!isRoot) out.varint(bone.parent);
  out.floats([
    bone.rotation,
    bone.x,
    bone.y,
    bone.scaleX,
    bone.scaleY,
    bone.shearX,
    bone.shearY,
    bone.length,
  ]);
  out.varint(bone.transformMode ?? 0);
  out.bool(false);
}

/**
 * Writes the head shared by the three kinds of constraint; it has to come before the fields of the
 * kind itself.
 */
function writeConstraint(out: SkeletonWriter, { name, order, bones }: FileConstraint): void {
  out.string(name);
  out.varint(order);
  out.bool(false);
  out.list(bones, (bone) => out.varint(bone));
}

function writeConstraints(out: SkeletonWriter, { ik, transforms, paths }: SkeletonFile): void {
  out.list(ik, (constraint) => {
    writeConstraint(out, constraint);
    out.varint(constraint.target);
    out.floats([constraint.mix, constraint.softness]);
    out.byte(constraint.bend);
    for (const flag of [constraint.compress, constraint.stretch, constraint.uniform]) out.bool(flag);
  });
  out.list(transforms, (transform) => {
    writeConstraint(out, transform);
    out.varint(transform.target);
    out.bool(transform.local);
    out.bool(transform.relative);
    out.floats(transform.offsets);
    out.floats(transform.mixes);
  });
  out.list(paths, (path) => {
    writeConstraint(out, path);
    out.varints([path.targetSlot, path.positionMode, path.spacingMode, path.rotateMode]);
    out.floats([path.offsetRotation, path.position, path.spacing, path.rotateMix, path.translateMix]);
  });
}

function writeSkin(out: SkeletonWriter, { name, bones, ik, transforms, paths, entries }: FileSkin): void {
  out.name(name);
  for (const numbers of [bones, ik, transforms, paths]) out.list(numbers, (number) => out.varint(number));
  writeEntries(out, entries);
}

/** Returns the bytes of "skeleton.skel". */
export function writeSkeleton(skeleton: SkeletonFile): Uint8Array {
  const body = new SkeletonWriter();
  body.list(skeleton.bones, (bone, index) => writeBone(body, bone, index === 0));
  body.list(skeleton.slots, (slot) => {
    body.string(slot.name);
    body.varint(slot.bone);
    body.int(slot.colour);
    body.int(slot.dark ?? -1);
    body.name(slot.attachment);
    body.varint(slot.blend);
  });
  writeConstraints(body, skeleton);
  // These entries belong to no named skin, so unlike those in writeSkin they have neither a name
  // nor lists of bones and constraints in front.
  writeEntries(body, skeleton.entries);
  body.list(skeleton.skins, (skin) => writeSkin(body, skin));
  body.list(skeleton.events, ({ name, int, float, text }) => {
    body.name(name);
    body.signedVarint(int);
    body.float(float);
    body.string(text);
    body.string(null);
  });
  body.list(skeleton.animations, (animation) => writeAnimation(body, animation));

  const file = new ByteWriter();
  file.string("");
  file.string("");
  file.floats([0, 0, 0, 0]);
  file.bool(false);
  // The names must stand before the body but are known only once the body is complete, animations
  // included. Hence the two writers, and hence writeNames comes after the last call that adds a
  // name.
  body.writeNames(file);
  file.append(body.finish());
  return file.finish();
}
