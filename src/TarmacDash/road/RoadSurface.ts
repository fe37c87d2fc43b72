import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { drawGround, paintHaze } from "./RoadGround.ts";
import { quads } from "./RoadQuads.ts";
import type { RoadSegment } from "./RoadSegment.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { countVisibleSegments, type ScreenLine, slices } from "./RoadSlices.ts";

/** How many segments ahead of the player's kart the road's plain texture begins. */
const FAR_TEXTURE_DISTANCE = 10;
/** The shoulders reach a little under the road. In half-widths from its middle. */
const SHOULDER_EDGE = 0.98;

/**
 * A strip along the road. `inner` and `outer` are its edges, in half-widths from the middle of the road; the other two
 * are their places in the texture.
 */
interface Strip {
  inner: number;
  outer: number;
  innerU: number;
  outerU: number;
}

const ROAD: Strip = { inner: -1, outer: 1, innerU: 0, outerU: 1 };
/** The strip beside the road that is being drawn. */
const strip: Strip = { ...ROAD };

/** Draws everything flat: the ground, the road, and the haze over its far end. */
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

/** Takes over the ground colours of the camera's segment. Segments without colours keep the last ones. */
function adoptGroundColours(base: RoadSegment) {
  const manager = RoadSegmentManager.getInstance();
  manager.groundLightLeft = base.groundLightLeft ?? manager.groundLightLeft;
  manager.groundDarkLeft = base.groundDarkLeft ?? manager.groundDarkLeft;
  manager.groundLightRight = base.groundLightRight ?? manager.groundLightRight;
  manager.groundDarkRight = base.groundDarkRight ?? manager.groundDarkRight;
}

/** Draws the shoulders. The right one is a mirror image of the left one. */
function drawMergeStripPass(batch: Batch, count: number) {
  const { mergeTexture, groundTileScale } = RoadSegmentManager.getInstance();
  if (!mergeTexture) return;
  strip.inner = SHOULDER_EDGE;
  strip.outer = 1 + groundTileScale;
  strip.innerU = 1;
  strip.outerU = 0;
  drawSideQuads(batch, mergeTexture, count);
}

/**
 * Draws the ground tiles, which repeat outwards. The first one begins at the edge of the road, or of the shoulder if
 * there is one.
 */
function drawGroundTilePass(batch: Batch, count: number) {
  const { groundTexture, mergeTexture, groundTileCount, groundTileScale } = RoadSegmentManager.getInstance();
  if (!groundTexture) return;
  strip.inner = mergeTexture ? 1 + groundTileScale : SHOULDER_EDGE;
  strip.outer = 1 + groundTileCount * groundTileScale;
  strip.innerU = 1 + (1 - strip.inner) / groundTileScale;
  strip.outerU = 1 - groundTileCount;
  drawSideQuads(batch, groundTexture, count);
}

/** Draws the strip on both sides of the road. */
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

/** Returns the first slice that is so far ahead of the player that fine lines would flicker. */
function findFarRoad(count: number, base: RoadSegment, player: RoadSegment | null): number {
  const last = (player ? RoadSegmentManager.countBetween(base, player) : 0) + FAR_TEXTURE_DISTANCE;
  let index = 0;
  while (index < count && slices[index]!.ahead <= last) index++;
  return index;
}

/** Draws a strip along the slices from `start` up to, but without, `end`. */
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
