import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { Bone } from "../../skeletal/Bone.ts";
import { Color } from "../../skeletal/Color.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Entity } from "../entity/Entity.ts";
import { GameObject } from "../entity/GameObject.ts";
import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { ObjectPool } from "../ObjectPool.ts";
import { removeFrom } from "../utility/arrays.ts";
import type { RoadPlace } from "./RoadPlace.ts";
import { SkeletonAnimation } from "./SkeletonAnimation.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "./VFXData.ts";

const VFX_TYPE = 422;
const POOL_SIZE = 20;
const UNTINTED = new Color();
/** An effect has no size of its own; its bounds reach so far around its place. */
const REACH = 10;
/** Road units that the box of the effect skeleton is drawn wide: a quarter of the road. */
const EFFECT_WIDTH = 3500 / 2;

const id = PlatformService.getAnimID;

/**
 * A short animated effect on the road of a race: a hit, a sparkle, dust, a shield. All effects share one skeleton and
 * come from a pool that is made with the level. The race steps them all at once and draws each with its segment.
 */
export class VFX extends GameObject {
  static readonly BLOOD_BIG = id("blood_big");
  static readonly BLOOD_SPLASH_BIG = id("blood_splash_big");
  static readonly BULLET_HEAVY_GUN_1 = id("bullet_heavyGun_1");
  static readonly BULLET_HEAVY_GUN_2 = id("bullet_heavyGun_2");
  static readonly BULLET_HEAVY_GUN_3 = id("bullet_heavyGun_3");
  static readonly BULLET_HEAVY_GUN_4 = id("bullet_heavyGun_4");
  static readonly BULLET_MACHINE_GUN_1 = id("bullet_machineGun_1");
  static readonly BULLET_MACHINE_GUN_2 = id("bullet_machineGun_2");
  static readonly BULLET_MACHINE_GUN_3 = id("bullet_machineGun_3");
  static readonly BULLET_MACHINE_GUN_4 = id("bullet_machineGun_4");
  static readonly BULLET_PISTOL_GUN_1 = id("bullet_pistolGun_1");
  static readonly BULLET_PISTOL_GUN_2 = id("bullet_pistolGun_2");
  static readonly BULLET_PISTOL_GUN_3 = id("bullet_pistolGun_3");
  static readonly BULLET_PISTOL_GUN_4 = id("bullet_pistolGun_4");
  static readonly GRENADE = id("grenade");
  static readonly GROUND_EXPLOSION = id("groundExplosion");
  static readonly IN_AIR_EXPLOSION = id("inAirExplosionBIG");
  static readonly LAUNCHER_EXPLOSION = id("launcherExplosion");
  static readonly NORMAL_EXPLOSION_1 = id("normalExplosion1");
  static readonly SMALL_BLAST = id("smallBlast");
  static readonly SMOKEY = id("smokey");
  static readonly GRENADE_2 = id("grenade2");
  static readonly PLAYER_JUMP_STAND = id("playerJumpStand");
  static readonly PLAYER_JUMP_FORWARD = id("playerJumpForward");
  static readonly PLAYER_LAND = id("playerLand");
  static readonly POD_LAND = id("podLand");
  static readonly PLAYER_RUN_1 = id("playerRunParticle1");
  static readonly PLAYER_RUN_2 = id("playerRunParticle2");
  static readonly PLAYER_RUN_3 = id("playerRunParticle3");
  static readonly PLAYER_RUN_4 = id("playerRunParticle4");
  static readonly PLAYER_RUN_5 = id("playerRunParticle5");
  static readonly SMASHER_IMPACT = id("smasher_Impact");
  static readonly SMOKEY_1 = id("smokey1");
  static readonly BLOOD_BIG_GUY = id("blood_bigGuy");
  static readonly BLOOD_FAT_GUY = id("blood_fatGuy");
  static readonly BLOOD_SMALL_GUY_1 = id("blood_smallGuy1");
  static readonly BLOOD_SMALL_GUY_2 = id("blood_smallGuy2");
  static readonly HIT_VFX = id("hitTray");
  static readonly SHIELD = id("shield");
  static readonly MUZZLE = id("muzzle");
  static readonly LAND_DUST = id("landDust");
  static readonly MARKER = id("marker");
  static readonly CAR_COLLISION = id("carCollision");
  static readonly PLAYER_IN = id("in");
  static readonly PLAYER_OUT = id("out");
  static readonly GO = id("go");
  static SPAWN_EFFECT_X = id("ray_vertical");
  static SPAWN_EFFECT_Y = id("ray_horizontal");

  /** The skeleton that all effects share. Whoever loads it puts it here before the pool is made. */
  static skeletonResources: SkeletonResources | null = null;
  private static pool: ObjectPool | null = null;
  private static readonly living: VFX[] = [];

  private readonly vfxAnimation: SkeletonAnimation;
  private readonly screen = new Point();
  private caller: Entity | null = null;
  private bone: Bone | null = null;

  constructor() {
    super(VFX_TYPE);
    if (!VFX.skeletonResources) throw new Error("VFX: the effect skeleton isn't loaded");
    this.vfxAnimation = new SkeletonAnimation(this, VFX.skeletonResources);
    this.animation = this.vfxAnimation;
    // Nothing collides with an effect.
    this.gameObject = null;
  }

  static initVFXPool(): void {
    VFX._deallocateStatic();
    const pool = new ObjectPool();
    VFX.pool = pool;
    try {
      pool.createObjects(VFX, POOL_SIZE);
    } catch (failure) {
      Debug.printException("VFX->initVFXPool", failure);
    }
  }

  static _deallocateStatic(): void {
    const { living, pool } = VFX;
    if (!pool) return;
    for (const effect of living) pool.release(effect);
    living.length = 0;
    for (let effect = pool.getObject(VFX); effect; effect = pool.getObject(VFX)) effect._deallocateClass();
    VFX.pool = null;
  }

  /**
   * Starts an effect at a place on the road, or at a bone that it then follows. None is made when all are in use or
   * when nobody could see it.
   */
  static createVFX(type: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    const segment = settings.segment ?? settings.caller.segment;
    if (!segment?.isVisible()) return null;
    const effect = VFX.pool?.getObject(VFX) ?? null;
    if (!effect) return null;
    VFX.living.push(effect);
    effect.start(type, at, settings, segment);
    return effect;
  }

  /** Steps every living effect. Call it once in each step of the race, after the karts have moved. */
  static updateEffects(): void {
    const { living } = VFX;
    for (let index = living.length - 1; index >= 0; index--) {
      const effect = living[index];
      if (!effect) continue;
      if (!effect.shouldRemove()) effect.update();
      if (!effect.shouldRemove()) continue;
      removeFrom(living, effect);
      effect.onDestroy();
    }
  }

  /** Draws the effects on one stretch of road. Call it when everything else there has been drawn. */
  static paintEffects(segment: RoadPlace, batch: Batch): void {
    const { living } = VFX;
    for (let index = 0; index < living.length; index++) {
      const effect = living[index];
      if (effect?.segment === segment) effect.paint(batch);
    }
  }

  private start(type: number, at: EffectOrigin, settings: EffectSettings, segment: RoadPlace): void {
    const { caller, loopCount = 1, rotation = 0, scale = 1, tint = UNTINTED } = settings;
    this.caller = caller;
    this.segment = segment;
    this.bone = at instanceof Bone ? at : null;
    if (!(at instanceof Bone)) this.position.setXY(at.x, at.y);
    this.position.z = caller.position.z;
    this.velocity.setZero();
    this.rotation = rotation;
    this.setScale(scale);
    this.drawOrder = caller.drawOrder + 1;
    this.setRemove(false);
    this.attachedSlot = null;
    this.vfxAnimation.gameSkeleton.skeleton.setToSetupPose();
    this.tintColor.setColor(tint);
    this.vfxAnimation.gameSkeleton.skeleton.setColor(tint);
    this.vfxAnimation.setAnimation(type, true, loopCount);
    // The skeleton shows the pose of the step before, so it takes two until the first picture is right.
    this.update();
    this.update();
    this.updateObjectBounds();
  }

  override update(): void {
    const { caller, bone, screen, vfxAnimation } = this;
    if (!caller) return;
    if (bone) {
      this.segment = caller.segment;
      this.position.setXYZ(bone.worldX, bone.worldY, caller.position.z);
    }
    if (!this.segment?.isVisible()) {
      this.setRemove(true);
      return;
    }
    const callerSkeleton = this.standsWithCaller() ? caller.gameSkeleton?.skeleton : null;
    // At a rival's wheels the player's own head would hide the aim mark, so it stays on its bone.
    if (bone && vfxAnimation.currentAnimation === VFX.MARKER) screen.setXY(bone.worldX, bone.worldY);
    else if (callerSkeleton) screen.setXY(callerSkeleton.x, callerSkeleton.y);
    else this.placeOnRoad(this.segment);
    vfxAnimation.setSkeletonTransform(screen, 0);
  }

  /** Some effects surround their kart as it is drawn, at their own size. */
  private standsWithCaller(): boolean {
    return this.vfxAnimation.currentAnimation === VFX.MARKER || this.followPlayerPosition();
  }

  followPlayerPosition(): boolean {
    const { currentAnimation } = this.vfxAnimation;
    return (
      currentAnimation === VFX.SHIELD || currentAnimation === VFX.HIT_VFX || currentAnimation === VFX.MUZZLE
    );
  }

  private placeOnRoad(segment: RoadPlace): void {
    const { position, screen, vfxAnimation } = this;
    screen.setPoint(position);
    // Bones of a kart that is drawn on the road are on the screen already.
    if (!this.bone) segment.projectToScreen(screen);
    const sight = segment.lookAt(position);
    const width = vfxAnimation.getWidth();
    if (width > 0) {
      const scale = SCREEN_CENTER_X * sight.scale * (EFFECT_WIDTH / width);
      vfxAnimation.rootBone?.setScale(scale, scale);
    }
    vfxAnimation.gameSkeleton.skeleton.color.a = this.tintColor.a * sight.visibility;
  }

  override paint(batch: Batch): void {
    GameSkeleton.drawSkeleton(batch, this.vfxAnimation.gameSkeleton.skeleton);
  }

  override animationStateComplete(): void {
    this.setRemove(true);
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    this.caller?.onVFXEvent(this, event);
  }

  removeVFX(): void {
    this.setRemove(true);
  }

  /** However the effect ends, its owner learns it once, and must let go of it: the pool hands it out again. */
  override onDestroy(): void {
    const { caller } = this;
    // The sound of a short effect may outlast its picture; that of an endless one has to stop with it.
    if (this.vfxAnimation.loopCount === -1) this.vfxAnimation.gameSkeleton.stopAllSounds();
    this.caller = null;
    this.bone = null;
    this.segment = null;
    VFX.pool?.release(this);
    caller?.forgetSpawnedEffect(this);
    caller?.onVFXComplete(this, this.vfxAnimation.currentAnimation);
  }

  protected override isGameObjectOrEffect(): boolean {
    return true;
  }

  setVelocity(x: number, y: number): void {
    this.velocity.setXY(x, y);
  }

  override updateObjectBounds(): void {
    const { x, y } = this.position;
    this.left = x - REACH;
    this.right = x + REACH;
    this.top = y - REACH;
    this.bottom = y + REACH;
  }

  /** An effect plays to its end wherever the camera looks. */
  override areObjectBoundsInsideRect(_rect: Rect): boolean {
    return true;
  }

  override shouldUpdateObject(_rect: Rect): boolean {
    return true;
  }

  override shouldAddGameObjectToCell(): boolean {
    return false;
  }

  override onCollision(): boolean {
    return false;
  }
  override initialize(): void {}
  override resetGameObject(): void {
    this.velocity.setZero();
  }
  override delayedUpdate(): void {}
}

VFXData.registerMaker(EffectKind.skeleton, (data, at, settings) =>
  VFX.createVFX(data.skeletonNormalVFX, at, settings),
);
registerStatics({ name: "VFX", phase: "level", place: 0, _deallocateStatic: VFX._deallocateStatic });
