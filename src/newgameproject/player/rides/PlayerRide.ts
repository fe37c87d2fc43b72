import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { DieExplosions } from "../../effects/DieExplosions.ts";
import { flight } from "../../flight/flight.ts";
import { doesTriggerJump } from "../../tutorial/HintText.ts";
import { forEachSpawner } from "../attachedSpawners.ts";
import { keepLeaving } from "../leaveLevel.ts";
import type { MovementType } from "../MovementType.ts";
import { Player } from "../Player.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { FlightMotion } from "./FlightMotion.ts";
import { MainGun } from "./MainGun.ts";
import { MountedGun } from "./MountedGun.ts";
import { RideEnding } from "./RideEnding.ts";
import type { RideKind } from "./RideKind.ts";
import type { RideMotion } from "./RideMotion.ts";
import { RideWords } from "./RideWords.ts";
import type { RideSettings } from "./rideSettings.ts";

type Mode = "READY_FOR_ENTER" | "PLAYER_ENTER" | "DRIVE" | "PLAYER_EXIT" | "DESTRUCTING" | "DIE";

const RideEvent = { SIREN_ENDS: 60, RIDER_OUT: 65, GUN: 100 } as const;
/**
 * How many seconds a ride ignores taps after the player boards it. Otherwise, a second tap would let him out at once.
 */
const SECONDS_TO_SETTLE = 2;
/** Below the first speed, a ride counts as standing. It turns round only above the second one. */
const STANDING = 0.6;
const TURNING = 3;

/** The largest gap between a plane and the ride that it can board. */
const REACH = 50;

function isNear({ edges: plane }: Player, { edges: ride }: Player): boolean {
  const across = Math.max(plane.left - ride.right, ride.left - plane.right);
  const along = Math.max(plane.top - ride.bottom, ride.top - plane.bottom);
  return Math.max(across, along) < REACH;
}

const id = PlatformService.getAnimID;
const EXIT = id("exit");
const GET_IN = VFXData.getVFX("in", EffectKind.SKELETON_NORMAL);
const GET_OUT = VFXData.getVFX("out", EffectKind.SKELETON_NORMAL);

/**
 * A machine that the player drives. While he is in it, the ride is the player for all other code. An empty ride waits
 * where it was left.
 */
export abstract class PlayerRide extends Player {
  /** Called when the ride is lost, and its driver should get out. */
  onBurning: () => void = () => {};
  private readonly gun: MountedGun;
  private readonly seatBone: Bone | null;
  /** Where the driver gets out. */
  private readonly exitBone: Bone | null;
  private readonly mainGun: MainGun;
  /** True on land maps, which are seen from the side and have ground below. */
  readonly isOnLand = PolygonMap.currentMap?.isOnLand ?? false;
  private readonly motion: RideMotion;
  private readonly ending: RideEnding;
  private readonly words = new RideWords(this);
  private mode: Mode = "READY_FOR_ENTER";
  private readonly settling = new Timer(SECONDS_TO_SETTLE);
  /** Arrows that tell the player to get in or out. */
  private arrows: Entity | null = null;
  /** False until a player who has just got out releases UP. Otherwise, the ride would take him in again. */
  private canBoard = true;
  private goesWithDriver = false;
  /** True while a finger fires. */
  private isTouched = false;

  constructor(
    private readonly rideKind: RideKind,
    settings: RideSettings,
  ) {
    super(null, rideKind.typeId);
    this.resetHP(settings.maxHP);
    this.hurtBlinkTime = settings.hurtBlinkTime;
    const figure = SharedAssets.getSkeleton(
      `Images/GameObjects/enemies/${rideKind.figure}/`,
      SharedAssets.figureScales[rideKind.scale],
    );
    if (figure) this.look.loadSkeleton(figure);
    this.collision?.setCollisionLayer("rideableVehicle");
    const skeleton = this.gameSkeleton?.skeleton;
    this.seatBone = skeleton?.findBone("playerIn") ?? null;
    this.exitBone = skeleton?.findBone("ride") ?? this.seatBone;
    this.mainGun = new MainGun(this, rideKind.mainGun, settings);
    this.gun = new MountedGun(this, skeleton?.findBone(rideKind.gunBoneName) ?? null, settings);
    const Motion = this.isOnLand ? rideKind.LandMotion : FlightMotion;
    this.motion = new Motion(this, settings);
    this.ending = new RideEnding(this, settings);
    this.wait();
  }

  /** True unless the ride is empty and waits. */
  get occupied(): boolean {
    return this.mode !== "READY_FOR_ENTER";
  }

  private play(move: keyof RideKind["moves"], loops: number): void {
    const name = this.rideKind.moves[move];
    if (name) this.animation?.setAnimation(id(name), loops !== -1, loops);
  }

  isPlaying(move: keyof RideKind["moves"]): boolean {
    const name = this.rideKind.moves[move];
    return name !== undefined && this.currentAnimation === id(name);
  }

  private showArrows(effect: VFXData | null): void {
    this.arrows?.setRemove(true);
    this.arrows =
      effect && this.seatBone
        ? VFXData.createVFX(effect, this.seatBone, { caller: this, loopCount: -1 })
        : null;
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.arrows) this.arrows = null;
  }

  /** Sets the type for the driver, who flies on with it when he is out. */
  override setMovementType(type: MovementType): void {
    this.movementType = type;
  }

  // Getting in and out.

  private wait(): void {
    this.mode = "READY_FOR_ENTER";
    this.motion.stop();
    this.play("empty", -1);
  }

  override initVehicle(): void {
    this.mode = "PLAYER_ENTER";
    this.settling.activate();
    this.words.noteBoarding();
    this.showArrows(null);
    this.play("enter", 1);
    // The plane's own guns don't fire from a ride.
    forEachSpawner(this, (spawner) => spawner.stopSpawning());
  }

  override actionPressed(action: TX4Action): void {
    super.actionPressed(action);
    if (action === TX4Action.SHOOT && doesTriggerJump(GameApp.device)) this.jump();
  }

  /**
   * Lets the driver out if he already holds DOWN. In flights, the trigger has to come second, so that drivers can fire
   * and evade downwards.
   */
  override jump(): void {
    if (this.held.has(TX4Action.DOWN)) this.getOut();
  }

  /** Lets the driver out when the player taps the ride. */
  tap(): void {
    if (!this.settling.active) this.getOut();
  }

  getOut(): void {
    if (this.mode !== "DRIVE" && this.mode !== "DESTRUCTING") return;
    this.mode = "PLAYER_EXIT";
    this.words.noteLeaving();
    this.play("leave", 1);
  }

  private letOut(dies: boolean, respawns = false): void {
    const exit = this.exitBone && { x: this.exitBone.worldX, y: this.exitBone.worldY };
    PlayerManager.current?.requestTransfer({ kind: "leave", source: this, exit, dies, respawns });
  }

  /** Removes the ride, but only after its driver is out, because a flight always needs a player. */
  protected vanish(driverDies: boolean): void {
    this.goesWithDriver = this.isPlayer;
    if (this.isPlayer) this.letOut(driverDies, driverDies);
    else this.setRemove(true);
  }

  override onTransfer(): void {
    if (this.goesWithDriver) this.setRemove(true);
  }

  private get isPlayer(): boolean {
    return PlayerQuery.current?.getMainPlayer() === this;
  }

  /**
   * Takes in a player who holds UP or flies here by himself. He needn't touch the ride, because with UP he is already
   * moving away.
   */
  private lookForDriver(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player || !isNear(player, this)) return;
    if (player.movement.goal === this) this.takeIn(player);
    else if (!player.held.has(TX4Action.UP)) this.canBoard = true;
    else if (this.canBoard) this.takeIn(player);
  }

  private takeIn(player: Player): void {
    player.movement.goal = null;
    if (!this.occupied && !player.isShielded() && !player.isDying())
      PlayerManager.current?.requestTransfer({ kind: "enter", source: player, ride: this });
  }

  // Driving.

  override update(): void {
    if (this.isOnLand && this.held.has(TX4Action.JUMP)) this.jump();
    this.updateMode();
    // The order to leave the level may have gone to the plane, which rests while its pilot drives.
    if (flight.levelExitStarted && this.isInCommand()) keepLeaving(this);
    if (!this.occupied && !this.arrows) this.showArrows(GET_IN);
    // Ask this after the mode was updated. Otherwise, a shot could keep a driver inside who has just begun to get out.
    if (this.isInCommand()) this.shoot();
    const skeleton = this.gameSkeleton?.skeleton;
    // The figure is drawn looking to the left.
    if (skeleton) skeleton.flipX = this.facing === 1;
    this.look.updateFrame();
    this.collision?.update();
    if (!this.occupied) this.lookForDriver();
    this.words.update();
    this.gun.update(this.isInCommand() && this.firesWith(TX4Action.SHOOT));
    this.updateTimers();
    this.touchedSwitch = null;
    this.ground.leaveSupport();
    if (this.occupied) this.drones.follow();
  }

  private updateMode(): void {
    if (this.mode === "DIE") this.motion.fall();
    else if (this.occupied) this.drive();
    else this.motion.keepUp();
  }

  override lead(right: number, down: number): void {
    this.motion.lead(right, down);
  }

  private drive(): void {
    this.movement.moveWithLevel();
    this.motion.follow();
    if (this.mode === "DRIVE" && !flight.levelExitStarted) this.showDrive();
  }

  private showDrive(): void {
    const { velocity, facing } = this;
    if (this.isPlaying("hurt") || this.isPlaying("flip")) return;
    const turnsRound = Math.abs(velocity.x) > TURNING && Math.sign(velocity.x) !== facing;
    if (turnsRound && !this.isOnLand) this.play("flip", 1);
    else if (!this.isPlaying("shoot")) this.play(this.chooseMove(), -1);
  }

  /**
   * Chooses the animation for the current speed. On land, a ride reverses instead of turning round. Its vertical speed
   * doesn't count there, because gravity presses it down even while it stands.
   */
  private chooseMove(): keyof RideKind["moves"] {
    const { velocity, facing, isOnLand } = this;
    const speed = Math.hypot(velocity.x, isOnLand ? 0 : velocity.y);
    if (speed <= STANDING || !this.rideKind.moves.forward) return "stand";
    return isOnLand && velocity.x * facing < 0 ? "backward" : "forward";
  }

  /**
   * True if this trigger fires. In the air, each trigger fires both guns. On land, each gun has its own, and a finger
   * holds both.
   */
  private firesWith(trigger: TX4Action): boolean {
    const { held, isOnLand } = this;
    if (!isOnLand) return held.has(TX4Action.SHOOT) || held.has(TX4Action.JUMP);
    return this.isTouched || held.has(trigger);
  }

  override holdTrigger(isHeld: boolean): void {
    super.holdTrigger(isHeld);
    this.isTouched = isHeld;
  }

  override releaseAllActions(): void {
    super.releaseAllActions();
    this.isTouched = false;
  }

  private shoot(): void {
    const isFired = this.mainGun.update(this.firesWith(TX4Action.JUMP), this.gun);
    if (isFired && !this.isPlaying("flip")) this.play("shoot", 1);
  }

  // Hits and the end.

  /** Only a ride with a driver can be hit. */
  override applyHit(source: Entity | null, damage: number, kind: number): void {
    if (this.mode === "DRIVE") super.applyHit(source, damage, kind);
  }

  override onHurt(): void {
    this.look.hitFlash?.start(null);
    this.play("hurt", 1);
  }

  /** Sets the ride on fire. For a moment the driver can still get out, but not if it falls into an abyss. */
  override die(_killer: Entity | null, _kind: number, _force: boolean, intoAbyss: boolean): void {
    // On land, an abyss also takes empty rides, and those with a player who is getting in or out.
    const isDoomed = intoAbyss && this.isOnLand && this.mode !== "DIE";
    if (this.mode !== "DRIVE" && !isDoomed) return;
    this.hp = 0;
    this.onBurning();
    if (intoAbyss) {
      this.burst();
      return;
    }
    this.mode = "DESTRUCTING";
    this.showArrows(GET_OUT);
    this.ending.begin();
  }

  protected override updateTimers(): void {
    super.updateTimers();
    if (this.settling.update(1)) this.settling.deactivate();
    if (this.ending.update() && this.mode === "DESTRUCTING") this.burst();
  }

  private burst(): void {
    this.mode = "DIE";
    this.ending.burst();
    this.showArrows(null);
    this.play("destroyed", 1);
  }

  // Events of the figures.

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int === this.rideKind.flipEvent) this.facing = -this.facing;
    if (int === RideEvent.GUN) this.gun.fire();
    if (this.mode !== "DIE") return;
    if (int === RideEvent.SIREN_ENDS) this.ending.stopSiren();
    if (int === RideEvent.RIDER_OUT && this.isPlayer) this.letOut(this.rideKind.takesRiderAlong);
    if (int !== DieExplosions.BIG_BLAST) return;
    this.ending.bigBlast();
    this.gun.gunVisible = false;
  }

  override animationStateComplete(animation: number): void {
    const { moves } = this.rideKind;
    if (animation === id(moves.destroyed)) this.setRemove(true);
    else if (animation === id(moves.enter)) this.mode = "DRIVE";
    else if (animation === id(moves.leave)) {
      this.canBoard = false;
      this.letOut(false);
      if (this.hp > 0) this.wait();
      else this.burst();
      return;
    }
    // The player has won, and the ride has flown off the screen.
    if (animation === EXIT) flight.levelEndTimer.activate();
    else if (this.mode === "DRIVE") this.play("stand", -1);
  }

  // Queries for other classes.

  override isInCommand(): boolean {
    return this.mode === "DRIVE";
  }
  override isDying(): boolean {
    return this.mode === "DESTRUCTING" || this.mode === "DIE";
  }
  override isShielded(): boolean {
    return this.occupied;
  }

  override onDestroy(): void {
    this.ending.clear();
    this.showArrows(null);
    super.onDestroy();
  }

  protected override deallocateOwn(): void {
    this.gun.deallocate();
    super.deallocateOwn();
  }

  override paint(batch: Batch, camera: Point): void {
    const skeleton = this.gameSkeleton?.skeleton;
    if (!skeleton) return;
    skeleton.setColor(this.look.tint);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
    this.gun.paint(batch, camera);
    PolygonMap.currentMap?.addToCacheDrawList(this);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    super.paintDebug(batch, camera);
    const { tools } = GameManager;
    tools?.addGameplayAttribute("anim", PlatformService.getAnimName(this.currentAnimation));
    tools?.addGameplayAttribute("collH", this.collision?.getHeight());
    tools?.addGameplayAttribute("mode", this.mode);
  }

  /**
   * Draws the hint later than everything else, so that the player's plane can cover an empty ride, but not its hint.
   */
  override paintFromCache(batch: Batch, camera: Point): void {
    this.words.paint(batch, camera);
  }
}
