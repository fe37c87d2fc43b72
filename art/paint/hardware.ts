/*
 * Paints metal clockwork parts such as keys, toothed wheels, springs and bolts, with up as
 * negative y. Each painter builds its outlines from simple shapes and lays them down from back to
 * front, so later shapes hide the joints of earlier ones. Some go through `part`, while others
 * hand `brush.form` their own gradient along with a plain `base` colour. Nothing is kept between
 * calls, so the result depends only on the arguments and the brush.
 */
import type { Path2D } from "@napi-rs/canvas";
import { type Brush, downwards, rightwards } from "./Brush.ts";
import { darker, lighter } from "./colour.ts";
import { along, type Point, SIDES, TURN } from "./maths.ts";
import { part } from "./parts.ts";
import { box, curve, oval, path, polygon } from "./shapes.ts";

// The parts of wind-up toys, painted around (0, 0).

export const BRASS = "#f2b33a";
export const STEEL = "#c9c5e4";
/** Flying things are small and visible only briefly, so their metal is brighter and their parts are simpler. */
export const BRIGHT_BRASS = "#ffb52e";
export const BRIGHT_STEEL = "#cfc8ea";

/** The key of a wind-up toy. It sticks in at (0, 0) and points up. */
export function windKey(brush: Brush, size = 1): void {
  brush.at(0, 0, 0, size, () => {
    part(brush, box(-4, -20, 8, 22, 3), darker(BRASS, 0.12), 4);
    for (const side of SIDES)
      brush.flipped(side, () => {
        // The wing is given for one side only, since `flipped` supplies the other. Its inner
        // points at x = 2 and 9 lie under the hub or near it.
        const wing = curve([
          [2, -22],
          [10, -35],
          [24, -36],
          [28, -25],
          [22, -14],
          [9, -15],
        ]);
        part(brush, wing, BRASS, 6, {
          gloss: () => brush.soft(oval(16, -31, 6, 2.4, 0), "#ffffff", 0.7, 0.5),
        });
        part(brush, oval(17, -25, 4.6, 4.2), darker(BRASS, 0.6), 2, { line: 1.4, shade: 0.3 });
      });
    // Comes last so that it covers the inner ends of both wings and the top of the stem.
    part(brush, oval(0, -24, 6.5), BRASS, 4);
  });
}

/**
 * `radius` reaches the tips and `deep` is the share cut away between teeth: radius 10 with 0.2
 * puts the roots at 8. Four points make a tooth, and the straight line from share 0.64 to the next
 * tooth's 0.02 forms the gap. `turn` is an angle in radians.
 */
export function cog(radius: number, teeth = 9, deep = 0.2, turn = 0): Path2D {
  const points: Point[] = [];
  for (let i = 0; i < teeth; i++)
    for (const [share, far] of [
      [0.02, 1 - deep],
      [0.16, 1],
      [0.5, 1],
      [0.64, 1 - deep],
    ] as const) {
      const angle = ((i + share) / teeth) * TURN + turn;
      points.push([Math.cos(angle) * radius * far, Math.sin(angle) * radius * far]);
    }
  return polygon(points);
}

/**
 * `turn` moves only the teeth, because the ring and the hub are round and centred.
 */
export function gear(
  brush: Brush,
  x: number,
  y: number,
  radius: number,
  colour: string = BRASS,
  turn = 0,
): void {
  brush.moved(x, y, () => {
    part(brush, cog(radius, 9, 0.2, turn), colour, radius * 0.3);
    brush.line(oval(0, 0, radius * 0.55), darker(colour, 0.4), radius * 0.08, 0.7);
    part(brush, oval(0, 0, radius * 0.27), darker(colour, 0.62), 3, { line: 1.6 });
  });
}

/** A coil between two points. */
export function spring(
  brush: Brush,
  from: Point,
  to: Point,
  { radius = 9, turns = 5, colour = STEEL as string, wire = 4.4 } = {},
): void {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const length = Math.hypot(dx, dy);
  // The two ends must differ, as a length of 0 would make these NaN.
  const [ux, uy] = [dx / length, dy / length];
  // `t` is the share of the way and `off` the distance sideways. From [0, 0] to [0, 50], `at(0.5,
  // 9)` gives [-9, 25].
  const at = (t: number, off: number): Point => [from[0] + dx * t - uy * off, from[1] + dy * t + ux * off];
  const coil = (shift: number) =>
    along(turns, (_, i) =>
      polygon([at((i + shift) / turns, radius), at((i + shift + 0.5) / turns, -radius)], false),
    );
  // Each front strand starts where a back strand ends. With 5 turns, the first back strand covers
  // 0 to 0.1 of the way and the first front strand 0.1 to 0.2.
  const front = along(turns, (_, i) =>
    polygon([at((i + 0.5) / turns, -radius), at((i + 1) / turns, radius)], false),
  );
  // All back strands must be painted before any front one, or they would cross over the near side
  // of the coil.
  for (const wireBack of coil(0)) {
    // The wider dark line goes first and leaves an edge of 1.7 units on both sides of the wire.
    brush.line(wireBack, darker(colour, 0.85), wire + 3.4);
    brush.line(wireBack, darker(colour, 0.4), wire);
  }
  for (const wireFront of front) {
    brush.line(wireFront, darker(colour, 0.85), wire + 3.4);
    brush.line(wireFront, colour, wire);
    brush.line(wireFront, "#ffffff", wire * 0.3, 0.8);
  }
}

export function screw(brush: Brush, x: number, y: number, radius = 4, colour: string = STEEL): void {
  brush.form(oval(x, y, radius), { fill: colour, depth: radius * 0.5, line: 1.4 });
  brush.line(
    path(`M${x - radius * 0.5} ${y + radius * 0.4}L${x + radius * 0.5} ${y - radius * 0.4}`),
    darker(colour, 0.6),
    1.4,
  );
}

/** The simpler key of flying toys. Its foot is at (0, 0), and it seems to turn when it is squeezed sideways. */
export function smallWindKey(brush: Brush, size = 1): void {
  brush.at(0, 0, 0, size, () => {
    const stem = box(-3, -15, 6, 17, 2);
    brush.form(stem, {
      fill: rightwards(stem, "#fff0a8", BRIGHT_BRASS, "#b8661c"),
      base: BRIGHT_BRASS,
      depth: 3,
    });
    for (const side of SIDES) {
      // Mirrored by multiplying x with `side`, not by flipping the brush as in `windKey`.
      const wing = curve([
        [side * 1, -15],
        [side * 10, -12],
        [side * 20, -18],
        [side * 21, -29],
        [side * 11, -34],
        [side * 1, -25],
      ]);
      // The hole is a dark oval painted on the wing, so it must follow the wing and doesn't show
      // what lies behind.
      const hole = oval(side * 12.5, -23, 4, 4.4);
      brush.form(wing, {
        fill: downwards(wing, "#fff0a8", BRIGHT_BRASS, "#e08a1f"),
        base: BRIGHT_BRASS,
        depth: 5,
      });
      brush.form(hole, { fill: "#6b3a24", depth: 2, line: 0.6 });
    }
    brush.form(oval(0, -20, 5, 7), { fill: "#ffd45a", depth: 4, line: 1.2 });
  });
}

export function smallGear(brush: Brush, radius: number, colour = BRIGHT_BRASS, teeth = 8): void {
  const rim = polygon(
    along(
      teeth * 4,
      (t, i): Point => {
        // Points come in fours, two on the rim and two at 0.76 of it, which is why the outline has
        // `teeth * 4` of them.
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

/** A coil seen from the side. It rises from (0, 0). */
export function coil(brush: Brush, width: number, height: number, turns = 4): void {
  // `turns` divides the height, so it must be above 0. `width` is half the coil's width.
  const step = height / turns;
  for (let i = 0; i < turns; i++) {
    const y = -i * step;
    const ring = path(`M${-width} ${y}Q0 ${y + step * 0.75} ${width} ${y - step * 0.4}`);
    // Ends at the left, where the next turn's ring begins. With a step of 10, the first ring runs
    // from 0 to -4 and this strand from -4 to -10.
    const back = path(`M${width} ${y - step * 0.4}Q0 ${y - step * 0.95} ${-width} ${y - step}`);
    brush.line(back, "#3d2a66", 6);
    brush.line(back, darker(BRIGHT_STEEL, 0.3), 3);
    brush.line(ring, "#3d2a66", 7.4);
    brush.line(ring, BRIGHT_STEEL, 4.4);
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
      fill: rightwards(shaft, "#ffffff", BRIGHT_STEEL, "#8a7fb8"),
      base: BRIGHT_STEEL,
      depth: 3,
      marks: () => {
        // Gives four slanted threads, at y = 2, 5.4, 8.8 and 12.2.
        for (let y = 2; y < 15; y += 3.4) brush.line(path(`M-5 ${y}L5 ${y - 2}`), "#6f63a0", 1.2);
      },
    });
    // A hexagon flattened to 8 by 6 units, painted after the shaft to cover its upper end.
    const head = polygon(along(6, (t): Point => [Math.cos(t * TURN) * 8, -4 + Math.sin(t * TURN) * 6], true));
    brush.form(head, { fill: downwards(head, "#ffffff", BRIGHT_STEEL), base: BRIGHT_STEEL, depth: 4 });
  });
}
