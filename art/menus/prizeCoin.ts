import { type Brush, downwards } from "../paint/Brush.ts";
import { along, type Point, TURN } from "../paint/maths.ts";
import { hull, oval, path, polygon } from "../paint/shapes.ts";

const CUP = path(
  "M-27 -40H27V-32H46Q48 -4 22 2Q17 14 7 17V27Q22 29 24 42H-24Q-22 29 -7 27V17Q-17 14 -22 2Q-48 -4 -46 -32H-27ZM-27 -21H-36Q-35 -11 -25 -9ZM27 -21H36Q35 -11 25 -9Z",
);

/**
 * What a good place in a race brings, and what racers cost: round (0, 0), `turn` as for a coin. The golden coins from the
 * road are another account, and nobody may take the two for one.
 */
export function prizeCoin(brush: Brush, radius = 24, turn = 0.25): void {
  const width = Math.max(0.12, Math.abs(Math.cos(turn)));
  const edge = Math.sin(turn) * radius * 0.26;
  const slope = [-radius, -radius, radius, radius] as const;
  const rim = polygon(
    hull(
      along(40, (t) => t * TURN, true).flatMap((angle): Point[] =>
        [-edge, edge].map((x) => [Math.cos(angle) * radius * width + x, Math.sin(angle) * radius]),
      ),
    ),
  );
  brush.form(rim, { fill: downwards(rim, "#9fb0e6", "#5c6cb4"), base: "#7686cc", depth: 4, line: 2 });
  brush.form(oval(-edge, 0, radius * width, radius), {
    fill: { linear: slope, stops: ["#ffffff", "#dfe8ff", "#a9b9ee"] },
    base: "#d3deff",
    depth: radius * 0.2,
    line: 0.8,
    lineColour: "#33408a",
  });
  const emboss = () => {
    brush.form(oval(0, 0, radius * 0.76), {
      fill: { linear: slope, stops: ["#ff5a48", "#d41f3c"] },
      base: "#ee3a3f",
      depth: radius * 0.12,
      line: 0.8,
      lineColour: "#7a1230",
      shade: 0.5,
    });
    brush.at(0, 0, 0, radius * 0.0118, () =>
      brush.form(CUP, { fill: "#fff8d8", depth: 8, line: 5, lineColour: "#7a1230" }),
    );
  };
  brush.at(-edge, 0, 0, width, emboss, 1);
  const shine = oval(-edge - radius * width * 0.42, -radius * 0.52, radius * 0.2 * width, radius * 0.1, -0.6);
  brush.soft(shine, "#ffffff", 0.95, 0.5);
}
