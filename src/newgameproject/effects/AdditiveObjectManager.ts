import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PictureCopy } from "../../platform/graphics/PictureCopy.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";

const queue: Skeleton[] = [];
const picture = new PictureCopy();

/** Paints figures of light above everything else, all together. */
export const AdditiveObjectManager = {
  /** The figure is in this picture. */
  addSkeletonToDraw(skeleton: Skeleton): void {
    queue.push(skeleton);
  },
};

function paint({ cameraPoint }: PolygonMap, batch: Batch): void {
  if (queue.length === 0) return;
  picture.clear();
  for (let index = 0; index < queue.length; index++)
    GameSkeleton.drawSkeleton(picture.batch, queue[index]!, cameraPoint);
  picture.paintLightFirst(batch);
  while (queue.length > 0) queue.pop();
}

registerMapPart({ place: "effects", paint });
