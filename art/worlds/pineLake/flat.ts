/*
 * Paints the surfaces that lie flat in the lake world: a plank road, a simpler road for the
 * distance, the bank beside it and a light texture for the open ground. Each is a callback handed
 * to a helper from the ground module. The two roads share their wood colour, wheel tracks and side
 * lines, and these numbers have to stay equal or the lines will jump where one road gives way to
 * the other.
 */
import { along, type Point, random, TURN } from "../../paint/maths.ts";
import { oval, polygon } from "../../paint/shapes.ts";
import { band, farRoadway, field, HALF_ROAD, roadway, STRETCH, scatter, shoulder, TILE } from "../ground.ts";
import { dashes, kerb, mottle, planks, sideLines, turf } from "../textures.ts";

const WOOD = "#b57a4e";
const PAINT = "#fff3d8";
const BANK = "#74b463";

export const road = roadway(WOOD, (brush) => {
  planks(brush, -HALF_ROAD, HALF_ROAD, 16, WOOD);
  for (const x of [-210, 210]) band(brush, x - 60, x + 60, "#ffe2b4", 0.2, 26);
  sideLines(brush, PAINT, 392, 14, 0.75);
  for (const side of [-1, 1]) band(brush, side * 431 - 9, side * 431 + 9, "#5a3048", 0.25, 6);
  dashes(brush, 0, 15, PAINT, { count: 4, strength: 0.8 });
});

export const farRoad = farRoadway(WOOD, (brush) => {
  for (const x of [-210, 210]) band(brush, x - 60, x + 60, "#ffe2b4", 0.2, 26);
  // With i at 0, 4, 8 and 12 the dark patches sit at 1/8, 3/8, 5/8 and 7/8 of the stretch. The
  // half gap at each end keeps the spacing even when stretches follow one another.
  for (let i = 0; i < 16; i += 4) brush.soft(oval(0, ((i + 2) * STRETCH) / 16, 460, 20), "#7a4a3a", 0.2, 6);
  sideLines(brush, PAINT, 392, 14, 0.75);
});

/**
 * A strip of grass with stones at its edge. The level colours the ground beyond it: water on one side, woods on the
 * other.
 */
export const bank = shoulder((brush) => {
  const edge = (out: number) => {
    const line = along(81, (t): Point => {
      // Whole numbers of turns, 3 and 7, bring the wave back to its starting value at the end of
      // the stretch, so repeated strips join without a step.
      const wave = 26 * Math.sin(t * 3 * TURN) + 16 * Math.sin(t * 7 * TURN);
      return [-196 - wave - out, t * STRETCH];
    });
    return polygon([...line, [0, STRETCH], [0, 0]]);
  };
  // The widest shape goes first and each narrower one covers it, leaving bands 14, 14 and 16 wide
  // outside the grass.
  brush.soft(edge(44), "#e9fff2", 0.45);
  brush.soft(edge(30), "#12606e", 0.45);
  brush.soft(edge(16), "#8a6a58");
  brush.soft(edge(0), BANK);
  scatter(21, 190, -186, -40, (x, y, next, i) => {
    turf(brush, next, x, y, 0.7 + next() * 0.7, ["#5f9f52", "#86c468", "#a2d87a"][i % 3] ?? BANK);
  });
  const next = random(5);
  for (const t of along(54, (u) => u)) {
    // Two draws per stone, first for x between -205 and -239, then for a size between 0.6 and 1.6.
    // Another draw in between would reshuffle all later stones.
    const [x, y, size] = [-205 - next() * 34, t * STRETCH, 0.6 + next()];
    brush.soft(oval(x, y, 12 * size, 20 * size), "#6f7f96");
    brush.soft(oval(x - 2 * size, y - 4 * size, 8 * size, 11 * size), "#b9c6d2");
  }
  kerb(brush, ["#f7a823", "#fff4dc"], { width: 50, gap: 7, round: 12 });
});

/** Only light and shade, because this lies on water as well as on moss. */
export const open = field((brush) =>
  mottle(brush, -TILE, 0, "#7fae9a", { count: 30, strength: 0.14, size: 130 }),
);
