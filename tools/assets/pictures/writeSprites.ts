import { mistake } from "../mistake.ts";
import type { Place } from "./layOut.ts";

interface Sprite {
  readonly name: string;
  /** Where the sprite is in the image. */
  readonly place: Place;
  /**
   * For a frame, its place in the whole frame. For a letter, the distance to the next one, and the distance of its top.
   */
  readonly offset: readonly [number, number];
  /** Size of the whole frame. */
  readonly size: readonly [number, number];
}

/** Writes the list that comes with a sheet of frames or letters. The game takes the names exactly as they are. */
export function writeSprites(sprites: readonly Sprite[]): string {
  const elements = sprites.map(({ name, place, offset, size }) => {
    if (name.length > 1 && name.includes('"')) mistake(`Frame "${name}" may have no quotes in its name.`);
    const numbers = {
      x: place.x,
      y: place.y,
      w: place.width,
      h: place.height,
      fx: offset[0],
      fy: offset[1],
      fw: size[0],
      fh: size[1],
    };
    const attributes = Object.entries(numbers).map(([key, value]) => `${key}="${Math.round(value)}"`);
    return `<spr name="${name}" ${attributes.join(" ")}/>`;
  });
  return ["<sheet>", ...elements, "</sheet>"].join("\n");
}
