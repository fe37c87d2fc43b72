import { SkeletonAnimation } from "../../../gamemanager/animation/SkeletonAnimation.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { playerTankMachineGunBullets } from "../../bullets/playerbullets/straightShots.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideSettings } from "./rideSettings.ts";

const UP = 90;
const REACH = 2000;
const id = PlatformService.getAnimID;
const STAND = id("stand");
const SHOOT = id("shoot");

/** The gun on top of every ride. It looks for its target by itself: the driver has his hands full. */
export class MountedGun {
  /** Degrees, anticlockwise from the right. */
  angle = UP;
  isVisible = true;
  /** What it fires at. */
  target: GameObject | null = null;
  private readonly animation: SkeletonAnimation | null;
  private readonly pivot: Bone | null;
  private readonly muzzle: Bone | null;
  private readonly shot = new BulletData();
  /** Degrees; shots leave the two barrels by turns. */
  private barrel: number;

  constructor(
    private readonly ride: PlayerRide,
    private readonly mount: Bone | null,
    private readonly settings: RideSettings,
  ) {
    this.barrel = settings.machineGunOffset;
    const { machineGunScale } = SharedAssets.figureScales;
    const figure = SharedAssets.getSkeleton("Images/GameObjects/Player/MachineGun", machineGunScale);
    this.animation = figure && new SkeletonAnimation(ride, figure);
    const skeleton = this.animation?.gameSkeleton.skeleton;
    this.pivot = skeleton?.findBone("explosionBoneFireBone") ?? null;
    this.muzzle = skeleton?.findBone("bone4") ?? null;
    this.animation?.begin(STAND, -1);
    playerTankMachineGunBullets.fillPool();
  }

  private findTarget(): GameObject | null {
    return (
      PolygonMap.currentMap?.getNearestTargetInRadius(this.ride.position, REACH, undefined, true) ?? null
    );
  }

  /** Follows the ride; a gun without a driver rests. */
  update(isShooting: boolean): void {
    const { animation, mount, ride, pivot } = this;
    if (!animation || !mount) return;
    const target = isShooting ? this.findTarget() : null;
    this.target = target;
    const wanted = target ? Utility.angleToPoint(ride.position, target.position) : UP;
    const { machineGunLerpSpeed: turn } = this.settings;
    const way = Utility.angleDifference(this.angle, wanted);
    this.angle = Utility.normalizeAngle(this.angle + Utility.clamp(way, -turn, turn));
    if (pivot) pivot.rotation = this.angle;
    animation.setAnimation(isShooting ? SHOOT : STAND, false, -1);
    place.setXY(mount.worldX, mount.worldY);
    animation.setSkeletonTransform(place, 0);
  }

  fire(): void {
    const { ride, shot, mount, muzzle, angle, barrel } = this;
    if (!muzzle || !mount) return;
    const radians = (angle * Math.PI) / 180;
    const aside = ((angle + barrel) * Math.PI) / 180;
    const length = Math.hypot(muzzle.worldX - mount.worldX, muzzle.worldY - mount.worldY);
    this.barrel = -barrel;
    shot.owner = ride;
    shot.player = ride;
    shot.setBulletdata({
      x: mount.worldX + Math.cos(aside) * length,
      y: mount.worldY - Math.sin(aside) * length,
      velocityX: Math.cos(radians),
      velocityY: -Math.sin(radians),
      damage: this.settings.machineGunDamage,
      drawOrder: ride.drawOrder + 1,
    });
    if (!playerTankMachineGunBullets.generateBullet(shot)) return;
    SoundRegistry.playSound(flightSounds.pea);
    ScoreManager.accuracy.addShots(ride.typeId);
  }

  paint(batch: Batch, camera: Point): void {
    const skeleton = this.animation?.gameSkeleton.skeleton;
    if (!skeleton || !this.isVisible) return;
    skeleton.setColor(this.ride.health.tint);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
  }

  deallocate(): void {
    this.animation?._deallocateClass();
  }
}

/** A point, as all other figures have: one that is placed otherwise would make garbage of the places of all. */
const place = new Point();
