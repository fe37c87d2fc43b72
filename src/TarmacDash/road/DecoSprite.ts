import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { KartAssetCache } from "../level/KartAssetCache.ts";
import { race } from "../race.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { hazeBeside, hazeOver } from "./RoadGround.ts";
import { type Decoration, RoadSegment } from "./RoadSegment.ts";
import type { RoadSegmentEdge } from "./RoadSegmentEdge.ts";

/** The camera rolls with the bends, so a little more than the screen can be seen. */
const MARGIN = 62.8;
/** An image of 240 pixels is as wide as half the road. */
const PIXELS_PER_HALF_ROAD = 240;
const LEAST_HEIGHT = 2;
const LEAST_HEIGHT_BEHIND_ROAD = 10;
/** What stands further up the road fades in when the player comes near it. */
const LAST_SEGMENT_SEEN_AT_START = 80;
const FADE_STEP = 0.05;
/** At the end of the camera's reach nothing jumps into the picture: it fades in over so many road units. */
const FADE_DEPTH = 22 * RoadSegment.segmentLength;
/** What the player drives through would fill the screen: it fades from twice this depth on, and is gone here. */
const GONE_DEPTH = 1200;
/** Whoever leaves the road still sees his kart: what comes between it and the camera lets this much of itself be seen. */
const SEEN_BEFORE_KART = 0.25;
const HALF_KART = 100;
const OPAQUE = 256;
/** In pixels beside the kart. */
const CLEARANCE = 70;
/** What stands across the road has its posts so many half roads from the middle. */
const GATE = 1.15;
const REACH = TarmacDashMap.drawDistance * RoadSegment.segmentLength;
/** Of 256. What rises over the ground is less hazy than it, or no landmark could be made out from far away. */
const HAZE_SHARE = 176;
/** Road signs that levels name but nobody draws. */
const NAMES_WITHOUT_PICTURE: readonly string[] = ["turning_1", "turningNight_1"];

/** Where the image that is being drawn stands. */
const place = new ImagePlace();

/** Something that stands beside the road, or across it. */
export class DecoSprite implements Decoration {
  /** Decorations in the picture that is being drawn. */
  static drawnCount = 0;

  readonly image: Bitmap | null;
  /** Belongs to the background, which the road hides. */
  readonly drawOnBg: boolean;
  alpha = 255;
  /** Road half-widths from the middle of the road. */
  private readonly xOffset: number;
  /** Outwards and down, in pixels of the image. */
  private readonly yOffset: number;
  private readonly scaleFactor: number;

  constructor(name: string, xOffset: number, yOffset: number, drawOnBg: boolean) {
    this.image = KartAssetCache.getImage(`${name.toLowerCase()}.png`);
    this.image?.texture?.setFilter("mipMapLinearLinear", "linear");
    this.xOffset = xOffset;
    this.yOffset = xOffset === 0 ? 0 : yOffset;
    this.drawOnBg = drawOnBg;
    const exportScale = Number.parseFloat(race.exportScales?.getOrDefault(name, "") ?? "");
    this.scaleFactor = Number.isNaN(exportScale) ? 1 : 1 / exportScale;
  }

  paintBack(batch: Batch, segment: RoadSegment): void {
    if (this.drawOnBg) this.paint(batch, segment);
  }

  paintFront(batch: Batch, segment: RoadSegment): void {
    if (!this.drawOnBg) this.paint(batch, segment);
  }

  /** Draws as much of the image as no nearer hill hides; in the background, the road will do that. */
  private paint(batch: Batch, { near, clipY }: RoadSegment) {
    const { image, xOffset, yOffset } = this;
    if (!image || near.cameraZ <= GONE_DEPTH) return;
    const leastHeight = this.drawOnBg ? LEAST_HEIGHT_BEHIND_ROAD : LEAST_HEIGHT;
    const clip = this.drawOnBg ? Number.POSITIVE_INFINITY : clipY;
    const { width, height } = image;
    const scale = (near.screenWidth / PIXELS_PER_HALF_ROAD) * this.scaleFactor;
    const top = near.screenY + (yOffset - height) * scale;
    if (height * scale < leastHeight || top >= clip || top > SCREEN_HEIGHT + MARGIN) return;
    const side = Math.sign(xOffset);
    const foot = near.screenX + near.screenWidth * xOffset + side * yOffset * scale;
    const left = foot + ((side - 1) / 2) * width * scale;
    if (left > SCREEN_WIDTH + MARGIN || left + width * scale < -MARGIN) return;
    DecoSprite.drawnCount++;
    this.alpha = Utility.lerp(this.alpha, 255, FADE_STEP);
    const nearness = Math.min(1, (REACH - near.cameraZ) / FADE_DEPTH, near.cameraZ / GONE_DEPTH - 1);
    place.x = side === 0 ? left : foot;
    place.y = top;
    // On the left the image is mirrored, so that it always reaches away from the road.
    place.scaleX = side < 0 ? -scale : scale;
    place.scaleY = scale;
    place.rows = Math.min(height, (clip - top) / scale);
    const clearness = getClearness(near, left | 0, (left + width * scale) | 0, side === 0);
    place.alpha = Math.round((this.alpha * nearness * clearness) / OPAQUE);
    const haze = hazeBeside(side);
    const thickness = (hazeOver(near) * HAZE_SHARE) >> 8;
    place.red = (haze.r * thickness) >> 8;
    place.green = (haze.g * thickness) >> 8;
    place.blue = (haze.b * thickness) >> 8;
    batch.setShader("hazy");
    Bitmap.drawBitmapAt(batch, image, place);
    batch.setShader("default");
  }
}

/**
 * How much is seen of something that reaches from left to right: less where it comes before the player's kart. All numbers
 * that go in and out are whole: as fractions they would be garbage, for each thing in each picture.
 */
function getClearness(foot: RoadSegmentEdge, left: number, right: number, isGate: boolean): number {
  const kart = race.playerCar;
  if (!kart?.segment || foot.cameraZ >= kart.segment.far.cameraZ) return OPAQUE;
  const { x } = kart.screenPoint;
  const between = isGate
    ? GATE * foot.screenWidth - Math.abs(x - foot.screenX)
    : Math.max(left - x, x - right);
  const { segmentLength } = RoadSegment;
  const kartDepth = kart.segment.near.cameraZ + (kart.position.z % segmentLength);
  const behind = 1 - (kartDepth - foot.cameraZ) / segmentLength;
  const share = Math.max(behind, (between - HALF_KART) / CLEARANCE, SEEN_BEFORE_KART);
  return (Math.min(share, 1) * OPAQUE) | 0;
}

/** Stands a decoration on the segment. */
export function addDeco(
  segment: RoadSegment,
  name: string,
  xOffset: number,
  yOffset: number,
  drawOnBg: boolean,
): void {
  if (NAMES_WITHOUT_PICTURE.includes(name)) return;
  const deco = new DecoSprite(name, xOffset, yOffset, drawOnBg);
  if (segment.index > LAST_SEGMENT_SEEN_AT_START) deco.alpha = 0;
  segment.decos.push(deco);
}
