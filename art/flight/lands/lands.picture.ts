import { sprite } from "../../paint/picture.ts";
import { image } from "../../workshop.ts";
import { paintLand, TILE } from "./Land.ts";
import { sea } from "./sea.ts";

/** One tile of each land. */
export const lands = [sea].map((land) =>
  image(
    `maps/episode1/prologue/gameData/${land.name}.png`,
    sprite({ ...TILE, anchor: [0, 0], finish: null, untrimmed: true }, (brush) => paintLand(brush, land)),
  ),
);
