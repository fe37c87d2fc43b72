import type { Brush } from "../paint/Brush.ts";
import type { Spot } from "../paint/maths.ts";
import type { Rig } from "../paint/Rig.ts";

/**
 * The parts of a kart and its driver that move on their own, from back to front. The front wheels belong to the nose,
 * the rear wheels to the rear.
 */
export const LAYERS = ["nose", "body", "rear", "tail", "neck", "head"] as const;
export type Layer = (typeof LAYERS)[number];

/** How the wheels are turned while a kart is painted. */
interface WheelPose {
  /** How far they have rolled on towards the next groove of the tread, from 0 to 1. */
  readonly spin: number;
  /** How far the front wheels are turned, in radians. */
  readonly steer: number;
  /** How far they hang down from their arches while the kart is in the air. */
  readonly drop: number;
}

/** Collects the parts of a kart and its driver, then paints each layer from far to near. */
export class Scene {
  private readonly parts: { layer: Layer; depth: number; draw: (brush: Brush) => void }[] = [];

  constructor(
    readonly rig: Rig,
    readonly wheels: WheelPose = { spin: 0, steer: 0, drop: 0 },
  ) {}

  /** Adds a part. `at` is its place in space, and `nearer` moves it in front of its neighbours. */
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

/** Paints all layers of a scene onto one picture. */
export const flatten = (scene: Scene, brush: Brush) =>
  scene.paint(new Map(LAYERS.map((layer) => [layer, brush])));
