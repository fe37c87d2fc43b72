import { TILE } from "../flight/lands/Land.ts";
import { cloudShade, overcast } from "../flight/lands/overhead.ts";
import { along, item, random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import type { LandName } from "./journey.ts";
import { image, type Things, texture } from "./mapWorkshop.ts";

/**
 * The clouds are high above the planes, so they pass one and a half times as fast as the land, and lie farther apart by
 * the same factor.
 */
const DEPTH = 500;
const SPREAD = 1 + DEPTH / 1000;
const SHADE_DEPTH = -8;
const MIDDLE = 640;

const FRAME = { width: 430, height: 260, finish: null };

const SKY = [3, 8, 14].map((seed) => ({
  cloud: texture(
    `cloud${seed}`,
    sprite(FRAME, (brush) => overcast(brush, 0, 0, 380, seed)),
  ),
  shade: texture(
    `cloudShade${seed}`,
    sprite(FRAME, (brush) => cloudShade(brush, 0, 0, 380, seed)),
  ),
}));

/** Toys that come in at the edge of the screen can be seen through the clouds. */
const AIRY = [1, 1, 1, 0.72] as const;

/**
 * Clouds along the edges of the screen, with their shadows on the land. The middle stays free for the planes. Over the
 * snow there are only shadows, because planes and shots would be hard to see against the clouds.
 */
export function clouds(
  lands: readonly LandName[],
  { seed = 1, bottom = lands.length * TILE.height } = {},
): Things {
  const height = lands.length * TILE.height;
  const next = random(seed);
  return along(Math.round(height / 620), (share, index) => {
    const { cloud, shade } = item(SKY, index);
    const inwards = next() * 110 - 90;
    const x = index % 2 === 0 ? inwards : 1280 - inwards;
    const y = bottom - share * height;
    const land = lands[Math.floor((bottom - y) / TILE.height)];
    return [
      image(shade, [x + 150, y + 100, SHADE_DEPTH]),
      land === "snow" ? [] : image(cloud, [MIDDLE + (x - MIDDLE) / SPREAD, y, DEPTH], { tintColor: AIRY }),
    ];
  });
}
