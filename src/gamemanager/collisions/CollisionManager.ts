import { Debug, LogTag } from "../../platform/Debug.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { Color } from "../../skeletal/Color.ts";
import type { GameObject } from "../entity/GameObject.ts";
import { Utility } from "../Utility.ts";
import type { CollisionArea, ProjectileCells } from "./CollisionArea.ts";
import { COLLIDING_LAYERS, LAYERS } from "./CollisionLayers.ts";

interface Layer {
  readonly name: string;
  readonly colour: Readonly<Color>;
  /** Indexes of the layers that this one touches. */
  readonly partners: Set<number>;
}

const DEFAULT_LAYER = 0;
const NO_COLOUR: Readonly<Color> = new Color(0, 0, 0, 1);

/** Knows which layers touch each other, and lets objects that do touch meet. */
export class CollisionManager {
  private static readonly layers: Layer[] = [];
  /** The level whose objects `update` tests against each other. */
  static area: CollisionArea | null = null;
  /** What the last `update` did, for the developers' performance display. */
  static readonly statistics = {
    collisionCount: 0,
    collisionQueries: 0,
    bulletEliminations: 0,
    bulletSuccess: 0,
    enemiesInScreen: 0,
    collisionTime: 0,
  };
  private static readonly testedPairs = new Set<number>();

  static initLayers(): void {
    for (const [name, rgba] of LAYERS) CollisionManager.addLayer(name, new Color().setRgba8888(rgba));
    for (const name in COLLIDING_LAYERS) CollisionManager.setCollide(name, COLLIDING_LAYERS[name] ?? []);
  }

  static addLayer(name: string, colour: Readonly<Color>): void {
    if (CollisionManager.findLayer(name) !== -1) {
      Debug.log(`${name}already exists unable to create new one`, LogTag.WARNING);
      return;
    }
    CollisionManager.layers.push({ name, colour, partners: new Set() });
  }

  /** Lets a layer touch others, and them touch it. A name that is no layer throws. */
  static setCollide(name: string, partners: readonly string[]): void {
    const index = CollisionManager.requireLayer(name);
    for (const partnerName of partners) {
      const partner = CollisionManager.requireLayer(partnerName);
      CollisionManager.layers[index]?.partners.add(partner);
      CollisionManager.layers[partner]?.partners.add(index);
    }
  }

  static getLayerIndex(name: string): number {
    const index = CollisionManager.findLayer(name);
    if (index !== -1) return index;
    Debug.log(`No Layer Found With Name ${name} setting to Default`, LogTag.WARNING);
    return DEFAULT_LAYER;
  }

  static getLayerColor(index: number): Readonly<Color> {
    const layer = CollisionManager.layers[index];
    if (layer) return layer.colour;
    Debug.log(`No Layer Found With index ${index} setting to Default`, LogTag.WARNING);
    return NO_COLOUR;
  }

  static doLayersCollide(a: number, b: number): boolean {
    return CollisionManager.layers[a]?.partners.has(b) ?? false;
  }

  private static findLayer(name: string): number {
    const { layers } = CollisionManager;
    for (let index = 0; index < layers.length; index++) if (layers[index]?.name === name) return index;
    return -1;
  }

  private static requireLayer(name: string): number {
    const index = CollisionManager.findLayer(name);
    if (index === -1) throw new Error(`CollisionManager : Layer With Name ${name} does not exists`);
    return index;
  }

  /** Whatever the layers say: everything in the list counts. */
  static checkEntityAgainstList(entity: GameObject, list: readonly GameObject[]): void {
    for (let index = 0; index < list.length; index++) {
      const other = list[index];
      if (other) meetIfTouching(entity, other);
    }
  }

  static checkListAgainstEntity(list: readonly GameObject[], entity: GameObject): void {
    for (let index = 0; index < list.length; index++) {
      const other = list[index];
      if (other) CollisionManager.checkPair(entity, other);
    }
  }

  static checkListAgainstEntityNear(list: readonly GameObject[], entity: GameObject): void {
    CollisionManager.checkListAgainstEntity(list, entity);
  }

  /** The earlier object of each pair hears of the contact first. */
  static checkAllPairs(list: readonly GameObject[]): void {
    for (let first = 0; first < list.length; first++) {
      for (let second = first + 1; second < list.length; second++) {
        const a = list[first];
        const b = list[second];
        if (a && b) CollisionManager.checkPair(a, b);
      }
    }
  }

  private static checkPair(a: GameObject, b: GameObject): void {
    if (!a.collision || !b.collision) return;
    if (CollisionManager.doLayersCollide(a.collision.layer, b.collision.layer)) meetIfTouching(a, b);
  }

  /**
   * Tests everything near the camera of a level, once a step. Objects that share several cells still meet once.
   * Whoever answers a contact must not start another pass.
   */
  static update(): void {
    const { area, statistics } = CollisionManager;
    if (!area) return;
    const start = Clock.now();
    CollisionManager.testedPairs.clear();
    statistics.collisionCount = 0;
    statistics.collisionQueries = 0;
    statistics.bulletEliminations = 0;
    statistics.bulletSuccess = 0;
    statistics.enemiesInScreen = 0;

    const { player, projectiles, cells } = area;
    projectiles.reset();
    if (player) CollisionManager.checkProjectiles(player, projectiles, projectiles.ofEnemies);
    for (let index = 0; index < cells.length; index++) {
      const cell = cells[index];
      if (!cell) continue;
      for (let object = 0; object < cell.objects.length; object++) {
        const target = cell.objects[object];
        if (!target?.isEnemy) continue;
        statistics.enemiesInScreen++;
        CollisionManager.checkProjectiles(target, projectiles, projectiles.ofPlayer);
      }
      CollisionManager.checkCell(cell.objects);
    }
    projectiles.collideWithEachOther();
    statistics.collisionTime = Clock.now() - start;
  }

  private static checkProjectiles(
    target: GameObject,
    cells: ProjectileCells,
    projectiles: readonly GameObject[],
  ): void {
    cells.cacheCells(target);
    for (let index = 0; index < projectiles.length; index++) {
      const projectile = projectiles[index];
      if (!projectile) continue;
      if (cells.sharesCachedCells(projectile)) {
        CollisionManager.statistics.bulletSuccess++;
        CollisionManager.checkPairOnce(target, projectile);
      } else {
        CollisionManager.statistics.bulletEliminations++;
      }
    }
  }

  private static checkCell(objects: readonly GameObject[]): void {
    for (let first = 0; first < objects.length; first++) {
      const a = objects[first];
      CollisionManager.statistics.collisionQueries++;
      // Projectiles have had their turn above.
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
    const key = Utility.pairKey(a.uniqueId, b.uniqueId);
    if (CollisionManager.testedPairs.has(key)) return;
    CollisionManager.testedPairs.add(key);
    CollisionManager.statistics.collisionCount++;
    a.clearCollisionCache();
    b.clearCollisionCache();
    meetIfTouching(a, b);
  }
}

/** A contact may destroy either object; the other one then hears nothing more of it. */
function meetIfTouching(a: GameObject, b: GameObject): void {
  if (!a.collision || !b.collision || !a.collision.intersects(b.collision)) return;
  a.onCollision(b);
  if (a.collision && b.collision) b.onCollision(a);
}
