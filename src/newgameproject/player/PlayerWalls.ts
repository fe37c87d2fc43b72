import type { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import {
  COLLIDER_BOSS_OR_FISH,
  COLLIDER_DEATH,
  COLLIDER_HURT,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_IGNORE_PLAYER,
  COLLIDER_IGNORE_TOP_AND_SIDE,
  COLLIDER_SHOCK,
} from "../../gamemanager/collisions/colliderRoles.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { DamageKind } from "./DamageKind.ts";
import type { PlayerBody } from "./PlayerBody.ts";

/** A finger may lead a plane far in one step: no wall is thinner than this. */
const STRIDE = 40;
const OPEN =
  COLLIDER_IGNORE_TOP_AND_SIDE | COLLIDER_BOSS_OR_FISH | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION;

/** Keeps a player out of what is solid. Some walls hurt, and some are his end. */
export class PlayerWalls {
  constructor(private readonly player: PlayerBody) {}

  /** His way to the target point ends where a wall begins; along it he glides on. */
  holdTarget(): void {
    const { position, targetPoint, collision } = this.player;
    // Who was squeezed into a wall by the edge of the screen gets through.
    if (!collision || this.findCollider(position.x, position.y)) return;
    targetPoint.x = this.reach(position.x, targetPoint.x, collision.getWidth() / 2, position.y, true);
    targetPoint.y = this.reach(position.y, targetPoint.y, collision.getHeight() / 2, targetPoint.x, false);
  }

  /** How far he gets in one direction, sideways or along the screen's height; `line` is where he is on the other axis. */
  private reach(from: number, to: number, halfSize: number, line: number, isSideways: boolean): number {
    const side = Math.sign(to - from);
    const length = Math.abs(to - from);
    for (let way = 0; way < length; ) {
      way = Math.min(way + STRIDE, length);
      const front = from + side * (way + halfSize);
      const wall = isSideways ? this.findWall(front, line) : this.findWall(line, front);
      if (!wall) continue;
      const edges = isSideways ? wall.getXIntersections(line) : wall.getYIntersections(line);
      return Utility.getClosestValue(edges, from) - side * halfSize;
    }
    return to;
  }

  private findCollider(x: number, y: number): CollisionPoly | null {
    return PolygonMap.currentMap?.getColliderAt(x, y, COLLIDER_IGNORE_PLAYER) ?? null;
  }

  /** Who comes to a place feels what lies there, whether it holds him or not. */
  private findWall(x: number, y: number): CollisionPoly | null {
    const collider = this.findCollider(x, y);
    if (!collider) return null;
    const { player } = this;
    const kind = collider.has(COLLIDER_SHOCK) ? DamageKind.SHOCK : DamageKind.BLOW;
    if (collider.has(COLLIDER_DEATH)) player.die(null, kind, false, false);
    else if (collider.has(COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION))
      player.applyHit(null, collider.damage, kind);
    return collider.has(OPEN) ? null : collider;
  }

  /** To the nearest side of somebody solid. */
  pushOutOf({ collision: body }: GameObject): void {
    const { player } = this;
    const own = player.collision;
    if (!body || !own) return;
    const { x, y } = player.position;
    const left = body.getLeft() - own.getRight();
    const right = body.getRight() - own.getLeft();
    const up = body.getTop() - own.getBottom();
    const down = body.getBottom() - own.getTop();
    const dx = -left < right ? left : right;
    const dy = -up < down ? up : down;
    player.setPosition(Math.abs(dx) < Math.abs(dy) ? [x + dx, y] : [x, y + dy]);
  }
}
