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
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bullet } from "./Bullet.ts";
import { Side } from "./Side.ts";

/**
 * The distance between two checks on a shot's way. Otherwise the fastest shots would fly past a whole wall in one step.
 */
const STRIDE = 32;

const from = new Point();
const nose = new Point();
const ahead = new Point();
const edgeStart = new Point();
const edgeEnd = new Point();
const hit = new Point();

/** Sets `nose` to the tip of the shot at the end of its next step. */
function findNose({ position, velocity, collision }: Bullet): void {
  // `Math.hypot` allocates memory, `Math.sqrt` doesn't.
  const speed = Math.sqrt(velocity.x * velocity.x + velocity.y * velocity.y) || 1;
  nose.setXY(
    position.x + velocity.x + ((collision?.getWidth() ?? 0) / 2) * (velocity.x / speed),
    position.y + velocity.y + ((collision?.getHeight() ?? 0) / 2) * (velocity.y / speed),
  );
}

/** Returns the collider at `ahead` that stops the shot, or null. */
function findSolid(shot: Bullet, ignored: number): CollisionPoly | null {
  const { stoppedBy = 0 } = shot.kind.traits;
  const map = PolygonMap.currentMap;
  const collider =
    map?.getColliderUnder(ahead, COLLIDER_DEATH | ignored) ?? (stoppedBy ? findRole(stoppedBy) : null);
  if (!collider || collider.has(COLLIDER_IGNORE_BULLETS)) return null;
  return collider.has(COLLIDER_IGNORE_RISING_BULLETS) && shot.isRising() ? null : collider;
}

function findRole(role: number): CollisionPoly | null {
  const collider = PolygonMap.currentMap?.getColliderUnder(ahead, COLLIDER_DEATH) ?? null;
  return collider?.has(role) ? collider : null;
}

/** Collisions of shots with the ground and the walls of a level. */
export const bulletTerrain = {
  /** Returns the first collider on the shot's way to its next place, or null. */
  findHit(shot: Bullet): CollisionPoly | null {
    findNose(shot);
    const { x, y } = shot.position;
    const ignored = shot.side === Side.ENEMY ? COLLIDER_IGNORE_ENEMY_BULLETS : COLLIDER_IGNORE_PLAYER_BULLETS;
    const strides = Math.max(1, Math.ceil(Utility.distanceBetweenPoints(shot.position, nose) / STRIDE));
    for (let stride = 1; stride <= strides; stride++) {
      const part = stride / strides;
      ahead.setXY(x + (nose.x - x) * part, y + (nose.y - y) * part);
      const collider = findSolid(shot, ignored);
      if (collider) return collider;
    }
    return null;
  },

  /** Returns the collider with this role just ahead of the shot, for kinds that ignore all others. */
  findSpecial({ position, velocity }: Bullet, role: number): CollisionPoly | null {
    ahead.setXY(position.x + velocity.x, position.y + velocity.y);
    const collider = findRole(role);
    return collider?.has(COLLIDER_IGNORE_BULLETS) ? null : collider;
  },

  /** Moves the shot to the point where it met the outline, and turns its effect to match the surface. */
  resetPositionAndAngleAccToEdge(shot: Bullet, body: Collision): void {
    findNose(shot);
    from.setXY(shot.previous.x, shot.previous.y);
    hit.setPoint(nose);
    if (!body.intersectsLine(from, nose, edgeStart, edgeEnd, hit)) return;
    shot.position.setXY(hit.x, hit.y);
    shot.impact.setSurface(from, edgeStart, edgeEnd);
  },
};
