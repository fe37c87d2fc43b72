import { logo as sign } from "../menus/logo.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { OUTLINE } from "../paint/letters.ts";
import { along, TURN } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { box, path, plaque, polygon, star } from "../paint/shapes.ts";
import { image } from "../workshop.ts";

const RAYS = 22;

/** The first thing players see, while the game loads. It has few colours, so that it loads at once. */
export const logo = image(
  "page/logo.webp",
  sprite({ width: 1280, height: 720, finish: null, untrimmed: true }, (brush) => {
    const sky = box(-640, -360, 1280, 720, 0);
    brush.soft(sky, "#4fb4f4");
    const rays = along(RAYS, (t) => {
      const [from, to] = [t * TURN, (t + 0.5 / RAYS) * TURN];
      return polygon([
        [0, 0],
        [Math.cos(from) * 900, Math.sin(from) * 900],
        [Math.cos(to) * 900, Math.sin(to) * 900],
      ]);
    });
    for (const ray of rays) brush.soft(ray, "#7cccf9");
    brush.at(0, 0, 0, 1.1, () => sign(brush));
  }),
);

function phone(brush: Brush, x: number, turn: number, alpha: number): void {
  brush.at(x, 0, turn, 1, () => {
    brush.soft(plaque(0, 0, 66, 118, 13), "#fff8e6", alpha);
    brush.soft(plaque(0, -2, 52, 92, 4), OUTLINE, alpha);
    brush.soft(plaque(0, 52, 14, 4, 2), OUTLINE, alpha);
    brush.at(0, -2, -turn, 1, () => brush.soft(star(0, 0, 20, 9), "#ffcf2e", alpha));
  });
}

/** Shown to players who hold a phone upright. It lies on the upper edge of the game, and needs some room below. */
export const rotateDevice = image(
  "page/assets/rotate_device.png",
  sprite({ width: 640, height: 160, finish: null, untrimmed: true }, (brush) => {
    brush.at(0, -14, 0, 1.05, () => {
      phone(brush, -150, 0, 0.55);
      phone(brush, 140, TURN / 4, 1);
      brush.line(path("M-74 22A62 62 0 0 1 24 -8"), "#fff8e6", 15);
      brush.soft(path("M48 22L1 12L41 -24Z"), "#fff8e6");
    });
  }),
);

/** The tip lies in the very corner, because the browser clicks with that point. */
export const cursor = image(
  "page/assets/cursor.png",
  sprite({ width: 32, height: 32, anchor: [0, 0], finish: null, untrimmed: true }, (brush) => {
    const arrow = polygon([
      [1.5, 1.5],
      [25, 13],
      [15, 16.5],
      [10.5, 26],
    ]);
    brush.line(arrow, INK, 4);
    brush.soft(arrow, downwards(arrow, "#fff3a0", "#ffb21f"));
  }),
);
