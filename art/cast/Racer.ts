import type { Brush } from "../paint/Brush.ts";
import type { Spot } from "../paint/maths.ts";
import type { Joint } from "../paint/shapes.ts";
import type { Paintwork } from "./parts.ts";
import type { Scene } from "./Scene.ts";
import type { Skull } from "./Skull.ts";

/** A driver and his kart. Everything but the body and the kart is painted around the joint on which it hangs. */
export interface Racer {
  readonly colours: Paintwork;
  /** Adds the kart's parts to the layers "nose" and "rear". */
  kart(scene: Scene): void;
  /** Adds body and arms. With `cheer`, the arms are up. */
  body(scene: Scene, cheer: boolean): void;
  /** Half the head's width and height. */
  readonly skull: readonly [radiusX: number, radiusY: number];
  head(brush: Brush, skull: Skull): void;
  /** Parts on the head that follow its movements a little late. */
  readonly ears: readonly Ear[];
  neck?(brush: Brush): void;
  /** A tail that swings as a whole. */
  tail?(brush: Brush): void;
  /** A scarf or a long tail that waves. It is painted to the left, and its joints begin at its root. */
  readonly ribbon?: Ribbon;
  /** The right one of two exhaust pipes, from which flames come during a boost. */
  readonly pipe?: Pipe;
  /** Where the head looks while the kart goes straight, in radians. */
  readonly gaze: number;
}

export interface Pipe {
  readonly mouth: Spot;
  /** The direction of its flame, in degrees outwards. 0 is down. */
  readonly aim: number;
}

interface Ear {
  readonly longitude: number;
  readonly latitude: number;
  /** How far it leans outwards, in degrees. */
  readonly turn?: number;
  paint(brush: Brush): void;
}

export interface Ribbon {
  readonly joints: readonly Joint[];
  readonly on: "neck" | "tail";
  paint(brush: Brush): void;
}
