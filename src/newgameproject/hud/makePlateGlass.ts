import { COUNT, PLATE } from "./countPlace.ts";
import { Glass } from "./Glass.ts";

/** Makes the plate behind a number transparent while something important is behind it. The number itself stays. */
export const makePlateGlass = () =>
  new Glass(COUNT.x - PLATE.width, COUNT.y - PLATE.height, 2 * PLATE.width, 2 * PLATE.height);
