import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { box, oval, path } from "../../paint/shapes.ts";
import { BRASS } from "../tin.ts";

const RUBBER = "#4f4478";

export function openSeat(brush: Brush, x: number, y: number, rim = "#8a4f35"): void {
  brush.form(oval(x, y, 17, 10), { fill: rim, depth: 4 });
  brush.form(oval(x, y + 1, 12.5, 6.4), { fill: "#3a2a62", depth: 3, line: 1 });
}

/** A wheel with three spokes. After half a step, each spoke is in the middle between two old places. */
export function wheel(brush: Brush, x: number, y: number, radius: number, step = 0): void {
  brush.form(oval(x, y, radius), { fill: RUBBER, depth: radius * 0.35 });
  brush.form(oval(x, y, radius * 0.56), { fill: BRASS, depth: 3, line: 1.3 });
  for (const angle of along(3, (t) => (t + step / 6) * TURN, true))
    brush.line(
      path(`M${x} ${y}l${Math.cos(angle) * radius * 0.5} ${Math.sin(angle) * radius * 0.5}`),
      "#8a4a16",
      2,
      0.8,
    );
}

/** A chain of plates round its wheels, seen from the side. It moves on by half a plate in each step. */
export function track(brush: Brush, half: number, height: number, step = 0): void {
  const belt = box(-half, -height / 2, half * 2, height, height / 2);
  brush.form(belt, {
    fill: downwards(belt, lighter("#5a4f86", 0.2), "#5a4f86", darker("#5a4f86", 0.3)),
    base: "#5a4f86",
    depth: 6,
  });
  brush.form(box(6 - half, 5 - height / 2, half * 2 - 12, height - 10, height / 2 - 5), {
    fill: "#332656",
    depth: 3,
    line: 0.8,
  });
  const reach = half - height * 0.55;
  for (const x of along(Math.round(half / 13), (t) => (t * 2 - 1) * reach))
    brush.moved(x, 0, () => wheel(brush, 0, 0, height * 0.3, step));
  for (let x = 10 - half + step * 5.5; x < half - 4; x += 11)
    brush.line(path(`M${x} ${-height / 2}v5M${x} ${height / 2}v-5`), "#2b1f4a", 2.4, 0.8);
}
