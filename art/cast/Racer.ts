import type { Brush } from "../paint/Brush.ts";
import type { Spot } from "../paint/maths.ts";
import type { Joint } from "../paint/shapes.ts";
import type { Paintwork } from "./parts.ts";
import type { Scene } from "./Scene.ts";
import type { Skull } from "./Skull.ts";

/** A driver and his kart. Everything but body and kart is painted round the joint on which it hangs. */
export interface Racer {
  readonly colours: Paintwork;
  /** Adds the kart's parts to the layers "nose" and "rear". */
  kart(scene: Scene): void;
  /** Adds body and arms; with `cheer` the arms are up. */
  body(scene: Scene, cheer: boolean): void;
  /** Half the head's width and height. */
  readonly skull: readonly [radiusX: number, radiusY: number];
  head(brush: Brush, skull: Skull): void;
  /** What stands on the head and follows it late. Longitude, latitude: where it grows. */
  readonly ears: readonly Ear[];
  neck?(brush: Brush): void;
  /** A tail that swings as a whole. */
  tail?(brush: Brush): void;
  /** Scarf or long tail, painted to the left, that waves: its joints from the root on. */
  readonly ribbon?: Ribbon;
  /** The right one of two exhaust pipes, on karts that can boost. */
  readonly pipe?: Pipe;
  /** Where the head looks while the kart goes straight. */
  readonly gaze: number;
}

export interface Pipe {
  readonly mouth: Spot;
  /** Degrees by which its flame points outwards; 0 is down. */
  readonly aim: number;
}

interface Ear {
  readonly longitude: number;
  readonly latitude: number;
  /** Degrees it leans outwards. */
  readonly turn?: number;
  paint(brush: Brush): void;
}

export interface Ribbon {
  readonly joints: readonly Joint[];
  readonly on: "neck" | "tail";
  paint(brush: Brush): void;
}
