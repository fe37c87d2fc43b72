import { actor, button, cinematic, image, type Place, type Point, type Things } from "../maps/mapWorkshop.ts";
import type { Texture } from "../maps/words/assets.ts";
import { box } from "../paint/shapes.ts";
import { guiPicture } from "./guiPictures.ts";

const veilPicture = guiPicture("veil", 16, 16, (brush) => brush.soft(box(-9, -9, 18, 18, 0), "#160a3c"), 0);
/** How far above its place on the screen a closed board waits. */
const AWAY = -1200;
const DARK = 0.62;
/** How far in front each layer lies. It can open over those that stand before it here. Only the cog lies over all. */
export const LAYER_DEPTHS = { armoury: 4, missions: 10, Settings: 14 } as const;

const scene = [
  [640, 360],
  [-640, -360, 640, 360],
] as const;

/**
 * A board that slides over the screen while everything else gets darker. Give its things the places of `at` and the
 * settings of `on`. The board needs a `toggle` whose `opensLayer` is "<name>_board", and which plays the scenes
 * "<name>_open" and "<name>_close".
 */
export function layer(
  name: keyof typeof LAYER_DEPTHS,
  picture: Texture,
  [x, y]: Point,
  { dark = DARK } = {},
) {
  const depth = LAYER_DEPTHS[name];
  const closed = y + AWAY;
  // The board is a button, because a tap on anything else closes the layer.
  const board = button(picture, picture, [x, closed, depth + 1], { name: `${name}_board`, blackLayer: true });
  const veil = image(veilPicture, [640, 360 + AWAY, depth], { size: [90, 60], tintColor: [1, 1, 1, 0] });
  const way = -AWAY;
  const open = cinematic(
    ...scene,
    [
      actor(board, {
        move: [
          [0, [0, 0]],
          [0.3, [0, way], "overshoot"],
        ],
      }),
      actor(veil, {
        move: [[0, [0, way]]],
        tint: [
          [0, [1, 1, 1, 0]],
          [0.2, [1, 1, 1, dark]],
        ],
      }),
    ],
    { name: `${name}_open` },
  );
  const close = cinematic(
    ...scene,
    [
      actor(board, {
        move: [
          [0, [0, way]],
          [0.2, [0, 0], "in"],
        ],
      }),
      actor(veil, {
        move: [
          [0, [0, way], "step"],
          [0.2, [0, 0], "step"],
        ],
        tint: [
          [0, [1, 1, 1, dark]],
          [0.2, [1, 1, 1, 0]],
        ],
      }),
    ],
    { name: `${name}_close` },
  );
  return {
    on: { parent: board, blackLayer: true } as const,
    /** Settings of things that can't be pressed. */
    over: { parent: board } as const,
    /** A place on the board, seen from its middle. */
    at: (dx: number, dy: number, higher = 0): Place => [x + dx, closed + dy, depth + 2 + higher],
    things: [veil, board, open, close] as Things,
  };
}
