/*
 * Paints the canyon's afternoon sky with its far mountains, from back to front: air, sun, rays,
 * clouds, birds, large mountains, ground, and last the small mountains on the plain. `mesa` paints
 * one mountain, and its `far` value mixes the rock colours with `DUST`, so distant ones fade into
 * the haze. Its seed fixes both the shape and the layers.
 */
import type { Brush } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { alpha, mix } from "../../paint/colour.ts";
import { layeredRock } from "../../paint/materials.ts";
import { type Point, random } from "../../paint/maths.ts";
import { box } from "../../paint/shapes.ts";
import { air, birds, rays, sun } from "../../paint/skies.ts";
import { farGround } from "../farSight.ts";
import { SKY } from "../World.ts";
import { ROCK } from "./rocks.ts";

/** The colour into which sand and rock fade in the distance. */
export const DUST = "#ffd3a4";

/**
 * Spread into the options of each cloud, which add their own seed and height.
 */
const CLOUD = { light: "#ffffff", middle: "#fff0d0", shade: "#e8b09a" };

/** A table mountain with steps on its sides. `far`, from 0 to 1, is how far away it is. */
function mesa(brush: Brush, x: number, width: number, height: number, far: number, seed: number): void {
  const next = random(seed);
  // The seed also sets the number of steps, from 1 to 3: seed 3 gives 1 and seed 5 gives 3.
  const steps = 1 + (seed % 3);
  const flank: Point[] = [];
  for (let step = 0; step <= steps; step++) {
    // Each pass adds a ledge and the steep wall above it, narrower than the last. With one step,
    // the left side goes from half the width at the ground to 0.455 at half height, then in to
    // 0.308 at 0.55 and up to 0.263 at full height.
    const [half, top] = [1 - step / (steps + 1.6), (step + 1) / (steps + 1)];
    const ledge = step ? step / (steps + 1) + 0.05 : 0;
    flank.push([-width * half * 0.5, -height * ledge, 1], [-width * (half - 0.09) * 0.5, -height * top, 1]);
  }
  // The right side copies the left with small changes, up to 8% in width and 2.5% of the height,
  // so the mountain isn't quite symmetrical. It is reversed below, so that the outline goes up one
  // side and down the other.
  const mirrored = flank.map(([px, py]): Point => {
    return [-px * (0.92 + next() * 0.16), py - (next() - 0.5) * height * 0.05, 1];
  });
  // The mountains have no drawn outline. The old width must come back afterwards, because the
  // caller goes on using the same brush.
  const lineWidth = brush.lineWidth;
  brush.lineWidth = 0;
  brush.moved(x, 2, () =>
    layeredRock(brush, [...flank, ...mirrored.reverse()], {
      colours: ROCK.map((colour) => mix(colour, DUST, far)),
      dark: mix("#a03a5a", DUST, far * 0.8),
      seed,
      bed: height * 0.15,
      cracks: 9,
    }),
  );
  brush.lineWidth = lineWidth;
  // Haze over the lower half, clear at its top and thickest at the foot. For `far` 0.5 it reaches
  // an alpha of 0.3.
  brush.soft(box(x - width * 0.6, -height * 0.5, width * 1.2, height * 0.5 + 4, 0), {
    linear: [0, -height * 0.5, 0, 0],
    stops: [alpha(DUST, 0), alpha(DUST, 0.1 + far * 0.4)],
  });
}

export function afternoon(brush: Brush): void {
  air(brush, [0, "#08a0b8"], [0.3, "#2cc4c6"], [0.62, "#a8ecd4"], [0.84, "#ffefb4"], [1, "#ffd48a"]);
  sun(brush, -276, -226, 42, { halo: "#fff8c0", reach: 9 });
  rays(brush, -276, -226, 760, 14, "#ffffe0", { strength: 0.24 });
  cloud(brush, 230, -214, 330, { ...CLOUD, seed: 6, height: 0.14 });
  cloud(brush, -40, -150, 210, { ...CLOUD, seed: 12, height: 0.13 });
  cloud(brush, -580, -176, 300, { ...CLOUD, seed: 9, height: 0.13, strength: 0.9 });
  birds(
    brush,
    [
      [20, -222, 0.9],
      [62, -242, 0.6],
      [-8, -246, 0.5],
    ],
    "#5a2a4a",
    "#ffe0b0",
  );
  for (const [x, width, height, far, seed] of [
    [-400, 330, 120, 0.66, 3],
    [540, 420, 150, 0.62, 5],
    [120, 260, 96, 0.7, 8],
    [-170, 190, 160, 0.5, 11],
    [-580, 330, 210, 0.42, 13],
    [340, 230, 160, 0.46, 17],
    [640, 260, 250, 0.34, 21],
  ] as const)
    mesa(brush, x, width, height, far, seed);
  farGround(brush, 0, DUST);
  // The player sees these small mountains on the plain where the road leads downhill.
  const next = random(4);
  // The rows come nearer as they go: lower down, wider and less faded, and painted over the row
  // before. Centres lie at least 1.2 widths apart, so the outlines in a row don't overlap. The
  // seed goes up by one for each mountain, which varies their shapes.
  for (const [foot, width, far] of [
    [20, 70, 0.55],
    [38, 100, 0.45],
    [62, 140, 0.35],
  ] as const)
    for (let x = SKY.left + next() * width, seed = foot; x < SKY.right; x += width * (1.2 + next()))
      brush.moved(0, foot, () => mesa(brush, x, width, width * (0.18 + next() * 0.14), far, seed++));
}
