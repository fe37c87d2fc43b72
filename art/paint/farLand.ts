/*
 * Paints the parts of a distant landscape, from mountains and hills to mist, trees and water.
 * `hill`, `pines` and `grove` read the ground from an `Outline`, so passing the same one sets
 * trees exactly on a hill. Nothing is sorted by distance: the caller must paint from back to
 * front. `reflection` copies what the canvas already holds, so it has to follow everything that it
 * should mirror.
 */
import { Brush, downwards, type Stops } from "./Brush.ts";
import { alpha, darker, lighter, mix } from "./colour.ts";
import { along, item, lerp, type Point, random } from "./maths.ts";
import { box, curve, oval, path, polygon } from "./shapes.ts";

// Distant land without contours. What is further away is paler.

/** The outline of a hill. Returns the y of its top at x, which is negative above the horizon. */
export type Outline = (x: number) => number;

/**
 * Rounding up keeps the points at most `step` apart and still hits both ends: a width of 100 with
 * a step of 8 gives 14 points, about 7.7 apart.
 */
const trace = (outline: Outline, left: number, right: number, step: number): Point[] =>
  along(Math.ceil((right - left) / step) + 1, (t): Point => {
    const x = lerp(left, right, t);
    return [x, outline(x)];
  });

interface MountainLook {
  readonly colour?: string;
  /** The colour of the faces that the sun doesn't reach. */
  readonly shade?: string;
  /** How far down the snow reaches: 0 is the peak, 1 the foot. */
  readonly snow?: number;
  /** The colour into which its foot fades, and how much. */
  readonly haze?: string;
  readonly fade?: number;
  readonly seed?: number;
}

/** A mountain whose foot is at (x, y). Left of each ridge it is lit, right of it shaded. */
export function mountain(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  look: MountainLook = {},
): void {
  const { colour = "#8fc3e6", snow = 0, haze = "#d6f3f7", fade = 0.85, seed = 1 } = look;
  // Reads `look` a second time, so that the default shade follows the colour settled above.
  const { shade = darker(colour, 0.3) } = look;
  const next = random(seed);
  const peak = 6;
  const crest = along(2 * peak + 1, (t, i): Point => {
    const side = 2 * t - 1;
    // Only the middle point keeps its full height. Its neighbours may be shaken up to 1.08, but
    // they start at about 0.89 of the height, so they stay below the peak.
    const shake = i === peak ? 1 : 0.86 + next() * 0.22;
    return [
      x + (side * width) / 2 + (next() - 0.5) * width * 0.035,
      y - height * (1 - Math.abs(side) ** 1.25) * shake,
    ];
  });
  const [topX, topY] = item(crest, peak);
  const foot = (side: number): Point => [x + (side * width) / 2, y + 6, 1];
  // The jittered end points of the crest are replaced by fixed ones 6 units below y, so the
  // mountain has no gap at its foot.
  const shape = curve([foot(-1), ...crest.slice(1, -1), foot(1)], true, 0.22);
  // Paints the shaded side of a ridge: a zigzag down from its top, then back up on the right. It
  // runs past the foot and is used only inside the clip of the mountain.
  const flank = (fromX: number, fromY: number, w: number, h: number, strength: number) => {
    const edge: Point[] = [
      [fromX, fromY - 3, 1],
      [fromX + w * 0.16, fromY + h * 0.22],
      [fromX + w * 0.07, fromY + h * 0.4, 1],
      [fromX + w * 0.24, fromY + h * 0.62],
      [fromX + w * 0.14, fromY + h * 1.1, 1],
      [fromX + w * 1.3, fromY + h * 1.1, 1],
      [fromX + w * 0.7, fromY + h * 0.3, 1],
    ];
    brush.soft(curve(edge, true, 0.2), shade, strength, 0.3);
  };
  brush.soft(shape, downwards(shape, lighter(colour, 0.18), colour, mix(colour, haze, 0.4)));
  brush.inside(shape, () => {
    if (snow) {
      // With a height of 200 and a `snow` of 0.3, the snow line lies 140 above the foot, 60 below
      // the peak.
      const line = y - height * (1 - snow);
      // The hem runs from right to left, because the cap starts with its upper left and upper
      // right corners. Alternating offsets give it teeth.
      const hem = along(13, (t, i): Point => {
        const ragged = (i % 2 ? -0.09 : 0.07) + (next() - 0.5) * 0.06;
        return [x + (1 - 2 * t) * width * 0.42, line + ragged * height, 1];
      });
      const cap = curve([[x - width, topY - 20, 1], [x + width, topY - 20, 1], ...hem], true, 0.1);
      brush.soft(cap, downwards(cap, "#ffffff", mix("#ffffff", colour, 0.12)));
    }
    flank(topX, topY, width * 0.36, height, 0.62);
    crest.forEach(([ridgeX, ridgeY], i) => {
      // Picks points 2, 4, 8 and 10. The peak, number 6, already has its larger flank.
      if (i > 1 && i < 2 * peak - 1 && i % 2 === 0 && i !== peak)
        flank(ridgeX, ridgeY, width * 0.15, (y - ridgeY) * 0.9, 0.37);
    });
    // Comes last, so that the haze also covers the snow and the shaded flanks. It begins at 0.45
    // of the height and reaches `fade` at y.
    brush.soft(box(x - width, y - height * 0.45, 2 * width, height, 0), {
      linear: [0, y - height * 0.45, 0, y],
      stops: [alpha(haze, 0), alpha(haze, fade)],
    });
  });
}

/** A hill with a smooth outline, down to `foot`. `dress` paints on it. */
export function hill(
  brush: Brush,
  outline: Outline,
  [left, right]: readonly [number, number],
  foot: number,
  stops: readonly string[],
  dress?: () => void,
): void {
  // Kept apart from the closed shape, so that the light line below follows only the top and not
  // the sides and the foot.
  const back = trace(outline, left, right, 8);
  const shape = polygon([[left, foot], ...back, [right, foot]]);
  brush.soft(shape, downwards(shape, ...stops));
  if (dress) brush.inside(shape, dress);
  brush.line(polygon(back, false), lighter(item(stops, 0), 0.5), 2, 0.5);
}

interface PinesLook {
  readonly seed?: number;
  readonly haze?: string;
  readonly fade?: number;
}

/** A ridge with firs, lit from the left. Their feet disappear in haze. */
export function pines(
  brush: Brush,
  outline: Outline,
  [left, right]: readonly [number, number],
  foot: number,
  height: number,
  colour: string,
  { seed = 1, haze, fade = 0.5 }: PinesLook = {},
): void {
  const next = random(seed);
  // The firs need their own layer, because "source-atop" would otherwise spread the haze over the
  // background too. Equal size and origin let it be stamped without a shift.
  const layer = new Brush(brush.width, brush.height, brush.zoom, brush.originX, brush.originY);
  const ground = trace(outline, left, right, 12);
  const lit = lighter(colour, 0.22);
  layer.soft(polygon([[left, foot], ...ground, [right, foot]]), colour);
  // Firs stand 0.204 to 0.476 of `height` apart, closely enough for many to overlap, and start
  // outside the range so that the edges aren't bare.
  for (let x = left - height * 0.3; x < right + height * 0.3; x += height * 0.34 * (0.6 + next() * 0.8)) {
    const tall = height * (0.7 + next() * 0.5);
    const wide = tall * 0.23;
    // Each of the four tiers has a tip and then a notch that is further in and slightly higher, so
    // the branches seem to hang. The first tip is at 0.72 of the height, its notch at 0.76.
    const side = along(4, (_, i): Point[] => {
      const down = (i + 1) / 4;
      return [
        [wide * down, -tall * (0.97 - down), 1],
        [wide * down * 0.55, -tall * (1.01 - down), 1],
      ];
    }).flat();
    // The mirrored side is reversed, so that the outline goes down on the right and up again on
    // the left.
    const tree = polygon([[0, -tall], ...side, ...side.map(([sx, sy]): Point => [-sx, sy]).reverse()]);
    // Sinks the fir into the ground by 0.16 of `height`, which hides its lower end on a slope.
    layer.moved(x, outline(x) + height * 0.16, () => {
      layer.soft(tree, mix(colour, lit, next() * 0.4));
      layer.inside(tree, () =>
        layer.soft(path(`M${-wide} ${-tall}H${-wide * 0.08}L${-wide * 0.2} 0H${-wide}Z`), lit, 0.55),
      );
    });
  }
  if (haze) {
    const top = Math.min(...ground.map(([, y]) => y)) - height * 0.4;
    const fill = { linear: [0, top, 0, foot] as const, stops: [alpha(haze, 0), alpha(haze, fade)] };
    layer.soft(box(left - height, top, right - left + 2 * height, foot - top, 0), fill, 1, 0, "source-atop");
  }
  brush.stamp(layer);
}

/** A bank of mist round the height y. */
export function mist(
  brush: Brush,
  [left, right]: readonly [number, number],
  y: number,
  height: number,
  colour: string,
  strength = 0.6,
  seed = 2,
): void {
  const next = random(seed);
  const count = 9;
  for (let i = 0; i < count; i++) {
    const half = ((right - left) / count) * (1.1 + next());
    // A round gradient is squashed into a flat bank: with a `half` of 50 and a wanted half height
    // of 15, the vertical scale is 0.3.
    const flat = (height * (0.5 + next() * 0.5)) / half;
    const draw = () =>
      brush.soft(
        oval(0, 0, half),
        { radial: [0, 0, 0, 0, 0, half], stops: [colour, alpha(colour, 0)] },
        strength * (0.5 + next() * 0.5),
      );
    brush.at(lerp(left, right, (i + next()) / count), y + (next() - 0.5) * height, 0, 1, draw, flat);
  }
}

/** Distant trees in a row on a hill, either round or tall. */
export function grove(
  brush: Brush,
  outline: Outline,
  places: readonly number[],
  height: number,
  colour: string,
  { tall = false, seed = 1 } = {},
): void {
  const next = random(seed);
  const [lit, shade] = [lighter(colour, 0.4), darker(colour, 0.4)];
  const crown = (x: number, y: number, radiusX: number, radiusY: number, stops: Stops) =>
    brush.soft(oval(x, y, radiusX, radiusY), {
      linear: [x - radiusX, y - radiusY, x + radiusX * 0.7, y + radiusY],
      stops,
    });
  for (const x of places) {
    const high = height * (0.75 + next() * 0.5);
    const wide = high * (tall ? 0.2 : 0.46);
    const foot = outline(x);
    // The shadow falls to the right, in keeping with the light from the left.
    brush.soft(oval(x + wide * 0.8, foot + 1, wide * 1.3, high * 0.06), shade, 0.4, 1);
    brush.soft(box(x - high * 0.04, foot - high * 0.4, high * 0.08, high * 0.4 + 1, 0), "#8a5a48");
    if (tall) {
      crown(x, foot - high * 0.56, wide, high * 0.5, [lit, colour, shade]);
      continue;
    }
    // A dark mass behind the balls fills the gaps that their random places leave.
    brush.soft(oval(x + wide * 0.1, foot - high * 0.5, wide * 1.05, high * 0.27), shade);
    for (let i = 0; i < 9; i++) {
      const across = ((i % 3) - 1) * 0.55 + (next() - 0.5) * 0.3;
      // Three balls per row, from the bottom up, at 0.42, 0.59 and 0.76 of the height. Later rows
      // cover earlier ones, and the spread below narrows from 0.99 to 0.82.
      const up = 0.42 + Math.trunc(i / 3) * 0.17;
      const radius = wide * (0.42 + next() * 0.14);
      const stops = [lit, colour, mix(colour, shade, 0.7)];
      crown(x + across * wide * (1.2 - up * 0.5), foot - high * up, radius, radius, stops);
    }
  }
}

/** Still water from y down. It mirrors what is painted above it, broken by ripples and more and more tinted. */
export function reflection(
  brush: Brush,
  y: number,
  depth: number,
  { tint = "#2f8f9a", strength = 0.35, clear = 0.8 } = {},
): void {
  const { canvas, density, width, originX, originY, ctx } = brush;
  const mirrored = new Brush(width, depth, density, originX, 0);
  // Builds the mirror row by row, each taken from further up. The factor 1.1 squeezes it, so 100
  // rows show 110 units of the scene. Past the upper edge of the canvas, the topmost strip
  // repeats.
  for (let row = 0; row < depth; row++) {
    const from = Math.max(0, y - row * 1.1 + originY);
    // The sway is 0 in the first row and grows downwards, so the mirror meets the shore without a
    // break.
    const sway = Math.sin(row * 0.9) * row * 0.012 + Math.sin(row * 0.31) * row * 0.02;
    const line = [0, from * density, canvas.width, density] as const;
    // Rows are 1.6 high so that they overlap without seams. The 16 extra units on each side keep
    // the sway, at most 0.032 per row, from baring the edges up to 500 rows.
    mirrored.ctx.drawImage(canvas, ...line, sway - originX - 16, row, width + 32, 1.6);
  }
  ctx.save();
  ctx.globalAlpha = clear;
  brush.stamp(mirrored, 0, y);
  ctx.restore();
  brush.soft(box(-originX, y, width, depth, 0), {
    linear: [0, y, 0, y + depth],
    stops: [alpha(tint, strength * 0.2), alpha(tint, strength), alpha(tint, Math.min(1, strength * 2.2))],
  });
}
