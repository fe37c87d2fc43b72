/*
 * Paints the hen's head around 0, 0 from back to front, so the order of the steps decides what
 * covers what: lamps, skull, eyes, wattles and at last the beak.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { evenly } from "../mirror.ts";
import { BRASS } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { ROSE, TIN } from "./tin.ts";

/** Mother Clank's head: a comb of three lamps, angry eyes, and a beak with a gun in it. */
export function henHead(brush: Brush): void {
  // The middle lamp comes last because it overlaps the other two between x = 11 and 19 on each
  // side.
  for (const [x, y, radius] of [
    [-26, -50, 15],
    [26, -50, 15],
    [0, -60, 19],
  ] as const) {
    const lamp = oval(x, y, radius, radius * 1.15);
    brush.form(lamp, {
      fill: { radial: [x - 5, y - 6, 1, x, y, radius * 1.2], stops: ["#ffd0d8", "#ff4a5e", "#b0133f"] },
      base: "#f0304a",
      depth: 7,
    });
  }
  // The skull hides the feet of the lamps.
  const skull = evenly("0 -50, 40 -42, 62 -10, 54 26, 30 42, 0 46");
  brush.moved(4, 8, () => brush.contact(skull, 0.5, 6));
  brush.form(skull, {
    fill: { linear: [-56, -50, 56, 46], stops: ["#ffffff", TIN, "#c3b0ea"] },
    base: TIN,
    depth: 18,
  });
  eyes(brush, 0, -8, 17, { gap: 27, lid: "#b58cff" });
  for (const side of SIDES) {
    const drop = curve([
      [side * 12, 40],
      [side * 24, 42],
      [side * 25, 62],
      [side * 15, 70],
      [side * 8, 58],
    ]);
    brush.form(drop, { fill: ROSE, depth: 6 });
  }
  // The lower beak and the glow come before the upper beak, whose edge dips to y = 32 in the
  // middle. The glow is centred at 36, so it shines out of the open mouth.
  const lower = path("M-20 26H20L7 62Q0 68 -7 62Z");
  brush.form(lower, { fill: downwards(lower, "#e07a16", "#b8501f"), base: "#d9701a", depth: 6 });
  brush.soft(oval(0, 36, 13, 12), "#ff4fae", 1, 1.5);
  brush.soft(oval(0, 37, 7, 7), "#ffffff", 1, 1.5);
  const beak = path("M-26 14Q0 2 26 14L12 38Q0 26 -12 38Z");
  brush.form(beak, { fill: downwards(beak, "#ffe27a", BRASS, "#e0801a"), base: BRASS, depth: 8 });
  for (const x of [-8, 8]) brush.soft(oval(x, 15, 2.4, 1.6), "#8a4a16");
}
