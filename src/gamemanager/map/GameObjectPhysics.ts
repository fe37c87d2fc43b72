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

/** How far below its feet an object still finds ground to step on. */
const STEP_DOWN = 60;
/** Each step, an object turns by this part of the angle to the slope of the ground. */
const TURN = 0.4;
/** The steepest slope that an object can walk up, in degrees. */
const STEEPEST = 60;

/** Lets an object fall, and walk on the ground between the walls of the map. */
export class GameObjectPhysics extends Part {
  gravity = 0;
  /** True if no wall is in the way and the ground goes on. */
  isWayFree = true;
  /** True if the wall in the way is a slope that the object could walk up. */
  isSlopeAhead = false;
  /** How far ahead the object looks for walls, in multiples of its width. */
  sight = 1;
  groundCollider: CollisionPoly | null = null;
  private wallCollider: CollisionPoly | null = null;

  constructor(
    private readonly object: GameObject,
    /** True if the object can stand on this ground. */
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

  /** Puts the object on the ground under its feet, if there is any. */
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

  /** Does the same as `snapToGround`, and tilts the object with the ground. */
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

  /** Looks for a wall ahead and sets `isWayFree`. A wall that is too steep to walk up stops the object. */
  checkWallAhead(ignoreMask = COLLIDER_IGNORE_ENEMY | COLLIDER_DEATH): void {
    const { object } = this;
    const { position, velocity, facing } = object;
    const width = object.collision?.getWidth() ?? 0;
    const wall = this.findAhead(ignoreMask);
    this.isSlopeAhead = false;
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
    this.isSlopeAhead = rise < 0 && rise > -STEEPEST;
    if (!this.isSlopeAhead) position.x = (edges[nearest] ?? position.x) - (facing * width) / 2;
  }

  /** Finds the collider that lies one step and the object's `sight` ahead. */
  findAhead(ignoreMask: number): CollisionPoly | null {
    const { position, velocity, facing, collision, timeScale } = this.object;
    const x = position.x + ((collision?.getWidth() ?? 0) * this.sight + velocity.x * timeScale) * facing;
    return this.findCollider(x, position.y, ignoreMask, this.wallCollider);
  }

  /** True if the ground goes on in front of the object. */
  canMoveOn(): boolean {
    const { position, facing, collision } = this.object;
    const x = position.x + (facing * (collision?.getWidth() ?? 0)) / 2;
    const feet = position.y + this.getHeight() / 2;
    return (
      this.findCollider(x, feet, COLLIDER_IGNORE_ENEMY, this.groundCollider) !== null ||
      this.findCollider(x, feet + STEP_DOWN, COLLIDER_IGNORE_ENEMY, null) !== null
    );
  }

  /**
   * Finds the ground under the object. The search begins a little below the feet, because they may be just above the
   * collider.
   */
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
