import { FACE_LINE } from "../cast/faces/features.ts";
import { wimbrelFace } from "../cast/faces/wimbrel.ts";
import { Brush, downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { finish } from "../paint/finish.ts";
import { key, menuBoard } from "../paint/menus.ts";
import { UI } from "../paint/panels.ts";
import { sprite } from "../paint/picture.ts";
import { box, plaque } from "../paint/shapes.ts";
import { image } from "../workshop.ts";
import { fineImage } from "./fineImage.ts";
import { closing, labelled } from "./keys.ts";

// The game cuts panel and buttons into nine parts and stretches those in the middle. It cuts the panel 182 from the
// left, 203 from the right, 104 from the top and 105 from the bottom, and the buttons at 23, 24, 20 and 19. So only
// what may be stretched lies between the cuts. The game itself draws the chequers under the title, because they move.

const WIDTH = 392;
const HEIGHT = 232;
const BAND = 72;
/** One plain colour, because the grain of a gradient would be stretched into streaks. */
const FIELD = "#4a37a0";

/** Lets the shadow end softly inside the picture. */
function fadeOut(brush: Brush, width: number, height: number): void {
  brush.soft(box(5 - width / 2, -height, width - 10, height * 1.5 - 5, 10), INK, 1, 3, "destination-in");
}

/**
 * Paints the hero, who looks in from below. (x, y) is where his neck is cut off. He fits into a corner, which is never
 * stretched.
 */
function peek(brush: Brush, x: number, y: number): void {
  const size = 0.34;
  const head = new Brush(340, 300, brush.density * size, 130, 175);
  head.lineWidth = FACE_LINE;
  const eyes = { look: [0.3, -0.18], smile: 0.35 } as const;
  wimbrelFace(head, { left: eyes, right: eyes });
  brush.stamp(finish(head, { contour: 2.2, fall: 0.05 }), x, y - 18, size);
}

const panelPicture = sprite({ width: WIDTH, height: HEIGHT, finish: null, untrimmed: true }, (brush) => {
  const [width, height] = [WIDTH - 30, HEIGHT - 28];
  menuBoard(brush, 0, -5, width, height, { radius: 40, rimWidth: 9, lip: 8, field: [FIELD, FIELD] });
  const field = plaque(0, -5, width - 18, height - 18, 33);
  const [left, top, right, bottom] = field.getBounds();
  const band = box(left, top, right - left, BAND, 0);
  brush.inside(field, () => {
    brush.soft(band, downwards(band, "#43b4ff", "#1f7df0", "#2a57d0"));
    brush.soft(box(left + 20, top + 5, right - left - 40, 5, 2), UI.white, 0.5, 1.5);
    brush.soft(box(left, top + BAND, right - left, 10, 0), UI.night);
    for (const y of [top + BAND, top + BAND + 10]) brush.soft(box(left, y - 1, right - left, 2, 0), INK);
  });
  brush.inside(field, () => peek(brush, 92 - WIDTH / 2, bottom));
  brush.line(field, INK, 1.8);
  fadeOut(brush, WIDTH, HEIGHT);
});

export const panel = fineImage("Images/boxpatch_9v3.png", panelPicture);

const button = (colour: string) =>
  sprite({ width: 80, height: 70, finish: null, untrimmed: true }, (brush) => {
    // The button fills its picture, so there is room for its shadow only in the lower corners.
    key(brush, 0, -3.5, 73, 56, { colour, radius: 18, lip: 7 });
    brush.soft(plaque(0, 0, 80, 70, 21), INK, 1, 0, "destination-in");
  });

export const plainButton = fineImage("Images/buttonpatch.9.png", button(UI.blue));
export const highlightedButton = fineImage("Images/buttonpatchGreen.9.png", button(UI.green));

export const closeButton = image(
  "Images/close.png",
  sprite({ width: 68, height: 68, finish: null, untrimmed: true }, (brush) =>
    labelled(brush, "", 0, -4, 52, 52, closing(52)),
  ),
);
