import { type DriverName, paintFront } from "../cast/frontKart.ts";
import { cloud } from "../paint/clouds.ts";
import { sprite } from "../paint/picture.ts";
import { image } from "../workshop.ts";
import { place } from "./scenery.ts";

const GROUPS: readonly (readonly DriverName[])[] = [
  ["wimbrel"],
  ["bunny", "corgi"],
  ["panda", "pig", "tiger"],
];
const APART = 150;

/** Between the texts of the credits the racers float by on clouds. */
export const passengers = GROUPS.map((names, group) => {
  const width = names.length * APART + 190;
  const frame = { width, height: 230, anchor: [width / 2, 180], finish: null, untrimmed: true } as const;
  return image(
    `Images/GUI/credits/racers${group + 1}.png`,
    sprite(frame, (brush) => {
      cloud(brush, 0, 32, width - 70, { seed: 8 + group, height: 84 / width, peak: 0.5 });
      names.forEach((name, i) => {
        const side = i - (names.length - 1) / 2;
        place(brush, side * APART, 6, 0.64, (own) => paintFront(own, name, { yaw: 0.1 - side * 0.4 }), {
          reach: 290,
        });
      });
    }),
  );
});
