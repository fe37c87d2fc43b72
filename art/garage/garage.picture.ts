import { wingSign } from "../gui/boards.ts";
import { fineImage } from "../gui/fineImage.ts";
import { closing, labelled, turnableWay } from "../gui/keys.ts";
import { behind } from "../hangar/backdrop.ts";
import type { Brush } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { halo } from "../paint/lights.ts";
import { along, item, lerp } from "../paint/maths.ts";
import { part } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { oval, path, polygon } from "../paint/shapes.ts";
import { image } from "../workshop.ts";
import { balancePlate } from "./balancePlate.ts";

/** The barn of the hangar. The game darkens it. */
export const background = image(
  "Images/GUITarmacDash/titleScreen.png",
  sprite({ width: 1280, height: 720, anchor: [0, 0], finish: null }, (brush) => behind(brush)),
);

const BULBS = ["#ff5a3c", "#ffd23f", "#5fe07a", "#5fc7ff", "#ff7fb8"];

function lamp(brush: Brush, x: number): void {
  const cone = path(`M${x - 26} 92L${x - 140} 326H${x + 140}L${x + 26} 92Z`);
  const light = ["rgba(255,226,140,.5)", "rgba(255,200,120,.16)", "rgba(255,190,120,0)"];
  brush.soft(cone, { linear: [0, 92, 0, 322], stops: light }, 1, 10);
  brush.line(path(`M${x} -10V60`), INK, 6);
  part(brush, path(`M${x - 34} 94Q${x - 30} 58 ${x} 56Q${x + 30} 58 ${x + 34} 94Z`), "#12bdb4", 8, {
    lineColour: INK,
  });
  brush.soft(oval(x, 95, 24, 8), "#fffbe0");
  halo(brush, x, 100, 90, "#ffd46a", 0.8);
}

/** Paints light bulbs on a string that sags between two nails. */
function bulbs(brush: Brush, from: number, to: number): void {
  const at = (t: number): readonly [number, number] => [
    lerp(from, to, t),
    20 + 0.48 * (to - from) * t * (1 - t),
  ];
  brush.line(polygon(along(21, at), false), INK, 3.4);
  const count = Math.round((to - from) / 56);
  along(count, (_, i) => {
    const [x, y] = at((i + 0.5) / count);
    const colour = item(BULBS, i + from);
    halo(brush, x, y + 9, 34, colour, 0.75);
    part(brush, oval(x, y + 9, 8, 9.5), colour, 3, { line: 1.6, lineColour: INK });
    brush.soft(oval(x - 2, y + 6, 3, 3.6), "#ffffff", 0.95, 0.5);
  });
}

/** The title, with its own bulbs and lamps, because the background is dark. Its middle is at y 72. */
export const title = fineImage(
  "Images/GUITarmacDash/viewCarSelect/title.png",
  sprite({ width: 1280, height: 510, anchor: [0, 183], finish: null, untrimmed: true }, (brush) => {
    for (const x of [292, 988]) lamp(brush, x);
    for (const [from, to] of [
      [-20, 190],
      [190, 640],
      [640, 1090],
      [1090, 1300],
    ] as const)
      bulbs(brush, from, to);
    wingSign(brush, "GARAGE", 640, 56, 520, { size: 56 });
    balancePlate(brush);
  }),
);

/**
 * The arrow to the next vehicle; the game turns it round for the previous one. The disc is off the middle, so that it
 * covers no kart.
 */
export const arrow = fineImage(
  "Images/GUITarmacDash/viewCarSelect/arrow.png",
  sprite({ width: 250, height: 110, finish: null, untrimmed: true }, (brush) =>
    turnableWay(brush, 72, 0, 92, 1),
  ),
);

const closeKey = (name: string, pressed: number) =>
  fineImage(
    `dynamicShop/${name}.png`,
    sprite({ width: 96, height: 96, finish: null, untrimmed: true }, (brush) =>
      labelled(brush, "", 0, 0, 68, 68, { ...closing(68), pressed }),
    ),
  );

/** Closes the shop. */
export const close = [closeKey("close", 0), closeKey("closePressed", 1)];
