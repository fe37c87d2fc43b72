/*
 * Lets an object take hits, explode once and then vanish or remain as a wreck. Damage comes in
 * through takeDamage, and when the health is used up, or on an order, explode switches off the
 * collision, starts the blast animation and has the explosion frame spread the damage. The end of
 * that animation decides what remains. Until then each step handles falling, flashing and the
 * figure, while contacts stack barrels, stop players and turn enemies back. The hasExploded flag
 * keeps chains of explosions from running in circles.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import { dropPowerUp } from "../../gamemanager/entity/drops.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { flag, type Orders, request } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { Side } from "../bullets/Side.ts";
import { ExplosionFrame } from "../effects/ExplosionFrame.ts";
import { HitFlash } from "../effects/HitFlash.ts";
import { HpSwitches } from "../enemies/HpSwitches.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { GameIds } from "../ids/GameIds.ts";
import { isPlayer } from "../player/isPlayer.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { type ExplosiveSettings, explosiveSettings } from "./explosiveSettings.ts";

const EXPLOSIVE_TYPE = 421;
const USUAL_FIGURE = "Barrel2";
/** The size of a blast in relation to its effect, unless the settings give one. */
const BLAST_AREA = 0.8;
/** How far an object sinks into the one that it stands on. */
const STACKED = 2;

const { idle: IDLE, blast: BLAST, afterDie: WRECK } = GameIds.initBlastAnimIds();

const kind = new ConfigrationAttributes("Configs/GameObjects/Player/ExplosiveObject.csv");

/** The box of a figure that lies on its side. */
class LyingBox extends CollisionAABB {
  /**
   * Height and width are swapped on purpose: a figure 40 wide and 60 high gets a box 60 wide and
   * 40 high. The size is read again in each update, so it follows the animation.
   */
  override update(): void {
    const { animation } = this.owner;
    if (animation) this.setSize(animation.getHeight(), animation.getWidth());
  }
}

/**
 * A barrel or something like it. When it is shot, it explodes and hurts everything near it. Other barrels explode, too.
 */
export class ExplosiveObject extends GameObject {
  private readonly settings: ExplosiveSettings;
  private readonly physics = new GameObjectPhysics(this);
  private readonly frame = new ExplosionFrame();
  private readonly flash: HitFlash;
  /**
   * Null until initializeEntity has run. A hit before that leaves the switches alone.
   */
  private switches: HpSwitches | null = null;
  private ignoresBullets: boolean;
  private hasExploded = false;

  constructor(record: EntityMapInfo) {
    super(EXPLOSIVE_TYPE, record);
    const settings = record.read(explosiveSettings, kind.texts);
    this.settings = settings;
    // The setting exists under two names, and either one is enough.
    this.ignoresBullets = settings.ignoreBullet || settings.ignoreBullets;
    this.isImmune = settings.isImmune;
    this.damage = settings.damage;
    this.maxDownwardVelocity = settings.maxDownwardVelocity;
    this.physics.gravity = settings.gravity;
    this.resetHP(settings.HP);
    // The settings must be stored before this call, because it reads allowClimbing from them. The
    // name of the object only decides the figure if no type is set.
    this.createSkeletonAndCollision(settings.type ?? chooseSkeleton(this.name), record.scale);
    this.flash = new HitFlash(this);
  }

  private createSkeletonAndCollision(name: string, scale: Readonly<Point>): void {
    const resources = SharedAssets.getSkeleton(
      `Images/GameObjects/ExplosiveObject/${name}`,
      SharedAssets.figureScales.explosiveObjectScale,
    );
    // Without resources there is neither a figure nor a collision. The object then isn't drawn and
    // doesn't fall.
    if (!resources) return;
    const animation = new SkeletonAnimation(this, resources);
    this.animation = animation;
    animation.rootBone?.setScale(this.scaleX, this.scaleY);
    // A negative scale in the map means a mirrored figure, so its sign is turned into a flip.
    animation.gameSkeleton.skeleton.setFlip(scale.x < 0, scale.y < 0);
    animation.begin(IDLE, -1);
    if (this.settings.allowClimbing) this.collision = new CollisionSkeleton(animation.gameSkeleton.skeleton);
    else {
      // Only 90 and -90 count as lying. Any other angle, such as 45, gets the upright box.
      const isLying = Math.abs(this.rotation) === 90;
      const box = isLying ? new LyingBox(this) : new CollisionAABB(this);
      // The factors are swapped like the sizes, because the width of a lying box comes from the
      // height of the figure.
      if (isLying) box.setSizeFactors(this.scaleY, this.scaleX);
      else box.setSizeFactors(this.scaleX, this.scaleY);
      this.collision = box;
    }
    this.collision.setCollisionLayer("explosiveObject");
    // This gives the collision its size at once, without waiting for the first step.
    this.collision.update();
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.switches = new HpSwitches(this, this.settings.hpSwitchToActivate);
  }

  override update(): void {
    const { physics, collision } = this;
    // Gravity 0 keeps an object hanging where it was placed. A wreck has no collision any more, so
    // it doesn't fall either.
    if (physics.gravity !== 0 && collision) {
      physics.applyGravity();
      physics.snapToGround();
    }
    this.flash.update();
    this.animation?.updateFrame();
    collision?.update();
    // This is worked out in each step, so orders that change the immunity or the handling of
    // bullets take effect here without further work.
    this.targetable = !this.isImmune && !this.ignoresBullets && !this.hasExploded;
  }

  // Hits.

  override takeDamage(source: Entity, damage: number): void {
    // The bullet is empty when the damage comes from something else, such as the blast of another
    // barrel. Such damage is stopped by immunity alone.
    const { bullet } = source;
    // Bullets of enemies never do damage here. They are used up by the hit unless
    // ignoreEnemyBullets lets them fly on, but an immune object uses up every bullet.
    if (this.isImmune || bullet?.side === Side.ENEMY) {
      if (bullet && (this.isImmune || !this.settings.ignoreEnemyBullets))
        bullet.onExternalEvent(ExternalEvent.DIE, this);
      return;
    }
    // The bullet isn't told to die, so it flies on. Blasts still do damage.
    if (bullet && this.ignoresBullets) return;
    SoundRegistry.playSoundVolume(flightSounds.bulletHit, this.volumeScale, false);
    // With 10 HP, a blast of 30 and a multiplier of 1 this gives -20, which explode then sets to
    // 0.
    this.hp -= damage * this.damageMultiplier;
    if (this.hp <= 0) this.explode();
    else this.flash.start(source);
    // The switches are updated last, so that they see the health after the hit, including the 0
    // set by an explosion.
    this.switches?.update();
  }

  explode(): void {
    if (this.hasExploded) return;
    // The flag is set before any damage is spread. Otherwise two neighbours could set each other
    // off again and again.
    this.hasExploded = true;
    const { settings, parent, damage } = this;
    const { explosionWidth: width, explosionHeight: height, explosionScale, vfxType } = settings;
    this.hp = 0;
    // From here on the object no longer blocks anyone, although the blast is still playing.
    this.collision?.setCollisionLayer("ignoreCollisions");
    this.animation?.setAnimation(BLAST, true, 1);
    // A width of 0 means that the settings give no size, so the blast is sized by its effect with
    // a factor of 0.8. Otherwise both width and height come from the settings.
    this.frame.explode({
      at: this.position,
      layer: "playerExplosion",
      damage,
      effect: VFXData.parse(vfxType, EffectKind.SKELETON_ADDITIVE),
      effectScale: explosionScale,
      ...(width === 0 ? { sizeFactor: BLAST_AREA } : { width, height }),
    });
    // The parent is hurt directly, because the object may hang on it at a distance that the blast
    // doesn't reach.
    parent.onExternalEvent(ExternalEvent.DAMAGE, this);
    if (settings.breakFromParentOnExplode) this.breakFromParent();
    dropPowerUp(this);
  }

  override animationStateComplete(animation: number): void {
    // Other animations may end as well, but only the end of the blast finishes the object.
    if (animation !== BLAST) return;
    // A figure with a wreck animation stays on the map as a picture without collision. Any other
    // is removed.
    if (this.gameSkeleton?.skeleton.data.findAnimationById(WRECK)) {
      this.collision = null;
      this.animation?.setAnimation(WRECK, true, -1);
      return;
    }
    // The object may still hang on its parent here, because explode only detaches it if the
    // settings say so.
    this.breakFromParent();
    this.setRemove(true);
  }

  // Standing in the way.

  override onCollision(other: GameObject): boolean {
    // Barrels are checked first, then players, and enemies last. Enemies of the unstoppable type
    // pass straight through.
    if (other instanceof ExplosiveObject) this.standOn(other);
    else if (isPlayer(other)) other.walls.pushOutOrStandOn(this);
    else if (other.isEnemy && !this.settings.ignoreEnemy && other.typeId !== ObjectType.UNSTOPPABLE)
      this.turnBack(other);
    return false;
  }

  private standOn(other: ExplosiveObject): void {
    // Y grows downwards, so only the upper one of two barrels moves. If both were moved, the pile
    // would never come to rest.
    if (this.physics.gravity === 0 || this.position.y >= other.position.y) return;
    this.velocity.y = 0;
    this.grounded = true;
    const heights = (this.collision?.getHeight() ?? 0) + (other.collision?.getHeight() ?? 0);
    // Two barrels 60 high with the lower one at 300 put the upper one at 300 - 60 + 2 = 242.
    this.position.y = other.position.y - heights / 2 + STACKED;
  }

  private turnBack(enemy: GameObject): void {
    // An enemy at exactly the same x is put on the left.
    const side = enemy.position.x > this.position.x ? 1 : -1;
    const widths = (enemy.collision?.getWidth() ?? 0) + (this.collision?.getWidth() ?? 0);
    // Half of both widths is the distance at which the boxes just touch. A barrel 60 wide at 500
    // moves an enemy 40 wide from 520 to 550.
    enemy.position.x = this.position.x + (side * widths) / 2;
    // Movement and facing are reversed together, so that the enemy doesn't walk backwards.
    enemy.moveDirection *= -1;
    enemy.facing *= -1;
  }

  // Orders.

  static override readonly orders = {
    explode: request((barrel) => barrel.explode()),
    ignoreBullets: flag((barrel, isOn) => {
      barrel.ignoresBullets = isOn;
    }),
    isImmune: flag((barrel, isOn) => {
      barrel.isImmune = isOn;
    }),
  } satisfies Orders<ExplosiveObject>;

  override paint(batch: Batch, camera: Point): void {
    const { gameSkeleton, tintColor } = this;
    if (!gameSkeleton) return;
    // The tint is asked for on each paint, because a flash changes it for a while after a hit.
    gameSkeleton.skeleton.setColor(this.flash.getTint(tintColor));
    GameSkeleton.drawSkeleton(batch, gameSkeleton.skeleton, camera);
  }
}

/** Returns the name of the figure. "explosiveObjectBarrel1.7" has the figure "Barrel1". */
function chooseSkeleton(name: string): string {
  // The match ends at the dot, since a dot isn't a word character. A name without the prefix, or
  // with nothing between prefix and dot, gets the usual figure. Upper and lower case make no
  // difference to the prefix.
  return /explosiveObject(\w+)/i.exec(name)?.[1] ?? USUAL_FIGURE;
}

MapEntityFactory.register({
  name: "EXPLOSIVEOBJECT",
  settings: [explosiveSettings],
  orders: ExplosiveObject.orders,
  create: (_map, description) => new ExplosiveObject(description),
});
