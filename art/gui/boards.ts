/*
 * Paints the large surfaces of menus: hanging title signs, riveted boards, sunken fields and
 * windows with rays behind goods. The functions don't call each other. They paint straight onto
 * the given brush from back to front, so later calls cover earlier ones. Only the sign's title
 * takes a detour over a brush of its own, which is then stamped on.
 */
import type { Path2D } from "@napi-rs/canvas";
import { Brush, downwards } from "../paint/Brush.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { BRASS, screw } from "../paint/hardware.ts";
import { along, type Point, TURN } from "../paint/maths.ts";
import { menuBoard } from "../paint/menus.ts";
import { UI } from "../paint/panels.ts";
import { part } from "../paint/parts.ts";
import { box, oval, path, polygon, star } from "../paint/shapes.ts";
import { title, titleLetters } from "../paint/title.ts";

/** Paints the title of a screen on a wing that hangs from two ropes. */
export function wingSign(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  width: number,
  { colour = UI.red as string, size = 54, ropes = 60 } = {},
): void {
  const half = width / 2;
  // Each rope is a wide dark line under a narrow light one. The ropes come before the wing,
  // because their lower ends, at y - 16, must vanish behind it.
  for (const side of [-1, 1])
    for (const [line, wide] of [
      ["#2b1238", 8],
      ["#e8c48a", 4.4],
    ] as const)
      brush.line(
        path(`M${x + side * half * 0.72} ${y - 20 - ropes}L${x + side * half * 0.66} ${y - 16}`),
        line,
        wide,
      );
  const wing = path(
    `M${x - half} ${y}Q${x - half} ${y - 34} ${x - half + 52} ${y - 38}Q${x} ${y - 52} ${x + half - 52} ${y - 38}Q${x + half} ${y - 34} ${x + half} ${y}Q${x + half - 8} ${y + 32} ${x + half - 62} ${y + 33}Q${x} ${y + 24} ${x - half + 62} ${y + 33}Q${x - half + 8} ${y + 32} ${x - half} ${y}Z`,
  );
  brush.moved(4, 10, () => brush.soft(wing, "#1b0b45", 0.42, 8));
  // The two strokes form a double rim: ink 13 wide, then cream 7.5 wide, which leaves 2.75 of ink
  // outside the cream.
  brush.line(wing, INK, 13);
  brush.line(wing, UI.cream, 7.5);
  brush.form(wing, {
    fill: downwards(wing, lighter(colour, 0.34), colour, darker(colour, 0.2)),
    base: colour,
    depth: 12,
    line: 1.6,
    marks: () => {
      // The seams start 118 from the left end and stay more than 110 from the right one, clear of
      // the cream stripes. A wing 500 wide gets five, from x - 132 to x + 92.
      for (let at = x - half + 118; at < x + half - 110; at += 56)
        brush.line(path(`M${at} ${y - 60}Q${at + 9} ${y} ${at} ${y + 60}`), darker(colour, 0.4), 2.2, 0.4);
      for (const side of [-1, 1]) brush.soft(box(x + side * (half - 96) - 7, y - 60, 14, 120, 0), UI.cream);
      brush.soft(
        path(`M${x - half} ${y - 60}H${x + half}V${y - 24}Q${x} ${y - 36} ${x - half} ${y - 24}Z`),
        "#ffffff",
        0.26,
        1,
      );
    },
  });
  for (const side of [-1, 1]) {
    const at = x + side * (half - 47);
    part(brush, oval(at, y - 3, 25), UI.cream, 6, { lineColour: INK });
    part(brush, star(at, y - 2, 18, 9), "#ffc21f", 5, { line: 1.8 });
  }
  // The title gets a canvas as wide as the wing, with its origin at (half, size), the middle.
  // Stamping it at x therefore centres it, but letters that reach beyond the width are cut off.
  const letters = new Brush(width, size * 2, brush.zoom, half, size);
  title(letters, titleLetters(words, size, { arc: 5, gap: 1.02 }), {
    ink: 0.14,
    depth: 0.08,
    gloss: 0.4,
    side: "#7a2a5e",
  });
  brush.stamp(letters, x, y - 6);
}

/** Paints a menu board with a rivet in each corner. */
export function hangarBoard(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  look: Parameters<typeof menuBoard>[5] = {},
): void {
  // The caller's look is spread last, so it can replace the radius and the width of the rim. The
  // rivets keep their inset of 21 whatever it says.
  menuBoard(brush, x, y, width, height, { radius: 28, rimWidth: 8, ...look });
  const inset = 21;
  for (const [dx, dy] of [
    [-1, -1],
    [1, -1],
    [1, 1],
    [-1, 1],
  ] as const)
    screw(brush, x + dx * (width / 2 - inset), y + dy * (height / 2 - inset), 5, BRASS);
}

/** Paints a sunken field on a board. */
export function well(brush: Brush, shape: Path2D, top = "#241463", low = "#35218a"): void {
  // The fill follows the line and covers its inner half, so about 2 of its 4 remain as a light
  // edge around the field.
  brush.line(shape, "#8a78d8", 4);
  brush.soft(shape, downwards(shape, top, low));
  brush.inside(shape, () => brush.edge(shape, "#0c0430", 0.6, 6, 5));
}

/** Paints a window with rays, on which an item for sale stands. */
export function rayWindow(brush: Brush, shape: Path2D, [light, dark]: readonly string[], rays = 14): void {
  const [left, top, right, bottom] = shape.getBounds();
  // The rays must reach past the corners. In a window of 200 by 200 they are 240 long, while the
  // farthest corner is about 146 from their centre, which sits 6 below the middle.
  const [x, y, reach] = [(left + right) / 2, (top + bottom) / 2 + 6, (right - left + bottom - top) * 0.6];
  brush.form(shape, {
    fill: dark ?? "#2277e6",
    depth: 9,
    line: 2,
    lineColour: INK,
    shade: 0.7,
    marks: () => {
      for (const angle of along(rays, (t) => t * TURN, true)) {
        const at = (turn: number): Point => [
          x + Math.cos(angle + turn) * reach,
          y + Math.sin(angle + turn) * reach,
        ];
        // A ray is π / rays wide, about 12.9 degrees for 14 rays, so rays and gaps share the
        // circle equally.
        brush.soft(polygon([[x, y], at(0), at(Math.PI / rays)]), light ?? "#ffffff", 0.55);
      }
      brush.soft(oval(x, y, reach * 0.5), {
        radial: [x, y, 0, x, y, reach * 0.5],
        stops: ["rgba(255,255,255,.75)", "rgba(255,255,255,0)"],
      });
    },
  });
}
