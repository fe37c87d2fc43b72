/*
 * Paints the boss's nest, an oval brass basket, and a round riveted hatch placed by its centre.
 * Both spread their details by angle around an oval.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { along, TURN } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { BRASS } from "../tin.ts";
import { rivet } from "./tin.ts";

/** A round hatch. The next beetle waits behind it. */
export function hatch(brush: Brush, x: number, y: number): void {
  // The dark disc goes on top of the brass one and leaves a ring from 18.5 to 25, where the rivets
  // sit.
  brush.form(oval(x, y, 25), { fill: BRASS, depth: 7 });
  brush.form(oval(x, y, 18.5), { fill: "#2b1a5e", depth: 5, line: 1.4 });
  for (const t of along(6, (u) => u * TURN, true))
    rivet(brush, x + Math.cos(t) * 21.6, y + Math.sin(t) * 21.6, 1.9);
}

/** A basket of brass wire. */
export function nest(brush: Brush): void {
  const rim = oval(0, 0, 172, 92);
  brush.form(rim, {
    fill: downwards(rim, "#e0a45a", "#b9743f", "#7a4030"),
    base: "#b9743f",
    depth: 20,
    marks: () => {
      // t * 9 grows by about 1.1 from wire to wire, so the two colours mostly alternate, with now
      // and then two alike.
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
