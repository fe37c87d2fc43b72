/*
 * Paints a pilot who hangs from an umbrella, in three layers that must keep their order: the
 * cords, the dome over their upper ends, and the pilot over their lower ends.
 */
import type { Brush } from "../../paint/Brush.ts";
import { along } from "../../paint/maths.ts";
import { path } from "../../paint/shapes.ts";
import { CREAM, GLOOM, tin } from "../tin.ts";
import type { Plane } from "./Plane.ts";
import { paintPilot } from "./paintPlane.ts";

/** The umbrella with which the pilot floats down. It has the colour of his plane. */
export function canopy(brush: Brush, plane: Plane): void {
  const dome = path(
    "M-48 -26C-46 -62 -20 -72 0 -72C20 -72 46 -62 48 -26Q40 -32 32 -26Q24 -33 16 -26Q8 -33 0 -26Q-8 -33 -16 -26Q-24 -33 -32 -26Q-40 -32 -48 -26Z",
  );
  for (const x of [-44, -16, 16, 44]) {
    // Each cord runs inwards to a fifth of its x, so the one from 44 ends at 8.8. The dark stroke
    // leaves a rim of 0.9 on both sides of the cream one.
    brush.line(path(`M${x} -28L${x * 0.2} 22`), GLOOM, 3);
    brush.line(path(`M${x} -28L${x * 0.2} 22`), CREAM, 1.2);
  }
  brush.form(dome, {
    fill: tin(plane.colour, dome),
    base: plane.colour,
    depth: 11,
    marks: () => {
      for (const t of along(3, (u) => u - 0.5)) {
        // The stripes share one point at the top. At the rim each is 16 wide: a t of 0.5 gives 24
        // to 40.
        const [from, to] = [t * 64 - 8, t * 64 + 8];
        brush.soft(
          path(
            `M0 -74C${from * 0.9} -70 ${from * 1.25} -50 ${from} -20H${to}C${to * 1.25} -50 ${to * 0.9} -70 0 -74Z`,
          ),
          CREAM,
          1,
          0.2,
        );
      }
    },
  });
  // The pilot's origin lies 8 below the ends of the cords.
  brush.at(0, 30, 0, 0.92, () => paintPilot(brush, plane, 0));
}
