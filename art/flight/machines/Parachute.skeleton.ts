import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { path } from "../../paint/shapes.ts";
import { CREAM, sheet } from "../tin.ts";
import { machine } from "./machine.ts";

/** The dome of the parachute. Its load hangs at (0, 0). */
function canopy(brush: Brush): void {
  const dome = path(
    "M-58 -74C-56 -116 -26 -130 0 -130C26 -130 56 -116 58 -74Q48 -82 38 -74Q28 -82 19 -74Q9 -82 0 -74Q-9 -82 -19 -74Q-28 -82 -38 -74Q-48 -82 -58 -74Z",
  );
  for (const x of [-52, -19, 19, 52]) {
    brush.line(path(`M${x} -74L${x * 0.24} -14`), INK, 3.4);
    brush.line(path(`M${x} -74L${x * 0.24} -14`), CREAM, 1.2);
  }
  sheet(brush, dome, "#2b8cf5", {
    depth: 13,
    marks: () => {
      for (const x of [-29, 0, 29])
        brush.soft(path(`M0 -134Q${x * 1.5} -114 ${x - 9} -66H${x + 9}Q${x * 1.7} -114 0 -134Z`), CREAM);
    },
  });
}

/** A parachute that carries toys and gifts down, and folds up when they have landed. */
export const parachute = machine("Images/GameObjects/Parachute", {
  size: [100, 100],
  room: 280,
  shadow: null,
  looks: { canopy },
  moves: {
    fly: {
      length: 1.6,
      way: [
        [0, { rotate: 5 }],
        [0.8, { rotate: -5 }],
      ],
    },
    // Its load has let go, and the wind carries it away.
    Manual: {
      loop: false,
      length: 0.7,
      way: [
        [0, {}],
        [0.7, { x: 60, y: -260, rotate: 24, scale: 0.5 }],
      ],
    },
    // Its load has landed, and it collapses on the ground.
    auto: {
      loop: false,
      length: 0.6,
      way: [
        [0, {}],
        [0.35, { x: 20, rotate: 40, scaleY: 0.6 }],
        [0.6, { x: 40, y: 20, rotate: 80, scaleX: 0.6, scaleY: 0.05 }],
      ],
    },
  },
});
