/*
 * Describes a helicopter in the shape of a dragonfly, facing left, and turns it into a figure with
 * `rideSkeleton`. Tail, hull and rotor are separate pieces, so that the tail can sway and the
 * rotor can spin while the hull keeps still. It names no moves for driving or shooting, which
 * `Moves` allows to be left out.
 */
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { box, curve, limb, oval, path } from "../../paint/shapes.ts";
import { spinning, swaying } from "../habits.ts";
import { roundel, strut } from "../planes/parts.ts";
import { BRASS, CREAM, sheet } from "../tin.ts";
import { openSeat } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton } from "./skeleton.ts";

const BLUE = "#2b8cf5";

/**
 * The gradient starts 5 to the left of the middle and 6 above it, so the highlight keeps its place
 * on the eye wherever the eye is put.
 */
function compoundEye(brush: Brush, x: number, y: number): void {
  brush.form(oval(x, y, 15, 16), {
    fill: { radial: [x - 5, y - 6, 1, x, y, 17], stops: ["#ffffff", "#8ff0e0", "#12a8a0"] },
    base: "#3fd0c0",
    depth: 5,
  });
}

/** A helicopter that has four wings instead of a rotor. */
const dragonfly: Ride = {
  folder: "helicopter",
  size: [210, 130],
  moves: {
    stand: "_hawk",
    hurt: "_hurt",
    empty: "_hawkPlayerRide",
    enter: "_hawkPlayerRideToStand",
    leave: "_hawkStandToPlayerRide",
    flip: "_hawkFlip",
    destroyed: "_hawkDestroyed",
  },
  turns: 15,
  hooks: { MGGun: [2, 30], bone6: [-76, 12], ride: [-30, -32] },
  seat: [-20, -22],
  pieces: {
    tail: {
      at: [18, 0],
      habit: swaying(1.5),
      paint(brush) {
        const boom = limb([
          [0, 4, 15],
          [40, 0, 9],
          [76, -8, 6],
        ]);
        sheet(brush, boom, BLUE, {
          depth: 8,
          marks: () => {
            for (const x of [22, 40, 58]) brush.soft(box(x, -30, 7, 60, 0), "#bff4ff");
          },
        });
        // The tail fan is part of the tail's picture, so it sways with the boom and doesn't turn
        // by itself.
        brush.form(oval(80, -10, 14, 15), { fill: "#d8f4ff", depth: 3, alpha: 0.9 });
        brush.form(oval(80, -10, 4), { fill: "#f5402f", depth: 2 });
      },
    },
    hull: {
      at: [-30, 4],
      paint(brush) {
        // The skids come first, so that the body hides the upper ends of their legs. These begin
        // at y 20, inside the oval, and the runner at y 34 stays clear below it.
        strut(brush, "M-30 34H34M-18 20V34M20 20V34", 4);
        sheet(brush, oval(0, 0, 46, 29), BLUE, {
          depth: 14,
          marks: () => brush.soft(path("M-60 8Q0 22 60 8V16Q0 32 -60 18Z"), CREAM),
        });
        compoundEye(brush, -32, -6);
        // The eyes overlap, and this one is painted second because it is nearer to the viewer.
        compoundEye(brush, -14, 3);
        // The hull stands at x -30, so 10 here is -20 on the ride, the x of `seat`. Shift them
        // together, or the driver sits beside the opening.
        openSeat(brush, 10, -20, "#ffce3a");
        roundel(brush, 26, 2, 9);
      },
    },
    rotor: {
      at: [-22, -44],
      flat: 0.34,
      habit: spinning(),
      glass: true,
      // Everything here is drawn as if seen straight from above, with a round disc of radius 76.
      // Leave the flattening to `flat`. The wings end at x 74, just inside the rim.
      paint(brush) {
        brush.soft(oval(0, 0, 76), "#ffffff", 0.28);
        brush.line(oval(0, 0, 76), "#ffffff", 2.4, 0.7);
        const wing = curve([
          [4, -5],
          [40, -15],
          [72, -10],
          [74, 2],
          [40, 5],
          [4, 5],
        ]);
        for (const turn of along(4, (t) => t * TURN, true))
          brush.at(0, 0, turn, 1, () => {
            // The ink goes below the glass, which covers the inner half of the line and leaves
            // about 2 units as an outline.
            brush.line(wing, INK, 4);
            brush.soft(wing, "#bff0ff", 0.95);
          });
        brush.form(oval(0, 0, 8), { fill: BRASS, depth: 3 });
      },
    },
  },
};

export const ride = rideSkeleton(dragonfly);
