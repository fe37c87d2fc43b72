import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import type { Selectable } from "./Selectable.ts";

/** How much a step to the side counts, where two elements are about as near. */
const SIDE_WEIGHT = 0.25;

/**
 * How far the arrow key leads from one element straight to the other: infinitely, if it doesn't. Keys in menus are of
 * very different sizes, so that the middle of a broad one can lie far to the side though it's the next in the row.
 */
export function measureWayAhead(from: Selectable, to: Selectable, key: number): number {
  const dx = to.getCenterX() - from.getCenterX();
  const dy = to.getCenterY() - from.getCenterY();
  const width = { from: from.getSelectableWidth(), to: to.getSelectableWidth() };
  const height = { from: from.getSelectableHeight(), to: to.getSelectableHeight() };
  if (key === GameKey.RIGHT) return measure(dx, width, dy, height);
  if (key === GameKey.LEFT) return measure(-dx, width, dy, height);
  if (key === GameKey.DOWN) return measure(dy, height, dx, width);
  return key === GameKey.UP ? measure(-dy, height, dx, width) : Number.POSITIVE_INFINITY;
}

interface Sizes {
  readonly from: number;
  readonly to: number;
}

function measure(ahead: number, lengths: Sizes, aside: number, breadths: Sizes): number {
  const isInRow = Math.abs(aside) < (breadths.from + breadths.to) / 2;
  if (!isInRow || ahead <= lengths.from / 2) return Number.POSITIVE_INFINITY;
  return Math.max(0, ahead - (lengths.from + lengths.to) / 2) + SIDE_WEIGHT * Math.abs(aside);
}
