/*
 * Adds a driver's back and arms to the "body" layer of a scene. Each call only leaves closures
 * there; the scene runs them later, sorted by the depth of the spot given to `add`, and they
 * project their shapes through its rig.
 */
import type { Path2D } from "@napi-rs/canvas";
import { type Brush, downwards } from "../paint/Brush.ts";
import { darker } from "../paint/colour.ts";
import { SIDES, type Spot } from "../paint/maths.ts";
import { type Joint, limb } from "../paint/shapes.ts";
import type { Scene } from "./Scene.ts";

interface Coat {
  readonly colour: string;
  /**
   * Without it, the sleeves take `colour`.
   */
  readonly arms?: string;
  /** Paints markings on the back, within its outline. */
  readonly marks?: (brush: Brush, back: Path2D) => void;
}

/** The round back that every driver has. */
export function back(scene: Scene, { colour, marks }: Coat): void {
  scene.add("body", [0, 60, 40], (brush) => {
    const shape = scene.rig.body([0, 62, 30, 31], [0, 92, 30, 23]);
    brush.form(shape, {
      fill: downwards(shape, colour, darker(colour, 0.2)),
      base: colour,
      depth: 16,
      marks: () => marks?.(brush, shape),
    });
  });
}

/** Two arms that hold the steering wheel with the elbows out. With `cheer` they are up. */
export function arms(scene: Scene, { colour, arms: sleeve = colour }: Coat, cheer: boolean): void {
  const { rig } = scene;
  for (const side of SIDES)
    scene.add("body", [side * 34, 84, 44], (brush) => {
      const shoulder: Spot = [side * 22, 90, 30];
      const elbow: Spot = cheer ? [side * 56, 104, 30] : [side * 42, 78, 42];
      const hand: Spot = cheer ? [side * 80, 130, 26] : [side * 24, 78, 74];
      // `limb` gets joints already projected, so the radius must be scaled too: at a scale of 0.5,
      // the raised hand's 12 becomes 6.
      const joint = (spot: Spot, radius: number): Joint => {
        const [x, y, scale] = rig.project(spot);
        return [x, y, radius * scale];
      };
      // Raised arms are one limb through three joints. Otherwise the forearm comes first, and the
      // upper arm is painted over it at the elbow.
      const parts = cheer
        ? [limb([joint(shoulder, 11), joint(elbow, 9.5), joint(hand, 12)])]
        : [rig.body([...elbow, 10], [...hand, 8.5]), rig.body([...shoulder, 11], [...elbow, 11])];
      for (const part of parts) brush.form(part, { fill: sleeve, depth: 8 });
    });
}
