/*
 * Keeps a board on the ground that a landing player can ride. A collision brings in the player: if
 * he isn't on board yet, it marks him so, and while the board carries, each collision tries to set
 * him on its top. Only when that succeeds is he stored as the rider, and from then on each update
 * copies his x. The ride ends when his isOnBoard flag is found to be false. The figure comes from
 * a shared function that also serves the board seen from above.
 */
import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { getShotFigure } from "../bullets/ShotLook.ts";
import type { Player } from "../player/Player.ts";
import { findPassenger } from "./findPassenger.ts";

export const HOVER_BOARD_TYPE = 310;
const FROM_THE_SIDE = PlatformService.getAnimID("hoverBoardSide");
/** Enlarges the figure, because a plane has to stand on it. Small things use the same figure. */
const SIZE = 1.4;

/** A board that lies on the land until the player comes down on it. Then it stays under him, wherever he flies. */
export class HoverBoard extends BoxObject {
  /**
   * Set later than carrying: the player must have come to stand on the board, not just touched it.
   */
  private rider: Player | null = null;
  /** True while the board carries a player. */
  private carrying = false;
  private readonly rideBone: Bone | null;
  private readonly physics = new GameObjectPhysics(this);

  constructor(record: EntityMapInfo) {
    super(HOVER_BOARD_TYPE, record);
    const { skeleton } = showBoard(this, FROM_THE_SIDE);
    this.rideBone = skeleton.findBone("enemyBullet");
    this.collision = new CollisionSkeletonAABB(skeleton, this);
    this.collision.setCollisionLayer("bulletIgnorePlatform");
  }

  override update(): void {
    const { rider } = this;
    // Only x is taken from the rider. This comes before gravity and the ground snap, so that the
    // board finds its height at the new place.
    if (this.carrying && rider) this.position.x = rider.position.x;
    if (rider && !rider.isOnBoard) this.letGo();
    this.physics.applyGravity();
    this.physics.snapToGround();
    this.animation?.updateFrame();
    this.collision?.update();
  }

  override onCollision(other: GameObject): boolean {
    const player = findPassenger(other);
    if (!player) return false;
    if (!player.isOnBoard) {
      player.isOnBoard = true;
      this.carrying = true;
      this.drawOrder = player.drawOrder - 1;
    }
    if (this.carrying) this.placeRider(player);
    return false;
  }

  private placeRider(player: Player): void {
    // Without the bone, the board's own position serves as the height to stand on.
    const top = this.rideBone?.worldY ?? this.position.y;
    if (player.ground.standOn(top)) this.rider = player;
  }

  private letGo(): void {
    this.carrying = false;
    this.rider = null;
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.gameSkeleton) GameSkeleton.drawSkeleton(batch, this.gameSkeleton.skeleton, camera);
  }
}

export function showBoard(board: GameObject, look: number): GameSkeleton {
  const animation = new SkeletonAnimation(board, getShotFigure("playerBullets"));
  animation.begin(look, -1);
  // The board's own scale multiplies the enlargement: with a scaleX of 0.5, the bone gets 1.4 *
  // 0.5 = 0.7.
  animation.rootBone?.setScale(SIZE * board.scaleX, SIZE * board.scaleY);
  board.animation = animation;
  return animation.gameSkeleton;
}
