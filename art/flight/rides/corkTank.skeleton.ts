/*
 * Describes a toy tank that faces left and turns it into a figure with `rideSkeleton`. Each piece
 * paints around its own `at`, so numbers inside a `paint` are offsets from there and not places on
 * the tank. The hull is one still picture, while the chain is drawn for two steps that alternate
 * as the tank drives.
 */
import { downwards } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { roundel } from "../planes/parts.ts";
import { BRASS, CREAM, STEEL, shade, sheet } from "../tin.ts";
import { openSeat, track } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton, tankMoves } from "./skeleton.ts";

/** A popgun on chains that fires its cork. */
const corkTank: Ride = {
  folder: "tank/t1",
  size: [170, 120],
  moves: tankMoves("T1_"),
  turns: 15,
  hooks: { MGGun: [18, -28], muzzle1: [-78, -16] },
  seat: [26, -32],
  soles: 43,
  pieces: {
    hull: {
      at: [0, 0],
      paint(brush) {
        // This is the chain on the far side. It is smaller than the near one, gets no step and so
        // doesn't roll, and comes first so that the deck covers its upper part.
        brush.moved(4, 12, () => track(brush, 62, 26));
        const deck = curve([
          [-66, 4],
          [-54, -22],
          [-10, -32],
          [50, -30],
          [68, -8],
          [68, 8],
          [0, 12],
        ]);
        sheet(brush, deck, "#f5402f", {
          depth: 12,
          marks: () => brush.soft(path("M-90 -6Q0 6 90 -8V2Q0 16 -90 4Z"), CREAM),
        });
        const dome = oval(4, -22, 32, 20);
        shade(brush, dome);
        sheet(brush, dome, "#ff5a44", { depth: 10 });
        roundel(brush, -34, -6, 9);
        openSeat(brush, 24, -30);
      },
    },
    chain: { at: [0, 26], rolls: true, paint: (brush, step) => track(brush, 68, 32, step) },
    barrel: {
      at: [-42, -19],
      // The order matters: the tube hides the back of the cork, and the brass ring hides the
      // tube's mouth, so only the cork's tip shows, from x -51 to -40. The tube ends at -42 - 36 =
      // -78, the x of the `muzzle1` hook, so move the two together.
      paint(brush) {
        const tube = path("M20 -9H-36V9H20Z");
        brush.form(oval(-38, 0, 13, 9), { fill: "#d9a066", depth: 5 });
        brush.line(path("M-44 4Q-46 22 -30 20"), INK, 3);
        brush.form(tube, { fill: downwards(tube, "#ffffff", STEEL, "#8a7fb8"), base: STEEL, depth: 5 });
        brush.form(box(-40, -12, 9, 24, 3), { fill: BRASS, depth: 4 });
      },
    },
  },
};

export const ride = rideSkeleton(corkTank);
