import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import type { Bitmap } from "../platform/graphics/Bitmap.ts";
import { paintGround, paintHaze } from "./RoadGround.ts";
import { quads } from "./RoadQuads.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { findSlices, type RoadSlice, type ScreenLine, slices } from "./RoadSlices.ts";

/** Segments from the player's kart to where the road's calm texture begins. */
const FAR_TEXTURE_DISTANCE = 10;
/** The shoulders reach a little under the road. */
const SHOULDER_EDGE = 0.98;

/** Draws everything that lies flat: the ground, the road, and the haze over its far end. */
export function paintRoadSurface(batch: Batch, base: RoadSegment, player: RoadSegment | null): void {
  const count = findSlices(base);
  adoptGroundColours(base);
  paintGround(batch, count);
  batch.setShader("projective");
  paintSides(batch, count);
  paintRoad(batch, count, base, player);
  batch.setShader("default");
  paintHaze(batch, count);
}

/** The colours of a stretch of road hold until the camera reaches one that brings others. */
function adoptGroundColours(base: RoadSegment) {
  const manager = RoadSegmentManager.getInstance();
  manager.groundLightLeft = base.groundLightLeft ?? manager.groundLightLeft;
  manager.groundDarkLeft = base.groundDarkLeft ?? manager.groundDarkLeft;
  manager.groundLightRight = base.groundLightRight ?? manager.groundLightRight;
  manager.groundDarkRight = base.groundDarkRight ?? manager.groundDarkRight;
}

/** The shoulders, and tiles of ground outside of them; both are mirrored on the other side of the road. */
function paintSides(batch: Batch, count: number) {
  const { groundTexture, mergeTexture, groundTileCount, groundTileScale } = RoadSegmentManager.getInstance();
  const shoulderEnd = 1 + groundTileScale;
  if (mergeTexture) {
    paintStrip(batch, mergeTexture, 0, count, -shoulderEnd, -SHOULDER_EDGE, 0, 1);
    paintStrip(batch, mergeTexture, 0, count, SHOULDER_EDGE, shoulderEnd, 1, 0);
  }
  if (groundTexture) {
    const start = mergeTexture ? shoulderEnd : SHOULDER_EDGE;
    const end = 1 + groundTileCount * groundTileScale;
    // The tiles repeat outwards; the first one ends at the edge of the road.
    const startU = 1 + (1 - start) / groundTileScale;
    const endU = 1 - groundTileCount;
    paintStrip(batch, groundTexture, 0, count, -end, -start, endU, startU);
    paintStrip(batch, groundTexture, 0, count, start, end, startU, endU);
  }
}

function paintRoad(batch: Batch, count: number, base: RoadSegment, player: RoadSegment | null) {
  const { roadTexture, farRoadTexture } = RoadSegmentManager.getInstance();
  if (!roadTexture) return;
  const farStart = farRoadTexture ? findFarRoad(count, base, player) : count;
  paintStrip(batch, roadTexture, 0, farStart, -1, 1, 0, 1);
  if (farRoadTexture) paintStrip(batch, farRoadTexture, farStart, count, -1, 1, 0, 1);
}

/** The first slice so far ahead of the player that fine lines would flicker. */
function findFarRoad(count: number, base: RoadSegment, player: RoadSegment | null): number {
  const last = (player ? RoadSegmentManager.countBetween(base, player) : 0) + FAR_TEXTURE_DISTANCE;
  let index = 0;
  while (index < count && (slices[index] as RoadSlice).ahead <= last) index++;
  return index;
}

/** A strip along some of the slices. It lies between two offsets, in road half-widths from the middle of the road. */
function paintStrip(
  batch: Batch,
  image: Bitmap,
  start: number,
  end: number,
  left: number,
  right: number,
  leftU: number,
  rightU: number,
) {
  if (!image.texture) return;
  for (let index = start; index < end; index++) {
    const { near, far } = slices[index] as RoadSlice;
    addCorner(near, left, leftU);
    addCorner(near, right, rightU);
    addCorner(far, right, rightU);
    addCorner(far, left, leftU);
  }
  quads.draw(batch, image.texture);
}

function addCorner(line: ScreenLine, offset: number, u: number) {
  const { vertices, length } = quads;
  vertices[length] = line.x + offset * line.width;
  vertices[length + 1] = line.y;
  vertices[length + 2] = u * line.width;
  vertices[length + 3] = line.depthV;
  vertices[length + 4] = line.width;
  quads.length = length + PROJECTIVE_VERTEX_FLOATS;
}
