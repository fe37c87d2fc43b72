import { Brush, type Painting } from "../paint/Brush.ts";
import { finish } from "../paint/finish.ts";
import { clamp, rad } from "../paint/maths.ts";
import { paintLayers, SHEET } from "./layers.ts";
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

/** Adds what is painted round a joint. */
function hang(scene: Scene, layer: Layer, draw: ((brush: Brush) => void) | undefined, nearer = 0): void {
  if (!draw) return;
  const [x, y, scale] = scene.rig.project(JOINTS[layer]);
  scene.add(layer, JOINTS[layer], (brush) => brush.at(x, y, 0, scale, () => draw(brush)), nearer);
}

/** The wanted layers of a racer in one view; what lies below them is painted, too, for its shadows and contours. */
export function paintRacer<Wanted extends Layer>(
  racer: Racer,
  view: View,
  density: number,
  wanted: readonly Wanted[],
): Record<Wanted, Painting> {
  const scene = buildScene(racer, view);
  // A driver who cheers rises out of the seat's shade.
  const unshaded = view.cheer ? ["tail", "body"] : ["tail"];
  return paintLayers(LAYERS, wanted, density, (brushes) => scene.paint(brushes), unshaded);
}

/** Everything on one picture, from behind; the driver looks `headYaw` to the right. */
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
