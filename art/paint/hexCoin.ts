import type { Brush } from "./Brush.ts";
import { mint } from "./coin.ts";
import { along, type Point, TURN } from "./maths.ts";
import { oval, path } from "./shapes.ts";

/** The outline of a nut with six soft corners. */
function nut(radius: number, squeeze: number, shift: number): Point[] {
  const soft = radius * 0.2;
  return along(6, (t) => t * TURN, true).flatMap((corner) =>
    along(10, (t): Point => {
      const x = Math.cos(corner) * (radius - soft) + Math.cos(t * TURN) * soft;
      return [x * squeeze + shift, Math.sin(corner) * (radius - soft) + Math.sin(t * TURN) * soft];
    }),
  );
}

/** A toy plane, nose up. */
const PLANE = path(
  "M0 -58Q9 -52 9 -36V-22L52 -6Q58 -2 56 8L9 4L7 30L24 40Q27 44 25 50L0 46L-25 50Q-27 44 -24 40L-7 30L-9 4L-56 8Q-58 -2 -52 -6L-9 -22V-36Q-9 -52 0 -58Z",
);

/**
 * The coin that players collect in flights and spend on planes. `turn` is the same as for `coin`. The hangar's cash is
 * a round golden coin, so this one differs from it in both colour and outline.
 */
export function hexCoin(brush: Brush, radius = 24, turn = 0.25): void {
  mint(brush, radius, turn, {
    outline: (width, shift) => nut(radius * 1.06, width, shift),
    rim: { top: "#2fc47c", foot: "#17806a", base: "#17895c" },
    face: { stops: ["#f4ffe6", "#a2ffb4", "#3fe08c"], base: "#7df5a4", lineColour: "#0b5a48" },
    emboss(slope) {
      brush.form(oval(0, 0, radius * 0.7), {
        fill: { linear: slope, stops: ["#1fb672", "#5cf0a0"] },
        base: "#2fc980",
        depth: radius * 0.12,
        line: 0.8,
        lineColour: "#0b5a48",
        shade: 0.5,
      });
      brush.at(0, 0, 0.5, radius * 0.0105, () =>
        brush.form(PLANE, { fill: "#fffbe0", depth: 10, line: 6, lineColour: "#0b5a48" }),
      );
    },
    shine: 0.56,
  });
}
