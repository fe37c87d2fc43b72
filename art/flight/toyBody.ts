/*
 * Paints faces, limbs and gun barrels straight onto the brush that the caller hands in, and keeps
 * nothing. A part gives its outline to `brush.form` and adds finer strokes on top, so what is
 * painted later covers what came before. Faces are measured from a middle and a size, legs from
 * their joints, and a barrel from (0, 0), so the caller must move the brush to the mouth first.
 */
import { type Brush, rightwards } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { along, type Point, SIDES } from "../paint/maths.ts";
import { limb, oval, path, polygon } from "../paint/shapes.ts";
import { BRASS, PLUM, STEEL } from "./tin.ts";

// Parts that make a toy of the army look alive: faces, legs and guns.

interface EyesLook {
  /**
   * Half the distance between the middles of the two eyes.
   */
  readonly gap?: number;
  readonly white?: string;
  readonly iris?: string;
  /** How far the brows sink towards the middle, from 0 to 1. */
  readonly anger?: number;
  readonly lid?: string;
}

/** Two angry eyes that look down at the player. */
export function eyes(brush: Brush, x: number, y: number, size: number, look: EyesLook = {}): void {
  // By default the gap grows with the size: at size 8 it is 10, which leaves 4 units between the
  // two balls.
  const { gap = size * 1.25, white = "#fff6b8", iris = "#e0243c", anger = 0.7, lid = "#4a2a6e" } = look;
  for (const side of SIDES) {
    const [ex, ey] = [x + side * gap, y];
    const ball = oval(ex, ey, size, size * 1.12);
    brush.form(ball, {
      fill: {
        radial: [ex - size * 0.3, ey - size * 0.3, 1, ex, ey, size * 1.2],
        stops: ["#ffffff", white, darker(white, 0.14)],
      },
      base: white,
      depth: size * 0.4,
      line: 1.6,
      shade: 0.5,
      marks: () => {
        // Iris and pupil sit below the middle of the ball, and `side` pushes them inwards, so that
        // both eyes squint down at one spot.
        brush.soft(oval(ex - side * size * 0.18, ey + size * 0.3, size * 0.52, size * 0.58), iris, 1, 0.2);
        brush.soft(
          oval(ex - side * size * 0.18, ey + size * 0.36, size * 0.27, size * 0.34),
          "#2b1238",
          1,
          0.2,
        );
        brush.soft(oval(ex - side * size * 0.4, ey + size * 0.12, size * 0.17), "#ffffff", 1, 0.2);
        // The outer corner of the lid stays high while `anger` pulls the inner one down. At 0 the
        // edge is nearly level, and at 0.7 its inner end is only 0.05 of the size above the middle
        // of the ball.
        const cut = polygon([
          [ex - side * size * 1.6, ey - size * (0.75 - anger)],
          [ex + side * size * 1.6, ey - size * (0.72 + anger * 0.25)],
          [ex + side * size * 1.6, ey - size * 2],
          [ex - side * size * 1.6, ey - size * 2],
        ]);
        brush.soft(cut, lid, 1, 0.1);
        brush.line(
          path(
            `M${ex - side * size * 1.6} ${ey - size * (0.75 - anger)}L${ex + side * size * 1.6} ${ey - size * (0.72 + anger * 0.25)}`,
          ),
          "#2b1238",
          2,
        );
      },
    });
  }
}

/** A grin of square teeth. */
export function grin(brush: Brush, x: number, y: number, width: number, height: number, teeth = 4): void {
  const mouth = path(
    `M${x - width} ${y - height * 0.35}Q${x} ${y + height * 0.2} ${x + width} ${y - height * 0.35}Q${x + width * 0.8} ${y + height} ${x} ${y + height}Q${x - width * 0.8} ${y + height} ${x - width} ${y - height * 0.35}Z`,
  );
  brush.form(mouth, {
    fill: "#fff9e6",
    depth: 3,
    line: 1.6,
    marks: () => {
      // Both ends are dropped because the mouth closes there: 4 teeth need 5 points, of which 3
      // become lines.
      for (const t of along(teeth + 1, (u) => u).slice(1, -1)) {
        const at = x - width + 2 * width * t;
        brush.line(path(`M${at} ${y - height}V${y + height * 2}`), "#6b4a7e", 1.3);
      }
      brush.line(
        path(
          `M${x - width} ${y + height * 0.36}Q${x} ${y + height * 0.66} ${x + width} ${y + height * 0.36}`,
        ),
        "#6b4a7e",
        1.2,
      );
    },
  });
}

/** A tin arm or leg in two parts, with a ball as its joint. */
export function leg(brush: Brush, from: Point, knee: Point, foot: Point, width = 4, colour = STEEL): void {
  // The shin comes first so that the thigh lies over it, and the brass ball at the end hides the
  // seam.
  brush.form(
    limb([
      [knee[0], knee[1], width],
      [foot[0], foot[1], width * 0.55],
    ]),
    { fill: darker(colour, 0.12), depth: 3, line: 1.5 },
  );
  brush.form(
    limb([
      [from[0], from[1], width],
      [knee[0], knee[1], width],
    ]),
    { fill: colour, depth: 3, line: 1.5 },
  );
  brush.form(oval(knee[0], knee[1], width * 1.15), { fill: BRASS, depth: 3, line: 1.3 });
}

/** A barrel that points down the screen. The middle of its mouth is at (0, 0). */
export function muzzle(brush: Brush, width: number, length: number, colour = PLUM): void {
  const tube = path(`M${-width * 0.8} ${-length}H${width * 0.8}L${width} 0H${-width}Z`);
  brush.form(tube, {
    fill: rightwards(tube, lighter(colour, 0.35), colour, darker(colour, 0.3)),
    base: colour,
    depth: 5,
  });
  // The ring is wider than the tube and hides its straight lower edge.
  brush.form(oval(0, 0, width * 1.18, width * 0.72), { fill: BRASS, depth: 4, line: 1.5 });
  brush.soft(oval(0, 0.5, width * 0.72, width * 0.42), "#2b1238");
}
