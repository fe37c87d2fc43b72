/*
 * Builds a flying clock from three pieces: a spinning rotor, a house that holds all the fixed
 * woodwork, and an eye that swells on its own bone. The house paints from back to front, so its
 * order of calls decides what hides what. The eye sits at 0, 12, the centre of the clock face
 * painted in the house, and the two must move together.
 */
import { downwards } from "../../paint/Brush.ts";
import { along, SIDES, TURN } from "../../paint/maths.ts";
import { oval, path, polygon } from "../../paint/shapes.ts";
import { all, breathing, drifting, spinning, swaying } from "../habits.ts";
import { evenly } from "../mirror.ts";
import { BRASS, bulge, CREAM } from "../tin.ts";
import { rotor } from "./parts.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A cuckoo clock that snipes with a lens for an eye. */
export const cuckoo: Toy = {
  name: "cuckoo",
  size: [112, 126],
  gait: all(drifting(0, 4), swaying(3)),
  pieces: {
    rotor: { at: [0, -44], flat: 0.42, habit: spinning(), glass: true, paint: (brush) => rotor(brush, 42) },
    house: {
      at: [0, 0],
      paint: (brush) => {
        // The weights hang behind the wall. Each chain ends at y 44, inside its weight, which
        // spans y 40 to 56.
        for (const side of SIDES) {
          brush.line(path(`M${side * 22} 26V44`), "#6b3a24", 2.4);
          brush.form(oval(side * 22, 48, 5.4, 8), { fill: "#c98a4a", depth: 4, line: 1.4 });
        }
        const wall = path("M-33 -16H33V26Q33 34 25 34H-25Q-33 34 -33 26Z");
        brush.form(wall, {
          fill: downwards(wall, "#d98a4a", "#a8582f"),
          base: "#c0703a",
          depth: 10,
          marks: () => {
            // The grooves run from y -20 to 40, past both ends of the wall, which spans -16 to 34.
            for (const x of [-22, -8, 8, 22]) brush.line(path(`M${x} -20V40`), "#7a3a24", 1.3, 0.55);
          },
        });
        const roof = polygon([
          [0, -48],
          [50, -8],
          [42, 2],
          [0, -30],
          [-42, 2],
          [-50, -8],
        ]);
        // This fills the triangle under the roof. It comes after the wall, whose top at -16 it
        // overlaps by 4, and before the roof, which covers its slanting edges.
        brush.form(evenly("0 -46!, 40 -12!, 32 -12!, 0 -12!"), { fill: "#8a4a2f", depth: 5, line: 1 });
        brush.form(roof, { fill: downwards(roof, "#5fd67a", "#2a9a5a"), base: "#3fb86a", depth: 7 });
        for (const side of SIDES)
          brush.form(oval(side * 24, -16, 5), { fill: "#ff5f86", depth: 2, line: 1.2 });
        const face = oval(0, 12, 17);
        brush.form(face, { fill: CREAM, depth: 5, line: 1.6 });
        // The hour dots lie 13 from the centre, as far as the brass rim of `targetBone` reaches,
        // so the rim covers their inner halves at rest. The first is at 13, 12.
        for (const t of along(12, (u) => u * TURN, true))
          brush.soft(oval(Math.cos(t) * 13, 12 + Math.sin(t) * 13, 1.2), "#6b3a4e");
      },
    },
    targetBone: {
      at: [0, 12],
      habit: breathing(0.07),
      paint: (brush) => {
        brush.contact(oval(3, 5, 13, 13), 0.45, 3);
        brush.form(oval(0, 0, 13), { fill: bulge(0, 0, 13, BRASS), base: BRASS, depth: 4 });
        // The outer circle of the gradient, 0, 1 with radius 9, repeats the oval, so change both
        // together. Its inner circle is shifted up and left, which puts the white spot there.
        brush.form(oval(0, 1, 9), {
          fill: { radial: [-2, -2, 1, 0, 1, 9], stops: ["#ffffff", "#ff8ad0", "#e0247a", "#7a1048"] },
          base: "#e0247a",
          depth: 3,
          line: 1.4,
        });
        // The cross is centred on 0, 1 and spans the full lens.
        brush.line(path("M-9 1H9M0 -8V10"), "#4a0f38", 1.4, 0.9);
        brush.soft(oval(-3.4, -3, 2.4, 1.8, -0.6), "#ffffff", 1, 0.2);
        // The brow dips by 6 in the middle, which makes the frown, and is painted last to lie over
        // the rim.
        const brow = path("M-17 -13L0 -7L17 -13L17 -18L0 -13L-17 -18Z");
        brush.form(brow, { fill: "#6b3a24", depth: 2, line: 1.3 });
      },
    },
  },
};

/**
 * The sum 112 + 126 = 238 is not below 230, so `crash` picks sound 3.
 */
export const figure = toySkeleton(cuckoo);
