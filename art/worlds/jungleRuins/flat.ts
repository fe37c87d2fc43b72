/*
 * Paints the flat surfaces of the level: a slab road with sun discs, a road for the distance, a
 * forest floor and a strip beside the road. The exports pass a painting function to a helper from
 * ground.ts. The far road reuses the slabs but leaves out the grass and the suns, while floor and
 * roadside share one undergrowth painter. Later strokes cover earlier ones, so the order of calls
 * matters.
 */
import type { Brush } from "../../paint/Brush.ts";
import { along, item, type Point, TURN } from "../../paint/maths.ts";
import { oval, polygon } from "../../paint/shapes.ts";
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
import { cobbles, kerb, meadow, turf } from "../textures.ts";

const SEAM = "#2a5a3a";
/**
 * Rows of slabs in one stretch of road. The grass in the joints counts with the same number, so it
 * follows when this changes.
 */
const COURSES = 13;

function slabs(brush: Brush): void {
  const colours = ["#d8b878", "#b5ac84", "#e2c684", "#a3a684", "#c9a06e"];
  const look = { across: 8, along: COURSES, colours, seam: SEAM, gap: 6, round: 11, vary: 0.22 };
  cobbles(brush, -HALF_ROAD, HALF_ROAD, look);
  scatter(5, 30, -HALF_ROAD, HALF_ROAD, (x, y, next) => {
    patch(brush, x, y, 40 + next() * 50, 60 + next() * 60, "#7fb84a", 0.5);
  });
  // Sunlight falls through the leaves.
  scatter(3, 26, -HALF_ROAD, HALF_ROAD, (x, y, next, i) => {
    // More than 200 units from the middle every patch is shade. Nearer in, one in three is.
    const isShade = Math.abs(x) > 200 || i % 3 === 0;
    patch(brush, x, y, 80 + next() * 80, 70 + next() * 70, isShade ? "#0a5a48" : "#fff6b0", 0.34);
  });
}

/** A sun with gold and turquoise in it. It is painted long, because the camera flattens it. */
function sunStone(brush: Brush): void {
  const [gold, teal, dark] = ["#e8b23a", "#2f9f8f", "#5a6a4a"];
  for (let i = 0; i < 12; i++) {
    const ray = [-0.18, 0, 0.18].map((turn): Point => {
      const [angle, radius] = [(i / 12) * TURN + turn, turn ? 30 : 44];
      return [Math.cos(angle) * radius, Math.sin(angle) * radius];
    });
    brush.soft(polygon(ray), i % 2 ? teal : gold, 0.82);
  }
  // The discs run from large to small. Gold at 29 over dark at 32 leaves a dark rim 3 wide.
  for (const [radius, colour] of [
    [32, dark],
    [29, gold],
    [23, dark],
    [15, teal],
    [8, "#f0dc9a"],
  ] as const)
    brush.soft(oval(0, 0, radius), colour, 0.9);
}

export const road = roadway(SEAM, (brush) => {
  slabs(brush);
  // Grass grows in the joints.
  const greens = ["#5fae3a", "#86cf49", "#4a9a3c"];
  scatter(7, 330, -1, 1, (across, y, next, i) => {
    // About half of the tufts snap to quarters of HALF_ROAD, the spacing of eight slabs across:
    // 0.6 becomes 0.5.
    const x = HALF_ROAD * (next() > 0.5 ? Math.round(across * 4) / 4 : across);
    // Moves y to the nearest course line, less 14. At 0.3 of a stretch, 3.9 rounds to 4, so the
    // tuft goes to 4/13.
    const joint = (Math.round((y / STRETCH) * COURSES) * STRETCH) / COURSES - 14;
    turf(brush, next, x, joint, 0.6 + next() * 0.6, item(greens, i));
  });
  for (const y of along(2, (t) => (0.25 + t / 2) * STRETCH)) brush.at(0, y, 0, 1, () => sunStone(brush), 1.6);
});

export const farRoad = farRoadway(SEAM, slabs);

/** Grass and clover. The ground below has the colours of the level. */
function undergrowth(brush: Brush, left: number, right: number): void {
  meadow(brush, left, right, "#2f9244", { tufts: 260, flowers: ["#ff8fc0", "#ffe14d"], flowerCount: 50 });
  const greens = ["#3a9f4a", "#5fc04a", "#86d84f"];
  scatter(35, 60, left, right, (x, y, next, i) => {
    const size = 0.8 + next() * 0.7;
    // Three leaflets make one clover. Offsets and radii share the factor size, so a larger clover
    // keeps its shape.
    for (const [dx, dy] of [
      [-17, 14],
      [17, 16],
      [0, 40],
    ] as const) {
      const [leafX, leafY] = [x + dx * size, y + dy * size];
      brush.soft(oval(leafX + 3, leafY - 6, 15 * size, 25 * size), "#14603a", 0.35);
      brush.soft(oval(leafX, leafY, 15 * size, 25 * size), item(greens, i + (dx > 0 ? 1 : 0)));
      brush.soft(oval(leafX - 4 * size, leafY - 6 * size, 5 * size, 9 * size), "#c9f08a", 0.6);
    }
  });
}

export const forestFloor = field((brush) => undergrowth(brush, -TILE, 0));

export const roadside = shoulder((brush) => {
  // The edge of the road stays green, even where there is water beyond it.
  band(brush, -230, 0, "#2f9244", 1, 14);
  meadow(brush, -220, -60, "#2f9244", { tufts: 260, seed: 9 });
  // The undergrowth stops at -60, the kerb follows, and the last turf then grows over the kerb
  // between -56 and 0.
  undergrowth(brush, -TILE, -60);
  kerb(brush, ["#ffc83d", "#2f9f8f"], { count: 12, width: 52, gap: 5, round: 6 });
  scatter(37, 46, -56, 0, (x, y, next) => turf(brush, next, x, y, 0.7 + next() * 0.5, "#6cba3f"));
});
