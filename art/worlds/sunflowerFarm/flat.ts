/*
 * Paints the flat parts of the farm: the near road, the far road, the strip beside the road and
 * the fields. A callback lays down the marks and a builder from `ground.ts` takes it with any base
 * colour. Marks are painted in call order, so later ones cover earlier ones.
 */
import type { Brush } from "../../paint/Brush.ts";
import { random } from "../../paint/maths.ts";
import { oval } from "../../paint/shapes.ts";
import { band, farRoadway, field, HALF_ROAD, roadway, STRETCH, scatter, shoulder, TILE } from "../ground.ts";
import { cropRows, earth, kerb, meadow, turf } from "../textures.ts";

const EARTH = "#d6a468";
const BLADES = ["#5fae38", "#78c743", "#94d94e", "#b2ea68"];
const GRASS = "#7ecb45";

/** Two tracks that wheels have left. */
function tracks(brush: Brush): void {
  for (const x of [-215, 215]) {
    band(brush, x - 105, x + 105, "#b98350", 0.5, 26);
    band(brush, x - 55, x + 55, "#f5d3a0", 0.55, 22);
  }
}

/** Grass that grows between the wheels and over the edges of the track. */
function verge(brush: Brush, seed: number, tufts: number, place: (next: () => number) => number): void {
  const next = random(seed);
  for (let i = 0; i < tufts; i++)
    brush.soft(oval(place(next) + 3, next() * STRETCH, 13, 30), "#8a6238", 0.16);
  // Three tufts follow for each dark patch, after all the patches, so no patch darkens a blade.
  for (let i = 0; i < 3 * tufts; i++)
    turf(brush, next, place(next), next() * STRETCH, 0.8 + next() * 0.7, BLADES[i % 4] ?? GRASS);
}

export const road = roadway(EARTH, (brush) => {
  tracks(brush);
  earth(brush, -HALF_ROAD, HALF_ROAD, EARTH);
  // Two draws from 0 to 1, less 1, crowd the grass round the middle: 0.9 and 0.8 give 0.7 * 58 =
  // 40.6.
  verge(brush, 3, 160, (next) => (next() + next() - 1) * 58);
  for (const side of [-1, 1])
    verge(brush, 7 + side, 90, (next) => side * (HALF_ROAD + 10 - next() ** 2 * 70));
  scatter(9, 16, -46, 46, (x, y) => {
    for (const [dx, dy] of [
      [0, -10],
      [4, -3],
      [2.5, 8],
      [-2.5, 8],
      [-4, -3],
    ] as const)
      brush.soft(oval(x + dx, y + dy, 3, 7), "#ffffff");
    brush.soft(oval(x, y, 2.4, 5.4), "#ffb21f");
  });
});

export const farRoad = farRoadway(EARTH, (brush) => {
  tracks(brush);
  band(brush, -46, 46, GRASS, 0.8, 18);
  for (const side of [-1, 1]) band(brush, side * 425 - 24, side * 425 + 24, GRASS, 0.7, 12);
});

export const verges = shoulder((brush) => {
  cropRows(brush, -TILE, -640, 3);
  band(brush, -640, 0, GRASS);
  meadow(brush, -630, -40, GRASS, {
    flowers: ["#ffffff", "#ffe14d", "#ff8fc0"],
    tufts: 340,
    flowerCount: 90,
  });
  // The kerb comes last because its shadow and stones cover the strip's inner edge, where the
  // meadow's grass reaches -40.
  kerb(brush, ["#fffaf0", "#f5e3d0", "#ffffff"], { count: 18, width: 44, gap: 9, round: 16 });
});

export const fields = field((brush) => cropRows(brush, -TILE, 0, 8));
