import { type Brush, downwards } from "./Brush.ts";
import { alpha, darker, INK, lighter } from "./colour.ts";
import { item } from "./maths.ts";
import { type ButtonLook, UI } from "./panels.ts";
import { plaque } from "./shapes.ts";

/** A board of the menus around (x, y): a violet field with a cream rim. */
export function menuBoard(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  {
    radius = 30,
    rim = UI.cream as string,
    rimWidth = 7,
    lip = 8,
    field = ["#6f5bd0", "#4a37a0", "#37268a"] as readonly string[],
  } = {},
): void {
  const whole = plaque(x, y, width, height, radius);
  brush.moved(0, lip + 10, () => brush.soft(whole, "#1b0b45", 0.45, 10));
  if (lip)
    brush.form(plaque(x, y + lip / 2, width, height + lip, radius), {
      fill: darker(rim, 0.42),
      depth: 6,
      line: 3.4,
      lineColour: INK,
      shade: 0.5,
    });
  brush.form(whole, {
    fill: downwards(whole, lighter(rim, 0.5), rim, darker(rim, 0.07)),
    base: rim,
    depth: 5,
    line: lip ? 0 : 3.4,
    lineColour: INK,
    shade: 0.6,
  });
  const inner = plaque(x, y, width - rimWidth * 2, height - rimWidth * 2, radius - rimWidth * 0.8);
  brush.form(inner, {
    fill: downwards(inner, ...field),
    base: item(field, 1),
    depth: 9,
    line: 1.6,
    lineColour: INK,
    shade: 0.55,
  });
}

export interface KeyLook extends ButtonLook {
  readonly colour?: string;
  readonly radius?: number;
  /** Paints what is on the button and sinks with it. */
  readonly over?: (x: number, y: number) => void;
}

/** A thick button of the menus around (x, y), with a solid base below it and gloss on top. */
export function key(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  look: KeyLook = {},
): void {
  const { lip = height * 0.11, pressed = 0 } = look;
  const sunk = lip * pressed;
  keyBase(brush, x, y + sunk, width, height, { ...look, lip: lip - sunk });
  keyCap(brush, x, y + sunk, width, height, look);
  look.over?.(x, y + sunk);
}

/** The part of a button that stays in place when it is pressed: its shadow and its base. */
export function keyBase(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  { colour = UI.green, radius = height * 0.34, lip = height * 0.11 }: KeyLook = {},
): void {
  brush.moved(0, lip + 7, () => brush.soft(plaque(x, y, width, height, radius), "#1b0b45", 0.42, 7));
  brush.form(plaque(x, y + lip / 2, width, height + lip, radius), {
    fill: darker(colour, 0.5),
    depth: 5,
    line: 3.4,
    lineColour: INK,
    shade: 0.6,
  });
}

/** The part of a button that sinks into its base. */
export function keyCap(
  brush: Brush,
  x: number,
  y: number,
  width: number,
  height: number,
  { colour = UI.green, radius = height * 0.34, gloss = 0.5 }: KeyLook = {},
): void {
  const top = y - height / 2;
  const cap = plaque(x, y, width, height, radius);
  brush.form(cap, {
    fill: downwards(cap, lighter(colour, 0.42), [0.45, colour], [1, darker(colour, 0.16)]),
    base: colour,
    depth: height * 0.14,
    line: 0,
    gloss: () => {
      brush.line(plaque(x, y, width - 5, height - 5, radius - 2), lighter(colour, 0.75), 2.4, 0.75);
      const sheen = plaque(x, top + height * 0.25, width - height * 0.34, height * 0.26, height * 0.13);
      const fade = { linear: [0, top + height * 0.1, 0, top + height * 0.4] as const };
      brush.soft(sheen, { ...fade, stops: [alpha(UI.white, 0.95), alpha(UI.white, 0.12)] }, gloss, 0.6);
    },
  });
}
