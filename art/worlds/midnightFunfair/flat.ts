/*
 * Paints the funfair's flat surfaces: the near road, the far road, the square and the strip beside
 * the road. Each export passes a drawing callback to a helper from ground.ts. The two roads share
 * their asphalt and lines, but the far one leaves out the confetti and the grain. The square and
 * the roadside share the plaza pattern.
 */
import type { Brush } from "../../paint/Brush.ts";
import { item } from "../../paint/maths.ts";
import { box } from "../../paint/shapes.ts";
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
import { kerb, wear } from "../textures.ts";
import { NEON } from "./rides.ts";

const ASPHALT = "#4236a8";

/** Glowing lines on dark asphalt. */
function lines(brush: Brush): void {
  for (const x of [-300, 0, 300]) band(brush, x - 80, x + 80, "#7a5ae0", 0.22, 40);
  for (const x of [-400, 400]) {
    band(brush, x - 26, x + 26, "#ff5fd0", 0.35, 14);
    band(brush, x - 6, x + 6, "#ffc0f0");
  }
  for (let i = 0; i < 5; i++) {
    // The dashes have their middles at 0.05, 0.25, 0.45, 0.65 and 0.85 of STRETCH. From the last
    // one to the first of a following stretch is again a fifth, so the rhythm carries on across
    // the joint.
    const middle = ((i + 0.25) * STRETCH) / 5;
    brush.soft(box(-26, middle - 70, 52, 140, 26), "#4fe0ff", 0.22);
    brush.soft(box(-9, middle - 56, 18, 112, 9), "#c8faff");
  }
}

function confetti(brush: Brush, seed: number, count: number, left: number, right: number): void {
  scatter(seed, count, left, right, (x, y, next, i) => {
    brush.at(x, y, next() * 3, 1, () => brush.soft(box(-4, -8, 8, 16, 2), item(NEON, i), 0.95));
  });
}

export const road = roadway(ASPHALT, (brush) => {
  wear(brush, { dark: "#1f1650", light: "#a89cff", strength: 0.16 });
  lines(brush);
  confetti(brush, 13, 130, -HALF_ROAD, HALF_ROAD);
});

export const farRoad = farRoadway(ASPHALT, (brush) => {
  wear(brush, { dark: "#1f1650", light: "#a89cff", strength: 0.16, grain: 0 });
  lines(brush);
});

const LIGHTS = ["#ff8fd0", "#ffd0a0", "#8fd8ff"];

/** Large squares over the level's own colours, with the light of the fair on them. */
function plaza(brush: Brush): void {
  // Both counts are even so that the chequers carry on when the pattern repeats: row 9 starts at
  // column 1, and row 0 after it at column 0.
  const [columns, rows] = [10, 10];
  const [width, length] = [TILE / columns, STRETCH / rows];
  for (let row = 0; row < rows; row++)
    for (let column = row % 2; column < columns; column += 2)
      brush.soft(box(column * width - TILE, row * length, width, length, 0), "#f0d0ff", 0.16);
  scatter(11, 12, 200 - TILE, -200, (x, y, _, i) => patch(brush, x, y, 190, 170, item(LIGHTS, i), 0.42));
}

export const square = field((brush) => {
  plaza(brush);
  confetti(brush, 17, 150, -TILE, 0);
});

export const roadside = shoulder((brush) => {
  plaza(brush);
  confetti(brush, 19, 150, -TILE, -60);
  band(brush, -420, -40, "#ff8fe8", 0.3, 140);
  kerb(brush, ["#ffd23f", "#ff4f9e"], { width: 50 });
  // The half step leaves equal room at both ends of the stretch, so the white spots stay evenly
  // spaced over the joint.
  for (let i = 0; i < 28; i++) patch(brush, -24, ((i + 0.5) * STRETCH) / 28, 24, 38, "#ffffff", 0.9);
});
