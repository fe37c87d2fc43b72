/*
 * Paints the flat snow of the pass: the icy road near and far, the open plain, and the roadside
 * with its kerb. Both roads share pressedSnow, and plain and roadside share windblown, so a change
 * to either helper shows on two surfaces.
 */
import type { Brush } from "../../paint/Brush.ts";
import { box, oval, path } from "../../paint/shapes.ts";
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
import { kerb } from "../textures.ts";

const ICE = "#a0c2ee";

/** Snow that many karts have pressed into ice, with loose snow at the sides and in the middle. */
function pressedSnow(brush: Brush, treads: number): void {
  scatter(3, 40, -HALF_ROAD, HALF_ROAD, (x, y, next, i) => {
    patch(brush, x, y, 60 + next() * 90, 100 + next() * 110, i % 2 ? "#e9f5ff" : "#86aee0", 0.4);
  });
  for (const x of [-235, -130, 130, 235]) {
    band(brush, x - 34, x + 34, "#6f94dc", 0.5, 9);
    band(brush, x - 30, x - 20, "#ffffff", 0.55, 3);
    // The marks lie STRETCH / treads apart and the last stops one step short of the end, so the
    // next stretch can go on evenly. With 0, as on the far road, the loop never runs and nothing
    // is divided by zero.
    for (let i = 0; i < treads; i++)
      brush.soft(box(x - 26, (i * STRETCH) / treads, 52, 9, 3), "#6a90cc", 0.28);
  }
  for (const side of [-1, 1])
    scatter(7 + side, 110, 0, 1, (t, y, next) => {
      // Multiplying two fractions crowds the loose snow towards the edge: 0.5 and 0.5 put a patch
      // 12.5 inside it.
      const x = side * (HALF_ROAD - t * next() * 50);
      patch(brush, x, y, 26 + next() * 30, 50 + next() * 60, "#ffffff", 0.5);
    });
  scatter(9, 60, -60, 60, (x, y, next) => {
    patch(brush, x, y, 20 + next() * 30, 50 + next() * 60, "#ffffff", 0.3);
  });
}

export const road = roadway(ICE, (brush) => {
  pressedSnow(brush, 60);
  scatter(11, 150, -HALF_ROAD, HALF_ROAD, (x, y) => brush.soft(oval(x, y, 1.6, 4), "#ffffff", 0.9));
});

export const farRoad = farRoadway(ICE, (brush) => pressedSnow(brush, 0));

/** Waves that the wind has left in the snow. The snow itself has the colours of the ground. */
function windblown(brush: Brush, left: number, right: number): void {
  scatter(21, 60, left, right, (x, y, next, i) => {
    patch(brush, x, y, 120 + next() * 140, 70 + next() * 90, i % 2 ? "#ffffff" : "#8fb8ee", 0.4);
  });
  scatter(23, 46, left, right, (x, y, next) => {
    const half = 50 + next() * 90;
    // Both curves start and end at y + lift. With 14 and -8 the middle reaches from y - 10 to y +
    // 3, a broad blue shade. With 8 and -24 it reaches from y - 10 to y - 8, a thin white crest
    // along the shade's upper edge.
    const wave = (lift: number, dip: number) =>
      path(
        `M${x - half} ${y + lift}Q${x} ${y - lift - 20} ${x + half} ${y + lift}Q${x} ${y + dip} ${x - half} ${y + lift}Z`,
      );
    brush.soft(wave(14, -8), "#7fa8e6", 0.42);
    brush.soft(wave(8, -24), "#ffffff", 0.9);
  });
  scatter(25, 200, left, right, (x, y) => brush.soft(oval(x, y, 2, 5), "#ffffff"));
}

export const plain = field((brush) => windblown(brush, -TILE, 0));

export const roadside = shoulder((brush) => {
  windblown(brush, -TILE, -60);
  band(brush, -150, 0, "#ffffff", 0.5, 40);
  // Sixteen is a multiple of the four colours, so the pattern ends where it can begin again.
  kerb(brush, ["#f5402f", "#ffffff", "#2b6ff0", "#ffffff"], { count: 16 });
  scatter(27, 60, -74, -52, (x, y, next) => {
    patch(brush, x, y, 20 + next() * 18, 36 + next() * 40, "#ffffff", 0.9);
  });
});
