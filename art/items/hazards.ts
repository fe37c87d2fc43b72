/*
 * Builds road hazards and their oil from flat vector shapes laid over one another. Each painter
 * draws straight onto the brush it is given, so the order of calls inside it is the stacking
 * order: rims, roots and pale undersides come first, and what hides part of them comes later. The
 * oil pieces share `OIL` and `WET`, the peel's parts share `SKIN` and `PITH`, and both kinds of
 * steel spike on the bomb take their colours from `STEEL`. Nothing is kept between calls.
 */
import { type Brush, downwards, rightwards } from "../paint/Brush.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { along, type Point, TURN } from "../paint/maths.ts";
import { box, curve, oval, path, polygon } from "../paint/shapes.ts";
import { gloss, round } from "./gloss.ts";

// Hazards that karts leave on the road, about 100 units high. They all stand on y = 0.

export const OIL = { fill: "#33245a", line: 3, lineColour: "#160c2a" };
/** The oil has a wet rim, or it would be hard to see on a dark road. */
const WET = "#e9deff";
/**
 * Runs from light to dark. `cone` spreads it from tip to root, and `spikeBomb` from left to right
 * over the spikes that face the viewer.
 */
const STEEL = ["#ffffff", "#e6ddf5", "#9a8fc0"];

/** Paints a puddle with the colours of a film of oil. */
export function puddle(brush: Brush): void {
  // The points run along the far edge from left to right, then back along the near edge. The
  // nearest one, [12, 0], touches the ground line.
  const outline: Point[] = [
    [-80, -18],
    [-61, -33],
    [-35, -30],
    [-16, -42],
    [17, -40],
    [35, -31],
    [64, -34],
    [82, -20],
    [60, -8],
    [35, -10],
    [12, 0],
    [-18, -4],
    [-38, -9],
    [-63, -5],
  ];
  const pool = curve(outline);
  // This must come before the pool, which then covers the inner part of the wide line and leaves
  // the outer part as the rim.
  brush.line(pool, WET, 14);
  brush.form(pool, {
    ...OIL,
    fill: downwards(pool, "#4b3a78", "#2a1c48", "#1c1234"),
    base: "#33245a",
    depth: 5,
    marks: () => {
      brush.soft(oval(-21, -24, 36, 8, -0.05), "#3fd0e6", 0.9, 4);
      brush.soft(oval(18, -17, 32, 7, 0.05), "#ff5fb8", 0.8, 4);
      brush.soft(oval(-2, -21, 17, 4.5), "#ffe36b", 0.8, 3);
    },
    gloss: () => {
      gloss(brush, -39, -26, 14, 2.8, -0.15);
      gloss(brush, 32, -29, 8, 2, 0, 0.8);
    },
  });
  brush.form(oval(98, -10, 9, 4.4), { ...OIL, depth: 2, gloss: () => gloss(brush, 96, -11, 3, 1.2) });
}

/** Paints a fat drop around (0, 0), with a wet rim of this width. */
export function drip(brush: Brush, rim = 0): void {
  const drop = path("M1 -48C10 -30 33 -12 33 10C33 29 18 40 0 40C-18 40 -33 29 -33 10C-33 -12 -9 -30 1 -48Z");
  // A rim of 0 draws no line at all, so the default is a bare drop.
  if (rim) brush.line(drop, WET, rim);
  brush.form(drop, {
    ...OIL,
    fill: { radial: [-12, -4, 2, 0, 6, 42], stops: ["#6a55a8", "#3a2868", "#1c1234"] },
    base: "#33245a",
    depth: 16,
    marks: () => {
      brush.soft(path("M-26 12Q-22 34 4 34Q-14 26 -16 6Z"), "#3fd0e6", 0.95, 2.4);
      brush.soft(path("M4 35Q28 32 27 8Q22 24 4 28Z"), "#ff5fb8", 0.9, 2.4);
      brush.soft(oval(0, 30, 10, 3), "#ffe36b", 0.9, 2.4);
    },
    gloss: () => {
      gloss(brush, -12, -6, 5, 11, 0.45);
      gloss(brush, -17, 10, 3, 4, 0.3);
    },
  });
}

/** Paints the oil can that hangs on the kart until it is poured out. */
export function oilCan(brush: Brush): void {
  const can = path("M-34 -76Q-34 -84 -26 -84H26Q34 -84 34 -76V-10Q34 -2 26 -2H-26Q-34 -2 -34 -10Z");
  // The spout ends at y = -82, two units below the can's top at -84. The can is painted next and
  // hides that seam.
  brush.form(path("M-14 -96H10V-82H-14Z"), { fill: "#ffc21f", depth: 5, line: 3 });
  brush.form(can, {
    fill: rightwards(can, "#8a6af0", "#6a3fe0", "#4a2ab0"),
    base: "#6a3fe0",
    depth: 16,
    line: 3,
    gloss: () => {
      // Each hoop is a dark line with a light one 3 units below it, at -69 and -66, then -18 and
      // -15. The round label spans -64 to -22 and so fits between them.
      for (const y of [-69, -18]) {
        brush.line(path(`M-40 ${y}H40`), "#2d1a78", 3, 0.55);
        brush.line(path(`M-40 ${y + 3}H40`), "#ffffff", 2, 0.35);
      }
      brush.soft(box(-27, -80, 8, 74, 3), "#ffffff", 0.4, 1.5);
    },
  });
  brush.form(oval(0, -43, 21), { fill: "#fff4de", depth: 6, line: 2 });
  brush.form(
    path("M0 -58C4 -50 11 -44 11 -37C11 -30 6 -26 0 -26C-6 -26 -11 -30 -11 -37C-11 -44 -4 -50 0 -58Z"),
    {
      fill: "#33245a",
      depth: 5,
      line: 1,
      gloss: () => gloss(brush, -4, -39, 2, 4, 0.3),
    },
  );
}

/**
 * Has no `fill`, so each piece of skin adds its own. Values written after the spread win: the stem
 * lowers `depth` from 9 to 7.
 */
const SKIN = { base: "#ffd22e", depth: 9, line: 3, lineColour: "#7a3d14" };
const PITH = { fill: "#fff3c4", dark: "#e6a24a", depth: 8, line: 3, lineColour: "#7a3d14" };

/**
 * Paints a banana peel that has just landed. Its flaps lie on the road and curl up, so that their pale inside shows.
 */
export function peel(brush: Brush): void {
  for (const side of [-1, 1]) {
    // Mirrors a flap by the sign of x and passes the third value on unchanged: for side -1, [6,
    // -40, 1] becomes [-6, -40, 1]. Both flaps therefore share one list of points.
    const at = (points: readonly Point[]) => points.map(([x, y, corner]): Point => [x * side, y, corner]);
    const inside = curve(
      at([
        [6, -40, 1],
        [34, -38],
        [56, -22],
        [64, -2],
        [74, -8],
        [70, 4],
        [50, 5],
        [34, -10],
        [8, -16, 1],
      ]),
    );
    // The skin goes over this, so the pale inside shows only below the skin's lower edge.
    brush.form(inside, PITH);
    const skin = curve(
      at([
        [4, -62, 1],
        [34, -58],
        [62, -40],
        [76, -14],
        [76, 0],
        [66, 0],
        [54, -22],
        [32, -36],
        [6, -36, 1],
      ]),
    );
    const colour = side < 0 ? "#ffd22e" : "#f7bd22";
    brush.form(skin, {
      ...SKIN,
      fill: downwards(skin, lighter(colour, 0.3), colour, darker(colour, 0.16)),
      marks: () =>
        brush.line(path(`M${side * 8} -52Q${side * 48} -46 ${side * 66} -8`), "#c9781c", 2.6, 0.45, 0.5),
    });
    // Caps the flap's end, where the skin runs from x = 66 to 76 at y = 0. The cap reaches from
    // 65.4 to 76.6.
    brush.form(oval(side * 71, 1, 5.6, 4.4), { fill: "#8a5524", depth: 3, line: 2.4 });
  }
  // Covers the gap between the two flaps. The front piece then hides its upper part, leaving a
  // pale strip under the skin's scalloped edge.
  brush.form(path("M-25 -4C-14 10 16 10 27 -4C30 -12 22 -20 0 -20C-22 -20 -29 -12 -25 -4Z"), PITH);
  const front = path(
    "M-14 -62C-26 -46 -33 -24 -27 -8C-18 -16 -8 -9 2 -8C10 -9 20 -16 29 -8C34 -24 27 -46 14 -62Z",
  );
  brush.form(front, {
    ...SKIN,
    fill: downwards(front, "#ffe97a", "#ffd22e", "#f0a81f"),
    marks: () => {
      for (const side of [-1, 1])
        brush.line(path(`M${side * 5} -56Q${side * 13} -34 ${side * 12} -8`), "#c9781c", 2.6, 0.45, 0.5);
    },
  });
  // Painted after the front, because its foot is 31 units wide at y = -56 and hides the front's
  // flat top, which is 28 wide at y = -62.
  const stem = path("M-15 -56C-12 -66 -8 -74 -7 -88Q0 -95 8 -90C9 -76 13 -66 16 -56Q0 -46 -15 -56Z");
  brush.form(stem, {
    ...SKIN,
    fill: rightwards(stem, "#ffeb96", "#ffd22e", "#f0a51c"),
    depth: 7,
    marks: () => brush.soft(path("M-12 -98H14V-81Q0 -76 -12 -82Z"), "#8a5524", 1, 0.5),
  });
  gloss(brush, -13, -42, 3.4, 10, 0.25, 0.85);
  gloss(brush, -44, -45, 9, 2.8, 0.55, 0.8);
}

function cone(brush: Brush, angle: number, from: number, to: number, half: number): void {
  const [x, y] = [Math.cos(angle), Math.sin(angle)];
  // Steps `from` units out along the spike's direction, then `half` units sideways at a right
  // angle. For angle 0 with the bomb's values 26, 51 and 10, the corners are (26, 10) and (26,
  // -10), and the tip is (51, 0).
  const corner = (side: number): Point => [x * from - y * half * side, y * from + x * half * side, 1];
  const spike = curve([corner(1), [x * to, y * to, 1], corner(-1)], true, 0.2);
  brush.form(spike, {
    fill: { linear: [x * to - 8, y * to - 8, x * from + 4, y * from + 4], stops: STEEL },
    base: "#d9d2ee",
    depth: 5,
    line: 3,
  });
}

/** Paints a red mine with spikes all around. Four of them point at the viewer. */
export function spikeBomb(brush: Brush): void {
  // The item button's `up` for this bomb is also 48, to bring the ball's middle onto the card's.
  // Change both together.
  const [radius, middle] = [35, -48];
  brush.moved(0, middle, () => {
    // The extra sixteenth of a turn puts the lowest two spikes either side of straight down. Their
    // tips reach 51 * sin(67.5°), about 47 below the middle, so the bomb just meets y = 0. The
    // roots start at 26, inside the radius of 35, and the ball painted next hides them.
    for (const angle of along(8, (t) => t * TURN + TURN / 16, true)) cone(brush, angle, 26, 51, 10);
    brush.form(oval(0, 0, radius), {
      fill: round(0, 0, radius, "#f5352f"),
      base: "#f5352f",
      depth: 15,
      line: 3,
    });
    const towards = [
      { x: -14, y: 4, size: 0.9, turn: -0.5 },
      { x: 16, y: 6, size: 0.85, turn: 0.5 },
      { x: 1, y: -14, size: 0.9, turn: 0.05 },
      { x: 1, y: 24, size: 0.7, turn: 0 },
    ];
    for (const { x, y, size, turn } of towards)
      brush.at(x, y, turn, size, () => {
        // A dark socket under the spike's foot, painted first so that only its edge shows.
        brush.soft(oval(0, 3, 10, 6.5), "#a5132f");
        const spike = path("M-7.5 3L0 -14L7.5 3Q0 8 -7.5 3Z");
        brush.form(spike, { fill: rightwards(spike, ...STEEL), base: "#d9d2ee", depth: 4, line: 2 });
      });
    gloss(brush, -17, -18, 8, 4.4, -0.7);
  });
}

/** Paints bright steel spikes on a warning mat, nearly as wide as a lane. */
export function spikes(brush: Brush): void {
  const mat = path("M-92 -36Q-90 -40 -85 -40H85Q90 -40 92 -36L113 0Q116 8 106 8H-106Q-116 8 -113 0Z");
  brush.form(mat, {
    fill: downwards(mat, "#ffe45a", "#ffb21f"),
    base: "#ffc21f",
    depth: 5,
    line: 3,
    marks: () => {
      // Thirteen slanted stripes, 18 units apart, from x = -108 to 108.
      for (const x of along(13, (t) => (t - 0.5) * 216))
        brush.soft(
          polygon([
            [x - 2, -8],
            [x + 4, -8],
            [x, 10],
            [x - 6, 10],
          ]),
          INK,
        );
    },
  });
  // The far row comes first, so the larger near teeth overlap it.
  for (const { y, size, gap } of [
    { y: -26, size: 0.95, gap: 30 },
    { y: -10, size: 1.15, gap: 34 },
  ])
    for (const x of along(6, (t) => (t - 0.5) * 5 * gap))
      brush.at(x, y, 0, size, () => {
        brush.soft(oval(5, 1, 16, 5), "#160c2a", 0.5, 2);
        const tooth = path("M-12 0Q-5 -18 0 -40Q5 -18 12 0Q0 6 -12 0Z");
        brush.form(tooth, {
          fill: rightwards(tooth, "#ffffff", "#ffffff", "#d9d2f2", "#9a8fc8"),
          base: "#c9c1e6",
          depth: 6,
          line: 2,
          shade: 0.4,
        });
      });
}
