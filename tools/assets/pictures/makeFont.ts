import { createCanvas, GlobalFonts } from "@napi-rs/canvas";
import type { FontDescription } from "../../../art/workshop.ts";
import { mistake } from "../mistake.ts";
import { pack } from "./pack.ts";
import { type Painted, type Pixels, paintPicture, trim } from "./paintPicture.ts";
import { writeSprites } from "./writeSprites.ts";

const CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789.,:;!?'\"()+-/%&*#$=<>";

/** How much the "1" is squeezed. The game makes a space as wide as the "1", so a full one would tear words apart. */
const SLIM_ONE = 0.65;

interface Glyph {
  readonly name: string;
  readonly painted: Painted;
  readonly advance: number;
}

/** Returns the type size at which the "B" has this height. */
function typeSize(typeface: string, capitals: number): number {
  if (!GlobalFonts.has(typeface))
    mistake(`Typeface "${typeface}" isn't registered: import the painter's letters.`);
  const context = createCanvas(1, 1).getContext("2d");
  context.font = `1000px "${typeface}"`;
  const { actualBoundingBoxAscent, actualBoundingBoxDescent } = context.measureText("B");
  return (capitals * 1000) / (actualBoundingBoxAscent + actualBoundingBoxDescent);
}

function paintLetter(font: FontDescription, size: number, letter: string): Glyph {
  const { typeface, outline = 0, spacing = 0 } = font;
  const style = `${size}px "${typeface}"`;
  const context = createCanvas(1, 1).getContext("2d");
  context.font = style;
  const slimness = letter === "1" ? SLIM_ONE : 1;
  const advance = context.measureText(letter).width * slimness;
  const room = Math.ceil(size);
  const painted = paintPicture(
    {
      width: Math.ceil(advance) + 2 * room,
      height: 3 * room,
      anchor: [room, 2 * room],
      paint(target) {
        target.scale(slimness, 1);
        target.font = style;
        target.fillStyle = "#ffffff";
        if (font.paint) font.paint(target, letter);
        else target.fillText(letter, 0, 0);
      },
    },
    letter,
  );
  // One outline's width between two letters keeps the outline of the next letter off this one's fill.
  return { name: letter, painted: trim(painted, letter), advance: advance + outline + spacing };
}

/** Adds empty columns on the left. */
function widen(picture: Painted, columns: number): Painted {
  if (columns <= 0) return picture;
  const width = picture.width + columns;
  const data = new Uint8ClampedArray(width * picture.height * 4);
  for (let y = 0; y < picture.height; y++) {
    const row = picture.data.subarray(y * picture.width * 4, (y + 1) * picture.width * 4);
    data.set(row, (y * width + columns) * 4);
  }
  return { ...picture, width, data, left: picture.left - columns };
}

export function makeFont(font: FontDescription): { list: string; page: Pixels } {
  const size = typeSize(font.typeface, font.capitals);
  const letters = [...new Set(font.characters ?? CHARACTERS)].filter(
    (letter) => letter.trim() && !font.signs?.[letter],
  );
  if (!letters.includes("B")) mistake('A font needs the letter "B": it sets the height of a line.');
  if (!letters.includes("1")) mistake('A font needs the letter "1": it sets the width of a blank.');

  const glyphs = letters.map((letter) => paintLetter(font, size, letter));
  // The game puts the left edge of a letter's picture at the pen, so all pictures must begin equally far left of it. A
  // few letters with a long foot may reach further.
  const edge = Math.min(
    ...glyphs.filter(({ name }) => /[A-Z0-9]/.test(name)).map(({ painted }) => painted.left),
  );
  const aligned = glyphs.map((glyph) => ({
    ...glyph,
    painted: widen(glyph.painted, glyph.painted.left - edge),
  }));
  for (const [name, picture] of Object.entries(font.signs ?? {})) {
    if ([...name].length !== 1) mistake(`Sign "${name}" must stand for one character.`);
    const painted = trim(paintPicture(picture, name), name);
    aligned.push({ name, painted, advance: painted.width + (font.spacing ?? 0) });
  }

  const page = pack(new Map(aligned.map(({ name, painted }) => [name, painted])));
  const top = Math.min(...aligned.map(({ painted }) => painted.top));
  const list = writeSprites(
    aligned.flatMap(({ name, painted, advance }) => {
      const place = page.places.get(name);
      if (!place) return [];
      return [{ name, place, offset: [advance, painted.top - top], size: [place.width, place.height] }];
    }),
  );
  return { list, page };
}
