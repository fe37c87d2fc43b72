/*
 * Describes the looks of the drones as plain data: colours, size, guns and markings. The guns
 * share one painter, `barrel`, which draws them pointing right from their pivot at (0, 0).
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { box, curve, path } from "../../paint/shapes.ts";
import { BRASS, CREAM, STEEL } from "../tin.ts";
import type { Pod } from "./pod.ts";

function barrel(brush: Brush, length: number, half: number, tip: string): void {
  // The tube starts 4 behind the pivot. With a length of 28 it ends at 24, and the wider tip
  // covers 19 to 26.
  const tube = box(-4, -half, length, half * 2, half * 0.5);
  brush.form(tube, { fill: downwards(tube, "#ffffff", STEEL, "#8a7fb8"), base: STEEL, depth: 3 });
  brush.form(box(length - 9, -half - 1.4, 7, half * 2 + 2.8, 2), { fill: tip, depth: 2 });
}

/** Two guns that aim by themselves. */
const twin = { paint: (brush: Brush) => barrel(brush, 28, 3.6, "#2fc4ff") };
const twins = { rightBone: { at: [10, -10], ...twin }, leftBone: { at: [-10, -10], ...twin } } as const;

export const bee: Pod = { colour: "#ffc21f", trim: "#3a2a62", width: 17, height: 18, guns: twins };
/**
 * Keeps the size and the guns of `bee`; these two colours must stay after the spread to win.
 */
export const redBee: Pod = { ...bee, colour: "#ff6a4a", trim: CREAM };

export const heavy: Pod = {
  colour: "#8f5af0",
  trim: "#ffd23f",
  width: 22,
  height: 21,
  guns: { heavyBone: { at: [0, -12], paint: (brush) => barrel(brush, 32, 8, BRASS) } },
};

export const nurse: Pod = {
  colour: "#ffffff",
  trim: "#ff5f86",
  width: 17,
  height: 18,
  marks(brush) {
    // One outline serves both rockets, since side flips its x values.
    for (const side of SIDES) {
      const rocket = curve([
        [side * 13, -30],
        [side * 18, -18],
        [side * 16, -2],
        [side * 9, -2],
        [side * 8, -18],
      ]);
      brush.form(rocket, { fill: "#2fc4ff", depth: 4 });
    }
    brush.soft(path("M-3 -11H3V-6H8V0H3V5H-3V0H-8V-6H-3Z"), "#f5304f");
  },
};
