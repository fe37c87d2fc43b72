import type { Collision } from "../../gamemanager/collisions/Collision.ts";
import type { CollisionPoly } from "../../gamemanager/collisions/CollisionPoly.ts";
import {
  COLLIDER_DEATH,
  COLLIDER_IGNORE_BULLETS,
  COLLIDER_IGNORE_ENEMY_BULLETS,
  COLLIDER_IGNORE_PLAYER_BULLETS,
  COLLIDER_IGNORE_RISING_BULLETS,
} from "../../gamemanager/collisions/colliderRoles.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Bullet } from "./Bullet.ts";
import { Side } from "./Side.ts";

const from = new Point();
const nose = new Point();
const edgeStart = new Point();
const edgeEnd = new Point();
const hit = new Point();

/** The tip of the shot at the end of this step. */
function findNose(shot: Bullet): void {
  const { position, velocity, collision } = shot;
  const x = position.x + velocity.x;
  const y = position.y + velocity.y;
  const length = Math.hypot(x - shot.previousX, y - shot.previousY) || 1;
  nose.setXY(
    x + ((collision?.getWidth() ?? 0) / 2) * ((x - shot.previousX) / length),
    y + ((collision?.getHeight() ?? 0) / 2) * ((y - shot.previousY) / length),
  );
}

/** Shots against the ground and the walls of a level. */
export const bulletTerrain = {
  findHit(shot: Bullet): CollisionPoly | null {
    findNose(shot);
    const ignored = shot.side === Side.ENEMY ? COLLIDER_IGNORE_ENEMY_BULLETS : COLLIDER_IGNORE_PLAYER_BULLETS;
    const collider = PolygonMap.currentMap?.getColliderAt(nose.x, nose.y, COLLIDER_DEATH | ignored) ?? null;
    if (!collider || collider.has(COLLIDER_IGNORE_BULLETS)) return null;
    return collider.has(COLLIDER_IGNORE_RISING_BULLETS) && shot.isRising() ? null : collider;
  },

  /** The shot ends where it meets the outline, and its effect leans with that. */
  moveToEdge(shot: Bullet, body: Collision): void {
    findNose(shot);
    from.setXY(shot.previousX, shot.previousY);
    if (!body.intersectsLine(from, nose, edgeStart, edgeEnd, hit)) return;
    shot.position.setXY(hit.x, hit.y);
    shot.impact.setSurface(from, edgeStart, edgeEnd);
  },
};
