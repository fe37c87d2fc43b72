import type { Picture } from "../workshop.ts";
import { paintAlone } from "./shadow.ts";

/** How far a thing's reflection reaches towards the player, beside his kart. */
export const REFLECTION = 76;

/** The picture of a floating thing with its reflection. `size` is how much larger than painted the thing is. */
export function withReflection(picture: Picture, size: number): Picture {
  const [x, y] = picture.anchor ?? [picture.width / 2, picture.height / 2];
  const depth = REFLECTION;
  return {
    ...picture,
    height: y + depth,
    anchor: [x, y],
    paint(context) {
      const density = Math.abs(context.getTransform().a);
      const thing = paintAlone(picture, density);
      context.save();
      for (let row = 0; row < depth; row += 1 / density) {
        const sway = Math.sin(row / size / 2.6) * (1 + row * 0.05);
        const from = (y - row * 1.25) * density;
        if (from < 0) break;
        context.globalAlpha = 0.7 * (1 - row / depth) ** 1.3;
        context.drawImage(thing, 0, from, thing.width, 1, sway - x, row, picture.width, 1.3 / density);
      }
      context.restore();
      context.drawImage(thing, -x, -y, picture.width, thing.height / density);
    },
  };
}
