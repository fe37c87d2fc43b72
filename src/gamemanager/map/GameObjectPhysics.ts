import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import {
  COLLIDER_DEATH,
  COLLIDER_IGNORE_BULLETS,
  COLLIDER_IGNORE_ENEMY,
} from "../collisions/colliderRoles.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import { Part } from "../entity/Part.ts";
import { Utility } from "../Utility.ts";
import { PolygonMap } from "./PolygonMap.ts";

/** How far ground may fall away under a foot that still steps on it. */
const STEP_DOWN = 60;
/** Part of the way to the slope of the ground that an object turns in each step. */
const TURN = 0.4;
/** A slope up to this angle can be walked up. */
const STEEPEST = 60;

/** Lets an object fall and walk on the ground and the walls of the map. */
export class GameObjectPhysics extends Part {
  gravity = 0;
  /** Whether there is no wall in the way, and ground to go on. */
  isWayFree = true;
  groundCollider: CollisionPoly | null = null;
  private wallCollider: CollisionPoly | null = null;

  constructor(
    private readonly object: GameObject,
    /** Whether it can stand there. */
    private readonly carries: (ground: CollisionPoly) => boolean = () => true,
  ) {
    super();
  }

  applyGravity(): void {
    const { object } = this;
    const { velocity, timeScale } = object;
    if (object.grounded || object.parent.typeId === ObjectType.PARACHUTE) return;
    velocity.y = Math.min(velocity.y + this.gravity * timeScale, object.maxDownwardVelocity);
    object.position.y += velocity.y * timeScale;
  }

  /** Stands the object on the ground under its feet, if there is any. */
  snapToGround(ignoreMask = COLLIDER_IGNORE_ENEMY): CollisionPoly | null {
    const { object } = this;
    const { position } = object;
    const half = this.getHeight() / 2;
    const feet = position.y + half;
    const ground = this.findGround(ignoreMask);
    if (ground && !this.carries(ground)) return ground;
    object.grounded = ground !== null;
    if (!ground) return null;
    position.y = Math.ceil(Utility.getClosestValue(ground.getYIntersections(position.x), feet) - half);
    this.groundCollider = ground;
    return ground;
  }

  /** The same for an object that leans with the ground. */
  snapToGroundWithSlope(ignoreMask: number): CollisionPoly | null {
    const { object } = this;
    const { position } = object;
    const half = this.getHeight() / 2;
    const ground = this.findGround(ignoreMask);
    if (ground && !this.carries(ground)) return ground;
    object.grounded = ground !== null;
    if (!ground) return null;
    this.groundCollider = ground;
    const heights = ground.getYIntersectionsWithSlopes(position.x);
    const nearest = Utility.getClosestEvenIndex(heights, position.y);
    const slope = heights[nearest + 1] ?? 0;
    const goal = slope === 90 ? 0 : -object.facing * slope;
    object.rotation += TURN * Utility.angleDifference(object.rotation, goal);
    position.y = Math.ceil((heights[nearest] ?? position.y) - half);
    return ground;
  }

  /** Looks at what lies in the way and finds out whether it is free. A wall that is no ramp stops the object. */
  checkWallAhead(ignoreMask = COLLIDER_IGNORE_ENEMY | COLLIDER_DEATH): void {
    const { object } = this;
    const { position, velocity, facing } = object;
    const width = object.collision?.getWidth() ?? 0;
    const wall = this.findAhead(ignoreMask);
    if (!wall) {
      this.isWayFree = !object.grounded || object.hp <= 0 || this.canMoveOn();
      return;
    }
    this.wallCollider = wall;
    this.isWayFree = object.bullet !== null && wall.has(COLLIDER_IGNORE_BULLETS);
    if (this.isWayFree) return;
    const edges = wall.getXIntersectionsWithSlopes(position.y);
    const nearest = Utility.getClosestEvenIndex(edges, position.x + facing * (width / 2 + velocity.x));
    const rise = (edges[nearest + 1] ?? 0) * facing;
    const isRamp = rise < 0 && rise > -STEEPEST;
    if (!isRamp) position.x = (edges[nearest] ?? position.x) - (facing * width) / 2;
  }

  /** What is there one step and a width further on. */
  findAhead(ignoreMask: number): CollisionPoly | null {
    const { position, velocity, facing, collision, timeScale } = this.object;
    const x = position.x + ((collision?.getWidth() ?? 0) + velocity.x * timeScale) * facing;
    return this.findCollider(x, position.y, ignoreMask, this.wallCollider);
  }

  /** Whether the ground goes on in front of the object. */
  canMoveOn(): boolean {
    const { position, facing, collision } = this.object;
    const x = position.x + (facing * (collision?.getWidth() ?? 0)) / 2;
    const feet = position.y + this.getHeight() / 2;
    return (
      this.findCollider(x, feet, COLLIDER_IGNORE_ENEMY, this.groundCollider) !== null ||
      this.findCollider(x, feet + STEP_DOWN, COLLIDER_IGNORE_ENEMY, null) !== null
    );
  }

  /** Who stands on an edge has his feet just above the collider. */
  private findGround(ignoreMask: number): CollisionPoly | null {
    const { x, y } = this.object.position;
    return this.findCollider(x, y + this.getHeight() / 2 + 1, ignoreMask, this.groundCollider);
  }

  private getHeight(): number {
    const { collision, top, bottom, scaleY } = this.object;
    return collision ? collision.getHeight() : (bottom - top) * scaleY;
  }

  private findCollider(x: number, y: number, mask: number, last: CollisionPoly | null): CollisionPoly | null {
    return PolygonMap.currentMap?.getColliderAtCached(x, y, mask, last) ?? null;
  }
}
