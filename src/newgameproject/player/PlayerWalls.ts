import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { Collision } from "../../gamemanager/collisions/Collision.ts";
import type { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import {
  COLLIDER_BOSS_OR_FISH,
  COLLIDER_DEATH,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_IGNORE_TOP_AND_SIDE,
} from "../../gamemanager/collisions/colliderRoles.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import { findCollider, kindOf, type PlayerGround } from "./PlayerGround.ts";

/** The distance between two checks, because a finger may move a plane far in one step. No wall is thinner than this. */
const STRIDE = 40;
const OPEN =
  COLLIDER_IGNORE_TOP_AND_SIDE | COLLIDER_BOSS_OR_FISH | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION;

/** A thing carries a player who comes from at most this far below its top. He then sinks in by `SINKS`. */
const STEP = 15;
const SINKS = 6;
/** How fast a player slips out sideways, in units per step. */
const SLIP = 12;

/** The place of the player's front edge. */
const front = new Point();

/** Keeps the player out of solid colliders. Some walls hurt him, and some kill him. */
export class PlayerWalls {
  constructor(
    private readonly player: PlayerBody,
    private readonly ground: PlayerGround,
  ) {}

  /** Stops the target point at walls. The player can still glide along them. */
  holdTarget(): void {
    const { position, targetPoint, collision } = this.player;
    // The edge of the screen may have pushed the player into a wall. He then gets through it.
    if (!collision || findCollider(position)) return;
    if (targetPoint.x !== position.x) this.checkWall(collision, true);
    // Check this even in level flight, because rising ground lifts the player.
    this.checkWall(collision, false);
  }

  /** Checks the way sideways or the way along the screen's height. */
  private checkWall(body: Collision, isSideways: boolean): void {
    const { position, targetPoint } = this.player;
    const from = isSideways ? position.x : position.y;
    const way = isSideways ? targetPoint.x - from : targetPoint.y - from;
    const halfSize = (isSideways ? body.getWidth() : body.getHeight()) / 2;
    const side = Math.sign(way) || 1;
    front.setXY(targetPoint.x, position.y);
    let reached = 0;
    do {
      reached = Math.min(reached + STRIDE, Math.abs(way));
      const edge = from + side * (reached + halfSize);
      if (isSideways) front.x = edge;
      else front.y = edge;
      const wall = this.findWall(front);
      if (!wall) continue;
      const edges = isSideways ? wall.getXIntersections(front.y) : wall.getYIntersections(front.x);
      const end = Utility.getClosestValue(edges, from) - side * halfSize;
      if (isSideways) targetPoint.x = end;
      else targetPoint.y = end;
      return;
    } while (reached < Math.abs(way));
  }

  /** Returns the wall at this place, or null if it is open. The collider there can hurt the player in both cases. */
  private findWall(place: Point): CollisionPoly | null {
    const collider = findCollider(place);
    if (!collider) return null;
    if (collider.has(COLLIDER_DEATH)) this.player.die(null, kindOf(collider), false, true);
    else this.ground.feel(collider);
    return collider.has(OPEN) ? null : collider;
  }

  /**
   * Pushes the player out of a solid thing to its nearest side. On land, this is always sideways, because he mustn't
   * end up in the air or in the ground. In the air, a player caught between a thing and the lower edge of the screen
   * slips out sideways.
   */
  pushOutOf({ collision: body }: GameObject): void {
    const { player } = this;
    const isOnLand = PolygonMap.currentMap?.isOnLand;
    const own = player.collision;
    if (!body || !own || !player.isInCommand()) return;
    const { x, y } = player.position;
    const left = body.getLeft() - own.getRight();
    const right = body.getRight() - own.getLeft();
    const up = body.getTop() - own.getBottom();
    const down = body.getBottom() - own.getTop();
    const dx = -left < right ? left : right;
    const dy = -up < down ? up : down;
    if (isOnLand) player.velocity.x = 0;
    if (isOnLand || Math.abs(dx) < Math.abs(dy)) player.setPosition([x + dx, y]);
    else if (own.getBottom() + dy <= CameraController.cameraRect.bottom) player.setPosition([x, y + dy]);
    else player.setPosition([x + Utility.clamp(dx, -SLIP, SLIP), y]);
  }

  /**
   * Puts the player on top of a thing if he can climb it, and pushes him out of it otherwise. Only figures with a shape
   * to stand on can be climbed.
   */
  pushOutOrStandOn(other: GameObject): void {
    const { collision: body } = other;
    const canClimb = PolygonMap.currentMap?.isOnLand && body instanceof CollisionSkeleton;
    const edges = canClimb ? body.getVerticalExtent(this.player.position.x) : null;
    if (edges) this.ground.standOn(Math.min(...edges), SINKS, STEP);
    else this.pushOutOf(other);
  }
}
