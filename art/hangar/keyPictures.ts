import { texture } from "../maps/mapWorkshop.ts";
import type { Texture } from "../maps/words/assets.ts";
import type { Brush } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { type LabelledKey, labelled } from "./kit.ts";

/** Room for the rim and the lip of a key. */
const AIR = 16;

/** A part of a menu, painted round its middle; stored twice as fine as the screen. */
export const guiPicture = (
  name: string,
  width: number,
  height: number,
  draw: (brush: Brush) => void,
): Texture =>
  texture(name, sprite({ width: width + 2 * AIR, height: height + 2 * AIR, finish: null, density: 2 }, draw));

/** A key as it is under a finger and without one, as `button` takes it. */
export function keyPictures(
  name: string,
  words: string,
  width: number,
  height: number,
  look: LabelledKey = {},
): readonly [pressed: Texture, released: Texture] {
  const paint = (suffix: string, pressed: number) =>
    guiPicture(`${name}${suffix}`, width, height, (brush) =>
      labelled(brush, words, 0, 0, width, height, { ...look, pressed }),
    );
  return [paint("Pressed", 1), paint("", 0)];
}
