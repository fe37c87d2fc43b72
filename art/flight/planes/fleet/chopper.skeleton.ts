/*
 * Describes a round helicopter as a Plane. Its wings are in fact landing skids with crossbars,
 * painted once for each side, and the hull lies over the inner ends of the bars. The one propeller
 * is a flat rotor with a radius of 58, centred behind the cockpit at y 32.
 */
import { pig } from "../../../cast/racers/pig.ts";
import { box, path } from "../../../paint/shapes.ts";
import { evenly } from "../../mirror.ts";
import { CREAM, GLOOM, glint, STEEL, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** Round as an apple, with a rotor to match. */
export const chopper: Plane = {
  number: 13,
  colour: "#9ad62a",
  pilot: pig,
  seat: [0, -4],
  gaze: 0.22,
  propellers: [{ at: [0, 32], radius: 58, hub: "#f5402f", flat: true }],
  wings(brush, side) {
    // The dark stroke is 3.8 wider than the steel one, which leaves a rim of 1.9 on each side.
    brush.line(path(`M${side * 39} -34V30`), GLOOM, 8.4);
    brush.line(path(`M${side * 39} -34V30`), STEEL, 4.6);
    for (const y of [-16, 12]) brush.line(path(`M0 ${y}H${side * 38}`), GLOOM, 5.6);
  },
  hull(brush) {
    // The boom starts at y 20 while the hull reaches down to 37, so the hull has to come later to
    // hide the joint.
    const boom = evenly("0 20, 8 24, 6 56, 4 70, 0 72");
    sheet(brush, boom, "#9ad62a", { depth: 5 });
    const tail = evenly("0 60!, 18 58, 20 66, 18 72, 0 70!");
    sheet(brush, tail, "#f5402f", { depth: 4 });
    const hull = evenly("0 -54, 20 -49, 33 -32, 35 -6, 27 20, 12 34, 0 37");
    sheet(brush, hull, "#9ad62a", {
      depth: 14,
      // The belt is 100 wide and the hull about 70, so it runs past both edges and needs no fitted
      // ends.
      marks: () => brush.soft(box(-50, 10, 100, 8, 0), CREAM, 1, 0.2),
    });
    const glass = evenly("0 -48, 16 -44, 25 -32, 24 -22, 0 -26");
    brush.form(glass, {
      fill: { linear: [-20, -46, 20, -20], stops: ["#ffffff", "#8fe0ff", "#3f9fe8"] },
      base: "#8fe0ff",
      depth: 4,
      line: 1.5,
    });
    glint(brush, -12, -38, 6, 3, -0.6);
    // Lies 3 below the place of the pilot's head, which is at y -4.
    seat(brush, 0, -1, 17, 17, "#f5402f");
  },
};

export const skins = planeSkeletons(chopper);
