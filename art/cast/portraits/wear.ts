/*
 * Paints the clothes, arms and hands of the portraits with a brush. The torso, the kerchief and
 * the sleeve are painted at once, while a hand is made in two steps: a call with its colours
 * returns a painter that takes the brush later. That lets a hand be stored in a table or wrapped
 * by another painter, as the one for hanging arms does. The furred hands share one look, and parts
 * that must cover others are painted after them.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { contour, darker, lighter } from "../../paint/colour.ts";
import type { Point } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";

interface Torso {
  readonly colour: string;
  /**
   * Without a colour here no belly patch is painted, and `soft` has no effect.
   */
  readonly belly?: string;
  /** Half its width at the hip. */
  readonly half?: number;
  readonly soft?: number;
  readonly marks?: () => void;
}

/** The body from the neck down. It is longer than what we usually see, because racers jump. */
export function torso(brush: Brush, { colour, belly, half = 107, soft = 4, marks }: Torso): void {
  // `side` is 1 or -1 and mirrors the points. The neck stays 54 wide whatever `half` is; with 107
  // the widest point lies at 107 * 1.13, about 121.
  const flank = (side: number): Point[] => [
    [side * 54, 90],
    [side * half * 0.8, 134],
    [side * half * 1.02, 190],
    [side * half * 1.13, 250],
    [side * half * 1.06, 320],
    [side * half * 0.72, 400, 1],
  ];
  // The outline runs down one flank and back up the other. Without `reverse` it would jump from
  // the hem to the neck and cross itself.
  const shape = curve([[0, 78], ...flank(1), ...flank(-1).reverse()]);
  brush.form(shape, {
    fill: {
      linear: [-60, 90, 60, 300],
      stops: [lighter(colour, 0.12), colour, darker(colour, 0.12)],
    },
    base: colour,
    depth: 36,
    // The caller's marks come after the belly, so they lie on top of it.
    marks: () => {
      if (belly) brush.soft(oval(7, 252, half * 0.72, 132), belly, 1, soft);
      marks?.();
    },
  });
}

/** The shadow of the head on the body and its clothes. */
export const underHead = (brush: Brush) => brush.contact(oval(4, 66, 92, 46), 0.4, 10);

/** A neckerchief. Its corner lies on the chest. */
export function kerchief(brush: Brush, colour: string, dots: string): void {
  brush.contact(oval(4, 104, 84, 24), 0.4, 10);
  const band = curve([
    [-76, 80],
    [0, 96],
    [76, 80],
    [82, 104],
    [0, 124],
    [-82, 104],
  ]);
  // The band goes first, because the corner starts at y = 106 and overlaps its lower edge, which
  // hangs to 124.
  brush.form(band, { fill: colour, depth: 14 });
  brush.form(path("M-50 106Q0 124 50 106Q28 138 0 158Q-28 138 -50 106Z"), {
    fill: colour,
    depth: 14,
    marks: () => {
      for (const [x, y] of [
        [-22, 121],
        [22, 121],
        [0, 128],
        [0, 145],
      ] as const)
        brush.soft(oval(x, y, 4.6), dots, 1, 0.3);
    },
  });
}

/** A soft arm, painted downwards. */
export function sleeve(brush: Brush, length: number, colour: string, half = 24, marks?: () => void): void {
  // The origin is the middle of the round shoulder. The arm narrows to 0.78 of `half` at `length`,
  // and its round end reaches `half * 0.75` further: 18 for a `half` of 24.
  const shape = curve([
    [0, -half],
    [half * 0.74, -half * 0.7],
    [half, 0],
    [half, length * 0.35],
    [half * 0.9, length * 0.75],
    [half * 0.78, length],
    [half * 0.5, length + half * 0.6],
    [0, length + half * 0.75],
    [-half * 0.5, length + half * 0.6],
    [-half * 0.78, length],
    [-half * 0.9, length * 0.75],
    [-half, length * 0.35],
    [-half, 0],
    [-half * 0.74, -half * 0.7],
  ]);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.1), colour, darker(colour, 0.06)),
    base: colour,
    depth: half * 0.72,
    ...(marks && { marks }),
  });
}

const PAW = curve([
  [-23, 12],
  [-25, -8],
  [-16, -22],
  [0, -27],
  [16, -22],
  [25, -8],
  [23, 12],
  [0, 22],
]);

const furred = (colour: string) =>
  ({
    fill: { linear: [-10, -26, 10, 22], stops: [lighter(colour, 0.2), colour, darker(colour, 0.1)] },
    base: colour,
    depth: 12,
  }) as const;

/** A closed paw with its fingers pointing up. */
export const paw =
  (colour: string, size = 1) =>
  (brush: Brush): void =>
    brush.at(0, -8, 0, size, () =>
      brush.form(PAW, {
        ...furred(colour),
        gloss: () =>
          brush.line(path("M-8 -28Q-9 -15 -7 -8M8 -28Q9 -15 7 -8"), contour(darker(colour, 0.2)), 3, 0.85),
      }),
    );

/** Turns a hand upside down, for an arm that hangs. */
export const hanging =
  (hand: (brush: Brush) => void) =>
  (brush: Brush): void =>
    brush.at(0, 0, Math.PI, 1, () => hand(brush));

/** An open paw that shows its pads. */
export const palm =
  (colour: string, pads: string) =>
  (brush: Brush): void => {
    const look = furred(colour);
    for (const [x, y, turn] of [
      [-21, -16, -0.5],
      [-7, -28, -0.15],
      [9, -28, 0.2],
      [22, -15, 0.55],
    ] as const)
      brush.at(x, y - 6, turn, 1, () => {
        // The depth must follow the spread, or the 12 from `furred` would win over the 7.
        brush.form(oval(0, 0, 9.5, 13), { ...look, depth: 7 });
        brush.soft(oval(0, -2, 4.6, 6), pads, 0.95, 0.5);
      });
    // Painted after the fingers to hide their roots: its top is at -28, while the middle fingers
    // reach down to about -21.
    brush.form(oval(0, -6, 25, 22), {
      ...look,
      gloss: () =>
        brush.soft(path("M-12 0C-14 -12 -6 -16 0 -15C6 -16 14 -12 12 0C8 6 -8 6 -12 0Z"), pads, 0.95, 0.6),
    });
  };

/** A paw with two fingers up, for victory. */
export const victory =
  (colour: string) =>
  (brush: Brush): void => {
    const finger = curve([
      [-9, 6],
      [-10, -28],
      [-5, -42],
      [5, -42],
      [10, -28],
      [9, 6],
    ]);
    for (const [x, turn] of [
      [-10, -0.26],
      [10, 0.2],
    ] as const)
      brush.at(x, -18, turn, 1, () => brush.form(finger, { fill: colour, depth: 8 }));
    const fist = curve([
      [-24, 12],
      [-25, -8],
      [-12, -18],
      [12, -18],
      [25, -8],
      [23, 12],
      [0, 24],
    ]);
    // The fist covers the lower ends of both fingers, so it has to come after them.
    brush.moved(0, -10, () =>
      brush.form(fist, {
        ...furred(colour),
        gloss: () =>
          brush.line(path("M-24 2Q-8 8 4 0M-2 10Q8 10 14 4"), contour(darker(colour, 0.2)), 3, 0.8),
      }),
    );
  };

export const thumbUp =
  (colour: string) =>
  (brush: Brush): void =>
    brush.moved(0, -8, () => {
      const thumb = curve([
        [-6, -10],
        [-9, -34],
        [2, -46],
        [14, -36],
        [13, -10],
      ]);
      const fist = curve([
        [-24, 14],
        [-26, -8],
        [-12, -20],
        [12, -20],
        [26, -8],
        [24, 14],
        [0, 24],
      ]);
      // The thumb ends at y = -10 and the fist begins at -20, so the fist painted next hides the
      // joint.
      brush.form(thumb, { fill: colour, depth: 9 });
      brush.form(fist, {
        ...furred(colour),
        gloss: () => brush.line(path("M4 -8H30M4 4H30"), contour(darker(colour, 0.2)), 3, 0.8),
      });
    });
