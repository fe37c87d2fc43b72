import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { DrawingState } from "../../platform/graphics/DrawingState.ts";
import { packColor, WHITE } from "../../platform/graphics/PackedColor.ts";
import type { Sprite } from "../../platform/graphics/Sprite.ts";
import { Point } from "../geometry/Point.ts";
import { Utility } from "../Utility.ts";
import type { FontSprite } from "./FontSprite.ts";

const TAB = "\t".charCodeAt(0);
const TAB_STOP = 50;
const SMALL = 0.62;

/** A part of a line in another colour: its first character, the one after its last, red, green, blue, alpha. */
export type TextHighlight = readonly [
  start: number,
  end: number,
  red: number,
  green: number,
  blue: number,
  alpha: number,
];

/** The middle and the scale of a text. A bone can be passed as it is. */
export type TextPlace = Readonly<Record<"worldX" | "worldY" | "scaleX", number>>;

/**
 * Writes lines with the letters of one font. It is set up for each line and then reused, because fractions that are
 * passed on letter by letter allocate memory.
 */
export class Pen {
  color = WHITE;
  highlight: TextHighlight | null = null;
  /** Letters from this index on are smaller, on the same line. */
  smallFrom = Number.MAX_SAFE_INTEGER;

  private x = 0;
  private y = 0;
  private scaleX = 1;
  private scaleY = 1;

  /** Degrees anticlockwise about the pivot. */
  private angle = 0;
  private readonly pivot = new Point();

  /** The width of the last measured text at scale 1. */
  textWidth = 0;

  constructor(
    /**
     * The letters by their codes. Looking them up by one-letter texts would allocate memory for most scripts but Latin.
     */
    private readonly glyphs: ReadonlyMap<number, FontSprite>,
    private readonly font: Readonly<Record<"spaceWidth" | "baseline" | "overlap" | "lineHeight", number>>,
  ) {}

  measure(text: string): void {
    this.textWidth = 0;
    for (let index = 0; index < text.length; index++) {
      const glyph = this.glyphs.get(text.charCodeAt(index));
      const size = index < this.smallFrom ? 1 : SMALL;
      if (glyph) this.textWidth += glyph.advance * size;
      else this.textWidth += this.font.spaceWidth * size;
    }
  }

  /** Begins a plain white line. */
  moveTo(x: number, y: number, scaleX: number, scaleY: number): this {
    this.x = x;
    this.y = y;
    this.scaleX = scaleX;
    this.scaleY = scaleY;
    this.color = WHITE;
    this.highlight = null;
    this.angle = 0;
    return this;
  }

  /** Turns the whole line about a place on the screen. */
  turn(pivotX: number, pivotY: number, angle: number): void {
    this.pivot.setXY(pivotX, pivotY);
    this.angle = angle;
  }

  /** Begins a plain white line, centred for the text that was measured last. */
  centreOn({ worldX, worldY, scaleX }: TextPlace): void {
    this.moveTo(0, 0, 1, 1);
    this.x = worldX - ((this.textWidth + this.font.overlap) * scaleX) / 2;
    this.y = worldY - (this.font.lineHeight * scaleX) / 2;
    this.scaleX = this.scaleY = scaleX;
  }

  write(batch: Batch, text: string): void {
    const { scaleX, scaleY, highlight } = this;
    const { spaceWidth, baseline, lineHeight } = this.font;
    let along = 0;
    let tabs = 0;
    for (let index = 0; index < text.length; index++) {
      const letter = text.charCodeAt(index);
      const glyph = this.glyphs.get(letter);
      const sprite = glyph?.image.sprite;
      const size = index < this.smallFrom ? 1 : SMALL;
      if (!sprite) {
        along = letter === TAB ? TAB_STOP * ++tabs : along + spaceWidth * size * scaleX;
        continue;
      }
      const isMarked = highlight !== null && index >= highlight[0] && index < highlight[1];
      sprite.x = this.x + along;
      sprite.y = this.y + ((glyph.yOffset - baseline) * size + lineHeight * (1 - size)) * scaleY;
      sprite.scaleX = scaleX * size;
      sprite.scaleY = scaleY * size;
      sprite.color = isMarked
        ? packColor(highlight[2], highlight[3], highlight[4], highlight[5])
        : this.color;
      if (this.angle === 0) sprite.draw(batch);
      else this.drawTurned(batch, sprite);
      if (Debug.isDebugActive || DrawingState.debugBitmaps) {
        DrawingState.inspector?.imageDrawn(batch, glyph.image, sprite);
      }
      along += glyph.advance * size * scaleX;
    }
  }

  private drawTurned(batch: Batch, sprite: Sprite): void {
    const { pivot, angle } = this;
    const { x, y } = sprite;
    sprite.x = Utility.rotatePointX(pivot.x, pivot.y, x, y, angle);
    sprite.y = Utility.rotatePointY(pivot.x, pivot.y, x, y, angle);
    sprite.rotation = -angle;
    sprite.draw(batch);
    // Turn the letter back, because other lines use it, too.
    sprite.rotation = 0;
  }
}
