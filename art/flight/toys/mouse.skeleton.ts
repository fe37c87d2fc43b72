/*
 * Builds a mouse riding a rocket that points down the screen: the nose cone is at the lower end
 * and the flame at the upper one. The pieces are layered as flame, rocket, key and rider. The
 * rider, a piece also called `mouse`, drifts by itself on top of the gait of the whole toy.
 */
import { downwards, rightwards } from "../../paint/Brush.ts";
import { smallWindKey } from "../../paint/hardware.ts";
import { SIDES } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { all, drifting, flickering, swaying, winding } from "../habits.ts";
import { evenly, onSide } from "../mirror.ts";
import { bulge, CREAM, GLOOM, RED } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** A mouse that waits and then dashes off. */
export const mouse: Toy = {
  name: "mouse",
  size: [76, 128],
  gait: all(drifting(0, 4), swaying(4, 0.2)),
  pieces: {
    flame: {
      at: [0, -44],
      habit: flickering,
      paint: (brush) => {
        // The flame ends at y 2 of a piece at -44, so at -42 on the toy, exactly where the tube
        // begins. Move both together, or a gap opens.
        const fire = path("M-11 2C-15 -12 -7 -22 0 -36C7 -22 15 -12 11 2Z");
        brush.form(fire, {
          fill: downwards(fire, "#f5402f", "#ffb21f", "#fff3a0"),
          base: "#ff8a1f",
          depth: 4,
          shade: 0.3,
        });
        // The white core is the same path at 0.55 of its size, so its tip is at about -19 instead
        // of -36.
        brush.at(0, 1, 0, 0.55, () => brush.soft(fire, "#ffffff", 0.9, 1));
      },
    },
    rocket: {
      at: [0, 0],
      paint: (brush) => {
        // The inner edges of the fins, at x 10 and 12, lie under the tube, which is 16 wide on
        // each side and painted next.
        for (const side of SIDES)
          brush.form(onSide(side, "10 -38!, 26 -50!, 27 -26, 12 -16!", 0.4), { fill: "#22c9a0", depth: 5 });
        const tube = path("M-16 -42H16L17 28H-17Z");
        brush.form(tube, {
          fill: rightwards(tube, "#8fb0ff", "#4a6ff0", "#2f3fa8"),
          base: "#4a6ff0",
          depth: 8,
          marks: () => {
            // The loop gives five stripes, at y -50, -32, -14, 4 and 22. Each is 9 high and the
            // step is 18, so stripes and gaps are equal, and the right end lies 12 higher than the
            // left.
            for (let y = -50; y < 40; y += 18)
              brush.soft(path(`M-20 ${y}L20 ${y - 12}V${y - 3}L-20 ${y + 9}Z`), CREAM, 1, 0.2);
          },
        });
        const nose = path("M-21 26Q0 32 21 26L3 57Q0 61 -3 57Z");
        brush.form(nose, { fill: rightwards(nose, "#ff9a8a", RED, "#a81a4a"), base: RED, depth: 7 });
      },
    },
    key: { at: [0, -12], habit: winding, paint: (brush) => smallWindKey(brush, 0.72) },
    mouse: {
      at: [0, 2],
      habit: drifting(0, 2, 0.3),
      paint: (brush) => {
        const tail = path("M0 -16Q-22 -20 -24 -34Q-24 -44 -16 -42");
        // The wide dark stroke leaves a border of 1.4 on each side of the pink one.
        brush.line(tail, GLOOM, 5.4);
        brush.line(tail, "#ff9fb8", 2.6);
        // The ears precede the skull, which covers their inner parts.
        for (const side of SIDES) {
          brush.form(oval(side * 17, -7, 12, 12), { fill: "#a79fce", depth: 5 });
          brush.form(oval(side * 17, -6, 7, 7), { fill: "#ff9fb8", depth: 3, line: 0.8 });
        }
        const skull = evenly("0 -15, 16 -12, 20 2, 12 17, 0 24");
        brush.form(skull, { fill: bulge(0, 0, 24, "#b9b0dc"), base: "#b9b0dc", depth: 8 });
        eyes(brush, 0, 2, 6.4, { gap: 8, lid: "#8f85bf" });
        brush.form(oval(0, 20, 4, 3.4), { fill: "#ff5f86", depth: 2, line: 1.2 });
      },
    },
  },
};

/**
 * The sum 76 + 128 = 204 picks sound 1.
 */
export const figure = toySkeleton(mouse);
