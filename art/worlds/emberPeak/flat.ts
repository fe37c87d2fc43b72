/*
 * Paints the flat surfaces of the volcano world: the near and the far road, the open field of
 * molten rock, and the shoulder where solid ground ends in lava. A few painters for slabs, cracks,
 * crust and molten rock are shared among them and layered from the bottom up. The scattered
 * details take fixed seeds and a range of x, in which the ground beside the road runs from
 * negative values up to 0 at its edge.
 */
import type { Brush } from "../../paint/Brush.ts";
import { clamp, type Point, TURN } from "../../paint/maths.ts";
import { oval, path, polygon } from "../../paint/shapes.ts";
import {
  band,
  farRoadway,
  field,
  HALF_ROAD,
  landTo,
  patch,
  roadway,
  STRETCH,
  scatter,
  shoulder,
  TILE,
} from "../ground.ts";
import { cobbles, dashes, kerb, wear } from "../textures.ts";

const SEAM = "#331030";

/** Glowing cracks that wander over the ground. */
function cracks(brush: Brush, seed: number, count: number, left: number, right: number, width: number): void {
  scatter(seed, count, left, right, (startX, startY, next) => {
    let [x, y, angle] = [startX, startY, next() * TURN];
    const way: Point[] = [[x, y]];
    for (let i = 0; i < 5; i++) {
      // The direction changes by at most 0.75 radians a step, so a crack wanders without doubling
      // back sharply.
      angle += (next() - 0.5) * 1.5;
      const step = 24 + next() * 36;
      // Only x is held inside the strip. A crack is free to run on in y, where its steps count
      // double, so it stretches along the road.
      x = clamp(x + Math.cos(angle) * step, left, right);
      y += Math.sin(angle) * step * 2;
      way.push([x, y]);
    }
    const line = polygon(way, false);
    // Three strokes lie on top of each other, from a wide faint glow to a thin bright core. For a
    // width of 4.5 they measure 13.5, 4.5 and 1.8.
    brush.line(line, "#ff3a1a", width * 3, 0.35);
    brush.line(line, "#ff8a1f", width);
    brush.line(line, "#ffe98a", width * 0.4);
  });
}

function slabs(brush: Brush): void {
  const colours = ["#663a58", "#563252", "#74425a"];
  cobbles(brush, -HALF_ROAD, HALF_ROAD, {
    across: 7,
    along: 10,
    colours,
    seam: SEAM,
    gap: 4,
    round: 8,
    vary: 0.2,
  });
  for (const x of [-398, 398]) {
    band(brush, x - 26, x + 26, "#ff5a1f", 0.4, 14);
    band(brush, x - 6, x + 6, "#ffc04a");
  }
  dashes(brush, 0, 15, "#ffc04a");
}

export const road = roadway(SEAM, (brush) => {
  slabs(brush);
  wear(brush, { dark: "#1f0f2c", light: "#d09ab0", strength: 0.14, grain: 300 });
  // The margin of 20 is more than half the widest stroke, 6.75, so the glow stays on the road.
  cracks(brush, 15, 11, 20 - HALF_ROAD, HALF_ROAD - 20, 4.5);
});

/**
 * The distant road has the slabs alone, without wear or cracks.
 */
export const farRoad = farRoadway(SEAM, slabs);

/** A crust with stones. It fits on rock and on lava, whose colours come from the level. */
function crust(brush: Brush, left: number, right: number): void {
  scatter(21, 40, left, right, (x, y, next, i) => {
    patch(brush, x, y, 90 + next() * 120, 80 + next() * 100, i % 2 ? "#a8627c" : "#2a1430", 0.35);
  });
  scatter(23, 80, left, right, (x, y, next) => {
    const size = 0.6 + next() * 1.2;
    brush.at(x, y, 0, size, () => {
      // The shadow comes first, then the whole stone, then a lighter facet that shares its upper
      // corners.
      brush.soft(oval(3, -6, 18, 30), "#1f0f28", 0.6);
      brush.soft(path("M-17 0L-8 -26L12 -22L17 6L0 26Z"), "#6f4a66");
      brush.soft(path("M-17 0L-8 -26L12 -22L0 -4Z"), "#a87a90", 0.8);
    });
  });
}

/** Slow waves of heat, with plates that drift on lava or lie in rock. */
function molten(brush: Brush, left: number, right: number): void {
  scatter(31, 46, left, right, (x, y, next, i) => {
    // Every third patch, beginning with the first, is orange and the others are red.
    patch(brush, x, y, 130 + next() * 150, 50 + next() * 60, i % 3 ? "#e8203a" : "#ff9a5a", 0.3);
  });
  scatter(33, 60, left, right, (x, y, next) => {
    brush.soft(oval(x, y, 30 + next() * 70, 3 + next() * 4), "#ffe98a", 0.55);
  });
  scatter(35, 14, left, right, (x, y, next) => {
    const [half, long] = [40 + next() * 70, 30 + next() * 50];
    const plate = path(
      `M${x - half} ${y}Q${x - half * 0.7} ${y - long} ${x} ${y - long}Q${x + half} ${y - long * 0.9} ${x + half} ${y + long * 0.2}Q${x + half * 0.4} ${y + long} ${x} ${y + long * 0.9}Q${x - half * 0.9} ${y + long * 0.7} ${x - half} ${y}Z`,
    );
    // The plate covers the inner half of this line, so a glowing rim of about 4.5 remains around
    // it.
    brush.line(plate, "#ffd04a", 9, 0.8);
    brush.soft(plate, "#5a2034");
    brush.soft(oval(x - half * 0.2, y - long * 0.3, half * 0.5, long * 0.3), "#9a3f48", 0.8);
  });
}

export const open = field((brush) => {
  molten(brush, -TILE, 0);
  cracks(brush, 37, 18, -TILE, 0, 6);
});

/** Where the solid ground ends, seen from the edge of the road. */
const shore = (y: number) =>
  -270 - 34 * Math.sin((y / STRETCH) * 2 * TURN) - 18 * Math.sin((y / STRETCH) * 6 * TURN);

export const bank = shoulder((brush) => {
  // The two waves of the shore fit into STRETCH twice and six times. Whole numbers let the edge
  // meet itself where the picture repeats, so keep them whole.
  const edge = (out: number) => landTo(shore, out);
  molten(brush, -TILE, -300);
  // The edges go from the widest to the narrowest, and each covers the middle of the one before.
  // What remains is a row of rims: a soft glow, a bright line and a dark border around the land.
  brush.soft(edge(36), "#ff5a1f", 0.8, 12);
  brush.soft(edge(18), "#ffc83d");
  brush.soft(edge(8), "#2a1028");
  const land = edge(0);
  brush.soft(land, "#4f2a50");
  // The crust is scattered as far as -420, beyond the shore, so it has to be clipped to the land
  // or stones would lie on the lava.
  brush.inside(land, () => {
    crust(brush, -420, -50);
    cracks(brush, 39, 6, -300, -60, 6);
  });
  band(brush, -60, 0, "#ff5a1f", 0.16, 40);
  kerb(brush, ["#ffc21f", "#2f1838"], { width: 48 });
});
