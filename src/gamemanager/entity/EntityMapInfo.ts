import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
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

  getText(attribute: string, fallback: string): string {
    return this.attributes.get(attribute) ?? fallback;
  }

  isTrue(attribute: string): boolean {
    return this.attributes.get(attribute) === "true";
  }

  getNumber(attribute: string, fallback: number): number {
    const text = this.attributes.get(attribute);
    if (text === null) return fallback;
    const value = Number(text);
    if (text.trim() !== "" && !Number.isNaN(value)) return value;
    Debug.log(`${this.name}: attribute "${attribute}" is not a number: "${text}"`, LogTag.WARNING);
    return fallback;
  }
}
