import type { Collision } from "../../gamemanager/collisions/Collision.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { SmallSet } from "../../platform/collections/SmallSet.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { GameIds } from "../ids/GameIds.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { isPlayer } from "../player/isPlayer.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import type { BulletData } from "./BulletData.ts";
import { BulletImpact } from "./BulletImpact.ts";
import type { BulletKind } from "./BulletKind.ts";
import { BulletUtils } from "./BulletUtils.ts";
import { bulletTerrain } from "./bulletTerrain.ts";
import { CustomBulletManager } from "./CustomBulletManager.ts";
import { HitBox } from "./HitBox.ts";
import { ShotLook } from "./ShotLook.ts";
import { Side } from "./Side.ts";
import { Ribbons } from "./trails/Ribbons.ts";

/** A shot that has no more points than this left is used up. */
const USED_UP = 0.2;

/**
 * A shot that flies straight on, hits each thing once, wears off, bursts and returns to its pool. Kinds that behave
 * differently derive from it.
 */
export class Bullet extends GameObject {
  declare bullet: Bullet;
  owner: Entity | null = null;
  /** In degrees, for kinds that turn around something. */
  angle = 0;
  isCritical = false;
  private isAimedByPlayer = true;
  isDestroyable = false;
  takeCritDmgOnly = false;
  killBulletOnPlayerCollision = true;
  /** True once the shot itself is no longer drawn, but only its effects are. */
  hide = false;
  /** True if the picture is flipped when the shot turns round, so that its belly stays down. */
  private doFlipY = false;
  gravity = 0;
  readonly impact = new BulletImpact(this);
  protected readonly box: HitBox;
  private readonly ribbons = new Ribbons(this);
  private readonly damagedObject = new SmallSet<number>();
  private hasDamagedObject = false;
  protected hasRegisteredForAccuracy = false;
  protected framesExisted = 0;

  constructor(readonly kind: BulletKind) {
    super(kind.traits.typeId);
    this.bullet = this;
    this.box = new HitBox(this, kind.traits.hitPart ?? null);
    this.side = kind.traits.side;
  }

  fire(data: BulletData): void {
    this.initialize();
    this.readBulletData(data);
    this.initializeShot(data);
    this.postInitialize(data);
    CustomBulletManager.add(this);
  }

  /** Forgets everything about the shot's last use. */
  override initialize(): void {
    this.forgetHits();
    this.hasDamagedObject = false;
    this.hasRegisteredForAccuracy = false;
    this.hide = false;
    this.framesExisted = 0;
    this.activated = false;
    this.grounded = false;
    this.angle = 0;
    this.removeFlag = false;
  }

  private readBulletData(data: BulletData): void {
    this.side = data.isPlayerBullet ? Side.PLAYER : this.kind.traits.side;
    this.owner = data.owner;
    this.isGUIEntity = data.player?.isGUIEntity ?? false;
    this.isCritical = data.isCritical;
    this.isAimedByPlayer = data.isAimedByPlayer;
    this.takeCritDmgOnly = data.takeCritDmgOnly;
    this.killBulletOnPlayerCollision = data.killBulletOnPlayerCollision;
    this.energyHit = data.energyHit || (this.kind.traits.energyHit ?? false);
    this.position.setXYZ(data.positionX, data.positionY, data.drawOrder);
    this.savePreviousPosition();
    this.setScaleXY(data.scaleX, data.scaleY);
    this.damage = data.damage;
    this.drawOrder = data.drawOrder;
  }

  /** Sets look, speed and strength. The record may choose some of them; the others come from the kind's file. */
  protected initializeShot(data: BulletData): void {
    const { kind } = this;
    const { config } = kind;
    this.speed = kind.chooseSpeed(data);
    this.resetHP(data.maxHP && kind.isOpen("hp") ? data.maxHP : config.HP || data.damage);
    this.isDestroyable = (kind.isOpen("isDestroyable") ? data.isDestroyable : null) ?? config.isDestroyable;
    this.gravity = config.gravity;
    this.maxDownwardVelocity = config.maxDownwardVelocity;
    const { velocity, speed } = this;
    velocity.setXY(data.velocityX, data.velocityY);
    if (velocity.isZero()) this.rotation = data.rotation;
    else BulletUtils.lookAhead(this);
    velocity.setXY(velocity.x * speed, velocity.y * speed);
    this.isAdditive = kind.isMadeOfLight(data);
    this.doFlipY = data.useFlipY;
    this.showAnimation(kind.chooseAnimation(data, data.isCritical));
    this.hitWith(this.box);
  }

  private postInitialize(data: BulletData): void {
    this.impact.read(data);
    this.setDamage();
    this.setDeltaTime(TimeScales.worldTimeScale);
    this.updateCollision();
    this.updateObjectBounds();
    if (this.animation instanceof ShotLook) this.ribbons.borrow(data.trails ?? this.animation.trails);
  }

  /** Makes every shot of an enemy cost the player one heart. */
  private setDamage(): void {
    if (this.side === Side.ENEMY) this.damage = 1;
    if (Debug.isDebugActivated("High Damage")) this.damage *= 40;
  }

  /** Makes the looks of shots with this record, plain and critical. */
  prepareLooks(data: BulletData): void {
    const { kind } = this;
    const figure = kind.isMadeOfLight(data) ? "additive" : kind.traits.figure;
    for (const isCritical of [false, true]) ShotLook.get(figure, kind.chooseAnimation(data, isCritical));
  }

  protected showAnimation(animation: number): void {
    const look = ShotLook.get(this.isAdditive ? "additive" : this.kind.traits.figure, animation);
    this.animation = look;
    this.box.area = look.area;
  }

  protected hitWith(shape: NonNullable<GameObject["collision"]>, layer = this.chooseLayer()): void {
    shape.setCollisionLayer(layer);
    this.collision = shape;
  }

  private chooseLayer(): string {
    if (this.side === Side.PLAYER) return "playerBullet";
    return this.isDestroyable ? "enemyBulletDestroyable" : "enemyBulletNonDestroyable";
  }

  // Flight.

  /** Does only what shots need, because there are hundreds of them. */
  override updateEntity(): void {
    this.setDeltaTime(TimeScales.worldTimeScale);
    this.savePreviousPosition();
    this.update();
  }

  override update(): void {
    this.framesExisted++;
    this.updateBullet();
    if (this.kind.traits.keepsToScreen) this.position.y += players.current?.getClimb() ?? 0;
    this.updateWithSimpleObject();
    this.checkForTerrain();
    this.ribbons.update();
    this.updateAnimation();
    this.updateCollision();
    this.checkForRemove();
  }

  /** Moves the shot by one step. Kinds that don't fly straight on override this. */
  protected updateBullet(): void {
    this.fly();
  }

  protected fly(): void {
    const { position, velocity, measures } = this;
    const { timeScale } = measures;
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
  }

  protected updateWithSimpleObject(): void {
    const world = SimpleObject.current;
    if (world) this.position.setXY(this.position.x + world.velocity.x, this.position.y + world.velocity.y);
  }

  protected updateAnimation(): void {
    const { animation } = this;
    if (animation instanceof ShotLook) animation.advanceFor(this);
    else animation?.updateFrame();
  }

  private updateCollision(): void {
    this.collision?.update();
  }

  protected applyGravity(): void {
    const { velocity, gravity, timeScale, maxDownwardVelocity } = this;
    velocity.y = Math.min(velocity.y + gravity * timeScale, maxDownwardVelocity);
  }

  isRising(): boolean {
    return this.position.y < this.previous.y || this.velocity.y < 0;
  }

  /** Ends the shot at the edge of a wall or the ground. */
  protected checkForTerrain(): void {
    const collider = bulletTerrain.findHit(this);
    if (!collider) return;
    this.resetPosToColliderEdge(collider);
    this.killBullet();
  }

  /** Moves the shot back to the edge of what it hit. A shot that began inside of that stays where it is. */
  private resetPosToColliderEdge(body: Collision | null | undefined): void {
    if (body && this.framesExisted >= 3) bulletTerrain.resetPositionAndAngleAccToEdge(this, body);
  }

  /** Removes a shot that has left the screen, without effect and sound. */
  protected checkForRemove(): void {
    const rect = this.side === Side.PLAYER ? mapRects.bulletRemove : mapRects.objectRemove;
    if (rect.overlaps(this.edges)) return;
    this.impact.skip();
    this.killBullet();
  }

  override updateObjectBounds(): void {
    const { box, collision, edges } = this;
    if (!collision || collision === box) {
      box.surround(edges);
      return;
    }
    edges.left = collision.getLeft();
    edges.right = collision.getRight();
    edges.top = collision.getTop();
    edges.bottom = collision.getBottom();
  }

  // Hits.

  override onCollision(other: GameObject): boolean {
    if (!this.damagedObject.has(other.uniqueId)) {
      if (other.typeId === ObjectType.PLAYER && !other.isHittable()) return false;
      this.damageObject(other);
      this.addToDamagedObjectList(other);
    }
    return false;
  }

  protected addToDamagedObjectList({ uniqueId }: GameObject): void {
    this.damagedObject.add(uniqueId);
  }

  /** Lets the shot hit everything once more. */
  protected forgetHits(): void {
    this.damagedObject.clear();
  }

  protected damageObject(other: GameObject): void {
    const before = other.hp;
    if (this.hp <= 0 || before <= 0 || (this.takeCritDmgOnly && isPlainBullet(other))) return;
    other.onExternalEvent(ExternalEvent.DAMAGE, this);
    const dealt = before - Math.max(other.hp, 0);
    if (dealt > 0) {
      this.hasDamagedObject = true;
      // A target that takes little damage uses up as much of the shot as any other.
      this.onDamageObject(dealt / other.damageMultiplier, other);
    }
    if (this.killBulletOnPlayerCollision && isPlayer(other)) this.killBullet();
  }

  /** A shot loses the points that it deals, so one with more points goes through several things. */
  protected onDamageObject(amount: number, other: GameObject): void {
    this.playHitSound(other);
    this.hp -= amount;
    if (this.hp > USED_UP) return;
    this.resetPosToColliderEdge(other.collision);
    this.killBullet();
  }

  protected playHitSound(other: GameObject): void {
    const { hitSound } = this.kind.traits;
    if (hitSound !== undefined && other.isEnemy)
      SoundRegistry.playSoundVolume(hitSound, this.volumeScale, false);
  }

  override takeDamage(attacker: Entity, amount: number): void {
    if (this.takeCritDmgOnly && !isCriticalBullet(attacker)) {
      attacker.onExternalEvent(ExternalEvent.DIE, this);
      return;
    }
    this.hp -= amount;
    if (this.hp <= 0) this.killBullet();
  }

  override onExternalEvent(code: number, source: Entity | null): void {
    if (code === ExternalEvent.DAMAGE && source) this.takeDamage(source, source.damage);
    if (code === ExternalEvent.OWNER_DIED && this.forceDieOnOwnerDeath()) this.killBullet();
    if (code !== ExternalEvent.DIE) return;
    this.resetPosToColliderEdge(source?.gameObject?.collision);
    this.killBullet();
  }

  private forceDieOnOwnerDeath(): boolean {
    return this.owner?.killBulletsOnDie || this.isOwnerBossOrSemiBoss();
  }

  private isOwnerBossOrSemiBoss(): boolean {
    if (!this.owner) return false;
    const { typeId } = this.owner;
    return GameIds.isTypeSet53(typeId) || GameIds.isTypeSet4001(typeId) || GameIds.isTypeSet5001(typeId);
  }

  // The end.

  killBullet(): void {
    if (this.shouldRemove()) return;
    this.hp = 0;
    this.setRemove(true);
    if (this.side === Side.PLAYER && this.hasDamagedObject) this.countHit();
    this.impact.playImpactVFX();
    this.onBulletDie();
  }

  /** Turns the shot into a harmless puff, without its explosion. */
  fizzle(): void {
    if (this.shouldRemove()) return;
    this.hide = true;
    this.setRemove(true);
    CustomBulletManager.puffs.add(this);
  }

  /** Call this when the target shows an effect of its own for the hit. Most shots then leave out theirs. */
  onPlayedBloodEffect(): void {
    if (!this.kind.traits.alwaysBursts) this.impact.skip();
  }

  /** Counts one good aim, however often the shot hits. */
  protected countHit(): void {
    if (this.hasRegisteredForAccuracy) return;
    this.setHasRegisteredForAccuracy(true);
    if (this.isAimedByPlayer) ScoreManager.accuracy.hits += this.kind.traits.countsAs ?? 1;
  }

  protected setHasRegisteredForAccuracy(isCounted: boolean): void {
    this.hasRegisteredForAccuracy = isCounted;
  }

  protected onBulletDie(): void {
    this.hide = true;
  }

  override onDestroy(): void {
    this.owner = null;
    this.ribbons.giveBack();
    this.kind.release(this);
  }

  /** Returns the ribbons, too, because the flight may end while the shot is in the air. */
  protected override deallocateOwn(): void {
    this.ribbons.giveBack();
    super.deallocateOwn();
  }

  // Drawing.

  get isUpsideDown(): boolean {
    return this.doFlipY && this.velocity.x > 0;
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.hide) return;
    this.paintBullet(batch, camera);
    this.collision?.paint(batch, camera);
  }

  protected paintBullet(batch: Batch, camera: Point): void {
    if (this.animation instanceof ShotLook) this.animation.show(this);
    else if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }

  override paintTrail(batch: Batch, camera: Point): void {
    this.ribbons.paint(batch, camera);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    this.ribbons.paintDebug(batch, camera);
  }

  /** Enemies' shots follow the time of the world, the player's shots follow the player's time. */
  override setDeltaTime(timeScale: number): void {
    super.setDeltaTime(this.side === Side.ENEMY ? timeScale : TimeScales.playerTimeScale);
  }

  override toString(): string {
    return `[${this.kind.traits.name}] owner [${this.owner?.constructor.name ?? "none"}]`;
  }
}

function isPlainBullet(entity: Entity): boolean {
  return entity instanceof Bullet && !entity.isCritical;
}

function isCriticalBullet(entity: Entity): boolean {
  return entity instanceof Bullet && entity.isCritical;
}
