import { Clock } from "../../platform/loop/Clock.ts";
import type { GameObject } from "../entity/GameObject.ts";
import type { CollisionArea, Projectiles } from "./CollisionArea.ts";
import { CollisionLayers } from "./CollisionLayers.ts";
import { PairSet } from "./PairSet.ts";

/** Finds objects that touch each other, and calls `onCollision` on both if their layers collide. */
export class CollisionManager {
  /** The level whose objects `update` tests against each other. */
  static area: CollisionArea | null = null;
  /** Counts of the last `update`, for the developers' performance display. */
  static readonly statistics = {
    collisionCount: 0,
    collisionQueries: 0,
    bulletEliminations: 0,
    bulletSuccess: 0,
    enemiesInScreen: 0,
    collisionTime: 0,
  };
  /** Set by developers' tools that want to hear of each two objects that touch. */
  static watchContact: ((a: GameObject, b: GameObject) => void) | null = null;
  private static readonly testedPairs = new PairSet();

  static readonly initLayers = CollisionLayers.initLayers;
  static readonly addLayer = CollisionLayers.addLayer;
  static readonly setCollide = CollisionLayers.setCollide;
  static readonly getLayerIndex = CollisionLayers.getLayerIndex;
  static readonly getLayerColor = CollisionLayers.getLayerColor;
  static readonly doLayersCollide = CollisionLayers.doLayersCollide;

  /** Tests an object against each object of the list, without looking at their layers. */
  static checkEntityAgainstList(entity: GameObject, list: readonly GameObject[]): void {
    for (let index = 0; index < list.length; index++) meetIfTouching(entity, list[index]!);
  }

  static checkListAgainstEntity(list: readonly GameObject[], entity: GameObject): void {
    for (let index = 0; index < list.length; index++) CollisionManager.checkPair(entity, list[index]!);
  }

  /** Does the same. Code that has searched for objects near the entity uses this name. */
  static readonly checkListAgainstEntityNear = CollisionManager.checkListAgainstEntity;

  /** Tests all pairs of a list. In each pair, the earlier object hears of the contact first. */
  static checkAllPairs(list: readonly GameObject[]): void {
    for (let first = 0; first < list.length; first++) {
      for (let second = first + 1; second < list.length; second++) {
        const a = list[first];
        const b = list[second];
        if (a && b) CollisionManager.checkPair(a, b);
      }
    }
  }

  static checkPair(a: GameObject, b: GameObject): void {
    if (!a.collision || !b.collision) return;
    if (CollisionManager.doLayersCollide(a.collision.layer, b.collision.layer)) meetIfTouching(a, b);
  }

  /**
   * Tests everything near the camera of a level, once a step. Two objects that share several cells still meet only
   * once. An `onCollision` must not call this again.
   */
  static update(): void {
    const { area, statistics } = CollisionManager;
    if (!area) return;
    const start = Clock.steady();
    CollisionManager.testedPairs.clear();
    statistics.collisionCount = 0;
    statistics.collisionQueries = 0;
    statistics.bulletEliminations = 0;
    statistics.bulletSuccess = 0;
    statistics.enemiesInScreen = 0;

    const { player, projectiles, cells } = area;
    projectiles.beginStep();
    if (player) CollisionManager.checkProjectiles(player, projectiles);
    for (let cell = 0; cell < cells.length; cell++) {
      const { collidable } = cells[cell]!;
      for (let index = 0; index < collidable.length; index++) {
        const target = collidable[index]!;
        if (target.isEnemy) statistics.enemiesInScreen++;
        if (!target.bullet) CollisionManager.checkProjectiles(target, projectiles);
      }
      CollisionManager.checkCell(collidable);
    }
    projectiles.checkPlayerAndEnemyBulletCollision();
    statistics.collisionTime = Clock.steady() - start;
  }

  private static checkProjectiles(target: GameObject, projectiles: Projectiles): void {
    if (!target.collision) return;
    const { statistics } = CollisionManager;
    const successBefore = statistics.bulletSuccess;
    projectiles.visitNear(target, CollisionManager.checkProjectile);
    statistics.bulletEliminations += projectiles.count - (statistics.bulletSuccess - successBefore);
  }

  private static checkProjectile(target: GameObject, projectile: GameObject): void {
    CollisionManager.statistics.bulletSuccess++;
    CollisionManager.checkPairOnce(target, projectile);
  }

  private static checkCell(objects: readonly GameObject[]): void {
    for (let first = 0; first < objects.length; first++) {
      const a = objects[first];
      CollisionManager.statistics.collisionQueries++;
      // Projectiles were already tested, in `checkProjectiles`.
      if (!a?.collision || !a.activated || a.bullet) continue;
      for (let second = first + 1; second < objects.length; second++) {
        const b = objects[second];
        CollisionManager.statistics.collisionQueries++;
        if (b && !b.bullet) CollisionManager.checkPairOnce(a, b);
      }
    }
  }

  private static checkPairOnce(a: GameObject, b: GameObject): void {
    if (!a.collision || !b.collision || !b.activated) return;
    if (!CollisionManager.doLayersCollide(a.collision.layer, b.collision.layer)) return;
    if (!CollisionManager.testedPairs.add(a.uniqueId, b.uniqueId)) return;
    CollisionManager.statistics.collisionCount++;
    a.clearCollisionCache();
    b.clearCollisionCache();
    meetIfTouching(a, b);
  }
}

/**
 * Calls `onCollision` on both objects if they touch. If the first call destroys either of them, the second call is left
 * out.
 */
function meetIfTouching(a: GameObject, b: GameObject): void {
  if (!a.collision || !b.collision || !a.collision.intersects(b.collision)) return;
  CollisionManager.watchContact?.(a, b);
  a.onCollision(b);
  if (a.collision && b.collision) b.onCollision(a);
}
