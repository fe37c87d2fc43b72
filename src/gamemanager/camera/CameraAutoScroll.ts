/*
 * Moves an invisible object over the map and makes the camera follow it instead of the player.
 * Scrolling begins when the start timer runs out, when a switch sends `activate`, or at once if
 * the map says so. From then on each step claims the camera's target and moves the object along
 * its path, or by its velocity if it has none. The end of the path hands the target back, while a
 * reset puts the object at its start and runs the timer again.
 */
import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { BoxObject } from "../entity/BoxObject.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { amount, looseFlag, type Orders } from "../entity/orders.ts";
import { GameManager } from "../GameManager.ts";
import type { Point } from "../geometry/Point.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { Timer } from "../Timer.ts";
import { CameraController } from "./CameraController.ts";

const AUTO_SCROLL_TYPE = 9996;

export const autoScrollSettings = new Settings({
  /** The speed along a path. Without a path, only the velocity counts. */
  speed: optional(float, 6),
  velocityX: optional(float, 1),
  velocityY: optional(float, 1),
  /** The camera's zoom from the start of the level. */
  scale: optional(float, null),
  /** Seconds from a start of the level until the camera begins to move. */
  timeInterval: optional(float, 3),
  isActive: optional(bool, false),
});

/** Takes the camera from the players and moves it on at a steady speed. */
export class CameraAutoScroll extends BoxObject {
  /**
   * While this is false, `update` leaves the camera's target alone, so the player or another
   * object can have it.
   */
  private isScrolling: boolean;
  /**
   * The place to which a reset returns. The orders `posX` and `posY` change only this, not where
   * the object is now.
   */
  private startX: number;
  private startY: number;
  private readonly startTimer: Timer;

  constructor(record: EntityMapInfo) {
    super(AUTO_SCROLL_TYPE, record);
    const { speed, velocityX, velocityY, scale, timeInterval, isActive } = record.read(autoScrollSettings);
    this.pathType = "once";
    this.speed = speed;
    this.velocity.setXY(velocityX, velocityY);
    this.startX = this.position.x;
    this.startY = this.position.y;
    this.startTimer = new Timer(timeInterval);
    this.isScrolling = isActive;
    // On a map without camera nodes, `CameraController` doesn't set the zoom while it follows a
    // target, so this one lasts. A camera node sets it anew from the width of its view.
    if (scale !== null) GameManager.camera.setScale(scale);
  }

  override update(): void {
    if (this.startTimer.update(1)) {
      // Without this, the timer could start the scrolling again after the path has ended.
      this.startTimer.deactivate();
      this.isScrolling = true;
    }
    if (!this.isScrolling) return;
    // Claimed anew in each step, so a target that a switch sets in between lasts only until the
    // next step.
    CameraController.setTarget(this);
    const { path, position, velocity } = this;
    if (path) path.moveFollower();
    else position.setXY(position.x + velocity.x, position.y + velocity.y);
  }

  /** Gives the camera back to the players. */
  override onPathEnd(): void {
    this.isScrolling = false;
    CameraController.resetTargetToPlayer();
  }

  /**
   * `activate` does nothing while the object scrolls, as a second start would throw it back to the
   * beginning. Switching it off doesn't stop it either.
   */
  static override readonly orders = {
    activate: looseFlag((scroll, isOn) => isOn && !scroll.isScrolling && scroll.startScroll()),
    posX: amount((scroll, x) => {
      scroll.startX = x;
    }),
    posY: amount((scroll, height) => {
      // Orders count height upwards, but y grows downwards: a `posY` of 200 gives a `startY` of
      // -200.
      scroll.startY = -height;
    }),
    velocityX: amount((scroll, speed) => {
      scroll.velocity.x = speed;
    }),
    velocityY: amount((scroll, speed) => {
      scroll.velocity.y = speed;
    }),
  } satisfies Orders<CameraAutoScroll>;

  /** Begins at the camera's current place. */
  private startScroll(): void {
    // Unlike a start by the timer, which goes on from the object's own place, this one takes over
    // what is on the screen, so that the view doesn't jump.
    const { cameraRect } = CameraController;
    this.isScrolling = true;
    this.position.setXY(cameraRect.getCenterX(), cameraRect.getCenterY());
    this.path?.startOnPath();
  }

  override resetGameObject(): void {
    // Cleared even if the map sets `isActive`: after a reset, only the timer or a switch starts
    // the scrolling.
    this.isScrolling = false;
    this.position.setXY(this.startX, this.startY);
    this.path?.startOnPath();
    this.startTimer.activate();
    // The camera already looks at the start while the timer runs.
    CameraController.setTarget(this);
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    this.paintDebugText(batch, `autoScroll: ${this.isScrolling}`, 0, camera);
    Bitmap.fillRectF(batch, this.position.x - camera.x, this.position.y - camera.y, 5, 5, 0, 0, 255, 255);
    this.path?.paintDebug(batch, camera);
  }
}

/** Moves scrolling cameras to the place at which a player came back, so that they go on from there. */
export function scrollOnFrom(entities: Iterable<Entity>, x: number, y: number): void {
  for (const entity of entities) {
    if (!(entity instanceof CameraAutoScroll)) continue;
    const { position, velocity } = entity;
    // An axis without velocity keeps its value. With a velocity of (3, 0), an object at (500, 360)
    // and a player who is back at (2000, 700), the object goes to (2000, 360).
    entity.setPosition([velocity.x === 0 ? position.x : x, velocity.y === 0 ? position.y : y]);
  }
}

MapEntityFactory.register({
  name: "CAMERAAUTOSCROLL",
  settings: [autoScrollSettings],
  orders: CameraAutoScroll.orders,
  create: (_map, description) => new CameraAutoScroll(description),
});
