import type { ProjectileCells } from "../../gamemanager/collisions/CollisionArea.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { attempt } from "../../platform/attempt.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Bullet } from "./Bullet.ts";
import { Side } from "./Side.ts";

/**
 * Carries the hundreds of shots that spawners fire. They stay out of the map's own lists: nobody looks for them there, and
 * each step only asks which of them can reach whom.
 */
class Manager implements ProjectileCells {
  readonly ofEnemies: Bullet[] = [];
  readonly ofPlayer: Bullet[] = [];
  /** Where the object stands that the shots are tested against now. */
  private left = 0;
  private right = 0;
  private top = 0;
  private bottom = 0;

  add(shot: Bullet): void {
    (shot.side === Side.PLAYER ? this.ofPlayer : this.ofEnemies).push(shot);
  }

  update(): void {
    updateList(this.ofEnemies);
    updateList(this.ofPlayer);
  }

  paint({ cameraPoint }: PolygonMap, batch: Batch): void {
    for (const list of [this.ofEnemies, this.ofPlayer]) {
      for (const shot of list) {
        if (Utility.entityOverlapsRect(shot, mapRects.paint)) shot.paintEntity(batch, cameraPoint);
      }
    }
  }

  clear(): void {
    this.ofEnemies.length = 0;
    this.ofPlayer.length = 0;
  }

  // For the collisions.

  reset(): void {}

  cacheCells({ left, right, top, bottom }: GameObject): void {
    this.left = left;
    this.right = right;
    this.top = top;
    this.bottom = bottom;
  }

  sharesCachedCells(shot: GameObject): boolean {
    return (
      shot.left < this.right && shot.right > this.left && shot.top < this.bottom && shot.bottom > this.top
    );
  }

  /** Some shots of enemies can be shot down. */
  collideWithEachOther(): void {
    for (const mine of this.ofPlayer) {
      for (const theirs of this.ofEnemies) {
        if (!theirs.collision || !mine.collision) continue;
        if (!CollisionManager.doLayersCollide(mine.collision.layer, theirs.collision.layer)) continue;
        if (!mine.collision.intersects(theirs.collision)) continue;
        mine.onCollision(theirs);
        theirs.onCollision(mine);
      }
    }
  }
}

/** Walks backwards, so that a shot may leave and others may come. */
function updateList(shots: Bullet[]): void {
  for (let index = shots.length - 1; index >= 0; index--) {
    const shot = shots[index] as Bullet;
    if (!shot.activated) shot.activate();
    attempt(`${shot}->updateEntity`, () => shot.updateEntity());
    if (!shot.shouldRemove()) {
      shot.updateObjectBounds();
      continue;
    }
    shots[index] = shots[shots.length - 1] as Bullet;
    shots.pop();
    shot.removeEntity();
  }
}

export const CustomBulletManager = new Manager();

registerMapPart({
  place: "bullets",
  begin: () => CustomBulletManager.clear(),
  update: () => CustomBulletManager.update(),
  paint: (map, batch) => CustomBulletManager.paint(map, batch),
});

registerStatics({
  name: "CustomBulletManager",
  phase: "level",
  place: 0,
  _deallocateStatic: () => CustomBulletManager.clear(),
});
