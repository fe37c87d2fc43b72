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
 * Moves and draws all shots. There may be hundreds, so they stay out of the map's own lists, where they would slow down
 * every search. They are drawn above everything else on the map, so that the player sees them.
 */
class Manager implements Projectiles {
  readonly customBullets: Bullet[] = [];
  readonly playerCustomBullets: Bullet[] = [];
  /** Beams of the player that aren't shots themselves, but stop shots of enemies. */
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

  /** Makes all shots of enemies fizzle out. */
  keepTruce(): void {
    for (let index = 0; index < this.customBullets.length; index++) this.customBullets[index]!.fizzle();
  }

  /** Draws the shots of enemies on top, because the player has to see them. */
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

  // Collisions.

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

  /** Lets the player's shots and beams hit those shots of enemies that can be shot down. */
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

/**
 * Moves all shots and closes the gaps of those that are gone. The order stays, because later shots are drawn above
 * earlier ones.
 */
function updateShots(shots: Bullet[], map: PolygonMap): void {
  const count = shots.length;
  let kept = 0;
  for (let index = 0; index < count; index++) {
    const shot = shots[index]!;
    updateShot(shot, map);
    if (shot.shouldRemove()) shot.removeEntity();
    else shots[kept++] = shot;
  }
  // Updates may have fired new shots.
  for (let index = count; index < shots.length; index++) shots[kept++] = shots[index]!;
  while (shots.length > kept) shots.pop();
}

/** Moves one shot. An error in it is logged and stops no other shot. */
function updateShot(shot: Bullet, map: PolygonMap): void {
  if (!shot.activated) shot.activate();
  // Homing shots find their targets in the cells of the map.
  if (shot.targetable) map.grid?.removeFromCells(shot);
  // The shot was hit after its last step.
  if (shot.shouldRemove()) return;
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
