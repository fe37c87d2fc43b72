/*
 * Holds the ribbons of one owner in a list and passes each update, restart and paint call on to
 * all of them. The list is filled by `make` or `borrow`, and `giveBack` empties it again into the
 * pool. With an empty list, the other calls do nothing.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { Part } from "../../../gamemanager/entity/Part.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import type { BitmapTrail } from "./BitmapTrail.ts";
import type { BulletTrailMetaData } from "./BulletTrailMetaData.ts";
import { BulletTrailPool } from "./BulletTrailPool.ts";

/** All ribbons behind one shot or toy. Toys own theirs; shots borrow them from a pool. */
export class Ribbons extends Part {
  private readonly trails: BitmapTrail[] = [];

  constructor(private readonly owner: Entity) {
    super();
  }

  make(looks: readonly BulletTrailMetaData[]): void {
    for (const look of looks) this.trails.push(BulletTrailPool.makeOwnTrail(look, this.owner));
  }

  /**
   * Adds to the list without clearing it. When the pool runs dry, the remaining looks are skipped,
   * so the list can be shorter than `looks`.
   */
  borrow(looks: readonly BulletTrailMetaData[]): void {
    for (let index = 0; index < looks.length; index++) {
      const trail = BulletTrailPool.createBitmapTrail(looks[index]!, this.owner);
      if (trail) this.trails.push(trail);
    }
  }

  /**
   * Takes each ribbon off the list before handing it over, so a second call can't put the same
   * ribbon into the pool twice.
   */
  giveBack(): void {
    for (let trail = this.trails.pop(); trail; trail = this.trails.pop())
      BulletTrailPool.reclaimObject(trail);
  }

  override comeBack(): void {
    for (let index = 0; index < this.trails.length; index++) this.trails[index]!.comeBack();
  }

  update(): void {
    for (let index = 0; index < this.trails.length; index++) this.trails[index]!.update();
  }

  paintDebug(batch: Batch, camera: Point): void {
    for (const trail of this.trails) trail.paintDebug(batch, camera);
  }

  paint(batch: Batch, camera: Point): void {
    for (let index = 0; index < this.trails.length; index++) this.trails[index]!.paint(batch, camera);
  }
}
