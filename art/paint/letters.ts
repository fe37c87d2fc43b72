import { createRequire } from "node:module";
import { type Canvas, createCanvas, GlobalFonts, type SKRSContext2D } from "@napi-rs/canvas";
import type { Brush } from "./Brush.ts";
import { darker } from "./colour.ts";
import { along, item } from "./maths.ts";

export const TYPEFACE = "Lilita One";
GlobalFonts.registerFromPath(
  createRequire(import.meta.url).resolve("@expo-google-fonts/lilita-one/400Regular/LilitaOne_400Regular.ttf"),
  TYPEFACE,
);

/** Height of the capital letters, as a share of the letter size. */
const CAPITALS = 0.69;

/** Returns the letter size whose capital letters have this height. */
export const sizeOf = (capitals: number) => capitals / CAPITALS;

/** The violet outline round every letter and sign. */
export const OUTLINE = "#2b1a5e";

interface LetterLook {
  /** Colours of a letter from its top to its foot. */
  readonly fill: readonly string[];
  /** Its bright upper edge. */
  readonly lit: string;
}

export const LETTERS = {
  white: { fill: ["#ffffff", "#ffffff", "#cfdcff"], lit: "#ffffff" },
  hud: { fill: ["#ffffff", "#fffbe0", "#ffe27a"], lit: "#ffffff" },
  gold: { fill: ["#fff3a0", "#ffcf2e", "#ff8a1f"], lit: "#fffbe0" },
  ice: { fill: ["#d8f8ff", "#7fe0ff", "#38b4f5"], lit: "#ffffff" },
  red: { fill: ["#ffb38a", "#ff5a3c", "#e0243c"], lit: "#ffe2cf" },
  green: { fill: ["#e6ff9a", "#86e04a", "#2fae52"], lit: "#fbffe0" },
  pink: { fill: ["#ffd3ec", "#ff7fc0", "#d63fa8"], lit: "#ffffff" },
  violet: { fill: ["#ecd2ff", "#b46cff", "#7a36e0"], lit: "#ffffff" },
  grey: { fill: ["#d8d2ee", "#a79fce", "#8178ad"], lit: "#ffffff" },
} satisfies Record<string, LetterLook>;

/** How a single letter differs from the line, in units. `turn` is in radians. */
interface LetterPlace {
  readonly x?: number;
  readonly y?: number;
  readonly turn?: number;
  readonly size?: number;
}

export interface WordLook {
  readonly style?: keyof typeof LETTERS | LetterLook;
  readonly align?: "left" | "center" | "right";
  /** What `y` stands for: the foot of the letters, or the middle of the capital letters. */
  readonly from?: "foot" | "middle";
  /** How far the letters lean. 0 is upright. */
  readonly lean?: number;
  /**
   * The width of the outline, how far the side of the letters shows below them, and extra space between them, all in
   * letter sizes.
   */
  readonly ink?: number;
  readonly drop?: number;
  readonly gap?: number;
  readonly outline?: string;
  /** A second outline around the first. */
  readonly rim?: string;
  readonly rimWidth?: number;
  readonly shadow?: boolean;
  readonly place?: (index: number, count: number, across: number) => LetterPlace;
}

const pen = createCanvas(8, 8).getContext("2d");
const fontOf = (size: number) => `${size}px ${TYPEFACE}`;

export function letterWidth(letter: string, size: number): number {
  pen.font = fontOf(size);
  return pen.measureText(letter).width;
}

export const textWidth = (text: string, size: number, gap = 0.01) =>
  [...text].reduce((width, letter) => width + letterWidth(letter, size) + gap * size, -gap * size);

/** Sets a context up to write in the game's letters. Each text is centred and stands on its y. */
export function takeLetters(ctx: SKRSContext2D, size: number): void {
  ctx.font = fontOf(size);
  ctx.textAlign = "center";
  ctx.textBaseline = "alphabetic";
  ctx.lineJoin = "round";
}

interface Placed {
  readonly letter: string;
  readonly width: number;
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly size: number;
}

function setLine(text: string, size: number, look: WordLook): Placed[] {
  const { align = "center", gap = 0.01, place } = look;
  const whole = textWidth(text, size, gap);
  const letters = [...text];
  let pen = align === "center" ? -whole / 2 : align === "right" ? -whole : 0;
  return letters.map((letter, i) => {
    const width = letterWidth(letter, size);
    const middle = pen + width / 2;
    const own = place?.(i, letters.length, middle / whole);
    pen += width + gap * size;
    return {
      letter,
      width,
      x: middle + (own?.x ?? 0),
      y: own?.y ?? 0,
      turn: own?.turn ?? 0,
      size: own?.size ?? 1,
    };
  });
}

/** Paints one line of text. Each letter is painted on its own, so that it can be moved, turned and scaled. */
export function word(brush: Brush, text: string, x: number, y: number, size: number, look: WordLook = {}) {
  const { lean = -0.1, ink = 0.2, drop = 0.07, outline = OUTLINE, rim, rimWidth = 0.13 } = look;
  const style = typeof look.style === "object" ? look.style : LETTERS[look.style ?? "white"];
  const line = setLine(text, size, look);
  const { ctx } = brush;
  const half = size * 0.36;
  const foot = look.from === "middle" ? y + (size * CAPITALS) / 2 : y;
  const each = (draw: (letter: Placed) => void) => {
    for (const placed of line)
      brush.at(x + placed.x, foot + placed.y - half, placed.turn, placed.size, () => {
        ctx.transform(1, 0, lean, 1, 0, 0);
        ctx.translate(0, half);
        draw(placed);
      });
  };
  const back = (colour: string, width: number, steps: readonly number[]) =>
    each(({ letter }) => {
      ctx.strokeStyle = colour;
      ctx.lineWidth = size * width;
      for (const step of steps) ctx.strokeText(letter, 0, size * drop * step);
    });
  ctx.save();
  takeLetters(ctx, size);
  if (look.shadow !== false) {
    ctx.save();
    ctx.globalAlpha *= 0.3;
    brush.blur(size * 0.06);
    ctx.translate(size * 0.03, size * 0.08);
    back("#1a0d3d", ink, [1]);
    ctx.restore();
  }
  if (rim) back(rim, ink + rimWidth, [1, 0]);
  back(outline, ink, [0, 0.25, 0.5, 0.75, 1]);
  each((placed) => face(brush, placed, size, style));
  ctx.restore();
}

/** Paints the body of one letter, with a bright upper and a dark lower edge. */
function face(brush: Brush, { letter, width }: Placed, size: number, look: LetterLook): void {
  const zoom = brush.zoom;
  const margin = size * 0.25;
  const sheet = createCanvas(
    Math.max(2, Math.ceil((width + 2 * margin) * zoom)),
    Math.max(2, Math.ceil(size * 1.5 * zoom)),
  );
  const ctx = sheet.getContext("2d");
  ctx.scale(zoom, zoom);
  ctx.translate(margin + width / 2, size * 1.1);
  takeLetters(ctx, size);
  const body = ctx.createLinearGradient(0, -size * 0.72, 0, 0);
  const places = along(look.fill.length, (t) => t);
  look.fill.forEach((colour, i) => {
    body.addColorStop(item(places, i), colour);
  });
  ctx.fillStyle = body;
  ctx.fillText(letter, 0, 0);
  if (size >= 26) {
    const low = item(look.fill, -1);
    ctx.globalCompositeOperation = "source-atop";
    bevel(ctx, sheet, letter, size, look.lit, 0.028, 0.9);
    bevel(ctx, sheet, letter, size, darker(low, 0.25), -0.03, 0.55);
  }
  brush.ctx.drawImage(sheet, -margin - width / 2, -size * 1.1, sheet.width / zoom, sheet.height / zoom);
}

/** Colours one edge of a letter: the part that a copy, moved down by `by` letter sizes, doesn't cover. */
function bevel(
  to: SKRSContext2D,
  sheet: Canvas,
  letter: string,
  size: number,
  colour: string,
  by: number,
  strength: number,
): void {
  const strip = createCanvas(sheet.width, sheet.height);
  const ctx = strip.getContext("2d");
  const frame = to.getTransform();
  ctx.setTransform(frame);
  takeLetters(ctx, size);
  ctx.fillStyle = colour;
  ctx.fillText(letter, 0, 0);
  ctx.globalCompositeOperation = "destination-out";
  ctx.filter = `blur(${(size * 0.008 * frame.a).toFixed(2)}px)`;
  ctx.fillText(letter, 0, size * by);
  to.save();
  to.resetTransform();
  to.globalAlpha = strength;
  to.drawImage(strip, 0, 0);
  to.restore();
}
