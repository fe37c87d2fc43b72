import { BoundingBoxAttachment } from "../../skeletal/attachments/BoundingBoxAttachment.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";

/** The box with which a shot hits if its figure has no other. */
const COMMON_BOX = "boundingbox";

/** The size of a shot around its middle, before it is scaled and turned. */
export interface HitArea {
  width: number;
  height: number;
  isCommon: boolean;
}

const corners = new Float32Array(64);

/** Measures the box that a figure shows now. The figure has to look to the left. */
export function measureHitArea({ slots, bones }: Skeleton, into: HitArea): void {
  for (const slot of slots) {
    const { attachment } = slot;
    if (!(attachment instanceof BoundingBoxAttachment)) continue;
    attachment.computeAllWorldVertices(slot, corners);
    const [middleX, middleY] = [bones[0]?.worldX ?? 0, bones[0]?.worldY ?? 0];
    into.width = 0;
    into.height = 0;
    for (let at = 0; at < attachment.worldVerticesLength; at += 2) {
      into.width = Math.max(into.width, 2 * Math.abs(corners[at]! - middleX));
      into.height = Math.max(into.height, 2 * Math.abs(corners[at + 1]! - middleY));
    }
    into.isCommon = attachment.name === COMMON_BOX;
  }
}
