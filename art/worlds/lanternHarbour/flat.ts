import type { Brush } from "../../paint/Brush.ts";
import { oval } from "../../paint/shapes.ts";
import { band, farRoadway, field, HALF_ROAD, patch, roadway, scatter, shoulder, TILE } from "../ground.ts";
import { cobbles, kerb, mottle, sideLines } from "../textures.ts";

const STONE = "#7262ae";

/** Wheel tracks that shine in the evening light, and puddles of lamplight. */
function evening(brush: Brush): void {
  for (const x of [-205, 205]) band(brush, x - 50, x + 50, "#ffb98a", 0.2, 30);
  sideLines(brush, "#fff0c8", 396, 16, 0.7);
  scatter(9, 16, -400, 400, (x, y, next) => {
    patch(brush, x, y, 60 + next() * 50, 80 + next() * 60, "#ff9f7a", 0.34);
  });
}

export const road = roadway(STONE, (brush) => {
  cobbles(brush, -HALF_ROAD, HALF_ROAD, {
    across: 17,
    along: 24,
    colours: ["#7a69b8", "#6c5aac", "#8672c0", "#7562a6"],
    seam: "#46348a",
    gap: 3,
    round: 12,
    vary: 0.14,
  });
  evening(brush);
});

export const farRoad = farRoadway(STONE, (brush) => {
  mottle(brush, -HALF_ROAD, HALF_ROAD, STONE, { strength: 0.2 });
  evening(brush);
});

/** The last sunlight on the water. On the other side of the road, houses cover it. */
function glitter(brush: Brush, right: number): void {
  scatter(13, 110, -TILE, right, (x, y, next, i) => {
    brush.soft(
      oval(x, y, 20 + next() * 40, 4 + next() * 6),
      i % 3 ? "#ffe0a0" : "#5a3a9c",
      0.2 + next() * 0.3,
    );
  });
}

/**
 * Paving up to the edge of the quay. Beyond the edge there is water on one side of the road, and houses on the other.
 */
export const quay = shoulder((brush) => {
  glitter(brush, -380);
  band(brush, -400, -330, "#1f1650", 0.7, 18);
  cobbles(brush, -300, -40, {
    across: 2.4,
    along: 12,
    colours: ["#d2a6cc", "#c498c4", "#dfb4d0"],
    seam: "#8662a4",
    gap: 4,
    round: 6,
    vary: 0.16,
  });
  band(brush, -356, -330, "#4a3580");
  band(brush, -330, -316, "#7a5a9a");
  band(brush, -318, -296, "#fff0d8");
  kerb(brush, ["#ffc23d", "#2f2880"], { width: 52 });
});

export const open = field((brush) => glitter(brush, 0));
