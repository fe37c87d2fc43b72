/*
 * Describes a diving ride and hands it to rideSkeleton. Its moves have no forward or backward
 * entry and it sets no soles, so the skeleton gets no driving animations and no bone for the
 * ground. Lamp, tail and fin each have a habit that keeps them swaying in the looping animations,
 * while the hull moves only with the whole ride. The fin's negative angle makes it sway against
 * the tail.
 */
import { INK } from "../../paint/colour.ts";
import { curve, oval, path } from "../../paint/shapes.ts";
import { swaying } from "../habits.ts";
import { sheet } from "../tin.ts";
import { openSeat } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton, submarineMoves } from "./skeleton.ts";

const LIME = "#b6f03a";

/** A submarine for the deep sea that brings its own lamp. */
const lanternFish: Ride = {
  folder: "waterEnemy/submarine3",
  size: [190, 130],
  moves: submarineMoves,
  turns: 5,
  hooks: { MGgun: [12, -40], shootBone: [-74, 16], ride: [12, -58], bubbles: [76, 0] },
  seat: [12, -42],
  pieces: {
    lamp: {
      at: [-20, -30],
      habit: swaying(6),
      paint(brush) {
        // The stalk ends at (-42, -22), about 7 from the middle of the lamp. The lamp has a radius
        // of 10 and is painted last, so it hides that end.
        const stalk = path("M0 0Q-10 -32 -42 -22");
        brush.line(stalk, INK, 8);
        brush.line(stalk, "#a07af0", 4.4);
        brush.form(oval(-46, -16, 10), { fill: "#ffe45a", depth: 3, shade: 0.3 });
      },
    },
    tail: {
      at: [56, 4],
      habit: swaying(12),
      paint(brush) {
        const tail = curve([
          [-10, -10],
          [14, -26],
          [32, -28],
          [24, -2],
          [32, 24],
          [12, 20],
          [-10, 10],
        ]);
        sheet(brush, tail, LIME, { depth: 7 });
      },
    },
    hull: {
      at: [0, 0],
      paint(brush) {
        const body = curve([
          [-70, 8],
          [-54, -24],
          [-14, -38],
          [32, -28],
          [62, 0],
          [34, 30],
          [-10, 42],
          [-52, 34],
        ]);
        sheet(brush, body, "#7a4fd8", {
          depth: 16,
          marks: () => {
            for (const [x, y, size] of [
              [36, -12, 6],
              [48, 6, 4.4],
              [30, 22, 5],
              [18, -24, 4],
              [6, 34, 4],
            ] as const)
              brush.soft(oval(x, y, size), LIME, 0.95, 0.3);
          },
        });
        brush.form(path("M-72 10Q-40 20 -22 8Q-22 30 -46 34Q-62 30 -72 10Z"), {
          fill: "#5a1238",
          depth: 3,
          marks: () => {
            // Each tooth is 10 wide and the teeth stand 10 apart, so they touch. For x = -64 the
            // top runs from -69 to -59 and the tip is at (-64, 22).
            for (const x of [-64, -54, -44, -34]) brush.soft(path(`M${x - 5} 8h10l-5 14Z`), "#ffffff");
          },
        });
        brush.form(oval(-34, -8, 12, 13), {
          fill: "#8ff0ff",
          depth: 4,
          marks: () => brush.soft(oval(-37, -6, 5, 7), INK),
        });
        // The opening lies 8 below the seat at y -42, where the driver's bone is.
        openSeat(brush, 12, -34, "#ffce3a");
      },
    },
    fin: {
      at: [4, 16],
      habit: swaying(-14),
      paint(brush) {
        const fin = curve([
          [-4, -2],
          [18, -8],
          [22, 10],
          [4, 14],
        ]);
        sheet(brush, fin, LIME, { depth: 5 });
      },
    },
  },
};

export const ride = rideSkeleton(lanternFish);
