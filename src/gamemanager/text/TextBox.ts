import { LocalizationManager } from "../../localization/LocalizationManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { GameFont } from "./GameFont.ts";
import type { TextHighlight } from "./Pen.ts";
import { wrapText } from "./wrapText.ts";

const SHRINK = 0.95;
/** Nobody could read anything smaller. */
const SMALLEST_SCALE = 0.3;

/** A colour of words in a text; each channel from 0 to 1. */
export type WordColor = readonly [red: number, green: number, blue: number, alpha: number];

interface TextLine {
  readonly text: string;
  readonly highlight: TextHighlight | null;
  /** From the centre of the box. */
  readonly xOffset: number;
  readonly yOffset: number;
}

/** A text in centred lines of a greatest width, some of its words coloured if wanted. */
export class TextBox {
  readonly lines: readonly TextLine[];
  /** Of the longest line, which is more than allowed when a single word is. */
  readonly width: number;
  readonly height: number;

  /** A box no larger than the room: the text is written smaller than wanted where it has to be. */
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

  /** Centred on (x, y). Red is always full. */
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

/** A line has one coloured word at most: the last of the list that it contains. */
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
