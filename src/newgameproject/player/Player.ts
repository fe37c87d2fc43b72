import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { type ControllerListener, KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { flight, requestScreen } from "../views/flight.ts";
import { GUN_FAMILIES, type GunFamily } from "./animationFamilies.ts";
import { forEachSpawner } from "./attachedSpawners.ts";
import { ChargeMeter } from "./ChargeMeter.ts";
import { DamageKind } from "./DamageKind.ts";
import { HealthText } from "./HealthText.ts";
import { leaveLevel } from "./leaveLevel.ts";
import { type MovementType, readMovementType } from "./MovementType.ts";
import { obeySwitch } from "./obeySwitch.ts";
import { PlayerConstants } from "./PlayerConstants.ts";
import { DroneKind, PlayerDrones } from "./PlayerDrones.ts";
import { PlayerGhost } from "./PlayerGhost.ts";
import { PlayerGround } from "./PlayerGround.ts";
import { PlayerHealth } from "./PlayerHealth.ts";
import { PlayerStateManager } from "./PlayerStateManager.ts";
import { getPlayerConfig, playerSettings } from "./playerConfig.ts";
import { StateId } from "./states/PlayerState.ts";
import { touch } from "./touch.ts";

const PLAYER_TYPE = 100;
const HP = 10;
/** How far a held direction carries the plane in one step. */
const KEY_SPEED = 12;
/** Part of the plane's size that may hang over the edge of the screen. */
const EDGE = 2.5;
const ENVIRONMENTS: Readonly<Record<MovementType, number | null>> = { land: 33, water: 11, air: null };
const NO_GUN = 0;

const EVENT_TAKE_DAMAGE = 10;
const EVENT_EXIT = 612;
const EVENT_RESET = 617;

const id = PlatformService.getAnimID;
const IDLE = id("idle");
const RESPAWN_SHINE = id("_respawn");
const EXIT_SHINE = VFXData.getVFX("playerExit", EffectKind.additive);

/** How guns are held and how quickly they fire, by their kind. */
const GUNS: Readonly<Record<number, readonly [family: GunFamily, seconds: number]>> = {
  2: ["machineGun", 0.1],
  3: ["heavyGun", 0.2],
  5: ["superHeavyGun", 0.5],
  6: ["laserGun", 0.05],
  7: ["gatlingGun", 0.04],
};
const OTHER_GUN = ["pistol", 0.2] as const;

/**
 * Whom the player of a flight steers: the toy plane, or the hero of a level on foot or under water. Rides derive from
 * it. What he can take, how he stands and what flies beside him have classes of their own.
 */
export class Player extends GameObject implements ControllerListener {
  playerId = 1;
  readonly config = getPlayerConfig();
  readonly constants = new PlayerConstants();
  /** Fingers and keys move this point, and the plane with it. */
  readonly targetPoint = new Point();
  readonly held = new Set<TX4Action>();
  readonly ground: PlayerGround;
  readonly health: PlayerHealth;
  readonly drones: PlayerDrones;
  readonly charge: ChargeMeter;
  readonly ghosts: PlayerGhost[] = [];
  /** Rides have none. */
  stateManager: PlayerStateManager | null = null;
  movementType: MovementType = "land";
  defaultLook: string = "normal";
  clampToCameraX = true;
  clampToCameraY = true;
  flyUpwardVelocity: number;
  /** Stands on something that moves. */
  onSupport = false;
  /** From the player's place down to his feet. */
  feetOffset = 0;
  gunKind = NO_GUN;
  isVisible: boolean;
  hasBlankRounds = false;
  /** Moves by itself at this speed: always, or only in the air. */
  autoMove: { speed: number; onlyInAir: boolean } | null = null;
  readonly fireTimer = new Timer(0);
  readonly throwTimer: Timer;
  private readonly exitTimer = new Timer(1);
  private readonly gameOverTimer = new Timer(1);
  private outOfScreenTimer: Timer | null = null;
  private readonly healthText = new HealthText(this);

  constructor(record: EntityMapInfo | null, rideKind = PLAYER_TYPE) {
    super(rideKind, record);
    const settings = record?.read(playerSettings);
    this.isVisible = this.config.visible;
    this.flyUpwardVelocity = settings?.flyUpwardVelocity ?? this.config.flyUpwardVelocity;
    this.maxDownwardVelocity = this.config.maxVelocityY;
    this.defaultLook = settings?.defaultLook ?? "normal";
    this.throwTimer = new Timer(this.config.throwTime);
    this.ground = new PlayerGround(this);
    this.health = new PlayerHealth(this);
    this.drones = new PlayerDrones(this);
    this.charge = new ChargeMeter((isCharged) => this.showCharge(isCharged));
    this.damage = 1;
    this.resetHP(HP);
    if (rideKind !== PLAYER_TYPE) return;
    this.setMovementType(readMovementType(this.name, settings?.playerType ?? "land"));
    this.health.ignoresHits = this.isGUIEntity;
    this.initialize();
  }

  /** Takes the body that goes with land, water or air. */
  setMovementType(type: MovementType): void {
    const figure = {
      land: SharedAssets.loadPlayerSkinSkeleton,
      water: SharedAssets.loadPlayerWaterSkeleton,
      air: SharedAssets.loadPlayerAirSkeleton,
    }[type]();
    this.movementType = type;
    LevelInfo.environment = ENVIRONMENTS[type] ?? LevelInfo.environment;
    if (!figure) return;
    const animation = new SkeletonAnimation(this, figure);
    this.animation = animation;
    this.collision = new CollisionSkeletonAABB(animation.gameSkeleton.skeleton, this);
    this.collision.setCollisionLayer("playerLayer");
    this.makeGhosts(animation);
    for (const family of GUN_FAMILIES) {
      this.constants.setFamily(family);
      this.constants.buildMixes(animation.gameSkeleton);
    }
    this.equipGun(this.gunKind);
    this.stateManager = new PlayerStateManager(this);
    if (type !== "water") this.drones.drop();
    if (type === "water") this.drones.give(DroneKind.UNLIMITED_MACHINE_GUN);
    if (type === "air") this.drones.give(DroneKind.UNLIMITED_CHASER);
  }

  private makeGhosts(animation: SkeletonAnimation): void {
    const { gameSkeleton } = animation;
    this.ghosts.length = 0;
    this.ghosts.push(new PlayerGhost(gameSkeleton, 16, 0.3), new PlayerGhost(gameSkeleton, 8, 0.5));
  }

  override initialize(): void {
    this.targetPoint.setPoint(this.position);
    this.animation?.updateFrame();
    this.collision?.update();
    this.feetOffset = this.getFeetOffset();
  }

  override update(): void {
    this.moveWithLevel();
    this.checkOutOfScreen();
    this.stateManager?.update();
    this.animate();
    this.updateTimers();
    this.onSupport = false;
    this.drones.follow();
    this.charge.update(this.held.has(TX4Action.SHOOT));
    this.feetOffset = this.getFeetOffset();
  }

  protected animate(): void {
    const { animation } = this;
    if (animation?.gameSkeleton) animation.gameSkeleton.skeleton.flipX = this.facing === -1;
    animation?.updateFrame();
    for (const ghost of this.ghosts) ghost.follow(this);
    this.collision?.update();
  }

  protected updateTimers(): void {
    const { timeScale } = this;
    this.health.update();
    if (this.fireTimer.update(timeScale)) this.fireTimer.deactivate();
    if (this.throwTimer.update(timeScale)) this.throwTimer.deactivate();
    if (this.exitTimer.update(timeScale)) {
      this.exitTimer.deactivate();
      this.exitLevel();
    }
    if (!this.gameOverTimer.update(timeScale)) return;
    this.gameOverTimer.deactivate();
    requestScreen("gameOver");
  }

  // Steering.

  /** Held directions move the same point as a finger. */
  steerByKeys(): void {
    const { held, targetPoint } = this;
    if (flight.levelExitStarted) return;
    const right = Number(held.has(TX4Action.RIGHT)) - Number(held.has(TX4Action.LEFT));
    const down = Number(held.has(TX4Action.DOWN)) - Number(held.has(TX4Action.UP));
    // As quick aslant as straight ahead.
    const speed = right && down ? KEY_SPEED * Math.SQRT1_2 : KEY_SPEED;
    targetPoint.x += right * speed;
    targetPoint.y += down * speed;
  }

  keepTargetOnScreen(): void {
    const { targetPoint, animation, collision } = this;
    if (!animation || !collision || CameraController.cameraOverride || CameraController.isFreeScrolling)
      return;
    const { left, right, top, bottom } = CameraController.cameraRect;
    const marginX = animation.getWidth() / EDGE;
    const marginY = collision.getHeight() / EDGE;
    if (this.clampToCameraX) targetPoint.x = Utility.clamp(targetPoint.x, left + marginX, right - marginX);
    if (this.clampToCameraY) targetPoint.y = Utility.clamp(targetPoint.y, top + marginY, bottom - marginY);
  }

  /** Somebody else moves the player: where he wants to go moves along. */
  override setPosition(coordinates: readonly [x: number, y: number, z?: number]): void {
    super.setPosition(coordinates);
    this.targetPoint.setXY(this.position.x, this.position.y);
  }

  private moveWithLevel(): void {
    const { autoMove, position, timeScale } = this;
    if (autoMove && !(autoMove.onlyInAir && this.grounded)) {
      position.x += autoMove.speed * timeScale;
      this.drones.moveBy(autoMove.speed);
    }
    const world = SimpleObject.current;
    if (!world || !this.grounded || this.onSupport || this.movementType === "air") return;
    position.x -= world.velocity.x * timeScale;
    position.y -= world.velocity.y * timeScale;
  }

  isCarriedByLevel(): boolean {
    return (SimpleObject.current?.velocity.x ?? 0) !== 0;
  }

  /** A level that runs on leaves nobody behind. */
  private checkOutOfScreen(): void {
    const milliseconds = CameraController.getKillPlayerWhenOutOfScreen();
    const { cameraRect } = CameraController;
    const isBehind =
      milliseconds !== null && !Utility.entityOverlapsRect(this, cameraRect) && this.right < cameraRect.left;
    if (!isBehind) {
      this.outOfScreenTimer = null;
      return;
    }
    if (!this.outOfScreenTimer) {
      this.outOfScreenTimer = new Timer(milliseconds / 1000);
      this.outOfScreenTimer.activate();
    }
    if (this.outOfScreenTimer.update(1)) this.die(null, DamageKind.BLOW, false, false);
  }

  // Keys.

  actionPressed(action: TX4Action): void {
    if (action === TX4Action.JUMP) this.jump();
    if (action === TX4Action.THROW) this.checkState();
    if (action === TX4Action.CHARGE_GUN) this.charge.press();
    this.held.add(action);
  }

  actionReleased(action: TX4Action): void {
    if (action === TX4Action.CHARGE_GUN) this.charge.release();
    this.held.delete(action);
  }

  releaseAllActions(): void {
    this.charge.release();
    this.held.clear();
  }

  // Guns.

  onGunEquipped(kind: number): void {
    this.equipGun(kind);
  }

  private equipGun(kind: number): void {
    const [family, seconds] = GUNS[kind] ?? OTHER_GUN;
    this.gunKind = kind;
    this.constants.setFamily(family);
    this.fireTimer.setTime(seconds);
  }

  private showCharge(isCharged: boolean): void {
    const skeleton = this.gameSkeleton?.skeleton;
    for (const slot of skeleton?.slots ?? []) {
      if (slot.data.name.startsWith("Flare"))
        slot.attachment = isCharged
          ? (skeleton?.getAttachmentByIndex(slot.data.index, "flare") ?? null)
          : null;
    }
    if (GUNS[this.gunKind]?.[0] !== "heavyGun") return;
    if (isCharged) this.constants.setCritical();
    else this.constants.setFamily("heavyGun");
  }

  stopSpawners(): void {
    forEachSpawner(this, (spawner) => spawner.stopSpawning());
  }

  // Hits and death.

  override takeDamage(source: Entity, damage: number): void {
    if (flight.isShielded) return;
    this.applyHit(source, damage, source.energyHit ? DamageKind.SHOCK : DamageKind.BLOW);
  }

  applyHit(source: Entity | null, damage: number, kind: number): void {
    this.health.applyHit(source, damage, kind);
  }

  /** For what a hit does besides. */
  onHurt(): void {}

  /** `force` kills even who can't be hurt now. */
  die(killer: Entity | null, kind: number, force: boolean, freezesCamera: boolean): void {
    if (this.health.ignoresHits && !force) return;
    this.stateManager?.requestDeath(killer, kind, freezesCamera);
  }

  override resetHP(hp: number): void {
    super.resetHP(hp);
    flight.lowHealthGlow?.hide();
  }

  /** A ride is lost for good. */
  loseLife(): void {
    this.health.ignoresHits = true;
    this.gameOverTimer.activate();
  }

  exitLevel(): void {
    leaveLevel(this);
  }

  override onExternalEvent(code: number, source: Entity): void {
    if (code === EVENT_TAKE_DAMAGE) this.takeDamage(source, source.damage);
    if (code === EVENT_RESET) this.stateManager?.reset();
    if (code !== EVENT_EXIT) return;
    this.drones.rest();
    this.exitTimer.activate();
  }

  override onCollision(other: GameObject): boolean {
    touch(this, other);
    return false;
  }

  // What the figure tells.

  override animationEvent(event: Readonly<AnimationEvent>): void {
    const { text } = event;
    if (text?.includes("playerExit")) VFXData.createVFX(EXIT_SHINE, this.position, { caller: this });
    else if (text?.includes("saveMe")) requestScreen("saveMe");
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

  override onAdditiveVFXComplete(_effect: Entity, animation: number): void {
    if (animation === RESPAWN_SHINE) this.health.finishRespawn();
  }

  // Orders of the level.

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    obeySwitch(this, attribute, value);
  }

  override onCinematicScriptAction(action: string, params: readonly string[]): void {
    super.onCinematicScriptAction(action, params);
    if (action === "deltaTime") obeySwitch(this, action, params[0] ?? "");
    if (action === "autoMoveInAir") this.autoMove = { speed: -10.5, onlyInAir: true };
  }

  lockControls(isLocked: boolean): void {
    if (isLocked) KeyboardController.releaseAndLock(this.playerId);
    else KeyboardController.locked = false;
    if (isLocked) this.drones.rest();
    else this.drones.work();
  }

  // Drawing.

  override paint(batch: Batch, camera: Point): void {
    const { gameSkeleton } = this;
    if (gameSkeleton && this.isVisible && !this.health.isBlinkedOut) {
      for (const ghost of this.ghosts) ghost.paint(batch, camera);
      gameSkeleton.skeleton.setColor(this.tintColor);
      GameSkeleton.drawSkeleton(batch, gameSkeleton.skeleton, camera);
    }
    this.healthText.paint(batch, camera);
  }

  // For those who ask.

  get currentAnimation(): number {
    return this.animation?.currentAnimation ?? 0;
  }

  isDying(): boolean {
    return this.stateManager?.currentId === StateId.DIE;
  }
  isShielded(): boolean {
    return false;
  }
  hasStateManager(): boolean {
    return this.stateManager !== null;
  }
  isChargedShotHeld(): boolean {
    return this.charge.isCharged && this.held.has(TX4Action.SHOOT);
  }
  getFeetOffset(): number {
    return this.collision ? this.collision.getBottom() - this.position.y : 0;
  }
  getHeadOffset(): number {
    return this.collision ? this.position.y - this.collision.getTop() : 0;
  }
  getCollisionWidth(): number {
    return this.collision?.getWidth() ?? 0;
  }

  /** The player's time runs by itself, and faster while he is charged. */
  override setDeltaTime(): void {
    super.setDeltaTime(TimeScales.playerTimeScale * this.charge.speed);
  }

  override onDestroy(): void {
    super.onDestroy();
    flight.playerQuery?.removePlayer(this);
  }

  override shouldUpdateObject(): boolean {
    return true;
  }
  override areObjectBoundsInsideRect(): boolean {
    return true;
  }

  // Rides answer these.
  jump(): void {}
  checkState(): void {}
  initVehicle(): void {}
  onTransfer(): void {}

  override resetGameObject(): void {}
  override delayedUpdate(): void {}
}
