import type { Brush } from "../paint/Brush.ts";
import { type SpriteFrame, sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";
import type { Act } from "./stage.ts";

/**
 * Effects are described in pixels of the screen beside the player's kart. Their skeleton is twice as large, because the
 * game draws it at half its size.
 */
export const UNIT = 2;

interface Look {
  readonly height?: number;
  /** How many stored pixels one pixel of the screen takes. */
  readonly density?: number;
  /** A palette of its own, for soft light that looks grainy in the colours that all effects share. */
  readonly palette?: string;
  /** Things get the contour of all sprites. Light and smoke get none. */
  readonly finish?: SpriteFrame["finish"];
}

/** A picture whose anchor is its middle. */
export function effect(width: number, paint: (brush: Brush) => void, look: Look = {}): Picture {
  const { height = width, density = 1.6, finish = null, ...colours } = look;
  return sprite(
    { width: width * UNIT, height: height * UNIT, unit: UNIT, density: density / UNIT, finish, ...colours },
    paint,
  );
}

/**
 * What a file of effects exports: its pictures, which all effects may use, and its effects by their names in the game.
 */
export interface Show {
  readonly wardrobe: Readonly<Record<string, Picture>>;
  readonly acts: Readonly<Record<string, Act>>;
}
