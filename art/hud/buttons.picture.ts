import { fineImage } from "../gui/fineImage.ts";
import type { Brush } from "../paint/Brush.ts";
import { coin } from "../paint/coin.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path, star } from "../paint/shapes.ts";
import { sign } from "../paint/signs.ts";
import { image } from "../workshop.ts";
import { closeBehind, playerPin, rivalPin } from "./pins.ts";
import { PINS_BELOW } from "./race.ts";

/**
 * An image that the game draws `shrink` times smaller. It is painted around a point of its frame, whose size is that on
 * the screen.
 */
const shrunk = (
  shrink: number,
  [width, height]: readonly [number, number],
  [x, y]: readonly [number, number],
  draw: (brush: Brush) => void,
) =>
  sprite(
    {
      width: width * shrink,
      height: height * shrink,
      anchor: [x * shrink, y * shrink],
      unit: shrink,
      finish: null,
    },
    draw,
  );

/**
 * Paints a steering button as glass, so that the road stays visible below the thumb. While it is held it shines, out
 * beyond the thumb.
 */
export function steeringKey(brush: Brush, mirrored: boolean, isHeld: boolean): void {
  const glass = oval(0, 0, 68);
  brush.line(glass, "rgba(43,18,56,.55)", 11);
  brush.soft(glass, "#000000", 1, 0, "destination-out");
  const stops = isHeld
    ? ["rgba(255,150,30,.85)", "rgba(255,214,64,.9)"]
    : ["rgba(110,78,224,.16)", "rgba(45,26,120,.3)"];
  brush.soft(glass, { linear: [0, -70, 0, 70], stops });
  brush.inside(glass, () => {
    brush.soft(oval(0, -58, 88, 54), "#ffffff", 0.16);
    brush.edge(glass, isHeld ? "#c2480f" : "#12063d", 0.5, -7, 6);
  });
  brush.line(glass, "#ffffff", 6, 0.95);
  sign(brush, "arrow", mirrored ? 3 : -3, isHeld ? 3 : -1, isHeld ? 84 : 92, { mirrored });
}

const steer = (mirrored: boolean, isHeld: boolean) =>
  shrunk(2, [150, 150], [75, 75], (brush) => steeringKey(brush, mirrored, isHeld));

const nothing = sprite({ width: 2, height: 2, finish: null }, () => {});

/**
 * The game shows the images called "pressed" while a button waits to be pressed, and the others while a finger holds
 * it.
 */
export const buttons = Object.entries({
  leftPressed: steer(false, false),
  left: steer(false, true),
  rightPressed: steer(true, false),
  right: steer(true, true),
  jumpPressed: nothing,
  jump: nothing,
}).map(([name, picture]) => image(`Images/GUI/hud/${name}.png`, picture));

/**
 * A pin whose point touches the progress track. Both pins must be equally wide, because the track places them by one
 * width.
 */
const pin = (draw: (brush: Brush) => void) => shrunk(2, [54, 56 + PINS_BELOW], [27, 56], draw);

export const player = image("Images/GUI/hud/player.png", pin(playerPin));
export const opponent = image("Images/GUI/hud/opponent.png", pin(rivalPin));

/** A coin on its way to the boost meter. It always flies to the upper left, so its trail is part of the image. */
export const flyingCoin = fineImage(
  "Images/GUI/hud/coin.png",
  shrunk(5, [96, 80], [20, 20], (brush) => {
    brush.at(0, 0, 0.62, 1, () => {
      const stops = ["rgba(255,214,64,.95)", "rgba(255,240,150,.6)", "rgba(255,246,200,0)"];
      brush.soft(path("M0 -16L88 -3V3L0 16Z"), { linear: [8, 0, 88, 0], stops });
    });
    for (const [x, y, size] of [
      [38, 2, 9],
      [24, 40, 7],
      [60, 26, 6],
    ] as const)
      brush.form(star(x, y, size, size * 0.36, 4), {
        fill: "#fffbe0",
        lineColour: "#e89a1c",
        line: 1,
        shade: 0,
      });
    coin(brush, 17, 0.2);
  }),
  0.2,
);

export const rivalBehind = image(
  "Images/GUI/hud/aiMark.png",
  sprite({ width: 52, height: 58, anchor: [26, 53], finish: null }, closeBehind),
);
