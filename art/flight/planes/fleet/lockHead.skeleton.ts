/*
 * Describes a plane with two booms and an open padlock as its nose. For each side, wings paints
 * the wing and then a boom with a pink end, with the propeller at its front tip. The hull adds the
 * elevator over both booms, then shackle, body, lock and seat. The shackle has to come before the
 * lock, which hides the end that is still held.
 */
import { bunny } from "../../../cast/racers/bunny.ts";
import { oval, path, plaque } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { BRASS, GLOOM, rivets, STEEL, shade, sheet, streak } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { bands, seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/**
 * A plane with two booms and a padlock for a nose. The padlock is open, because a shut one would look as if the plane
 * were locked.
 */
export const lockHead: Plane = {
  number: 2,
  colour: "#a65cf0",
  pilot: bunny,
  seat: [0, 8],
  gaze: 0.2,
  propellers: [
    { at: [-36, -42], radius: 17, hub: "#ff7fb8" },
    { at: [36, -42], radius: 17, hub: "#ff7fb8" },
  ],
  wings(brush, side) {
    const wing = onSide(side, "0 -20!, 34 -20, 62 -14, 70 -4, 62 5, 34 8, 0 12!");
    sheet(brush, wing, "#a65cf0", { marks: () => bands(brush, side, "#ffe9f6", [52, 7]) });
    // The tip at (36, -42) is also the place of the propeller, so both must move together.
    const boom = onSide(side, "36 -42, 44 -36, 45 -8, 41 30, 39 58, 36 62, 33 58, 31 30, 27 -8, 28 -36");
    shade(brush, boom);
    sheet(brush, boom, "#a65cf0", { depth: 7 });
    brush.form(onSide(side, "36 42, 42 46, 41 64, 36 67, 31 64, 30 46"), {
      fill: "#ff7fb8",
      depth: 4,
      line: 1.4,
    });
    // The offset of 4 is not mirrored: the streaks lie at x 32 and -40, to the left of the middle
    // on both booms.
    streak(brush, side * 36 - 4, -30, 14, 2);
  },
  hull(brush) {
    const elevator = plaque(0, 54, 66, 13, 6);
    sheet(brush, elevator, "#a65cf0", {
      depth: 5,
      marks: () => brush.soft(plaque(0, 54, 22, 20, 0), "#ffe9f6"),
    });
    // The left leg goes down to y -34, behind the lock, whose top is at -40. The right leg stops
    // at -50, and these 10 units of air make the padlock look open.
    const shackle = path("M-13 -34V-55Q-13 -69 0 -69Q13 -69 13 -55V-50");
    brush.line(shackle, GLOOM, 12);
    brush.line(shackle, STEEL, 8.4);
    brush.line(path("M-14.5 -42V-56Q-14 -69 -2 -70"), "#ffffff", 2.4, 0.9, 0.4);
    const hull = evenly("0 -38, 18 -37, 23 -30, 23 0, 19 22, 9 34, 0 37");
    sheet(brush, hull, "#a65cf0", { depth: 9 });
    const lock = evenly("0 -40!, 19 -40, 23 -36, 23 -14, 20 -10, 0 -10!", 0.8);
    sheet(brush, lock, BRASS, { depth: 7, line: 1.5 });
    brush.soft(oval(0, -29, 4.4), "#4a2038");
    // The wedge starts at the centre of the round hole, so that the two shapes join into one
    // keyhole. It widens from 4.8 to 8.
    brush.soft(path("M-2.4 -29H2.4L4 -17H-4Z"), "#4a2038");
    rivets(brush, [
      [-17, -35],
      [17, -35],
      [-17, -16],
      [17, -16],
    ]);
    seat(brush, 0, 11, 16, 17, "#ff7fb8");
  },
};

export const skins = planeSkeletons(lockHead);
