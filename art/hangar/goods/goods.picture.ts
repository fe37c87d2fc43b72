// The pictures of all goods, for the shop. Launchers lie flat, because the game turns them.
import { sprite } from "../../paint/picture.ts";
import { image } from "../../workshop.ts";
import { GOODS, type GoodId } from "./goods.ts";

/** Long things are shown smaller, because the edge of their picture would cut them off. */
const SIZES: Partial<Record<GoodId, number>> = {
  smg1: 0.89,
  laserGun: 0.9,
  fireGun: 0.82,
  airstrikeX3: 0.86,
  energyDrink: 0.96,
};

export const storeItems = Object.entries(GOODS).map(([id, { draw }]) =>
  image(
    `Images/GUI/storeItemAssets/images/${id}.png`,
    sprite({ width: 200, height: 200, unit: 1.65, untrimmed: true, finish: { contour: 1.7 } }, (brush) =>
      brush.at(0, 0, 0, SIZES[id as GoodId] ?? 1, () => draw(brush)),
    ),
  ),
);
