import { startArch } from "../../paint/arch.ts";
import type { Brush, Fill } from "../../paint/Brush.ts";
import { alpha, darker } from "../../paint/colour.ts";
import { along, item, type Point, random, TURN } from "../../paint/maths.ts";
import { box, curve, oval, path, polygon, star } from "../../paint/shapes.ts";
import { ROCK } from "../../worlds/redCanyon/rocks.ts";
import { GATE, type Land, paintGround, road, stand, type Thing, TILE, thing } from "./Land.ts";

/** A band that covers the seam between two lands, painted round y = 0. The player leaves the lower land behind. */
export interface Join {
  readonly name: string;
  paint(brush: Brush): void;
}

/** An uneven line from the left edge of the screen to the right one. */
const edge = (seed: number, y: number, swing: number, steps = 15): Point[] => {
  const next = random(seed);
  return along(steps, (t): Point => [-40 + t * (TILE.width + 80), y + (next() * 2 - 1) * swing]);
};

const strip = (upper: readonly Point[], lower: readonly Point[]) =>
  curve(
    [
      ...upper.map(([x, y], i): Point => [x, y, i === 0 || i === upper.length - 1 ? 1 : 0]),
      ...[...lower].reverse().map(([x, y], i): Point => [x, y, i === 0 || i === lower.length - 1 ? 1 : 0]),
    ],
    true,
    1,
  );

const moved = (line: readonly Point[], by: number): Point[] => line.map(([x, y]): Point => [x, y + by]);

/** The sea below, the fields above, and between them surf, sand and dunes. */
export const beach: Join = {
  name: "beach",
  paint(brush) {
    const [dunes, surf] = [edge(3, -64, 18), edge(8, 66, 26)];
    brush.line(curve(surf, false, 1), "#8fe6da", 60, 0.7, 12);
    brush.line(curve(surf, false, 1), "#ffffff", 22, 0.9, 1.5);
    brush.soft(strip(dunes, surf), "#f6dca6");
    brush.line(curve(moved(surf, -10), false, 1), "#d9b27e", 9, 0.6, 4);
    brush.line(curve(dunes, false, 1), "#9cc860", 22, 1, 2);
    for (const t of along(40, (u) => u)) {
      const [x, y] = [t * TILE.width, -58 + Math.sin(t * 40) * 10];
      brush.line(path(`M${x} ${y}l-5 -12M${x} ${y}l1 -15M${x} ${y}l7 -11`), "#6aa84a", 3);
    }
  },
};

/** A wall of rock. Its height in the picture is `height`. */
function wall(brush: Brush, seed: number, colours: readonly string[], height: number, top: string): void {
  const crest = edge(seed, -height / 2, 22);
  const layers = 7;
  brush.moved(10, height * 0.9, () => brush.line(curve(crest, false, 1), "#2a0f5a", 40, 0.3, 9));
  for (let i = 0; i < layers; i++) {
    const [from, to] = [moved(crest, (i / layers) * height), moved(crest, ((i + 1) / layers) * height + 2)];
    brush.soft(strip(from, to), darker(item(colours, i * 2 + seed), 0.08 + (i % 2) * 0.12));
  }
  brush.soft(strip(moved(crest, -46), crest), top);
  brush.line(curve(crest, false, 1), "#fff3da", 5, 0.85, 0.8);
}

/** The fields below and the canyon above. */
export const cliff: Join = {
  name: "cliff",
  paint(brush) {
    wall(brush, 5, ROCK, 96, "#eea067");
    for (const t of along(26, (u) => u)) {
      const x = t * TILE.width + Math.sin(t * 50) * 14;
      brush.soft(oval(x + 6, 66, 17, 9), "#2a0f5a", 0.22, 2);
      brush.soft(oval(x, 60 + Math.sin(t * 31) * 6, 17, 13), "#4f9f48");
      brush.soft(oval(x - 5, 55 + Math.sin(t * 31) * 6, 9, 6), "#8fd46a", 0.9, 1);
    }
  },
};

/** The canyon below and the snow above. */
export const snowLine: Join = {
  name: "snowLine",
  paint(brush) {
    wall(brush, 9, ["#a88fc8", "#8f7ab8", "#b8a4d8"], 110, "#dcebfa");
    const crest = edge(9, -55, 22);
    for (const [i, [x, y]] of crest.entries()) {
      brush.soft(
        curve([
          [x - 60, y - 14],
          [x, y - 30],
          [x + 60, y - 12],
          [x + 34, y + 16 + (i % 3) * 9],
          [x, y + 30 + (i % 2) * 16],
          [x - 32, y + 14],
        ]),
        "#ffffff",
        1,
        0.5,
      );
      brush.soft(
        polygon([
          [x + 40, y + 8],
          [x + 52, y + 8],
          [x + 46, y + 40],
        ]),
        "#d8f0ff",
      );
    }
  },
};

/** The snow below and the sea above. The ice breaks into floes. */
export const floes: Join = {
  name: "floes",
  paint(brush) {
    const [water, shore] = [edge(4, -30, 22), edge(6, 70, 12)];
    brush.line(curve(water, false, 1), "#bff0f8", 40, 0.7, 9);
    brush.soft(strip(water, shore), "#e9f5ff");
    brush.line(curve(moved(water, 3), false, 1), "#6fb4dc", 9, 0.9, 1);
    brush.line(curve(moved(water, -3), false, 1), "#ffffff", 6);
    const next = random(12);
    for (let i = 0; i < 26; i++) {
      const [x, y, size] = [next() * TILE.width, -56 - next() * 74, 12 + next() * 22];
      const floe = polygon(
        along(
          7,
          (t): Point => [
            x + Math.cos(t * TURN) * size * (0.8 + next() * 0.4),
            y + Math.sin(t * TURN) * size * 0.55,
          ],
          true,
        ),
      );
      brush.moved(0, 5, () => brush.soft(floe, "#4f9fd0", 0.9));
      brush.soft(floe, "#f4fbff");
    }
    for (let i = 0; i < 12; i++)
      brush.soft(star(next() * TILE.width, 10 + next() * 50, 5, 1.4, 4), "#ffffff");
  },
};

/** An arch over the road where one land ends. The racers drive through it. */
export const gate: Thing = thing(GATE, 14, 0.115, (brush) => startArch(brush), [600, 620, 600, 30]);

/** How far the band reaches up and down. */
const REACH = 84;
/**
 * How far the picture of a seam reaches up and down. Beyond that it looks the same as its lands, even where high things
 * stand behind the band or the surf runs out.
 */
export const SEAM = { above: 260, below: 190 } as const;

/**
 * Paints two lands and the band between them, with the seam at y = 0. First comes the flat ground, then the band and
 * both roads. The things come last, so that none is cut off.
 */
export function paintSeam(brush: Brush, join: Join, below: Land, above: Land): void {
  const { width, height } = TILE;
  const onBoth = (paint: (land: Land) => void) => {
    for (const [land, y] of [
      [above, -height],
      [below, 0],
    ] as const)
      brush.moved(0, y, () => brush.inside(box(0, 0, width, height, 0), () => paint(land)));
  };
  onBoth((land) => paintGround(brush, land));
  join.paint(brush);
  onBoth(({ road: points, roadLook }) => road(brush, points, roadLook));
  const things = [
    ...above.things.map(({ at: [x, y], ...rest }): Thing => ({ at: [x, y - height], ...rest })),
    ...below.things,
  ];
  for (const one of things.toSorted((a, b) => a.at[1] - b.at[1]))
    if (Math.abs(one.at[1]) > REACH) stand(brush, one);
  // Each land keeps the strength of its own haze, otherwise a straight line would show where the seam ends.
  const haze: Fill = { linear: [0, -REACH, 0, REACH], stops: [alpha(...above.haze), alpha(...below.haze)] };
  brush.soft(box(0, -height, width, 2 * height, 0), haze);
}
