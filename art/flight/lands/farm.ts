/*
 * Paints one tile of farmland: a quilt of four by four fields, a pond and hedges, with lists of
 * what stands and drives there. `corner` is the base of it all, because neighbouring fields and
 * the hedges each ask it for the corners they share and must get the same answer. `flat` lays the
 * quilt first, then the pond, the hedges and small flowers on top. The road is handed over as data
 * and drawn later, so the fields needn't leave room for it.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { item, lerp, type Point, random } from "../../paint/maths.ts";
import { curve, oval, type Path2D, path } from "../../paint/shapes.ts";
import { bales, cows } from "../../worlds/sunflowerFarm/animals.ts";
import { barns, tractors, windmills } from "../../worlds/sunflowerFarm/buildings.ts";
import { fruitTrees, pumpkins, sunflowers } from "../../worlds/sunflowerFarm/plants.ts";
import { corgiKart, frogKart, pandaKart, wimbrelKart } from "./karts.skeleton.ts";
import { blob, dapple, type Land, scattered, seen, TILE, tiled } from "./Land.ts";

const GRASS = "#86c457";

/**
 * `rows` is the angle of the planted rows in radians. With null the field stays plain; an angle of
 * 0 would still give rows.
 */
type Crop = readonly [colour: string, rows: number | null];
const CROPS: readonly Crop[] = [
  ["#e3c468", 0.35],
  ["#8fcf5c", null],
  ["#b59be0", -0.5],
  ["#c99a6b", 0.1],
  ["#79bf5f", 0.9],
  ["#ecd58a", -0.2],
  ["#9ad36a", null],
];

const COLUMNS = 4;
const ROWS = 4;

/** Returns a corner of the fields. The last row of corners is the first row of the tile below. */
function corner(column: number, row: number): Point {
  // The seed depends on the wrapped row, but the height below uses the row as given. So `corner(2,
  // 4)` has the same seed as `corner(2, 0)`, 11, and lies exactly one tile lower. That lets the
  // quilt continue from tile to tile without a step.
  const next = random(1 + (((row % ROWS) + ROWS) % ROWS) * 17 + column * 5);
  const shift = (size: number) => (next() - 0.5) * size;
  // Corners on the left and right sides stay 40 outside the tile, so the quilt has no ragged side
  // edge. Inner corners move by up to 75 sideways, and all corners by up to 55 up or down.
  const edge = column === 0 || column === COLUMNS;
  return [
    (column / COLUMNS) * TILE.width + (edge ? (column ? 40 : -40) : shift(150)),
    (row / ROWS) * TILE.height + shift(110),
  ];
}

function field(brush: Brush, shape: Path2D, [colour, rows]: Crop, seed: number): void {
  const [left, top, right, bottom] = shape.getBounds();
  brush.soft(shape, {
    linear: [left, top, right, bottom],
    stops: [lighter(colour, 0.16), colour, darker(colour, 0.08)],
  });
  if (rows === null) return;
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  // The rows are drawn in a turned frame round the middle of the field, 43 of them from -320 to
  // 310, and the outline cuts off what sticks out. A field that grows much larger would need
  // longer and more rows.
  brush.inside(shape, () =>
    brush.at(x, y, rows, 1, () => {
      const next = random(seed);
      for (let at = -320; at < 320; at += 15) {
        brush.line(path(`M-340 ${at}Q0 ${at + 12} 340 ${at}`), darker(colour, 0.3), 4.6, 0.4);
        // A light ridge 5 above each dark furrow. Its strength varies between 0.45 and 0.65, so
        // that the rows don't look ruled.
        brush.line(
          path(`M-340 ${at - 5}Q0 ${at + 7} 340 ${at - 5}`),
          lighter(colour, 0.5),
          2.6,
          0.45 + next() * 0.2,
        );
      }
    }),
  );
}

const ROAD: readonly Point[] = [
  [360, 830],
  [330, 620],
  [760, 640],
  [1040, 500],
  [920, 270],
];

const POND = blob(6, 1090, 860, 120, 74);

/** Fields like a quilt, with the dirt road of the farm race. */
export const farm: Land = {
  name: "farm",
  title: "SUNFLOWER FARM",
  ground: GRASS,
  haze: ["#d8f0e8", 0.22],
  flat(brush) {
    dapple(brush, GRASS);
    tiled(brush, () => {
      for (let row = 0; row < ROWS; row++)
        for (let column = 0; column < COLUMNS; column++) {
          // The corners go round the field. In another order the outline would cross itself.
          const corners = [
            corner(column, row),
            corner(column + 1, row),
            corner(column + 1, row + 1),
            corner(column, row + 1),
          ];
          const shape = curve(
            corners.map(([x, y], i): Point => {
              const [mx, my] = [
                corners.reduce((sum, p) => sum + p[0], 0) / 4,
                corners.reduce((sum, p) => sum + p[1], 0) / 4,
              ];
              // Pulls each corner 11 towards the middle, whatever the size of the field: a corner
              // 110 away gets the factor 0.9 and ends up 99 away. This opens the green gap between
              // neighbours.
              const far = 1 - 11 / Math.hypot(x - mx, y - my);
              return [lerp(mx, x, far), lerp(my, y, far), i + 1];
            }),
          );
          brush.line(shape, "#5a9a48", 9, 0.65, 2);
          // The index is 2 apart for neighbours in a row and 2 or 4 apart in a column, so that
          // touching fields get different crops. It runs up to 16 and relies on `item` to bring it
          // back into the list of seven.
          field(brush, shape, item(CROPS, row * 3 + column * 2 + (row % 2)), row * 7 + column);
        }
    });
    tiled(brush, () => {
      // From wide to narrow: the water covers the inner half of both lines, so 6 of sand and then
      // 5 of grass remain round it. The ripples below have fixed places and must move along with
      // the pond.
      brush.line(POND, "#5a9a48", 22, 0.8, 3);
      brush.line(POND, "#e6d3a0", 12);
      brush.soft(POND, "#4fb4cc");
      brush.inside(POND, () => {
        brush.line(POND, "#1f7fa0", 16, 0.5, 6);
        for (const [x, y] of [
          [1050, 850],
          [1120, 880],
          [1100, 835],
        ] as const)
          brush.line(path(`M${x - 20} ${y}q10 -6 20 0q10 5 20 0`), "#d8f6fa", 2.4, 0.8);
      });
    });
    // Hedges along the edges of some fields.
    tiled(brush, () => {
      for (let row = 0; row < ROWS; row++)
        for (let column = 0; column < COLUMNS; column++) {
          // Every other field gets a hedge, and the last one of those goes without, which leaves
          // seven.
          if ((row + column) % 2 || (row === 3 && column === 3)) continue;
          const [a, b] = [corner(column, row), corner(column + 1, row)];
          // A hedge has 14 bushes, however long the edge is, with `t` from 0.04 to 0.95. It
          // follows the corners before they are pulled in, so it stands in the gap above its
          // field.
          for (let t = 0.04; t < 1; t += 0.07) {
            const [x, y] = [lerp(a[0], b[0], t), lerp(a[1], b[1], t)];
            brush.soft(oval(x + 6, y + 5, 12, 8), "#2a0f5a", 0.2, 2);
            brush.soft(oval(x, y, 11, 9), "#4f9f48");
            brush.soft(oval(x - 3, y - 3, 6, 4.4), "#8fd46a", 0.9, 1);
          }
        }
    });
    tiled(brush, () =>
      scattered(9, 60, (x, y, next) =>
        brush.soft(oval(x, y, 2.4, 1.8), next() > 0.5 ? "#ffffff" : "#ffe27a", 0.8),
      ),
    );
  },
  road: ROAD,
  roadLook: { asphalt: "#c9976a", kerb: "#8fc45a", line: "#e8c294" },
  things: [
    seen(170, 320, 0.34, barns, "red"),
    seen(1120, 300, 0.24, windmills, "blue"),
    seen(700, 470, 0.34, tractors, "red"),
    seen(170, 700, 0.36, tractors, "green"),
    seen(260, 560, 0.3, bales, "stack"),
    seen(1190, 560, 0.3, bales, "hen"),
    seen(700, 860, 0.34, barns, "blue"),
    seen(490, 970, 0.28, fruitTrees, "apples"),
    seen(850, 880, 0.3, fruitTrees, "blossom"),
    seen(920, 950, 0.28, fruitTrees, "lemons"),
    seen(70, 470, 0.3, fruitTrees, "apples"),
    seen(60, 210, 0.28, fruitTrees, "blossom"),
    seen(1180, 100, 0.3, fruitTrees, "apples"),
    seen(1240, 760, 0.28, fruitTrees, "blossom"),
    seen(540, 110, 0.28, fruitTrees, "lemons"),
    seen(220, 920, 0.34, cows, "brown"),
    seen(140, 960, 0.34, cows, "black"),
    seen(700, 380, 0.34, sunflowers, "yellow"),
    seen(620, 400, 0.34, sunflowers, "orange"),
    seen(1010, 720, 0.34, sunflowers, "yellow"),
    seen(800, 130, 0.34, cows, "tan"),
    seen(880, 160, 0.34, cows, "brown"),
    seen(480, 480, 0.32, pumpkins, "orange"),
  ],
  racers: [wimbrelKart, frogKart, pandaKart, corgiKart],
};
