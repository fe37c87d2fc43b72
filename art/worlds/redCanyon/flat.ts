/*
 * Paints the flat surfaces of the canyon: the road near and far, the strip beside it and the open
 * plain. `marks` gives both roads the same lines and blown sand, and `desert` gives both grounds
 * the same ripples and grass, so neighbouring surfaces match.
 */
import type { Brush } from "../../paint/Brush.ts";
import { item, random } from "../../paint/maths.ts";
import { curve } from "../../paint/shapes.ts";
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
import { earth, kerb, sideLines, turf, wear } from "../textures.ts";

const ASPHALT = "#864a60";
const SAND = "#f39a58";

/** Two golden lines in the middle, and sand that the wind has blown onto the road. */
function marks(brush: Brush): void {
  // Centres at -13 and 13 with 6 on either side give stripes from -19 to -7 and from 7 to 19,
  // which leaves a gap of 14.
  for (const x of [-13, 13]) band(brush, x - 6, x + 6, "#ffcf3a", 0.95);
  sideLines(brush, "#fff0d0");
  for (const side of [-1, 1])
    scatter(20 + side, 70, 0, 1, (far, y, next) => {
      // The product of two fractions tends to be small, so the sand gathers near the road's edge
      // and thins out towards the middle.
      patch(brush, side * (HALF_ROAD - 139 * far * next()), y, 30 + next() * 40, 50 + next() * 90, SAND, 0.3);
    });
}

export const road = roadway(ASPHALT, (brush) => {
  wear(brush, { dark: "#4a1f44", light: "#ffc9a8", strength: 0.15 });
  marks(brush);
  for (const [x, y, long] of [
    [-300, 300, 130],
    [120, 700, 180],
    [260, 1000, 110],
  ] as const) {
    const crack = curve(
      [
        [x, y],
        [x + 18, y + long * 0.3],
        [x - 8, y + long * 0.6],
        [x + 26, y + long],
      ],
      false,
    );
    brush.line(crack, "#4a1f44", 4, 0.6);
  }
});

export const farRoad = farRoadway(ASPHALT, (brush) => {
  wear(brush, { dark: "#4a1f44", light: "#ffc9a8", strength: 0.15, grain: 0 });
  marks(brush);
});

function desert(brush: Brush, left: number, right: number): void {
  earth(brush, left, right, SAND, { pebbles: 130, grains: 1300 });
  scatter(61, 16, left, right - 160, (x, y, next) => {
    const long = 120 + next() * 160;
    // `lift` moves the whole curve by one amount, so the light crest runs parallel to the dark
    // line, 10 above it.
    const ripple = (lift: number) =>
      curve(
        [
          [x, y - lift],
          [x + long * 0.5, y + 12 - lift],
          [x + long, y - 6 - lift],
        ],
        false,
      );
    brush.line(ripple(0), "#c25a44", 7, 0.22);
    brush.line(ripple(10), "#ffd79a", 6, 0.4);
  });
  // The tufts share one seeded sequence, so adding or moving a call to `next` changes the tufts
  // that follow.
  const next = random(67);
  for (let i = 0; i < 40; i++)
    turf(
      brush,
      next,
      left + next() * (right - left),
      next() * STRETCH,
      1 + next(),
      item(["#c9a84a", "#8fae4f"], i),
    );
}

export const roadside = shoulder((brush) => {
  // The plain sand goes down first and the kerb last, so that the desert's grains and grass don't
  // cover the kerb.
  band(brush, -260, 120, SAND, 1, 120);
  desert(brush, -TILE, -60);
  kerb(brush, ["#15b3bd", "#fff3da"]);
});

export const plain = field((brush) => {
  desert(brush, -TILE, 0);
});
