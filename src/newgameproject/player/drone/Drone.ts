/*
 * Runs a helper whose animations set the pace of its shots. The constructor prepares what stays
 * fixed, and `begin` has to follow before the drone flies, because ammunition is 0 until then and
 * a limited drone would fall apart at once. `delayedUpdate` picks a target, and `update` drops it
 * once it is dead and turns the drone and its guns. The end of an animation switches between
 * flying and shooting, while events inside an animation fire the shots. Subclasses decide how guns
 * turn and which way a shot goes.
 */
import { SkeletonAnimation } from "../../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import type { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import { EverPresentObject } from "../../../gamemanager/entity/EverPresentObject.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { surround } from "../../../gamemanager/geometry/Edges.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Debug } from "../../../platform/Debug.ts";
import { integer } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import type { Bullet } from "../../bullets/Bullet.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import type { BulletKind } from "../../bullets/BulletKind.ts";
import { DieExplosions, dieExplosionSettings } from "../../effects/DieExplosions.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { DroneOwner, PlayerDrone } from "../PlayerDrones.ts";
import { AmmunitionText } from "./AmmunitionText.ts";

const REACH = 5000;
const SIZE = 100;
const MIX_SECONDS = 0.1;
const DESTROYED = PlatformService.getAnimID("destroyed");

const droneSettings = new Settings({
  /** How many times a drone plays its shooting animation, and then its flying animation. */
  attackLoop: optional(integer, 1),
  standLoop: optional(integer, 1),
});

/** The traits of one kind of drone. */
export interface DroneTraits {
  /**
   * Also the key under which the settings for loops and explosions are read from `config`. The
   * drone's own name adds its unique id.
   */
  readonly name: string;
  readonly typeId: number;
  readonly config: ConfigrationAttributes;
  readonly figure: string;
  readonly fly: string;
  readonly shoot: string;
  /** The shop's item, whose attributes set damage and ammunition. Until it is sold, the two values below count. */
  readonly item: string;
  readonly damage: number;
  readonly ammunition: number;
  readonly isUnlimited?: boolean;
  readonly shots: BulletKind<Bullet>;
  /** The animation of its shots, if they look different from those of the player's guns. */
  readonly shotAnimation?: string;
  readonly shotScale?: number;
  readonly sound: number;
  /** The bones from which shots leave, by the number in the animation's event. */
  readonly muzzles: Readonly<Record<number, string>>;
  /** The effect of a hit. */
  readonly droneImpactEffect?: string;
}

/**
 * A small helper that flies beside the player and shoots at the nearest enemy until its ammunition is used up. It flies
 * and shoots in turn, as its animations end.
 */
export abstract class Drone extends EverPresentObject implements PlayerDrone {
  ammo = 0;
  maxAmmo = 0;
  protected target: GameObject | null = null;
  /**
   * Kept apart from `maxAmmo`, which others can change, so that `begin` can restore the original
   * value.
   */
  private readonly capacity: number;
  /**
   * Reused for all shots of this drone. Owner, animation and hit effect are set once, and `fire`
   * sets the rest before each shot.
   */
  private readonly droneBulletData = new BulletData();
  private readonly flyAnimation: number;
  private readonly shootAnimation: number;
  private readonly standLoops: number;
  private readonly attackLoops: number;
  private readonly droneDieExplosions: DieExplosions;
  private readonly ammunitionText = new AmmunitionText();

  constructor(
    private owner: DroneOwner,
    private readonly traits: DroneTraits,
  ) {
    super(traits.typeId);
    const { name, config, fly, shoot, item, shots, shotAnimation, droneImpactEffect } = traits;
    this.name = name + this.uniqueId;
    // The shop is read only here. A drone that is used again keeps the damage and capacity it was
    // made with.
    this.damage = readAttribute(item, 0) ?? traits.damage;
    this.capacity = readAttribute(item, 1) ?? traits.ammunition;
    const { standLoop, attackLoop } = droneSettings.read(name, config.texts);
    this.standLoops = standLoop;
    this.attackLoops = attackLoop;
    this.flyAnimation = PlatformService.getAnimID(fly);
    this.shootAnimation = PlatformService.getAnimID(shoot);
    const { droneBulletData } = this;
    droneBulletData.owner = this;
    droneBulletData.isAimedByPlayer = false;
    if (shotAnimation) droneBulletData.animationState = PlatformService.getAnimID(shotAnimation);
    if (droneImpactEffect)
      droneBulletData.impactVfxData = VFXData.getVFX(droneImpactEffect, EffectKind.SKELETON_ADDITIVE);
    // The pool is filled from this data, so owner, animation and effect have to be set before.
    shots.fillPool(droneBulletData);
    // Needs the two animation ids from above. Subclasses can look up bones as soon as this
    // constructor returns.
    this.loadDroneAnimation();
    this.droneDieExplosions = new DieExplosions(this, dieExplosionSettings.read(name, config.texts));
  }

  private loadDroneAnimation(): void {
    const { traits, flyAnimation, shootAnimation } = this;
    const path = `Images/GameObjects/Player/Drones/${traits.figure}`;
    const resources = SharedAssets.getSkeleton(path, SharedAssets.figureScales.playerDrone);
    if (!resources) return;
    this.animation = new SkeletonAnimation(this, resources);
    // A blend counts for one direction only, so the way back needs its own call.
    this.gameSkeleton?.setMix(flyAnimation, shootAnimation, MIX_SECONDS);
    this.gameSkeleton?.setMix(shootAnimation, flyAnimation, MIX_SECONDS);
  }

  /** Resets the drone and gives it to this player. */
  begin(owner: DroneOwner): void {
    this.owner = owner;
    this.position.setPoint(owner.position);
    // Shots go one higher still: with a player at 10, the drone is at 11 and its shots at 12.
    this.drawOrder = owner.drawOrder + 1;
    this.target = null;
    this.maxAmmo = this.capacity;
    this.ammo = this.capacity;
    this.droneDieExplosions.stop();
    // A drone that fell apart still carries its removal mark and the "destroyed" animation. Both
    // have to go: with that animation still current, `fallApart` would return early the next time.
    this.setRemove(false);
    this.playActiveAnimation();
    this.animation?.comeBack();
  }

  /**
   * Changes the owner alone; ammunition, target and animation stay as they are, unlike in `begin`.
   */
  setOwner(player: DroneOwner): void {
    this.owner = player;
  }

  /** Lets the drone fly along without shooting. */
  playIdleAnimation(): void {
    this.animation?.setAnimation(this.flyAnimation, true, -1);
  }

  playActiveAnimation(): void {
    // When these loops end, `animationStateComplete` decides whether shooting comes next.
    this.animation?.setAnimation(this.flyAnimation, true, this.standLoops);
  }

  private get isEmpty(): boolean {
    return this.ammo <= 0 && !this.traits.isUnlimited;
  }

  override delayedUpdate(): void {
    this.target = PolygonMap.currentMap?.getNearestTargetInRadius(this.position, REACH) ?? null;
  }

  override update(): void {
    const { target, animation } = this;
    // The search for targets doesn't run in every step, so a target can die or leave in between.
    // The lines below read `this.target` again, because the local `target` still holds the old
    // one.
    if (target && (target.hp <= 0 || target.shouldRemove())) this.target = null;
    if (this.isEmpty) this.fallApart();
    else if (this.target) this.facing = this.target.position.x < this.position.x ? -1 : 1;
    else this.facing = this.owner.facing;
    this.aim();
    this.droneDieExplosions.update();
    animation?.updateFrame();
  }

  /** Turns the guns. */
  protected abstract aim(): void;
  /** Returns the direction of a shot in degrees. */
  protected abstract getShotAngle(muzzle: Bone, target: GameObject): number;

  private fallApart(): void {
    // `update` calls this in every step while the drone is empty. The check lets the explosions
    // and the animation start only once, so that the animation can reach its end, where the drone
    // is removed.
    if (this.animation?.currentAnimation === DESTROYED) return;
    this.droneDieExplosions.start();
    this.animation?.setAnimation(DESTROYED, true, 1);
  }

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int === DieExplosions.BIG_BLAST) this.droneDieExplosions.bigBlast();
    // One number can mean a blast, a muzzle or neither. The heavy drone's event 10 leads to
    // "bone13", while a number without a muzzle finds no bone and fires nothing.
    const muzzle = this.traits.muzzles[int];
    const bone = muzzle && this.gameSkeleton?.skeleton.findBone(muzzle);
    // The target may have gone since the shooting animation began; then the event passes without a
    // shot.
    if (bone && this.target) this.fire(bone, this.target);
  }

  private fire(muzzle: Bone, target: GameObject): void {
    const { droneBulletData, traits } = this;
    // Angles count anticlockwise in degrees, but y grows downwards, so the sine is negated below.
    // An angle of 90 gives a velocity of about (0, -1), straight up.
    const angle = (this.getShotAngle(muzzle, target) * Math.PI) / 180;
    droneBulletData.setBulletdata({
      x: muzzle.worldX,
      y: muzzle.worldY,
      velocityX: Math.cos(angle),
      velocityY: -Math.sin(angle),
      scale: traits.shotScale,
      damage: this.damage,
      drawOrder: this.drawOrder + 1,
    });
    // If no bullet comes out, there is no sound and no ammunition is spent.
    if (!traits.shots.generateBullet(droneBulletData)) return;
    SoundRegistry.playSound(traits.sound);
    if (!traits.isUnlimited && !Debug.isDebugActivated("Infinite Ammo")) this.ammo--;
  }

  override animationStateComplete(animation: number): void {
    if (animation === DESTROYED) {
      this.setRemove(true);
      this.owner.drones.remove(this);
    } else if (animation === this.flyAnimation && this.target && !CameraController.cameraOverride) {
      this.animation?.setAnimation(this.shootAnimation, true, this.attackLoops);
    } else this.playActiveAnimation();
  }

  override paint(batch: Batch, camera: Point): void {
    const { gameSkeleton, position, ammo, traits } = this;
    if (!gameSkeleton) return;
    this.ammunitionText.paint(batch, position, camera, traits.isUnlimited ? null : ammo);
    GameSkeleton.drawSkeleton(batch, gameSkeleton.skeleton, camera);
  }

  override updateObjectBounds(): void {
    surround(this.edges, this.position, SIZE);
  }

  override onCollision(): boolean {
    return false;
  }
}

function readAttribute(item: string, attribute: number): number | null {
  // A missing item or value gives null, and the caller falls back to the traits. The text "0"
  // isn't missing: it gives 0 and replaces them.
  const value = InformationUnit.getItem(item)?.getAttributeValue(attribute);
  return value ? Number.parseFloat(value) : null;
}
