import { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import { type Batch, VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { packBits, toByte } from "../../platform/graphics/PackedColor.ts";
import type { Sprite } from "../../platform/graphics/Sprite.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { quads } from "./RoadQuads.ts";
import { RoadSegment } from "./RoadSegment.ts";
import type { RoadSegmentEdge } from "./RoadSegmentEdge.ts";
import { RoadSegmentManager } from "./RoadSegmentManager.ts";
import { type RoadSlice, type ScreenLine, slices } from "./RoadSlices.ts";

/** Where a corner of the ground lies: at an edge of the screen, or in the middle of the road. */
const Place = { LEFT: 0, ROAD: 1, RIGHT: 2 } as const;
type Place = (typeof Place)[keyof typeof Place];

/** The ground reaches a little beyond the screen, because the camera rolls in bends. In pixels. */
const LEFT_EDGE = -62.8;
const RIGHT_EDGE = 1342.8;
/** The haze begins this many segments from the camera, and has this alpha at the end of the road. */
const HAZE_START = 8;
const MOST_HAZE = 230;

/** A colour between two others. Its whole numbers allocate no memory. */
class Tint {
  r = 0;
  g = 0;
  b = 0;
  a = 0;

  /** Mixes two colours. `share` runs from 0 (only the first one) to 255 (only the second one). */
  mix(from: ColorRGBA, to: ColorRGBA, share: number): this {
    this.r = mix(from.r, to.r, share);
    this.g = mix(from.g, to.g, share);
    this.b = mix(from.b, to.b, share);
    this.a = mix(from.a, to.a, share);
    return this;
  }
}

const mix = (from: number, to: number, share: number) => ((from * (255 - share) + to * share) / 255) | 0;

const nearTint = new Tint();
const farTint = new Tint();

const hasSides = () => RoadSegmentManager.getInstance().groundLightRight !== ColorRGBA.BLACK;

/** Draws plain ground for the first `count` slices, dark near the camera and light far away. */
export function drawGround(batch: Batch, count: number): void {
  const pixel = Bitmap.pixelBitmap?.sprite;
  if (!pixel) return;
  const { groundDark, groundLight, groundDarkLeft, groundLightLeft, groundDarkRight, groundLightRight } =
    RoadSegmentManager.getInstance();
  if (hasSides()) {
    addGround(pixel, count, Place.LEFT, Place.ROAD, groundDarkLeft, groundLightLeft);
    addGround(pixel, count, Place.ROAD, Place.RIGHT, groundDarkRight, groundLightRight);
  } else {
    addGround(pixel, count, Place.LEFT, Place.RIGHT, groundDark, groundLight);
  }
  quads.draw(batch, pixel.texture);
}

function addGround(pixel: Sprite, count: number, from: Place, to: Place, dark: ColorRGBA, light: ColorRGBA) {
  const fraction = RoadSegment.fractionInSegment(TarmacDashMap.position, RoadSegment.segmentLength);
  for (let index = 0; index < count; index++) {
    const { near, far, segment, ahead } = slices[index]!;
    nearTint.mix(dark, light, toByte((ahead - fraction) / count));
    farTint.mix(dark, light, toByte((ahead + 1 - fraction) / count));
    if (hasSides()) {
      const own = from === Place.LEFT ? segment?.groundLightLeft : segment?.groundLightRight;
      nearTint.a = farTint.a = (own ?? light).a;
    }
    addCorner(pixel, near, from, nearTint);
    addCorner(pixel, near, to, nearTint);
    addCorner(pixel, far, to, farTint);
    addCorner(pixel, far, from, farTint);
  }
}

/** Blends the far end of the road into the colours of the ground. */
export function paintHaze(batch: Batch, count: number): void {
  const pixel = Bitmap.pixelBitmap?.sprite;
  if (!pixel) return;
  for (let index = 0; index < count; index++) {
    const slice = slices[index]!;
    addHaze(pixel, slice, Place.LEFT, Place.ROAD);
    addHaze(pixel, slice, Place.ROAD, Place.RIGHT);
  }
  quads.draw(batch, pixel.texture);
}

/** Returns the colour of the haze on a side of the road. 0 is the road itself. */
export function hazeBeside(side: number): Readonly<Tint> {
  return hazeAt(side === 0 ? Place.ROAD : side < 0 ? Place.LEFT : Place.RIGHT, 0);
}

function addHaze(pixel: Sprite, { near, far, segment }: RoadSlice, from: Place, to: Place) {
  const farHaze = segment ? hazeOver(segment.far) : 0;
  if (!segment || farHaze === 0) return;
  const nearHaze = hazeOver(segment.near);
  addCorner(pixel, near, from, hazeAt(from, nearHaze));
  addCorner(pixel, near, to, hazeAt(to, nearHaze));
  addCorner(pixel, far, to, hazeAt(to, farHaze));
  addCorner(pixel, far, from, hazeAt(from, farHaze));
}

/** Returns how thick the haze is at a line across the road, from 0 to 255. */
export function hazeOver({ cameraZ }: RoadSegmentEdge): number {
  const ahead = cameraZ / RoadSegment.segmentLength;
  return (toByte((ahead - HAZE_START) / (TarmacDashMap.drawDistance - HAZE_START)) * MOST_HAZE) >> 8;
}

/** Returns the colour of the haze. Over the road, the colours of both sides are mixed. */
function hazeAt(place: Place, alpha: number): Tint {
  const { groundLight, groundLightLeft, groundLightRight } = RoadSegmentManager.getInstance();
  if (hasSides()) nearTint.mix(groundLightLeft, groundLightRight, place * 127);
  else nearTint.mix(groundLight, groundLight, 0);
  nearTint.a = alpha;
  return nearTint;
}

function addCorner(pixel: Sprite, line: ScreenLine, place: Place, { r, g, b, a }: Tint) {
  const { vertices, colours, length } = quads;
  vertices[length] = place === Place.ROAD ? line.x : place === Place.LEFT ? LEFT_EDGE : RIGHT_EDGE;
  vertices[length + 1] = line.y;
  colours[length + 2] = packBits(r, g, b, a);
  vertices[length + 3] = pixel.u;
  vertices[length + 4] = pixel.v;
  quads.length = length + VERTEX_FLOATS;
}
