import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { fadedWhite, packColor } from "../../platform/graphics/PackedColor.ts";
import type { FontSprite } from "./FontSprite.ts";
import { Pen, type TextHighlight, type TextPlace } from "./Pen.ts";

const GLYPH = /<spr name="(.*?)" x="(\d+)" y="(\d+)" w="(\d+)" h="(\d+)" fx="(-?\d+)" fy="(-?\d+)"/gs;
const PIVOT_SCALE = 1.3;
const FRACTION = /[:.]/;

/**
 * A bitmap font. Callers pass texts in English, and the font translates them. A text's y is the top of its "B". Colours
 * go from 0 to 255.
 */
export class GameFont {
  /** This character means gold in texts. Fonts for prices draw a coin in its place. */
  static readonly goldSymbol = "|";
  /** Stands for the tab character among glyphs. It is never drawn. */
  static readonly tabMarker: FontSprite = { image: new Bitmap(), advance: 0, yOffset: 0 };

  readonly sheet: Bitmap;
  /**
   * The width of a blank, and of every character that the font lacks. It is the room that a "1" takes between two
   * letters.
   */
  readonly spaceWidth: number;
  readonly lineHeight: number;
  readonly baseline: number;
  /**
   * Letters with outlines share them: each letter overlaps the next by this many pixels, and the last one ends beyond
   * the text.
   */
  readonly overlap: number;
  private readonly glyphs: Map<number, FontSprite>;
  private readonly pen: Pen;

  /**
   * Reads "<path>.sprites" and "<path>.png". If the font is stored at a higher resolution, "<path>.density" tells the
   * factor.
   */
  constructor(path: string) {
    this.sheet = new Bitmap(`${path}.png`);
    this.glyphs = readGlyphs(path, this.sheet);
    const capital = findGlyph(this.glyphs, "B");
    if (!capital) throw new Error(`The font ${path} has no "B" to measure its lines by.`);
    this.overlap = Math.max(0, capital.image.width - capital.advance);
    this.spaceWidth = (findGlyph(this.glyphs, "1") ?? capital).image.width - this.overlap;
    this.lineHeight = Math.ceil(capital.image.height);
    this.baseline = capital.yOffset;
    this.pen = new Pen(this.glyphs, this);
  }

  /** Returns the width at scale 1. */
  getStringWidth(text: string): number {
    this.pen.measure(LocalizationManager.translate(text));
    return this.pen.textWidth;
  }

  /** Returns the width at scale 1 including the outer outlines. Use this width to centre a text. */
  getDrawnWidth(text: string): number {
    return text === "" ? 0 : this.getStringWidth(text) + this.overlap;
  }

  /** One entry for each character: null where the font has no glyph for it. */
  getGlyphs(text: string): (FontSprite | null)[] {
    return Array.from({ length: text.length }, (_, index) =>
      text[index] === "\t" ? GameFont.tabMarker : (this.glyphs.get(text.charCodeAt(index)) ?? null),
    );
  }

  drawString(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    r: number,
    g: number,
    b: number,
    a: number,
    scaleX: number,
    scaleY: number,
  ): void {
    const pen = this.pen.moveTo(x, y, scaleX, scaleY);
    pen.color = packColor(r, g, b, a);
    pen.write(batch, LocalizationManager.translate(text));
  }

  drawStringScaled(batch: Batch, text: string, x: number, y: number, scale: number): void {
    this.drawString(text, batch, x, y, 255, 255, 255, 255, scale, scale);
  }

  drawStringScaledXY(batch: Batch, text: string, x: number, y: number, scaleX: number, scaleY: number): void {
    this.drawString(text, batch, x, y, 255, 255, 255, 255, scaleX, scaleY);
  }

  drawStringAt(text: string, batch: Batch, x: number, y: number): void {
    this.drawStringScaled(batch, text, Math.trunc(x), Math.trunc(y), 1);
  }

  drawStringTinted(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    r: number,
    g: number,
    b: number,
    a: number,
    scale: number,
  ): void {
    this.drawString(text, batch, x, y, r, g, b, a, scale, scale);
  }

  drawStringCentered(batch: Batch, text: string, x: number, y: number, scale: number, alpha = 255): void {
    centre.worldX = x;
    centre.worldY = y;
    centre.scaleX = scale;
    this.drawStringOn(batch, text, centre, fadedWhite(alpha));
  }

  /** Draws centred text. It is for the HUD, which draws its texts in every frame. */
  drawStringOn(batch: Batch, text: string, place: TextPlace, ink = fadedWhite(255)): void {
    const shown = LocalizationManager.translate(text);
    this.pen.measure(shown);
    this.pen.centreOn(place);
    this.pen.color = ink.color;
    this.pen.write(batch, shown);
  }

  /**
   * Draws a centred number. The digits after a colon or a point are smaller, as on a stopwatch, because 87 seconds
   * would otherwise be read as minutes.
   */
  drawNumberOn(batch: Batch, text: string, place: TextPlace, ink = fadedWhite(255)): void {
    const whole = text.search(FRACTION);
    if (whole !== -1) this.pen.smallFrom = whole;
    this.drawStringOn(batch, text, place, ink);
    this.pen.smallFrom = Number.MAX_SAFE_INTEGER;
  }

  /** Draws white text. Each letter grows about a point on its upper edge, `originX` from its left edge. */
  drawStringFaded(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    scale: number,
    originX: number,
    alpha: number,
  ): void {
    const left = x + originX * (1 - scale);
    this.drawString(text, batch, left, y, 255, 255, 255, alpha, scale, scale);
  }

  /** Draws text turned anticlockwise about (x, y). The text isn't translated, and its colour has no blue. */
  drawStringRotated(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    r: number,
    g: number,
    alpha: number,
    scale: number,
    angle: number,
  ): void {
    const pen = this.pen.moveTo(Math.trunc(x), Math.trunc(y), scale, scale);
    pen.color = packColor(r, g, 0, alpha);
    pen.turn(x, y, angle);
    pen.write(batch, text);
  }

  /** Draws large white text, turned about a point at an offset from the text's start. */
  drawStringPivot(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    pivotOffsetX: number,
    pivotOffsetY: number,
    angle: number,
  ): void {
    const pen = this.pen.moveTo(x, y, PIVOT_SCALE, PIVOT_SCALE);
    pen.turn(x + pivotOffsetX, y + pivotOffsetY, angle);
    pen.write(batch, LocalizationManager.translate(text));
  }

  /** Draws white text with a part in another colour. The text isn't translated. */
  drawStringHighlighted(
    text: string,
    batch: Batch,
    x: number,
    y: number,
    highlight: TextHighlight,
    scaleX: number,
    scaleY: number,
  ): void {
    const pen = this.pen.moveTo(x, y, scaleX, scaleY);
    pen.highlight = highlight;
    pen.write(batch, text);
  }

  dispose(): void {
    for (const glyph of this.glyphs.values()) Bitmap.dispose(glyph.image);
    this.glyphs.clear();
    Bitmap.dispose(this.sheet);
  }
}

const centre = { worldX: 0, worldY: 0, scaleX: 1 };

const findGlyph = (glyphs: Map<number, FontSprite>, letter: string) => glyphs.get(letter.charCodeAt(0));

/**
 * Reads the letters by their codes. A letter without a name is the double quote. Blanks and letters without size are
 * left out.
 */
function readGlyphs(path: string, sheet: Bitmap): Map<number, FontSprite> {
  const text = TextFileIO.readText(`${path}.sprites`);
  if (text === null) throw new Error(`The font list ${path}.sprites can't be read.`);
  const density = AssetStore.exists(`${path}.density`) ? Number(TextFileIO.readText(`${path}.density`)) : 1;
  const glyphs = new Map<number, FontSprite>();
  for (const [, name = "", ...values] of text.matchAll(GLYPH)) {
    const [x = 0, y = 0, width = 0, height = 0, advance = 0, yOffset = 0] = values.map(Number);
    const character = name === "" ? '"' : name;
    if (character.trim() === "" || width === 0 || height === 0) continue;
    const image = Bitmap.createSubBitmap(sheet, x, y, width, height);
    image.path += ` > ${character}`;
    if (image.sprite) {
      image.sprite.width /= density;
      image.sprite.height /= density;
    }
    glyphs.set(character.charCodeAt(0), { image, advance: advance / density, yOffset: yOffset / density });
  }
  return glyphs;
}
