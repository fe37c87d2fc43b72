import { DRIVERS, type DriverName } from "../cast/drivers.ts";
import { type FrontPose, frontScene } from "../cast/frontKart.ts";
import { flatten } from "../cast/Scene.ts";
import type { Brush } from "../paint/Brush.ts";
import { oval, path } from "../paint/shapes.ts";
import { biplane, fitted, hub, blades as paintBlades } from "./parked/fittings.ts";

interface WingedPose extends FrontPose {
  /** How far the propeller is turned; without it a blur shows. */
  readonly blades?: number;
}

/** Fast blades as seen from the front: a veil of wood, with the bright ring that their tips draw. */
function blur(brush: Brush): void {
  brush.shine(() => {
    brush.soft(oval(0, 0, 60), "#ffffff", 0.12);
    brush.line(oval(0, 0, 57), "#ffd23f", 5, 0.3);
    for (const turn of [0.5, 0.5 + Math.PI])
      brush.at(0, 0, turn, 1, () => brush.soft(path("M0 0L-24 -54Q0 -64 24 -54Z"), "#d9924a", 0.62, 2));
  });
}

/** A racer whose kart got wings, as he comes towards us. (0, 0) is the road between the front wheels. */
export function winged(brush: Brush, name: DriverName, { blades, ...pose }: WingedPose = {}): void {
  const scene = frontScene(name, pose);
  biplane(scene, DRIVERS[name]);
  fitted(
    scene,
    [0, 40, -46],
    () => {
      if (blades === undefined) blur(brush);
      else brush.at(0, 0, blades, 1, () => paintBlades(brush));
      hub(brush);
    },
    96,
  );
  flatten(scene, brush);
}
