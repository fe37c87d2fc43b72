import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { cutInteger, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { DieExplosions, dieExplosionSettings } from "../effects/DieExplosions.ts";
import { flight, requestScreen } from "../flight/flight.ts";
import { silenceNews, tellLastNews, tellNews } from "../flight/flightNews.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { GameIds } from "../ids/GameIds.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { findPassenger } from "./findPassenger.ts";

const BOMB_SITE_TYPE = 350;
const {
  idle: IDLE,
  blink_loop: TICKING,
  blink: LAST_SECOND,
  destroyed: DESTROYED,
  bombDefused: DEFUSED,
} = GameIds.initBombSiteAnimIds();

const kind = new ConfigrationAttributes("Configs/GameObjects/BombSite.csv");

export const bombSiteSettings = new Settings({
  gravity: optional(float, 0.5),
  maxDownwardVelocity: optional(float, 15),
  /** How many times the bomb blinks before its last second. */
  blinkLoop: optional(cutInteger, 1),
  /**
   * Added to the message when this nest is saved or left behind, to say what the player may still lose. Without it, the
   * flight is lost if this nest is left behind.
   */
  outlook: optional(text, ""),
});

/** A player who comes down no further than this below the nest's top is lifted onto it, and sinks in a little. */
const STEP = 20;
const SINKS = 3;

/** Seconds between the end of a nest and the end of the flight, so that the player sees why it is lost. */
const FAREWELL = 1.6;

/** The texts of the clock, which lies over the bomb. */
const SECONDS = Array.from({ length: 60 }, (_, second) => String(second));
const CLOCK = { up: 30, scale: 1.5, few: 2, red: 70 } as const;

/** A nest with a bomb. The flight is lost if the bomb isn't defused in time. */
export class BombSite extends GameObject {
  private readonly physics = new GameObjectPhysics(this);
  private readonly explosions: DieExplosions;
  private readonly blinks: number;
  private readonly outlook: string;
  /** Seconds until the bomb goes off, or null while no bomb ticks. */
  private secondsLeft: number | null = null;
  /**
   * True if the player died while the bomb ticked. The bomb waits for his next plane, but the screen may leave it
   * behind.
   */
  private isExcused = false;
  private isLost = false;
  private readonly farewell = new Timer(FAREWELL);

  constructor(record: EntityMapInfo) {
    super(BOMB_SITE_TYPE, record);
    const settings = record.read(bombSiteSettings, kind.texts);
    const { gravity, maxDownwardVelocity, blinkLoop, outlook } = settings;
    this.physics.gravity = gravity;
    this.maxDownwardVelocity = maxDownwardVelocity;
    this.blinks = blinkLoop;
    this.outlook = outlook;
    const { bombSiteScale } = SharedAssets.figureScales;
    const figure = SharedAssets.getSkeleton("Images/GameObjects/BombSite", bombSiteScale);
    this.animation = figure && new SkeletonAnimation(this, figure);
    this.animation?.setAnimation(IDLE, true, -1);
    this.collision = new CollisionAABB(this);
    this.collision.setCollisionLayer("layerPowerUp");
    this.explosions = new DieExplosions(this, dieExplosionSettings.read(this.name, kind.texts));
  }

  override update(): void {
    this.physics.applyGravity();
    this.physics.snapToGround();
    this.collision?.update();
    if (this.farewell.update(1)) this.endFlight();
    const isAlone = this.isTicking && PlayerQuery.current?.getMainPlayer()?.isDying() === true;
    if (isAlone) this.isExcused = true;
    else this.goOn();
    // The player can't fly back to a nest that he has passed.
    if (this.isTicking && this.top > CameraController.cameraRect.bottom) this.stayBehind();
  }

  private goOn(): void {
    this.explosions.update();
    this.animation?.updateFrame();
    if (this.secondsLeft !== null) this.secondsLeft = Math.max(0, this.secondsLeft - 1 / STEPS_PER_SECOND);
  }

  private stayBehind(): void {
    if (this.isExcused) this.spare("This nest doesn't count!");
    else if (this.outlook) this.spare("Too late!");
    else this.burst();
  }

  /** Stops the bomb without harm. If the flight passes here again, the bomb starts from the beginning. */
  private spare(news: string): void {
    this.animation?.setAnimation(IDLE, true, -1);
    this.stopClock(news);
  }

  private stopClock(news: string): void {
    this.explosions.stop();
    this.secondsLeft = null;
    tellNews(`${news} ${this.outlook}`.trim());
  }

  get isTicking(): boolean {
    return this.secondsLeft !== null;
  }

  private getSeconds(animation: number): number {
    return this.gameSkeleton?.skeleton.data.findAnimationById(animation)?.duration ?? 0;
  }

  override onExternalEvent(code: number): void {
    // Too late: the nest has fallen apart, so the flight ends.
    if (this.farewell.active) return;
    if (code === ExternalEvent.BOMB_PLANTED && !this.isLost) {
      this.isExcused = false;
      this.explosions.stop();
      this.animation?.setAnimation(TICKING, true, this.blinks);
      this.secondsLeft = this.blinks * this.getSeconds(TICKING) + this.getSeconds(LAST_SECOND);
    }
    if (code !== ExternalEvent.BOMB_DEFUSED) return;
    if (this.isLost) this.takeBackLoss();
    this.animation?.setAnimation(DEFUSED, true, 1);
    if (this.secondsLeft === null) return;
    const saved = ++ScoreManager.nestsSaved;
    this.stopClock(saved === 1 ? "Nest saved!" : `${saved} nests saved!`);
    SoundRegistry.playSound(guiSound.bought);
  }

  static override readonly orders = {
    activate: flag((site, isOn) =>
      site.onExternalEvent(isOn ? ExternalEvent.BOMB_PLANTED : ExternalEvent.BOMB_DEFUSED),
    ),
  } satisfies Orders<BombSite>;

  override animationStateComplete(animation: number): void {
    if (animation === TICKING) {
      this.explosions.start();
      this.animation?.setAnimation(LAST_SECOND, true, 1);
    }
    if (animation === LAST_SECOND) this.burst();
    if (animation === DEFUSED) this.animation?.setAnimation(IDLE, true, -1);
    if (animation === DESTROYED) this.farewell.activate();
  }

  /** Loses the flight. From now on no other news is shown, and the player can't be shot down any more. */
  private burst(): void {
    this.isLost = true;
    this.secondsLeft = null;
    this.animation?.setAnimation(DESTROYED, true, 1);
    flight.lostBecause = "A nest was lost";
    tellLastNews("A nest is lost: the flight is over!");
  }

  private takeBackLoss(): void {
    this.isLost = false;
    this.secondsLeft = 0;
    for (const other of PolygonMap.currentMap?.gameObjects ?? [])
      if (other instanceof BombSite && other.isLost) return;
    flight.lostBecause = "";
    silenceNews();
  }

  /** A bomb that ticks goes on even if the screen leaves it behind. */
  override shouldUpdateObject(rect: Rect): boolean {
    return this.isLost || (this.isTicking && this.activated) || super.shouldUpdateObject(rect);
  }

  private endFlight(): void {
    this.farewell.deactivate();
    this.setRemove(true);
    PlayerQuery.current?.forceStateOfAll();
    requestScreen("gameOver");
  }

  override animationEvent(event: Readonly<AnimationEvent>): void {
    if (event.int === DieExplosions.BIG_BLAST) this.explosions.bigBlast(event.text);
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
    if (this.secondsLeft !== null) PolygonMap.currentMap?.addToCacheDrawList(this);
  }

  /** Draws the clock above all shots. */
  override paintFromCache(batch: Batch, camera: Point): void {
    if (this.secondsLeft !== null) this.paintClock(batch, camera, Math.ceil(this.secondsLeft));
  }

  private paintClock(batch: Batch, camera: Point, seconds: number): void {
    const font = GameGlobals.defaultFont;
    const text = SECONDS[seconds];
    if (!font || !text) return;
    const x = this.position.x - camera.x - (font.getDrawnWidth(text) * CLOCK.scale) / 2;
    const othersThanRed = seconds <= CLOCK.few ? CLOCK.red : 255;
    const y = this.position.y - camera.y - CLOCK.up;
    font.drawStringTinted(text, batch, x, y, 255, othersThanRed, othersThanRed, 255, CLOCK.scale);
  }

  override onCollision(other: GameObject): boolean {
    const top = this.collision?.getTop() ?? this.position.y;
    findPassenger(other)?.ground.standOn(top, SINKS, STEP);
    return false;
  }
}

MapEntityFactory.register({
  name: "BOMBSITE",
  settings: [bombSiteSettings],
  orders: BombSite.orders,
  create: (_map, description) => new BombSite(description),
});
