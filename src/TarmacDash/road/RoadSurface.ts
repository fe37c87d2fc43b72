import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { drawGround, paintHaze } from "./RoadGround.ts";
import { quads } from "./RoadQuads.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { countVisibleSegments, type ScreenLine, slices } from "./RoadSlices.ts";

/** Segments from the player's kart to where the road's calm texture begins. */
const FAR_TEXTURE_DISTANCE = 10;
/** The shoulders reach a little under the road. */
const SHOULDER_EDGE = 0.98;

/** Lies between two edges, in half-widths from the middle of the road, which show these places of its texture. */
interface Strip {
  inner: number;
  outer: number;
  innerU: number;
  outerU: number;
}

const ROAD: Strip = { inner: -1, outer: 1, innerU: 0, outerU: 1 };
/** The one beside the road that is being drawn. */
const strip: Strip = { ...ROAD };

/** Draws everything that lies flat: the ground, the road, and the haze over its far end. */
export function paintRoadSurface(batch: Batch, base: RoadSegment, player: RoadSegment | null): void {
  const count = countVisibleSegments(base);
  adoptGroundColours(base);
  drawGround(batch, count);
  batch.setShader("projective");
  drawMergeStripPass(batch, count);
  drawGroundTilePass(batch, count);
  drawRoadSurfacePass(batch, count, base, player);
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

/** The shoulders. The right one is the mirror image of the left. */
function drawMergeStripPass(batch: Batch, count: number) {
  const { mergeTexture, groundTileScale } = RoadSegmentManager.getInstance();
  if (!mergeTexture) return;
  strip.inner = SHOULDER_EDGE;
  strip.outer = 1 + groundTileScale;
  strip.innerU = 1;
  strip.outerU = 0;
  drawSideQuads(batch, mergeTexture, count);
}

/** The tiles repeat outwards; the first one ends at the edge of the road, under the shoulder if there is one. */
function drawGroundTilePass(batch: Batch, count: number) {
  const { groundTexture, mergeTexture, groundTileCount, groundTileScale } = RoadSegmentManager.getInstance();
  if (!groundTexture) return;
  strip.inner = mergeTexture ? 1 + groundTileScale : SHOULDER_EDGE;
  strip.outer = 1 + groundTileCount * groundTileScale;
  strip.innerU = 1 + (1 - strip.inner) / groundTileScale;
  strip.outerU = 1 - groundTileCount;
  drawSideQuads(batch, groundTexture, count);
}

/** Mirrors the strip to the left of the road, and back to the right. */
function drawSideQuads(batch: Batch, image: Bitmap, count: number) {
  for (let side = 0; side < 2; side++) {
    strip.inner = -strip.inner;
    strip.outer = -strip.outer;
    paintStrip(batch, image, strip, 0, count);
  }
}

function drawRoadSurfacePass(batch: Batch, count: number, base: RoadSegment, player: RoadSegment | null) {
  const { roadTexture, farRoadTexture } = RoadSegmentManager.getInstance();
  if (!roadTexture) return;
  const farStart = farRoadTexture ? findFarRoad(count, base, player) : count;
  paintStrip(batch, roadTexture, ROAD, 0, farStart);
  if (farRoadTexture) paintStrip(batch, farRoadTexture, ROAD, farStart, count);
}

/** The first slice so far ahead of the player that fine lines would flicker. */
function findFarRoad(count: number, base: RoadSegment, player: RoadSegment | null): number {
  const last = (player ? RoadSegmentManager.countBetween(base, player) : 0) + FAR_TEXTURE_DISTANCE;
  let index = 0;
  while (index < count && slices[index]!.ahead <= last) index++;
  return index;
}

/** Along the slices from one up to another. */
function paintStrip(batch: Batch, image: Bitmap, across: Strip, start: number, end: number) {
  if (!image.texture) return;
  for (let index = start; index < end; index++) {
    const { near, far } = slices[index]!;
    addCorner(near, across, true);
    addCorner(near, across, false);
    addCorner(far, across, false);
    addCorner(far, across, true);
  }
  quads.draw(batch, image.texture);
}

function addCorner(line: ScreenLine, across: Strip, isInner: boolean) {
  const { vertices, length } = quads;
  vertices[length] = line.x + (isInner ? across.inner : across.outer) * line.width;
  vertices[length + 1] = line.y;
  vertices[length + 2] = (isInner ? across.innerU : across.outerU) * line.width;
  vertices[length + 3] = line.depthV;
  vertices[length + 4] = line.width;
  quads.length = length + PROJECTIVE_VERTEX_FLOATS;
}
