import { VFX } from "../../gamemanager/animation/VFX.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { SharedAssets } from "../../newgameproject/assets/SharedAssets.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Booster } from "../garage/Booster.ts";
import { KartAssetCache } from "../level/KartAssetCache.ts";
import { addCollectedCoins, race } from "../race.ts";
import type { Player } from "../racers.ts";
import { raceSound } from "../raceSounds.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { RoadSegmentManager } from "../road/RoadSegmentManager.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import { Collectible } from "./Collectible.ts";
import { RaceObjectType } from "./RaceObjectTypes.ts";
import { getLaneX } from "./RoadObject.ts";

/** How many steps a coin needs for a whole turn. Each coin of a row is a little ahead of the one before it. */
const TURN_STEPS = 30;
const LEAD_PER_SEGMENT = 1 / 16;
/** Coins hover a little, so that they stand out from the road. In road units. */
const HOVER_HEIGHT = 100;
const SPARKLE_HEIGHT = 1500;
const SPARKLE = PlatformService.getAnimID("coinCollected");
const SHADOW_SIZE = 0.4;
/** Up to this height a coin has a full shadow. A little higher, the shadow disappears. */
const SHADOW_HEIGHT = 500;
const SMALLEST_SHADOW = 0.8;
const MAGNET_REACH = 10000;
const MAGNET_PULL = 0.007;
/** Segments up to this one can be seen at the start of a race. Coins beyond it fade in. */
const LAST_SEGMENT_IN_VIEW = 80;
const FADE_IN = 0.05;

/** The place of the image that is being drawn. */
const place = new ImagePlace();
const sparklePlace = new Point();

/** A coin in one of three lanes, or high above the road on the path of a jump. */
export class CoinCollectible extends Collectible {
  /** The position in the row of coins that is being placed. The loader increases it with each segment. */
  static profileIndex = -1;

  private readonly box = new CollisionAABB(this);
  /** Road units for each pixel of the image. */
  private readonly size: number;
  private readonly screen = new Point();
  private drawScale = 0;
  private alpha = 255;
  private isPulled = false;
  private magnetProgress = 0.01;

  constructor(segment: RoadSegment, lane: number, profile: string | null) {
    super(RaceObjectType.collectible);
    const heights = profile === null ? null : Collectible.getJumpProfile(profile);
    const raised = heights?.[CoinCollectible.profileIndex % heights.length] ?? 0;
    this.collision = this.box;
    const width = (RoadSegment.roadWidth / 2) * SharedAssets.getScale("coinScale");
    this.size = width / Math.max(1, KartAssetCache.coinFrames[0]?.frameWidth ?? 0);
    this.segment = segment;
    const { worldY, worldZ } = segment.near;
    this.position.setXYZ(getLaneX(lane), worldY + HOVER_HEIGHT + raised, worldZ);
    if (segment.index > LAST_SEGMENT_IN_VIEW) this.alpha = 0;
    race.coinsPlaced += 1;
  }

  override update(): void {
    const { segment } = this;
    if (this.pickupTimer.update(1)) this.pickupTimer.deactivate();
    if (this.pickupTimer.active || !segment) return;
    const player = race.playerCar;
    if (player) this.followMagnet(player);
    const { scale, cameraZ } = segment.near;
    if (cameraZ < TarmacDashMap.cameraDepth) return;
    this.drawScale = SCREEN_CENTER_X * scale * this.size;
    this.screen.setPoint(this.position);
    segment.projectToScreen(this.screen);
    this.fitBox();
  }

  /**
   * Fits the collision box. It reaches half the coin's size further to all sides than its image, so that coins are easy
   * to catch.
   */
  private fitBox() {
    const { box, screen, drawScale } = this;
    const size = (KartAssetCache.coinFrames[0]?.frameWidth ?? 0) * drawScale;
    box.left = screen.x - size;
    box.right = screen.x + size;
    box.top = screen.y - size * 1.5;
    box.bottom = screen.y + size / 2;
  }

  private getPicture(segment: RoadSegment): Bitmap | null {
    const { coinFrames } = KartAssetCache;
    const turns = race.updateCount / TURN_STEPS + segment.index * LEAD_PER_SEGMENT;
    return coinFrames[Math.trunc((turns % 1) * coinFrames.length)]?.image ?? null;
  }

  private followMagnet(player: Player) {
    const { position } = this;
    if (player.magnet && Math.abs(player.position.z - position.z) < MAGNET_REACH) this.isPulled = true;
    if (!this.isPulled) return;
    const progress = Math.min(1, this.magnetProgress + MAGNET_PULL);
    this.magnetProgress = progress;
    position.setXYZ(
      Utility.lerp(position.x, player.position.x, progress),
      Utility.lerp(position.y, player.position.y, progress),
      Utility.lerp(position.z, player.position.z, progress),
    );
    race.coinMoves.requestMove(RoadSegmentManager.findSegment(position.z), this);
  }

  protected override onCollect(): void {
    sparklePlace.setXY(this.position.x, this.position.y + SPARKLE_HEIGHT);
    addCollectedCoins(Booster.isActive("Double Coins") ? 2 : 1);
    VFX.createVFX(SPARKLE, sparklePlace, { caller: this });
    SoundRegistry.playSound(raceSound.coin, false);
  }

  override paint(batch: Batch): void {
    const { segment, screen, drawScale } = this;
    const image = segment && this.getPicture(segment);
    if (!image || this.pickupTimer.active) return;
    const { width, height } = image;
    const hidden = Math.max(0, screen.y - segment.clipY) / drawScale;
    if (hidden >= height * 0.75) return;
    // Aim a little above 255, because the value would never quite reach 255 otherwise.
    this.alpha = Math.min(255, Utility.lerp(this.alpha, 256, FADE_IN));
    place.alpha = Math.trunc(this.alpha);
    place.x = screen.x;
    this.paintShadow(batch, segment);
    place.y = screen.y;
    place.pivotX = width / 2;
    place.pivotY = height;
    place.rows = height - hidden;
    place.scaleX = place.scaleY = drawScale;
    Bitmap.drawBitmapAt(batch, image, place);
  }

  private paintShadow(batch: Batch, segment: RoadSegment) {
    const { shadow } = KartAssetCache;
    const { worldY, scale } = segment.near;
    const height = this.position.y - worldY - HOVER_HEIGHT;
    const size = Math.min(1, SHADOW_HEIGHT / Math.abs(height - SHADOW_HEIGHT));
    place.y = this.screen.y + height * scale * SCREEN_CENTER_Y;
    if (!shadow || size <= SMALLEST_SHADOW || place.y > segment.clipY) return;
    place.pivotX = shadow.width / 2;
    place.pivotY = shadow.height / 2;
    place.rows = shadow.height;
    place.scaleX = place.scaleY = this.drawScale * SHADOW_SIZE * size;
    Bitmap.drawBitmapAt(batch, shadow, place);
  }
}

export function addCoin(segment: RoadSegment, lane: number, profile: string | null): void {
  segment.coins.push(new CoinCollectible(segment, lane, profile));
}
