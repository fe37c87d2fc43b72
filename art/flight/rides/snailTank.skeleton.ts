/*
 * Describes a tank and hands it to rideSkeleton. The chain rolls, so it is painted once with step
 * 0 and once with step 1, and the driving animations switch between the two. The neck sways by
 * itself, while the house moves only with the whole ride. The chain's middle is at y 34 and it is
 * 26 high, so it ends at 47, just above the soles at 48.
 */
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, type Point } from "../../paint/maths.ts";
import { limb, oval, polygon } from "../../paint/shapes.ts";
import { swaying } from "../habits.ts";
import { BRASS, shade, sheet } from "../tin.ts";
import { openSeat, track } from "./parts.ts";
import type { Ride } from "./Ride.ts";
import { rideSkeleton, tankMoves } from "./skeleton.ts";

const SKIN = "#22c0a8";

/**
 * The stalk leans to the left by 4 on its way up. With x = -70 and top = -48 it runs from (-66,
 * -24) to (-70, -48), and the eye sits at y -51.
 */
function stalkedEye(brush: Brush, x: number, top: number): void {
  const stalk = limb([
    [x + 4, -24, 3.4],
    [x, top, 3],
  ]);
  brush.form(stalk, { fill: SKIN, depth: 2 });
  brush.form(oval(x, top - 3, 6.4), {
    fill: "#ffffff",
    depth: 2,
    marks: () => brush.soft(oval(x - 2, top - 3, 3), INK),
  });
}

/** The spiral on its shell, from the outside to the middle. */
const SPIRAL = along(
  60,
  (t): Point => [18 + Math.cos(t * 15) * 42 * (1 - t * 0.9), -8 + Math.sin(t * 15) * 36 * (1 - t * 0.9)],
);

/** A snail that looks slow, with a gun for a mouth. */
const snailTank: Ride = {
  folder: "tank/t3",
  size: [170, 130],
  moves: tankMoves("T3_"),
  turns: 15,
  hooks: { MGGun: [18, -46], muzzle: [-70, -22] },
  seat: [22, -48],
  soles: 48,
  pieces: {
    neck: {
      at: [0, 0],
      habit: swaying(1.5),
      paint(brush) {
        // The first point lies within the shell, so the neck has no visible end at the back.
        const neck = limb([
          [30, 20, 15],
          [-20, 20, 17],
          [-54, 6, 17],
          [-62, -18, 15],
        ]);
        sheet(brush, neck, SKIN, { depth: 10 });
        stalkedEye(brush, -70, -48);
        stalkedEye(brush, -52, -50);
        brush.form(oval(-76, -16, 9, 8), { fill: BRASS, depth: 4 });
        brush.soft(oval(-78, -16, 5, 4.4), INK);
      },
    },
    house: {
      at: [0, 0],
      paint(brush) {
        const shell = oval(18, -10, 46, 40);
        shade(brush, shell);
        sheet(brush, shell, "#ffb02e", {
          depth: 14,
          // The spiral starts with radii of 42 and 36, inside the shell's 46 and 40, and shrinks
          // towards a tenth of that in about 2.4 turns. The narrow line goes over the wide one and
          // leaves a dark edge of 2.
          marks: () => {
            brush.line(polygon(SPIRAL, false), "#d9601a", 6, 0.9);
            brush.line(polygon(SPIRAL, false), "#ffe27a", 2, 0.9);
          },
        });
        openSeat(brush, 20, -42);
      },
    },
    chain: { at: [0, 34], rolls: true, paint: (brush, step) => track(brush, 66, 26, step) },
  },
};

export const ride = rideSkeleton(snailTank);
