/*
 * Paints the drawer of settings, with a strap above it and a sunken row for each switch. One list
 * of words and icons sets the number of rows, and the heights derived from it are exported, so
 * that the switches of the menu land on the painted rows. Icons are drawn large around their own
 * middle and shrunk when a row is painted.
 */
import { hangarBoard, well } from "../../gui/boards.ts";
import { text } from "../../gui/look.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { box, path, plaque } from "../../paint/shapes.ts";
import { sign, soundWaves } from "../../paint/signs.ts";
import { guiPicture } from "../guiPictures.ts";

function phone(brush: Brush): void {
  const shape = box(-17, -34, 34, 68, 8);
  brush.line(shape, "#2b1a5e", 17);
  brush.soft(shape, "#ffffff");
  brush.soft(box(-11, -24, 22, 40, 3), "#7a67d8");
  for (const side of [-1, 1]) {
    // The side mirrors the wave. White 7 wide over dark 17 leaves a dark edge of 5 on both sides.
    const wave = path(`M${side * 32} -16Q${side * 24} -8 ${side * 32} 0T${side * 32} 16`);
    brush.line(wave, "#2b1a5e", 17);
    brush.line(wave, "#ffffff", 7);
  }
}

function speaker(brush: Brush): void {
  brush.moved(-8, 0, () => {
    soundWaves(brush);
    sign(brush, "sound", 0, 0, 100);
  });
}

const ROWS = [
  ["SOUND", speaker],
  ["MUSIC", (brush: Brush) => sign(brush, "note", 0, 0, 100)],
  ["RUMBLE", phone],
] as const;

const DRAWER = { width: 404, height: 516 } as const;
/** The heights of the rows with switches, seen from the middle of the drawer. */
export const ROW_HEIGHTS = ROWS.map((_, row) => -202 + row * 76);

/** The drawer with its words, hanging on a golden strap below the cog. */
export const drawer = guiPicture("drawer", DRAWER.width, DRAWER.height + 70, (brush) => {
  const top = -DRAWER.height / 2;
  // The strap reaches 6 below the board's upper edge, and the board painted after it hides that
  // end.
  const strap = path(`M180 ${top - 40}V${top + 6}`);
  brush.line(strap, INK, 26);
  brush.line(strap, "#ffd23f", 18);
  hangarBoard(brush, 0, 0, DRAWER.width, DRAWER.height, { rim: "#ffd23f" });
  ROWS.forEach(([name, icon], row) => {
    // Rows are 76 apart and 64 high, so 12 stay free between them.
    const y = ROW_HEIGHTS[row] ?? 0;
    well(brush, plaque(0, y, 350, 64, 22));
    brush.at(-140, y, 0, 0.42, () => icon(brush));
    text(brush, name, -104, y, 32, { align: "left" });
  });
});
