/*
 * Describes a toy in four pieces, each with its own place and paint function, and hands the
 * description to `toySkeleton`. Only the disc has a habit, so it spins alone, while the face, knob
 * and tip just follow the gait shared by the whole toy.
 */
import { rightwards } from "../../paint/Brush.ts";
import { along, type Point, TURN } from "../../paint/maths.ts";
import { oval, path, polygon } from "../../paint/shapes.ts";
import { all, circling, spinning, swaying } from "../habits.ts";
import { bulge, RED, STEEL } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A humming top that spins, and so do its shots. */
export const top: Toy = {
  name: "top",
  size: [92, 96],
  gait: all(circling(6, 4), swaying(8)),
  pieces: {
    tip: {
      at: [0, 26],
      paint: (brush) => {
        const cone = path("M-30 -16Q0 6 30 -16L5 19Q0 24 -5 19Z");
        brush.form(cone, {
          fill: rightwards(cone, "#ffd86a", "#f08a1c", "#a8431f"),
          base: "#f08a1c",
          depth: 7,
        });
        // The foot spans y 15 to 25 and the cone ends near 21.5, so painting the foot last covers
        // the cone's point.
        brush.form(oval(0, 20, 4, 5), { fill: STEEL, depth: 3, line: 1.3 });
      },
    },
    disc: {
      at: [0, 0],
      flat: 0.62,
      habit: spinning(),
      paint: (brush) => {
        const rim = oval(0, 0, 42);
        // Outlines a wedge by going out along `from` and back along `to`. The angle grows with the
        // distance, by 0.79 radians at 44, which bends both edges into a spiral. 44 lies past the
        // rim's radius of 42, so no gap is left at the edge.
        const sector = (from: number, to: number) => {
          const curved = (angle: number, far: number): Point => [
            Math.cos(angle + far * 0.018) * far,
            Math.sin(angle + far * 0.018) * far,
          ];
          return polygon([
            ...along(9, (t) => curved(from, 44 * t)),
            ...along(9, (t) => curved(to, 44 * (1 - t))),
          ]);
        };
        brush.form(rim, {
          fill: "#7a3fe0",
          depth: 6,
          marks: () => {
            // Each wedge fills half of its sixth, and the violet shows between them. For i = 1 it
            // runs from 1/6 to 1.5/6 of `TURN`, in yellow.
            for (let i = 0; i < 6; i++)
              brush.soft(
                sector((i / 6) * TURN, ((i + 0.5) / 6) * TURN),
                i % 2 ? "#ffd23f" : "#ff7a4a",
                1,
                0.2,
              );
            brush.line(oval(0, 0, 30), "#ffffff", 2.4, 0.8);
          },
        });
      },
    },
    face: {
      at: [0, 12],
      paint: (brush) => eyes(brush, 0, 2, 9, { gap: 11 }),
    },
    knob: {
      at: [0, -8],
      paint: (brush) => {
        const stem = path("M-7 0L-4 -19H4L7 0Q0 4 -7 0Z");
        brush.form(stem, { fill: rightwards(stem, "#ffffff", STEEL, "#8a7fb8"), base: STEEL, depth: 3 });
        brush.form(oval(0, -22, 8, 7), { fill: bulge(0, -22, 8, RED), base: RED, depth: 4 });
      },
    },
  },
};

export const figure = toySkeleton(top);
