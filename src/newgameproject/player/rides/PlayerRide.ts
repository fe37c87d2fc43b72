import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { DieExplosions } from "../../effects/DieExplosions.ts";
import { flight } from "../../views/flight.ts";
import { forEachSpawner } from "../attachedSpawners.ts";
import { Player } from "../Player.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { MainGun } from "./MainGun.ts";
import { MountedGun } from "./MountedGun.ts";
import { RideEnding } from "./RideEnding.ts";
import { RideMotion } from "./RideMotion.ts";
import { RideWords } from "./RideWords.ts";
import type { RideKind } from "./rideKinds.ts";

type Mode = "waiting" | "entering" | "driving" | "leaving" | "burning" | "bursting";

const RideEvent = { SIREN_ENDS: 60, RIDER_OUT: 65, GUN: 100 } as const;
/** Who taps more than once to get in mustn't be out again at once. */
const SECONDS_TO_SETTLE = 2;
/** Slower, it stands; and it turns round only for a real drive to the other side. */
const STANDING = 0.6;
const TURNING = 3;

/** Between the edges of a plane and of the ride that it gets into. */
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
 * A machine that the player drives. While he sits in it, it is the player for everybody else. Empty, it waits where it was
 * left.
 */
export class PlayerRide extends Player {
  /** It can't be saved any more, and its driver should get out. */
  onBurning: () => void = () => {};
  private readonly gun: MountedGun;
  private readonly seat: Bone | null;
  private readonly mainGun: MainGun;
  private readonly motion: RideMotion;
  private readonly ending: RideEnding;
  private readonly words = new RideWords(this);
  private mode: Mode = "waiting";
  private readonly settling = new Timer(SECONDS_TO_SETTLE);
  /** Arrows that call the player in, or out. */
  private arrows: Entity | null = null;
  /** Who has just got out has to let go of UP before it takes him in again. */
  private canBoard = true;

  /** The record of the map, for what this one has otherwise than all of its kind. */
  constructor(
    private readonly ride: RideKind,
    record: EntityMapInfo | null = null,
  ) {
    super(null, ride.typeId);
    const settings = ride.readSettings(ride.figure, record);
    this.resetHP(settings.maxHP);
    this.hurtBlinkTime = settings.hurtBlinkTime;
    const figure = SharedAssets.getSkeleton(
      `Images/GameObjects/enemies/${ride.figure}/`,
      SharedAssets.figureScales[ride.scale],
    );
    if (figure) this.look.wear(figure);
    this.collision?.setCollisionLayer("rideableVehicle");
    const skeleton = this.gameSkeleton?.skeleton;
    this.seat = skeleton?.findBone("playerIn") ?? null;
    this.mainGun = new MainGun(this, ride.mainGun, settings);
    this.gun = new MountedGun(this, skeleton?.findBone(ride.gunBone) ?? null, settings);
    this.motion = new RideMotion(this, settings);
    this.ending = new RideEnding(this, settings);
    this.wait();
  }

  get isWaiting(): boolean {
    return this.mode === "waiting";
  }

  private play(move: keyof RideKind["moves"], loops: number): void {
    const name = this.ride.moves[move];
    if (name) this.animation?.setAnimation(id(name), loops !== -1, loops);
  }

  private isPlaying(move: keyof RideKind["moves"]): boolean {
    const name = this.ride.moves[move];
    return name !== undefined && this.currentAnimation === id(name);
  }

  private showArrows(effect: VFXData | null): void {
    this.arrows?.setRemove(true);
    this.arrows =
      effect && this.seat ? VFXData.createVFX(effect, this.seat, { caller: this, loopCount: -1 }) : null;
  }

  override onVFXComplete(effect: Entity): void {
    if (effect === this.arrows) this.arrows = null;
  }

  // Getting in and out.

  private wait(): void {
    this.mode = "waiting";
    this.motion.stop();
    this.play("empty", -1);
  }

  override initVehicle(): void {
    this.mode = "entering";
    this.settling.activate();
    this.words.noteBoarding();
    this.showArrows(null);
    this.play("enter", 1);
    // The plane's own guns stay behind with it.
    forEachSpawner(this, (spawner) => spawner.stopSpawning());
  }

  /** Who only evades downwards while he fires stays in: the trigger has to come second. */
  override jump(): void {
    if (this.held.has(TX4Action.DOWN)) this.getOut();
  }

  /** A tap on it lets the driver out. */
  tap(): void {
    if (!this.settling.active) this.getOut();
  }

  getOut(): void {
    if (this.mode !== "driving" && this.mode !== "burning") return;
    this.mode = "leaving";
    this.words.noteLeaving();
    this.play("leave", 1);
  }

  private letOut(dies: boolean): void {
    const exit = this.seat && { x: this.seat.worldX, y: this.seat.worldY };
    PlayerManager.current?.requestTransfer({ kind: "leave", source: this, exit, dies, respawns: false });
  }

  /** Who holds UP already leaves the place: a little beside it is near enough. */
  private lookForDriver(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player || !isNear(player, this)) return;
    if (player.movement.goal === this) this.takeIn(player);
    else if (!player.held.has(TX4Action.UP)) this.canBoard = true;
    else if (this.canBoard) this.takeIn(player);
  }

  private takeIn(player: Player): void {
    player.movement.goal = null;
    if (this.isWaiting && !player.isShielded() && !player.isDying())
      PlayerManager.current?.requestTransfer({ kind: "enter", source: player, ride: this });
  }

  // Driving.

  override update(): void {
    if (this.isWaiting) this.motion.keepUp();
    else if (this.mode !== "bursting") this.drive();
    if (this.isWaiting && !this.arrows) this.showArrows(GET_IN);
    // Asked only now: a shot must not hold up who is on his way out since this very step.
    if (this.isInCommand()) this.shoot();
    const skeleton = this.gameSkeleton?.skeleton;
    // Its figure looks to the left.
    if (skeleton) skeleton.flipX = this.facing === 1;
    this.animation?.updateFrame();
    this.look.hitFlash?.update();
    this.collision?.update();
    if (this.isWaiting) this.lookForDriver();
    this.words.update();
    this.gun.update(this.isInCommand() && this.isTriggerHeld);
    this.updateTimers();
    if (!this.isWaiting) this.drones.follow();
  }

  private drive(): void {
    this.motion.follow();
    if (this.mode === "driving" && !flight.levelExitStarted) this.showDrive();
  }

  private showDrive(): void {
    const { velocity, facing, ride } = this;
    if (this.isPlaying("hurt") || this.isPlaying("flip")) return;
    const isMoving = velocity.x * velocity.x + velocity.y * velocity.y > STANDING * STANDING;
    if (Math.abs(velocity.x) > TURNING && Math.sign(velocity.x) !== facing) this.play("flip", 1);
    else if (!this.isPlaying("shoot")) this.play(isMoving && ride.moves.forward ? "forward" : "stand", -1);
  }

  /** Each fires both guns. */
  private get isTriggerHeld(): boolean {
    return this.held.has(TX4Action.SHOOT) || this.held.has(TX4Action.JUMP);
  }

  private shoot(): void {
    if (this.mainGun.update(this.isTriggerHeld, this.gun) && !this.isPlaying("flip")) this.play("shoot", 1);
  }

  // Hits and the end.

  /** Only who drives it draws fire. */
  override applyHit(source: Entity | null, damage: number, kind: number): void {
    if (this.mode === "driving") super.applyHit(source, damage, kind);
  }

  override onHurt(): void {
    this.look.hitFlash?.start(null);
    this.play("hurt", 1);
  }

  /** It burns for a moment, in which one can still get out. */
  override die(): void {
    if (this.mode !== "driving") return;
    this.mode = "burning";
    this.onBurning();
    this.hp = 0;
    this.showArrows(GET_OUT);
    this.ending.begin();
  }

  protected override updateTimers(): void {
    super.updateTimers();
    if (this.settling.update(1)) this.settling.deactivate();
    if (this.ending.update() && this.mode === "burning") this.burst();
  }

  private burst(): void {
    this.mode = "bursting";
    this.ending.burst();
    this.showArrows(null);
    this.play("destroyed", 1);
  }

  // What the figures tell.

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int === this.ride.turns) this.facing = -this.facing;
    if (int === RideEvent.GUN) this.gun.fire();
    if (this.mode !== "bursting") return;
    if (int === RideEvent.SIREN_ENDS) this.ending.stopSiren();
    if (int === RideEvent.RIDER_OUT && PlayerQuery.current?.getMainPlayer() === this)
      this.letOut(this.ride.takesRiderAlong);
    if (int !== DieExplosions.BIG_BLAST) return;
    this.ending.bigBlast();
    this.gun.isVisible = false;
  }

  override animationStateComplete(animation: number): void {
    const { moves } = this.ride;
    if (animation === id(moves.destroyed)) this.setRemove(true);
    else if (animation === id(moves.enter)) this.mode = "driving";
    else if (animation === id(moves.leave)) {
      this.canBoard = false;
      this.letOut(false);
      if (this.hp > 0) this.wait();
      else this.burst();
      return;
    }
    // The flight is won, and it has flown out of the picture.
    if (animation === EXIT) flight.levelEndTimer.activate();
    else if (this.mode === "driving") this.play("stand", -1);
  }

  // For those who ask.

  override isInCommand(): boolean {
    return this.mode === "driving";
  }
  override isDying(): boolean {
    return this.mode === "burning" || this.mode === "bursting";
  }
  /** Somebody sits in it. */
  override isShielded(): boolean {
    return !this.isWaiting;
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
    skeleton.setColor(this.health.tint);
    GameSkeleton.drawSkeleton(batch, skeleton, camera);
    this.look.hitFlash?.paint(batch, camera);
    this.gun.paint(batch, camera);
    PolygonMap.currentMap?.addToCacheDrawList(this);
  }

  /** The player's plane lies over an empty ride, but not over what is said about it. */
  override paintFromCache(batch: Batch, camera: Point): void {
    this.words.paint(batch, camera);
  }
}
