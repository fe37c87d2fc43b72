import type { Brush } from "../paint/Brush.ts";
import { mint } from "../paint/coin.ts";
import { along, TURN } from "../paint/maths.ts";
import { oval, path } from "../paint/shapes.ts";

const CUP = path(
  "M-27 -40H27V-32H46Q48 -4 22 2Q17 14 7 17V27Q22 29 24 42H-24Q-22 29 -7 27V17Q-17 14 -22 2Q-48 -4 -46 -32H-27ZM-27 -21H-36Q-35 -11 -25 -9ZM27 -21L25 -9Q35 -11 36 -21Z",
);
const BEADS = 12;

/**
 * The coin that players win for a good place in a race, and that buys racers. It is painted around (0, 0), with `turn`
 * as for `coin`. Its ruby field and its cup set it apart from the coins on the road, which are counted separately.
 */
export function prizeCoin(brush: Brush, radius = 24, turn = 0.25): void {
  mint(brush, radius, turn, {
    rim: { top: "#ffb41f", foot: "#c95f16", base: "#e8861c" },
    face: { stops: ["#fff8c0", "#ffd02e", "#ff9d12"], base: "#ffc928", lineColour: "#b85a16" },
    emboss(slope) {
      for (const angle of along(BEADS, (t) => t * TURN, true))
        brush.soft(
          oval(Math.cos(angle) * radius * 0.86, Math.sin(angle) * radius * 0.86, radius * 0.055),
          "#fffbe0",
          0.9,
        );
      brush.form(oval(0, 0, radius * 0.72), {
        fill: { linear: slope, stops: ["#ff5d6a", "#d3103f", "#8d0a45"] },
        base: "#d3183f",
        depth: radius * 0.1,
        line: 1,
        lineColour: "#7a1230",
        shade: 0.5,
      });
      brush.at(0, radius * 0.02, 0, radius * 0.0112, () =>
        brush.form(CUP, {
          fill: { linear: [-30, -42, 30, 42], stops: ["#fffbd0", "#ffd83a", "#ffb01e"] },
          base: "#ffd03a",
          depth: 10,
          line: 5,
          lineColour: "#6e0c2c",
        }),
      );
    },
  });
}
