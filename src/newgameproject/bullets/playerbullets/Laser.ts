import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { CollisionPoly } from "../../../gamemanager/collisions/CollisionPoly.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { ExternalEvent } from "../../ids/ExternalEvent.ts";
import { paintStrip } from "../../laserNode/paintStrip.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { HeldSound } from "../../sound/flight/HeldSound.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import type { BulletKind } from "../BulletKind.ts";
import { HeldKind } from "../HeldKind.ts";
import { Side } from "../Side.ts";
import { findBeamLength, findEdgeDistance, findTouch, layBand } from "./beamPath.ts";

const IMPACT = VFXData.getVFX("impact_blue1", EffectKind.SKELETON_ADDITIVE);
/** Half of the width in which the beam hurts. */
const HALF_WIDTH = 30;
/** How far the beam reaches into what it hits, and how far it is drawn past the edge of the screen. */
const DEPTH = 12;
const BEYOND_SCREEN = 200;
/** After a sudden turn, the beam isn't drawn for this many seconds. */
const HIDE_SECONDS = 0.05;
/** The beam trembles: it moves by this much to one side, and after this many steps to the other. */
const OFFSET = 4;
const TREMBLE_STEPS = 3;
/** For how many steps the beam grows thinner after the trigger is released. It hurts nothing any more. */
const FADING_STEPS = 4;
/** The picture of each gun's beam, and its thickness for plain and critical shots. */
const LOOKS = {
  laser: { picture: "laser5", thickness: [0.6, 1.5] },
  thunder: { picture: "thunder", thickness: [0.4, 1] },
} as const;

/**
 * A beam from the player's gun to the first thing in its way, which it hurts in every step. The gun calls `refresh` in
 * each step in which the trigger is held. Without that, the beam goes out.
 */
export class Laser extends Bullet {
  readonly endPoint = new Point();
  private readonly direction = new Point();
  private readonly outline = new CollisionPoly("laserCollider", Point.ZERO, CORNERS, 0, 0, 0, 0);
  /** True if nothing is in the way of the beam. */
  private endPointAtScreenEdge = false;
  private readonly hideTimer = new Timer(HIDE_SECONDS);
  private isHeld = false;
  /** The part of its thickness that is left. */
  private strength = 1;
  /** A shot of an enemy that the beam can neither harm nor pass. */
  private blocker: GameObject | null = null;
  private look: (typeof LOOKS)[keyof typeof LOOKS] = LOOKS.laser;
  private impactVFX: Entity | null = null;
  private readonly hum = new HeldSound();

  constructor(kind: BulletKind) {
    super(kind);
    SharedAssets.loadLaserAnimations();
  }

  protected override initializeShot(data: BulletData): void {
    this.resetHP(Number.MAX_VALUE);
    this.speed = this.kind.config.speed;
    this.blocker = null;
    this.refresh(data);
    this.hideTimer.deactivate();
    this.hum.start(flightSounds.laser);
  }

  /** Keeps the beam on, and moves it along with the gun. */
  refresh(data: BulletData): void {
    const { positionX, positionY, velocityX, velocityY, isCritical, isThunder } = data;
    const turned = this.direction.x * velocityX + this.direction.y * velocityY < 0.999;
    if (turned) this.hideTimer.activate();
    this.position.setXY(positionX, positionY);
    this.direction.setXY(velocityX, velocityY);
    if (isCritical !== this.isCritical) this.changeSparks(data);
    this.damage = data.damage;
    this.look = LOOKS[isThunder ? "thunder" : "laser"];
    this.isHeld = true;
    this.strength = 1;
    this.hitWith(this.outline);
  }

  private changeSparks(data: BulletData): void {
    this.isCritical = data.isCritical;
    this.impact.read(data);
    this.impactVFX?.setRemove(true);
  }

  private aim(): void {
    const { position, direction, outline } = this;
    const reach = findEdgeDistance(position, direction, mapRects.bulletRemove);
    this.setEndPointOfLaser(reach);
    const length = this.stopAtBlocker(findBeamLength(position, direction, reach, outline));
    this.endPointAtScreenEdge = length >= reach;
    this.setEndPointOfLaser(length + DEPTH);
  }

  private stopAtBlocker(length: number): number {
    const { position, endPoint, direction, outline, blocker } = this;
    if (!blocker) return length;
    const { collision } = blocker;
    if (!collision || blocker.shouldRemove() || !outline.intersects(collision)) {
      this.blocker = null;
      return length;
    }
    return Math.min(length, findTouch(collision, position, endPoint, direction));
  }

  private setEndPointOfLaser(length: number): void {
    const { position, direction, endPoint, outline } = this;
    endPoint.setXY(position.x + direction.x * length, position.y + direction.y * length);
    layBand(outline, position, direction, length, HALF_WIDTH);
  }

  protected override updateBullet(): void {
    if (!this.isHeld) {
      this.turnLaserOff();
      return;
    }
    this.isHeld = false;
    this.aim();
    if (this.hideTimer.update(1)) this.hideTimer.deactivate();
    this.showSparks();
    this.hum.update();
  }

  private turnLaserOff(): void {
    this.impactVFX?.setRemove(true);
    this.outline.setCollisionLayer("ignoreCollisions");
    this.strength -= 1 / FADING_STEPS;
    if (this.strength <= 0) this.killBullet();
  }

  private showSparks(): void {
    if (this.endPointAtScreenEdge) this.impactVFX?.setRemove(true);
    else if (this.impactVFX) this.impactVFX.position.setXY(this.endPoint.x, this.endPoint.y);
    else this.impactVFX = this.impact.burn(this.endPoint, IMPACT);
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.impactVFX) this.impactVFX = null;
  }

  override updateObjectBounds(): void {
    this.outline.copyBounds(this.edges);
  }

  protected override updateWithSimpleObject(): void {}
  protected override checkForTerrain(): void {}
  protected override checkForRemove(): void {}

  /** Forgets no hit, so that the beam can hurt the same thing again in every step. */
  protected override addToDamagedObjectList(): void {}

  protected override onDamageObject(): void {
    this.countHit();
  }

  override takeDamage(): void {}

  /** Some shots of enemies break only under critical hits. They report this here, and the beam ends at them. */
  override onExternalEvent(code: number, source: Entity | null): void {
    const blocker = source?.gameObject ?? null;
    if (code !== ExternalEvent.DIE || blocker === this.blocker) return;
    this.blocker = blocker;
    this.aim();
  }

  override killBullet(): void {
    this.impact.skip();
    this.impactVFX?.setRemove(true);
    this.setRemove(true);
  }

  override onDestroy(): void {
    this.hum.stop();
    super.onDestroy();
  }

  protected override paintBullet(batch: Batch, camera: Point): void {
    const animation = SharedAssets.lasers?.animations.get(this.look.picture);
    const frame = animation?.getCurrentFrame();
    if (this.hideTimer.active || !animation || !frame?.image) return;
    animation.updateFrame();
    const { position, direction, endPoint, look, isCritical, strength, framesExisted } = this;
    const beyond = this.endPointAtScreenEdge ? BEYOND_SCREEN : 0;
    const offset = Math.trunc(framesExisted / TREMBLE_STEPS) % 2 ? OFFSET : -OFFSET;
    const sideX = -direction.y * offset;
    const sideY = direction.x * offset;
    muzzle.setXY(position.x + sideX, position.y + sideY);
    tip.setXY(endPoint.x + direction.x * beyond + sideX, endPoint.y + direction.y * beyond + sideY);
    const thickness = look.thickness[Number(isCritical)]! * strength;
    paintStrip(batch, frame.image, muzzle, tip, 1, thickness, camera);
  }
}

/** Both ends of the beam as it is drawn. */
const muzzle = new Point();
const tip = new Point();

const CORNERS = [
  [0, 0],
  [0, 0],
  [0, 0],
  [0, 0],
];

export const lasers = new HeldKind({
  name: "Laser",
  typeId: 120,
  side: Side.PLAYER,
  pool: 2,
  file: "PlayerBullets/laser.csv",
  figure: "playerBullets",
  animation: "pistol",
  energyHit: true,
  make: (kind) => new Laser(kind),
});
