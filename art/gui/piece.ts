import type { Brush } from "../paint/Brush.ts";
import { type SpriteFrame, sprite } from "../paint/picture.ts";
import { SHARP } from "./screen.ts";

interface PieceLook extends Pick<SpriteFrame, "anchor" | "palette"> {
  /** Stored pixels for each pixel of the screen. */
  readonly density?: number;
  /** The scale at which the game draws the whole skeleton, unless it hangs on a bone that makes up for it. */
  readonly drawnAt?: number;
}

/** A part of a panel. It is painted around its middle, at its size on the screen. */
export function piece(
  width: number,
  height: number,
  draw: (brush: Brush) => void,
  { anchor = [width / 2, height / 2], palette, density = SHARP, drawnAt = 1 }: PieceLook = {},
) {
  const unit = 1 / drawnAt;
  const frame = {
    width: width * unit,
    height: height * unit,
    anchor: [anchor[0] * unit, anchor[1] * unit] as const,
  };
  return sprite(
    { ...frame, unit, density: density * drawnAt, finish: null, ...(palette && { palette }) },
    draw,
  );
}

/** The area in which such a part can be touched. */
export const area = (width: number, height: number) =>
  [-width / 2, -height / 2, width / 2, height / 2] as const;
