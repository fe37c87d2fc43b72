import type { Brush } from "../paint/Brush.ts";
import type { Spot } from "../paint/maths.ts";
import type { Rig } from "../paint/Rig.ts";

/** What of a racer moves on its own, from back to front: the nose carries the front wheels, the rear its own. */
export const LAYERS = ["nose", "body", "rear", "tail", "neck", "head"] as const;
export type Layer = (typeof LAYERS)[number];

/** How the wheels stand while a kart is painted. */
interface WheelPose {
  /** 0 to 1: rolled on by one groove of the tread. */
  readonly spin: number;
  /** How far the front wheels are turned, in radians. */
  readonly steer: number;
  /** How far the wheels hang down from their arches: in the air. */
  readonly drop: number;
}

/** Collects the parts of a kart and its driver, then paints each layer from far to near. */
export class Scene {
  private readonly parts: { layer: Layer; depth: number; draw: (brush: Brush) => void }[] = [];

  constructor(
    readonly rig: Rig,
    readonly wheels: WheelPose = { spin: 0, steer: 0, drop: 0 },
  ) {}

  /** `at` is where the part stands in space, `nearer` moves it towards us among its neighbours. */
  add(layer: Layer, at: Spot, draw: (brush: Brush) => void, nearer = 0): void {
    this.parts.push({ layer, depth: this.rig.turn(at)[2] - nearer, draw });
  }

  paint(brushes: ReadonlyMap<string, Brush>): void {
    const inOrder = [...this.parts].sort(
      (a, b) => LAYERS.indexOf(a.layer) - LAYERS.indexOf(b.layer) || b.depth - a.depth,
    );
    for (const { layer, draw } of inOrder) {
      const brush = brushes.get(layer);
      if (brush) draw(brush);
    }
  }
}

/** Paints a scene whose layers all lie on one picture. */
export const flatten = (scene: Scene, brush: Brush) =>
  scene.paint(new Map(LAYERS.map((layer) => [layer, brush])));
