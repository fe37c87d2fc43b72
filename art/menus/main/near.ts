/*
 * Paints two blurred pictures, a spray of fronds and a tuft of grass, and sways them by turning
 * their bones. Each sprite passes through blurred once, when the module loads, so the moving part
 * is only the rotation that at works out from the time. The keys in bones, slots and at have to
 * stay the same words, since they tie picture, place and movement together.
 */
import { rad } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { frond } from "../../paint/plants.ts";
import { path } from "../../paint/shapes.ts";
import type { Picture } from "../../workshop.ts";
import { type Player, swing } from "../Player.ts";

/** Things close to the viewer are out of focus. They frame the picture and give it depth. */
const DENSITY = 0.5;
/**
 * Measured in units of the drawing. Canvas counts a blur in pixels whatever the scale, so it is
 * multiplied by DENSITY: 4 * 0.5 = 2 pixels.
 */
const BLUR = 4;

function blurred(picture: Picture): Picture {
  return {
    ...picture,
    paint(context) {
      // The filter acts on strokes and fills as they are made, so it has to be set before the
      // picture paints.
      context.filter = `blur(${BLUR * DENSITY}px)`;
      picture.paint(context);
    },
  };
}

const leaves = blurred(
  sprite(
    { width: 470, height: 400, anchor: [70, 80], density: DENSITY, palette: "near", finish: null },
    (brush) => {
      brush.lineWidth = 4;
      for (const [x, y, angle, length, width, droop, colour] of [
        [6, -10, 70, 250, 34, 40, "#2f8f3e"],
        [0, 0, 8, 330, 36, 84, "#3fae4a"],
        [0, -6, 36, 290, 38, 70, "#57bf4a"],
      ] as const)
        frond(brush, x, y, rad(angle), length, width, droop, colour);
    },
  ),
);

const grass = blurred(
  sprite(
    { width: 240, height: 170, anchor: [120, 150], density: DENSITY, palette: "near", finish: null },
    (brush) => {
      // A blade stands on y = 20, from x - 17 to x + 20, and its tip is at x + lean. The first
      // goes from -97 to -60, with its tip at (-96, -70).
      for (const [x, height, lean, colour] of [
        [-80, 70, -16, "#3f9a3c"],
        [-40, 96, 8, "#4fae3e"],
        [6, 84, -10, "#3f9a3c"],
        [42, 118, 14, "#5cc04a"],
        [78, 92, -8, "#3f9a3c"],
        [100, 130, 10, "#4fae3e"],
      ] as const)
        brush.soft(
          path(
            `M${x - 17} 20Q${x - 12} ${-height * 0.5} ${x + lean} ${-height}Q${x + 16} ${-height * 0.4} ${x + 20} 20Z`,
          ),
          { linear: [0, -height, 0, 0], stops: [colour, "#1f7a3a"] },
          0.95,
        );
    },
  ),
);

export const near: Player = {
  bones: { leaves: { x: -50, y: -60 }, grass: { x: 1190, y: 728 } },
  slots: [
    { name: "leaves", picture: leaves },
    { name: "grass", picture: grass },
  ],
  at: (seconds) => ({
    bones: {
      leaves: { rotate: 1.8 * swing(seconds, 2) + 0.6 * swing(seconds, 5) },
      grass: { rotate: 2 * swing(seconds, 3, 0.4) },
    },
  }),
};
