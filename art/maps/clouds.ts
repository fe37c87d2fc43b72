import { cloud } from "../paint/clouds.ts";
import { along, random } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval, union } from "../paint/shapes.ts";
import { image, type Things, texture } from "./mapWorkshop.ts";

/** High above the planes: clouds pass by half as fast again as the land, and drift apart as much. */
const DEPTH = 500;
const SPREAD = 1 + DEPTH / 1000;
const SHADE_DEPTH = -8;
const MIDDLE = 640;

const cumuli = [3, 8, 14].map((seed) =>
  texture(
    `cloud${seed}`,
    sprite({ width: 430, height: 210, finish: null }, (brush) => cloud(brush, 0, 80, 390, { seed })),
  ),
);
const shade = texture(
  "cloudShade",
  sprite({ width: 430, height: 190, finish: null }, (brush) =>
    brush.soft(
      union(oval(-90, 14, 80, 44), oval(10, -8, 98, 54), oval(110, 18, 72, 38)),
      "#3a1a78",
      0.16,
      12,
    ),
  ),
);

/** Clouds with their shades on the land, along the edges of the screen: its middle belongs to the planes. */
export function clouds(height: number, seed = 1): Things {
  const next = random(seed);
  return along(Math.round(height / 620), (share, index) => {
    const x = index % 2 === 0 ? next() * 130 : 1280 - next() * 130;
    const y = height - share * height;
    return [
      image(shade, [x + 150, y + 110, SHADE_DEPTH]),
      image(cumuli[index % cumuli.length] ?? shade, [MIDDLE + (x - MIDDLE) / SPREAD, y, DEPTH]),
    ];
  });
}
