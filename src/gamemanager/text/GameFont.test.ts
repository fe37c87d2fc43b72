/*
 * Checks how a bitmap font measures, places, wraps and shrinks text, using glyph lists put into
 * the asset store instead of real images. Batches that only note sprite corners take the place of
 * drawing, so the expected values are plain pixel positions. Many tests share one font and
 * therefore its one pen, so settings left over from one line would shift the next.
 */
import { expect, test } from "vitest";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameFont } from "./GameFont.ts";
import { TextBox } from "./TextBox.ts";
import { wrapText } from "./wrapText.ts";

const glyph = (name: string, width: number, advance: number, yOffset: number) =>
  `<spr name="${name}" x="0" y="0" w="${width}" h="20" fx="${advance}" fy="${yOffset}" fw="0" fh="0"/>`;

function makeFont(...glyphs: string[]): GameFont {
  // Both entries must be stored before the font is made, because its constructor reads them. A
  // later call replaces them, but fonts made earlier keep the letters they have read.
  AssetStore.put("font.sprites", `<sprites>\n${glyphs.join("\n")}\n</sprites>`);
  AssetStore.put("font.png", { width: 64, height: 64, close() {} });
  return new GameFont("font");
}

/** Blanks are 5 pixels wide, letters 10. */
const font = makeFont(
  glyph("B", 10, 10, 4),
  glyph("1", 5, 10, 4),
  glyph("a", 10, 10, 9),
  glyph('"', 10, 10, 2),
  glyph("`", 10, 10, 2),
  glyph(" ", 30, 30, 0),
  glyph("x", 0, 99, 0),
);

/** Returns the top left corners of all letters that are drawn. */
function record(draw: (batch: Batch) => void): [x: number, y: number][] {
  const corners: [number, number][] = [];
  const batch: Pick<Batch, "drawSprite"> = {
    drawSprite(sprite) {
      // The pen reuses one sprite for each letter, so the corner is read at once. A sprite kept
      // for later would only show its last place.
      const [x = 0, y = 0] = sprite.getCorners();
      corners.push([Math.round(x * 100) / 100, Math.round(y * 100) / 100]);
    },
  };
  draw(batch as Batch);
  return corners;
}

test("letters stand on one line, and blanks and unknown letters leave a gap", () => {
  // The "x" has no width, so the font leaves it out and it counts 5 like a blank, not its advance
  // of 99.
  expect(font.getStringWidth('Ba 1"x')).toBe(10 + 10 + 5 + 10 + 10 + 5);
  const corners = record((batch) => font.drawStringScaled(batch, 'Ba \t"', 100, 50, 2));
  expect(corners).toEqual([
    [100, 50],
    [120, 60],
    [150, 46],
  ]);
});

test("the digits after the colon of a clock or the point of a number are smaller, on the same line", () => {
  const place = { worldX: 100, worldY: 50, scaleX: 1 };
  // The width is 10 + (5 + 10) * 0.62 = 19.3, so the text starts at 100 - 9.65. The small "B" is
  // 7.6 lower, 20 * 0.38, to end on the same line.
  expect(record((batch) => font.drawNumberOn(batch, "B:B", place))).toEqual([
    [90.35, 40],
    [103.45, 47.6],
  ]);
  // Fails if the smaller size from the call before is still set.
  expect(record((batch) => font.drawNumberOn(batch, "BB", place))).toEqual([
    [90, 40],
    [100, 40],
  ]);
});

test("a line turns about its start or a pivot, and the next line is straight again", () => {
  const about = (angle: number) =>
    record((batch) => font.drawStringRotated("Ba", batch, 100, 50, 9, 9, 9, 1, angle));
  expect(about(90)).toEqual([
    [100, 50],
    [105, 40],
  ]);
  expect(about(0)).toEqual([
    [100, 50],
    [110, 55],
  ]);
  // The pivot is at x = 120, so half a turn takes the corner from 100 to 140.
  expect(record((batch) => font.drawStringPivot("B", batch, 100, 50, 20, 0, 180))).toEqual([[140, 50]]);
});

test("a font without a B is refused", () => {
  expect(() => makeFont(glyph("A", 10, 10, 0))).toThrow('no "B"');
});

// Blanks stay at the line ends but aren't measured there: "aaa aaa" is exactly 65 wide. A first
// word that is too wide leaves an empty line before it, and no line breaks after the coin sign.
test.each([
  { text: "aaa aaa aaa", width: 35, lines: ["aaa ", "aaa ", "aaa"] },
  { text: "aaa aaa aaa", width: 65, lines: ["aaa aaa ", "aaa"] },
  { text: "a\n\na a", width: 100, lines: ["a", "", "a a"] },
  { text: "aaaaaaaa a", width: 35, lines: ["", "aaaaaaaa ", "a"] },
  { text: "", width: 35, lines: [""] },
  { text: "aa ` a", width: 35, lines: ["aa ", "` a"] },
])("$text is wrapped at $width", ({ text, width, lines }) => {
  expect(wrapText(text, width, font, 1)).toEqual(lines);
});

test("a text box centres its lines and colours one word in each", () => {
  const box = new TextBox(
    font,
    35,
    "aaa aaa",
    1,
    4,
    ["a", "aa"],
    [
      [1, 0, 0, 1],
      [0, 1, 0.5, 1],
    ],
  );
  expect(box.height).toBe(2 * 24);
  expect(box.lines.map(({ xOffset, yOffset }) => [xOffset, yOffset])).toEqual([
    [-15, -24],
    [-15, 0],
  ]);
  // Both words occur in "aaa", and the later one in the list wins. Half of 255 is cut to 127.
  expect(box.lines[1]?.highlight).toEqual([0, 2, 0, 255, 127, 255]);
});

test("text with shared outlines is centred, and its words are no further apart", () => {
  const outlined = makeFont(glyph("B", 14, 10, 0), glyph("1", 9, 5, 0));
  const corners = record((batch) => outlined.drawStringCentered(batch, "B B", 100, 10, 1));
  // The last letter ends at 100.5 + 14, as far from the middle as the first begins.
  expect(corners.map(([x]) => x)).toEqual([85.5, 100.5]);
});

test("a font stored at twice the size writes as large as a plain one", () => {
  // Doubles only sizes, advances and offsets, so the name "1" stays as it is.
  const doubled = (text: string) =>
    text.replace(/(?<= (?:w|h|fx|fy)=")\d+/g, (size) => `${2 * Number(size)}`);
  const glyphs = [glyph("B", 14, 10, 4), glyph("1", 9, 5, 4), glyph("a", 12, 9, 9)];
  const plain = makeFont(...glyphs);
  AssetStore.put("fine.sprites", doubled(glyphs.join("\n")));
  AssetStore.put("fine.png", { width: 128, height: 128, close() {} });
  AssetStore.put("fine.density", "2");
  const corners = (writer: GameFont) => {
    const all: number[] = [];
    const batch: Pick<Batch, "drawSprite"> = { drawSprite: (sprite) => all.push(...sprite.getCorners()) };
    writer.drawStringCentered(batch as Batch, "Ba 1", 100, 50, 1.5);
    return all;
  };
  expect(corners(new GameFont("fine"))).toEqual(corners(plain));
});

test.each([
  { what: "one long word", text: "a".repeat(30) },
  { what: "many words", text: "aaa ".repeat(40) },
])("$what is written smaller until it fits", ({ text }) => {
  const box = TextBox.fit(font, 200, 60, text, 1, 4);
  expect(box.width).toBeLessThanOrEqual(200);
  expect(box.height).toBeLessThanOrEqual(60);
  // The lower bound catches text that shrinks much further than it needs to.
  expect(box.width).toBeGreaterThan(150);
});
