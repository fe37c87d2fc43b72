import type { FrameAnimation } from "../../gamemanager/animation/FrameAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { findTouch, layBand } from "../bullets/playerbullets/beamPath.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { paintStrip } from "./paintStrip.ts";

const LASER_BEAM_TYPE = 77;
/** How far the tip overlaps the beam. */
const SEAM = 3;
/** The part of the picture's height in which the beam hurts. */
const CORE = 0.5;

interface BeamLook {
  /** A folder of frames. Without it, `texture` names a single picture. */
  readonly animation: string;
  readonly texture: string;
  readonly impact: VFXData | null;
}

/** A steady beam. Its owner aims it in each step. It ends at the first thing in its way and hurts that. */
export class LaserBeam extends GameObject {
  readonly startPoint = new Point();
  /** The place where the beam ends now. */
  readonly endPoint = new Point();
  /** True if its owner has switched it off. */
  disabled = false;
  private readonly direction = new Point();
  private readonly outline: CollisionPoly;
  private readonly frames: FrameAnimation | null;
  private readonly texture: Bitmap | null;
  /** The end of a beam that nothing stops. */
  private readonly tip: Bitmap | null;
  private readonly impactVFXData: VFXData | null;
  private readonly height: number;
  /** The object that has stopped the beam since it was aimed. */
  private struck: GameObject | null = null;
  /** The length of the beam, up to what stops it. */
  private reach = 0;
  private impactVFX: Entity | null = null;

  constructor(
    record: EntityMapInfo,
    damage: number,
    private readonly isPlayerBeam: boolean,
    { animation, texture, impact }: BeamLook,
  ) {
    super(LASER_BEAM_TYPE, record);
    SharedAssets.loadLaserAnimations();
    this.frames = SharedAssets.lasers?.animations.get(animation) ?? null;
    this.texture = SharedAssets.lasers?.anticipations.get(texture) ?? null;
    this.tip = SharedAssets.lasers?.anticipations.get(texture.replace(".png", "End.png")) ?? null;
    this.height = this.frames?.getHeight() ?? this.texture?.height ?? 0;
    this.impactVFXData = impact;
    this.damage = damage || 1;
    this.outline = new CollisionPoly("laserCollider", this.position, NO_CORNERS, 0, 0, 0, 0);
    this.outline.setCollisionLayer(isPlayerBeam ? "playerBullet" : "enemyBulletNonDestroyable");
    this.collision = this.outline;
  }

  /** Puts the beam on the map. It can come back after it was removed. */
  enterMap(): void {
    const { playerLaserBeams } = CustomBulletManager;
    this.struck = null;
    this.setRemove(false);
    PolygonMap.currentMap?.addEntity(this);
    if (this.isPlayerBeam && !playerLaserBeams.includes(this)) playerLaserBeams.push(this);
  }

  aim(fromX: number, fromY: number, toX: number, toY: number): void {
    const { startPoint, endPoint, direction, struck } = this;
    // Hurt what has stopped the beam since it was last aimed.
    if (struck && !this.disabled) struck.onExternalEvent(ExternalEvent.DAMAGE, this);
    this.struck = null;
    this.reach = Math.max(1, Utility.distance(fromX, fromY, toX, toY));
    startPoint.setXY(fromX, fromY);
    endPoint.setXY(toX, toY);
    this.position.setXY(fromX, fromY);
    direction.setXY((toX - fromX) / this.reach, (toY - fromY) / this.reach);
    layBand(this.outline, startPoint, direction, this.reach, (this.height * this.scaleY * CORE) / 2);
    this.updateObjectBounds();
  }

  override update(): void {
    if (this.disabled) this.impactVFX?.setRemove(true);
    else this.frames?.updateFrame();
  }

  override onCollision(other: GameObject): boolean {
    const { collision, hp, isImmune } = other;
    if (this.disabled || !collision || isImmune || hp <= 0 || !other.isHittable()) return false;
    // The beam destroys shots, and they don't stop it.
    if (other.bullet) {
      other.onExternalEvent(ExternalEvent.DAMAGE, this);
      return false;
    }
    const { startPoint, endPoint, direction } = this;
    const distance = findTouch(collision, startPoint, endPoint, direction);
    if (distance > this.reach) return false;
    this.reach = distance;
    this.struck = other;
    endPoint.setXY(startPoint.x + direction.x * distance, startPoint.y + direction.y * distance);
    this.showSparks();
    return false;
  }

  private showSparks(): void {
    const { impactVFXData, endPoint, impactVFX, scaleY } = this;
    if (impactVFX) impactVFX.position.setXY(endPoint.x, endPoint.y);
    else if (impactVFXData)
      this.impactVFX = VFXData.createVFX(impactVFXData, endPoint, { caller: this, scale: scaleY });
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.impactVFX) this.impactVFX = null;
  }

  override updateObjectBounds(): void {
    this.outline.copyBounds(this.edges);
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this.isPlayerBeam) Utility.removeFrom(CustomBulletManager.playerLaserBeams, this);
  }

  override paint(batch: Batch, camera: Point): void {
    const { startPoint, endPoint, direction, scaleX, tip } = this;
    const picture = this.frames?.getCurrentFrame()?.image ?? this.texture;
    if (this.disabled || !picture) return;
    paintStrip(batch, picture, startPoint, endPoint, scaleX, scaleX, camera);
    if (tip && !this.struck) {
      const length = tip.width - SEAM;
      tipStart.setXY(endPoint.x - direction.x * SEAM, endPoint.y - direction.y * SEAM);
      tipEnd.setXY(endPoint.x + direction.x * length, endPoint.y + direction.y * length);
      paintStrip(batch, tip, tipStart, tipEnd, scaleX, scaleX, camera);
    }
    this.outline.paint(batch, camera);
  }

  /** Does nothing, because the owner aims the beam. */
  override updateFromParent(): void {}

  /** The beam is updated wherever its owner is. */
  override shouldUpdateObject(): boolean {
    return true;
  }
}

const tipStart = new Point();
const tipEnd = new Point();

const NO_CORNERS = [
  [0, 0],
  [0, 0],
  [0, 0],
  [0, 0],
];
