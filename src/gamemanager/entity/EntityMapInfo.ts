import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Settings } from "../../platform/files/Settings.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { Color } from "../../skeletal/Color.ts";
import { Point } from "../geometry/Point.ts";
import type { GameFont } from "../text/GameFont.ts";

/** Left, top, right and bottom, measured from the object's position. */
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
  /** One for the whole mesh, or one for each vertex; none where the object's own tint counts. */
  readonly tints: readonly Tint[];
}

/** The description that a level or the code gives of one object. */
export class EntityMapInfo {
  private static nextNumber = 1;
  /** Tells those apart that the code has made. */
  private readonly number = EntityMapInfo.nextNumber++;
  name = "";
  /** Kind of record, in capitals. */
  type = "";
  /** The map file that the description comes from: pictures and fonts lie beside it. */
  mapPath = "";
  readonly position = new Point();
  /** Degrees; only z turns the picture. */
  readonly rotation = new Point();
  /** A negative x means that the object looks to the left. */
  readonly scale = new Point(1, 1, 1);
  readonly tintColor = new Color();
  readonly attributes = new DictionaryKeyValue<string, string>();
  bounds: EdgeOffsets | null = null;
  isGUIEntity = false;
  /** One for each name in the record, or one for each mesh. Null stands for a picture that can't be loaded. */
  textures: readonly (Bitmap | null)[] = [];
  font: GameFont | null = null;
  /** Folder of the skeleton of an animated object. */
  animationPath = "";
  meshes: readonly MapMesh[] = [];
  /** The record as it stands in the file; null for a description that the code made. */
  entry: DictionaryKeyValue<string, string> | null = null;

  /** A description of its own that starts out like another one. */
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

  /** For messages. */
  toString(): string {
    const { entry } = this;
    if (!entry) return `EntityMapInfo@${this.number.toString(16)}`;
    return `{${entry
      .keys()
      .map((key) => `${key}=${entry.get(key)}`)
      .join(", ")}}`;
  }

  /** The record's own settings come before those that its kind has in common. */
  read<T extends object>(
    settings: Settings<T>,
    kindFile: DictionaryKeyValue<string, string> | null = null,
  ): T {
    return settings.read(this.name, this.attributes, kindFile);
  }
}
