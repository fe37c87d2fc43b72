import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { GameFont } from "./GameFont.ts";
import type { TextHighlight } from "./Pen.ts";
import { wrapText } from "./wrapText.ts";

const SHRINK = 0.95;
/** Smaller text couldn't be read. */
const SMALLEST_SCALE = 0.3;

/** The colour of a word. The channels go from 0 to 1. */
export type WordColor = readonly [red: number, green: number, blue: number, alpha: number];

interface TextLine {
  readonly text: string;
  readonly highlight: TextHighlight | null;
  /** Measured from the centre of the box. */
  readonly xOffset: number;
  readonly yOffset: number;
}

/** A text in centred lines of limited width. Some of its words can be coloured. */
export class TextBox {
  readonly lines: readonly TextLine[];
  /** The width of the longest line. It is more than the limit if a single word is. */
  readonly width: number;
  readonly height: number;

  /** Makes a box that fits the given space. The text gets smaller if it has to. */
  static fit(
    font: GameFont,
    width: number,
    height: number,
    text: string,
    scale: number,
    lineSpacing: number,
  ): TextBox {
    const box = new TextBox(font, width, text, scale, lineSpacing);
    if ((box.width <= width && box.height <= height) || scale < SMALLEST_SCALE) return box;
    return TextBox.fit(font, width, height, text, scale * SHRINK, Math.trunc(lineSpacing * SHRINK));
  }

  constructor(
    private readonly font: GameFont,
    width: number,
    text: string,
    private readonly scale: number,
    lineSpacing: number,
    words: readonly string[] = [],
    colors: readonly WordColor[] = [],
  ) {
    const texts = wrapText(LocalizationManager.translate(text), width, font, scale);
    const step = Math.trunc(font.lineHeight * scale) + lineSpacing;
    const top = Math.trunc((-texts.length * step) / 2);
    this.lines = texts.map((line, index) => ({
      text: line,
      highlight: findHighlight(line, words, colors),
      xOffset: Math.trunc(Math.trunc(-font.getDrawnWidth(line.trimEnd()) / 2) * scale),
      yOffset: top + index * step,
    }));
    this.width = -2 * Math.min(...this.lines.map(({ xOffset }) => xOffset));
    this.height = Math.trunc(texts.length * (font.lineHeight + lineSpacing) * scale);
  }

  /** Draws the text centred on (x, y). Its red is always full. */
  paint(batch: Batch, x: number, y: number, scale: number, green: number, blue: number, alpha: number): void {
    const drawn = scale * this.scale;
    for (const { text, highlight, xOffset, yOffset } of this.lines) {
      const left = x + xOffset * scale;
      const top = y + yOffset * scale;
      if (highlight) this.font.drawStringHighlighted(text, batch, left, top, highlight, drawn, drawn);
      else this.font.drawStringTinted(text, batch, left, top, 255, green, blue, alpha, drawn);
    }
  }
}

/** Returns the coloured word of a line. If it contains several, only the last one of the list is coloured. */
function findHighlight(
  line: string,
  words: readonly string[],
  colors: readonly WordColor[],
): TextHighlight | null {
  let highlight: TextHighlight | null = null;
  words.forEach((word, index) => {
    const start = line.indexOf(word);
    const color = colors[index];
    if (start === -1 || !color) return;
    const [red, green, blue, alpha] = color;
    highlight = [
      start,
      start + word.length,
      Math.trunc(255 * red),
      Math.trunc(255 * green),
      Math.trunc(255 * blue),
      Math.trunc(255 * alpha),
    ];
  });
  return highlight;
}
