import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { type ControllerListener, KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { flight, requestScreen } from "../flight/flight.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { GUN_FAMILIES } from "./animationFamilies.ts";
import { forEachSpawner } from "./attachedSpawners.ts";
import { DamageKind } from "./DamageKind.ts";
import { DamageSmoke } from "./DamageSmoke.ts";
import { PlayerGuns } from "./guns/PlayerGuns.ts";
import { keepLeaving, leaveLevel } from "./leaveLevel.ts";
import { type MovementType, readMovementType } from "./MovementType.ts";
import { PlayerBody } from "./PlayerBody.ts";
import { DroneKind, PlayerDrones } from "./PlayerDrones.ts";
import { PlayerGround } from "./PlayerGround.ts";
import { PlayerHealth } from "./PlayerHealth.ts";
import { PlayerLook } from "./PlayerLook.ts";
import { PlayerMovement } from "./PlayerMovement.ts";
import { PlayerQuery } from "./PlayerQuery.ts";
import { PlayerStateManager } from "./PlayerStateManager.ts";
import { PlayerWalls } from "./PlayerWalls.ts";
import { playerSettings } from "./playerConfig.ts";
import { playerOrders } from "./playerOrders.ts";
import { StateId } from "./states/PlayerState.ts";
import type { TransferRequest } from "./TransferInfo.ts";
import { touch } from "./touch.ts";

const HP = 10;
const FIRST_FAMILY = "machineGun";

const id = PlatformService.getAnimID;
const IDLE = id("idle");
/** The number of the event in which a plane drops the heavy weapon that it holds. */
const DROPS_WEAPON = 47;
const EXIT_SHINE = VFXData.getVFX("playerExit", EffectKind.SKELETON_ADDITIVE);

/**
 * The player of a flight, a toy plane. Rides derive from it. Separate classes take care of movement, look, health, guns
 * and drones, and of the state that the player is in.
 */
export class Player extends PlayerBody implements ControllerListener {
  readonly drones = new PlayerDrones(this);
  readonly health = new PlayerHealth(this, this.drones);
  readonly look = new PlayerLook(this, this.health);
  readonly ground = new PlayerGround(this);
  readonly walls = new PlayerWalls(this, this.ground);
  readonly movement = new PlayerMovement(this, this.look, this.drones, this.walls);
  readonly guns = new PlayerGuns(this, this.look);
  private readonly smoke = new DamageSmoke(this, this.look);
  /** Null for rides. */
  stateManager: PlayerStateManager | null = null;
  /** The switch that the player touches now. His trigger works it. */
  touchedSwitch: GameObject | null = null;
  private readonly exitTimer = new Timer(1);
  /** The body that a level has ordered while the player was falling. */
  private nextType: MovementType | null = null;

  constructor(record: EntityMapInfo | null, typeId: number = ObjectType.PLAYER) {
    super(typeId, record);
    this.damage = 1;
    this.velocity.y = 1;
    this.maxDownwardVelocity = this.config.maxVelocityY;
    this.resetHP(HP);
    if (typeId !== ObjectType.PLAYER) return;
    this.initFromRecord(record ?? new EntityMapInfo());
    this.health.ignoreHits = this.isGUIEntity;
  }

  private initFromRecord(record: EntityMapInfo): void {
    const { playerType, defaultLook, flyUpwardVelocity } = record.read(playerSettings);
    this.defaultLook = defaultLook;
    this.flyUpwardVelocity = flyUpwardVelocity ?? this.flyUpwardVelocity;
    this.setMovementType(readMovementType(this.name, playerType));
  }

  /**
   * Changes the player's body. A falling player gets the new one when he comes back, because in a new body he would
   * just fly on.
   */
  changeType(type: MovementType): void {
    if (this.stateManager?.currentId === StateId.DIE) this.nextType = type;
    else if (type !== this.movementType) this.setMovementType(type);
  }

  /** Gives the player the body for land, water or air. */
  setMovementType(type: MovementType): void {
    const figure = {
      land: SharedAssets.loadPlayerSkinSkeleton,
      water: SharedAssets.loadPlayerWaterSkeleton,
      air: SharedAssets.loadPlayerAirSkeleton,
    }[type]();
    this.movementType = type;
    if (!figure) return;
    this.look.loadSkeleton(figure);
    // Attach the player's children to the new body.
    for (const child of this.children) {
      child.parentBone = null;
      child.resolveParentBone();
    }
    this.smoke.stop();
    this.learnPoses();
    this.stateManager = new PlayerStateManager(this);
    this.refreshPose();
    if (type !== "water") this.drones.drop();
    if (type === "water") this.drones.give(DroneKind.UNLIMITED_MACHINE_GUN);
    if (type === "air") this.drones.give(DroneKind.UNLIMITED_CHASER);
  }

  private learnPoses(): void {
    const { constants, gameSkeleton } = this;
    for (const family of GUN_FAMILIES) {
      constants.setFamily(family);
      if (gameSkeleton) constants.buildMixes(gameSkeleton);
    }
    constants.setFamily(this.guns.inventory.getEquippedGun()?.kind.family ?? FIRST_FAMILY);
  }

  /** On land, the plane stands on its tail, which reaches further down than its hit box. */
  override getFeetOffset(): number {
    const { skeleton } = this.gameSkeleton ?? {};
    const tail = PolygonMap.currentMap?.isOnLand ? skeleton?.findBone("surfboard") : null;
    return tail && skeleton ? tail.worldY - skeleton.y : super.getFeetOffset();
  }

  private refreshPose(): void {
    this.animation?.updateFrame();
    this.collision?.update();
    this.feetOffset = this.getFeetOffset();
  }

  override update(): void {
    this.movement.moveWithLevel();
    this.movement.checkOutOfScreen();
    this.stateManager?.update();
    const cheers = this.stateManager?.currentId === StateId.VICTORY;
    if (flight.levelExitStarted && !cheers) keepLeaving(this);
    this.look.update();
    this.smoke.update();
    this.updateTimers();
    this.drones.follow();
    this.guns.update();
    this.touchedSwitch = null;
    this.ground.leaveSupport();
    this.feetOffset = this.getFeetOffset();
  }

  /** Lets the drones follow while a scene moves the player. */
  override updateAfterCinematic(): void {
    this.drones.follow();
  }

  protected updateTimers(): void {
    const { timeScale, exitTimer } = this;
    this.health.update();
    if (exitTimer.update(timeScale)) {
      exitTimer.deactivate();
      this.exitLevel();
    }
  }

  /** Moves the player and his target point, so that he doesn't fly back. */
  override setPosition(coordinates: readonly [x: number, y: number, z?: number]): void {
    super.setPosition(coordinates);
    this.targetPoint.setXY(this.position.x, this.position.y);
  }

  /** Moves the target point by this much, for a finger that leads the player. */
  lead(right: number, down: number): void {
    this.movement.lead(right, down);
  }

  /** Holds or releases the trigger for a finger, which fires as long as it leads the player. */
  holdTrigger(isHeld: boolean): void {
    if (isHeld) this.actionPressed(TX4Action.SHOOT);
    else this.actionReleased(TX4Action.SHOOT);
  }

  // Controls.

  actionPressed(action: TX4Action): void {
    flight.message?.onAction(action);
    if (action === TX4Action.SHOOT) this.touchedSwitch?.onExternalEvent(ExternalEvent.PLAYER_ACTION, this);
    if (action === TX4Action.JUMP) this.jump();
    if (action === TX4Action.THROW) this.checkState();
    this.guns.actionPressed(action);
    this.held.add(action);
  }

  actionReleased(action: TX4Action): void {
    this.guns.actionReleased(action);
    this.held.delete(action);
  }

  releaseAllActions(): void {
    this.guns.chargeMeter.release();
    this.held.clear();
  }

  /** Takes over everything that the other player holds down, and his way out of the level if he has won. */
  takeControls(other: Player): void {
    for (const action of other.held) this.held.add(action);
    if (other.guns.chargeMeter.isHeld) this.guns.chargeMeter.press();
    other.releaseAllActions();
    if (other.exitTimer.active) this.exitTimer.activate();
    other.exitTimer.deactivate();
  }

  /** Called when another player takes the place of this one. */
  onTransfer(): void {
    this.isOnBoard = false;
  }

  /** Called when the player is back from a ride. */
  afterTransfer(request: TransferRequest & { kind: "leave" }): void {
    this.flyOn();
    this.health.endHurtBlink();
    this.health.startHurtBlink(this.config.hurtBlinkTime);
    // The player's children hung on the ride. Attach them to his own body again.
    for (const child of this.children) child.resolveParentBone();
    forEachSpawner(this, (spawner) => spawner.resumeSpawning());
    // A winner flies home, even if his ride bursts on the way.
    if (!flight.levelExitStarted) this.shareFate(request);
    this.health.showGlow();
  }

  /** Brings a player who was lost with his ride back for one of his lives, or lets him fall. */
  private shareFate({ source, dies, respawns }: TransferRequest & { kind: "leave" }): void {
    if (respawns && this.useLife()) {
      ScoreManager.deaths++;
      this.health.comeBack();
    } else if (dies) {
      this.die(null, DamageKind.CRUSH, true, false);
      source.drawOrder = this.drawOrder + 1;
    }
  }

  stopPlayerSpawners(): void {
    forEachSpawner(this, (spawner) => spawner.stopSpawning());
  }

  // Hits and death.

  override takeDamage(source: Entity, damage: number): void {
    if (flight.isShielded || flight.levelExitStarted || flight.lostBecause) return;
    this.applyHit(source, damage, source.energyHit ? DamageKind.SHOCK : DamageKind.BLOW);
  }

  applyHit(source: Entity | null, damage: number, kind: number): void {
    this.health.applyHit(source, damage, kind);
  }

  onHurt(isShock: boolean): void {
    this.look.hitFlash?.start(null);
    this.stateManager?.requestHurt(isShock);
  }

  die(killer: Entity | null, kind: number, force: boolean, intoAbyss: boolean): void {
    // A winner flies home, whatever he meets on the way.
    if (flight.levelExitStarted || (this.health.ignoreHits && !force)) return;
    this.stateManager?.requestDeath(killer, kind, intoAbyss);
  }

  flyOn(): void {
    this.look.healthText.forgetPlace();
    this.stateManager?.reset();
    if (this.nextType) this.changeType(this.nextType);
    this.nextType = null;
  }

  override resetHP(hp: number): void {
    super.resetHP(hp);
    flight.lowHealthEffect?.hide();
  }

  /** Brings the player back if he has a spare life. Otherwise, he is asked for coins. */
  private callForHelp(): void {
    if (!this.useLife()) requestScreen("saveMe");
  }

  /** Uses up a spare life. Returns false if there is none. */
  private useLife(): boolean {
    if (Debug.isDebugActivated("Infinite Lives")) return true;
    if (PlayerProfile.lives <= 0) return false;
    PlayerProfile.useLife();
    return true;
  }

  exitLevel(): void {
    leaveLevel(this);
  }

  /** Ends the player's mission. In his plane he cheers first; a ride takes him home at once. */
  winMission(): void {
    if (this.stateManager) this.stateManager.requestVictory();
    else this.exitLevel();
  }

  override onExternalEvent(code: number, source: Entity): void {
    if (code === ExternalEvent.DAMAGE) this.takeDamage(source, source.damage);
    if (code === ExternalEvent.FLY_ON) this.flyOn();
    if (code !== ExternalEvent.LEVEL_WON) return;
    this.drones.rest();
    this.exitTimer.activate();
  }

  override onCollision(other: GameObject): boolean {
    touch(this, other);
    return false;
  }

  // Events of the figure.

  override animationEvent(event: Readonly<AnimationEvent>): void {
    const { text } = event;
    if (text?.includes("playerExit")) VFXData.createVFX(EXIT_SHINE, this.position, { caller: this });
    else if (text?.includes("saveMe")) this.callForHelp();
    else if (event.int === DROPS_WEAPON) this.gameSkeleton?.showPart("heavyWeapons3", null);
    else this.stateManager?.animationEvent(event);
  }

  override animationStateComplete(animation: number): void {
    const name = PlatformService.getAnimName(animation) ?? "";
    if (name === "exit") flight.levelEndTimer.activate();
    if (name.includes("entry") || name.includes("tutorial")) {
      forEachSpawner(this, (spawner) => spawner.resumeSpawning());
      this.animation?.setAnimation(IDLE, true, -1);
    }
    this.stateManager?.animationComplete(animation);
  }

  // Orders that levels give.

  static override readonly orders = playerOrders;

  lockControls(isLocked: boolean): void {
    if (isLocked) KeyboardController.releaseAndLock(this.playerId);
    else KeyboardController.locked = false;
    if (isLocked) this.drones.rest();
    else this.drones.work();
  }

  override paint(batch: Batch, camera: Point): void {
    this.look.paint(batch, camera);
  }

  override paintDebug(_batch: Batch, _camera: Point): void {
    GameManager.tools?.addGameplayAttribute("pos: ", this.position);
    GameManager.tools?.addGameplayAttribute("drawOrder", this.drawOrder);
  }

  override paintFromCache(batch: Batch, camera: Point): void {
    this.look.healthText.paint(batch, camera);
  }

  // Queries for other classes.

  isFlying(): boolean {
    const state = this.stateManager?.currentId;
    return state === StateId.PLANE_FLY || state === StateId.HURT;
  }
  isInCommand(): boolean {
    return this.isFlying();
  }
  isDying(): boolean {
    return this.stateManager?.currentId === StateId.DIE;
  }
  hasStateManager(): boolean {
    return this.stateManager !== null;
  }

  isMeleeAnimation(): boolean {
    return this.constants.isStab(this.currentAnimation);
  }

  isChargedShotHeld(): boolean {
    return this.guns.chargeMeter.isCharged && this.held.has(TX4Action.SHOOT);
  }

  /** The player's time is independent of the world's, and runs faster while he is charged. */
  override setDeltaTime(): void {
    super.setDeltaTime(TimeScales.playerTimeScale * this.guns.chargeMeter.speed);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.smoke.stop();
    PlayerQuery.current?.removePlayer(this);
  }

  // Only rides do something here.
  jump(): void {}
  checkState(): void {}
  initVehicle(): void {}
}
