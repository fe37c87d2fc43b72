import { ColorRGBA } from "../gamemanager/ColorRGBA.ts";
import { type Batch, PROJECTIVE_VERTEX_FLOATS } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { packColor } from "../platform/graphics/PackedColor.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { RoadSegment } from "./RoadSegment.ts";
import type { RoadSegmentEdge } from "./RoadSegmentEdge.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** The camera rolls with the bends, so a little more than the screen is covered. */
const LOWEST_LINE = 832;
const GROUND_LEFT = -62.8;
const GROUND_RIGHT = 1342.8;
/** Segments from the player's kart to where the road's calm texture begins. */
const FAR_TEXTURE_DISTANCE = 10;
/** The shoulders reach a little under the road. */
const SHOULDER_EDGE = 0.98;

const Side = { LEFT: 0, RIGHT: 1, BOTH: 2 } as const;
type Side = (typeof Side)[keyof typeof Side];

const QUAD_FLOATS = 4 * PROJECTIVE_VERTEX_FLOATS;
const QUAD_INDICES = [0, 1, 2, 2, 3, 0];

/** A line across the road, as it is on the screen. */
class ScreenLine {
  x = 0;
  y = 0;
  /** Half the road's width. */
  width = 0;
  /** Place along the texture times the width: unlike the place itself it changes evenly on the screen. */
  depthV = 0;

  set(edge: RoadSegmentEdge, v: number) {
    this.x = edge.screenX;
    this.y = edge.screenY;
    this.width = edge.screenWidth;
    this.depthV = v * edge.screenWidth;
  }

  /** Moves to a height between its own and that of another line. */
  moveTowards(other: ScreenLine, y: number) {
    const t = (this.y - y) / (this.y - other.y);
    this.x = RoadSegment.lerp(this.x, other.x, t);
    this.width = RoadSegment.lerp(this.width, other.width, t);
    this.depthV = RoadSegment.lerp(this.depthV, other.depthV, t);
    this.y = y;
  }
}

/** The part of a segment that no nearer hill hides. */
class Slice {
  readonly near = new ScreenLine();
  readonly far = new ScreenLine();
  segment: RoadSegment | null = null;
  /** Segments from the camera to this one. */
  ahead = 0;
}

/** Nearest first. */
const slices = Array.from({ length: TarmacDashMap.drawDistance }, () => new Slice());
let sliceCount = 0;

const vertices = new Float32Array(slices.length * QUAD_FLOATS);
let vertexFloats = 0;
const triangles = Uint16Array.from({ length: slices.length * QUAD_INDICES.length }, (_, index) => {
  return Math.trunc(index / QUAD_INDICES.length) * 4 + (QUAD_INDICES[index % QUAD_INDICES.length] ?? 0);
});

/**
 * Draws the ground and the road ahead of the camera's segment, and leaves with each segment the line below which a
 * nearer hill hides what stands on it.
 */
export function paintRoadSurface(batch: Batch, base: RoadSegment, player: RoadSegment | null): void {
  findSlices(base);
  adoptGroundColours(base);
  paintGround(batch);
  const { roadTexture, farRoadTexture, groundTexture, mergeTexture, groundTileCount, groundTileScale } =
    RoadSegmentManager.getInstance();
  const shoulderEnd = 1 + groundTileScale;
  const groundStart = mergeTexture ? shoulderEnd : SHOULDER_EDGE;
  const groundEnd = 1 + groundTileCount * groundTileScale;
  batch.setShader("projective");
  if (mergeTexture) paintSides(batch, mergeTexture, SHOULDER_EDGE, shoulderEnd, 1, 0);
  if (groundTexture) {
    // The tiles repeat outwards; the first one ends at the edge of the road.
    const startU = 1 + (1 - groundStart) / groundTileScale;
    paintSides(batch, groundTexture, groundStart, groundEnd, startU, 1 - groundTileCount);
  }
  if (roadTexture) {
    const farStart = farRoadTexture ? findFarRoad(base, player) : sliceCount;
    paintStrip(batch, roadTexture, -1, 1, 0, 1, 0, farStart);
    if (farRoadTexture) paintStrip(batch, farRoadTexture, -1, 1, 0, 1, farStart, sliceCount);
  }
  batch.setShader("default");
}

function findSlices(base: RoadSegment) {
  const { segments } = RoadSegmentManager.getInstance();
  const reach = Math.min(TarmacDashMap.drawDistance, segments.length);
  let hiddenFrom = LOWEST_LINE;
  sliceCount = 0;
  for (let ahead = 0; ahead < reach; ahead++) {
    const segment = RoadSegmentManager.segmentAhead(base, ahead);
    const { near, far } = segment;
    segment.clipY = hiddenFrom;
    if (near.cameraZ <= TarmacDashMap.cameraDepth) continue;
    if (far.screenY >= hiddenFrom || far.screenY >= near.screenY) continue;
    const slice = slices[sliceCount++] as Slice;
    slice.segment = segment;
    slice.ahead = ahead;
    slice.near.set(near, segment.textureNear);
    slice.far.set(far, segment.textureFar);
    if (near.screenY > hiddenFrom) slice.near.moveTowards(slice.far, hiddenFrom);
    hiddenFrom = far.screenY;
  }
}

/** The first slice so far ahead of the player that fine lines would flicker. */
function findFarRoad(base: RoadSegment, player: RoadSegment | null): number {
  const start = (player ? RoadSegmentManager.countBetween(base, player) : 0) + FAR_TEXTURE_DISTANCE;
  let index = 0;
  while (index < sliceCount && (slices[index] as Slice).ahead <= start) index++;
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

function paintGround(batch: Batch) {
  const { groundDark, groundLight, groundDarkLeft, groundLightLeft, groundDarkRight, groundLightRight } =
    RoadSegmentManager;
  if (groundLightRight === ColorRGBA.BLACK) {
    paintBands(batch, Side.BOTH, groundDark, groundLight);
  } else {
    paintBands(batch, Side.LEFT, groundDarkLeft, groundLightLeft);
    paintBands(batch, Side.RIGHT, groundDarkRight, groundLightRight);
  }
}

/** Plain ground from the middle of the road to the edge of the screen, dark close by and light far away. */
function paintBands(batch: Batch, side: Side, dark: ColorRGBA, light: ColorRGBA) {
  const pixel = Bitmap.pixelBitmap?.sprite;
  if (!pixel) return;
  const { u, v } = pixel;
  const fraction = RoadSegment.fractionInSegment(TarmacDashMap.position, RoadSegment.segmentLength);
  vertexFloats = 0;
  for (let index = 0; index < sliceCount; index++) {
    const { near, far, segment, ahead } = slices[index] as Slice;
    const own = side === Side.LEFT ? segment?.groundLightLeft : segment?.groundLightRight;
    const alpha = side === Side.BOTH ? null : (own ?? light).a;
    const nearColour = mixColours(dark, light, alpha, (ahead - fraction) / sliceCount);
    const farColour = mixColours(dark, light, alpha, (ahead + 1 - fraction) / sliceCount);
    addVertex(side === Side.RIGHT ? near.x : GROUND_LEFT, near.y, nearColour, u, v);
    addVertex(side === Side.LEFT ? near.x : GROUND_RIGHT, near.y, nearColour, u, v);
    addVertex(side === Side.LEFT ? far.x : GROUND_RIGHT, far.y, farColour, u, v);
    addVertex(side === Side.RIGHT ? far.x : GROUND_LEFT, far.y, farColour, u, v);
  }
  drawQuads(batch, pixel.texture);
}

function mixColours(dark: ColorRGBA, light: ColorRGBA, alpha: number | null, t: number): number {
  const share = Math.min(t, 1);
  return packColor(
    RoadSegment.lerp(dark.r, light.r, share),
    RoadSegment.lerp(dark.g, light.g, share),
    RoadSegment.lerp(dark.b, light.b, share),
    alpha ?? RoadSegment.lerp(dark.a, light.a, share),
  );
}

/** The same strip on both sides of the road, mirrored. Offsets are road half-widths from its middle. */
function paintSides(
  batch: Batch,
  image: Bitmap,
  inner: number,
  outer: number,
  innerU: number,
  outerU: number,
) {
  paintStrip(batch, image, -outer, -inner, outerU, innerU, 0, sliceCount);
  paintStrip(batch, image, inner, outer, innerU, outerU, 0, sliceCount);
}

/** A strip along the road, across some of the slices. */
function paintStrip(
  batch: Batch,
  image: Bitmap,
  left: number,
  right: number,
  leftU: number,
  rightU: number,
  start: number,
  end: number,
) {
  if (!image.texture) return;
  vertexFloats = 0;
  for (let index = start; index < end; index++) {
    const { near, far } = slices[index] as Slice;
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
  batch.drawTriangles(
    texture,
    vertices,
    vertexFloats,
    triangles,
    (vertexFloats / QUAD_FLOATS) * QUAD_INDICES.length,
  );
}
