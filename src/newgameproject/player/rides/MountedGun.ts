import { SkeletonAnimation } from "../../../gamemanager/animation/SkeletonAnimation.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { playerTankMachineGunBullets } from "../../bullets/playerbullets/straightShots.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import type { RideSettings } from "./rideSettings.ts";

const UP = 90;
const REACH = 2000;
const id = PlatformService.getAnimID;
const STAND = id("stand");
const SHOOT = id("shoot");

/**
 * Returns the angle for the directions that are held, in degrees anticlockwise from the right, or null if none is held.
 */
function readAim(held: ReadonlySet<TX4Action>): number | null {
  const isUp = held.has(TX4Action.UP);
  const isDown = held.has(TX4Action.DOWN);
  if (held.has(TX4Action.RIGHT)) return isUp ? 40 : isDown ? 325 : 0;
  if (held.has(TX4Action.LEFT)) return isUp ? 140 : isDown ? 215 : 180;
  if (isDown) return 270;
  return isUp ? UP : null;
}

/**
 * The gun on top of every ride. It finds its targets by itself, because the driver is busy steering. Only on land can
 * he also aim it with the directions that he holds.
 */
export class MountedGun {
  /** In degrees, anticlockwise from the right. */
  gunAngle = UP;
  gunVisible = true;
  /** The enemy at which the gun fires. */
  target: GameObject | null = null;
  private readonly gunSkeleton: SkeletonAnimation | null;
  private readonly gunPivotBone: Bone | null;
  private readonly gunMuzzleBone: Bone | null;
  private readonly gunBulletData = new BulletData();
  /** The angle between the gun and the barrel that fires next, in degrees. The two barrels take turns. */
  private gunBarrelOffset: number;

  constructor(
    private readonly ride: PlayerRide,
    private readonly gunMountBone: Bone | null,
    private readonly settings: RideSettings,
  ) {
    this.gunBarrelOffset = settings.machineGunOffset;
    const { machineGunScale } = SharedAssets.figureScales;
    const figure = SharedAssets.getSkeleton("Images/GameObjects/Player/MachineGun", machineGunScale);
    this.gunSkeleton = figure && new SkeletonAnimation(ride, figure);
    const skeleton = this.gunSkeleton?.gameSkeleton.skeleton;
    this.gunPivotBone = skeleton?.findBone("explosionBoneFireBone") ?? null;
    this.gunMuzzleBone = skeleton?.findBone("bone4") ?? null;
    this.gunSkeleton?.begin(STAND, -1);
    playerTankMachineGunBullets.fillPool();
  }

  private findTarget(): GameObject | null {
    return (
      PolygonMap.currentMap?.getNearestTargetInRadius(this.ride.position, REACH, undefined, true) ?? null
    );
  }

  /** Moves the gun with the ride. Without a driver, it rests. */
  update(isShootHeld: boolean): void {
    const { ride, gunSkeleton, gunMountBone } = this;
    if (!gunSkeleton || !gunMountBone) return;
    const aim = ride.isOnLand ? readAim(ride.held) : null;
    this.target = isShootHeld && aim === null ? this.findTarget() : null;
    this.turnTo(aim ?? this.findAim());
    gunSkeleton.setAnimation(isShootHeld ? SHOOT : STAND, false, -1);
    place.setXY(gunMountBone.worldX, gunMountBone.worldY);
    gunSkeleton.setSkeletonTransform(place, 0);
  }

  /** Returns the angle at which the gun should aim. On land it keeps its last one. */
  private findAim(): number {
    const { ride, target } = this;
    if (target) return Utility.angleToPoint(ride.position, target.position);
    return ride.isOnLand ? this.gunAngle : UP;
  }

  private turnTo(angle: number): void {
    const { gunAngle, gunPivotBone } = this;
    const { machineGunLerpSpeed: turn } = this.settings;
    const way = Utility.angleDifference(gunAngle, angle);
    this.gunAngle = Utility.normalizeAngle(gunAngle + Utility.clamp(way, -turn, turn));
    if (gunPivotBone) gunPivotBone.rotation = this.gunAngle;
  }

  fire(): void {
    const { ride, gunBulletData, gunMountBone, gunMuzzleBone, gunAngle, gunBarrelOffset } = this;
    if (!gunMuzzleBone || !gunMountBone) return;
    const { worldX, worldY } = gunMountBone;
    const angle = (gunAngle * Math.PI) / 180;
    const aside = ((gunAngle + gunBarrelOffset) * Math.PI) / 180;
    const gunMuzzleDistance = Math.hypot(gunMuzzleBone.worldX - worldX, gunMuzzleBone.worldY - worldY);
    this.gunBarrelOffset = -gunBarrelOffset;
    gunBulletData.owner = ride;
    gunBulletData.player = ride;
    gunBulletData.setBulletdata({
      x: worldX + Math.cos(aside) * gunMuzzleDistance,
      y: worldY - Math.sin(aside) * gunMuzzleDistance,
      velocityX: Math.cos(angle),
      velocityY: -Math.sin(angle),
      damage: this.settings.machineGunDamage,
      drawOrder: ride.drawOrder + 1,
    });
    if (!playerTankMachineGunBullets.generateBullet(gunBulletData)) return;
    SoundRegistry.playSound(flightSounds.pea);
    ScoreManager.accuracy.addShots(ride.typeId);
  }

  paint(batch: Batch, camera: Point): void {
    const skeleton = this.gunSkeleton?.gameSkeleton.skeleton;
    if (!skeleton || !this.gunVisible) return;
    skeleton.setColor(this.ride.look.tint);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
  }

  deallocate(): void {
    this.gunSkeleton?._deallocateClass();
  }
}

/**
 * A `Point` like the places of all other figures. A plain object here would make browsers allocate memory for all of
 * them.
 */
const place = new Point();
