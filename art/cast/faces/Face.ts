import type { Brush } from "../../paint/Brush.ts";
import type { Mood } from "./Mood.ts";

/** An ear or a crest. It grows at (x, y) and is painted around that place. */
interface Ear {
  readonly x: number;
  readonly y: number;
  paint(brush: Brush): void;
}

/**
 * A face from the front, about 230 units wide, with its middle at (0, 0). Its methods paint the layers that move on
 * their own, from back to front.
 */
export interface Face {
  ears(mood: Mood): readonly Ear[];
  skin(brush: Brush, mood: Mood): void;
  eyes(brush: Brush, mood: Mood): void;
  mouth(brush: Brush, mood: Mood): void;
  /** Cap, goggles, bow. */
  hat?(brush: Brush, mood: Mood): void;
}

export function paintFace(brush: Brush, face: Face, mood: Mood = {}): void {
  for (const { x, y, paint } of face.ears(mood)) brush.moved(x, y, () => paint(brush));
  face.skin(brush, mood);
  face.eyes(brush, mood);
  face.mouth(brush, mood);
  face.hat?.(brush, mood);
}
