import { sprite } from "../../paint/picture.ts";
import { image } from "../../workshop.ts";
import { type Land, paintLand, TILE } from "./Land.ts";
import { sea } from "./sea.ts";

const paintTile = (land: Land) =>
  image(
    `maps/episode1/prologue/gameData/${land.name}.png`,
    sprite({ ...TILE, anchor: [0, 0], finish: null, untrimmed: true }, (brush) => paintLand(brush, land)),
  );

/** One tile of each land; maps lay them one above the other. */
export const seaTile = paintTile(sea);
