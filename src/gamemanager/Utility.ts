import * as angles from "./utility/angles.ts";
import * as arrays from "./utility/arrays.ts";
import * as numbers from "./utility/numbers.ts";
import * as polygons from "./utility/polygons.ts";
import * as screenMapping from "./utility/screenMapping.ts";
import * as texts from "./utility/texts.ts";
import * as vertexOrder from "./utility/vertexOrder.ts";

/** The engine's small helper functions. Each group has its own file in the folder `utility`. */
export const Utility = {
  ...numbers,
  ...angles,
  ...arrays,
  ...polygons,
  ...vertexOrder,
  ...texts,
  ...screenMapping,
};
