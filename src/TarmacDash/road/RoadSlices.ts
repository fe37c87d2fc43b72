import { Utility } from "../../gamemanager/Utility.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import type { RoadSegmentEdge } from "./RoadSegmentEdge.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";

/** The road is drawn down to this line, a little below the screen, because the camera rolls in bends. */
const LOWEST_LINE = 832;

/** A line across the road on the screen. */
export class ScreenLine {
  x = 0;
  y = 0;
  /** Half the width of the road. */
  width = 0;
  /** The place along the texture times the width. Unlike the place alone, it changes evenly on the screen. */
  depthV = 0;

  set(edge: RoadSegmentEdge): void {
    this.x = edge.screenX;
    this.y = edge.screenY;
    this.width = edge.screenWidth;
    this.depthV = edge.textureV * edge.screenWidth;
  }

  /** Moves this line towards another one, up to the crest that hides a part of the segment. */
  moveTowards(other: ScreenLine, { clipY: y }: RoadSegment): void {
    const t = (this.y - y) / (this.y - other.y);
    this.x = Utility.lerp(this.x, other.x, t);
    this.width = Utility.lerp(this.width, other.width, t);
    this.depthV = Utility.lerp(this.depthV, other.depthV, t);
    this.y = y;
  }
}

/** The part of a segment that no nearer hill hides. */
export class RoadSlice {
  readonly near = new ScreenLine();
  readonly far = new ScreenLine();
  segment: RoadSegment | null = null;
  /** How many segments the slice is ahead of the camera. */
  ahead = 0;
}

/**
 * The slices from the last call of `countVisibleSegments`, the nearest first. The number that it returned says how many
 * of them are valid.
 */
export const slices: readonly RoadSlice[] = Array.from(
  { length: TarmacDashMap.drawDistance },
  () => new RoadSlice(),
);

/**
 * Finds the visible parts of the road ahead of the camera's segment, and returns the number of slices. It also sets
 * `clipY` of each segment, the line below which a nearer hill hides everything on the segment.
 */
export function countVisibleSegments(base: RoadSegment): number {
  const { segments } = RoadSegmentManager.getInstance();
  const reach = Math.min(TarmacDashMap.drawDistance, segments.length);
  let hiddenFrom = LOWEST_LINE;
  let count = 0;
  for (let ahead = 0; ahead < reach; ahead++) {
    const segment = RoadSegmentManager.segmentAhead(base, ahead);
    const { near, far } = segment;
    segment.clipY = hiddenFrom;
    const isBehindCamera = near.cameraZ <= TarmacDashMap.cameraDepth;
    if (isBehindCamera || far.screenY >= hiddenFrom || far.screenY >= near.screenY) continue;
    const slice = slices[count++]!;
    slice.segment = segment;
    slice.ahead = ahead;
    slice.near.set(near);
    slice.far.set(far);
    if (near.screenY > hiddenFrom) slice.near.moveTowards(slice.far, segment);
    hiddenFrom = far.screenY;
  }
  return count;
}
