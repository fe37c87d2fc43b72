import { createCanvas, type SKRSContext2D } from "@napi-rs/canvas";
import type { Brush } from "./Brush.ts";
import { darker, mix } from "./colour.ts";
import { edgeOf } from "./finish.ts";
import { LETTERS, letterWidth, OUTLINE, takeLetters } from "./letters.ts";
import { along, item, type Point } from "./maths.ts";
import { curve } from "./shapes.ts";

/** One letter of a title: its middle, turn and size. */
interface TitleLetter {
  readonly letter: string;
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly size: number;
}

interface TitleLine {
  /** How much room a letter takes, as a multiple of its width. */
  readonly gap?: number;
  /** How much lower the outer letters are than the middle ones, in units. */
  readonly arc?: number;
  /** How much larger the outer letters are, as a share of the size. */
  readonly swell?: number;
  readonly wobble?: number;
}

/** Places the letters of a title around (0, 0), on an arc. They get larger towards both ends. */
export function titleLetters(text: string, size: number, line: TitleLine = {}): TitleLetter[] {
  const { gap = 1, arc = 0, swell = 0, wobble = 0 } = line;
  const letters = [...text];
  const last = Math.max(1, letters.length - 1);
  let pen = 0;
  const set = letters.map((letter, i) => {
    const off = letters.length > 1 ? (i / last) * 2 - 1 : 0;
    const grown = size * (1 + swell * Math.abs(off) ** 1.6);
    const width = letterWidth(letter, grown) * gap;
    pen += width;
    return { letter, off, size: grown, x: pen - width / 2, shake: (i % 2 ? 1 : -1) * wobble };
  });
  return set.map(({ letter, off, size: grown, x, shake }) => ({
    letter,
    size: grown,
    x: x - pen / 2,
    y: arc * off * off + shake * grown,
    turn: (arc * off * 4) / pen + shake * 0.9,
  }));
}

export interface TitleLook {
  readonly fill?: readonly string[];
  readonly outline?: string;
  /** The colour of the side of the letters. */
  readonly side?: string;
  readonly ink?: number;
  readonly depth?: number;
  readonly halo?: string;
  readonly haloWidth?: number;
  /** The colour of the edges that face away from the light. */
  readonly shade?: string;
  /** Strength of the band of light that runs through the whole word. Gloss on each letter would break the word up. */
  readonly gloss?: number;
  /** Paints only the face of this letter, for words whose letters move. The band of light still fits all of them. */
  readonly only?: TitleLetter;
}

/**
 * Paints thick letters with a solid side. The dark backs all lie below the faces, so that letters may appear one by
 * one.
 */
export function title(brush: Brush, letters: readonly TitleLetter[], look: TitleLook = {}): void {
  titleBack(brush, letters, look);
  titleFace(brush, letters, look);
}

function eachLetter(ctx: SKRSContext2D, letters: readonly TitleLetter[], draw: (l: TitleLetter) => void) {
  for (const letter of letters) {
    ctx.save();
    ctx.translate(letter.x, letter.y);
    ctx.rotate(letter.turn);
    ctx.translate(0, letter.size * 0.35);
    takeLetters(ctx, letter.size);
    draw(letter);
    ctx.restore();
  }
}

export function titleBack(brush: Brush, letters: readonly TitleLetter[], look: TitleLook = {}): void {
  const { outline = OUTLINE, side = "#5a2fae", ink = 0.15, depth = 0.1, halo, haloWidth = 0.1 } = look;
  const { ctx } = brush;
  const stroke = (colour: string, width: number, drop: number) =>
    eachLetter(ctx, letters, ({ letter, size }) => {
      ctx.strokeStyle = colour;
      ctx.lineWidth = size * width;
      ctx.strokeText(letter, 0, size * drop);
    });
  const deep = along(11, (t) => 1 - t);
  if (halo) for (const d of deep) stroke(halo, (ink + haloWidth) * 2, depth * d);
  for (const d of deep) stroke(outline, ink * 2, depth * d);
  for (const d of deep) stroke(mix(side, darker(side, 0.5), d), ink * 0.95, depth * d * 0.92);
  eachLetter(ctx, letters, ({ letter, size }) => {
    ctx.fillStyle = side;
    ctx.fillText(letter, 0, size * 0.03);
  });
}

/** Paints the faces on a layer of their own, so that light and gloss stay inside the letters. */
export function titleFace(brush: Brush, letters: readonly TitleLetter[], look: TitleLook = {}): void {
  const { fill = LETTERS.gold.fill, shade = "#e0641a", gloss = 0.55, only } = look;
  const layer = createCanvas(brush.canvas.width, brush.canvas.height);
  const ctx = layer.getContext("2d");
  ctx.setTransform(brush.ctx.getTransform());
  eachLetter(ctx, only ? [only] : letters, ({ letter, size }) => {
    const body = ctx.createLinearGradient(0, -size * 0.72, 0, 0);
    fill.forEach((colour, i) => {
      body.addColorStop(i / (fill.length - 1), colour);
    });
    ctx.fillStyle = body;
    ctx.fillText(letter, 0, 0);
  });
  ctx.globalCompositeOperation = "source-atop";
  if (gloss) glossBand(ctx, letters, gloss);
  const unit = (brush.zoom * item(letters, 0).size) / 100;
  const edge = (colour: string, strength: number, dx: number, dy: number, blur: number) => {
    ctx.save();
    ctx.resetTransform();
    ctx.globalAlpha = strength;
    ctx.drawImage(edgeOf(layer, dx * unit, dy * unit, blur * unit, colour), 0, 0);
    ctx.restore();
  };
  edge(shade, 0.75, -2.2, -3.4, 0.9);
  edge("#ffffff", 0.95, 2, 2.6, 0.5);
  brush.ctx.save();
  brush.ctx.resetTransform();
  brush.ctx.drawImage(layer, 0, 0);
  brush.ctx.restore();
}

function glossBand(ctx: SKRSContext2D, letters: readonly TitleLetter[], gloss: number): void {
  const first = item(letters, 0);
  const last = item(letters, -1);
  const middle = letters.map(({ x, y, size }): Point => [x, y - size * 0.035]);
  const rise = (end: Point, next: Point) => end[1] + (end[1] - next[1]) * 0.9;
  const left = rise(item(middle, 0), middle[1] ?? item(middle, 0));
  const right = rise(item(middle, -1), middle[middle.length - 2] ?? item(middle, -1));
  const above = Math.min(...letters.map(({ y, size }) => y - size * 2));
  const band = curve([
    [first.x - first.size, left, 1],
    ...middle,
    [last.x + last.size, right, 1],
    [last.x + last.size, above, 1],
    [first.x - first.size, above, 1],
  ]);
  const top = Math.min(...middle.map(([, y]) => y)) - first.size * 0.34;
  const light = ctx.createLinearGradient(0, top, 0, top + first.size * 0.5);
  light.addColorStop(0, `rgba(255,255,255,${gloss * 0.55})`);
  light.addColorStop(1, `rgba(255,255,255,${gloss})`);
  ctx.fillStyle = light;
  ctx.fill(band);
}
