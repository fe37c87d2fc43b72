import { DRIVERS, type DriverName } from "../../cast/drivers.ts";
import { type FrontPose, frontScene } from "../../cast/frontKart.ts";
import { flatten } from "../../cast/Scene.ts";
import { HERO } from "../../flight/planes/heroName.ts";
import type { Brush } from "../../paint/Brush.ts";
import { SIDES } from "../../paint/maths.ts";
import { oval, path } from "../../paint/shapes.ts";
import { biplane, fitted, hub, blades as paintBlades } from "./fittings.ts";

interface WingedPose extends FrontPose {
  /** How far the propeller is turned. Without this, it spins so fast that it is a blur. */
  readonly blades?: number;
  /** True if the kart has wings on one side only, and no propeller yet. */
  readonly isUnfinished?: boolean;
}

/** A spinning propeller, seen from the front: a bright disc that hints at two blades. */
function blur(brush: Brush): void {
  brush.shine(() => {
    brush.soft(oval(0, 0, 58), "#ffffff", 0.2);
    brush.line(oval(0, 0, 57), "#ffffff", 3, 0.8);
    for (const turn of [0.9, 0.9 + Math.PI])
      brush.at(0, 0, turn, 1, () => brush.soft(path("M0 0L-20 -51Q0 -58 20 -51Z"), "#fff0c8", 0.55, 2));
  });
}

/** A racer in his winged kart, seen from the front. (0, 0) is the road between the front wheels. */
export function winged(
  brush: Brush,
  name: DriverName,
  { blades, isUnfinished = false, ...pose }: WingedPose = {},
): void {
  const scene = frontScene(name, pose);
  biplane(scene, DRIVERS[name], {
    name: name === "wimbrel" ? HERO : "",
    sides: isUnfinished ? [-1] : SIDES,
  });
  const propeller = () => {
    if (blades === undefined) blur(brush);
    else brush.at(0, 0, blades, 1, () => paintBlades(brush));
    hub(brush);
  };
  if (!isUnfinished) fitted(scene, [0, 40, -46], propeller, 96);
  flatten(scene, brush);
}
