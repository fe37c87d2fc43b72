/*
 * Describes a ride as data with painting functions and hands it to rideSkeleton, which builds the
 * bones, slots and animations. The pieces become slots in the order they stand here. The legs have
 * strides of opposite sign, so they swing against each other on a walk, and driving backwards
 * swaps both signs. The hooks hang on the whole ride, so the muzzle does not follow the arm's
 * sway.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { box, curve, oval, path } from "../../paint/shapes.ts";
import { swaying } from "../habits.ts";
import { roundel } from "../planes/parts.ts";
import { BRASS, CREAM, STEEL, sheet } from "../tin.ts";
import { leg } from "../toyBody.ts";
import { openSeat } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton } from "./skeleton.ts";

const CRACK = "M-44 -10L-32 -18L-22 -8L-10 -18L2 -8L14 -18L26 -8L38 -18L49 -10";

/** A leg from its hip at (0, 0) down to a webbed foot. */
function limbOf(brush: Brush, colour: string, foot: string, size: number): void {
  // The size changes only the thickness, 7.5 * 1.05 = 7.875 for the near leg. Length and foot stay
  // the same.
  leg(brush, [0, 0], [17, 20], [2, 44], 7.5 * size, colour);
  // The lowest points are at y 59. The near leg hangs at y 28, so its foot ends at 87, which is
  // the value of soles.
  const web = curve([
    [-24, 48],
    [2, 37],
    [19, 51],
    [13, 59],
    [-28, 59],
  ]);
  brush.form(web, { fill: foot, depth: 7 });
}

/** A walking egg that hatched too early. */
const eggWalker: Ride = {
  folder: "motherBot",
  size: [150, 170],
  moves: {
    stand: "_stand",
    forward: "_walk",
    backward: "_walkBackward",
    shoot: "_shoot",
    hurt: "_hurt",
    empty: "_playerRide",
    enter: "_playerRideToStand",
    leave: "_standToPlayerRide",
    flip: "_flip",
    destroyed: "_destroyed",
  },
  turns: 15,
  hooks: { MGGun: [6, -54], muzzle1: [-58, -6] },
  seat: [6, -54],
  soles: 87,
  pieces: {
    farLeg: { at: [24, 24], strides: -1, paint: (brush) => limbOf(brush, "#b8aee0", "#e07a16", 0.94) },
    nearLeg: { at: [-12, 28], strides: 1, paint: (brush) => limbOf(brush, STEEL, "#ff9a2e", 1.05) },
    hull: {
      at: [0, 0],
      paint(brush) {
        const egg = curve([
          [-40, -8],
          [-32, -40],
          [-6, -58],
          [22, -56],
          [42, -34],
          [46, -8],
        ]);
        const cup = curve([
          [-44, -12],
          [-38, 24],
          [-12, 42],
          [22, 42],
          [44, 22],
          [50, -12],
        ]);
        sheet(brush, egg, CREAM, { depth: 14 });
        sheet(brush, cup, "#ff8a2b", {
          depth: 13,
          marks: () => brush.soft(path("M-90 6Q0 20 90 4V14Q0 30 -90 16Z"), CREAM),
        });
        // The egg ends at y -8 and the cup begins at -12, so the crack runs along their overlap.
        // The wide dark line must come first, as it leaves an edge of 1.5 on both sides of the
        // yellow one.
        brush.line(path(CRACK), "#4a2038", 6);
        brush.line(path(CRACK), "#ffd23f", 3);
        openSeat(brush, 4, -48);
        roundel(brush, 14, 24, 10);
      },
    },
    arm: {
      at: [-30, 6],
      habit: swaying(4),
      paint(brush) {
        const tube = path("M14 -8H-22V8H14Z");
        brush.form(tube, { fill: downwards(tube, "#ffffff", STEEL, "#8a7fb8"), base: STEEL, depth: 5 });
        brush.form(box(-28, -11, 9, 22, 3), { fill: BRASS, depth: 4 });
        brush.form(oval(14, 0, 12), { fill: "#ff8a2b", depth: 5 });
      },
    },
  },
};

export const ride = rideSkeleton(eggWalker);
