/*
 * Holds what a bitmap font consists of, namely one sheet image, a table of glyphs by string key
 * and a few metrics, along with the calls that measure and draw text. Construction sets up only
 * the sheet; the table begins empty and the metrics at zero. The font keeps no batch, so each
 * drawing call is handed the one to use.
 */
import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { FontSprite } from "./FontSprite.ts";

/** Six numbers: first and last character, then red, green, blue, alpha. */
export type TextHighlight = readonly [number, number, number, number, number, number];

/** A bitmap font. Colours run from 0 to 255; texts are handed in in English. */
export class GameFont {
  /** Stands in texts for the gold currency; fonts that show prices draw a coin for it. */
  static readonly goldSymbol = "|";

  /**
   * `readonly` fixes the table itself, not its entries, which can still be added after
   * construction.
   */
  readonly glyphs = new DictionaryKeyValue<string, FontSprite>();
  readonly sheet: Bitmap;
  spaceWidth = 0;
  lineHeight = 0;
  baseline = 0;

  /**
   * The path goes without its extension: "fonts/menu" becomes "fonts/menu.png", and a path that
   * already ends in ".png" would get it twice.
   */
  constructor(path: string) {
    this.sheet = new Bitmap(`${path}.png`);
  }

  getStringWidth(_text: string): number {
    return 0;
  }
  getGlyphs(_text: string): (FontSprite | null)[] {
    return [];
  }
  drawString(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _r: number,
    _g: number,
    _b: number,
    _a: number,
    _scaleX: number,
    _scaleY: number,
  ): void {}
  drawStringScaled(_batch: Batch, _text: string, _x: number, _y: number, _scale: number): void {}
  drawStringScaledXY(
    _batch: Batch,
    _text: string,
    _x: number,
    _y: number,
    _scaleX: number,
    _scaleY: number,
  ): void {}
  drawStringAt(_text: string, _batch: Batch, _x: number, _y: number): void {}
  drawStringTinted(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _r: number,
    _g: number,
    _b: number,
    _a: number,
    _scale: number,
  ): void {}
  drawStringCentered(_batch: Batch, _text: string, _x: number, _y: number, _scale: number): void {}
  /**
   * Here the scale comes before the alpha, whereas `drawStringRotated` takes alpha first. All are
   * plain numbers, so the compiler won't notice if they are swapped.
   */
  drawStringFaded(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _scale: number,
    _originX: number,
    _alpha: number,
  ): void {}
  /**
   * Takes red and green but no blue; the number after green is already the alpha.
   */
  drawStringRotated(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _r: number,
    _g: number,
    _alpha: number,
    _scale: number,
    _angle: number,
  ): void {}
  drawStringPivot(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _pivotOffsetX: number,
    _pivotOffsetY: number,
    _angle: number,
  ): void {}
  drawStringHighlighted(
    _text: string,
    _batch: Batch,
    _x: number,
    _y: number,
    _highlight: TextHighlight,
    _scaleX: number,
    _scaleY: number,
  ): void {}
  dispose(): void {}
}
