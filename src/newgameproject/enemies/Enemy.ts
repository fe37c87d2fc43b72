/*
 * Carries an enemy through its life, from arrival to destruction, and leaves its own movement, its
 * pose and its way of dying to subclasses. The constructor reads the settings into `base`, and
 * `initializeEntity` later builds the parts that need a figure, so those fields may be null. In
 * each step `update` picks the target player first, then lets either the arrival or `updateEnemy`
 * act, and afterwards applies ground drift and effects. Events that hurt the enemy end in
 * `takeDamage`, which calls `die` and then `onKilled` once the hit points are used up. The wave
 * hears of events and of the enemy's end through `tellWave`.
 */
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { turnAlong } from "../../gamemanager/entity/turnAlong.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { playerFireStreamBulletColliders } from "../bullets/playerbullets/PlayerFireStreamBulletCollider.ts";
import { FireBurn } from "../effects/FireBurn.ts";
import { HitFlash } from "../effects/HitFlash.ts";
import { FormationBlasts } from "../formations/FormationBlasts.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { isTypeSet15 } from "../ids/typeSets.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { Coin } from "../pickups/Coin.ts";
import { Player } from "../player/Player.ts";
import { PlayerManager } from "../player/PlayerManager.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { CountingRecord, KilledObject } from "../score/KilledObject.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { SECONDS_OFF_SCREEN } from "../waves/OffScreenExit.ts";
import { tellWave } from "../waves/tellWave.ts";
import { EnemyArrival } from "./EnemyArrival.ts";
import { type EnemySettings, enemySettings } from "./enemySettings.ts";
import { HpSwitches } from "./HpSwitches.ts";
import { HurtShake } from "./HurtShake.ts";
import { PowerUpDrops } from "./PowerUpDrops.ts";
import { Range } from "./Range.ts";
import { Recoil } from "./Recoil.ts";
import { TimeBonus } from "./TimeBonus.ts";

/**
 * This amount still passes through `takeDamage`, so an immune enemy ignores it and
 * `damageMultiplier` scales it: with 0.5 it takes 4999.5 points.
 */
const FATAL = 9999;

/** The numbers of events with which an enemy's animations give orders. */
const AnimationOrder = {
  KILL_ALL: 40,
  KILL_SHOTS_AND_LINKED: 50,
  PLAYER_WINS: 55,
  FORMATION: 81,
  BLOOD: 191,
  DEBRIS: 222,
  COINS: 404,
} as const;

/**
 * Looked up once, when the module loads, and shared by all enemies.
 */
const BLOOD = VFXData.getVFX("fatGuyBlood", EffectKind.SKELETON_NORMAL);

// `Enemy` is declared further down. That works because the name is read when the function is
// called, not when it is assigned, so nothing may call it before this module has finished loading.
levelParts.setEnemyBlink = (blinks) => {
  Enemy.enemyBlink = blinks;
};

/**
 * Remembers for one enemy whether it has entered the count of enemies seen. The flag goes from
 * false to true in `countAsSeen` and isn't set back in this class.
 */
class Sighting extends Part implements CountingRecord {
  countedAsSeen = false;
  readonly isOfFirstKind = false;
}

/**
 * An enemy of the player. It can be hit, breaks, and hurts whatever it touches. Most enemies are toys that maps
 * describe: see `EnemyCustomAnim`.
 */
export abstract class Enemy extends GameObject implements KilledObject {
  /** False if beaten enemies vanish at once, without blinking. */
  static enemyBlink = true;

  static readonly Range = Range;
  static readonly isTypeSet15 = isTypeSet15;

  readonly countingRecord = new Sighting();
  /** The object whose end is also the end of this enemy. */
  linkedObject: GameObject | null = null;
  isBoss = false;
  /**
   * Chosen anew at the start of each `update`. It is null before the first step and whenever there
   * is no main player, so users have to check it.
   */
  targetPlayer: Player | null = null;
  /**
   * Runs only after `activate`, which the constructor calls for enemies whose settings name a
   * parent wave. For the others, `leaveWhenLost` returns early while the timer is inactive.
   */
  override readonly offScreenTimer = new Timer(SECONDS_OFF_SCREEN);
  /** The angle between the upper and the lower edge of what it sees, in degrees. */
  readonly rangeAngle: number;
  readonly shootRange: Range;
  protected readonly base: EnemySettings;
  private readonly arrival: EnemyArrival;
  private readonly timeBonus: TimeBonus;
  private readonly powerUps: PowerUpDrops | null;
  // These parts need the figure, which subclasses make.
  protected flash: HitFlash | null = null;
  private shake: HurtShake | null = null;
  private recoil: Recoil | null = null;
  private fireBurn: FireBurn | null = null;
  private formationBlasts: FormationBlasts | null = null;
  private hpSwitches: HpSwitches | null = null;
  /**
   * While this is set, `leaveWhenLost` doesn't remove the enemy, however long it is off the
   * screen.
   */
  private tutorialObject: Entity | null = null;
  /** The ride that the enemy becomes when it is beaten. */
  private freedRide: Player | null = null;
  /**
   * Kept as a function because a ride is needed later than the constructor, and possibly more than
   * once.
   */
  private readonly makeRide: () => Player | null;
  /**
   * True as long as a win is still owed. An animation, `onDeactivate` and `onDestroy` can all pay
   * it, and `letPlayerWin` clears it so that the player is told once.
   */
  private playerWinsWithIt: boolean;

  /** `kindFile` holds the settings that all enemies of a kind share. The record of one enemy may change them. */
  constructor(typeId: number, record: EntityMapInfo, kindFile: DictionaryKeyValue<string, string>) {
    super(typeId, record);
    this.enemy = this;
    this.isEnemy = true;
    this.targetable = true;
    const base = record.read(enemySettings, kindFile);
    this.base = base;
    this.makeRide = () => PlayerManager.createRide(base.ride, record);
    this.playerWinsWithIt = base.playerDanceOnDie;
    // An enemy whose end wins the level also clears bullets, even if its record doesn't ask for
    // that.
    this.killBulletsOnDie = base.killBulletsOnDie || base.playerDanceOnDie;
    this.arrival = new EnemyArrival(this, base);
    this.timeBonus = new TimeBonus(this, base.timeConversionMultiplier);
    this.powerUps = base.powerUpList && new PowerUpDrops(base.powerUpList, base);
    if (base.parentWave !== null) this.offScreenTimer.activate();
    // The settings hold the angle to one side of the middle, so 30 there becomes 60 here. This has
    // to precede `makeRange`, which falls back on the doubled value.
    this.rangeAngle = 2 * base.rangeAngle;
    this.shootRange = this.makeRange(base);
  }

  /**
   * The `rangeAngle` taken from the settings is a half angle, but `this.rangeAngle` and
   * `rangeShootAngle` are full ones, which is why the shooting angle is halved. With a
   * `rangeAngle` of 30 and no `rangeShootAngle`, both sight and shooting span -30 to 30. A
   * `rangeShootAngle` of 20 narrows shooting to -10 to 10.
   */
  private makeRange({ range, rangeAngle, rangeCenterOffset, rangeShootAngle }: EnemySettings): Range {
    const shootAngle = (rangeShootAngle ?? this.rangeAngle) / 2;
    return new Range(range, rangeAngle, -rangeAngle, this, rangeCenterOffset, shootAngle, -shootAngle);
  }

  /** Updates the enemy for one step. */
  protected abstract updateEnemy(): void;
  /** Moves the figure to the enemy's place. */
  protected abstract pose(): void;
  /** Called when its hit points are used up. */
  protected abstract die(): void;

  override initializeEntity(): void {
    super.initializeEntity();
    const { hpSwitchToActivate, showTutorial, playerRide } = this.base;
    this.flash = new HitFlash(this);
    this.shake = new HurtShake(this);
    // A figure without this bone gives null here, while one without a "formation" bone gets no
    // `formationBlasts` at all.
    this.recoil = new Recoil(this.gameSkeleton?.skeleton.findBone("shakeBone") ?? null);
    this.fireBurn = new FireBurn(this);
    const formationBone = this.gameSkeleton?.skeleton.findBone("formation");
    this.formationBlasts = formationBone ? new FormationBlasts(formationBone, this) : null;
    this.hpSwitches = new HpSwitches(this, hpSwitchToActivate);
    if (playerRide !== null && showTutorial)
      this.tutorialObject = level.current?.entityByName(showTutorial) ?? null;
    if (playerRide !== null) this.freedRide = this.makeRide();
    this.registerDebris();
  }

  override comeBack(): void {
    // The player may still drive the ride that the enemy left in its last life.
    if (this.freedRide && this.freedRide.updatedStep > 0) this.freedRide = this.makeRide();
  }

  override onActivate(): void {
    super.onActivate();
    // `begin` places an enemy once and ignores later calls, so an enemy that is activated again
    // isn't moved back to the edge of the screen.
    this.arrival.begin();
  }

  /** How many seconds a time trial gains when the enemy is beaten. */
  get secondsToWin(): number {
    return this.timeBonus.promised;
  }

  // Living.

  override update(): void {
    // Comes first because the arrival and the subclass turn towards this player in the same step.
    this.targetPlayer = PlayerQuery.current?.getMainPlayer() ?? null;
    this.countAsSeen();
    this.formationBlasts?.update();
    this.leaveWhenLost();
    // While the enemy hangs on a parachute or leaps, `updateEnemy` is left out and the arrival
    // alone moves it. The figure still has to follow, hence `pose`.
    if (this.arrival.update()) this.pose();
    else this.updateEnemy();
    // Runs after the enemy's own movement, so that the drift of the ground is added to it.
    this.stayWithGround();
    this.shake?.update();
    this.recoil?.update();
    this.powerUps?.update();
    this.flash?.update();
    this.timeBonus.update();
  }

  private countAsSeen(): void {
    const { countingRecord, parent, isImmune } = this;
    // An enemy whose parent has the same type isn't counted, so a group built from one type
    // doesn't count its attached members. Immune enemies may still be counted later, if they lose
    // their immunity.
    if (countingRecord.countedAsSeen || isImmune || parent.typeId === this.typeId) return;
    // The enemy's position itself must be in view. `isOnScreen` is less strict and accepts any
    // overlap of its edges.
    if (!CameraController.cameraRect.containsPoint(this.position)) return;
    countingRecord.countedAsSeen = true;
    // Bosses are counted separately.
    if (!this.isBoss) ScoreManager.enemiesSeen++;
  }

  isOnScreen(): boolean {
    return CameraController.cameraRect.overlaps(this.edges);
  }

  /** Removes members of a wave that have flown past, to make room for the next ones. */
  private leaveWhenLost(): void {
    // The timer is updated further down, so it stands still while the enemy is in view.
    if (this.tutorialObject || !this.offScreenTimer.active || this.isOnScreen()) return;
    if (!this.offScreenTimer.update(1) || this.parent.typeId === FlightObjectType.EMPTY_OBJECT) return;
    // Setting the hit points directly goes round `takeDamage`, so an enemy that is merely lost
    // counts as no kill and grants no time bonus or ride.
    this.hp = 0;
    this.setRemove(true);
  }

  /** On moving land, wrecks and standing enemies move along with the ground. */
  private stayWithGround(): void {
    const world = SimpleObject.current;
    // A living enemy that isn't grounded keeps its own course, while a beaten one drifts even in
    // the air.
    if (!world || (this.hp > 0 && !this.grounded)) return;
    const { position, timeScale } = this;
    // The world's velocity is subtracted: at a velocity of 2 and a `timeScale` of 0.5, the enemy
    // shifts by -1 in this step.
    position.setXY(position.x - world.velocity.x * timeScale, position.y - world.velocity.y * timeScale);
  }

  followPath(): void {
    if (!this.path) return;
    this.path.moveFollower();
    // Has to follow `moveFollower`, because the turn uses the velocity of this step.
    if (this.base.applyRotation) turnAlong(this, this.velocity);
  }

  facePlayer(): void {
    const { targetPlayer } = this;
    // With no player, or a dying one, the enemy keeps the direction it had.
    if (!targetPlayer || targetPlayer.isDying()) return;
    // A player at exactly the same x counts as being on the left. `moveDirection` is kept equal to
    // `facing`, and the leap of `EnemyArrival` multiplies its speed by it.
    this.facing = targetPlayer.position.x > this.position.x ? 1 : -1;
    this.moveDirection = this.facing;
  }

  turnRound(): void {
    this.facing = -this.facing;
    this.moveDirection = this.facing;
  }

  // Hits.

  override takeDamage(source: Entity | null, amount: number): void {
    // Refusing hits on an enemy without hit points keeps `die` and `onKilled` from running again
    // while its wreck is still there.
    if (this.hp <= 0 || amount === 0 || !this.isHarmedBy(source)) return;
    // With 100 points and a multiplier of 0.5, a hit of 10 leaves 95. The result may fall below
    // zero, so other code tests for `hp <= 0` rather than for zero.
    this.hp -= amount * this.damageMultiplier;
    if (this.hp > 0) {
      this.playHitFlash(source);
      this.onHitReaction(source);
    } else {
      // The subclass reacts first, and the shared consequences follow in `onKilled`.
      this.die();
      this.onKilled(source);
    }
    // Also runs after a fatal hit, so that switches bound to low hit points get their chance when
    // one blow skips past them.
    this.hpSwitches?.update();
  }

  /**
   * Subclasses can refuse hits by their source. Here the source makes no difference.
   */
  protected isHarmedBy(_source: Entity | null): boolean {
    return !this.isImmune;
  }

  playHitFlash(source: Entity | null): void {
    this.flash?.start(source);
  }

  protected onHitReaction(source: Entity | null): void {
    this.startShake(source, false);
  }

  protected startShake(source: Entity | null, isBig: boolean): void {
    this.shake?.start(source, isBig);
  }

  /**
   * Settles what follows from a defeat: effects and sounds stop, and the kill, the time bonus and
   * the ride are handed out. It runs at most once per life, thanks to the check at the top of
   * `takeDamage`.
   */
  private onKilled(source: Entity | null): void {
    this.fireBurn?.stop();
    this.gameSkeleton?.stopAllSounds();
    // Tells the wave at the moment of defeat. Without this setting, it hears of the end from
    // `onDestroy`, after the enemy has finished breaking.
    if (this.base.removeFromWaveOnDie) tellWave(this, ExternalEvent.GONE);
    this.collision?.setCollisionLayer("ignoreCollisions");
    if (this.freedRide) PlayerManager.setFree(this, this.freedRide, this.base.playerRide ?? 1);
    this.freedRide = null;
    ScoreManager.countEnemyKill(this);
    this.timeBonus.grant(source);
    this.powerUps?.stop();
  }

  override onExternalEvent(code: number, source: Entity): void {
    if (code === ExternalEvent.DAMAGE) this.takeDamage(source, source.damage);
    // With null as its source, such a death is credited to nobody in the calls that follow.
    if (code === ExternalEvent.DIE) this.takeDamage(null, FATAL);
    // `takeAllAlong` sends this event to all objects of the map, so each enemy has to check that
    // the sender is the one it is linked to.
    if (code === ExternalEvent.KILL_SPAWNED && source === this.linkedObject) this.takeDamage(null, FATAL);
    if (code === ExternalEvent.SHOW_HIT) this.playHitFlash(source);
    if (code === ExternalEvent.FIRED) this.recoil?.start();
    // The wave gets each event, whether or not the enemy reacted to it, and after the enemy has
    // dealt with it.
    tellWave(this, code);
  }

  override onCollision(other: GameObject): boolean {
    if (other instanceof Player) this.touchPlayer(other);
    else this.damageOnContact(other);
    // Checked after the contact has done its damage, so that an enemy beaten by this very touch
    // doesn't catch fire.
    if (this.hp > 0 && other.typeId === playerFireStreamBulletColliders.traits.typeId) this.fireBurn?.start();
    return false;
  }

  protected touchPlayer(player: Player): void {
    // A wreck does no harm, and neither does an enemy without contact damage.
    if (player.isHittable() && this.hp > 0 && this.contactDamage)
      player.onExternalEvent(ExternalEvent.DAMAGE, this);
  }

  /**
   * Touching other objects does nothing unless a subclass overrides this.
   */
  protected damageOnContact(_other: GameObject): void {}

  // Events of the figure.

  override animationEvent(event: Readonly<AnimationEvent>): void {
    if (event.int === AnimationOrder.COINS) Coin.createCoinBurst(this.position);
    if (event.int === AnimationOrder.FORMATION) this.formationBlasts?.playAnimation(event.text);
    if (event.int === AnimationOrder.PLAYER_WINS) this.letPlayerWin();
    // The orders above work at any time. Those below belong to the death animation and are ignored
    // while the enemy lives, even if a shared animation contains them.
    if (this.hp > 0) return;
    if (event.int === AnimationOrder.KILL_ALL) this.tellEnemiesOnScreen(ExternalEvent.DIE);
    if (event.int === AnimationOrder.KILL_SHOTS_AND_LINKED) this.takeAllAlong();
    if (event.int === AnimationOrder.DEBRIS) this.debrisManager?.throwDebris(event.text);
    if (event.int === AnimationOrder.BLOOD)
      VFXData.createVFX(BLOOD, this.position, { caller: this, scale: 4 });
  }

  private takeAllAlong(): void {
    for (const shot of CustomBulletManager.customBullets)
      shot.onExternalEvent(ExternalEvent.OWNER_DIED, this);
    // Not all of these are enemies. The balls of a formation go, too.
    for (const object of [...(PolygonMap.currentMap?.gameObjects ?? [])])
      if (object !== this) object.onExternalEvent(ExternalEvent.KILL_SPAWNED, this);
  }

  private tellEnemiesOnScreen(code: number): void {
    // Use a copy, because an enemy that dies may change the list.
    for (const enemy of [...(PolygonMap.currentMap?.getEnemiesOnScreen() ?? [])]) {
      // The sender is skipped, since it is already beaten when its animation gives this order.
      if (enemy !== this) enemy.onExternalEvent(code, this);
    }
  }

  private letPlayerWin(): void {
    if (!this.playerWinsWithIt) return;
    // Cleared before the event is sent, so that a call back into this enemy can't announce the win
    // again.
    this.playerWinsWithIt = false;
    this.targetPlayer?.onExternalEvent(ExternalEvent.LEVEL_WON, this);
  }

  // The end.

  override onDestroy(): void {
    super.onDestroy();
    this.fireBurn?.stop();
    tellWave(this, ExternalEvent.GONE);
    PolygonMap.currentMap?.enemies.delete(this);
    // Covers enemies whose animation gave no order to win. If the win has been announced already,
    // this does nothing.
    this.letPlayerWin();
  }

  override onDeactivate(): void {
    super.onDeactivate();
    // An enemy that is switched off while still alive must not win the level.
    if (this.hp <= 0) this.letPlayerWin();
  }

  protected override deallocateOwn(): void {
    this.shake?.deallocate();
    this.formationBlasts?.deallocate();
    this.freedRide?._deallocateClass();
    super.deallocateOwn();
  }

  // Drawing.

  override paint(batch: Batch, camera: Point): void {
    this.timeBonus.paint(batch, camera);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    this.path?.paintDebug(batch, camera);
  }
}
