/*
 * Builds a lighthouse with a face from pieces that are stacked upwards and layered from back to
 * front, then turns it into `figure`. Every piece has its own (0, 0), so the paths only fit
 * together through `at`. The whole toy drifts and sways, while the key winds and the lamp flickers
 * by habits of their own.
 */
import { smallWindKey } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { box, oval, path, polygon } from "../../paint/shapes.ts";
import { all, drifting, flickering, swaying, winding } from "../habits.ts";
import { BRASS, bulge, CREAM, RED, STEEL, tin } from "../tin.ts";
import { eyes, grin } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A lighthouse that somebody wound up, and that nobody stops. */
export const beacon: Toy = {
  name: "beacon",
  size: [96, 112],
  gait: all(drifting(0, 4), swaying(4)),
  pieces: {
    key: { at: [-32, 26], turn: -76, habit: winding, paint: (brush) => smallWindKey(brush, 0.8) },
    tower: {
      at: [0, 14],
      paint: (brush) => {
        const tower = path("M-27 -24H27L36 30Q0 46 -36 30Z");
        brush.form(tower, {
          fill: tin(CREAM, tower),
          base: CREAM,
          depth: 10,
          marks: () => {
            // The bands are 100 wide, more than the tower, so they reach both edges. They sag by 5
            // in the middle, which makes the tower look round.
            for (const y of [-26, 4])
              brush.soft(
                path(`M-50 ${y}Q0 ${y + 10} 50 ${y}V${y + 15}Q0 ${y + 25} -50 ${y + 15}Z`),
                RED,
                1,
                0.3,
              );
          },
        });
        eyes(brush, 0, -1, 8, { gap: 11, lid: "#b81f3c", anger: 0.6 });
        grin(brush, 0, 18, 11, 6, 5);
      },
    },
    gallery: {
      at: [0, -14],
      paint: (brush) => {
        // The rail covers -19 to -8 in the toy. It overlaps the top of the tower at -10 and the
        // foot of the lamp at -17, so moving one piece can open a gap.
        const rail = box(-36, -5, 72, 11, 5);
        brush.form(rail, { fill: tin(STEEL, rail), base: STEEL, depth: 4 });
        for (const side of SIDES) brush.form(oval(side * 33, 0, 5), { fill: BRASS, depth: 3, line: 1.2 });
      },
    },
    lamp: {
      at: [0, -29],
      habit: flickering,
      paint: (brush) => {
        const glass = path("M-18 12V-4Q-18 -20 0 -20Q18 -20 18 -4V12Z");
        brush.form(glass, { fill: bulge(0, -3, 20, "#ff7ab8"), base: "#ff7ab8", depth: 6 });
        // The glow goes before the bars, which stay dark against it.
        brush.soft(oval(0, 0, 8, 9), "#ffffff", 0.9, 2);
        for (const x of [-8, 8]) brush.line(path(`M${x} -18V12`), "#4a2a5e", 2);
      },
    },
    roof: {
      at: [0, -48],
      paint: (brush) => {
        // The foot of the hat is at -44 in the toy, 5 below the top of the glass.
        const hat = polygon([
          [-24, 4],
          [0, -17],
          [24, 4],
        ]);
        brush.form(hat, { fill: tin(RED, hat), base: RED, depth: 6 });
        brush.form(oval(0, -17, 5), { fill: BRASS, depth: 3, line: 1.2 });
      },
    },
  },
};

export const figure = toySkeleton(beacon);
