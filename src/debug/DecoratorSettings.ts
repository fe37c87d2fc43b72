import { bool, float, joined } from "../platform/files/looseShapes.ts";
import { entries, list, optional, record, type Shape, type Shaped, text } from "../platform/files/shapes.ts";

/** "40_80": drawn anew for each picture. */
const range: Shape<readonly number[]> = joined("_", float, 2, 2);
const numbers: Shape<readonly number[]> = joined(",", float);

const settings = record({
  /** Degrees. */
  rotation: optional(range, [0, 0] as const),
  /** Red, green, blue and alpha up to 255. */
  tintColor: optional(numbers, [255, 255, 255, 255] as const),
  /** Parts of names: colliders that have one stay bare. */
  ignoredCollider: optional(joined(",", text), []),
  /** In hundredths. */
  positionOffset: optional(numbers, [0, 0] as const),
  /** In hundredths. */
  scale: optional(range, [100, 100] as const),
  /** Pictures in one place. */
  amount: optional(range, [1, 1] as const),
  /** Between two places. */
  Distance: optional(range, [40, 40] as const),
  /** Places in a row, and how many stay free behind them. */
  attachInGroups: optional(joined("-", float, 2, 2), [1, 0] as const),
  drawOrder: optional(range, [0, 0] as const),
  /** On the ground; otherwise up its sides. */
  aboveTerrain: optional(bool, false),
  /** Stands there with its foot, not with its middle. */
  attachFromBottom: optional(bool, false),
  ignoreTerrainRotation: optional(bool, false),
});

export type DecoratorSettings = Shaped<typeof settings>;

/** Sets of pictures, each with the rules by which it is strewn over a map. */
export const decoratorSets = entries(record({ images: list(text, 1), settings }));
