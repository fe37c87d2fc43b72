import type { Sprite } from "./Sprite.ts";
import type { Texture } from "./Texture.ts";

/** An image, with as much of it as drawing needs. */
export interface Picture {
  readonly path: string;
  /** Null while the image is loading. Nothing is drawn then. */
  readonly texture: Texture | null;
  readonly sprite: Sprite | null;
  readonly width: number;
  readonly height: number;
}

/** A place on the screen or in the world. */
export interface Position {
  x: number;
  y: number;
}

/** Channels from 0 to 255. */
export interface DrawingColor {
  readonly r: number;
  readonly g: number;
  readonly b: number;
  readonly a: number;
}
