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

/** Fast blades as seen from the front: a disc of glass. */
function blur(brush: Brush): void {
  brush.shine(() => {
    brush.soft(oval(0, 0, 62), {
      radial: [0, 0, 12, 0, 0, 62],
      stops: ["rgba(255,255,255,0)", "rgba(255,255,255,.34)"],
    });
    brush.line(oval(0, 0, 61), "#ffffff", 2.6, 0.75);
    for (const turn of [0.4, 2.5, 4.5])
      brush.at(0, 0, turn, 1, () => brush.soft(path("M14 -4L56 -20Q62 -4 57 12Z"), "#ffffff", 0.42, 1.5));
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
