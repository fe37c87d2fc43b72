import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import type { BulletData } from "./BulletData.ts";
import { BulletImpact } from "./BulletImpact.ts";
import { bulletTerrain } from "./bulletTerrain.ts";
import { Side } from "./Side.ts";

const PLAYER_TYPE = 100;
const EVENT_DAMAGE = 10;
const EVENT_KILL = 12;
const EVENT_OWNER_DIED = 611;
const GRAVITY = 0.2;
/** What is left of a shot below this counts as nothing. */
const USED_UP = 0.2;
/** Shots of the player lie above each other in as many layers. */
const LAYERS = 49;

/**
 * What all shots have in common. A kind says how it moves and looks; this class lets it hit things once, wear off, burst
 * and return to its pool.
 */
export abstract class Bullet extends GameObject {
  private static layer = 0;

  declare bullet: Bullet;
  owner: Entity | null = null;
  /** For kinds that turn around something. */
  angle = 0;
  isCritical = false;
  takeCritDmgOnly = false;
  killBulletOnPlayerCollision = true;
  /** Not drawn any more: only its effects are left. */
  isHidden = false;
  gravity = GRAVITY;
  readonly impact = new BulletImpact(this);
  private readonly damagedObjects = new Set<number>();
  private hasDamaged = false;
  private stepsFlown = 0;

  constructor(typeId: number, side: number) {
    super(typeId);
    this.bullet = this;
    this.side = side;
  }

  /** Sets the shot off. Whatever it was before is forgotten. */
  fire(data: BulletData): void {
    this.damagedObjects.clear();
    this.hasDamaged = false;
    this.isHidden = false;
    this.stepsFlown = 0;
    this.activated = false;
    this.setRemove(false);
    this.readBulletData(data);
    this.initializeShot(data);
    this.impact.read(data);
    if (this.side === Side.ENEMY) this.damage = 1;
    if (Debug.isDebugActivated("High Damage")) this.damage *= 40;
    this.updateObjectBounds();
    this.enterLevel();
  }

  /** Look, speed and shape of this kind's shot. */
  protected abstract initializeShot(data: BulletData): void;
  /** One step of the way. */
  protected abstract updateBullet(): void;
  /** Back to the pool. */
  abstract override onDestroy(): void;

  protected enterLevel(): void {
    if (PolygonMap.currentMap) MapEntityFactory.addGameObjectToMap(PolygonMap.currentMap, this, null);
  }

  private readBulletData(data: BulletData): void {
    this.owner = data.owner;
    this.isCritical = data.isCritical;
    this.takeCritDmgOnly = data.takeCritDmgOnly;
    this.killBulletOnPlayerCollision = data.killBulletOnPlayerCollision;
    this.position.setXYZ(data.positionX, data.positionY, data.drawOrder);
    this.previousX = data.positionX;
    this.previousY = data.positionY;
    this.velocity.setXY(data.velocityX, data.velocityY);
    this.speed = data.movementSpeed;
    this.rotation = data.rotation;
    this.setScaleXY(data.scaleX, data.scaleY);
    this.damage = data.damage;
    this.resetHP(data.maxHP);
    this.drawOrder = data.drawOrder;
    if (this.side !== Side.PLAYER) return;
    this.drawOrder = Math.trunc(data.drawOrder) + Bullet.layer / 100;
    Bullet.layer = (Bullet.layer + 1) % LAYERS;
  }

  /** Takes the look of an animation of the shots' common figure. */
  protected show(animation: SkeletonAnimation, id: number): void {
    this.animation = animation;
    animation.begin(id, -1);
    animation.rootBone?.setScale(this.scaleX, this.scaleY);
    animation.updateFrame();
  }

  protected makeFigure(): SkeletonAnimation {
    const resources = SharedAssets.getSkeleton(
      "Images/GameObjects/Bullets/enemyBullets",
      SharedAssets.figureScales.bulletsScale,
    );
    if (!resources) throw new Error("There is no figure for shots.");
    return new SkeletonAnimation(this, resources);
  }

  // In the air.

  override update(): void {
    this.stepsFlown++;
    this.updateBullet();
    this.moveWithLevel();
    this.checkForTerrain();
    this.animation?.updateFrame();
    this.collision?.update();
    this.checkForRemove();
  }

  protected moveWithLevel(): void {
    const world = SimpleObject.current;
    if (world) this.position.setXY(this.position.x + world.velocity.x, this.position.y + world.velocity.y);
  }

  applyGravity(): void {
    const { velocity, gravity, timeScale, maxDownwardVelocity } = this;
    velocity.y = Math.min(velocity.y + gravity * timeScale, maxDownwardVelocity);
  }

  isRising(): boolean {
    return this.position.y < this.previousY || this.velocity.y < 0;
  }

  /** Walls and ground stop a shot, at their edge. */
  protected checkForTerrain(): void {
    const collider = bulletTerrain.findHit(this);
    if (!collider) return;
    // A shot that begins in a wall stays where it is.
    if (this.stepsFlown >= 3) bulletTerrain.moveToEdge(this, collider);
    this.killBullet();
  }

  /** Shots that have left the screen are gone without a sound. */
  protected checkForRemove(): void {
    const rect = this.side === Side.PLAYER ? mapRects.bulletRemove : mapRects.objectRemove;
    if (Utility.entityOverlapsRect(this, rect)) return;
    this.impact.skip();
    this.killBullet();
  }

  // Hits.

  override onCollision(other: GameObject): boolean {
    if (!this.damagedObjects.has(other.uniqueId)) {
      if (other.typeId === PLAYER_TYPE && !other.isHittable()) return false;
      this.damageObject(other);
      this.damagedObjects.add(other.uniqueId);
      this.onCollisionFirstHit(other);
    }
    this.onCollisionBullet(other);
    return false;
  }

  /** For kinds that do more than damage. */
  protected onCollisionFirstHit(_other: GameObject): void {}
  protected onCollisionBullet(_other: GameObject): void {}

  damageObject(other: GameObject): void {
    if (this.hp <= 0 || other.hp <= 0 || (this.takeCritDmgOnly && !isCriticalShot(other))) return;
    const before = other.hp;
    other.onExternalEvent(EVENT_DAMAGE, this);
    const dealt = before - Math.max(other.hp, 0);
    if (other.typeId === PLAYER_TYPE && this.killBulletOnPlayerCollision) this.killBullet();
    if (dealt <= 0) return;
    this.hasDamaged = true;
    this.onDamageObject(dealt, other);
  }

  /** What a shot deals, it loses: one with more points goes through several things. */
  protected onDamageObject(amount: number, other: GameObject): void {
    this.hp -= amount;
    if (this.hp > USED_UP) return;
    if (other.collision) bulletTerrain.moveToEdge(this, other.collision);
    this.killBullet();
  }

  override takeDamage(attacker: Entity, amount: number): void {
    if (this.takeCritDmgOnly && !isCriticalShot(attacker)) {
      attacker.onExternalEvent(EVENT_KILL, this);
      return;
    }
    this.hp -= amount;
    if (this.hp <= 0) this.killBullet();
  }

  override onExternalEvent(code: number, source: Entity): void {
    super.onExternalEvent(code, source);
    const isOrphaned = code === EVENT_OWNER_DIED && (this.owner?.killBulletsOnDie ?? false);
    if (code === EVENT_KILL || isOrphaned) this.killBullet();
  }

  // The end.

  killBullet(): void {
    if (this.shouldRemove()) return;
    this.hp = 0;
    this.setRemove(true);
    if (this.side === Side.PLAYER && this.hasDamaged) this.countHit();
    this.impact.play();
    this.onBulletDie();
  }

  protected countHit(): void {
    ScoreManager.accuracy.hits++;
  }

  protected onBulletDie(): void {
    this.isHidden = true;
  }

  // Drawing.

  override paint(batch: Batch, camera: Point): void {
    if (!this.isHidden) this.paintBullet(batch, camera);
  }

  protected paintBullet(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }

  /** Enemies' shots follow the time of the world, the player's his own. */
  override setDeltaTime(timeScale: number): void {
    super.setDeltaTime(this.side === Side.ENEMY ? timeScale : TimeScales.playerTimeScale);
  }

  override shouldUpdateObject(): boolean {
    return true;
  }

  override initialize(): void {}
  override delayedUpdate(): void {}
  override resetGameObject(): void {}
  override animationEvent(): void {}
  override animationStateComplete(_animation: number): void {}
}

function isCriticalShot(entity: Entity): boolean {
  return entity instanceof Bullet && entity.isCritical;
}
