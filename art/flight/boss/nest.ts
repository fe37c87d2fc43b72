import { type Brush, downwards } from "../../paint/Brush.ts";
import { along, TURN } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { BRASS } from "../tin.ts";
import { rivet } from "./tin.ts";

/** A round door; behind it the next beetle waits. */
export function hatch(brush: Brush, x: number, y: number): void {
  brush.form(oval(x, y, 25), { fill: BRASS, depth: 7 });
  brush.form(oval(x, y, 18.5), { fill: "#2b1a5e", depth: 5, line: 1.4 });
  for (const t of along(6, (u) => u * TURN, true))
    rivet(brush, x + Math.cos(t) * 21.6, y + Math.sin(t) * 21.6, 1.9);
}

/** The egg that she drops: a bomb with a beetle in it. */
export function egg(brush: Brush, cracked = false): void {
  const shell = curve([
    [0, -22],
    [13, -12],
    [17, 6],
    [10, 19],
    [0, 22],
    [-10, 19],
    [-17, 6],
    [-13, -12],
  ]);
  brush.form(shell, {
    fill: { radial: [-6, -8, 2, 0, 0, 24], stops: ["#ffffff", "#ffd3e8", "#ff7fb8", "#c83a8a"] },
    base: "#ff8fc0",
    depth: 8,
    marks: () => {
      brush.line(path("M-30 2L-14 -4L-6 4L4 -4L14 4L30 -3"), "#e0107e", 4);
      if (cracked)
        brush.soft(path("M-30 2L-14 -4L-6 4L4 -4L14 4L30 -3V12L14 12L4 6L-6 13L-14 6L-30 12Z"), "#ffe45a");
    },
    gloss: () => brush.soft(oval(-6, -11, 3.4, 5.4, 0.5), "#ffffff", 0.95, 0.5),
  });
}

/** A basket of brass wire. */
export function nest(brush: Brush): void {
  const rim = oval(0, 0, 172, 92);
  brush.form(rim, {
    fill: downwards(rim, "#e0a45a", "#b9743f", "#7a4030"),
    base: "#b9743f",
    depth: 20,
    marks: () => {
      for (const t of along(52, (u) => u * TURN, true)) {
        const [x, y] = [Math.cos(t), Math.sin(t)];
        brush.line(
          path(`M${x * 128} ${y * 60}Q${x * 160 + y * 22} ${y * 80} ${x * 178} ${y * 98}`),
          Math.round(t * 9) % 2 ? "#7a4030" : "#f0c078",
          4,
          0.6,
        );
      }
    },
  });
  for (const t of along(10, (u) => u * TURN + 0.3, true))
    rivet(brush, Math.cos(t) * 160, Math.sin(t) * 81, 5);
}
