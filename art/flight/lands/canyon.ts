/*
 * Paints one tile of red desert and lists what stands and drives on it. `flat` works from the
 * ground up: sand and streaks, then the river, then the mesas and pebbles. Road, things and racers
 * are handed over as data in `canyon`, so that the painter of a seam can lay the road over both
 * lands and the band between them. Scattered and uneven shapes start from fixed seeds.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { item, type Point } from "../../paint/maths.ts";
import { curve, oval, type Path2D, path, trace } from "../../paint/shapes.ts";
import { barrelCacti, pricklyPears, saguaros, tumbleweeds } from "../../worlds/redCanyon/plants.ts";
import { hoodoos, ROCK } from "../../worlds/redCanyon/rocks.ts";
import { mineCarts, stores, waterTowers } from "../../worlds/redCanyon/town.ts";
import { corgiKart, raccoonKart, tigerKart, wimbrelKart } from "./karts.skeleton.ts";
import { blob, dapple, type Land, scattered, seen, TILE, tiled } from "./Land.ts";

/**
 * The `cliff` join repeats this colour for the ground on top of its wall. Change both together, or
 * the wall will end in another sand than the land above it.
 */
const SAND = "#eea067";

/** A table of rock. Its south wall shows its layers, and its shadow falls to the right. */
function mesa(
  brush: Brush,
  seed: number,
  x: number,
  y: number,
  radiusX: number,
  radiusY: number,
  height: number,
): void {
  // Seed and centre stay the same for each call, so shadow, slices and top share one outline and
  // differ by `grow` alone.
  const shape = (grow = 0): Path2D => blob(seed, x, y, radiusX + grow, radiusY + grow, 0.14, 12);
  brush.moved(height * 0.8, -height * 0.12, () => brush.soft(shape(4), "#3a1460", 0.26, 7));
  const layers = 7;
  // Eight slices rise from the foot to the top and shrink on the way, which makes the wall slope.
  // With a height of 70, the first is 16.8 larger all round and lies at the foot; the last has no
  // extra size and lies 70 higher. Below the last one, even slices are darkened by 0.26 and odd
  // ones by 0.16, so the layers show as stripes.
  for (let i = 0; i <= layers; i++) {
    const tone = item(ROCK, i * 3 + seed);
    brush.moved(0, -(i / layers) * height, () =>
      brush.soft(
        shape((1 - i / layers) * height * 0.24),
        darker(tone, i === layers ? 0 : 0.26 - (i % 2) * 0.1),
      ),
    );
  }
  brush.moved(0, -height, () => {
    const top = shape();
    brush.soft(top, {
      linear: [x - radiusX, y - radiusY, x + radiusX, y + radiusY],
      stops: ["#ffcb94", "#f9ab6e", "#ee9158"],
    });
    // The outline cuts off the outer half of the 9 wide line, so the bright rim doesn't spill over
    // the wall.
    brush.inside(top, () => {
      brush.line(top, "#ffe3b8", 9, 0.75, 1.5);
      for (const size of [0.72, 0.44])
        brush.line(blob(seed, x, y, radiusX * size, radiusY * size, 0.2, 12), "#d9743f", 3, 0.4);
    });
  });
}

/** The river in its gorge. It continues across the edges of the tile. */
const RIVER: readonly Point[] = [
  [1010, 1010],
  [1130, 860],
  [1080, 660],
  [960, 520],
  [1040, 340],
  [1130, 180],
  [1030, 60],
];

const ROAD: readonly Point[] = [
  [700, 760],
  [520, 620],
  [230, 540],
  [230, 330],
  [450, 250],
];

/**
 * Three copies of the river in one line, from the lowest up: the order 1, 0, -1 lets the end of
 * each copy lead into the start of the next. With another order the line would jump back across
 * the tile.
 */
const RIVER_OF_TILES = [1, 0, -1].flatMap((tile) =>
  RIVER.map(([x, y]): Point => [x, y + tile * TILE.height]),
);

/** The middle of the river, from the lower edge of the tile to the upper one. */
export const river: readonly Point[] = trace(RIVER_OF_TILES).filter(([, y]) => y >= 0 && y <= TILE.height);

/** Red tables of rock, a green river, a road for those who dare. */
export const canyon: Land = {
  name: "canyon",
  title: "RED CANYON",
  ground: SAND,
  haze: ["#ffe6d0", 0.22],
  flat(brush) {
    dapple(brush, SAND, { size: 150, strength: 0.34 });
    tiled(brush, () =>
      scattered(23, 120, (x, y, next) =>
        brush.line(
          path(`M${x} ${y}q${20 + next() * 20} -7 ${50 + next() * 50} 0`),
          next() > 0.5 ? "#ffd0a0" : "#c96f42",
          2.4,
          0.4,
        ),
      ),
    );
    const way = curve(RIVER_OF_TILES, false, 1);
    brush.line(way, "#c8683f", 150, 0.55, 3);
    brush.line(way, "#a8502f", 122, 0.8, 1);
    // The dark bank is 104 wide and the sand on it 88, which leaves 8 on each side. Shifted up by
    // 6, it shows 14 above and 2 below where the river runs across, so the gorge looks deep.
    brush.moved(0, -6, () => brush.line(way, "#7a3a3a", 104));
    brush.line(way, "#e8c98a", 88);
    brush.line(way, "#2fa8a8", 72);
    brush.line(way, "#5fd0c4", 40, 0.6, 6);
    tiled(brush, () => {
      for (const [x, y] of RIVER) brush.line(path(`M${x - 18} ${y}q9 -6 18 0q9 5 18 0`), "#e0fff6", 2.6, 0.8);
    });
    // `y` is the foot of a mesa, and the last number lifts its top: the first one stands at 190,
    // and its top is centred on 190 - 62 = 128.
    tiled(brush, () => {
      mesa(brush, 3, 150, 190, 120, 74, 62);
      mesa(brush, 8, 790, 300, 104, 70, 70);
      mesa(brush, 14, 160, 830, 150, 92, 66);
      mesa(brush, 5, 1230, 560, 120, 80, 74);
      mesa(brush, 11, 800, 960, 96, 60, 54);
      mesa(brush, 19, 830, 660, 70, 44, 44);
    });
    tiled(brush, () =>
      scattered(31, 90, (x, y, next) => {
        const size = 3 + next() * 5;
        brush.soft(oval(x + size * 0.7, y + size * 0.3, size * 1.1, size * 0.7), "#3a1460", 0.25, 1);
        brush.soft(oval(x, y, size, size * 0.76), lighter(item(ROCK, Math.floor(next() * 5)), 0.2));
      }),
    );
  },
  road: ROAD,
  roadLook: { asphalt: "#8a6a86", kerb: "#18aab4", line: "#ffd84a" },
  things: [
    seen(420, 420, 0.28, saguaros, "tall"),
    seen(690, 480, 0.28, saguaros, "bloom"),
    seen(80, 560, 0.26, saguaros, "hat"),
    seen(380, 960, 0.28, saguaros, "tall"),
    seen(1210, 960, 0.26, saguaros, "bloom"),
    seen(400, 700, 0.3, pricklyPears, "pink"),
    seen(880, 130, 0.3, pricklyPears, "gold"),
    seen(770, 800, 0.3, barrelCacti, "orange"),
    seen(250, 690, 0.3, barrelCacti, "pink"),
    seen(420, 480, 0.3, tumbleweeds, "straw"),
    seen(1215, 380, 0.3, hoodoos, "table"),
    seen(930, 800, 0.26, hoodoos, "tower"),
    seen(560, 390, 0.26, waterTowers, "red"),
    seen(450, 790, 0.32, stores, "cafe"),
    seen(730, 560, 0.32, mineCarts, "gold"),
  ],
  racers: [wimbrelKart, raccoonKart, tigerKart, corgiKart],
};
