import { GameFont } from "./GameFont.ts";

/** The signs of coins and gold stay on one line with the amount after them. */
const SIGNS = ["`", GameFont.goldSymbol];

/**
 * Breaks a text into lines: at its line feeds, and after a blank where a line would get too wide. A word that is too
 * wide gets a line of its own.
 */
export function wrapText(text: string, maxWidth: number, font: GameFont, scale: number): string[] {
  return text.split("\n").flatMap((paragraph) => wrapParagraph(paragraph, maxWidth, font, scale));
}

function wrapParagraph(paragraph: string, maxWidth: number, font: GameFont, scale: number): string[] {
  const last = paragraph.length - 1;
  const lines: string[] = [];
  let start = 0;
  /** The text up to this index fits into the line. */
  let lastFit = -1;
  let scan = -1;
  while (true) {
    lastFit = scan;
    if (scan === last) return [...lines, paragraph.slice(start)];
    const blank = findBlank(paragraph, scan + 1);
    scan = blank === -1 ? last : blank;
    if (Math.trunc(font.getStringWidth(paragraph.slice(start, scan)) * scale) <= maxWidth) continue;
    lines.push(paragraph.slice(start, lastFit + 1));
    start = lastFit + 1;
  }
}

function findBlank(text: string, from: number): number {
  const blank = text.indexOf(" ", from);
  return SIGNS.includes(text.charAt(blank - 1)) ? findBlank(text, blank + 1) : blank;
}
