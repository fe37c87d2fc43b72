import { bool, float, forgiving, joined } from "../platform/files/looseShapes.ts";
import { entries, list, optional, record, type Shape, type Shaped, text } from "../platform/files/shapes.ts";

/** "40_80": drawn anew for each picture. */
const range: Shape<readonly number[]> = joined("_", float, 2, 2);
const numbers: Shape<readonly number[]> = joined(",", float);

/** Who tries out a set goes on without the value that he got wrong. */
const setting = <T>(shape: Shape<T>, fallback: T): Shape<T> => forgiving(optional(shape, fallback), fallback);

const settings = record({
  /** Degrees. */
  rotation: setting(range, [0, 0]),
  /** Red, green, blue and alpha up to 255. */
  tintColor: setting(numbers, [255, 255, 255, 255]),
  /** Parts of names: colliders that have one stay bare. */
  ignoredCollider: setting(joined(",", text), []),
  /** In hundredths. */
  positionOffset: setting(numbers, [0, 0]),
  /** In hundredths. */
  scale: setting(range, [100, 100]),
  /** Pictures in one place. */
  amount: setting(range, [1, 1]),
  /** Between two places. */
  Distance: setting(range, [40, 40]),
  /** Places in a row, and how many stay free behind them. */
  attachInGroups: setting(joined("-", float, 2, 2), [1, 0]),
  drawOrder: setting(range, [0, 0]),
  /** On the ground; otherwise up its sides. */
  aboveTerrain: setting(bool, false),
  /** Stands there with its foot, not with its middle. */
  attachFromBottom: setting(bool, false),
  ignoreTerrainRotation: setting(bool, false),
});

export type DecoratorSettings = Shaped<typeof settings>;

/** Sets of pictures, each with the rules by which it is strewn over a map. */
export const decoratorSets = entries(record({ images: list(text, 1), settings }));
