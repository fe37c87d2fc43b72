import { bolt, coil, smallGear } from "../paint/hardware.ts";
import { sprite } from "../paint/picture.ts";
import { image } from "../workshop.ts";

// What lies about for a while where a toy has come apart.

const pieces = {
  bolt: sprite({ width: 44, height: 44 }, (brush) => brush.moved(0, -5, () => bolt(brush, 1.1))),
  cog: sprite({ width: 44, height: 44 }, (brush) => smallGear(brush, 14)),
  spring: sprite({ width: 60, height: 60 }, (brush) => brush.moved(0, 14, () => coil(brush, 8, 28, 4))),
};

export const leftovers = Object.entries(pieces).map(([name, picture]) =>
  image(`Images/Sprites/permanence/${name}.png`, picture),
);
