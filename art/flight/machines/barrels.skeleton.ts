/*
 * Paints two kegs with one painter, which takes the colour and the mark, and makes a figure of
 * each.
 */
import { type Brush, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { oval, path, star } from "../../paint/shapes.ts";
import { CREAM } from "../tin.ts";
import { machine } from "./machine.ts";

/** A keg full of fireworks. */
function firework(brush: Brush, colour: string, mark: string): void {
  const body = path("M-28 -22V20Q-28 36 0 37Q28 36 28 20V-22Z");
  brush.form(body, {
    fill: rightwards(body, lighter(colour, 0.35), colour, darker(colour, 0.3)),
    base: colour,
    depth: 10,
    marks: () => {
      // The hoops run to 40 on both sides, past the keg's edge at 28, and sag by 7.5 in the middle
      // to make it look round.
      for (const y of [-12, 24]) brush.line(path(`M-40 ${y}Q0 ${y + 15} 40 ${y}`), "#ffd23f", 6);
    },
  });
  brush.form(oval(0, 12, 12, 12), { fill: CREAM, depth: 3, line: 1.4 });
  brush.soft(path(mark), "#f5402f");
  brush.form(oval(0, -22, 28, 13), { fill: lighter(colour, 0.2), depth: 5 });
  brush.form(oval(0, -22, 19, 8), { fill: darker(colour, 0.35), depth: 3, line: 1 });
  const fuse = path("M0 -24Q2 -40 14 -42");
  // The wide dark line under the narrow one leaves an outline of 1.7 on each side.
  brush.line(fuse, INK, 7);
  brush.line(fuse, "#f3d9a8", 3.6);
  brush.form(star(17, -44, 11, 5, 7), { fill: "#ffd83f", depth: 2, shade: 0, line: 2 });
}

/**
 * Both marks are drawn for the cream label, which spans y 0 to 24. A new mark has to fit there
 * too.
 */
const ROCKET = "M0 3Q6 8 5 15L8 20H-8L-5 15Q-6 8 0 3Z";
const BOLT = "M3 3L-6 14H0L-3 22L7 10H1Z";

export const paintRedBarrel = (brush: Brush) => firework(brush, "#e8452f", ROCKET);
export const paintBlueBarrel = (brush: Brush) => firework(brush, "#2b8cf5", BOLT);

/**
 * The position in the list sets the path: red becomes Barrel1 and blue Barrel2. Swapping them
 * would swap the pictures.
 */
export const barrels = [paintRedBarrel, paintBlueBarrel].map((barrel, index) =>
  machine(`Images/GameObjects/ExplosiveObject/Barrel${index + 1}`, {
    size: [60, 96],
    looks: { barrel },
    moves: {
      // It trembles, as if it could hardly wait to go off.
      idle: {
        length: 1.6,
        way: [
          [0, {}],
          [1, {}],
          [1.1, { rotate: 3 }],
          [1.2, { rotate: -3 }],
          [1.3, { rotate: 2 }],
          [1.4, {}],
        ],
      },
    },
    ends: { blast: null },
  }),
);
