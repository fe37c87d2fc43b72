import type { Brush, Picture } from "../paint/Brush.ts";
import { paintLayers } from "./layers.ts";
import { FLYING_PITCH, JOINTS, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import { LAYERS, type Layer, Scene } from "./Scene.ts";
import { Skull } from "./Skull.ts";

export interface View {
  /** How far the kart is turned, in radians; 0 shows its tail, > 0 its left side. */
  readonly yaw: number;
  readonly headYaw: number;
  /** 0 to 1: the wheels are rolled on by one groove. */
  readonly spin?: number;
  /** Nose up and wheels hanging. */
  readonly flying?: boolean;
  readonly cheer?: boolean;
}

export const skullOf = ({ skull: [radiusX, radiusY] }: Racer, yaw: number) =>
  new Skull(radiusX, radiusY, yaw);

/** The wanted layers of a racer in one view; what lies below them is painted, too, for its shadows and contours. */
export function paintRacer<Wanted extends Layer>(
  racer: Racer,
  view: View,
  density: number,
  wanted: readonly Wanted[],
): Record<Wanted, Picture> {
  const { yaw, headYaw, spin = 0, cheer = false, flying = false } = view;
  const scene = new Scene(kartRig(yaw, flying ? FLYING_PITCH : 0), {
    spin,
    steer: yaw * 0.9,
    drop: flying ? 6 : 0,
  });
  racer.kart(scene);
  racer.body(scene, cheer);
  const hang = (layer: keyof typeof JOINTS, draw: ((brush: Brush) => void) | undefined) => {
    if (!draw) return;
    const [x, y, scale] = scene.rig.project(JOINTS[layer]);
    scene.add(layer, JOINTS[layer], (brush) => brush.at(x, y, 0, scale, () => draw(brush)));
  };
  hang("tail", racer.tail);
  hang("neck", racer.neck);
  const skull = skullOf(racer, headYaw);
  hang("head", (brush) => racer.head(brush, skull));
  return paintLayers(LAYERS, wanted, density, (brushes) => scene.paint(brushes));
}
