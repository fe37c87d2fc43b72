import { TextFileIO } from "../files/TextFileIO.ts";
import { Bitmap } from "./Bitmap.ts";

/** One frame of an animation: a part of a sheet, or an image of its own. */
export class SpriteFrame {
  image: Bitmap | null = null;
  /** The whole sheet, shared by all its frames. */
  sheet: Bitmap | null = null;
  /** The picture's place in the animation's rectangle. */
  offsetX = 0;
  offsetY = 0;
  /** The size of the animation's rectangle. */
  frameWidth = 0;
  frameHeight = 0;

  /** Reads "<path>.sprites" and "<path>.png". */
  static loadFrames(path: string): SpriteFrame[] {
    const base = path.endsWith("/") ? path.slice(0, -1) : path;
    const text = TextFileIO.readText(`${base}.sprites`);
    if (text === null) return [];
    const sheet = new Bitmap(`${base}.png`);
    sheet.texture?.setFilter("mipMapLinearLinear", "linear");
    const frames: SpriteFrame[] = [];
    let at = text.indexOf("<spr", 1);
    if (text.startsWith("<spr")) at = 0;
    for (let left = countFrames(text); left > 0; left--) {
      const reader = new AttributeReader(text, at);
      const name = reader.text("name");
      const x = reader.whole("x");
      const y = reader.whole("y");
      const frame = new SpriteFrame();
      frame.image = Bitmap.createSubBitmap(sheet, x, y, reader.whole("w"), reader.whole("h"));
      frame.image.path += `/${name}`;
      frame.sheet = sheet;
      frame.offsetX = reader.whole("fx");
      frame.offsetY = reader.whole("fy");
      frame.frameWidth = reader.whole("fw");
      frame.frameHeight = reader.whole("fh");
      frames.push(frame);
      at = text.indexOf("<spr", reader.at);
    }
    return frames;
  }

  static loadFramesReversed(path: string): SpriteFrame[] {
    return SpriteFrame.loadFrames(path).reverse();
  }

  /** Makes a frame of a single image. The frame has the image's size. */
  static fromBitmap(image: Bitmap): SpriteFrame {
    const frame = new SpriteFrame();
    frame.image = image;
    frame.frameWidth = Math.trunc(image.width);
    frame.frameHeight = Math.trunc(image.height);
    return frame;
  }

  static disposeFrames(frames: readonly SpriteFrame[]): void {
    for (const frame of frames) {
      if (frame.image) Bitmap.dispose(frame.image);
      if (frame.sheet) Bitmap.dispose(frame.sheet);
      frame.image = null;
      frame.sheet = null;
    }
  }

  static disposeFrames2D(strips: readonly (readonly SpriteFrame[])[]): void {
    for (const frames of strips) SpriteFrame.disposeFrames(frames);
  }
}

/** Counts the frames of a list. A frame at the very first character is left out. */
function countFrames(text: string): number {
  return text.slice(1).split("<spr").length - 1;
}

/** Finds attributes one after another, in the order of the text. */
class AttributeReader {
  at: number;
  private readonly source: string;

  constructor(source: string, at: number) {
    this.source = source;
    this.at = at;
  }

  text(name: string): string {
    const start = this.source.indexOf(`${name}="`, this.at) + name.length + 2;
    this.at = this.source.indexOf('"', start);
    return this.source.slice(start, this.at);
  }

  whole(name: string): number {
    const text = this.text(name);
    if (!/^[+-]?\d+$/.test(text)) throw new Error(`Not a whole number: ${name}="${text}"`);
    return Number(text);
  }
}
