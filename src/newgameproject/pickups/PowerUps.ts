/*
 * Runs the medals that give the plane another gun, and the boxes that such medals jump out of.
 * Both are one class: a non-empty `powerUpList` makes the object a box. Unless the camera is
 * overridden, an update moves the object, by falling or by bouncing inside the screen, and then
 * acts on `isCollected`, which `onCollision` sets when the player touches it. A touched box spawns
 * one medal at its own place and is removed. A touched medal hands over its gun once
 * `attraction.update()` returns true.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { COLLIDER_DEATH, COLLIDER_IGNORE_POWER_UPS } from "../../gamemanager/collisions/colliderRoles.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { bool, float, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { SimpleObject } from "../mapobjects/SimpleObject.ts";
import { isPlayer } from "../player/isPlayer.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { PlayerGunPatterns } from "../spawners/PlayerGunPatterns.ts";
import { tellWave } from "../waves/tellWave.ts";
import { Attraction } from "./Attraction.ts";
import { pickUpSounds } from "./pickUpSounds.ts";

const POWER_UP_TYPE = 112;
/**
 * Enlarges the area that the player has to touch, in percent of the medal's size, so that he can catch it as he flies
 * past.
 */
const REACH = -2000;
/** How far from the edges of the screen a medal bounces, as a part of the screen's size. */
const MARGIN = 0.05;
/** How long a medal shows each gun: long enough to recognise it and get there. */
const SECONDS_PER_GUN = 1.5;
const TAKEN = VFXData.getVFX("powerupTaken", EffectKind.SKELETON_ADDITIVE);

const kind = new ConfigrationAttributes("Configs/GameObjects/powerUps.csv");

/**
 * `jumpHeight` is the upward speed at the start of a jump, not a distance, and `jumpSpeed` is the
 * sideways speed until the medal lands. `flySpeed` counts only with `moveInScreen`, for both
 * directions alike.
 */
export const powerUpSettings = new Settings({
  HP: optional(float, 0.5),
  gravity: optional(float, 0.3),
  maxDownwardVelocity: optional(float, 2),
  flySpeed: optional(float, 5),
  removeOnTimer: optional(bool, true),
  removeTimer: optional(float, 60),
  dieBlinkTime: optional(float, 2),
  jumpHeight: optional(float, 12),
  jumpSpeed: optional(float, 2.5),
  moveInScreen: optional(bool, false),
  /** The medal shows one gun after the other. The player gets the one that he catches. */
  isRandom: optional(bool, false),
  /** Makes the medal a box that breaks at a touch. One thing of this list jumps out. */
  powerUpList: optional(joined(",", text), []),
  // These replace `gravity`, `maxDownwardVelocity` and `HP` for boxes.
  adGravity: optional(float, 0.3),
  adMaxDownwardVelocity: optional(float, 15),
  HPAdPowerUp: optional(float, 20),
});

/** A medal that gives the plane another gun. */
export class PowerUps extends GameObject {
  /**
   * `declare` only narrows the type of the inherited field. It creates no field of its own that
   * could overwrite the inherited value.
   */
  declare animation: SkeletonAnimation | null;
  private readonly settings: ReturnType<typeof powerUpSettings.read>;
  /** The name of the gun that the player gets. */
  private pattern = PlayerGunPatterns.drawName();
  /**
   * Activated only for `isRandom`; other medals keep the gun drawn at their creation.
   */
  private readonly changeTimer = new Timer(SECONDS_PER_GUN);
  private readonly attraction = new Attraction(this);
  private readonly physics = new GameObjectPhysics(this);
  private readonly removeTimer: Timer;
  /**
   * Starts when `removeTimer` has run out, so the two times add up: 60 and then 2 with the
   * defaults.
   */
  private readonly blinkTimer: Timer;
  /**
   * Nothing sets this back to false, so one touch is enough and needn't last while the medal is
   * being attracted.
   */
  private isCollected = false;
  /**
   * Set by `paint`. From then on, leaving the screen means the end of the medal.
   */
  private hasBeenSeen = false;

  /** With `jumps`, the medal comes out of a box and flies up first. */
  constructor(
    record: EntityMapInfo,
    private readonly jumps = false,
  ) {
    super(POWER_UP_TYPE, record);
    const settings = record.read(powerUpSettings, kind.texts);
    this.settings = settings;
    const isFull = settings.powerUpList.length > 0;
    this.resetHP(isFull ? settings.HPAdPowerUp : settings.HP);
    this.maxDownwardVelocity = isFull ? settings.adMaxDownwardVelocity : settings.maxDownwardVelocity;
    this.physics.gravity = isFull ? settings.adGravity : settings.gravity;
    this.removeTimer = new Timer(settings.removeTimer);
    this.blinkTimer = new Timer(settings.dieBlinkTime);
    if (settings.removeOnTimer) this.removeTimer.activate();
    if (settings.isRandom) this.changeTimer.activate();
    if (settings.moveInScreen) this.velocity.setXY(settings.flySpeed, settings.flySpeed);
    // The y axis points down, so a negative speed flies up. This comes after `moveInScreen`
    // because it replaces the vertical speed set there.
    if (jumps) this.velocity.y = -settings.jumpHeight;
    this.makeFigure();
  }

  /** Lets a medal fly out of a box that has broken. */
  static spawnPowerUp(content: string, { x, y, z }: Point): PowerUps {
    const record = new EntityMapInfo();
    // The content is used here only as the first part of the name, as in `present.42`. The gun is
    // drawn by the new object itself.
    record.name = `${content}.${PlatformService.getRandomInt(0, 100)}`;
    record.position.setXYZ(x, y, z);
    const powerUp = new PowerUps(record, true);
    if (PolygonMap.currentMap) MapEntityFactory.addEntityToMap(PolygonMap.currentMap, powerUp, record.name);
    return powerUp;
  }

  private makeFigure(): void {
    const { powerUpScale } = SharedAssets.figureScales;
    const figure = SharedAssets.getSkeleton("Images/GameObjects/PowerUp/", powerUpScale);
    // Without a skeleton there is neither an animation nor a collision box, so the player can't
    // touch the medal.
    if (!figure) return;
    this.animation = new SkeletonAnimation(this, figure);
    this.showGun();
    this.collision = new CollisionAABB(this, REACH, REACH);
    this.collision.setCollisionLayer("layerPowerUp");
  }

  private showGun(): void {
    // The animation is looked up by the gun's name, so the skeleton needs an animation named after
    // each gun that can be drawn.
    this.animation?.begin(PlatformService.getAnimID(this.pattern ?? ""), -1);
  }

  private changeGun(): void {
    this.pattern = PlayerGunPatterns.drawName();
    this.showGun();
  }

  override comeBack(): void {
    this.changeGun();
  }

  override update(): void {
    // While the camera is overridden, movement, timers and collecting all stand still, and `paint`
    // draws nothing. Only the animation goes on.
    if (!CameraController.cameraOverride) {
      // The gun stops changing at the touch. Otherwise it could change again while the medal is
      // attracted, and the player would get another one than he caught.
      if (!this.isCollected && this.changeTimer.update(this.timeScale)) this.changeGun();
      if (this.settings.moveInScreen) this.bounce();
      else this.fall();
      if (this.isCollected && this.settings.powerUpList.length > 0) this.open();
      else if (this.isCollected && this.attraction.update()) this.givePattern();
      // Comes after the movement, so that the collision box is updated for the new position.
      this.collision?.update();
    }
    this.animation?.updateFrame();
  }

  private fall(): void {
    const { physics, position, velocity, timeScale } = this;
    physics.applyGravity();
    // The ground isn't looked for while the medal rises. Otherwise one that jumps out of a box on
    // the ground could be snapped back at once.
    const ground =
      velocity.y >= 0 && physics.snapToGroundWithSlope(COLLIDER_IGNORE_POWER_UPS | COLLIDER_DEATH);
    if (ground) {
      if (this.parent.typeId === ObjectType.PARACHUTE) this.breakFromParent();
      // For a falling medal the time runs only on the ground, so a long fall doesn't shorten the
      // time to catch it.
      this.updateTimers();
      // Shifts the lying medal against the current `SimpleObject`'s initial speed. Without such an
      // object it stays where it is.
      position.x -= (SimpleObject.current?.initialSpeed.x ?? 0) * timeScale;
      return;
    }
    this.grounded = false;
    if (!this.jumps) return;
    position.x += this.settings.jumpSpeed * timeScale;
    // On the way up the medal ignores collisions, so the player who has just broken the box
    // doesn't catch it in the same moment.
    this.collision?.setCollisionLayer(velocity.y < 0 ? "ignoreCollisions" : "layerPowerUp");
  }

  private bounce(): void {
    const { position, velocity, timeScale } = this;
    const { cameraRect } = CameraController;
    this.updateTimers();
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
    const marginX = cameraRect.getWidth() * MARGIN;
    const marginY = cameraRect.getHeight() * MARGIN;
    // Sets the direction by `Math.abs` instead of flipping the sign, so a medal that is still
    // beyond the margin in the next step doesn't turn back outwards. On a screen of 1280 by 720,
    // the margins are 64 and 36.
    if (position.x > cameraRect.right - marginX) velocity.x = -Math.abs(velocity.x);
    if (position.x < cameraRect.left + marginX) velocity.x = Math.abs(velocity.x);
    if (position.y > cameraRect.bottom - marginY) velocity.y = -Math.abs(velocity.y);
    if (position.y < cameraRect.top + marginY) velocity.y = Math.abs(velocity.y);
    // The camera may have moved further than the medal, so the position is also forced back
    // between the margins.
    position.x = Math.min(Math.max(position.x, cameraRect.left + marginX), cameraRect.right - marginX);
    position.y = Math.min(Math.max(position.y, cameraRect.top + marginY), cameraRect.bottom - marginY);
  }

  /** The medal lies there for a while, then blinks and disappears. */
  private updateTimers(): void {
    if (this.removeTimer.update(this.timeScale)) {
      // Keeps the timer from running out again and restarting the blinking.
      this.removeTimer.deactivate();
      this.blinkTimer.activate();
    }
    if (this.blinkTimer.update(this.timeScale)) this.setRemove(true);
  }

  private open(): void {
    const { powerUpList } = this.settings;
    PowerUps.spawnPowerUp(powerUpList[PlatformService.getRandom(powerUpList.length)] ?? "", this.position);
    this.setRemove(true);
  }

  private givePattern(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    // Returns without removing the medal. It stays collected, and a later update can try again.
    if (!player || player.isDying()) return;
    SoundRegistry.playSound(pickUpSounds.powerUp);
    SoundRegistry.playSound(pickUpSounds.chime);
    // If no gun could be drawn, the sounds, the effect and the removal still happen, but the
    // player keeps his gun.
    if (this.pattern) PlayerGunPatterns.equip(player, this.pattern);
    VFXData.createVFX(TAKEN, player.position, { caller: player, moveWithEntity: true });
    this.setRemove(true);
  }

  override onExternalEvent(code: number, source: Entity): void {
    super.onExternalEvent(code, source);
    tellWave(this, code);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Sent on destruction, so the wave hears of it whether the medal was caught, timed out or left
    // behind.
    tellWave(this, ExternalEvent.GONE);
  }

  override onCollision(other: GameObject): boolean {
    // Only notes the touch; `update` acts on it. A medal already marked for removal can't be
    // caught any more.
    if (isPlayer(other) && other.isHittable() && !this.shouldRemove()) this.isCollected = true;
    return false;
  }

  /** A medal that has been seen is removed once it is off the screen, even if it came with a wave. */
  override shouldUpdateObject(rect: Rect): boolean {
    // Before it is first painted, the inherited rule decides, so a medal still waiting outside the
    // screen isn't dropped by this stricter one.
    return this.hasBeenSeen ? this.areObjectBoundsInsideRect(rect) : super.shouldUpdateObject(rect);
  }

  override canRest(): boolean {
    return !this.wave && !this.cinematicManager;
  }

  /** The player can't come back to a medal that he has flown past. */
  override onDeactivate(): void {
    super.onDeactivate();
    if (this.hasBeenSeen) this.setRemove(true);
  }

  override paint(batch: Batch, camera: Point): void {
    // Dark for five counts, then lit for five: a count of 23.7 gives 3 and is dark, 27.2 gives 7
    // and is lit.
    const isDark = this.blinkTimer.active && Math.trunc(this.blinkTimer.count) % 10 < 5;
    if (CameraController.cameraOverride || !this.gameSkeleton) return;
    // Comes after the check, so a medal hidden by a camera override doesn't count as seen. A dark
    // moment of the blinking does count.
    this.hasBeenSeen = true;
    if (!isDark) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }
}

// Runs when the module is loaded, so it has to be imported before a map with this name is read.
MapEntityFactory.register({
  name: "POWERUPVARIANT",
  settings: [powerUpSettings],
  create: (_map, description) => new PowerUps(description),
});

// Lets code that knows only `levelParts` create medals without importing this class.
levelParts.createPowerUp = (record) => new PowerUps(record);
