import type { Brush } from "../paint/Brush.ts";
import { type SpriteFrame, sprite } from "../paint/picture.ts";
import type { Picture } from "../workshop.ts";
import type { Act } from "./stage.ts";

/** Effects are described in pixels of the screen beside the player's kart; the game halves their skeleton. */
export const UNIT = 2;

interface Look {
  readonly height?: number;
  /** Stored pixels a pixel of the screen. */
  readonly density?: number;
  /** Where soft light would get grainy in the colours that all effects share. */
  readonly palette?: string;
  /** Things get the contour of all sprites, light and smoke don't. */
  readonly finish?: SpriteFrame["finish"];
}

/** A picture round the middle of its room. */
export function effect(width: number, paint: (brush: Brush) => void, look: Look = {}): Picture {
  const { height = width, density = 1.6, finish = null, ...colours } = look;
  return sprite(
    { width: width * UNIT, height: height * UNIT, unit: UNIT, density: density / UNIT, finish, ...colours },
    paint,
  );
}

/** What a file of effects brings: pictures that all effects may use, and the effects by the game's names. */
export interface Show {
  readonly wardrobe: Readonly<Record<string, Picture>>;
  readonly acts: Readonly<Record<string, Act>>;
}
