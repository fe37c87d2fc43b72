/*
 * Paints one picture of the weather for each area after the first, from sun and a light wind to a
 * storm. `weather` spreads a strength from 0 to 1 over the areas, and `paintWeather` derives the
 * whole scene from that number: colours are mixed by it, clouds grow in number and size, and sun,
 * rain and lightning come and go at thresholds. The random parts start from fixed seeds, so a
 * strength gives the same picture each time.
 */
import type { Texture } from "../../maps/words/assets.ts";
import { type Brush, downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { INK, mix } from "../../paint/colour.ts";
import { along, lerp, random } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { oval, path, plaque, polygon } from "../../paint/shapes.ts";
import { guiPicture } from "../guiPictures.ts";

const SIZE = { width: 224, height: 186 } as const;

/** The stronger the wind, the straighter it stands. */
function windsock(brush: Brush, wind: number): void {
  brush.line(path("M-70 100V-44"), INK, 11);
  brush.line(path("M-70 100V-44"), "#fff3da", 6);
  part(brush, oval(-70, -48, 8), "#ffd23f", 4);
  // The power below 1 lifts the sock early: a wind of 0.25 already brings the droop from 1.15 to
  // about 0.62, where a straight line would give 0.85.
  const droop = lerp(1.15, -0.06, wind ** 0.6);
  brush.at(-64, -34, droop, 1, () => {
    for (const [i, colour] of ["#f5402f", "#fffaf0", "#f5402f", "#fffaf0", "#f5402f"].entries()) {
      // Each piece begins as wide as the last one ended, from 23 at the mouth down to 10 at the
      // tip.
      const [near, far] = [23 - i * 2.6, 23 - (i + 1) * 2.6];
      // A piece reaches 1 into its neighbour, so no gap opens between the colours.
      const [from, to] = [i * 25, (i + 1) * 25 + 1];
      const sway = (x: number) => Math.sin(x / 26) * 5 * wind;
      const corners = [
        [from, sway(from) - near],
        [to, sway(to) - far],
        [to, sway(to) + far],
        [from, sway(from) + near],
      ] as const;
      part(brush, polygon(corners), colour, 7, { line: 2.4 });
    }
  });
}

function rain(brush: Brush, strength: number): void {
  // The generator starts anew in each call and the places don't depend on the strength. Stronger
  // rain therefore keeps the same drops and adds more: 23 at 0.5, 46 at 1.
  const next = random(7);
  for (let drop = 0; drop < 46 * strength; drop++) {
    const [x, y] = [lerp(-120, 130, next()), lerp(-50, 92, next())];
    brush.line(path(`M${x} ${y}l${-7 * strength} 17`), "#cfeaff", 2.6, 0.75);
  }
}

const bolt = (brush: Brush, x: number, size: number) =>
  brush.at(x, -12, 0, size, () =>
    part(brush, path("M8 -34L-18 12H-2L-12 50L22 -2H5L18 -34Z"), "#ffe14d", 7, { line: 2.6 }),
  );

/** From a fresh wind (0) to the middle of the storm (1). */
function paintWeather(brush: Brush, strength: number): void {
  const shape = plaque(0, 0, SIZE.width, SIZE.height, 18);
  const tone = (calm: string, wild: string) => mix(calm, wild, strength);
  const tones = {
    light: tone("#ffffff", "#a79be0"),
    middle: tone("#d3e4ff", "#6f60b8"),
    shade: tone("#94b2f2", "#40347e"),
  };
  brush.form(shape, {
    fill: downwards(shape, tone("#3fa9f5", "#1d1450"), tone("#b8ecff", "#7a4fa8")),
    base: tone("#3fa9f5", "#1d1450"),
    depth: 9,
    line: 2,
    lineColour: INK,
    shade: 0.5,
    // Painted from back to front: clouds may cover the sun, and the windsock stands before
    // everything.
    marks: () => {
      // The sun fades with the wind but is dropped at 0.5, while its opacity is still about 0.2,
      // so the value never falls below zero.
      if (strength < 0.5) brush.soft(oval(70, -46, 26), "#ffe14d", 1 - strength * 1.6, 1);
      // Few clouds leave the sun free.
      const reach = lerp(0, 84, Math.min(1, strength * 2));
      // Two clouds at strength 0, five at 1. In the calmest picture they stand at -80 and 0, left
      // of the sun at 70; from 0.5 on the row reaches 84 and covers its place.
      for (const [i, x] of along(2 + Math.round(strength * 3), (t) => lerp(-80, reach, t)).entries())
        cloud(brush, x, -26 - (i % 2) * 22, 130 + strength * 50, { ...tones, seed: i + 2, height: 0.34 });
      if (strength > 0.2) rain(brush, strength);
      if (strength > 0.45) bolt(brush, 64, 1);
      if (strength > 0.7) bolt(brush, 8, 0.8);
      for (const [x, y, long] of [
        [20, 34, 60],
        [52, 54, 46],
        [2, 72, 52],
      ] as const)
        brush.line(path(`M${x} ${y}q${long / 2} -9 ${long} 0q12 6 4 13q-7 3 -9 -4`), "#ffffff", 4, 0.85);
      windsock(brush, strength);
    },
  });
}

/** How the wind blows in each area after the first: the further a pilot has come, the harder. */
export const weather = (areas: number): readonly Texture[] =>
  along(areas - 1, (strength, index) =>
    guiPicture(`weather${index + 2}`, SIZE.width, SIZE.height, (brush) => paintWeather(brush, strength)),
  );
