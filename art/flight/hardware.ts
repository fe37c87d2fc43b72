/*
 * Paints tin parts straight onto the brush that the caller passes in. The functions keep no state
 * and return nothing, so whatever is painted later covers what came before, both within a part and
 * between parts. Some parts stand at the origin and are moved with `brush.at`, while eyes, grins
 * and legs take their own coordinates. y grows downwards, so a negative y is higher up.
 */
import { type Brush, downwards, rightwards } from "../paint/Brush.ts";
import { darker, lighter } from "../paint/colour.ts";
import { along, type Point, TURN } from "../paint/maths.ts";
import { box, curve, limb, oval, path, polygon } from "../paint/shapes.ts";
import { SIDES } from "./mirror.ts";
import { BRASS, PLUM, STEEL } from "./tin.ts";

// What every toy of the army is made of, round (0, 0).

/** The key that winds a toy up, standing on its foot; it turns by growing thin and wide again. */
export function windKey(brush: Brush, size = 1): void {
  brush.at(0, 0, 0, size, () => {
    const stem = box(-3, -15, 6, 17, 2);
    brush.form(stem, { fill: rightwards(stem, "#fff0a8", BRASS, "#b8661c"), base: BRASS, depth: 3 });
    for (const side of SIDES) {
      const wing = curve([
        [side * 1, -15],
        [side * 10, -12],
        [side * 20, -18],
        [side * 21, -29],
        [side * 11, -34],
        [side * 1, -25],
      ]);
      // Nothing is cut out here: a dark oval passes for a hole, so it must be painted after its
      // wing.
      const hole = oval(side * 12.5, -23, 4, 4.4);
      brush.form(wing, { fill: downwards(wing, "#fff0a8", BRASS, "#e08a1f"), base: BRASS, depth: 5 });
      brush.form(hole, { fill: "#6b3a24", depth: 2, line: 0.6 });
    }
    // Comes last to hide the inner edges of both wings, which end 1 unit from the middle.
    brush.form(oval(0, -20, 5, 7), { fill: "#ffd45a", depth: 4, line: 1.2 });
  });
}

interface EyesLook {
  /**
   * Distance from the middle to the centre of each eye, so the eyes stand twice as far apart. It
   * is 1.25 sizes if left out; below 1 size the balls would overlap.
   */
  readonly gap?: number;
  readonly white?: string;
  readonly iris?: string;
  /** How far the brows sink towards the middle, 0 to 1. */
  readonly anger?: number;
  readonly lid?: string;
}

/** Two cross eyes that look down at the player. */
export function eyes(brush: Brush, x: number, y: number, size: number, look: EyesLook = {}): void {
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
        // Iris and pupil move against `side`, towards the middle, and down, which makes the
        // squint.
        brush.soft(oval(ex - side * size * 0.18, ey + size * 0.3, size * 0.52, size * 0.58), iris, 1, 0.2);
        brush.soft(
          oval(ex - side * size * 0.18, ey + size * 0.36, size * 0.27, size * 0.34),
          "#2b1238",
          1,
          0.2,
        );
        brush.soft(oval(ex - side * size * 0.4, ey + size * 0.12, size * 0.17), "#ffffff", 1, 0.2);
        // The lid's lower edge slants with `anger`. At 0.7 it lies 0.05 sizes above the eye's
        // centre at the inner end and 0.895 above at the outer end; at 0 it is nearly level, at
        // 0.75 and 0.72. It covers the iris and the glint, so it has to follow them.
        const cut = polygon([
          [ex - side * size * 1.6, ey - size * (0.75 - anger)],
          [ex + side * size * 1.6, ey - size * (0.72 + anger * 0.25)],
          [ex + side * size * 1.6, ey - size * 2],
          [ex - side * size * 1.6, ey - size * 2],
        ]);
        brush.soft(cut, lid, 1, 0.1);
        // The brow runs along the lid's lower edge and repeats its two points, so change both
        // together.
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
  // `width` is half the width of the mouth. The corners lie above `y` and the chin reaches `y +
  // height`.
  const mouth = path(
    `M${x - width} ${y - height * 0.35}Q${x} ${y + height * 0.2} ${x + width} ${y - height * 0.35}Q${x + width * 0.8} ${y + height} ${x} ${y + height}Q${x - width * 0.8} ${y + height} ${x - width} ${y - height * 0.35}Z`,
  );
  brush.form(mouth, {
    fill: "#fff9e6",
    depth: 3,
    line: 1.6,
    marks: () => {
      // Drops the first and last positions, which are the corners of the mouth. Four teeth give
      // shares 0.25, 0.5 and 0.75, so three gaps; one tooth gives none.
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

export function gear(brush: Brush, radius: number, colour = BRASS, teeth = 8): void {
  const rim = polygon(
    along(
      teeth * 4,
      (t, i): Point => {
        // Each tooth takes four points, two on the outside and two in the valley. With 8 teeth
        // that makes 32 points, 11.25 degrees apart, and a radius of 10 drops to 7.6 in the
        // valleys.
        const far = i % 4 < 2 ? radius : radius * 0.76;
        return [Math.cos(t * TURN) * far, Math.sin(t * TURN) * far];
      },
      true,
    ),
  );
  brush.form(rim, {
    fill: {
      linear: [-radius, -radius, radius, radius],
      stops: [lighter(colour, 0.45), colour, darker(colour, 0.25)],
    },
    base: colour,
    depth: radius * 0.25,
  });
  brush.form(oval(0, 0, radius * 0.34), { fill: "#4a2a5e", depth: 2, line: 1 });
}

/** A coil seen from the side, from its foot at (0, 0) upwards. */
export function coil(brush: Brush, width: number, height: number, turns = 4): void {
  const step = height / turns;
  for (let i = 0; i < turns; i++) {
    const y = -i * step;
    // The front of a turn climbs 0.4 steps to the right, and the back climbs the rest to the left,
    // ending where the next front begins. With height 40 and 4 turns, the first goes from 0 to -4
    // and then to -10.
    const ring = path(`M${-width} ${y}Q0 ${y + step * 0.75} ${width} ${y - step * 0.4}`);
    const back = path(`M${width} ${y - step * 0.4}Q0 ${y - step * 0.95} ${-width} ${y - step}`);
    // The back goes first so that the front crosses over it. Each is a wide dark line under a
    // narrower one, which leaves an outline of 1.5 on both sides.
    brush.line(back, "#3d2a66", 6);
    brush.line(back, darker(STEEL, 0.3), 3);
    brush.line(ring, "#3d2a66", 7.4);
    brush.line(ring, STEEL, 4.4);
    brush.line(
      path(`M${-width} ${y - 0.8}Q${-width * 0.4} ${y + step * 0.3} 0 ${y + step * 0.18}`),
      "#ffffff",
      1.4,
      0.9,
    );
  }
}

export function bolt(brush: Brush, size = 1): void {
  brush.at(0, 0, 0, size, () => {
    const shaft = box(-3.4, -2, 6.8, 17, 2);
    brush.form(shaft, {
      fill: rightwards(shaft, "#ffffff", STEEL, "#8a7fb8"),
      base: STEEL,
      depth: 3,
      marks: () => {
        for (let y = 2; y < 15; y += 3.4) brush.line(path(`M-5 ${y}L5 ${y - 2}`), "#6f63a0", 1.2);
      },
    });
    // Painted after the shaft, because it covers the shaft's upper end.
    const head = polygon(along(6, (t): Point => [Math.cos(t * TURN) * 8, -4 + Math.sin(t * TURN) * 6], true));
    brush.form(head, { fill: downwards(head, "#ffffff", STEEL), base: STEEL, depth: 4 });
  });
}

/** A tin arm or leg in two parts with a ball for a joint. */
export function leg(brush: Brush, from: Point, knee: Point, foot: Point, width = 4, colour = STEEL): void {
  // The order matters: the lower part first, the upper part over it, and the ball last to hide the
  // seam at the knee. The foot narrows to 0.55 of `width`.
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

/** A barrel that points down the screen, its mouth round (0, 0). */
export function muzzle(brush: Brush, width: number, length: number, colour = PLUM): void {
  // `width` is half the width at the mouth; the far end is a fifth narrower.
  const tube = path(`M${-width * 0.8} ${-length}H${width * 0.8}L${width} 0H${-width}Z`);
  brush.form(tube, {
    fill: rightwards(tube, lighter(colour, 0.35), colour, darker(colour, 0.3)),
    base: colour,
    depth: 5,
  });
  brush.form(oval(0, 0, width * 1.18, width * 0.72), { fill: BRASS, depth: 4, line: 1.5 });
  brush.soft(oval(0, 0.5, width * 0.72, width * 0.42), "#2b1238");
}
