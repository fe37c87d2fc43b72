import type { Texture } from "../maps/words/assets.ts";
import type { Brush } from "../paint/Brush.ts";
import { path, star } from "../paint/shapes.ts";
import { inked, part } from "./craft.ts";
import { GOODS } from "./goods.ts";
import { guiPicture } from "./guiPictures.ts";
import { type KeyKind, labelled } from "./kit.ts";

const SIZE = { width: 84, height: 58 } as const;

const medal = (brush: Brush) => {
  part(brush, path("M0 -46Q26 -34 42 -34Q46 12 0 46Q-46 12 -42 -34Q-26 -34 0 -46Z"), "#ff6a4a", 12);
  part(brush, star(0, 0, 24, 11), "#ffd23f", 6);
};

/** A key with a picture, under a finger or on, and at rest. */
const pictureKey = (
  name: string,
  kind: KeyKind,
  draw: (brush: Brush) => void,
  size: number,
): readonly [pressed: Texture, released: Texture] => {
  const paint = (pressed: number) =>
    guiPicture(pressed ? `${name}Pressed` : name, SIZE.width, SIZE.height, (brush) =>
      labelled(brush, "", 0, 0, SIZE.width, SIZE.height, {
        kind,
        pressed,
        over: (x, y) => inked(brush, x, y, size, draw, { reach: 150, look: { contour: 2.4 } }),
      }),
    );
  return [paint(1), paint(0)];
};

/** The ways out of the hangar that have no room for words. */
export const missionsKey = pictureKey("missions", "choose", medal, 0.52);
export const cratesKey = pictureKey("crates", "other", GOODS.commonCrate.draw, 0.56);
