import type { Brush, Picture } from "../paint/Brush.ts";
import { paintLayers } from "./layers.ts";
import { JOINTS, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import { LAYERS, type Layer, Scene } from "./Scene.ts";
import { Skull } from "./Skull.ts";

export interface View {
  /** How far the kart is turned; 0 shows its tail, > 0 its left side. */
  readonly yaw: number;
  readonly headYaw: number;
  readonly spin?: number;
  readonly cheer?: boolean;
}

/** Front wheels turn with the kart. */
const steerOf = (yaw: number) => yaw * 0.9;

export const skullOf = ({ skull: [radiusX, radiusY] }: Racer, yaw: number) =>
  new Skull(radiusX, radiusY, yaw);

/** All layers of a racer as seen in one view. */
export function paintRacer(racer: Racer, view: View, density: number): Record<Layer, Picture> {
  const { yaw, headYaw, spin = 0, cheer = false } = view;
  const scene = new Scene(kartRig(yaw));
  racer.kart(scene, { spin, steer: steerOf(yaw) });
  racer.body(scene, cheer);
  const hang = (layer: keyof typeof JOINTS, draw: ((brush: Brush) => void) | undefined) => {
    if (!draw) return;
    const [x, y, scale] = scene.rig.project(JOINTS[layer]);
    scene.add(layer, JOINTS[layer], (brush) => brush.at(x, y, 0, scale, () => draw(brush)));
  };
  const skull = skullOf(racer, headYaw);
  hang("tail", racer.tail);
  hang("neck", racer.neck);
  hang("head", (brush) => racer.head(brush, skull));
  return paintLayers(LAYERS, density, (brushes) => scene.paint(brushes));
}
