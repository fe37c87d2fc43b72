/*
 * Describes a tank and hands it to rideSkeleton. The three wheels are one piece with one bone, so
 * they share a picture, and driving switches that picture between two steps of the spokes. The
 * head has a bone of its own and sways, while shell, rim and seat are painted together and cannot
 * move apart.
 */
import { INK } from "../../paint/colour.ts";
import { along, type Point, TURN } from "../../paint/maths.ts";
import { curve, oval, polygon } from "../../paint/shapes.ts";
import { swaying } from "../habits.ts";
import { BRASS, sheet } from "../tin.ts";
import { openSeat, wheel } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton, tankMoves } from "./skeleton.ts";

/**
 * A plate with six corners, flattened to 0.76 of its height. For x = -30 and size 15, the corner
 * at t = 0 lies at x -15.
 */
const scale = (x: number, y: number, size: number) =>
  polygon(
    along(6, (t): Point => [x + Math.cos(t * TURN) * size, y + Math.sin(t * TURN) * size * 0.76], true),
  );

/** A turtle with a hard shell. */
const turtleTank: Ride = {
  folder: "tank/t4",
  size: [180, 120],
  moves: tankMoves("T4_"),
  turns: 15,
  hooks: { MGGun: [16, -38], muzzle: [-88, 0] },
  seat: [16, -42],
  soles: 48,
  pieces: {
    wheels: {
      at: [0, 30],
      rolls: true,
      paint(brush, step) {
        // The wheels are 34 wide and 42 apart, which leaves gaps of 8. They end at 30 + 17 = 47,
        // just above the soles at 48.
        for (const x of [-42, 0, 42]) wheel(brush, x, 0, 17, step);
      },
    },
    head: {
      at: [-66, 2],
      habit: swaying(3),
      paint(brush) {
        // The back of the head is at 24 - 66 = -42 in the ride, well behind the shell's edge at
        // about -55, so no gap opens when the head sways.
        const head = curve([
          [24, -12],
          [0, -18],
          [-18, -8],
          [-20, 8],
          [0, 16],
          [24, 12],
        ]);
        sheet(brush, head, "#9adf4a", { depth: 8 });
        brush.form(oval(-4, -8, 6, 7), {
          fill: "#ffffff",
          depth: 2,
          marks: () => brush.soft(oval(-6, -7, 3, 4), INK),
        });
        brush.form(oval(-21, 3, 7, 7), { fill: BRASS, depth: 3 });
        brush.soft(oval(-22.5, 3, 3.6, 4), INK);
      },
    },
    shell: {
      at: [0, 0],
      paint(brush) {
        const shell = curve([
          [-58, 20],
          [-52, -16],
          [-20, -38],
          [24, -38],
          [54, -16],
          [62, 20],
        ]);
        sheet(brush, shell, "#2a9a5a", {
          depth: 16,
          marks: () => {
            for (const [x, y, size] of [
              [-30, -14, 15],
              [2, -20, 16],
              [34, -12, 15],
              [-14, 8, 13],
              [18, 8, 13],
              [-44, 8, 10],
              [48, 9, 10],
            ] as const)
              brush.soft(scale(x, y, size), "#7fe06a", 0.8, 0.4);
          },
        });
        // The rim begins at y 16 and the shell ends at 20. Painted after the shell, it covers that
        // lower edge.
        const rim = curve([
          [-66, 16],
          [0, 26],
          [68, 16],
          [66, 28],
          [0, 38],
          [-64, 28],
        ]);
        sheet(brush, rim, "#ffd23f", { depth: 5 });
        openSeat(brush, 16, -36);
      },
    },
  },
};

export const ride = rideSkeleton(turtleTank);
