import { playCounted, readMixing } from "../../gamemanager/animation/animationTexts.ts";
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { Bullet } from "../bullets/Bullet.ts";
import { Side } from "../bullets/Side.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { paintStrip } from "../laserNode/paintStrip.ts";
import { forEachSpawner } from "../player/attachedSpawners.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { angleToTarget } from "./aim.ts";
import { type CustomAnimSettings, customAnimSettings } from "./customAnimSettings.ts";
import { Enemy } from "./Enemy.ts";
import { enemySettings } from "./enemySettings.ts";
import { findTargetBones, TargetBones } from "./TargetBones.ts";
import { VelocityFlight } from "./VelocityFlight.ts";
import { WarningIndicator } from "./WarningIndicator.ts";

const CUSTOM_ANIM_TYPE = 432;
const kind = new ConfigrationAttributes("Configs/GameObjects/enemies/EnemyCustomAnim.csv");
const id = PlatformService.getAnimID;
const DEFAULT = id("default");
const WRECK = id("afterDie");
const NO_ANIMATION = "-1";
const BOSS_DAMAGE = 12;
const DASH_SPEED = 10;
/** An enemy that has been seen goes when it leaves the picture; it isn't seen before so many seconds. */
const SEEN_AFTER = 0.5;
/** Damage of one that takes all others along. */
const BLAST = 999;
const RAY_HEIGHT = 25;
/** Bounds reach so far around the hit areas. */
const MARGIN = 20;

const AnimationOrder = { IMMUNE: 56, NOT_IMMUNE: 57, PLAY: 6969 } as const;

/** A toy of the wind-up army. Its figure says how it looks and moves, its record on the map what it does. */
export class EnemyCustomAnim extends Enemy {
  declare animation: SkeletonAnimation;
  readonly isBoss: boolean;
  protected readonly settings: CustomAnimSettings;
  private readonly flight: VelocityFlight;
  private readonly movesByVelocity: boolean;
  private readonly targetBones: TargetBones | null;
  private readonly eye: Bone | null;
  private readonly shadow: Bone | null;
  private readonly isMirrored: boolean;
  private readonly dieAnimations: readonly number[];
  private readonly nextAnimations: ReadonlyMap<number, string>;
  private readonly seenTimer = new Timer(SEEN_AFTER);
  private indicator: WarningIndicator | null = null;
  private tintGroup: readonly Enemy[] = [];
  private isVisible: boolean;
  private ignoresShots: boolean;
  private isSeen = false;
  private isDashing = false;

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    super(CUSTOM_ANIM_TYPE, record);
    const settings = record.read(customAnimSettings, kind.texts);
    this.settings = settings;
    this.resetHP(settings.HP);
    this.isBoss = settings.isBoss;
    this.damage = settings.isBoss ? BOSS_DAMAGE : settings.acidicBodyDamage;
    this.contactDamage = this.damage !== 0;
    this.isSolidBody = settings.isSolidBody;
    this.isImmune = settings.isImmune;
    this.isVisible = settings.visible;
    this.ignoresShots = settings.ignoreBullet || settings.ignoreBullets;
    this.showWarningLine = settings.showWarningLine;
    this.speed = settings.speed;
    this.isMirrored = record.scale.x < 0;

    this.animation = new SkeletonAnimation(this, resources);
    const { skeleton } = this.animation.gameSkeleton;
    this.dieAnimations = settings.dieAnimation.filter((name) => name !== NO_ANIMATION).map(id);
    this.nextAnimations = new Map(settings.nextAnim.map(({ after, play }) => [id(after), play]));
    if (settings.mixing) readMixing(this.animation.gameSkeleton, settings.mixing, this.name);
    this.playStart(settings.animToSet);
    this.targetBones = settings.rotateTargetBone
      ? new TargetBones(skeleton.bones, settings.rotateTargetBoneLerp)
      : null;
    this.eye = findTargetBones(skeleton.bones)[0] ?? null;
    this.shadow = skeleton.findBone("shadow");
    this.flight = new VelocityFlight(this, settings);
    this.movesByVelocity = !this.velocity.isZero() && !settings.dashPlayer;
    if (settings.showWarningIndicator)
      this.indicator = new WarningIndicator(settings.WarningLoopCount ?? -1, this.velocity.y < 0);
    this.collision = new CollisionSkeleton(skeleton);
    this.collision.setCollisionLayer(settings.hurtEnemyAndPlayer ? "environmentalDamage" : "enemyLayer");
    this.seenTimer.activate();
    this.pose();
  }

  /** Some arrive in a plane, once. */
  private playStart(name: string): void {
    const isKnown = this.animation.gameSkeleton.skeleton.data.findAnimation(name) !== null;
    this.animation.begin(isKnown ? id(name) : DEFAULT, name.includes("plane") ? 1 : -1);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const found = this.settings.enemyToTint.map((name) => PolygonMap.entityByName.get(name));
    this.tintGroup = found.filter((entity) => entity instanceof Enemy);
  }

  // Moving.

  protected override move(): void {
    const { settings, targetPlayer } = this;
    this.followPath();
    if (targetPlayer) this.targetBones?.update(targetPlayer);
    this.leaveWhenSeen();
    if (this.parentBone) this.followBone(this.parentBone);
    else if (this.movesByVelocity || settings.moveInScreen) this.flight.update();
    this.turn();
    if (this.followPlayerX && targetPlayer)
      this.position.x = Utility.lerp(this.position.x, targetPlayer.position.x, this.followPlayerXLerp);
    this.pose();
    if (this.isAnnounced()) this.indicator?.update(this.position);
    this.targetable = !this.isImmune && !this.ignoresShots;
  }

  /** Who has flown out of the picture doesn't come back. */
  private leaveWhenSeen(): void {
    if (this.seenTimer.update(1)) this.seenTimer.deactivate();
    if (!this.isSeen) {
      this.isSeen = !this.seenTimer.active && this.isOnScreen();
      return;
    }
    const { objectRemove } = mapRects;
    const isNear = (entity: Entity) => Utility.entityOverlapsRect(entity, objectRemove);
    if (!isNear(this) && !(this.hasParent() && isNear(this.parent))) this.setRemove(true);
  }

  private followBone(bone: Bone): void {
    const { dontRotateWithParentBone, ignoreParentBoneScale } = this.settings;
    this.position.setXY(bone.worldX, bone.worldY);
    if (!dontRotateWithParentBone) this.rotation = -bone.getWorldRotationX();
    if (!ignoreParentBoneScale) this.setScaleXY(bone.getWorldScaleX(), bone.getWorldScaleY());
  }

  private turn(): void {
    const { settings, velocity, position, targetPlayer } = this;
    if (settings.targetPlayer) {
      if (targetPlayer) this.rotation = this.lookAt(targetPlayer);
    } else if (this.isDashing) {
      const speed = this.speed || DASH_SPEED;
      position.setXY(position.x + velocity.x * speed, position.y + velocity.y * speed);
    } else if (this.movesByVelocity && !settings.moveInScreen && !velocity.isZero()) {
      this.turnAlong(velocity);
    }
  }

  /** Figures look down the screen when they aren't turned. */
  private lookAt(target: Entity): number {
    return angleToTarget(this.position.x, this.position.y, target) + 90;
  }

  private dash(target: Entity): void {
    this.rotation = this.lookAt(target);
    const angle = (angleToTarget(this.position.x, this.position.y, target) * Math.PI) / 180;
    this.velocity.setXY(Math.cos(angle), -Math.sin(angle));
    this.isDashing = true;
  }

  private pose(): void {
    const { animation, settings } = this;
    const { gameSkeleton, rootBone } = animation;
    rootBone?.setScale(this.scaleX, this.scaleY);
    gameSkeleton.skeleton.setFlipX(this.isMirrored);
    if (settings.fixedTargetBoneRotation !== 0 && !this.targetBones)
      this.eye?.setRotation(settings.fixedTargetBoneRotation);
    animation.updateFrame();
    this.collision?.update();
    this.dropShadow();
  }

  /** The sun stays where it is, however the toy turns. */
  private dropShadow(): void {
    const { shadow, rotation } = this;
    if (!shadow) return;
    const { x, y } = shadow.data;
    const sine = Math.sin((rotation * Math.PI) / 180);
    const cosine = Math.cos((rotation * Math.PI) / 180);
    shadow.setPosition(x * cosine + y * sine, y * cosine - x * sine);
  }

  override updateAfterCinematic(): void {
    this.pose();
    this.flash?.update();
  }

  override updateObjectBounds(): void {
    const { edges, position, collision, animation } = this;
    if (collision) {
      edges.left = collision.getLeft() - MARGIN;
      edges.right = collision.getRight() + MARGIN;
      edges.top = collision.getTop() - MARGIN;
      edges.bottom = collision.getBottom() + MARGIN;
      return;
    }
    const halfWidth = animation.getWidth() / 2 + MARGIN;
    const halfHeight = animation.getHeight() / 2 + MARGIN;
    edges.left = position.x - halfWidth;
    edges.right = position.x + halfWidth;
    edges.top = position.y - halfHeight;
    edges.bottom = position.y + halfHeight;
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    if (this.parentBone) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.rotation += angle;
  }

  // Hits.

  protected override isHarmedBy(source: Entity | null): boolean {
    const { settings } = this;
    if (this.isImmune || (settings.ignoreDamageFromParent && source === this.parent)) return false;
    if (!(source instanceof Bullet)) return true;
    if (settings.critDmgOnly && !source.isCritical) {
      source.onExternalEvent(ExternalEvent.DIE, this);
      return false;
    }
    return source.side === Side.PLAYER ? !this.ignoresShots : !settings.ignoreEnemyBullet;
  }

  override showHit(source: Entity | null): void {
    super.showHit(source);
    for (const other of this.tintGroup) if (other !== this) other.showHit(source);
  }

  protected override onHurt(source: Entity | null): void {
    const { shakeOnHurt, shakeOnHurtBig } = this.settings;
    if (shakeOnHurt) this.startShake(source, shakeOnHurtBig);
  }

  /** Toys of one army are careful with each other, unless the map says otherwise. */
  protected override touchOther(other: GameObject): void {
    if (this.hp > 0 && this.settings.hurtEnemyAndPlayer && other.isEnemy)
      other.onExternalEvent(ExternalEvent.DAMAGE, this);
  }

  // The end.

  protected override die(): void {
    const { settings } = this;
    if (settings.killAllEnemiesOnDie) this.takeOthersAlong();
    if (this.isBoss) {
      MusicManager.stopAndDispose();
      SoundRegistry.stopAll();
    }
    const animation = this.dieAnimations[PlatformService.getRandomInt(0, this.dieAnimations.length)];
    if (animation === undefined || !this.isOnScreen()) {
      this.setRemove(true);
      return;
    }
    if (settings.resetRotationOnDie) this.rotation = 0;
    this.animation.setAnimation(animation, true, 1);
    this.hpBar = null;
    if (this.givePowerUp) this.dropPowerUp();
    if (settings.removeBulletSpawnerOnDie)
      forEachSpawner(this, (spawner) => {
        spawner.stopSpawning();
        spawner.setRemove(true);
      });
  }

  private takeOthersAlong(): void {
    const { enemyDestroyRadius } = this.settings;
    for (const enemy of [...(PolygonMap.currentMap?.getEnemiesOnScreen() ?? [])]) {
      if (!(enemy instanceof EnemyCustomAnim) || enemy === this || enemy.isBoss) continue;
      const distance = Utility.distanceBetweenPoints(this.position, enemy.position);
      if (distance <= enemyDestroyRadius) enemy.takeDamage(this, BLAST);
    }
  }

  override animationStateComplete(animation: number): void {
    const next = this.nextAnimations.get(animation);
    if (next) playCounted(this.animation, next);
    if (!this.dieAnimations.includes(animation)) return;
    const hasWreck = this.animation.gameSkeleton.skeleton.data.findAnimationById(WRECK) !== null;
    if (hasWreck && !this.settings.moveInScreen) {
      this.collision = null;
      this.animation.setAnimation(WRECK, true, -1);
    } else {
      this.breakFromParent();
      this.setRemove(true);
    }
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    super.animationEvent(event);
    if (event.int === AnimationOrder.IMMUNE) this.isImmune = true;
    if (event.int === AnimationOrder.NOT_IMMUNE) this.isImmune = false;
    if (event.int === AnimationOrder.PLAY) playCounted(this.animation, event.text);
  }

  // Orders.

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    const isOn = value === 1 || value === "true";
    const order = attribute.toLowerCase();
    if (order === "visible") this.isVisible = isOn;
    if (order === "isimmune") this.isImmune = isOn;
    if (order === "ignorebullets") this.ignoresShots = isOn;
    if (order === "explode") this.explode();
    if (typeof value === "number") {
      if (order === "speed") this.speed = value;
      if (order === "takedamage") this.takeDamage(this, value);
    } else if (attribute === "animToSet" && !this.dieAnimations.includes(this.animation.currentAnimation)) {
      playCounted(this.animation, value);
    }
  }

  private explode(): void {
    const effect = VFXData.parse(this.settings.dieVFXType, EffectKind.additive);
    if (effect) VFXData.createVFX(effect, this.position, { caller: this });
    this.takeDamage(this, BLAST);
  }

  // Drawing.

  private isAnnounced(): boolean {
    return this.indicator !== null && !this.isOnScreen();
  }

  /** Who is announced is drawn before it comes into the picture. */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    return (this.indicator !== null && rect === mapRects.paint) || super.areObjectBoundsInsideRect(rect);
  }

  override paint(batch: Batch, camera: Point): void {
    const { settings, targetPlayer } = this;
    if (!this.isVisible) return;
    if (this.isAnnounced()) {
      this.indicator?.paint(batch, camera);
      return;
    }
    this.indicator = null;
    if (settings.dashPlayer && !this.isDashing && targetPlayer) this.dash(targetPlayer);
    if (settings.isSniper && this.eye && targetPlayer && this.hp > 0) this.paintRay(batch, this.eye, camera);
    const { skeleton } = this.animation.gameSkeleton;
    skeleton.setColor(this.tintColor);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
    super.paint(batch, camera);
  }

  private paintRay(batch: Batch, { worldX, worldY }: Bone, camera: Point): void {
    const ray = SharedAssets.lasers?.anticipations.get("ray.png");
    const { targetPlayer } = this;
    if (!ray || !targetPlayer) return;
    const length = Utility.distanceBetweenPoints(this.position, targetPlayer.position);
    const angle = angleToTarget(worldX, worldY, targetPlayer);
    paintStrip(batch, ray, worldX, worldY, length, RAY_HEIGHT, angle, 1, camera);
  }

  protected override deallocateOwn(): void {
    this.indicator?.deallocate();
    super.deallocateOwn();
  }
}

MapEntityFactory.register({
  name: "ENEMYCUSTOMANIM",
  form: "animated",
  settings: [enemySettings, customAnimSettings],
  create(map, description) {
    const resources = map.resources.getSkeletonResources(description.animationPath, description.mapPath);
    if (!resources) throw new Error("Its figure is missing.");
    const enemy = new EnemyCustomAnim(resources, description);
    map.enemies.add(enemy);
    return enemy;
  },
});
