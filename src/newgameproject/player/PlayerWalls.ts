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

/** A finger may lead a plane far in one step: no wall is thinner than this. */
const STRIDE = 40;
const OPEN =
  COLLIDER_IGNORE_TOP_AND_SIDE | COLLIDER_BOSS_OR_FISH | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION;

/** Who comes from no further below the top of a thing is carried by it, and sinks in so far. */
const STEP = 15;
const SINKS = 6;
/** Units in a step for who slips out. */
const SLIP = 12;

/** Where the player's front would be. */
const front = new Point();

/** Keeps a player out of what is solid. Some walls hurt, and some are his end. */
export class PlayerWalls {
  constructor(
    private readonly player: PlayerBody,
    private readonly ground: PlayerGround,
  ) {}

  /** His way to the target point ends where a wall begins; along it he glides on. */
  holdTarget(): void {
    const { position, targetPoint, collision } = this.player;
    // Who was squeezed into a wall by the edge of the screen gets through.
    if (!collision || findCollider(position)) return;
    if (targetPoint.x !== position.x) this.checkWall(collision, true);
    // Always: rising ground lifts who flies level.
    this.checkWall(collision, false);
  }

  /** Sideways or along the screen's height. */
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

  /** Who comes to a place feels what lies there, whether it holds him or not. */
  private findWall(place: Point): CollisionPoly | null {
    const collider = findCollider(place);
    if (!collider) return null;
    if (collider.has(COLLIDER_DEATH)) this.player.die(null, kindOf(collider), false, true);
    else this.ground.feel(collider);
    return collider.has(OPEN) ? null : collider;
  }

  /**
   * To the nearest side of somebody solid. On land nobody is pushed up into the air or down into the ground. In the air
   * things come from above: who is caught between one and the edge of the screen slips out sideways.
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

  /** The same for a thing that he can also climb, if its figure has a shape to stand on. */
  pushOutOrStandOn(other: GameObject): void {
    const { collision: body } = other;
    const canClimb = PolygonMap.currentMap?.isOnLand && body instanceof CollisionSkeleton;
    const edges = canClimb ? body.getVerticalExtent(this.player.position.x) : null;
    if (edges) this.ground.standOn(Math.min(...edges), SINKS, STEP);
    else this.pushOutOf(other);
  }
}
