import { type Brush, downwards } from "./Brush.ts";
import { along, type Point, TURN } from "./maths.ts";
import { hull, oval, polygon, star } from "./shapes.ts";

/** A thick coin round (0, 0); `turn` 0 shows its face, a quarter of a turn (in radians) its edge. */
export function coin(brush: Brush, radius = 24, turn = 0.25): void {
  const width = Math.max(0.12, Math.abs(Math.cos(turn)));
  const edge = Math.sin(turn) * radius * 0.26;
  const rim = polygon(
    hull(
      along(40, (t) => t * TURN, true).flatMap((angle): Point[] =>
        [-edge, edge].map((x) => [Math.cos(angle) * radius * width + x, Math.sin(angle) * radius]),
      ),
    ),
  );
  const slope = [-radius, -radius, radius, radius] as const;
  brush.form(rim, { fill: downwards(rim, "#ffb41f", "#d9731a"), base: "#e8861c", depth: 4, line: 2 });
  const face = oval(-edge, 0, radius * width, radius);
  brush.form(face, {
    fill: { linear: slope, stops: ["#fff3a0", "#ffd02e", "#ffab17"] },
    base: "#ffc928",
    depth: radius * 0.2,
    line: 0.8,
    lineColour: "#b85a16",
  });
  brush.at(
    -edge,
    0,
    0,
    width,
    () => {
      brush.form(oval(0, 0, radius * 0.74), {
        fill: { linear: slope, stops: ["#ffb41f", "#ffd84a"] },
        base: "#ffc32b",
        depth: radius * 0.12,
        line: 0.8,
        lineColour: "#d9801a",
        shade: 0.5,
      });
      brush.form(star(0, radius * 0.04, radius * 0.5, radius * 0.25), {
        fill: "#fff4a8",
        depth: radius * 0.12,
        line: 1,
        lineColour: "#d9801a",
      });
    },
    1,
  );
  const shine = oval(-edge - radius * width * 0.42, -radius * 0.52, radius * 0.2 * width, radius * 0.1, -0.6);
  brush.soft(shine, "#ffffff", 0.95, 0.5);
}
