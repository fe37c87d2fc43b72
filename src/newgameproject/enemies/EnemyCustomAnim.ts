/*
 * Builds one configurable enemy, whose settings record decides its health, movement, contact
 * damage, immunity and ending. The constructor reads the record and creates the helpers, which
 * share the toy's animation, skeleton and position. In each step, updateEnemy moves the toy, poses
 * the figure and then brings everything that hangs on the pose up to date. Hits are filtered by
 * isHarmedBy, while takeDamage also plays the hurt animations, and death is handed to the ending.
 * Animation events and map orders can change immunity, visibility and the current animation from
 * outside that cycle. The registration at the bottom lets the map create the toy by name.
 */
import { playCounted } from "../../gamemanager/animation/animationTexts.ts";
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { amount, anything, flag, type Orders, phrase } from "../../gamemanager/entity/orders.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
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
import { readOwnTrails } from "../bullets/trails/BulletTrailMetaData.ts";
import { Ribbons } from "../bullets/trails/Ribbons.ts";
import { truce } from "../bullets/truce.ts";
import { DieExplosions, dieExplosionSettings } from "../effects/DieExplosions.ts";
import { ExplosionFrame } from "../effects/ExplosionFrame.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { paintStrip } from "../laserNode/paintStrip.ts";
import type { Player } from "../player/Player.ts";
import { rideSettings } from "../player/rides/rideSettings.ts";
import { tellWave } from "../waves/tellWave.ts";
import { BossShove } from "./BossShove.ts";
import { type CustomAnimSettings, customAnimSettings } from "./customAnimSettings.ts";
import { Enemy } from "./Enemy.ts";
import { enemySettings } from "./enemySettings.ts";
import { TargetBones } from "./TargetBones.ts";
import { ToyEnding } from "./ToyEnding.ts";
import { ToyFigure } from "./ToyFigure.ts";
import { ToyMotion } from "./ToyMotion.ts";
import { WarningIndicator } from "./WarningIndicator.ts";

const CUSTOM_ANIM_TYPE = 432;
const kind = new ConfigrationAttributes("Configs/GameObjects/enemies/EnemyCustomAnim.csv");
const id = PlatformService.getAnimID;
const BOSS_DAMAGE = 12;
/** Seconds before an enemy can count as seen. Once it was seen, it is removed when it leaves the screen. */
const SEEN_AFTER = 0.5;
/** Toys below this part of the screen's height are on their way out, because planes shoot upwards. */
const OUT_OF_REACH = 0.8;
/** The damage of an explosion to the toy itself. */
const FATAL = 999;

/**
 * The integers that animation events of the figure carry in event.int. The method animationEvent
 * compares against them, so they must match the numbers stored in the figures.
 */
const AnimationOrder = { IMMUNE: 56, NOT_IMMUNE: 57, TRUCE: 58, PLAY: 6969 } as const;

/** A toy of the wind-up army. Its figure defines how it looks and moves, its record on the map what it does. */
export class EnemyCustomAnim extends Enemy {
  /**
   * Only narrows the type of the inherited field. With "declare", no new field is defined that
   * could reset the value after super() returns.
   */
  declare animation: SkeletonAnimation;
  protected readonly settings: CustomAnimSettings;
  private readonly motion: ToyMotion;
  private readonly shove: BossShove | null;
  private readonly targetBones: TargetBones | null;
  private readonly figure: ToyFigure;
  private readonly ending: ToyEnding;
  private readonly nextAnimations: ReadonlyMap<number, string>;
  private readonly seenTimer = new Timer(SEEN_AFTER);
  private readonly harmlessTimer: Timer;
  private readonly ribbons = new Ribbons(this);
  private warningIndicator: WarningIndicator | null = null;
  /**
   * Stays empty until initializeEntity has run, so before that a hit makes only this toy flash.
   */
  private tintGroup: readonly EnemyCustomAnim[] = [];
  private isVisible: boolean;
  private ignoreBullet: boolean;
  private seen = false;

  /** True if the vector (c, d) lies on the vector (a, b), or clockwise of it where y points up. */
  static isClockwise(a: number, b: number, c: number, d: number): boolean {
    // For (0, 1) and (1, 0) this gives 1 * 1 - 0 * 0 = 1, so right counts as clockwise of up.
    // Parallel vectors give 0 and count as true, even if they point in opposite directions.
    return b * c - a * d >= 0;
  }

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    super(CUSTOM_ANIM_TYPE, record, kind.texts);
    const settings = record.read(customAnimSettings, kind.texts);
    this.settings = settings;
    this.resetHP(settings.HP);
    this.damageMultiplier = settings.damageMultiplier;
    this.isBoss = settings.isBoss;
    this.shove = settings.isBoss ? new BossShove() : null;
    // A boss ignores acidicBodyDamage and deals the fixed amount. For other toys, a setting of 0
    // also switches contactDamage off in the next line.
    this.damage = settings.isBoss ? BOSS_DAMAGE : settings.acidicBodyDamage;
    this.contactDamage = this.damage !== 0;
    this.harmlessTimer = new Timer(settings.harmlessFor);
    // Without a harmless period the timer stays inactive, and touchPlayer lets the toy hurt the
    // player from the start.
    if (settings.harmlessFor > 0) this.harmlessTimer.activate();
    this.isSolidBody = settings.isSolidBody;
    this.isImmune = settings.isImmune;
    this.isVisible = settings.visible;
    this.ignoreBullet = settings.ignoreBullet || settings.ignoreBullets;
    this.showWarningLine = settings.showWarningLine;
    this.speed = settings.speed;

    this.animation = new SkeletonAnimation(this, resources);
    const { skeleton } = this.animation.gameSkeleton;
    this.ending = new ToyEnding(this, settings, record.read(dieExplosionSettings, kind.texts));
    // Keyed by animation ID, because animationStateComplete receives a number and not a name. If
    // two entries have the same "after", the later one wins.
    this.nextAnimations = new Map(settings.nextAnim.map(({ after, play }) => [id(after), play]));
    this.figure = new ToyFigure(this, this.animation, settings);
    this.targetBones = settings.rotateTargetBone
      ? new TargetBones(skeleton.bones, settings.rotateTargetBoneLerp)
      : null;
    this.motion = new ToyMotion(this, settings);
    if (settings.showWarningIndicator)
      this.warningIndicator = new WarningIndicator(settings.WarningLoopCount ?? -1, this.velocity.y < 0);
    if (settings.isSniper) SharedAssets.loadLaserAnimations();
    this.collision = new CollisionSkeleton(skeleton);
    this.collision.setCollisionLayer(settings.hurtEnemyAndPlayer ? "environmentalDamage" : "enemyLayer");
    this.seenTimer.activate();
    // Gives the figure and its collision shape a valid pose before the first update, and before
    // the ribbons are made from the skeleton.
    this.pose();
    if (settings.trailEffect) this.ribbons.make(readOwnTrails(settings.trailEffect, skeleton));
  }

  override initializeEntity(): void {
    super.initializeEntity();
    // Names that match nothing, or an entity of another class, drop out in the instanceof filter,
    // so playHitFlash can rely on getting toys.
    const found = this.settings.enemyToTint.map((name) => PolygonMap.entityByName.get(name));
    this.tintGroup = found.filter((entity) => entity instanceof EnemyCustomAnim);
  }

  override comeBack(): void {
    super.comeBack();
    this.pose();
    this.ribbons.comeBack();
  }

  /** Moves the toy at once, and starts its ribbons again, or they would reach back to its old place. */
  override setPosition(coordinates: readonly [x: number, y: number, z?: number]): void {
    super.setPosition(coordinates);
    this.pose();
    this.ribbons.comeBack();
  }

  /**
   * Doesn't call the inherited method: the scale becomes the figure's facing sign and takes effect
   * when the figure is next updated.
   */
  override setDrawScale(scale: number): void {
    this.figure.facingSign = scale;
  }

  // Moving.

  protected override updateEnemy(): void {
    // The order matters. Path, removal check and motion come before the pose, so that the figure
    // and its collision shape are placed where the toy ends up in this step. The ribbons follow
    // the finished pose. Finally, targetable is computed anew, so a change of isImmune or
    // ignoreBullet by an order or an animation event reaches it at the end of the next update at
    // the latest.
    const { targetPlayer } = this;
    this.ending.update();
    this.followPath();
    if (targetPlayer) this.targetBones?.update(targetPlayer);
    this.leaveWhenSeen();
    this.motion.update();
    this.pose();
    this.ribbons.update();
    if (this.isOnScreen()) this.appear();
    else this.warningIndicator?.update(this.position);
    this.targetable = !this.isImmune && !this.ignoreBullet;
  }

  /** Called in each step in which the toy is on the screen. */
  private appear(): void {
    const { settings, targetPlayer } = this;
    // Dropped for good at the first appearance, so a toy that leaves the screen again isn't
    // announced a second time.
    this.warningIndicator = null;
    // The harmless period runs only in steps on the screen. A toy that waits outside for long
    // still has all of it left when it arrives.
    if (this.harmlessTimer.update(1)) this.harmlessTimer.deactivate();
    if (this.isBoss && this.isVisible) {
      this.showHPBar();
      this.shove?.update();
    }
    if (settings.dashPlayer && targetPlayer && !truce.isOn) this.motion.dashAt(targetPlayer);
  }

  /** Removes a toy that was seen and has left the screen. */
  private leaveWhenSeen(): void {
    // Works in two stages. Until the delay is over and the toy is on the screen, this only tries
    // to set "seen", which is never cleared again. From the next step on, the toy can be removed,
    // but it stays as long as its own edges, its parent's edges or its bare position touch the
    // objectRemove area. A toy that never reached the screen is therefore not removed here.
    if (this.seenTimer.update(1)) this.seenTimer.deactivate();
    if (!this.seen) {
      this.seen = !this.seenTimer.active && this.isOnScreen();
      return;
    }
    // Comes before the early return below, so the wave hears of a toy that is past while the toy
    // itself still exists. Bosses don't report this.
    if (!this.isBoss && isPast(this)) tellWave(this, ExternalEvent.GONE);
    if (isNear(this) || (this.hasParent() && isNear(this.parent))) return;
    // The figure may leap high above the toy's position.
    if (mapRects.objectRemove.containsPoint(this.position)) return;
    this.setRemove(true);
  }

  /** A boss may come from far outside, while its position is already on the screen. */
  override mayLeaveMap(): boolean {
    return this.isBoss;
  }

  protected override pose(): void {
    // The figure must come first, because the collision shape is built on the same skeleton and
    // would otherwise lag one pose behind.
    this.figure.update();
    this.collision?.update();
  }

  override updateAfterCinematic(): void {
    // Refreshes only the pose and the flash; path, motion and timers of the toy aren't advanced
    // here.
    this.pose();
    this.flash?.update();
  }

  override updateObjectBounds(): void {
    this.figure.measure(this.edges);
  }

  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    // A toy that hangs on a bone of its parent skips this. The others also turn by the parent's
    // angle, on top of what the inherited method does.
    if (this.parentBone) return;
    super.updateFromParent(dx, dy, angle, sine, cosine);
    this.rotation += angle;
  }

  // Hits.

  override takeDamage(source: Entity | null, amount: number): void {
    // The hit points from before the blow are needed to tell which limits this blow crosses. A
    // blow that changes nothing crosses none, and a deadly one plays no hurt animation.
    const before = this.hp;
    super.takeDamage(source, amount);
    const { hurtAnim, HP } = this.settings;
    // Scales the limits when the maximum was raised. With HP 100 and maxHp 200 the factor is 2, so
    // a limit of 50 becomes 100, and a blow from 120 to 90 plays its animation.
    const toughness = this.maxHp / HP;
    for (let index = 0; index < hurtAnim.length; index++) {
      const { hp, play } = hurtAnim[index]!;
      const limit = hp * toughness;
      if (before > limit && this.hp <= limit && this.hp > 0) playCounted(this.animation, play);
    }
  }

  override isHittable(): boolean {
    return this.isVisible;
  }

  override onCollision(other: GameObject): boolean {
    return this.isVisible && super.onCollision(other);
  }

  protected override touchPlayer(player: Player): void {
    // The push is tried last, so a dead or harmless boss doesn't shove the player. A boss hurts
    // only if push returns true; toys without a shove fall back to true.
    if (this.hp > 0 && !this.harmlessTimer.active && (this.shove?.push(player) ?? true))
      super.touchPlayer(player);
  }

  protected override isHarmedBy(source: Entity | null): boolean {
    const { settings } = this;
    // Immunity and the parent rule come first and hold for every kind of source. What passes them
    // and isn't a bullet does harm, even if ignoreBullet is set.
    if (this.isImmune || (settings.ignoreDamageFromParent && source === this.parent)) return false;
    if (!(source instanceof Bullet)) return true;
    // Bullets that aren't critical are told to die on the toy without harming it. This comes
    // before the check of sides, so it applies to bullets of either side.
    if (settings.critDmgOnly && !source.isCritical) {
      source.onExternalEvent(ExternalEvent.DIE, this);
      return false;
    }
    return source.side === Side.PLAYER ? !this.ignoreBullet : !settings.ignoreEnemyBullet;
  }

  override playHitFlash(source: Entity | null): void {
    super.playHitFlash(source);
    const { tintGroup } = this;
    // Don't follow their own groups, because two toys may name each other.
    for (let index = 0; index < tintGroup.length; index++) tintGroup[index]!.flash?.start(source);
  }

  protected override onHitReaction(source: Entity | null): void {
    const { shakeOnHurt, shakeOnHurtBig } = this.settings;
    if (shakeOnHurt) this.startShake(source, shakeOnHurtBig);
  }

  protected override damageOnContact(other: GameObject): void {
    // The other enemy is told by an event and handles the damage itself. A toy without hit points
    // no longer harms others.
    if (this.hp > 0 && !this.settings.sparesEnemies && other.isEnemy)
      other.onExternalEvent(ExternalEvent.DAMAGE, this);
  }

  // Events of the figure.

  protected override die(): void {
    this.ending.begin();
  }

  override animationStateComplete(animation: number): void {
    const next = this.nextAnimations.get(animation);
    // The follow-up starts before the ending is told, and the ending hears of every completed
    // animation, whether or not one follows.
    if (next) playCounted(this.animation, next);
    this.ending.onAnimationComplete(animation);
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    super.animationEvent(event);
    // The big blast counts only for a toy without hit points, and a truce only for one that still
    // has some, so the same event in another phase does nothing. The text of a truce event is read
    // as a number, that of a play event as an animation.
    if (event.int === DieExplosions.BIG_BLAST && this.hp <= 0) this.ending.bigBlast();
    if (event.int === AnimationOrder.IMMUNE) this.isImmune = true;
    if (event.int === AnimationOrder.NOT_IMMUNE) this.isImmune = false;
    if (event.int === AnimationOrder.TRUCE && this.hp > 0) truce.begin(Number(event.text));
    if (event.int === AnimationOrder.PLAY) playCounted(this.animation, event.text);
  }

  // Orders.

  static override readonly orders = {
    visible: flag((toy, isOn) => {
      // A hidden toy isn't painted and can't be hit or collide, but it keeps moving and its timers
      // keep running.
      toy.isVisible = isOn;
    }),
    isImmune: flag((toy, isOn) => {
      toy.isImmune = isOn;
    }),
    ignoreBullets: flag((toy, isOn) => {
      toy.ignoreBullet = isOn;
    }),
    explode: anything((toy) => toy.explode()),
    speed: amount((toy, speed) => {
      toy.speed = speed;
    }),
    takeDamage: amount((toy, points) => toy.takeDamage(toy, points)),
    /** Sets the animation with which it begins when it comes back. */
    defaultAnim: phrase((toy, animation) => toy.mapInfo?.attributes.put("animToSet", animation)),
    animToSet: phrase((toy, animation) => {
      // An ending that has begun mustn't be replaced by an ordered animation.
      if (!toy.ending.isPlaying) playCounted(toy.animation, animation);
    }),
  } satisfies Orders<EnemyCustomAnim>;

  private explode(): void {
    // The blast takes its place and size from the toy as it is now, before the damage below can
    // start the ending.
    const { settings, animation } = this;
    if (settings.hurtEnemyAndPlayer)
      new ExplosionFrame().explode({
        at: this.position,
        damage: settings.explosiveDamage,
        layer: "playerExplosion",
        width: animation.getWidth(),
        height: animation.getHeight(),
        effect: VFXData.parse(settings.dieVFXType, EffectKind.SKELETON_ADDITIVE),
      });
    this.takeDamage(this, FATAL);
  }

  // Drawing.

  private isAnnounced(): boolean {
    return this.warningIndicator !== null && !this.isOnScreen();
  }

  /** Toys with a warning sign are drawn even before they reach the screen. */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    // Compares by identity, so only the paint area itself lets an announced toy through. Checks
    // against other areas still use the real bounds.
    return (
      (this.warningIndicator !== null && rect === mapRects.paint) || super.areObjectBoundsInsideRect(rect)
    );
  }

  override paint(batch: Batch, camera: Point): void {
    const { settings, targetPlayer } = this;
    // What is painted first lies underneath: the ray, then the ribbons, then the figure. A toy
    // that is still announced shows nothing but its sign.
    if (!this.isVisible || this.ending.isBlinkedOut) return;
    if (this.isAnnounced()) {
      this.warningIndicator?.paint(batch, camera);
      return;
    }
    if (settings.isSniper && this.figure.eye && targetPlayer && this.hp > 0)
      this.paintRay(batch, this.figure.eye, camera);
    if (this.hp > 0) this.ribbons.paint(batch, camera);
    const { skeleton } = this.animation.gameSkeleton;
    skeleton.setColor(this.flash?.getTint(this.tintColor) ?? this.tintColor);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
    super.paint(batch, camera);
  }

  private paintRay(batch: Batch, { worldX, worldY }: Bone, camera: Point): void {
    const ray = SharedAssets.lasers?.anticipations.get("ray.png");
    const { targetPlayer } = this;
    // The picture may not be loaded yet, in which case the ray is left out for this frame.
    if (!ray || !targetPlayer) return;
    eye.setXY(worldX, worldY);
    paintStrip(batch, ray, eye, targetPlayer.position, 1, 1, camera);
  }

  protected override deallocateOwn(): void {
    this.warningIndicator?.deallocate();
    super.deallocateOwn();
  }
}

/** The start of the ray that is being drawn. */
const eye = new Point();

/** True if the player can hardly hit the enemy any more, so its wave needn't wait for it. */
function isPast(enemy: Enemy): boolean {
  // With y growing downwards, a camera top of 100 and a height of 1000 put the limit at 100 + 800
  // = 900; an enemy at 901 is past.
  const { top, height } = CameraController.cameraRect;
  return !enemy.isOnScreen() || enemy.position.y > top + height * OUT_OF_REACH;
}

const isNear = (entity: Entity) => mapRects.objectRemove.overlaps(entity.edges);

MapEntityFactory.register({
  name: "ENEMYCUSTOMANIM",
  form: "animated",
  settings: [enemySettings, customAnimSettings, dieExplosionSettings, rideSettings],
  orders: EnemyCustomAnim.orders,
  create(map, description) {
    const resources = map.resources.getSkeletonResources(description.animationPath, description.mapPath);
    // A toy can't exist without a skeleton, since its constructor builds animation and collision
    // from it, so creation stops here.
    if (!resources) throw new Error("Its figure is missing.");
    const enemy = new EnemyCustomAnim(resources, description);
    map.enemies.add(enemy);
    return enemy;
  },
});
