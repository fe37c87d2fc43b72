import { COUNT, PLATE } from "./countPlace.ts";
import { Glass } from "./Glass.ts";

/** For the plate behind a number. Bosses are seen through it, and what is written on it can always be read. */
export const makePlateGlass = () =>
  new Glass(COUNT.x - PLATE.width, COUNT.y - PLATE.height, 2 * PLATE.width, 2 * PLATE.height);
