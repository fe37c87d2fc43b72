/*
 * Paints the flat surfaces of a world above the clouds: a road of glass tiles, a plainer road for
 * far away, the open ground and the strip beside the road. Both roads share one tile pattern, and
 * both grounds share one cloud pattern. Later strokes cover earlier ones, so the order of calls
 * within a painter matters.
 */
import type { Brush } from "../../paint/Brush.ts";
import { alpha, darker } from "../../paint/colour.ts";
import { item } from "../../paint/maths.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import {
  band,
  farRoadway,
  field,
  HALF_ROAD,
  patch,
  roadway,
  STRETCH,
  scatter,
  shoulder,
  TILE,
} from "../ground.ts";
import { kerb } from "../textures.ts";

const SEAM = "#fff8f0";
const [COLUMNS, ROWS] = [6, 9];

/** Tiles of coloured glass with the sky in them. */
function glass(brush: Brush, shine: number): void {
  const [width, length] = [(2 * HALF_ROAD) / COLUMNS, STRETCH / ROWS];
  for (let row = 0; row < ROWS; row++)
    for (let column = 0; column < COLUMNS; column++) {
      // Each row shifts the three colours by two, so neighbours differ both ways. Nine rows shift
      // them by 18 steps, a multiple of three, so a following stretch starts with the same colours
      // again.
      const colour = item(["#98d0fc", "#bcaaff", "#ffb0e0"], column + row * 2);
      brush.moved(column * width - HALF_ROAD, row * length, () => {
        brush.soft(box(4, 5, width - 8, length - 10, 12), colour);
        const gleam = `M14 ${length * 0.6}L${width * 0.6} 14H${width * 0.82}L14 ${length * 0.9}Z`;
        brush.soft(path(gleam), "#ffffff", shine);
        brush.soft(box(8, length - 22, width - 16, 12, 6), darker(colour, 0.3), 0.25);
      });
    }
  for (const x of [-398, 398]) band(brush, x - 7, x + 7, "#ffffff", 0.95);
}

export const road = roadway(SEAM, (brush) => {
  glass(brush, 0.3);
  for (const t of [0.25, 0.75])
    brush.at(
      0,
      t * STRETCH,
      Math.PI,
      1,
      () => {
        // The stars are of milk glass, because golden ones would look like something to collect.
        brush.soft(star(0, 0, 50, 24), "#ffffff", 0.35);
        // Where both stars overlap, the white covers 1 - 0.65 × 0.55, or about 64%, so the middle
        // is brighter than the rim.
        brush.soft(star(0, 1, 38, 18), "#ffffff", 0.45);
      },
      1.9,
    );
});

export const farRoad = farRoadway(SEAM, (brush) => glass(brush, 0.2));

/** Clouds seen from above. Their shaded parts have the colours of the level. */
function cloudTops(brush: Brush, left: number, right: number, count: number): void {
  scatter(41, 20, left, right, (x, y, next, i) => {
    const tone = item(["#ffd0ec", "#ffffff", "#d8c4ff"], i);
    patch(brush, x, y, 150 + next() * 150, 100 + next() * 120, tone, 0.5);
  });
  scatter(43, count, left, right, (x, y, next) => {
    const [half, long] = [60 + next() * 90, 60 + next() * 60];
    const puff = {
      radial: [-half * 0.2, -half * 0.1, half * 0.1, 0, 0, half] as const,
      stops: [
        [0, "#ffffff"],
        [0.5, alpha("#fffcff", 0.95)],
        [0.82, alpha("#e8cefc", 0.6)],
        [1, alpha("#c8aaf6", 0)],
      ] as const,
    };
    // Draws a round puff and stretches it lengthwise: a `half` of 100 and a `long` of 80 give a
    // factor of 0.8.
    brush.at(x, y, 0, 1, () => brush.soft(oval(0, 0, half), puff), long / half);
  });
}

export const cloudSea = field((brush) => cloudTops(brush, -TILE, 0, 30));

export const roadside = shoulder((brush) => {
  cloudTops(brush, -TILE, -50, 30);
  cloudTops(brush, -200, -50, 8);
  // Puffs near -50 reach past it, so the kerb has to come after the clouds.
  kerb(brush, ["#ffb92a", "#fff0c8"], { width: 50 });
  scatter(45, 30, -130, -100, (x, y, next) => {
    patch(brush, x, y, 34 + next() * 20, 46 + next() * 40, "#ffffff", 0.95);
  });
});
