import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Settings } from "../../platform/files/Settings.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { Color } from "../../skeletal/Color.ts";
import { Point } from "../geometry/Point.ts";
import type { GameFont } from "../text/GameFont.ts";

/** Left, top, right and bottom edge, measured from the object's position. */
export type EdgeOffsets = readonly [number, number, number, number];

/** Red, green, blue and alpha from 0 to 1. */
export type Tint = readonly number[];

/** One textured surface of an object that is drawn as polygons. */
export interface MapMesh {
  /** x, y and z, measured from the object's position. */
  readonly vertices: readonly (readonly number[])[];
  readonly triangles: readonly number[];
  readonly uvs: readonly (readonly number[])[];
  readonly texture: Bitmap | null;
  /** One tint for the whole mesh, or one for each vertex. Empty if the object's own tint is used. */
  readonly tints: readonly Tint[];
}

/** The description of one object, from a level or made by code. */
export class EntityMapInfo {
  private static nextNumber = 1;
  /** Tells descriptions without a record apart in log messages. */
  private readonly number = EntityMapInfo.nextNumber++;
  name = "";
  /** The type of the record, in capitals. */
  type = "";
  /** The map file of the record. Its images and fonts are in the same folder. */
  mapPath = "";
  readonly position = new Point();
  /** In degrees. Only z turns the object on the screen. */
  readonly rotation = new Point();
  /** A negative x makes the object face left. */
  readonly scale = new Point(1, 1, 1);
  readonly tintColor = new Color();
  readonly attributes = new DictionaryKeyValue<string, string>();
  bounds: EdgeOffsets | null = null;
  isGUIEntity = false;
  /** One texture for each name in the record, or one for each mesh. Null if an image can't be loaded. */
  textures: readonly (Bitmap | null)[] = [];
  font: GameFont | null = null;
  /** The folder with the skeleton of an animated object. */
  animationPath = "";
  meshes: readonly MapMesh[] = [];
  /** The record as written in the map file, or null if the description was made by code. */
  entry: DictionaryKeyValue<string, string> | null = null;

  /** Makes a new description with the values of another one. */
  static copyOf(other: EntityMapInfo): EntityMapInfo {
    const copy = new EntityMapInfo();
    copy.name = other.name;
    copy.position.setPoint(other.position);
    copy.rotation.setPoint(other.rotation);
    copy.scale.setPoint(other.scale);
    copy.tintColor.setColor(other.tintColor);
    copy.bounds = other.bounds;
    other.attributes.forEach((value, key) => {
      copy.attributes.put(key, value);
    });
    return copy;
  }

  has(attribute: string): boolean {
    return this.attributes.containsKey(attribute);
  }

  /** Returns a readable form for log messages. */
  toString(): string {
    const { entry } = this;
    if (!entry) return `EntityMapInfo@${this.number.toString(16)}`;
    return `{${entry
      .keys()
      .map((key) => `${key}=${entry.get(key)}`)
      .join(", ")}}`;
  }

  /** Reads settings. Those of the record come before those that all objects of its kind share. */
  read<T extends object>(
    settings: Settings<T>,
    kindFile: DictionaryKeyValue<string, string> | null = null,
  ): T {
    return settings.read(this.name, this.attributes, kindFile);
  }
}
