/*
 * Describes a ragged plane with one propeller at its nose. For each side, wings paints a torn wing
 * with slanting stripes, and the right one also gets a safety pin. The hull then lays elevator,
 * body, a comb of four spikes, rivets and seat over the roots, from back to front.
 */
import { frog } from "../../../cast/racers/frog.ts";
import { downwards } from "../../../paint/Brush.ts";
import { path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { rivets, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** Torn wings, a comb of spikes, a safety pin. */
export const punk: Plane = {
  number: 8,
  colour: "#ff5f9e",
  pilot: frog,
  seat: [0, 12],
  gaze: 0.15,
  propellers: [{ at: [0, -60], radius: 18, hub: "#b6f03a" }],
  wings(brush, side) {
    const wing = onSide(
      side,
      "0 -26!, 30 -30, 70 -34!, 62 -12!, 54 0!, 47 -6!, 42 16!, 33 8!, 28 28!, 18 18!, 0 26!",
      0.4,
    );
    sheet(brush, wing, "#ff5f9e", {
      marks: () => {
        // Each stripe is 7 wide and leans 12 inwards on its way down: the one at 28 covers 28 to
        // 35 at the top and 16 to 23 at the bottom. It runs from y -40 to 40, past both edges of
        // the wing.
        for (const x of [12, 28, 44, 60])
          brush.soft(
            path(`M${side * x} -40L${side * (x + 7)} -40L${side * (x - 5)} 40L${side * (x - 12)} 40Z`),
            "#3a1d63",
            1,
            0.2,
          );
      },
    });
    // The pin is painted for one side alone, so its coordinates are written out and not multiplied
    // by side.
    if (side > 0) {
      const pin = path("M36 -24L58 -20Q63 -17 59 -14L38 -17Q32 -20 36 -24Z");
      brush.line(pin, "#3a1d63", 4.4);
      brush.line(pin, "#f0ecff", 2);
    }
  },
  hull(brush) {
    const elevator = evenly("0 40!, 30 36!, 24 50!, 30 62!, 0 56!", 0.4);
    sheet(brush, elevator, "#ff5f9e", { depth: 5 });
    const hull = evenly("0 -60, 13 -55, 18 -38, 18 0, 13 28, 7 48, 0 58");
    sheet(brush, hull, "#ff5f9e", { depth: 9 });
    // The rows go from the rear to the nose, because the base of each spike covers the tip of the
    // one before. The first tip is at about y -24.6, and the second spike reaches down to -23.5 in
    // the middle. The size changes just the height: every base is 16 wide.
    for (const [y, size] of [
      [-16, 0.72],
      [-27, 0.9],
      [-39, 1],
      [-50, 0.8],
    ] as const) {
      const spike = path(`M-8 ${y + 6}L0 ${y - 12 * size}L8 ${y + 6}Q0 ${y + 1} -8 ${y + 6}Z`);
      brush.form(spike, {
        fill: downwards(spike, "#e8ff8a", "#a8e82e", "#4fa82a"),
        base: "#a8e82e",
        depth: 4,
        line: 1.5,
      });
    }
    // At x 14 the rivets stay clear of the spikes, whose bases end at 8.
    rivets(
      brush,
      [
        [-14, -30],
        [14, -30],
        [-14, -20],
        [14, -20],
      ],
      2,
    );
    seat(brush, 0, 15, 16, 16, "#3a1d63");
  },
};

export const skins = planeSkeletons(punk);
