/*
 * Turns the lands and joins into image files: a tile for each land, a seam for each border and the
 * gate. Tiles and seams stay untrimmed, because maps lay them edge to edge and count on their full
 * size.
 */
import { sprite } from "../../paint/picture.ts";
import { image } from "../../workshop.ts";
import { canyon } from "./canyon.ts";
import { farm } from "./farm.ts";
import { beach, cliff, floes, gate, type Join, paintSeam, SEAM, snowLine } from "./joins.ts";
import { type Land, paintLand, stand, TILE } from "./Land.ts";
import { sea } from "./sea.ts";
import { snow } from "./snow.ts";

/** One tile of a land. Maps put tiles above each other, and use copies of these pictures. */
const tileOf = (land: Land) =>
  image(
    `shared/lands/${land.name}.png`,
    sprite({ ...TILE, anchor: [0, 0], finish: null, untrimmed: true }, (brush) => paintLand(brush, land)),
  );

export const seaTile = tileOf(sea);
export const farmTile = tileOf(farm);
export const canyonTile = tileOf(canyon);
export const snowTile = tileOf(snow);

/** The picture that covers the edge between two lands. */
const seamOf = (join: Join, below: Land, above: Land) =>
  image(
    `shared/lands/${join.name}.png`,
    sprite(
      {
        width: TILE.width,
        height: SEAM.above + SEAM.below,
        anchor: [0, SEAM.above],
        finish: null,
        untrimmed: true,
      },
      (brush) => paintSeam(brush, join, below, above),
    ),
  );

/**
 * The land below comes first, then the one above. The four seams form a ring, from the sea over
 * farm, canyon and snow back to the sea, so the lands can repeat without a bare edge.
 */
export const seaToFarm = seamOf(beach, sea, farm);
export const farmToCanyon = seamOf(cliff, farm, canyon);
export const canyonToSnow = seamOf(snowLine, canyon, snow);
export const snowToSea = seamOf(floes, snow, sea);

/**
 * `at` comes after the spread and replaces the gate's own place, so that it stands on the anchor
 * of its picture.
 */
export const gatePicture = image(
  "shared/lands/gate.png",
  sprite({ width: 190, height: 100, anchor: [80, 80], density: 1, finish: null, untrimmed: true }, (brush) =>
    stand(brush, { ...gate, at: [0, 0] }),
  ),
);
