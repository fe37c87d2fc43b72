/*
 * Puts an animated effect on the map that can follow a bone, a parent or a path, and can hurt what
 * it touches. The constructor turns the settings into an animation text, a skeleton and, if the
 * effect does damage, a hit area, and then setActive switches all of it on or off. While active,
 * each update first moves the effect, then advances the animation and last refreshes the hit area.
 * Orders can switch it, change its animation or remove it, and waves are told of its events and
 * its end.
 */
import { playCounted } from "../../gamemanager/animation/animationTexts.ts";
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { COLLIDER_KILL_VFX } from "../../gamemanager/collisions/colliderRoles.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { followBone } from "../../gamemanager/entity/family.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { flag, type Orders, phrase } from "../../gamemanager/entity/orders.ts";
import { turnAlong } from "../../gamemanager/entity/turnAlong.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { bool, float, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { Side } from "../bullets/Side.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { OffScreenExit } from "../waves/OffScreenExit.ts";
import { tellWave } from "../waves/tellWave.ts";
import { findStandIn } from "./ParticleFX.ts";

const CUSTOM_VFX_TYPE = 342;
/** Half the size of an effect without a hit area. */
const REACH = 100;

/**
 * Texts that the constructor hands to the reading of the settings, in addition to the record from
 * the map.
 */
const kind = new ConfigrationAttributes("Configs/GameObjects/enemies/CustomVFX.csv");

/** Settings of an effect on a map. */
export const customVfxSettings = new Settings({
  animationName: optional(text, "energyBall1"),
  /** -1 repeats it forever. */
  loopCount: optional(integer, -1),
  activate: optional(bool, true),
  /** True if it hurts only the player. */
  isSpawnedByEnemy: optional(bool, false),
  /** True for an effect of light, false for a solid one. */
  isAdditiveAnim: optional(bool, true),
  /** True if the name is that of a cloud of particles, which touches nothing. */
  isTimelineFX: optional(bool, false),
  HP: optional(float, 9999),
  /** 0 for an effect that only shines. */
  damage: optional(float, 2),
  speed: optional(float, 3),
  /** True if it turns to where its path leads. */
  applyRotation: optional(bool, false),
  /** True if sounds of its animation repeat for as long as it is on. */
  soundLooping: optional(bool, false),
  dontRotateWithParentBone: optional(bool, false),
  ignoreParentBoneScale: optional(bool, false),
  alwaysUpdate: optional(bool, false),
});

/** An effect with its own place on the map. It may burn what touches it, and it destroys shots of enemies. */
export class CustomVFX extends GameObject {
  /**
   * With `declare`, only the type is narrowed. A real field here could overwrite what the base
   * constructor has stored.
   */
  declare animation: SkeletonAnimation | null;
  /** The object whose end also removes the effect. */
  linkedObject: Entity | null = null;
  private readonly settings: ReturnType<typeof customVfxSettings.read>;
  /**
   * Name and loop count in one text, as playCounted takes it. The defaults give "energyBall1*-1".
   */
  private look: string;
  private isActive = false;
  private readonly exit = new OffScreenExit(this);

  constructor(
    record: EntityMapInfo,
    /** The bone at which the effect stays. */
    private readonly bone: Bone | null = null,
  ) {
    super(CUSTOM_VFX_TYPE, record);
    const settings = record.read(customVfxSettings, kind.texts);
    this.settings = settings;
    const { animationName, isTimelineFX } = settings;
    const animation = isTimelineFX
      ? PlatformService.getAnimName(findStandIn(animationName, this))
      : animationName;
    this.look = `${animation}*${settings.loopCount}`;
    this.resetHP(settings.HP);
    this.damage = settings.damage;
    this.speed = settings.speed;
    // The skeletons may be missing. The effect then has neither animation nor hit area, and paint
    // shows nothing.
    const figure =
      settings.isAdditiveAnim || isTimelineFX
        ? SharedAssets.loadAdditiveVfxSkeletons(false)
        : SharedAssets.vfxSkeletons;
    this.animation = figure && new SkeletonAnimation(this, figure);
    if (this.animation) this.animation.gameSkeleton.loopsSounds = settings.soundLooping;
    // Without a hit area, setActive has no layer to set and updateObjectBounds uses a fixed
    // square.
    if (this.animation && this.damage !== 0 && !isTimelineFX)
      this.collision = new CollisionSkeleton(this.animation.gameSkeleton.skeleton);
    // Has to come last, because it needs the look, the animation and the hit area.
    this.setActive(settings.activate);
  }

  /**
   * Switching on plays the look again, even if the effect was already active. Switching off keeps
   * the hit area but moves it to a layer that ignores collisions.
   */
  private setActive(isActive: boolean): void {
    this.isActive = isActive;
    const layer = this.settings.isSpawnedByEnemy ? "enemyExplosion" : "environmentalDamage";
    this.collision?.setCollisionLayer(isActive ? layer : "ignoreCollisions");
    if (isActive && this.animation) playCounted(this.animation, this.look);
    else this.gameSkeleton?.stopAllSounds();
  }

  /**
   * The exit is updated even for an inactive effect. After that the order counts: the collider is
   * looked up at the new position, and the hit area is refreshed after the frame, so that it fits
   * the pose of this step.
   */
  override update(): void {
    this.exit.update();
    if (!this.isActive) return;
    this.moveWithBones();
    this.followPath();
    const { x, y } = this.position;
    if (PolygonMap.currentMap?.getColliderAt(x, y)?.has(COLLIDER_KILL_VFX)) this.setRemove(true);
    this.animation?.rootBone?.setScale(this.scaleX, this.scaleY);
    this.animation?.updateFrame();
    this.collision?.update();
  }

  private followPath(): void {
    if (!this.path) return;
    this.path.moveFollower();
    if (this.settings.applyRotation) turnAlong(this, this.velocity);
  }

  /**
   * If there are both a parent bone and a bone of its own, the latter decides the position,
   * because it is applied last. Rotation and scale can come only from the parent bone.
   */
  private moveWithBones(): void {
    const { bone, parentBone, settings } = this;
    if (parentBone)
      followBone(this, parentBone, !settings.dontRotateWithParentBone, !settings.ignoreParentBoneScale);
    if (bone) this.position.setXY(bone.worldX, bone.worldY);
  }

  /**
   * Only catches up with the bones. Neither the path nor the animation moves on.
   */
  override updateAfterCinematic(): void {
    this.moveWithBones();
  }

  /**
   * An effect at a bone gets its place in moveWithBones, so moving it with the parent too would
   * shift it twice.
   */
  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone || this.bone) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.rotation += angle;
  }

  /**
   * Shots of the enemy side are told to die, and other shots pass through unharmed. Everything
   * that isn't a shot goes on to damageOnContact.
   */
  override onCollision(other: GameObject): boolean {
    if (!other.bullet) this.damageOnContact(other);
    else if (other.side === Side.ENEMY) other.onExternalEvent(ExternalEvent.DIE, this);
    return false;
  }

  /**
   * The player gets the event even while he isn't hittable, but others only if they are. Nothing
   * remembers who was hit, so each reported contact sends the event again.
   */
  private damageOnContact(other: GameObject): void {
    if (other.typeId !== ObjectType.PLAYER || other.isHittable())
      other.onExternalEvent(ExternalEvent.DAMAGE, this);
  }

  /**
   * Waves hear of every code, but KILL_SPAWNED removes the effect only if it comes from the linked
   * object.
   */
  override onExternalEvent(code: number, source: Entity): void {
    super.onExternalEvent(code, source);
    tellWave(this, code);
    if (code === ExternalEvent.KILL_SPAWNED && source === this.linkedObject) this.setRemove(true);
  }

  override onDestroy(): void {
    super.onDestroy();
    tellWave(this, ExternalEvent.GONE);
  }

  static override readonly orders = {
    remove: flag((effect, isOn) => effect.setRemove(isOn)),
    activate: flag((effect, isOn) => effect.setActive(isOn)),
    animToSet: phrase((effect, look) => {
      // The new text replaces name and loop count together. Passing on the current state restarts
      // an active effect with it, while an inactive one just keeps it for later.
      effect.look = look;
      effect.setActive(effect.isActive);
    }),
  } satisfies Orders<CustomVFX>;

  override paint(batch: Batch, camera: Point): void {
    if (!this.isActive || !this.gameSkeleton) return;
    GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }

  /**
   * Without a hit area, an effect at x = 500 reaches from 400 to 600.
   */
  override updateObjectBounds(): void {
    const { edges, collision, position } = this;
    edges.left = collision?.getLeft() ?? position.x - REACH;
    edges.right = collision?.getRight() ?? position.x + REACH;
    edges.top = collision?.getTop() ?? position.y - REACH;
    edges.bottom = collision?.getBottom() ?? position.y + REACH;
  }

  /**
   * alwaysUpdate counts only while the effect is active. Otherwise the usual rule for the
   * rectangle applies.
   */
  override shouldUpdateObject(rect: Rect): boolean {
    return (this.settings.alwaysUpdate && this.isActive) || super.shouldUpdateObject(rect);
  }
}

MapEntityFactory.register({
  name: "CUSTOMVFX",
  settings: [customVfxSettings],
  orders: CustomVFX.orders,
  create: (_map, description) => new CustomVFX(description),
});
