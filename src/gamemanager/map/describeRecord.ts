/*
 * Translates the texts of a map record into an `EntityMapInfo`, from which objects are made. The
 * three exported `init` functions share `describe`, which reads name, place, bounds, attributes
 * and tint, and then add what their form needs: textures and a font, the path of an animation, or
 * meshes. A missing required value throws, and the caller has to deal with that. The small readers
 * below split nested lists from the outside in: meshes first, then tuples, then numbers.
 */
import { type EdgeOffsets, EntityMapInfo, type MapMesh, type Tint } from "../entity/EntityMapInfo.ts";
import type { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import type { MapResources } from "./MapResources.ts";
import type { MapRecord } from "./mapText.ts";

const WHITE: Tint = [1, 1, 1, 1];

/** Describes a plain object. Throws if the record has no position. */
export function initFromEntry(resources: MapResources, record: MapRecord): EntityMapInfo {
  const info = describe(record);
  info.type = (record.get("type") ?? "").trim().toUpperCase();
  info.textures = loadTextures(resources, record);
  const font = record.get("font");
  if (font !== null) info.font = resources.getFont(font, info.mapPath);
  return info;
}

/** Describes an object with a skeleton. */
export function initFromAnimatedEntry(record: MapRecord): EntityMapInfo {
  const info = describe(record);
  // The attribute wins over the record's texture, which is the fallback.
  info.animationPath = info.attributes.getOrDefault(
    "attached_skeleton_animation_path",
    record.get("texture") ?? "",
  );
  return info;
}

/** Describes an object that consists of textured polygons. */
export function initMeshFromEntry(resources: MapResources, record: MapRecord): EntityMapInfo {
  const info = describe(record);
  // Whatever rotation and scale `describe` has read is overwritten, so these fields of the record
  // have no effect on meshes.
  info.rotation.setZero();
  info.scale.setXYZ(1, 1, 1);
  // Must come before `readMeshes`, which picks each mesh's texture from `info.textures`.
  info.textures = loadTextures(resources, record);
  info.meshes = readMeshes(info, record);
  return info;
}

function describe(record: MapRecord): EntityMapInfo {
  const info = new EntityMapInfo();
  info.entry = record;
  info.name = record.get("name") ?? "";
  info.mapPath = record.get("mapPath") ?? "";
  info.isGUIEntity = record.containsKey("isGUIEntity");
  setPoint(info.position, requireValue(record, "position"));
  setPoint(info.rotation, record.get("rotation"));
  setPoint(info.scale, record.get("scale"));
  const bounds = record.get("bounds");
  if (bounds !== null) info.bounds = readBounds(bounds);
  for (const [key, value] of readAttributes(record)) info.attributes.put(key, value);
  const tint = info.attributes.get("tintColor");
  // A tint that is a list of colours belongs to the meshes, and the object as a whole then stays
  // white. Numbers missing from a plain tint count as 1.
  const [red = 1, green = 1, blue = 1, alpha = 1] = isPlainTint(tint) ? Utility.parseFloatArray(tint) : WHITE;
  info.tintColor.set(red, green, blue, alpha);
  return info;
}

/**
 * Without a text the point keeps the value it was created with. Numbers missing at the end become
 * 0, so "(5,7)" sets z to 0.
 */
function setPoint(point: Point, text: string | null): void {
  if (text === null) return;
  const [x = 0, y = 0, z = 0] = Utility.parseFloatArray(text);
  point.setXYZ(x, y, z);
}

function readBounds(text: string): EdgeOffsets {
  const [left = 0, top = 0, right = 0, bottom = 0] = Utility.parseFloatArray(text);
  return [left, top, right, bottom];
}

/** Reads "key=value;key=value;" and ignores everything that isn't a pair. */
export function readAttributes(record: MapRecord): [key: string, value: string][] {
  const pairs = Utility.parseKeyValuePairs((record.get("attributes") ?? "").split(";"), "=");
  return pairs.keys().map((key) => [key, pairs.get(key) ?? ""]);
}

/** True for decorations that move, which have classes of their own. */
export const isMoving = ({ attributes }: EntityMapInfo): boolean =>
  attributes.getOrDefault("subType", "").toLowerCase() === "moving";

export function requireValue(record: MapRecord, key: string): string {
  const value = record.get(key);
  if (value === null) throw new Error(`The record has no "${key}".`);
  return value;
}

function loadTextures(resources: MapResources, record: MapRecord): EntityMapInfo["textures"] {
  const mapPath = record.get("mapPath") ?? "";
  // Empty names are dropped, so a record without a texture gives an empty list and not a request
  // for "".
  const names = (record.get("texture") ?? "").split(",").filter((name) => name.trim() !== "");
  return names.map((name) => resources.getTexture(name.trim(), mapPath));
}

// Meshes.

function readMeshes(info: EntityMapInfo, record: MapRecord): MapMesh[] {
  const vertices = splitMeshes(requireValue(record, "vertices")).map(splitTuples);
  const uvs = splitMeshes(requireValue(record, "uvs")).map(splitTuples);
  const triangles = Utility.parseIntArray(
    requireValue(record, "triangles")
      .split(",")
      .map((index) => index.trim()),
  );
  // A plain tint is already in `info.tintColor`, so the meshes get lists of their own only when
  // the text holds several colours.
  const tint = info.attributes.get("tintColor");
  const tints = isPlainTint(tint) || tint === null ? [] : splitMeshes(tint).map(splitTuples);
  // Counts the indices handed out so far. Meshes with 4 and 3 corners take indices 0 to 5 and 6 to
  // 8 of the common list. This works only in the order of the file, which is why sorting waits
  // until the end. A single mesh gets the whole list, whatever its number of corners.
  let used = 0;
  const meshes = vertices.map((points, mesh) => {
    const first = used;
    // A shape with n corners consists of n - 2 triangles.
    used += 3 * (points.length - 2);
    return {
      vertices: points,
      triangles: vertices.length === 1 ? triangles : triangles.slice(first, used),
      uvs: uvs[mesh] ?? [],
      texture: (info.textures.length > 1 ? info.textures[mesh] : info.textures[0]) ?? null,
      tints: tints[mesh] ?? [],
    };
  });
  // Smaller depths come first. The sort is stable, so meshes of equal depth keep the order of the
  // file.
  return meshes.sort((a, b) => depth(a) - depth(b));
}

/**
 * The z of the first corner stands for the whole mesh; a mesh without one counts as depth 0.
 */
const depth = (mesh: MapMesh): number => mesh.vertices[0]?.[2] ?? 0;

/**
 * A text without an opening bracket is a single mesh. Otherwise the first piece keeps its "[" and
 * the last its "]", which are left to the number parser.
 */
export function splitMeshes(text: string): string[] {
  return text.startsWith("[") ? text.split("],[") : [text];
}

/** Reads a text such as "(1,2),(3,4)". */
export function splitTuples(text: string): number[][] {
  return Utility.parseFloatArrays(text.split("),("));
}

/**
 * "1,0,0,1" and "(1,0,0,1)" are plain; "[(1,0,0,1)]" and "(1,0,0,1),(0,1,0,1)" are lists.
 */
function isPlainTint(tint: string | null): tint is string {
  return tint !== null && !tint.startsWith("[") && !tint.includes("),(");
}
