import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { cameraView } from "../camera/cameraView.ts";
import type { CollisionPoly } from "../collisions/CollisionPoly.ts";
import {
  COLLIDER_DEATH,
  COLLIDER_DONT_SPAWN,
  COLLIDER_HURT,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_SHOCK,
} from "../collisions/colliderRoles.ts";
import { Entity } from "../entity/Entity.ts";
import { type GameObject, TAKE_DAMAGE } from "../entity/GameObject.ts";
import { ObjectType } from "../entity/ObjectType.ts";
import { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { mapRects } from "../map/mapRects.ts";
import { PolygonMap } from "../map/PolygonMap.ts";
import { Utility } from "../Utility.ts";

const HARMFUL = COLLIDER_DEATH | COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION | COLLIDER_SHOCK;
/** Ground that is nearer to the upper edge of the screen leaves no room to stand. */
const HEADROOM = 200;

/** The place where a player comes back. */
interface SpawnPointInfo {
  readonly position: Point;
  /** The player has to stay with this object for a moment, because it may be on a moving truck. */
  readonly safePoint: GameObject | null;
}

/** A place on solid ground. It isn't free if a body has no room there or would be hurt. */
interface SpawnCandidate {
  readonly place: Point;
  readonly isFree: boolean;
}

/** Stands in as the source of damage that has no owner, because objects need to know who hurts them. */
class DamageSource extends Entity {
  override typeId = 959;
  override update(): void {}
  override paint(): void {}
}

/** Finds the place where a fallen player comes back. It is on the screen, on solid ground and out of danger. */
export class Respawner {
  /** The last safe point that the player reached. */
  static lastSafePoint: GameObject | null = null;
  /** If this is set, players come back only within this area instead of the whole screen. */
  static respawnArea: Rect | null = null;
  private static readonly damageSource = new DamageSource();

  /** Returns the place where the player comes back. Players who fly or swim stay where they are, if they can. */
  static getRespawnPosition(player: GameObject, floats: boolean): SpawnPointInfo {
    const { lastSafePoint, respawnArea } = Respawner;
    if (lastSafePoint?.areObjectBoundsInsideRect(mapRects.paint) && isPositionClear(lastSafePoint.position)) {
      return answer(lastSafePoint.position);
    }
    const here = respawnArea ? null : candidateAtPlayer(player, floats);
    if (here) return answer(here);
    const nearest = findNearest(Respawner.listCandidates(floats), player.position);
    if (nearest) return answer(nearest.place);
    if (lastSafePoint) {
      Respawner.damageBoss(lastSafePoint.position);
      const isOnTruck = lastSafePoint.parent.typeId === ObjectType.TRUCK;
      return answer(lastSafePoint.position, isOnTruck ? lastSafePoint : null);
    }
    const { rect } = cameraView;
    return answer(new Point(rect.getCenterX(), rect.getCenterY()));
  }

  /** Hurts a boss whose deadly ground covers the only good place. */
  private static damageBoss(place: Point): void {
    const obstacle = findObstacle(place);
    const boss = obstacle?.has(COLLIDER_DEATH) ? obstacle.ownerDecoration?.parent : null;
    if (!obstacle || boss?.typeId !== ObjectType.UNSTOPPABLE) return;
    Respawner.damageSource.damage = obstacle.damage;
    boss.onExternalEvent(TAKE_DAMAGE, Respawner.damageSource);
  }

  /** Returns all places on the visible ground. */
  static listCandidates(floats: boolean): SpawnCandidate[] {
    return [...scanColliders(Respawner.respawnArea ?? cameraView.rect, floats)];
  }

  /** Forgets the safe points. Called when a level or another part of it begins. */
  static _initStatic(): void {
    Respawner.lastSafePoint = null;
    Respawner.respawnArea = null;
  }
}

export function findNearest(
  candidates: readonly SpawnCandidate[],
  position: Readonly<Point>,
): SpawnCandidate | undefined {
  const free = candidates.filter(({ isFree }) => isFree);
  const distances = free.map(({ place }) => Utility.distanceSquaredBetweenPoints(place, position));
  return free[distances.indexOf(Math.min(...distances))];
}

function answer(position: Point, safePoint: GameObject | null = null): SpawnPointInfo {
  return { position: new Point(position), safePoint };
}

function getColliderAt(x: number, y: number): CollisionPoly | null {
  return PolygonMap.currentMap?.getColliderAt(x, y) ?? null;
}

/** Returns a collider that blocks a body above the point or would hurt it below, or null. */
function findObstacle({ x, y }: Point): CollisionPoly | null {
  const wall = getColliderAt(x, y - 75) ?? getColliderAt(x, y - 25);
  if (wall) return wall;
  const ground = getColliderAt(x, y + 10);
  return ground?.has(HARMFUL) ? ground : null;
}

const isPositionClear = (place: Point) => findObstacle(place) === null;

function candidateAtPlayer(player: GameObject, floats: boolean): Point | null {
  if (floats) return player.position;
  if (!Utility.entityOverlapsRect(player, mapRects.paint)) return null;
  const { x, y } = player.position;
  const feet = new Point(x, y + (player.collision?.getHeight() ?? 0) / 2 + 2);
  const ground = getColliderAt(feet.x, feet.y);
  if (!ground) return null;
  const isSolid = !ground.has(
    COLLIDER_DONT_SPAWN | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION | COLLIDER_SHOCK,
  );
  return isSolid && isPositionClear(feet) ? feet : null;
}

function* scanColliders(area: Rect, floats: boolean): Generator<SpawnCandidate> {
  const { top, bottom } = cameraView.rect;
  const colliders = new Set(PolygonMap.currentMap?.cameraCells.flatMap((cell) => cell.colliders));
  for (const collider of colliders) {
    if (collider.has(COLLIDER_DONT_SPAWN | HARMFUL) || !collider.overlapsRect(area)) continue;
    if (collider.top <= top + HEADROOM || collider.top >= bottom) continue;
    for (const x of chooseColumns(collider)) {
      const place = new Point(x, collider.top);
      if (!floats && isPositionClear(place) && !getColliderAt(x, place.y + 10))
        place.y = Utility.getClosestValue(collider.getYIntersections(x), place.y);
      yield { place, isFree: isPositionClear(place) };
    }
  }
}

/** Returns where to stand on the collider: the middle of its visible part, and two more places on long ground. */
function chooseColumns({ left, right, position }: CollisionPoly): number[] {
  const { rect } = cameraView;
  const width = rect.getWidth();
  const startsOutside = left < rect.left;
  const endsOutside = right > rect.right;
  if (startsOutside && endsOutside) {
    return [rect.getCenterX(), rect.left + width / 5, rect.right - width / 5];
  }
  if (endsOutside) return [(left + rect.right) / 2];
  if (startsOutside) return [(right + rect.left) / 2];
  return [position.x];
}

registerStatics({
  name: "Respawner",
  phase: "level",
  _initStatic: Respawner._initStatic,
  _deallocateStatic: Respawner._initStatic,
});
