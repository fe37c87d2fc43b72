import { Brush, type Painting } from "../paint/Brush.ts";
import { finish } from "../paint/finish.ts";
import { clamp, rad } from "../paint/maths.ts";
import { paintLayers, SHEET } from "./layers.ts";
import { FLYING_PITCH, JOINTS, kartRig } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import { LAYERS, type Layer, Scene } from "./Scene.ts";
import { Skull } from "./Skull.ts";

export interface View {
  /** How far the kart is turned, in radians. 0 shows its tail, above 0 its left side as well. */
  readonly yaw: number;
  readonly headYaw: number;
  /** How far the wheels have rolled on towards the next groove, from 0 to 1. */
  readonly spin?: number;
  /** True if the nose is up and the wheels hang down. */
  readonly flying?: boolean;
  readonly cheer?: boolean;
}

export const skullOf = ({ skull: [radiusX, radiusY] }: Racer, yaw: number) =>
  new Skull(radiusX, radiusY, yaw);

function buildScene(racer: Racer, view: View): Scene {
  const { yaw, headYaw, spin = 0, cheer = false, flying = false } = view;
  const scene = new Scene(kartRig(yaw, flying ? FLYING_PITCH : 0), {
    spin,
    steer: clamp(yaw * 0.9, -0.5, 0.5),
    drop: flying ? 6 : 0,
  });
  racer.kart(scene);
  racer.body(scene, cheer);
  const skull = skullOf(racer, headYaw);
  hang(scene, "tail", racer.tail);
  hang(scene, "neck", racer.neck, 90);
  hang(scene, "head", (brush) => racer.head(brush, skull), 200);
  return scene;
}

/** Adds a part that is painted around a joint. */
function hang(scene: Scene, layer: Layer, draw: ((brush: Brush) => void) | undefined, nearer = 0): void {
  if (!draw) return;
  const [x, y, scale] = scene.rig.project(JOINTS[layer]);
  scene.add(layer, JOINTS[layer], (brush) => brush.at(x, y, 0, scale, () => draw(brush)), nearer);
}

/**
 * Paints the wanted layers of a racer in one view. The layers below them are painted, too, for the shadows on them and
 * for the contour.
 */
export function paintRacer<Wanted extends Layer>(
  racer: Racer,
  view: View,
  density: number,
  wanted: readonly Wanted[],
): Record<Wanted, Painting> {
  const scene = buildScene(racer, view);
  // A cheering driver rises out of the seat, so the layers above cast no shadow on his body.
  const unshaded = view.cheer ? ["tail", "body"] : ["tail"];
  return paintLayers(LAYERS, wanted, density, (brushes) => scene.paint(brushes), unshaded);
}

/** Paints the whole racer from behind onto one picture. The driver looks `headYaw` to the right. */
export function paintWaiting(racer: Racer, headYaw: number, density: number): Painting {
  const scene = buildScene(racer, { yaw: 0, headYaw });
  const skull = skullOf(racer, headYaw);
  const { ribbon } = racer;
  if (ribbon) hang(scene, ribbon.on, ribbon.paint, 91);
  hang(
    scene,
    "head",
    (brush) => {
      for (const { longitude, latitude, turn = 0, paint: paintEar } of racer.ears) {
        const [x, y] = skull.at(longitude, latitude, 0.93);
        brush.at(x, y, rad(turn), 1, () => paintEar(brush));
      }
    },
    199,
  );
  const brush = new Brush(SHEET.width, SHEET.height, density, SHEET.originX, SHEET.originY);
  scene.paint(new Map(LAYERS.map((layer) => [layer, brush])));
  return finish(brush, { fall: 0.1 });
}
