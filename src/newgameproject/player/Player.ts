import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import type { ControllerListener } from "../../gamemanager/KeyboardController.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const PLAYER_TYPE = 100;
/** How far a held direction carries the plane in one step. */
const KEY_SPEED = 12;
/** Part of the plane's size that may hang over the edge of the screen. */
const EDGE = 2.5;

const IDLE = PlatformService.getAnimID("idle");

/** The toy plane: it is where its target point is, in the same step. */
export class Player extends GameObject implements ControllerListener {
  playerId = 1;
  /** Fingers and keys move this point, and the plane with it. */
  readonly targetPoint = new Point();
  clampToCameraX = true;
  clampToCameraY = true;
  private readonly held = new Set<TX4Action>();

  constructor(record: EntityMapInfo) {
    super(PLAYER_TYPE, record);
    const resources = SharedAssets.loadPlayerAirSkeleton();
    if (!resources) return;
    const animation = new SkeletonAnimation(this, resources);
    this.animation = animation;
    this.collision = new CollisionSkeletonAABB(animation.gameSkeleton.skeleton, this);
    this.initialize();
  }

  override initialize(): void {
    this.targetPoint.setPoint(this.position);
    this.animation?.setAnimation(IDLE, true, -1);
  }

  override update(): void {
    const { held, targetPoint } = this;
    const right = Number(held.has(TX4Action.RIGHT)) - Number(held.has(TX4Action.LEFT));
    const down = Number(held.has(TX4Action.DOWN)) - Number(held.has(TX4Action.UP));
    targetPoint.x += right * KEY_SPEED;
    targetPoint.y += down * KEY_SPEED;
    this.keepOnScreen();
    this.position.setXY(targetPoint.x, targetPoint.y);
    this.animation?.updateFrame();
    this.collision?.update();
  }

  private keepOnScreen(): void {
    const { cameraRect } = CameraController;
    const { targetPoint, animation } = this;
    if (!animation || CameraController.cameraOverride) return;
    const marginX = animation.getWidth() / EDGE;
    const marginY = animation.getHeight() / EDGE;
    if (this.clampToCameraX)
      targetPoint.x = Utility.clamp(cameraRect.left + marginX, cameraRect.right - marginX, targetPoint.x);
    if (this.clampToCameraY)
      targetPoint.y = Utility.clamp(cameraRect.top + marginY, cameraRect.bottom - marginY, targetPoint.y);
  }

  override paint(batch: Batch, camera: Point): void {
    const { gameSkeleton } = this;
    if (gameSkeleton) GameSkeleton.drawSkeleton(batch, gameSkeleton.skeleton, camera);
  }

  actionPressed(action: TX4Action): void {
    this.held.add(action);
  }

  actionReleased(action: TX4Action): void {
    this.held.delete(action);
  }

  releaseAllActions(): void {
    this.held.clear();
  }

  override shouldUpdateObject(): boolean {
    return true;
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }

  override onCollision(): boolean {
    return false;
  }
  override resetGameObject(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}
