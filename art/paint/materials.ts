/*
 * Paints things of rock and wood. A function builds an outline from its arguments, gives it to
 * `brush.form` for the body, and often draws grain, seams or cracks in the `marks` callback. Later
 * calls paint over earlier ones, so a log's sawn end, a barrel's lid and a crate's frame must
 * follow the body. The irregular shapes of the layered rock come from a seeded source, so they
 * repeat with the same seed.
 */
import { type Brush, downwards, rightwards } from "./Brush.ts";
import { alpha, darker, lighter } from "./colour.ts";
import { along, item, type Point, random } from "./maths.ts";
import { box, curve, limb, oval, path, polygon } from "./shapes.ts";

/** Stone with flat faces. `lit` and `shaded` are the faces in the light and in the shade. */
export function stone(
  brush: Brush,
  outline: readonly Point[],
  colour: string,
  {
    lit,
    shaded,
    tension = 0.12,
  }: { lit?: readonly Point[]; shaded?: readonly Point[]; tension?: number } = {},
): void {
  const shape = curve(outline, true, tension);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.12), colour, darker(colour, 0.25)),
    base: colour,
    depth: 14,
    marks: () => {
      // The shaded face comes second, so it covers the lit one where they overlap.
      if (lit) brush.soft(curve(lit, true, 0.1), lighter(colour, 0.55), 0.85, 0.8);
      if (shaded) brush.soft(curve(shaded, true, 0.1), darker(colour, 0.55), 0.55, 1);
    },
  });
}

interface RockLook {
  /** The colours of its layers, from the top down. */
  readonly colours?: readonly string[];
  /**
   * Middle thickness of a layer. Each gets from 0.5 to 1.5 times this, so 34 gives 17 to 51. It
   * must be above 0, or the layer loop never reaches the bottom.
   */
  readonly bed?: number;
  /**
   * How much lower each of the 11 points of a layer's edge lies than the one to its left, waves
   * aside. A tilt of 2 drops the right end by 20.
   */
  readonly tilt?: number;
  readonly cracks?: number;
  readonly dark?: string;
  /**
   * Seed 0 gives the same rock as 1, because `random` turns 0 into 1.
   */
  readonly seed?: number;
}

/** Rock with coloured layers and cracks. Its right side is shaded. */
export function layeredRock(brush: Brush, outline: readonly Point[], look: RockLook = {}): void {
  const { colours = ["#ff9a5c", "#f07a45", "#ffb577", "#e0643c"], bed = 34, tilt = 0 } = look;
  const { cracks = 5, dark = "#9a3348", seed = 1 } = look;
  // One source feeds thicknesses, edges and cracks in turn, so an added or moved call shifts the
  // numbers of all later ones.
  const next = random(seed);
  const shape = curve(outline, true, 0.18);
  const [left, top, right, bottom] = shape.getBounds();
  const [width, height] = [right - left, bottom - top];
  brush.form(shape, {
    fill: item(colours, 0),
    depth: 26,
    dark,
    marks: () => {
      let y = top - 20;
      for (let layer = 0; y < bottom + 20; layer++) {
        const thick = bed * (0.5 + next());
        const edge = along(11, (t, i): Point => {
          const wave = Math.sin(i * 1.3 + layer * 2) * 0.09 + (next() - 0.5) * 0.12;
          return [left - 9 + (width + 18) * t, y + bed * wave + tilt * i];
        });
        const colour = item(colours, layer);
        // Each band is filled to 30 below the rock, and the next one covers its lower part. The
        // layers must therefore go from the top down.
        brush.soft(polygon([...edge, [right + 9, bottom + 30], [left - 9, bottom + 30]]), colour);
        brush.line(polygon(edge, false), lighter(colour, 0.5), bed * 0.07, 0.5);
        brush.moved(0, -bed * 0.06, () =>
          brush.line(polygon(edge, false), darker(colour, 0.5), bed * 0.05, 0.4),
        );
        y += thick;
      }
      for (let i = 0; i < cracks; i++) {
        // Each crack has its own slot, so they can't bunch up. Of 5 cracks, the first starts
        // between 0.12 and 0.216 of the width, the second between 0.28 and 0.376.
        const x = left + width * (0.12 + (0.8 * (i + next() * 0.6)) / cracks);
        const from = top + height * next() * 0.4;
        const long = height * (0.25 + next() * 0.4);
        const wide = width * (0.05 + next() * 0.06);
        // Goes down the right edge to the tip and back up the left one. The 1s keep both ends
        // sharp.
        const crack: Point[] = [
          [x, from, 1],
          [x + wide, from + long * 0.2],
          [x + wide * 0.7, from + long * 0.6],
          [x + wide * 1.2, from + long, 1],
          [x + wide * 0.1, from + long * 0.7],
          [x + wide * 0.2, from + long * 0.3],
        ];
        brush.soft(curve(crack, true, 0.2), dark, 0.34, 0.5);
        brush.line(path(`M${x - 2} ${from}L${x - 1} ${from + long * 0.7}`), "#ffe2b0", 2.4, 0.5);
      }
      const side = [left + width * 0.52, top - 9] as const;
      brush.soft(
        box(side[0], side[1], right - side[0] + 9, height + 18, 0),
        { linear: [side[0], 0, right, 0], stops: [alpha(dark, 0), alpha(dark, 0.38)] },
        1,
        2,
      );
    },
  });
}

/** A round log between two points. Its sawn end is at the first one. */
export function log(brush: Brush, from: Point, to: Point, radius: number, colour = "#b0744a"): void {
  const angle = Math.atan2(to[1] - from[1], to[0] - from[0]);
  const shape = limb(
    [
      [from[0], from[1], radius],
      [to[0], to[1], radius],
    ],
    4,
  );
  brush.form(shape, {
    fill: colour,
    depth: radius * 0.9,
    marks: () => {
      for (const off of [-0.45, 0.1, 0.5]) {
        // A step at a right angle to the log's axis. In a level log of radius 10 from left to
        // right, the grain lies at -4.5, 1 and 5.
        const [dx, dy] = [-Math.sin(angle) * radius * off, Math.cos(angle) * radius * off];
        const grain = polygon(
          [
            [from[0] + dx, from[1] + dy],
            [to[0] + dx, to[1] + dy],
          ],
          false,
        );
        brush.line(grain, darker(colour, 0.45), radius * 0.12, 0.45);
      }
    },
  });
  brush.form(oval(from[0], from[1], radius), {
    fill: "#f3cf94",
    depth: radius * 0.3,
    marks: () => {
      for (const ring of [0.66, 0.34])
        brush.line(oval(from[0], from[1], radius * ring), "#b97f48", radius * 0.1, 0.8);
    },
  });
}

/** A wooden board from its upper left corner. It has `planks` boards, one above the other, with a nail at each end. */
export function plank(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  colour = "#c98f5a",
  { planks = 1, radius = 4, nails = true } = {},
): void {
  const shape = box(x, y, width, height, radius);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.18), colour, darker(colour, 0.14)),
    base: colour,
    depth: 5,
    marks: () => {
      for (let i = 1; i < planks; i++)
        brush.line(path(`M${x} ${y + (height * i) / planks}h${width}`), darker(colour, 0.6), 2, 0.7);
      for (let i = 0; i < planks * 2; i++) {
        // Two strokes to a board: 2 planks in a height of 40 put them at 5, 15, 25 and 35. The
        // remainder staggers their starts but keeps them below half the width, so they end inside
        // the board.
        const grain = `M${x + width * (0.1 + ((i * 0.13) % 0.4))} ${y + (height * (i + 0.5)) / planks / 2}h${width * 0.3}`;
        brush.line(path(grain), darker(colour, 0.4), 1.5, 0.4);
      }
      if (nails)
        for (const nail of [x + 6, x + width - 6])
          brush.soft(oval(nail, y + height / 2, 1.8), darker(colour, 0.8), 0.8);
    },
  });
}

/** An upright post. Its foot is at (x, y). */
export function post(brush: Brush, x: number, y: number, height: number, half = 5, colour = "#b07a4c"): void {
  const shape = box(x - half, y - height, 2 * half, height + 2, half * 0.6);
  brush.form(shape, {
    fill: rightwards(shape, lighter(colour, 0.25), colour, darker(colour, 0.3)),
    base: colour,
    depth: half * 0.8,
  });
}

/**
 * A barrel with its foot at (x, y). Its points are in its own units, with the lid centred 56 above
 * the foot, and `size` scales them: 2 puts the lid 112 up.
 */
export function barrel(
  brush: Brush,
  x: number,
  y: number,
  size = 1,
  { colour = "#b5713f", hoop = "#6d6a8e" } = {},
): void {
  const shape = curve([
    [-19, 0, 1],
    [-25, -28],
    [-19, -56, 1],
    [19, -56, 1],
    [25, -28],
    [19, 0, 1],
    [0, 4],
  ]);
  brush.at(x, y, 0, size, () => {
    brush.form(shape, {
      fill: rightwards(shape, lighter(colour, 0.2), colour, darker(colour, 0.35)),
      base: colour,
      depth: 11,
      marks: () => {
        for (const off of [-0.5, 0, 0.5])
          brush.line(path(`M${off * 34} 6Q${off * 52} -28 ${off * 34} -60`), darker(colour, 0.55), 1.8, 0.7);
        for (const up of [-11, -45]) brush.line(path(`M-28 ${up}Q0 ${up + 8} 28 ${up}`), hoop, 6);
      },
    });
    brush.form(oval(0, -56, 19, 5), { fill: lighter(colour, 0.25), depth: 3, line: 1.2 });
  });
}

/** A crate. The middle of its foot is at (x, y). */
export function crate(brush: Brush, x: number, y: number, width = 50, height = width, colour = "#d29a5e") {
  const [left, top] = [x - width / 2, y - height];
  brush.form(box(left, top, width, height, 4), {
    fill: darker(colour, 0.2),
    depth: 8,
    marks: () => {
      for (let i = 0; i < 4; i++) {
        // Each slat is 2 less than a quarter of the height, so the darker fill shows between them.
        // A height of 50 gives slats of 10.5.
        const slat = box(left, top + (i * height) / 4 + 1, width, height / 4 - 2, 1);
        brush.soft(slat, i % 2 ? colour : lighter(colour, 0.12));
      }
    },
  });
  // A share of the width for uprights and of the height for rails: a crate of 100 by 50 has
  // uprights 17 wide and rails 8.5 high. The uprights come last and cover the corners.
  const bar = 0.17;
  for (const [across, down, wide, high] of [
    [0, 0, 1, bar],
    [0, 1 - bar, 1, bar],
    [0, 0, bar, 1],
    [1 - bar, 0, bar, 1],
  ] as const)
    brush.form(box(left + across * width, top + down * height, wide * width, high * height, 2), {
      fill: lighter(colour, 0.22),
      depth: 3,
      line: 0.9,
    });
}
