import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import {
  COLLIDER_DEATH,
  COLLIDER_HURT,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_IGNORE_ENEMY,
} from "../../gamemanager/collisions/colliderRoles.ts";
import { createParachute } from "../../gamemanager/entity/drops.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Enemy } from "./Enemy.ts";
import type { EnemySettings } from "./enemySettings.ts";

const LET_GO = PlatformService.getAnimID("Manual");
const FATAL = 9999;
const FATAL_SIDE = 999;
/** In degrees. Toys can't stand on steeper ground. */
const STEEPEST = 70;
const VERTICAL = 90;

/** Brings an enemy into the level: from the side, on a parachute, or with a leap that ends on the ground. */
export class EnemyArrival extends Part {
  private readonly physics: GameObjectPhysics;
  private isLeaping = false;
  private isPlaced = false;

  constructor(
    private readonly enemy: Enemy,
    private readonly settings: EnemySettings,
  ) {
    super();
    this.physics = new GameObjectPhysics(enemy, (ground) => this.carries(ground));
    this.physics.gravity = settings.gravity;
    // Otherwise, a leaping enemy would jump to a wall that it hasn't reached yet.
    this.physics.sight = 0.5;
  }

  private carries(ground: CollisionPoly): boolean {
    if (ground.has(COLLIDER_HURT_NO_COLLISION)) return false;
    const { x, y } = this.enemy.position;
    const heights = ground.getYIntersectionsWithSlopes(x);
    const slope = Math.abs(heights[Utility.getClosestEvenIndex(heights, y) + 1] ?? 0);
    return slope <= STEEPEST || slope === VERTICAL;
  }

  /** Starts the arrival, once the enemy is near enough to the camera. */
  begin(): void {
    const { enemy, settings } = this;
    if (this.isPlaced) return;
    this.isPlaced = true;
    if (enemy.wave === null && settings.spawnWithParachute) createParachute(enemy);
    this.placeBesideScreen();
    if (settings.entryState !== "jump" && settings.entryState !== "roll") return;
    this.isLeaping = true;
    enemy.grounded = false;
    enemy.facePlayer();
    enemy.velocity.setXY(settings.jumpSpeed, -settings.jumpHeight);
  }

  private placeBesideScreen(): void {
    const { enemy, settings } = this;
    const { left, right } = CameraController.cameraRect;
    const width = enemy.animation?.getWidth() ?? 0;
    const isFree = enemy.wave === null && !this.isHanging() && !settings.spawnWithParachute;
    const isLeft = enemy.position.x < (left + right) / 2;
    if (settings.spawnLeft) enemy.position.x = left - width;
    else if (settings.spawnRight) enemy.position.x = right + width;
    else if (settings.isRandomSpawn && isFree && PlatformService.getRandomInt(0, 2) === 1)
      enemy.position.x = isLeft ? right + width : left - width;
  }

  private isHanging(): boolean {
    return this.enemy.parent.typeId === ObjectType.PARACHUTE;
  }

  /** Updates the arrival for one step. Returns false once it is over. */
  update(): boolean {
    if (this.isHanging()) this.hang();
    else if (this.isLeaping) this.leap();
    else return false;
    return true;
  }

  private hang(): void {
    const { enemy, physics } = this;
    if (enemy.hp > 0) {
      enemy.facePlayer();
      enemy.followPath();
    }
    // An enemy that has landed on a lorry already stands, so the ground below the lorry doesn't matter.
    if (!enemy.grounded) this.touch(physics.snapToGroundWithSlope(COLLIDER_IGNORE_ENEMY));
    const parachute = enemy.parent;
    if (!enemy.grounded && !parachute.grounded) return;
    parachute.grounded = true;
    parachute.animation?.setAnimation(LET_GO, true, 1);
    parachute.releaseAllChildren();
  }

  private leap(): void {
    const { enemy, physics } = this;
    const { velocity, position, timeScale } = enemy;
    this.runInto(physics.findAhead(COLLIDER_IGNORE_ENEMY));
    physics.checkWallAhead(COLLIDER_IGNORE_ENEMY | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION);
    if (physics.isWayFree) position.x += enemy.moveDirection * velocity.x * timeScale;
    else enemy.turnRound();
    // The enemy comes down on a slope instead of bouncing off it.
    if (physics.isSlopeAhead) velocity.x = 0;
    physics.applyGravity();
    if (velocity.y > 0) this.touch(physics.snapToGround());
    this.isLeaping = !enemy.grounded;
    if (!this.isLeaping) velocity.setZero();
  }

  private runInto(wall: CollisionPoly | null): void {
    if (wall?.has(COLLIDER_DEATH)) this.enemy.takeDamage(null, FATAL_SIDE);
    else if (wall?.has(COLLIDER_HURT_NO_COLLISION)) this.enemy.takeDamage(null, wall.damage);
  }

  /** Hurts the enemy if it touches ground that is deadly or hurts. */
  private touch(ground: CollisionPoly | null): void {
    const { enemy } = this;
    if (!ground) return;
    if (ground.has(COLLIDER_DEATH)) enemy.takeDamage(null, FATAL);
    else if (ground.has(COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION)) enemy.takeDamage(null, ground.damage);
    if (ground.has(COLLIDER_HURT_NO_COLLISION)) enemy.grounded = false;
    if (ground.ownerDecoration && enemy.grounded) ground.ownerDecoration.addChild(enemy);
  }
}
