import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { Color } from "../../../skeletal/Color.ts";
import { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { DieExplosions } from "../../effects/DieExplosions.ts";
import { FireBurn } from "../../effects/FireBurn.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { forEachSpawner } from "../attachedSpawners.ts";
import { Player } from "../Player.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { PlayerQuery } from "../PlayerQuery.ts";
import { MainGun } from "./MainGun.ts";
import { MountedGun } from "./MountedGun.ts";
import type { RideKind } from "./rideKinds.ts";
import { type RideSettings, rideSettings } from "./rideSettings.ts";
import { isAtSea } from "./waters.ts";

type Mode = "waiting" | "entering" | "driving" | "leaving" | "burning" | "bursting";

const RideEvent = { SIREN_ENDS: 60, RIDER_OUT: 65, GUN: 100 } as const;
/** Part of the way to its new speed that a ride comes in each step. */
const EASE = 0.15;
/** It brakes in time for the place where it is to stop. */
const BRAKE = 0.2;
/** Slower, it stands; and it turns round only for a real drive to the other side. */
const STANDING = 0.6;
const TURNING = 3;
const SECONDS_BETWEEN_TINTS = 0.13;
/** An empty ride keeps up with the screen for so many seconds, this far down, before it stays behind. */
const PATIENCE = 10;
const WAITS_AT = 0.6;
const ROLLS_AWAY = 2;
const RED = new Color(0.9, 0.25, 0.2, 1);
const WHITE = new Color();

const id = PlatformService.getAnimID;
const GET_IN = VFXData.getVFX("in", EffectKind.skeleton);
const GET_OUT = VFXData.getVFX("out", EffectKind.skeleton);

/**
 * A machine that the player drives. While he sits in it, it is the player for everybody else. Empty, it waits where it was
 * left.
 */
export class PlayerRide extends Player {
  /** It can't be saved any more, and its driver should get out. */
  onBurning: () => void = () => {};
  private readonly settings: RideSettings;
  private readonly gun: MountedGun;
  private readonly seat: Bone | null;
  private readonly mainGun: MainGun;
  private readonly explosions: DieExplosions;
  private readonly fireBurn: FireBurn;
  private readonly getOutTimer: Timer;
  private readonly tintTimer = new Timer(SECONDS_BETWEEN_TINTS);
  private readonly patience = new Timer(PATIENCE);
  private mode: Mode = "waiting";
  /** Arrows that call the player in, or out. */
  private arrows: Entity | null = null;
  private siren = -1;
  /** Who has just got out has to let go of UP before it takes him in again. */
  private canBoard = true;

  constructor(private readonly ride: RideKind) {
    super(null, ride.typeId);
    const settings = rideSettings.read(ride.figure, ride.file.texts);
    this.settings = settings;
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
    this.gun = new MountedGun(this, skeleton?.findBone(ride.gunBone) ?? null, settings.machineGunLerpSpeed);
    this.explosions = new DieExplosions(this, settings);
    this.fireBurn = new FireBurn(this);
    this.getOutTimer = new Timer(settings.maxTimeToGetOut);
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
    this.velocity.setZero();
    this.patience.activate();
    this.play("empty", -1);
  }

  /** Whoever has seen it come can still get in, for a while. */
  private keepUp(): void {
    const { cameraRect } = CameraController;
    const { patience, position } = this;
    if (!Utility.entityOverlapsRect(this, cameraRect)) {
      if (!patience.active) this.setRemove(true);
      return;
    }
    if (patience.update(this.timeScale)) patience.deactivate();
    const climb = PlayerQuery.current?.getClimb() ?? 0;
    const isLow = position.y > cameraRect.top + WAITS_AT * cameraRect.getHeight();
    if (patience.active && isLow) this.move(0, climb);
    // Where the land stands still, old rides would pile up.
    if (!patience.active && climb === 0) position.y += ROLLS_AWAY;
  }

  override initVehicle(): void {
    this.mode = "entering";
    this.showArrows(null);
    this.play("enter", 1);
    // The plane's own guns stay behind with it.
    forEachSpawner(this, (spawner) => spawner.stopSpawning());
  }

  getOut(): void {
    if (this.mode !== "driving" && this.mode !== "burning") return;
    this.mode = "leaving";
    this.play("leave", 1);
  }

  private letOut(dies: boolean): void {
    const exit = this.seat && { x: this.seat.worldX, y: this.seat.worldY };
    PlayerManager.current?.requestTransfer({ kind: "leave", source: this, exit, dies, respawns: false });
  }

  override onCollision(other: GameObject): boolean {
    const isPlayer = other instanceof Player && other === PlayerQuery.current?.getMainPlayer();
    if (!isPlayer || !this.isWaiting) return super.onCollision(other);
    if (!other.held.has(TX4Action.UP)) this.canBoard = true;
    else if (this.canBoard) this.takeIn(other);
    return false;
  }

  takeIn(player: Player): void {
    if (this.isWaiting && !player.isShielded() && !player.isDying())
      PlayerManager.current?.requestTransfer({ kind: "enter", source: player, ride: this });
  }

  // Driving.

  override update(): void {
    const { mode, held } = this;
    if (mode === "waiting") this.keepUp();
    else if (mode !== "bursting") {
      this.drive();
      if (held.has(TX4Action.DOWN) && held.has(TX4Action.JUMP)) this.getOut();
    }
    if (mode === "waiting" && !this.arrows) this.showArrows(GET_IN);
    if (mode === "driving") this.shoot();
    const skeleton = this.gameSkeleton?.skeleton;
    // Its figure looks to the left.
    if (skeleton) skeleton.flipX = this.facing === 1;
    this.animation?.updateFrame();
    this.look.hitFlash?.update();
    this.collision?.update();
    this.gun.update(mode === "driving" && held.has(TX4Action.SHOOT));
    this.updateTimers();
    if (!this.isWaiting) this.drones.follow();
    this.explosions.update();
  }

  /** Follows the point that fingers and keys lead, as quickly as it can. */
  private drive(): void {
    const { targetPoint, position, velocity, settings, timeScale, movement } = this;
    const { climb } = movement;
    movement.leadTarget();
    const { speedHorizontal, speedVertical } = settings;
    const x = Utility.clamp((targetPoint.x - position.x) * BRAKE, -speedHorizontal, speedHorizontal);
    const y = Utility.clamp((targetPoint.y - position.y) * BRAKE, -speedVertical, speedVertical);
    velocity.setXY(velocity.x + (x - velocity.x) * EASE, velocity.y + (y - velocity.y) * EASE);
    const dy = velocity.y * timeScale + climb;
    const isHeld = !this.move(velocity.x * timeScale, dy) && dy < 0;
    // The screen goes on without it.
    if (isHeld && position.y > CameraController.cameraRect.bottom - this.getFeetOffset()) this.getOut();
    if (this.mode === "driving") this.showDrive();
  }

  private isInElement(x: number, y: number): boolean {
    const { element } = this.ride;
    return !element || isAtSea(x, y) === (element === "sea");
  }

  /** A tank stays on the land and a submarine in the sea; along the shore it goes on. False when that holds it back. */
  private move(dx: number, dy: number): boolean {
    const { position, targetPoint } = this;
    const { x, y } = position;
    const isFree = !this.isInElement(x, y);
    if (isFree || this.isInElement(x + dx, y)) position.x += dx;
    else targetPoint.x = x;
    if (isFree || this.isInElement(position.x, y + dy)) {
      position.y += dy;
      return true;
    }
    targetPoint.y = y;
    return false;
  }

  private showDrive(): void {
    const { velocity, facing, ride } = this;
    if (this.isPlaying("hurt") || this.isPlaying("flip")) return;
    const isMoving = velocity.x * velocity.x + velocity.y * velocity.y > STANDING * STANDING;
    if (Math.abs(velocity.x) > TURNING && Math.sign(velocity.x) !== facing) this.play("flip", 1);
    else if (!this.isPlaying("shoot")) this.play(isMoving && ride.moves.forward ? "forward" : "stand", -1);
  }

  /** A finger holds both triggers at once. DOWN with JUMP lets the driver out. */
  private shoot(): void {
    const { held, mainGun, gun } = this;
    const isTriggerHeld =
      held.has(TX4Action.SHOOT) || (held.has(TX4Action.JUMP) && !held.has(TX4Action.DOWN));
    if (mainGun.update(isTriggerHeld, gun.angle) && !this.isPlaying("flip")) this.play("shoot", 1);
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
    this.getOutTimer.activate();
    this.tintTimer.activate();
    this.explosions.start();
    this.fireBurn.start();
    this.siren = SoundRegistry.playSound(flightSounds.rideSiren, true) ?? -1;
  }

  protected override updateTimers(): void {
    super.updateTimers();
    if (this.tintTimer.update(1)) this.tintColor.setColor(this.tintColor.g < 1 ? WHITE : RED);
    if (!this.getOutTimer.update(this.timeScale)) return;
    this.getOutTimer.deactivate();
    if (this.mode === "burning") this.burst();
  }

  private burst(): void {
    this.mode = "bursting";
    this.tintTimer.deactivate();
    this.tintColor.setColor(WHITE);
    this.fireBurn.stop();
    this.showArrows(null);
    this.play("destroyed", 1);
  }

  private stopSiren(): void {
    if (this.siren !== -1) SoundRegistry.stopSound(flightSounds.rideSiren, this.siren);
    this.siren = -1;
  }

  // What the figures tell.

  override animationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int === this.ride.turns) this.facing = -this.facing;
    if (int === RideEvent.GUN) this.gun.fire(this.settings.machineGunDamage);
    if (this.mode !== "bursting") return;
    if (int === RideEvent.SIREN_ENDS) this.stopSiren();
    if (int === RideEvent.RIDER_OUT && PlayerQuery.current?.getMainPlayer() === this)
      this.letOut(this.ride.takesRiderAlong);
    if (int !== DieExplosions.BIG_BLAST) return;
    this.explosions.bigBlast();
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
    if (this.mode === "driving") this.play("stand", -1);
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
    this.stopSiren();
    this.fireBurn.stop();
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
  }
}
