import { DRIVERS, type DriverName } from "../cast/drivers.ts";
import { FACE_LINE } from "../cast/faces/features.ts";
import type { Mood } from "../cast/faces/Mood.ts";
import type { Brush } from "../paint/Brush.ts";
import { ribbon, UI } from "../paint/panels.ts";
import { inked } from "../paint/parts.ts";
import { path } from "../paint/shapes.ts";
import { title, titleLetters } from "../paint/title.ts";
import { labelled } from "./kit/keys.ts";

// Parts of rank-up and exchange.

/** Ribbon with curved letters, as over the result of a race. */
export function heading(
  brush: Brush,
  words: string,
  x: number,
  y: number,
  width: number,
  colour: string = UI.red,
  size = 54,
): void {
  ribbon(brush, x, y, width, size * 1.34, colour, { bow: 12, tail: 46 });
  brush.moved(x, y - 7, () =>
    title(brush, titleLetters(words, size, { arc: 9, gap: 1.02 }), {
      ink: 0.14,
      depth: 0.08,
      gloss: 0.4,
      side: "#7a2a5e",
    }),
  );
}

/** A racer who looks over the edge of a board: painted before it. (x, y) is the middle of his head. */
export const peeking = (brush: Brush, name: DriverName, x: number, y: number, size: number, mood: Mood) =>
  inked(
    brush,
    x,
    y,
    size,
    (own) => {
      own.lineWidth = FACE_LINE;
      DRIVERS[name].face(own, mood);
    },
    { reach: 190, look: { contour: 2.4 } },
  );

/** The keys by which an amount is chosen. */
export function plusMinus(brush: Brush, x: number, y: number, plus: boolean): void {
  labelled(brush, "", x, y, 76, 76, {
    kind: plus ? "go" : "leave",
    over: (atX, atY) => {
      const bars = path(`M${atX - 15} ${atY}H${atX + 15}${plus ? `M${atX} ${atY - 15}V${atY + 15}` : ""}`);
      brush.line(bars, plus ? "#135a2c" : "#7a1230", 21);
      brush.line(bars, "#ffffff", 11);
    },
  });
}
