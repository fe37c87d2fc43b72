// Glitter around things that are sold or won, shown at half size. Rarer things have more of it, in the colour of their
// card's rim.

import { RARITIES, type Rarity } from "../../gui/look.ts";
import { sprite } from "../../paint/picture.ts";
import { star } from "../../paint/shapes.ts";
import { type Animation, type Colour, skeleton } from "../../workshop.ts";

const COUNT = 10;
const LENGTH = 2.4;
const TWINKLE = 0.8;
/** Half the width and height of the oval on which the stars lie. */
const REACH = { x: 186, y: 158 } as const;

const glint = sprite({ width: 120, height: 120, density: 1, finish: null }, (brush) => {
  brush.soft(star(0, 0, 46, 13, 4), "#ffffff", 0.5, 8);
  brush.soft(star(0, 0, 50, 9, 4), "#ffffff");
});

/** Each star lies far from the one before it, so that any number of them surrounds the thing. */
const stars = Array.from({ length: COUNT }, (_, index) => {
  const angle = index * 2.4 - 0.9;
  const size = 0.65 + ((index * 3) % 5) * 0.12;
  return {
    name: `star${index + 1}`,
    x: Math.cos(angle) * REACH.x,
    y: Math.sin(angle) * REACH.y,
    scaleX: size,
    scaleY: size,
  };
});

function twinkling(count: number, colour: Colour): Animation {
  const shown = stars.slice(0, count);
  const start = (index: number) => 0.05 + (index / count) * (LENGTH - TWINKLE - 0.1);
  return {
    length: LENGTH,
    loop: true,
    bones: Object.fromEntries(
      shown.map(({ name }, index) => {
        const from = start(index);
        return [
          name,
          {
            scale: [
              [0, 0, 0],
              [from, 0, 0],
              [from + TWINKLE * 0.4, 1, 1, "out"],
              [from + TWINKLE, 0, 0, "in"],
            ],
            rotate: [
              [0, 0],
              [from, 0],
              [from + TWINKLE, 90, "linear"],
              [LENGTH, 0, "step"],
            ],
          },
        ];
      }),
    ),
    slots: Object.fromEntries(
      shown.map(({ name }) => [name, { show: [[0, name]], colour: [[0, colour]] }] as const),
    ),
  };
}

const ofRarity = (rarity: Rarity) =>
  twinkling(2 + 2 * RARITIES[rarity].stars, RARITIES[rarity].rim as Colour);

export const glitter = skeleton("Images/GUI/storeItemAssets/stars", {
  bones: Object.fromEntries(stars.map(({ name, ...place }) => [name, place])),
  slots: stars.map(({ name }) => ({ name, picture: glint, hidden: true })),
  animations: {
    stars: twinkling(5, "#fff6c8"),
    common: ofRarity("common"),
    rare: ofRarity("rare"),
    epic: ofRarity("epic"),
    legendary: ofRarity("legendary"),
  },
  needs: { animations: ["stars", "common", "rare", "epic", "legendary"] },
});
