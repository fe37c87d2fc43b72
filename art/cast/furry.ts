/*
 * Paints a furry animal's head on a turning skull, a neckerchief, and a tufted head outline. The
 * head keeps one flat outline, while the face is placed by asking the skull for points: longitude
 * 180 is the middle of the face, and a point's third value tells how far it faces the viewer.
 * Painting runs from back to front: a muzzle that points away, the head, the hat, the eyes, then a
 * muzzle that points towards the viewer.
 */
import type { Path2D } from "@napi-rs/canvas";
import type { Brush } from "../paint/Brush.ts";
import { contour, darker, lighter } from "../paint/colour.ts";
import { lerp, type Point, SIDES } from "../paint/maths.ts";
import { curve, oval, path, polygon } from "../paint/shapes.ts";
import { flat, outline, type Skull } from "./Skull.ts";

interface FurryHead {
  readonly colour: string;
  readonly shape?: Path2D;
  /**
   * Strength of the highlight. Left out it becomes 0.35, but a given 0 stays 0.
   */
  readonly gloss?: number;
  readonly muzzle: string;
  /**
   * Left out, a snout takes the muzzle's colour and an ordinary nose is dark.
   */
  readonly nose?: string;
  /** True for a flat, round snout. */
  readonly snout?: boolean;
  /** Dark patches around the eyes. */
  readonly patch?: string;
  /**
   * Runs while the head shape is being painted, whereas `hat` is painted afterwards, over it.
   */
  readonly marks?: (brush: Brush, skull: Skull) => void;
  readonly hat?: (brush: Brush, skull: Skull) => void;
}

const ROUND = curve(
  [
    [0, -45],
    [30, -38],
    [47, -18],
    [51, 6],
    [46, 26],
    [30, 40],
    [0, 46],
    [-30, 40],
    [-46, 26],
    [-51, 6],
    [-47, -18],
    [-30, -38],
  ],
  true,
  0.52,
);

/** The head of a furry animal, from behind or from the side. */
export function furryHead(brush: Brush, skull: Skull, look: FurryHead): void {
  const { colour, shape = ROUND } = look;
  // Both muzzle calls test the same point, so exactly one of them paints.
  muzzle(brush, skull, look, false);
  brush.contact(oval(3, 22, 44, 32), 0.5, 5);
  brush.form(shape, {
    fill: { linear: [-20, -46, 20, 48], stops: [lighter(colour, 0.18), colour, darker(colour, 0.14)] },
    base: colour,
    depth: 20,
    marks: () => look.marks?.(brush, skull),
    gloss: () => brush.soft(oval(-20, -28, 16, 7, -0.5), "#fffbe8", look.gloss ?? 0.35, 4),
  });
  look.hat?.(brush, skull);
  for (const side of SIDES) eye(brush, skull, look, side);
  muzzle(brush, skull, look, true);
}

/** The eyes are far apart, so that one of them is visible as soon as the driver looks into a bend. */
function eye(brush: Brush, skull: Skull, { colour, patch }: FurryHead, side: number): void {
  const longitude = 180 + side * 56;
  const middle = skull.at(longitude, 4);
  // An eye at the very rim is left out, and its cheek and brow go with it.
  if (middle[2] < 0.12) return;
  if (patch) brush.soft(skull.patch(longitude + side * 3, 0, 0.33), patch, 1, 0.6);
  // Stretches the disc to 1.3 times its height around the eye's middle: a point 10 above it moves
  // to 13 above.
  const tall = skull
    .disc(longitude, 5, 0.22, 1.01)
    .map(([x, y, facing]) => [x, middle[1] + (y - middle[1]) * 1.3, facing] as const);
  brush.form(outline(tall), {
    fill: "#2c1634",
    line: 1,
    lineColour: patch ? "#ffffff" : "#2c1634",
    shade: 0,
    marks: () => {
      // These offsets do not use `side`, so the glints are shifted the same way in both eyes
      // instead of being mirrored.
      brush.soft(skull.patch(longitude + 3, 13, 0.09, 1.02), "#ffffff", 1, 0.15);
      brush.soft(skull.patch(longitude - 4, -4, 0.05, 1.02), "#9fc8ff", 0.9, 0.2);
    },
  });
  const cheek = skull.at(180 + side * 70, -19);
  if (cheek[2] > 0.15) brush.soft(oval(cheek[0], cheek[1], 8, 5), "#ff7f8f", 0.6, 2.2);
  const brow = [skull.at(180 + side * 68, 29), skull.at(180 + side * 46, 25)];
  brush.line(polygon(brow.map(flat), false), contour(colour, 0.7), 3, 0.8);
}

/** The muzzle sticks out, so it is behind the head while it points away from the viewer. */
function muzzle(brush: Brush, skull: Skull, look: FurryHead, front: boolean): void {
  const root = skull.at(180, -22, 1.02);
  if (root[2] > 0 !== front) return;
  const tip = skull.at(180, -12, 1.34);
  // This is 1 from straight behind or in front and 0 from the side, so the muzzle's width shrinks
  // from 25 to 17. A snout stops at half its width, 6.5.
  const seen = Math.abs(Math.cos(skull.yaw));
  brush.form(oval(root[0], root[1], lerp(17, 25, seen), 16), {
    fill: look.muzzle,
    depth: 7,
    line: front ? 1.1 : 1.7,
    lineColour: contour(look.colour, 0.6),
  });
  if (!look.snout) {
    brush.form(oval(tip[0], tip[1], 7, 5.2), { fill: look.nose ?? "#3a2440", depth: 3, line: 1 });
    return;
  }
  brush.form(oval(tip[0], tip[1] + 4, 13 * Math.max(0.5, seen), 11), {
    fill: look.nose ?? look.muzzle,
    depth: 4,
    line: 1.2,
    marks: () => {
      const [x, y] = skull.at(174, -10, 1.4);
      brush.soft(oval(x - 1, y + 2, 2.4, 3.6), "#b23a5e", 1, 0.2);
    },
  });
}

const BAND: Point[] = [
  [-35, -7],
  [0, -11],
  [35, -7],
  [36, 5],
  [0, 11],
  [-36, 5],
];

/** A neckerchief. Its corner lies on the back. */
export function kerchief(brush: Brush, colour: string, dots: string): void {
  brush.form(curve(BAND), { fill: colour, depth: 7 });
  brush.form(path("M-24 5Q0 13 24 5Q12 22 0 33Q-12 22 -24 5Z"), {
    fill: colour,
    depth: 8,
    marks: () => {
      for (const [x, y] of [
        [-10, 12],
        [0, 22],
        [10, 12],
        [0, 10],
      ] as const)
        brush.soft(oval(x, y, 2.1), dots, 1, 0.1);
    },
  });
}

/** The outline of a head whose fur ends in points along the cheeks. */
export function jowls(half: number, tufts: readonly Point[]): Path2D {
  const right: Point[] = [[30, -37], [half - 5, -18], [half, 4], ...tufts, [26, 44]];
  // Mirrored and reversed, so that the outline goes down the right side and back up the left.
  // `tufts` must therefore be listed from the cheek downwards.
  const left = right.map(([x, y, corner]): Point => (corner ? [-x, y, 1] : [-x, y])).reverse();
  return curve([[0, -43], ...right, [0, 48], ...left]);
}
