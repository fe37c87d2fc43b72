import type { Path2D } from "@napi-rs/canvas";
import { type Brush, downwards } from "./Brush.ts";
import { alpha, darker, INK, lighter, mix } from "./colour.ts";
import { along, item, lerp, type Point } from "./maths.ts";
import { between, box, curve, oval, path, polygon } from "./shapes.ts";

/**
 * The colours of everything outside the game's world. On buttons, green means go, gold stands out, red leaves and grey
 * is off.
 */
export const UI = {
  violet: "#4a2fb0",
  deep: "#2d1a78",
  night: "#2b1a5e",
  cream: "#fff3da",
  white: "#ffffff",
  green: "#4fc035",
  gold: "#ffc21f",
  red: "#f5402f",
  blue: "#2b8cf5",
  teal: "#12bdb4",
  pink: "#ff5f9e",
  purple: "#a65cf0",
  grey: "#8d86b4",
} as const;

/** A box that leans like the letters. (x, y) is the upper left corner of the same box if it were upright. */
export function slab(x: number, y: number, width: number, height: number, radius = 14): Path2D {
  const slant = (height * 0.12) / 2;
  const corners: Point[] = [
    [x + slant, y],
    [x + width + slant, y],
    [x + width - slant, y + height],
    [x - slant, y + height],
  ];
  const towards = (from: Point, to: Point) =>
    between(from, to, radius / Math.hypot(to[0] - from[0], to[1] - from[1]));
  const rounded = corners.map((corner, i) => {
    const [ax, ay] = towards(corner, item(corners, i - 1));
    const [bx, by] = towards(corner, item(corners, i + 1));
    return `${ax} ${ay}Q${corner[0]} ${corner[1]} ${bx} ${by}`;
  });
  return path(`M${rounded.join("L")}Z`);
}

/** The violet shadow that makes a panel seem to float above the picture. */
export function dropShadow(brush: Brush, shape: Path2D, strength = 0.38, drop = 5): void {
  brush.moved(drop * 0.5, drop, () => brush.soft(shape, "#1a0d3d", strength, drop));
}

/** A white rim with an ink contour outside it. Everything that floats over the race has this edge. */
export function rimmed(brush: Brush, shape: Path2D, width = 3, colour: string = UI.white, ink = 2): void {
  brush.line(shape, INK, (width + ink) * 2);
  brush.line(shape, colour, width * 2);
}

/** A plate of the HUD with any outline. It is dark, so that its letters stand out. */
export function plate(
  brush: Brush,
  shape: Path2D,
  { top = UI.violet, low = UI.deep }: { top?: string; low?: string } = {},
): void {
  dropShadow(brush, shape);
  rimmed(brush, shape, 2.6);
  sunken(brush, shape, top, low);
}

/** A field on a board for text that changes. Its rim is darker than others, so that it doesn't stand out. */
export function textField(brush: Brush, shape: Path2D): void {
  rimmed(brush, shape, 1.4, "#6d5cae", 1.6);
  sunken(brush, shape, "#1f1157", UI.deep);
}

function sunken(brush: Brush, shape: Path2D, top: string, low: string): void {
  const [left, up, right, down] = shape.getBounds();
  brush.soft(shape, downwards(shape, top, low));
  brush.inside(shape, () => {
    brush.soft(box(left - 9, up - 9, right - left + 18, (down - up) * 0.42 + 9, 0), UI.white, 0.1);
    brush.edge(shape, "#12063d", 0.55, 5, 4);
  });
}

/** A round medal with a golden ring, like the disc on the tail of every kart. */
export function medal(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  { ring = UI.gold, face = UI.cream }: { ring?: string; face?: string } = {},
): void {
  const slope = [x - radius, y - radius, x + radius, y + radius] as const;
  dropShadow(brush, oval(x, y, radius), 0.4, 4);
  brush.line(oval(x, y, radius), INK, 4);
  brush.form(oval(x, y, radius), {
    fill: { linear: slope, stops: [lighter(ring, 0.5), ring, darker(ring, 0.28)] },
    base: ring,
    depth: radius * 0.3,
    line: 0,
  });
  brush.form(oval(x, y, radius * 0.8), {
    fill: { linear: slope, stops: [lighter(face, 0.5), face, mix(face, "#d9b58a", 0.25)] },
    base: face,
    depth: radius * 0.26,
    line: radius * 0.045,
    lineColour: darker(ring, 0.5),
    shade: 0.8,
  });
}

export interface ButtonLook {
  /** Height of the darker base below the cap. */
  readonly lip?: number;
  /** How far the cap has sunk into its base, from 0 to 1. */
  readonly pressed?: number;
  readonly gloss?: number;
}

/** A button with any outline and a white rim, for the pause panel. All other screens use `key`. */
export function button(brush: Brush, shape: Path2D, colour: string, look: ButtonLook = {}): void {
  const { lip = 7, pressed = 0, gloss = 0.5 } = look;
  const sunk = lip * pressed;
  brush.moved(0, sunk, () => {
    buttonBase(brush, shape, colour, lip - sunk + 0.01);
    buttonCap(brush, shape, pressed ? darker(colour, 0.06) : colour, pressed ? gloss * 0.6 : gloss);
  });
}

/** The part of a button that stays in place when it is pressed: rim, shadow and base. */
export function buttonBase(brush: Brush, shape: Path2D, colour: string, lip = 7): void {
  const base = (draw: () => void) => {
    for (const down of along(7, (t) => t * lip)) brush.moved(0, down, draw);
  };
  brush.moved(0, lip, () => dropShadow(brush, shape, 0.42, 6));
  base(() => brush.line(shape, INK, 11.2));
  base(() => brush.line(shape, UI.white, 6.4));
  base(() => brush.soft(shape, darker(colour, 0.42)));
}

/** The part of a button that sinks into its base. */
export function buttonCap(brush: Brush, shape: Path2D, colour: string, gloss = 0.5): void {
  const [left, top, right, bottom] = shape.getBounds();
  const height = bottom - top;
  const small = Math.min(right - left, height);
  brush.form(shape, {
    fill: downwards(shape, lighter(colour, 0.38), colour, darker(colour, 0.1)),
    base: colour,
    depth: small * 0.16,
    line: 0,
    shade: 0.75,
    gloss: () => {
      const sheen = path(
        `M${left - 9} ${top - 9}H${right + 9}V${top + height * 0.36}Q${(left + right) / 2} ${top + height * 0.56} ${left - 9} ${top + height * 0.36}Z`,
      );
      const fade = { linear: [0, top, 0, top + height * 0.5] as const };
      brush.soft(sheen, { ...fade, stops: [alpha(UI.white, gloss), alpha(UI.white, gloss * 0.3)] });
      brush.line(shape, lighter(colour, 0.8), 3, 0.7, 0.6);
    },
  });
  brush.soft(
    oval(left + small * 0.3, top + small * 0.17, small * 0.1, small * 0.05, -0.5),
    UI.white,
    0.95,
    0.5,
  );
}

/** An empty tube of dark glass, for bars. `tubeFilling` paints what is in it, so that it can grow on its own. */
export function glassTube(brush: Brush, x: number, y: number, width: number, height: number): void {
  const glass = slab(x, y, width, height, height * 0.42);
  dropShadow(brush, glass);
  rimmed(brush, glass, 2.6);
  brush.soft(glass, { linear: [0, y, 0, y + height], stops: ["#1a0d4a", "#3a2490"] });
  brush.inside(glass, () => brush.edge(glass, "#0c0430", 0.5, 3, 2.4));
}

/** The filling of a tube. (x, y), width and height are those of the whole tube, and `share` is how full it is. */
export function tubeFilling(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  share: number,
  colours: readonly string[],
): void {
  const shape = slab(x + 4, y + 4, (width - 8) * share, height - 8, (height - 8) * 0.4);
  brush.form(shape, {
    fill: { linear: [x, 0, x + width, 0], stops: colours },
    base: item(colours, -1),
    depth: height * 0.22,
    line: 0,
    shade: 0.6,
    gloss: () => brush.soft(box(x - 9, y + 5, width + 18, height * 0.24, height * 0.1), UI.white, 0.5, 0.6),
  });
}

/** A row of red and cream kerb stones that lean like the letters. */
export function kerb(brush: Brush, x: number, y: number, width: number, height: number): void {
  const count = Math.round(width / 36);
  const slant = height * 0.3;
  for (let i = 0; i < count; i++) {
    const [left, right] = [x + (width * i) / count, x + (width * (i + 1)) / count];
    const stone = polygon([
      [left + slant, y],
      [right + slant, y],
      [right - slant, y + height],
      [left - slant, y + height],
    ]);
    const colour = item([UI.red, UI.cream], i);
    brush.soft(stone, downwards(stone, lighter(colour, 0.2), colour, darker(colour, 0.18)));
  }
}

/** A chequered band. `rise` bends it: it returns how far the cells at x move down. */
export function chequers(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  rows = 2,
  rise: (x: number) => number = () => 0,
  colours: readonly string[] = [UI.white, UI.night],
): void {
  const cell = height / rows;
  const count = Math.round(width / cell);
  for (let i = 0; i < count; i++)
    for (let row = 0; row < rows; row++) {
      const [left, right] = [lerp(x, x + width, i / count), lerp(x, x + width, (i + 1) / count)];
      const [top, foot] = [y + row * cell, y + (row + 1) * cell];
      brush.soft(
        polygon([
          [left, top + rise(left)],
          [right + 0.3, top + rise(right)],
          [right + 0.3, foot + 0.3 + rise(right)],
          [left, foot + 0.3 + rise(left)],
        ]),
        item(colours, i + row),
      );
    }
}

/** A ribbon for a title, around (x, y). It is bent upwards. */
export function ribbon(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  colour: string,
  { bow = 14, tail = 52, chequered = false }: { bow?: number; tail?: number; chequered?: boolean } = {},
): void {
  const [half, up] = [width / 2, height / 2];
  const rise = (at: number) => -bow * (1 - (at / half) ** 2);
  const cloth = curve(
    [
      [-half, -up, 1],
      [0, -up - bow],
      [half, -up, 1],
      [half, up, 1],
      [0, up - bow],
      [-half, up, 1],
    ],
    true,
    1,
  );
  brush.moved(x, y, () => {
    for (const side of [-1, 1]) {
      const end = path(
        `M${side * (half - 34)} ${-up + 20}L${side * (half + tail)} ${-up + 27}L${side * (half + tail * 0.54)} ${up * 0.46 + 10}L${side * (half + tail)} ${up + 11}L${side * (half - 34)} ${up + 5}Z`,
      );
      rimmed(brush, end, 4, UI.white, 2.5);
      brush.soft(end, darker(colour, 0.42));
      brush.inside(end, () =>
        brush.soft(box(side > 0 ? 0 : -half - 6, -height, half + 6, height * 2, 0), "#2a0a34", 0.6, 5),
      );
    }
    brush.moved(3, 8, () => brush.soft(cloth, "#1a0d3d", 0.4, 7));
    rimmed(brush, cloth, 4, UI.white, 2.5);
    brush.form(cloth, {
      fill: { linear: [0, -up - bow, 0, up], stops: [lighter(colour, 0.32), colour, darker(colour, 0.16)] },
      base: colour,
      depth: height * 0.16,
      line: 0,
      marks: () => {
        if (!chequered) return;
        for (const row of [-up, up - 18]) chequers(brush, -half, row, width, 18, 2, rise);
      },
      gloss: () => {
        if (chequered) return;
        for (const edge of [-up + 9, up - 9])
          brush.line(
            path(`M${-half + 12} ${edge}Q0 ${edge - bow * 2} ${half - 12} ${edge}`),
            UI.white,
            3,
            0.5,
          );
      },
    });
  });
}

interface BoardLook {
  readonly frame?: string;
  readonly top?: string;
  readonly low?: string;
  readonly radius?: number;
  /** Width of the coloured frame. */
  readonly edge?: number;
}

/** A large board that lies over the race. It has a coloured frame, a white rim and a dark field for white letters. */
export function board(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  look: BoardLook = {},
): void {
  const { frame = UI.blue, top = UI.violet, low = "#26146a", radius = 34, edge = 13 } = look;
  const whole = box(x, y, width, height, radius);
  const field = box(x + edge, y + edge, width - 2 * edge, height - 2 * edge, radius - edge * 0.7);
  brush.moved(6, 12, () => brush.soft(whole, "#0c0430", 0.5, 14));
  rimmed(brush, whole, 4.5, UI.white, 2.5);
  brush.form(whole, {
    fill: downwards(whole, lighter(frame, 0.42), frame, darker(frame, 0.2)),
    base: frame,
    depth: 14,
    line: 0,
  });
  brush.line(field, darker(frame, 0.55), 6);
  brush.soft(field, downwards(field, top, low));
  brush.inside(field, () => {
    for (let at = x - height; at < x + width; at += 92)
      brush.soft(
        path(`M${at} ${y + height}l${height * 0.6} ${-height}h46L${at + 46} ${y + height}Z`),
        UI.white,
        0.035,
      );
    brush.edge(field, "#0c0430", 0.6, 9, 8);
  });
}

const ROWS = {
  rival: ["#7d62e8", "#5a3fc8"],
  player: ["#ffe45a", "#ff9a1f"],
  failed: ["#ffc65a", "#e8842a"],
} as const;

/** A row of a list. The player's own row is gold, so that it stands out. */
export function row(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  whose: keyof typeof ROWS = "rival",
): void {
  const [top, low] = ROWS[whose];
  const shape = box(x, y, width, height, height * 0.32);
  const own = whose !== "rival";
  if (own) {
    brush.soft(shape, top, 0.8, 12);
    brush.moved(3, 6, () => brush.soft(shape, "#0c0430", 0.4, 6));
    rimmed(brush, shape, 3.5);
  } else brush.line(shape, "#1d0f55", 5);
  brush.form(shape, {
    fill: downwards(shape, top, low),
    base: mix(top, low, 0.5),
    depth: 9,
    line: 0,
    shade: 0.7,
    gloss: () =>
      brush.soft(box(x + 8, y + 5, width - 16, height * 0.3, height * 0.15), UI.white, own ? 0.4 : 0.13),
  });
}
