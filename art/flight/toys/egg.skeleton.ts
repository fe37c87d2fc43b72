import type { Brush } from "../../paint/Brush.ts";
import { path } from "../../paint/shapes.ts";
import { all, drifting, swaying } from "../habits.ts";
import { PLUM } from "../tin.ts";
import { eyes } from "../toyBody.ts";
import { eggShell } from "./parts.ts";
import { toySkeleton } from "./skeleton.ts";
import type { Toy } from "./Toy.ts";

/** One half of the shell, which breaks along its painted zigzag. */
const half = (isUpper: boolean) => (brush: Brush) =>
  brush.inside(path(`M-40 2L-14 -5L-6 3L4 -5L14 3L40 -4V${isUpper ? -40 : 40}H-40Z`), () => eggShell(brush));

/** The egg that Mother Clank drops. Somebody already looks out of it. */
export const egg: Toy = {
  name: "egg",
  size: [40, 50],
  gait: all(drifting(0, 3), swaying(5)),
  pieces: {
    face: {
      at: [0, 2],
      paint(brush) {
        brush.form(path("M-13 -8Q0 -14 13 -8V8Q0 14 -13 8Z"), { fill: PLUM, depth: 3 });
        eyes(brush, 0, 0, 5.4, { gap: 6.5 });
      },
    },
    lower: { at: [0, 0], habit: swaying(5), paint: half(false) },
    upper: { at: [0, 0], habit: swaying(5), paint: half(true) },
  },
};

export const figure = toySkeleton(egg);
