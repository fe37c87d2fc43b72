import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { flight } from "../flight/flight.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { Attraction } from "./Attraction.ts";
import { pickUpSounds } from "./pickUpSounds.ts";

const COIN_TYPE = 359;
const COIN = PlatformService.getAnimID("coin");
const QUICK = 3;
/** Enlarges the area that the player has to touch, in percent of the coin's size. */
const REACH = -1500;
const BURST = [30, 50] as const;
const FALL = 1.5;
/** How many steps lie between the sounds of two coins. Without a pause, a heap that is caught at once would rattle. */
const STEPS_BETWEEN_SOUNDS = 5;

/** How many coins are made with the level: enough for a boss and his army that fall at once. */
const POOL_SIZE = 130;

/** A coin in the air. It flies to a player who comes near. Once the level is won, all coins do. */
export class Coin extends GameObject {
  declare animation: SkeletonAnimation | null;
  private static readonly free: Coin[] = [];
  /** The step in which a coin last made a sound. */
  private static heardAt = 0;
  private readonly attraction = new Attraction(this);
  private isAttracted = false;

  constructor() {
    super(COIN_TYPE);
    const figure = SharedAssets.getSkeleton(
      "Images/GameObjects/PowerUp/",
      SharedAssets.figureScales.powerUpScale,
    );
    if (!figure) return;
    const animation = new SkeletonAnimation(this, figure);
    animation.gameSkeleton.setTimeScale(QUICK);
    this.animation = animation;
    this.collision = new CollisionAABB(this, REACH, REACH);
    this.collision.setCollisionLayer("onlyWithPlayer");
  }

  static fillPool(): void {
    Coin.emptyPool();
    for (let made = 0; made < POOL_SIZE; made++) Coin.free.push(new Coin());
  }

  static emptyPool(): void {
    for (const coin of Coin.free) coin._deallocateClass();
    Coin.free.length = 0;
  }

  static createCoin(x: number, y: number): Coin {
    const coin = Coin.free.pop() ?? new Coin();
    coin.drop(x, y);
    PolygonMap.currentMap?.addEntity(coin);
    return coin;
  }

  private drop(x: number, y: number): void {
    this.position.setXY(x, y);
    this.velocity.setXY(0, FALL);
    this.drawOrder = (PlayerQuery.current?.getMainPlayer()?.drawOrder ?? 0) + 5;
    this.isAttracted = false;
    this.attraction.restart();
    this.setRemove(false);
    this.animation?.begin(COIN, -1);
    this.spinByItself();
    // A coin is reused, so move its box away from where it was caught last time.
    this.collision?.update();
    this.updateObjectBounds();
  }

  /**
   * Starts the coin at a random moment of its turn. If all coins turned together, they would look like a heap of tins.
   */
  private spinByItself(): void {
    const turn = this.gameSkeleton?.skeleton.data.findAnimationById(COIN);
    if (turn) this.gameSkeleton?.setAnimationTime(PlatformService.getRandomFloat(0, turn.duration));
  }

  /** Drops the coins of a rich enemy. */
  static createCoinBurst({ x, y }: Point): void {
    const { getRandomInt, getRandomFloat } = PlatformService;
    for (let left = getRandomInt(...BURST); left > 0; left--) {
      const coin = Coin.createCoin(x + getRandomInt(-60, 60), y + getRandomInt(-50, 50));
      coin.velocity.setXY(getRandomFloat(-1, 1), getRandomFloat(FALL, FALL + 0.5));
    }
  }

  override update(): void {
    const { position, velocity, measures } = this;
    if ((this.isAttracted || flight.levelExitStarted) && this.attraction.update()) this.collect();
    position.x += velocity.x * measures.timeScale;
    position.y += velocity.y * measures.timeScale;
    flight.magnet?.pull(position);
    this.animation?.updateFrame();
    this.collision?.update();
  }

  private collect(): void {
    ScoreManager.pickUpCoin();
    this.ring();
    this.setRemove(true);
  }

  private ring(): void {
    if (this.updatedStep < Coin.heardAt + STEPS_BETWEEN_SOUNDS) return;
    Coin.heardAt = this.updatedStep;
    SoundRegistry.playSound(pickUpSounds.coin);
  }

  /** The screen has left the coin behind and never comes back, so remove it. */
  override onDeactivate(): void {
    super.onDeactivate();
    this.setRemove(true);
  }

  override onDestroy(): void {
    super.onDestroy();
    Coin.free.push(this);
  }

  override onCollision(other: GameObject): boolean {
    if (other === PlayerQuery.current?.getMainPlayer()) this.isAttracted = true;
    return false;
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }
}

registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && Coin.fillPool() });
registerStatics({ name: "Coin", phase: "level", _deallocateStatic: Coin.emptyPool });
