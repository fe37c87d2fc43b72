import type { Projectiles } from "../../gamemanager/collisions/CollisionArea.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Bullet } from "./Bullet.ts";
import { Puffs } from "./Puffs.ts";
import { ShotGrid, type ShotVisitor } from "./ShotGrid.ts";
import { ShotLook } from "./ShotLook.ts";
import { Side } from "./Side.ts";
import { truce } from "./truce.ts";

/**
 * Carries all shots. There may be hundreds: they stay out of the map's own lists, where everybody would have to pass
 * them by, and lie above everything on the land, so that the player sees them.
 */
class Manager implements Projectiles {
  readonly customBullets: Bullet[] = [];
  readonly playerCustomBullets: Bullet[] = [];
  /** Beams of the player's that are no shots, but stop those of enemies. */
  readonly playerLaserBeams: GameObject[] = [];
  readonly puffs = new Puffs();
  private readonly ourGrid = new ShotGrid();
  private readonly theirGrid = new ShotGrid();

  add(shot: Bullet): void {
    (shot.side === Side.PLAYER ? this.playerCustomBullets : this.customBullets).push(shot);
  }

  update(map: PolygonMap): void {
    ShotLook.beginStep();
    this.puffs.update();
    if (truce.isOn) this.keepTruce();
    updateShots(this.customBullets, map);
    updateShots(this.playerCustomBullets, map);
  }

  /** Whatever the army has in the air fizzles out. */
  keepTruce(): void {
    for (let index = 0; index < this.customBullets.length; index++) this.customBullets[index]!.fizzle();
  }

  /** The shots of enemies lie on top: they are what the player has to see. */
  paint({ cameraPoint }: PolygonMap, batch: Batch): void {
    paintShots(this.playerCustomBullets, batch, cameraPoint);
    this.puffs.paint();
    paintShots(this.customBullets, batch, cameraPoint);
  }

  clearLists(): void {
    this.customBullets.length = 0;
    this.playerCustomBullets.length = 0;
    this.playerLaserBeams.length = 0;
    this.puffs.clear();
  }

  // For the collisions.

  get count(): number {
    return this.customBullets.length + this.playerCustomBullets.length;
  }

  beginStep(): void {
    this.theirGrid.fill(this.customBullets);
    this.ourGrid.fill(this.playerCustomBullets);
  }

  visitNear(object: GameObject, visit: ShotVisitor): void {
    this.ourGrid.visitNear(object, visit);
    this.theirGrid.visitNear(object, visit);
  }

  /** Some shots of enemies can be shot down. */
  checkPlayerAndEnemyBulletCollision(): void {
    const { playerCustomBullets, playerLaserBeams, theirGrid } = this;
    for (let index = 0; index < playerCustomBullets.length; index++)
      theirGrid.visitNear(playerCustomBullets[index]!, CollisionManager.checkPair);
    for (let index = 0; index < playerLaserBeams.length; index++)
      theirGrid.visitNear(playerLaserBeams[index]!, CollisionManager.checkPair);
  }
}

function paintShots(shots: readonly Bullet[], batch: Batch, camera: Point): void {
  for (let index = 0; index < shots.length; index++) shots[index]!.paintTrail(batch, camera);
  for (let index = 0; index < shots.length; index++) {
    const shot = shots[index]!;
    if (mapRects.paint.overlaps(shot.edges)) shot.paint(batch, camera);
  }
  ShotLook.paint(batch, camera);
}

/** Those that are gone leave, the others close up: they lie above each other in the order in which they were fired. */
function updateShots(shots: Bullet[], map: PolygonMap): void {
  const count = shots.length;
  let kept = 0;
  for (let index = 0; index < count; index++) {
    const shot = shots[index]!;
    updateShot(shot, map);
    if (shot.shouldRemove()) shot.removeEntity();
    else shots[kept++] = shot;
  }
  // Some may have been fired meanwhile, from others.
  for (let index = count; index < shots.length; index++) shots[kept++] = shots[index]!;
  while (shots.length > kept) shots.pop();
}

/** One that fails stops no other. */
function updateShot(shot: Bullet, map: PolygonMap): void {
  if (!shot.activated) shot.activate();
  // Homing shots find their targets in the cells of the map.
  if (shot.targetable) map.grid?.removeFromCells(shot);
  try {
    shot.updateEntity();
  } catch (failure) {
    Debug.printRepeated(`${shot}->updateEntity`, failure);
  }
  if (shot.shouldRemove()) return;
  shot.updateObjectBounds();
  if (shot.targetable) map.grid?.addToCells(shot);
}

export const CustomBulletManager = new Manager();

registerMapPart({
  place: "bullets",
  begin: () => CustomBulletManager.clearLists(),
  update: (map) => CustomBulletManager.update(map),
  paint: (map, batch) => CustomBulletManager.paint(map, batch),
});

registerStatics({
  name: "CustomBulletManager",
  phase: "level",
  _deallocateStatic: () => CustomBulletManager.clearLists(),
});
