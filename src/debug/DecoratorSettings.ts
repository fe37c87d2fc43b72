import { bool, float, forgiving, joined } from "../platform/files/looseShapes.ts";
import { entries, list, optional, record, type Shape, type Shaped, text } from "../platform/files/shapes.ts";

/** Two values like "40_80". Each picture gets a random value between them. */
const range: Shape<readonly number[]> = joined("_", float, 2, 2);
const numbers: Shape<readonly number[]> = joined(",", float);

/** A setting with a wrong value takes its fallback, so that the rest of the set can be tried out. */
const setting = <T>(shape: Shape<T>, fallback: T): Shape<T> => forgiving(optional(shape, fallback), fallback);

const settings = record({
  /** Degrees. */
  rotation: setting(range, [0, 0]),
  /** Red, green, blue and alpha, up to 255. */
  tintColor: setting(numbers, [255, 255, 255, 255]),
  /** Parts of names. Colliders whose name contains one stay bare. */
  ignoredCollider: setting(joined(",", text), []),
  /** In hundredths of a pixel. */
  positionOffset: setting(numbers, [0, 0]),
  /** In hundredths. */
  scale: setting(range, [100, 100]),
  /** How many pictures share a place. */
  amount: setting(range, [1, 1]),
  /** The distance between two places. */
  Distance: setting(range, [40, 40]),
  /** How many places in a row get pictures, and how many stay free after them. */
  attachInGroups: setting(joined("-", float, 2, 2), [1, 0]),
  drawOrder: setting(range, [0, 0]),
  /** True for the top of the ground, false for its sides. */
  aboveTerrain: setting(bool, false),
  /** True if the picture stands on the place with its foot instead of its middle. */
  attachFromBottom: setting(bool, false),
  ignoreTerrainRotation: setting(bool, false),
});

export type DecoratorSettings = Shaped<typeof settings>;

/** Sets of pictures, each with the rules for strewing it over a map. */
export const decoratorSets = entries(record({ images: list(text, 1), settings }));
