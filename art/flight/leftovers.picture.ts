import { sprite } from "../paint/picture.ts";
import { image } from "../workshop.ts";
import { CLOCKWORK } from "./debris.ts";

/** Parts that stay on the ground for a while after a toy has come apart. */
export const leftovers = Object.entries(CLOCKWORK).map(([name, { room, paint }]) =>
  image(`Images/Sprites/permanence/${name}.png`, sprite({ width: room, height: room }, paint)),
);
