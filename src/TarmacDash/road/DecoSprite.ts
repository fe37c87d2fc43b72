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

/** How far beyond the edge of the screen decorations can be seen, because the camera rolls in bends. In pixels. */
const MARGIN = 62.8;
/** An image of this width is as wide as half the road. */
const PIXELS_PER_HALF_ROAD = 240;
const LEAST_HEIGHT = 2;
const LEAST_HEIGHT_BEHIND_ROAD = 10;
/** Decorations beyond this segment can't be seen at the start of a race. They fade in when the player comes near. */
const LAST_SEGMENT_SEEN_AT_START = 80;
const FADE_STEP = 0.05;
/** At the end of the camera's reach, decorations fade in over this distance, so that they don't appear suddenly. */
const FADE_DEPTH = 22 * RoadSegment.segmentLength;
/**
 * Decorations that the player drives through would fill the screen. They fade out from twice this distance to the
 * camera, and are gone at this distance.
 */
const GONE_DEPTH = 1200;
/**
 * How much can still be seen of a decoration between the camera and the kart, so that a player off the road sees his
 * kart.
 */
const SEEN_BEFORE_KART = 0.25;
const HALF_KART = 100;
const OPAQUE = 256;
/** Over this many pixels beside the kart, a decoration becomes solid again. */
const CLEARANCE = 70;
/** How far the posts of a gate are from the middle of the road, in half-widths. */
const GATE = 1.15;
const REACH = TarmacDashMap.drawDistance * RoadSegment.segmentLength;
/**
 * How hazy decorations are compared with the ground, out of 256. They are clearer, so that landmarks can be recognised
 * from far away.
 */
const HAZE_SHARE = 176;
/** Road signs that levels name, but for which no image exists. */
const NAMES_WITHOUT_PICTURE: readonly string[] = ["turning_1", "turningNight_1"];

/** The place of the image that is being drawn. */
const place = new ImagePlace();

/** An image that stands beside the road, or across it. */
export class DecoSprite implements Decoration {
  /** The number of decorations that were drawn in this frame. */
  static drawnCount = 0;

  readonly image: Bitmap | null;
  /** True for a decoration in the background, which the road covers. */
  readonly drawOnBg: boolean;
  alpha = 255;
  /** The distance from the middle of the road, in half-widths. */
  private readonly xOffset: number;
  /** How far the image is moved outwards and down, in its own pixels. */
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

  /**
   * Draws the part of the image that no nearer hill hides. The road covers decorations in the background, so they are
   * drawn whole.
   */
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
    // Mirror the image on the left, so that it always reaches away from the road.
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
 * Returns how much can be seen of a decoration between `left` and `right`, out of 256. It is less if the decoration
 * would cover the player's kart. All numbers are whole, because fractions would allocate memory for each decoration in
 * each frame.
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

/** Puts a decoration on the segment. */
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
