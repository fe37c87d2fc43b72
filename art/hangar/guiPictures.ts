import { closing, type LabelledKey, labelled, toggle, wayKey } from "../gui/keys.ts";
import { type KeyKind, text } from "../gui/look.ts";
import { type Action, button, texture } from "../maps/mapWorkshop.ts";
import type { Texture } from "../maps/words/assets.ts";
import type { Brush } from "../paint/Brush.ts";
import { UI } from "../paint/panels.ts";
import { inked } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { plaque } from "../paint/shapes.ts";
import { behind } from "./backdrop.ts";

/** Space around a picture for its rim, lip and shadow. */
const AIR = 20;

type Draw = (brush: Brush) => void;

/** A part of a menu. It is painted around its middle and stored at twice the screen's resolution. */
export const guiPicture = (name: string, width: number, height: number, draw: Draw, air = AIR): Texture => ({
  ...texture(
    name,
    sprite({ width: width + 2 * air, height: height + 2 * air, finish: null, density: 2 }, draw),
  ),
  air,
});

/** A picture that fills the screen, painted from its upper left corner. */
export const screenPicture = (name: string, draw: Draw): Texture =>
  texture(name, sprite({ width: 1280, height: 720, anchor: [0, 0], finish: null }, draw));

/** The hangar as the background of a menu, with things painted in front of it. `dim` says how dark it is. */
export const hangarPicture = (name: string, dim: number, draw: Draw = () => {}): Texture =>
  screenPicture(name, (brush) => {
    behind(brush, dim);
    draw(brush);
  });

export type KeyPictures = readonly [pressed: Texture, released: Texture];

/**
 * A button while it is pressed and while it isn't, as the word `button` expects them. `room` is the area that a finger
 * may press; it can be larger than the painted button.
 */
export function keyPictures(
  name: string,
  words: string,
  width: number,
  height: number,
  look: LabelledKey = {},
  room: readonly [width: number, height: number] = [width, height],
): KeyPictures {
  const paint = (suffix: string, pressed: number) =>
    guiPicture(`${name}${suffix}`, ...room, (brush) =>
      labelled(brush, words, 0, 0, width, height, { ...look, pressed }),
    );
  return [paint("Pressed", 1), paint("", 0)];
}

/** A button with a picture on it. Words may hang below. A thumb needs a larger area than the button has. */
export const pictureKey = (name: string, kind: KeyKind, draw: Draw, size: number) =>
  keyPictures(
    name,
    "",
    84,
    58,
    {
      kind,
      over: (x, y, brush) => inked(brush, x, y, size, draw, { reach: 150, look: { contour: 2.4 } }),
    },
    [96, 84],
  );

export const keyCaption = (words: string) =>
  guiPicture(
    `caption${words}`,
    94,
    26,
    (brush) => {
      const tag = plaque(0, 0, 94, 26, 12);
      brush.line(tag, UI.cream, 4);
      brush.soft(tag, UI.deep);
      text(brush, words, 0, 0, 21);
    },
    4,
  );

const way = guiPicture("back", 84, 84, (brush) => wayKey(brush, 0, 0, 84, -1));

/** The button that leads back. The game also presses it for the back key of a phone or a pad. */
export const backKey = (actions: readonly Action[]) =>
  button(way, way, [64, 662], { name: "back", isBackKey: true, actions });

/** The cross at the corner of a board, which closes it. */
export const shutKey = keyPictures("shut", "", 58, 58, closing(58), [80, 80]);

/** The arrows that lead to the left and to the right. */
export const wayPictures = [-1, 1].map((side) =>
  guiPicture(side < 0 ? "toLeft" : "toRight", 82, 82, (brush) => wayKey(brush, 0, 0, 58, side)),
) as [Texture, Texture];

/** A switch, on and off, with enough space for a finger. */
export const switchPictures: readonly [on: Texture, off: Texture] = [
  guiPicture("switchOn", 100, 76, (brush) => toggle(brush, 0, 0, true, 84), 4),
  guiPicture("switchOff", 100, 76, (brush) => toggle(brush, 0, 0, false, 84), 4),
];
