/*
 * Describes a starfish as a Plane with one propeller. Its five arms are the nose, which belongs to
 * the hull, and a wing and a foot on each side. The hull comes after both sides and hides the
 * place where the arms meet. The face is then built up on it: mouth with teeth, eyes, brows, and
 * the seat behind them.
 */
import { tiger } from "../../../cast/racers/tiger.ts";
import { SIDES } from "../../../paint/maths.ts";
import { oval, path } from "../../../paint/shapes.ts";
import { evenly, onSide } from "../../mirror.ts";
import { CREAM, sheet } from "../../tin.ts";
import type { Plane } from "../Plane.ts";
import { seat } from "../parts.ts";
import { planeSkeletons } from "../skeleton.ts";

/** A starfish with teeth. */
export const starPredator: Plane = {
  number: 5,
  colour: "#12bdb4",
  pilot: tiger,
  seat: [0, 6],
  gaze: -0.2,
  propellers: [{ at: [0, -62], radius: 16, hub: "#ffd23f" }],
  wings(brush, side) {
    const wing = onSide(side, "0 -32!, 22 -20, 44 -20, 66 -19, 70 -10, 56 2, 38 16, 32 30!, 0 36!");
    sheet(brush, wing, "#12bdb4", {
      depth: 11,
      marks: () => {
        brush.soft(onSide(side, "50 -30, 80 -30, 80 0, 60 0, 52 -10"), CREAM, 1, 0.3);
        brush.line(path(`M0 4L${side * 60} -11`), "#0a6f78", 2, 0.45);
      },
    });
    // The foot comes after the wing and overlaps its rear edge. Its inner end, at x 4 to 8,
    // disappears under the hull.
    const foot = onSide(side, "8 20!, 32 22, 46 46, 46 58, 36 60, 20 50, 4 40!");
    sheet(brush, foot, "#12bdb4", {
      depth: 9,
      marks: () => brush.soft(onSide(side, "34 46, 60 40, 60 70, 34 70"), "#ffd23f", 1, 0.3),
    });
  },
  hull(brush) {
    const hull = evenly("0 -66, 9 -60, 17 -38, 24 -14, 24 14, 14 38, 0 46");
    sheet(brush, hull, "#12bdb4", { depth: 11 });
    const mouth = evenly("0 -50, 9 -48, 13 -40, 8 -36, 0 -35");
    brush.form(mouth, {
      fill: "#7a1238",
      depth: 3,
      line: 1.3,
      marks: () => {
        // The upper teeth point down to y -43 and the lower ones up to -40, which leaves a gap of
        // 3. Their bases lie outside the mouth, at -52 and -33, so no gums show. At 5.2 wide and 4
        // apart, neighbours overlap a little.
        for (const x of [-8, -4, 0, 4, 8]) {
          brush.soft(path(`M${x - 2.6} -52H${x + 2.6}L${x} -43Z`), "#ffffff");
          brush.soft(path(`M${x - 2.6} -33H${x + 2.6}L${x} -40Z`), "#ffffff");
        }
      },
    });
    for (const side of SIDES) {
      brush.form(oval(side * 13, -28, 5.6, 6.4), { fill: "#ffffff", depth: 2, line: 1.3, shade: 0.5 });
      // The pupils sit 0.6 nearer to the middle than the eyes and 2 higher, so the plane looks
      // ahead.
      brush.soft(oval(side * 12.4, -30, 2.6, 3.2), "#2b1238");
      // The inner end is 4 lower than the outer one, which gives the face its scowl.
      brush.line(path(`M${side * 7} -33L${side * 18} -37`), "#0a4f5c", 2.6);
    }
    seat(brush, 0, 9, 16, 17, "#ffd23f");
  },
};

export const skins = planeSkeletons(starPredator);
