// Every good as the shop asks for it. Launchers lie flat: the game turns them.
import { sprite } from "../paint/picture.ts";
import { image } from "../workshop.ts";
import { GOODS } from "./goods.ts";

/** Those of the race's garage are painted there. */
const sold = Object.entries(GOODS).filter(([id]) => !id.includes(" "));

export const storeItems = sold.map(([id, { draw }]) =>
  image(
    `Images/GUI/storeItemAssets/images/${id}.png`,
    sprite({ width: 200, height: 200, unit: 1.7, untrimmed: true, finish: { contour: 1.7 } }, draw),
  ),
);
