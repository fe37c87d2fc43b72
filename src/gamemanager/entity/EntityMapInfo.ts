import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Settings } from "../../platform/files/Settings.ts";
import { Color } from "../../skeletal/Color.ts";
import { Point } from "../geometry/Point.ts";

/** Left, top, right and bottom, measured from the object's position. */
export type EdgeOffsets = readonly [number, number, number, number];

/** The description that a level or the code gives of one object. */
export class EntityMapInfo {
  name = "";
  readonly position = new Point();
  /** Degrees; only z turns the picture. */
  readonly rotation = new Point();
  /** A negative x means that the object looks to the left. */
  readonly scale = new Point(1, 1, 1);
  readonly tintColor = new Color();
  readonly attributes = new DictionaryKeyValue<string, string>();
  bounds: EdgeOffsets | null = null;
  isGUIEntity = false;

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

  /** The record's own settings come before those that its kind has in common. */
  read<T extends object>(
    settings: Settings<T>,
    kindFile: DictionaryKeyValue<string, string> | null = null,
  ): T {
    return settings.read(this.name, this.attributes, kindFile);
  }
}
