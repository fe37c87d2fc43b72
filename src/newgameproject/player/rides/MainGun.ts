import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { MountedGun } from "./MountedGun.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideKind } from "./RideKind.ts";
import type { RideSettings } from "./rideSettings.ts";

const SPEED = 18;

/** The gun that only this ride has. It fires corks, balls or missiles, and needs time to load. */
export class MainGun {
  private readonly mainGunBone: Bone | null;
  private readonly bulletData = new BulletData();
  private readonly missileReloadTimer: Timer;
  private readonly shots: BulletKind<Bullet>;

  constructor(
    private readonly ride: PlayerRide,
    private readonly kind: RideKind["mainGun"],
    private readonly settings: RideSettings,
  ) {
    const { bulletData } = this;
    const landShots = ride.isOnLand ? kind.landShots : undefined;
    this.shots = landShots ?? kind.shots;
    this.mainGunBone = ride.gameSkeleton?.skeleton.findBone(kind.bone) ?? null;
    this.missileReloadTimer = new Timer(settings.missileInterval);
    bulletData.owner = ride;
    bulletData.player = ride;
    bulletData.isPlayerBullet = true;
    bulletData.maxHP = settings.missileDamage;
    bulletData.movementSpeed = landShots ? 0 : SPEED;
    bulletData.isMissileDrop = ride.isOnLand;
    bulletData.impactVfxData = VFXData.parse(settings.missileImpactEffect, EffectKind.SKELETON_ADDITIVE);
    bulletData.animationState = kind.animation ? PlatformService.getAnimID(kind.animation) : 0;
    this.shots.fillPool(bulletData);
  }

  /** Updates the gun for one step. Returns true if it has fired. */
  update(isShootHeld: boolean, gun: MountedGun): boolean {
    const { missileReloadTimer, ride } = this;
    if (missileReloadTimer.update(ride.timeScale)) missileReloadTimer.deactivate();
    if (!isShootHeld || missileReloadTimer.active || this.settings.ammo === 0) return false;
    missileReloadTimer.activate();
    SoundRegistry.playSound(this.kind.sound);
    const { mainGunBone } = this;
    if (!mainGunBone) return true;
    const { worldX, worldY } = mainGunBone;
    const ahead = this.findAim(mainGunBone, gun);
    for (const degrees of this.kind.spreadAngles ?? STRAIGHT)
      this.fireMainGun(worldX, worldY, ((ahead + degrees) * Math.PI) / 180);
    return true;
  }

  /**
   * Returns the angle of the next shot. On land the gun is fixed; elsewhere it aims at the target of the gun on top.
   */
  private findAim({ worldX, worldY }: Bone, { target, gunAngle }: MountedGun): number {
    if (this.ride.isOnLand) return this.ride.facing === 1 ? 0 : 180;
    // The muzzle is at the ride's side. Shots parallel to those of the other gun would miss targets straight ahead.
    return target
      ? Utility.angleBetweenPoints(worldX, worldY, target.position.x, target.position.y)
      : gunAngle;
  }

  private fireMainGun(x: number, y: number, angle: number): void {
    const { bulletData, settings, ride, kind, shots } = this;
    const { pace = 1 } = kind;
    bulletData.setBulletdata({
      x,
      y,
      velocityX: Math.cos(angle) * pace,
      velocityY: -Math.sin(angle) * pace,
      damage: settings.missileDamage,
      drawOrder: ride.drawOrder + 1,
    });
    if (shots.generateBullet(bulletData)) ScoreManager.accuracy.addShots(ride.typeId);
  }
}

const STRAIGHT = [0];
