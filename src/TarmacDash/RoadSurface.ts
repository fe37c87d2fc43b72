import { ColorRGBA } from "../gamemanager/ColorRGBA.ts";
import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { packColor } from "../platform/graphics/PackedColor.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { RoadSegment } from "./RoadSegment.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { findSlices, type RoadSlice, type ScreenLine } from "./RoadSlices.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** The camera rolls with the bends, so a little more than the screen is covered. */
const GROUND_LEFT = -62.8;
const GROUND_RIGHT = 1342.8;
/** Segments from the player's kart to where the road's calm texture begins. */
const FAR_TEXTURE_DISTANCE = 10;
/** The shoulders reach a little under the road. */
const SHOULDER_EDGE = 0.98;
/** Segments from the camera to where the haze begins, and its strength where the road ends. */
const HAZE_START = 8;
const MOST_HAZE = 0.9;

const Side = { LEFT: 0, RIGHT: 1, BOTH: 2 } as const;
type Side = (typeof Side)[keyof typeof Side];

const QUAD_FLOATS = 4 * PROJECTIVE_VERTEX_FLOATS;
const QUAD_INDICES = [0, 1, 2, 2, 3, 0];
const MOST_QUADS = 2 * TarmacDashMap.drawDistance;

const vertices = new Float32Array(MOST_QUADS * QUAD_FLOATS);
let vertexFloats = 0;
const triangles = Uint16Array.from({ length: MOST_QUADS * QUAD_INDICES.length }, (_, index) => {
  return Math.trunc(index / QUAD_INDICES.length) * 4 + (QUAD_INDICES[index % QUAD_INDICES.length] ?? 0);
});

/** Draws the ground, the road and the haze over its far end. */
export function paintRoadSurface(batch: Batch, base: RoadSegment, player: RoadSegment | null): void {
  const slices = findSlices(base);
  adoptGroundColours(base);
  paintGround(batch, slices);
  const { roadTexture, farRoadTexture, groundTexture, mergeTexture, groundTileCount, groundTileScale } =
    RoadSegmentManager.getInstance();
  const shoulderEnd = 1 + groundTileScale;
  const groundStart = mergeTexture ? shoulderEnd : SHOULDER_EDGE;
  const groundEnd = 1 + groundTileCount * groundTileScale;
  batch.setShader("projective");
  if (mergeTexture) paintSides(batch, mergeTexture, slices, SHOULDER_EDGE, shoulderEnd, 1, 0);
  if (groundTexture) {
    // The tiles repeat outwards; the first one ends at the edge of the road.
    const startU = 1 + (1 - groundStart) / groundTileScale;
    paintSides(batch, groundTexture, slices, groundStart, groundEnd, startU, 1 - groundTileCount);
  }
  if (roadTexture) {
    const farStart = farRoadTexture ? findFarRoad(slices, base, player) : slices.length;
    paintStrip(batch, roadTexture, slices, -1, 1, 0, 1, 0, farStart);
    if (farRoadTexture) paintStrip(batch, farRoadTexture, slices, -1, 1, 0, 1, farStart);
  }
  batch.setShader("default");
  paintHaze(batch, slices);
}

/** The first slice so far ahead of the player that fine lines would flicker. */
function findFarRoad(slices: readonly RoadSlice[], base: RoadSegment, player: RoadSegment | null): number {
  const last = (player ? RoadSegmentManager.countBetween(base, player) : 0) + FAR_TEXTURE_DISTANCE;
  let index = 0;
  while (index < slices.length && (slices[index] as RoadSlice).ahead <= last) index++;
  return index;
}

/** The colours of a stretch of road hold until the camera reaches one that brings others. */
function adoptGroundColours(base: RoadSegment) {
  const manager = RoadSegmentManager;
  manager.groundLightLeft = base.groundLightLeft ?? manager.groundLightLeft;
  manager.groundDarkLeft = base.groundDarkLeft ?? manager.groundDarkLeft;
  manager.groundLightRight = base.groundLightRight ?? manager.groundLightRight;
  manager.groundDarkRight = base.groundDarkRight ?? manager.groundDarkRight;
}

const hasSides = () => RoadSegmentManager.groundLightRight !== ColorRGBA.BLACK;

function paintGround(batch: Batch, slices: readonly RoadSlice[]) {
  const { groundDark, groundLight, groundDarkLeft, groundLightLeft, groundDarkRight, groundLightRight } =
    RoadSegmentManager;
  if (hasSides()) {
    paintBands(batch, slices, Side.LEFT, groundDarkLeft, groundLightLeft);
    paintBands(batch, slices, Side.RIGHT, groundDarkRight, groundLightRight);
  } else {
    paintBands(batch, slices, Side.BOTH, groundDark, groundLight);
  }
}

/** Plain ground from the middle of the road to the edge of the screen, dark close by and light far away. */
function paintBands(
  batch: Batch,
  slices: readonly RoadSlice[],
  side: Side,
  dark: ColorRGBA,
  light: ColorRGBA,
) {
  const pixel = Bitmap.pixelBitmap?.sprite;
  if (!pixel) return;
  const { u, v } = pixel;
  const fraction = RoadSegment.fractionInSegment(TarmacDashMap.position, RoadSegment.segmentLength);
  for (let index = 0; index < slices.length; index++) {
    const { near, far, segment, ahead } = slices[index] as RoadSlice;
    const own = side === Side.LEFT ? segment?.groundLightLeft : segment?.groundLightRight;
    const alpha = side === Side.BOTH ? null : (own ?? light).a;
    const nearColour = mixColours(dark, light, alpha, (ahead - fraction) / slices.length);
    const farColour = mixColours(dark, light, alpha, (ahead + 1 - fraction) / slices.length);
    addVertex(side === Side.RIGHT ? near.x : GROUND_LEFT, near.y, nearColour, u, v);
    addVertex(side === Side.LEFT ? near.x : GROUND_RIGHT, near.y, nearColour, u, v);
    addVertex(side === Side.LEFT ? far.x : GROUND_RIGHT, far.y, farColour, u, v);
    addVertex(side === Side.RIGHT ? far.x : GROUND_LEFT, far.y, farColour, u, v);
  }
  drawQuads(batch, pixel.texture);
}

/** The far end of the road melts into the ground colours under the horizon. */
function paintHaze(batch: Batch, slices: readonly RoadSlice[]) {
  const pixel = Bitmap.pixelBitmap?.sprite;
  if (!pixel) return;
  const { u, v } = pixel;
  const { groundLight, groundLightLeft, groundLightRight } = RoadSegmentManager;
  const left = hasSides() ? groundLightLeft : groundLight;
  const right = hasSides() ? groundLightRight : groundLight;
  for (let index = 0; index < slices.length; index++) {
    const { near, far, segment } = slices[index] as RoadSlice;
    if (!segment || segment.far.cameraZ < HAZE_START * RoadSegment.segmentLength) continue;
    const nearHaze = hazeAt(segment.near.cameraZ);
    const farHaze = hazeAt(segment.far.cameraZ);
    addVertex(GROUND_LEFT, near.y, mixColours(left, right, nearHaze, 0), u, v);
    addVertex(near.x, near.y, mixColours(left, right, nearHaze, 0.5), u, v);
    addVertex(far.x, far.y, mixColours(left, right, farHaze, 0.5), u, v);
    addVertex(GROUND_LEFT, far.y, mixColours(left, right, farHaze, 0), u, v);
    addVertex(near.x, near.y, mixColours(left, right, nearHaze, 0.5), u, v);
    addVertex(GROUND_RIGHT, near.y, mixColours(left, right, nearHaze, 1), u, v);
    addVertex(GROUND_RIGHT, far.y, mixColours(left, right, farHaze, 1), u, v);
    addVertex(far.x, far.y, mixColours(left, right, farHaze, 0.5), u, v);
  }
  drawQuads(batch, pixel.texture);
}

function hazeAt(cameraZ: number): number {
  const start = HAZE_START * RoadSegment.segmentLength;
  const end = TarmacDashMap.drawDistance * RoadSegment.segmentLength;
  return 255 * MOST_HAZE * RoadSegment.clamp((cameraZ - start) / (end - start), 0, 1);
}

function mixColours(from: ColorRGBA, to: ColorRGBA, alpha: number | null, t: number): number {
  const share = Math.min(t, 1);
  return packColor(
    RoadSegment.lerp(from.r, to.r, share),
    RoadSegment.lerp(from.g, to.g, share),
    RoadSegment.lerp(from.b, to.b, share),
    alpha ?? RoadSegment.lerp(from.a, to.a, share),
  );
}

/** The same strip on both sides of the road, mirrored. Offsets are road half-widths from its middle. */
function paintSides(
  batch: Batch,
  image: Bitmap,
  slices: readonly RoadSlice[],
  inner: number,
  outer: number,
  innerU: number,
  outerU: number,
) {
  paintStrip(batch, image, slices, -outer, -inner, outerU, innerU);
  paintStrip(batch, image, slices, inner, outer, innerU, outerU);
}

/** A strip along the road, or along some of its slices. */
function paintStrip(
  batch: Batch,
  image: Bitmap,
  slices: readonly RoadSlice[],
  left: number,
  right: number,
  leftU: number,
  rightU: number,
  start = 0,
  end = slices.length,
) {
  if (!image.texture) return;
  for (let index = start; index < end; index++) {
    const { near, far } = slices[index] as RoadSlice;
    addRoadVertex(near, left, leftU);
    addRoadVertex(near, right, rightU);
    addRoadVertex(far, right, rightU);
    addRoadVertex(far, left, leftU);
  }
  drawQuads(batch, image.texture);
}

function addRoadVertex(line: ScreenLine, offset: number, u: number) {
  addVertex(line.x + offset * line.width, line.y, u * line.width, line.depthV, line.width);
}

function addVertex(x: number, y: number, third: number, fourth: number, fifth: number) {
  vertices[vertexFloats++] = x;
  vertices[vertexFloats++] = y;
  vertices[vertexFloats++] = third;
  vertices[vertexFloats++] = fourth;
  vertices[vertexFloats++] = fifth;
}

function drawQuads(batch: Batch, texture: Texture) {
  const indexCount = (vertexFloats / QUAD_FLOATS) * QUAD_INDICES.length;
  if (indexCount > 0) batch.drawTriangles(texture, vertices, vertexFloats, triangles, indexCount);
  vertexFloats = 0;
}
