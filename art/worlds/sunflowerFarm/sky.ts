/*
 * Paints the morning sky and the distant farmland from back to front: air, sun, clouds, birds,
 * then ranges of hills, each nearer than the last. A ridge is a function from x to height, and the
 * same function goes to the hill, its strips of crops, its trees and its houses, so they all
 * follow one slope. Up is negative y. The two exported colours are shared with `world.ts`, which
 * uses them for the far ends of the fields.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { grove, hill, type Outline } from "../../paint/farLand.ts";
import { along, item, lerp, type Point, random } from "../../paint/maths.ts";
import { box, path, polygon } from "../../paint/shapes.ts";
import { air, birds, rays, sun } from "../../paint/skies.ts";
import { farGround } from "../farSight.ts";
import { SKY } from "../World.ts";

/**
 * The quilt on the valley in `morning` repeats this colour and the next as plain strings, so
 * change those along with them.
 */
export const FAR_WHEAT = "#f3d98a";
export const FAR_LAVENDER = "#d3c3ea";

const CLOUD = { light: "#fffdf2", middle: "#ffe9c4", shade: "#e8b7a4" };
const WIDE = [SKY.left, SKY.right] as const;

/** Strips of crops that climb over the back of a hill. */
function quilt(brush: Brush, outline: Outline, foot: number, colours: readonly string[], seed: number): void {
  const next = random(seed);
  // The loop starts 60 before the left edge, because strips lean and drift on their way down. The
  // step is the strip's own width, 60 to 170, added at the end of the body.
  for (let x = SKY.left - 60, i = 0; x < SKY.right; i++) {
    const width = 60 + next() * 110;
    const lean = (next() - 0.5) * 60;
    // Runs from just above the ridge at `t` 0 to the foot at `t` 1. The squared term bends it:
    // with a lean of 30 and a drift of 20 it has moved 17.5 halfway and 50 at the foot.
    const edge = (from: number, drift: number) =>
      along(11, (t): Point => [from + lean * t * t + drift * t, lerp(outline(from) - 4, foot, t)]);
    const [left, right] = [edge(x, 20), edge(x + width, 50)];
    // The left edge runs down and the right one is reversed to run up, so the outline does not
    // cross itself.
    const strip = polygon([...left, ...right.toReversed()]);
    const colour = item(colours, i);
    const rows = 6 + Math.floor(next() * 5);
    brush.soft(strip, colour, 0.95);
    brush.inside(strip, () => {
      for (let row = 0; row < rows; row++) {
        // Here `t` is the index of a point, used to find its partner on the right edge. Adding a
        // half keeps the lines off the edges: 6 rows start at 1/12 of the width.
        const line = left.map(
          ([from, y], t): Point => [lerp(from, item(right, t)[0], (row + 0.5) / rows), y],
        );
        brush.line(polygon(line, false), row % 2 ? lighter(colour, 0.4) : darker(colour, 0.22), 2.2, 0.45);
      }
    });
    brush.line(polygon(right, false), "#4f9a4a", 4, 0.7);
    x += width;
  }
}

function farmhouse(brush: Brush, x: number, outline: Outline, size: number, roof = "#e8604a"): void {
  // The foot lies 9 below the ridge, so the house stands on the slope and not on the skyline.
  brush.at(x, outline(x) + 9, 0, size, () => {
    brush.soft(box(-16, -14, 32, 14, 0), "#fff6e4");
    brush.soft(box(4, -14, 12, 14, 0), "#c9b2d0", 0.7);
    brush.soft(path("M-20 -13L-12 -27H12L20 -13Z"), roof);
    brush.soft(box(-8, -9, 6, 9, 0), "#7a5a8a");
  });
}

export function morning(brush: Brush): void {
  air(brush, [0, "#3f9fee"], [0.4, "#8fd6f5"], [0.7, "#fbf0c0"], [0.9, "#ffdd8c"], [1, "#ffd07a"]);
  sun(brush, -290, -196, 46, { halo: "#fff0a8", reach: 9 });
  rays(brush, -290, -196, 900, 16, "#fff6c8", { strength: 0.32 });
  cloud(brush, 170, -176, 400, { ...CLOUD, seed: 6 });
  cloud(brush, -110, -100, 300, { ...CLOUD, seed: 11, strength: 0.9, height: 0.22 });
  cloud(brush, 540, -86, 420, { ...CLOUD, seed: 3, strength: 0.9, height: 0.25 });
  cloud(brush, -560, -140, 260, { ...CLOUD, seed: 13, height: 0.2 });
  birds(
    brush,
    [
      [0, -252, 0.8],
      [28, -268, 0.6],
      [-28, -272, 0.5],
    ],
    "#ffffff",
    "#a07a8a",
  );

  // Sums of sines bound the ridges: this one stays between -102 and 18, the middle one between -64
  // and 24, the front one between -18 and 22.
  const back: Outline = (x) => -42 - 44 * Math.sin(x * 0.0052 + 3.93) - 16 * Math.sin(x * 0.013 + 8.32);
  const middle: Outline = (x) => -20 - 34 * Math.sin(x * 0.006 + 6.44) - 10 * Math.sin(x * 0.017 + 11.88);
  const front: Outline = (x) => -20 * Math.sin(x * 0.0048 + 7.67) + 2;
  hill(brush, back, WIDE, 28, ["#cfe08e", "#b9d684"], () =>
    quilt(brush, back, 28, ["#e9e08a", "#b7d97c", "#f6dd82", "#a4cf7f", "#dcc8e4", "#c9e08a"], 4),
  );
  for (const [x, size] of [
    [-520, 0.9],
    [340, 0.8],
  ] as const)
    farmhouse(brush, x, back, size);
  const trees = (
    outline: Outline,
    start: number,
    count: number,
    gap: number,
    height: number,
    tall = false,
  ) => {
    const places = along(count, (_, i) => start + i * gap);
    // The comparison is by identity, so trees on the back ridge get a paler colour, as distance
    // asks. Adding 900 keeps the seeds positive, since `start` goes down to -600.
    grove(brush, outline, places, height, outline === back ? "#b6d88a" : "#8fc456", {
      tall,
      seed: start + 900,
    });
  };
  trees(back, -390, 9, 15, 20, true);
  trees(back, 360, 8, 16, 18);
  // This haze must come after the back hills and before the middle ones, so that it pales only
  // what is far away. It thickens from 0.1 at the top to 0.6 near the foot.
  brush.soft(box(SKY.left, -92, SKY.right - SKY.left, 120, 0), {
    linear: [0, -92, 0, 20],
    stops: ["rgba(255,236,176,.1)", "rgba(255,236,176,.6)"],
  });
  hill(brush, middle, WIDE, 38, ["#a8d35e", "#8cc850"], () =>
    quilt(brush, middle, 38, ["#f7cf52", "#8fcb4e", "#c9a0ea", "#a9d95a", "#ffd964", "#74bb4a"], 9),
  );
  trees(middle, -600, 8, 19, 34);
  trees(middle, -55, 6, 18, 40, true);
  trees(middle, 102, 7, 20, 36);
  trees(middle, 412, 12, 19, 38);
  farmhouse(brush, 60, middle, 1.15);
  farmhouse(brush, -322, middle, 1, "#5f8fd8");
  hill(brush, front, WIDE, 48, ["#9ad64c", "#7cc83e"]);
  trees(front, -240, 5, 26, 40);
  trees(front, 480, 9, 24, 44);
  farGround(brush, 12, { linear: [-120, 0, 120, 0], stops: [FAR_WHEAT, FAR_LAVENDER] });
  const valley: Outline = (x) => 10 + 5 * Math.sin(x * 0.011);
  hill(brush, valley, WIDE, 90, ["#cfe08e", "#b9d684"], () =>
    quilt(brush, valley, 90, ["#f3d98a", "#b7d97c", "#d3c3ea", "#c9e08a"], 6),
  );
}
