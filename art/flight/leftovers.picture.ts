import { sprite } from "../paint/picture.ts";
import { image } from "../workshop.ts";
import { CLOCKWORK } from "./debris.ts";

/** What lies about for a while where a toy has come apart. */
export const leftovers = Object.entries(CLOCKWORK).map(([name, { room, paint }]) =>
  image(`Images/Sprites/permanence/${name}.png`, sprite({ width: room, height: room }, paint)),
);
