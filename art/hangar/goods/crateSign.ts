import { sprite } from "../../paint/picture.ts";
import type { Picture } from "../../workshop.ts";
import { type Kind, toyCrate } from "./toyCrate.ts";

/** A small crate to use among letters, whose capitals have the given height. */
export function crateSign(kind: Kind, capitals: number): Picture {
  const size = capitals / 44;
  const frame = {
    width: 84 * size,
    height: 66 * size,
    anchor: [42 * size, 54 * size],
    finish: null,
  } as const;
  return sprite(frame, (brush) => toyCrate(brush, kind, 0, 4 * size, 0.29 * size));
}
