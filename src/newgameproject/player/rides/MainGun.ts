import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { Player } from "../Player.ts";
import type { MountedGun } from "./MountedGun.ts";
import type { RideKind } from "./rideKinds.ts";
import type { RideSettings } from "./rideSettings.ts";

const SPEED = 18;

/** What only this ride fires: corks, balls, missiles. It takes a while to load. */
export class MainGun {
  private readonly muzzle: Bone | null;
  private readonly shot = new BulletData();
  private readonly reloadTimer: Timer;

  constructor(
    private readonly ride: Player,
    private readonly kind: RideKind["mainGun"],
    private readonly settings: RideSettings,
  ) {
    const { shot } = this;
    this.muzzle = ride.gameSkeleton?.skeleton.findBone(kind.bone) ?? null;
    this.reloadTimer = new Timer(settings.missileInterval);
    shot.owner = ride;
    shot.player = ride;
    shot.isPlayerBullet = true;
    shot.maxHP = settings.missileDamage;
    shot.movementSpeed = SPEED;
    shot.impactVfxData = VFXData.parse(settings.impactVFX, EffectKind.TIMELINE_FX);
    shot.animationState = kind.animation ? PlatformService.getAnimID(kind.animation) : 0;
    kind.shots.fillPool(shot);
  }

  /** One step; it aims where the gun on top does. Answers whether it has fired. */
  update(isTriggerHeld: boolean, { target, angle }: MountedGun): boolean {
    const { reloadTimer, ride } = this;
    if (reloadTimer.update(ride.timeScale)) reloadTimer.deactivate();
    if (!isTriggerHeld || reloadTimer.active || this.settings.ammo === 0) return false;
    reloadTimer.activate();
    SoundRegistry.playSound(this.kind.sound);
    const { muzzle } = this;
    if (!muzzle) return true;
    const { worldX, worldY } = muzzle;
    // The muzzle sits at its side: parallel to the other gun's, its shots would pass everything that is straight ahead.
    const ahead = target
      ? Utility.angleBetweenPoints(worldX, worldY, target.position.x, target.position.y)
      : angle;
    for (const degrees of this.kind.spread ?? STRAIGHT)
      this.fire(worldX, worldY, ((ahead + degrees) * Math.PI) / 180);
    return true;
  }

  private fire(x: number, y: number, angle: number): void {
    const { shot, settings, ride, kind } = this;
    const { pace = 1 } = kind;
    shot.setBulletdata({
      x,
      y,
      velocityX: Math.cos(angle) * pace,
      velocityY: -Math.sin(angle) * pace,
      damage: settings.missileDamage,
      drawOrder: ride.drawOrder + 1,
    });
    if (kind.shots.generateBullet(shot)) ScoreManager.accuracy.addShots(ride.typeId);
  }
}

const STRAIGHT = [0];
