import type { Batch } from "../../platform/graphics/Batch.ts";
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
import { surround } from "../geometry/Edges.ts";
import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { EffectPool } from "./EffectPool.ts";
import { SkeletonAnimation } from "./SkeletonAnimation.ts";
import type { Stage } from "./Stage.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "./VFXData.ts";

const VFX_TYPE = 422;
const POOL_SIZE = 20;
const UNTINTED = new Color();
/** An effect has no size of its own. Its bounds reach this far around its place. */
const REACH = 10;
const ENDLESS = -1;

const id = PlatformService.getAnimID;

/**
 * A short animated effect, such as a hit, a sparkle, dust or a shield. All effects share one skeleton, and come from a
 * pool that is made with the level. In a level map, an effect joins the map's objects, and the map updates, draws and
 * removes it. A race updates all effects at once, and draws each with its segment.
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

  /** The skeleton that all effects share. The code that loads it must set this before the pool is made. */
  static skeletonResources: SkeletonResources | null = null;
  static readonly pool = new EffectPool("VFX", POOL_SIZE, () => new VFX());

  private readonly vfxAnimation: SkeletonAnimation;
  /** Where the figure is drawn. */
  private readonly screen = new Point();
  private home: Stage | null = null;
  protected caller: Entity | null = null;
  private bone: Bone | null = null;
  /**
   * True once the effect has lost the caller whose bone it followed. It then stays in its place, because the caller may
   * come back elsewhere.
   */
  private isLeftBehind = false;
  private moveWithEntity = false;
  private keepsSize = false;

  constructor(figure = VFX.skeletonResources, typeId = VFX_TYPE) {
    super(typeId);
    if (!figure) throw new Error("VFX: the effect skeleton isn't loaded");
    this.vfxAnimation = new SkeletonAnimation(this, figure);
    this.animation = this.vfxAnimation;
    // Nothing collides with an effect.
    this.gameObject = null;
  }

  static initVFXPool(): void {
    VFX.pool.fill();
  }

  /**
   * Starts an effect at a place, or at a bone that it then follows. Returns null if all effects are in use, or if the
   * player couldn't see this one.
   */
  static createVFX(type: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    return VFX.pool.play(type, at, settings);
  }

  /** Updates every running effect. Call this once in each step of the race, after the karts have moved. */
  static updateEffects(): void {
    const { living } = VFX.pool;
    for (let index = living.length - 1; index >= 0; index--) {
      const effect = living[index];
      if (!effect) continue;
      if (!effect.shouldRemove()) effect.update();
      if (effect.shouldRemove()) effect.onDestroy();
    }
  }

  /** Draws the effects on one stretch of road. Call this when everything else there has been drawn. */
  static paintEffects(segment: Stage, batch: Batch): void {
    for (const effect of VFX.pool.living) {
      if (effect.home === segment && !effect.attachedSlot) effect.paint(batch);
    }
  }

  /** Called by the pool. */
  start(type: number, at: EffectOrigin, settings: EffectSettings, stage: Stage): void {
    const { caller, loopCount = 1, rotation = 0, scale = 1, tint = UNTINTED } = settings;
    const { moveWithEntity = false, keepsSize = false, flipX = false } = settings;
    this.caller = caller;
    this.home = stage;
    this.bone = at instanceof Bone ? at : null;
    this.isLeftBehind = false;
    if (!(at instanceof Bone)) this.position.setXY(at.x, at.y);
    this.position.z = caller.position.z;
    this.velocity.setZero();
    this.rotation = rotation;
    this.setScale(scale);
    this.moveWithEntity = moveWithEntity;
    this.keepsSize = keepsSize;
    this.drawOrder = caller.drawOrder + 1;
    this.isGUIEntity = caller.isGUIEntity;
    this.setRemove(false);
    this.attachedSlot = null;
    this.isCloud = false;
    this.vfxAnimation.gameSkeleton.skeleton.setToSetupPose();
    this.tintColor.setColor(tint);
    this.vfxAnimation.gameSkeleton.skeleton.setColor(tint);
    this.vfxAnimation.gameSkeleton.skeleton.setFlipX(flipX);
    this.vfxAnimation.begin(type, loopCount);
    this.update();
    this.updateObjectBounds();
  }

  override get stage(): Stage | null {
    return this.home;
  }

  override update(): void {
    const { caller, bone, position, screen, vfxAnimation } = this;
    if (!caller) return;
    if (bone && !this.isLeftBehind) {
      this.home = caller.stage;
      position.setXYZ(bone.worldX, bone.worldY, caller.position.z);
      this.isLeftBehind = caller.removeFlag;
    } else if (this.moveWithEntity && !caller.removeFlag) position.setPoint(caller.position);
    const { home } = this;
    if (!home || home.isPassed()) {
      this.setRemove(true);
      return;
    }
    screen.setPoint(position);
    // A bone is already in the place where its figure is drawn.
    if (!bone) home.projectToScreen(screen);
    if (!this.keepsSize) this.takeSize(home);
    vfxAnimation.setSkeletonTransform(screen, this.rotation);
  }

  private takeSize(stage: Stage): void {
    const { vfxAnimation, scaleX, scaleY } = this;
    const { effectWidth, visibility } = stage.lookAt(this.position);
    const width = vfxAnimation.getWidth();
    if (effectWidth === null) vfxAnimation.rootBone?.setScale(scaleX, scaleY);
    else if (width > 0) {
      const paintScale = effectWidth / width;
      vfxAnimation.rootBone?.setScale(paintScale, paintScale);
    }
    vfxAnimation.gameSkeleton.skeleton.color.a = this.tintColor.a * visibility;
  }

  override paint(batch: Batch, camera?: Point): void {
    GameSkeleton.drawSkeleton(batch, this.vfxAnimation.gameSkeleton.skeleton, camera);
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

  /** Called when the level map removes the effect. */
  override removeEntity(): void {
    this.onDestroy();
  }

  /**
   * Tells the caller once that the effect has ended. The caller must let go of it, because the pool hands it out again.
   */
  override onDestroy(): void {
    const { caller } = this;
    // The sound of a short effect may outlast its picture; that of an endless one has to stop with it.
    if (this.vfxAnimation.loopCount === ENDLESS) this.vfxAnimation.gameSkeleton.stopAllSounds();
    this.caller = null;
    this.bone = null;
    this.home = null;
    this.getPool().release(this);
    if (!caller) return;
    caller.forgetSpawnedEffect(this);
    this.tellEnd(caller, this.vfxAnimation.currentAnimation);
  }

  protected getPool(): EffectPool {
    return VFX.pool;
  }

  protected tellEnd(caller: Entity, animation: number): void {
    caller.onVFXComplete(this, animation);
  }

  protected override isGameObjectOrEffect(): boolean {
    return true;
  }

  setVelocity(x: number, y: number): void {
    this.velocity.setXY(x, y);
  }

  override updateObjectBounds(): void {
    surround(this.edges, this.position, REACH);
  }

  /** Returns true because an effect plays to its end wherever the camera looks. */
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
  override resetGameObject(): void {
    this.velocity.setZero();
  }
}

VFXData.registerMaker(EffectKind.SKELETON_NORMAL, (data, at, settings) =>
  VFX.createVFX(data.skeletonNormalVFX, at, settings),
);
registerStatics({ name: "VFX", phase: "level", _deallocateStatic: () => VFX.pool.empty() });
