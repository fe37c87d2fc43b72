/*
 * Paints the light of a sky and the things in it, in units where y is negative above the horizon.
 * The sun and the moon each lay a glare over the whole picture and then paint their body on top.
 * Beams and stars are scattered with numbers drawn from a seed. Later calls paint over earlier
 * ones, so the air belongs first.
 */
import type { Brush, Fill, Stops } from "./Brush.ts";
import { alpha } from "./colour.ts";
import { along, lerp, type Point, random, TURN } from "./maths.ts";
import { box, curve, oval, path, polygon } from "./shapes.ts";

// Light, and things in the sky. (0, 0) is the middle of the horizon.

/** Returns a shape that covers the whole picture. */
const everywhere = (brush: Brush) => box(-brush.originX, -brush.originY, brush.width, brush.height, 0);

/** Colours from the top of the picture down to the horizon. */
export function air(brush: Brush, ...stops: Stops): void {
  brush.soft(everywhere(brush), { linear: [0, -brush.originY, 0, 6], stops });
}

/** A large glare around a point. It fades out at `radius`. */
export function glare(brush: Brush, x: number, y: number, radius: number, stops: Stops, strength = 1): void {
  // The shape is the whole picture, so the last stop should be transparent: its colour also fills
  // everything beyond `radius`.
  brush.soft(everywhere(brush), { radial: [x, y, 0, x, y, radius], stops }, strength);
}

export function sun(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  { core = "#fffdf0", halo = "#ffe9a0", reach = 6 } = {},
): void {
  // The second stop sits at the disc's edge: with radius 40 and reach 6 the glare ends at 240, and
  // 1 / 6 of that is 40. `reach` must stay above 2.5, or this stop would no longer come before the
  // one at 0.4.
  glare(brush, x, y, radius * reach, [
    [0, alpha(halo, 0.95)],
    [1 / reach, alpha(halo, 0.8)],
    [0.4, alpha(halo, 0.32)],
    [1, alpha(halo, 0)],
  ]);
  brush.soft(oval(x, y, radius), core, 1, radius * 0.03);
}

/** A crescent moon, open to the upper right. */
export function moon(brush: Brush, x: number, y: number, radius: number, colour = "#fff3cf"): void {
  glare(brush, x, y, radius * 4, [alpha(colour, 0.35), alpha(colour, 0)]);
  const [innerX, innerY] = [x + radius * 0.42, y - radius * 0.24];
  const tip = (way: number): Point => [
    x + radius * Math.cos(-0.52 + way * 1.35),
    y + radius * Math.sin(-0.52 + way * 1.35),
  ];
  const [[fromX, fromY], [toX, toY]] = [tip(1), tip(-1)];
  // The hollow's centre lies in direction -0.52, the axis about which the tips are mirrored. Both
  // tips are therefore equally far from it, and one radius, about 1.01 times the moon's, serves
  // the inner arc.
  const inner = Math.hypot(fromX - innerX, fromY - innerY);
  const crescent = path(
    `M${fromX} ${fromY}A${radius} ${radius} 0 1 1 ${toX} ${toY}A${inner} ${inner} 0 0 0 ${fromX} ${fromY}Z`,
  );
  brush.soft(crescent, colour);
}

/** Beams that start at (x, y), between two angles in radians. */
export function rays(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  count: number,
  colour: string,
  { from = 0, to = TURN, strength = 0.2, width = 0.5, seed = 3 } = {},
): void {
  const next = random(seed);
  const fill: Fill = {
    radial: [x, y, 0, x, y, radius],
    stops: [
      [0, alpha(colour, strength)],
      [0.3, alpha(colour, strength * 0.8)],
      [1, alpha(colour, 0)],
    ],
  };
  for (let i = 0; i < count; i++) {
    const middle = lerp(from, to, (i + next() * 0.5) / count);
    // This is half the beam's angle. With the default width, a draw of 0.5 gives a quarter of a
    // slot, so the beam fills half of its slot.
    const half = ((to - from) / count) * width * (0.5 + next()) * 0.5;
    const end = (angle: number): Point => [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
    brush.soft(polygon([[x, y], end(middle - half), end(middle + half)]), fill, 1, 2);
  }
}

/** Small stars, fewer towards the horizon, and a few large ones that twinkle. */
export function stars(
  brush: Brush,
  count: number,
  { lowest = -140, colour = "#ffffff", seed = 4, large = 8 } = {},
): void {
  const next = random(seed);
  const top = -brush.originY;
  // The power pulls stars upwards: a draw of 0.5 lands only about 0.38 of the way from the top to
  // `lowest`.
  const place = (): Point => [next() * brush.width - brush.originX, lerp(top, lowest, next() ** 1.4)];
  for (let i = 0; i < count; i++) {
    const [x, y] = place();
    // Falls from 1 at the top to 0.4 at `lowest`, which must differ from the top or this divides
    // by zero.
    const faint = 1 - (0.6 * (y - top)) / (lowest - top);
    brush.soft(oval(x, y, 0.5 + next() * 1.1), colour, (0.35 + next() * 0.6) * faint);
  }
  // These draws continue the same sequence, so a different `count` also moves the large stars.
  for (let i = 0; i < large; i++) {
    const [x, y] = place();
    twinkle(brush, x, y, 5 + next() * 5, colour);
  }
}

function twinkle(brush: Brush, x: number, y: number, size: number, colour = "#ffffff"): void {
  brush.soft(oval(x, y, size * 1.6), {
    radial: [x, y, 0, x, y, size * 1.6],
    stops: [alpha(colour, 0.5), alpha(colour, 0)],
  });
  const tips = along(
    8,
    (t, i): Point => {
      const radius = i % 2 ? size * 0.2 : size;
      return [x + Math.cos(t * TURN) * radius, y + Math.sin(t * TURN) * radius, i % 2 ? 0 : 1];
    },
    true,
  );
  brush.soft(curve(tips, true, 0.1), colour, 0.95);
}

/** A distant bird. */
export function gull(brush: Brush, colour = "#ffffff", shade = "#5b6fb0"): void {
  const wings = path("M-20 -5Q-11 -12 0 0Q11 -12 20 -5");
  // The shade goes first and is 2 units wider, which leaves a rim of 1 unit on either side of the
  // wings.
  brush.line(wings, shade, 5.4, 0.55);
  brush.line(wings, colour, 3.4);
  brush.soft(oval(0, 0.6, 4.6, 2.6), colour);
}

export function birds(
  brush: Brush,
  places: readonly (readonly [x: number, y: number, size: number])[],
  colour?: string,
  shade?: string,
): void {
  for (const [x, y, size] of places) brush.at(x, y, 0, size, () => gull(brush, colour, shade));
}
