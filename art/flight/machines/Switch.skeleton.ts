/*
 * Builds one figure that serves as two kinds of switch. The lamp animations swap the picture in
 * the stand and hide the lever, while the lever animations only turn the lever's bone and leave
 * the slots alone. Both kinds share the bones, the base plate and the bounding box.
 */
import type { Brush } from "../../paint/Brush.ts";
import { sprite } from "../../paint/picture.ts";
import { limb, oval, path } from "../../paint/shapes.ts";
import { type Pose, playSound, skeleton } from "../../workshop.ts";
import { BRASS, bulge, PLUM, STEEL, sheet } from "../tin.ts";

/**
 * All pictures have the same size, so swapping one for another doesn't shift the stand.
 */
const room = { width: 130, height: 110, density: 2 } as const;

function plate(brush: Brush): void {
  sheet(brush, oval(0, 12, 42, 20), "#8f6af0", { depth: 6 });
  brush.form(oval(0, 9, 30, 12), { fill: PLUM, depth: 3, line: 1.2 });
}

/** A lamp under a wire cage. */
const lamp = (colour: string) =>
  sprite(room, (brush) => {
    // The plate is painted into each lamp, because a lamp replaces the plain plate in the slot.
    plate(brush);
    brush.form(oval(0, -6, 19, 20), { fill: bulge(0, -6, 20, colour), base: colour, depth: 7 });
    // The wires go over the glass, and the brass ring then covers the foot of the upright one at y
    // 12.
    brush.line(path("M-19 -4Q0 6 19 -4M0 -26V12"), STEEL, 2.4, 0.9);
    brush.form(oval(0, 12, 22, 7), { fill: BRASS, depth: 3, line: 1.3 });
  });

/**
 * The shaft starts at (0, 0) and points up, so that it turns about its foot. Its bone sits at y 8,
 * which puts the foot in the plate's inner oval.
 */
const lever = sprite(room, (brush) => {
  brush.form(
    limb([
      [0, 0, 4.4],
      [0, -36, 3.6],
    ]),
    { fill: STEEL, depth: 3 },
  );
  brush.form(oval(0, -40, 10), { fill: bulge(0, -40, 10, "#f5402f"), base: "#f5402f", depth: 4 });
});

const shining = (part: string): Pose => ({ slots: { stand: { show: part }, lever: { show: null } } });
/**
 * A flip goes from -38 to 38 or back, a swing of 76 in 0.3 seconds.
 */
const leaning = (rotate: number): Pose => ({ bones: { lever: { rotate } } });
const FLIP = playSound("audio/surrounding/switch");

/** A switch that opens gates and calls lifts: a lamp, or a lever. */
export const switches = skeleton("Images/GameObjects/Switch", {
  bones: { stand: {}, lever: { y: 8 } },
  slots: [
    {
      name: "stand",
      parts: {
        plate: { picture: sprite(room, plate) },
        red: { picture: lamp("#f5402f") },
        green: { picture: lamp("#5fe05a") },
      },
    },
    { name: "lever", picture: lever },
    { name: "boundingbox", bone: "root", box: [-40, -40, 40, 40] },
  ],
  animations: {
    off: { loop: true, length: 1, poses: [[0, shining("red")]] },
    on: { loop: true, length: 1, poses: [[0, shining("green")]] },
    lever_off_idle: { loop: true, length: 1, poses: [[0, leaning(-38)]] },
    lever_on_idle: { loop: true, length: 1, poses: [[0, leaning(38)]] },
    lever_off_to_on: {
      poses: [
        [0, leaning(-38)],
        [0.3, leaning(38), "overshoot"],
      ],
      events: [[0.08, FLIP]],
    },
    lever_on_to_off: {
      poses: [
        [0, leaning(38)],
        [0.3, leaning(-38), "overshoot"],
      ],
      events: [[0.08, FLIP]],
    },
  },
  needs: {
    animations: ["on", "off", "lever_off_idle", "lever_on_idle", "lever_off_to_on", "lever_on_to_off"],
    boxes: ["boundingbox"],
  },
});
