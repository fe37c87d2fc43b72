/*
 * A ball falls, rolls and turns round at walls until it has met a set number of them, then bursts.
 * Each step runs in this order: gravity and ground from RollingShot, then the sideways move, then
 * the test for walls at the new place. Painting adds a shadow while the ball is grounded.
 */
import { COLLIDER_IGNORE_BULLETS } from "../../../gamemanager/collisions/colliderRoles.ts";
import { Measures } from "../../../gamemanager/entity/Measures.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { ShotLook } from "../ShotLook.ts";
import { Side } from "../Side.ts";
import { RollingShot } from "./RollingShot.ts";

const MAX_NUMBER_OF_SIDE_COLLISIONS = 4;
const SHADOW = PlatformService.getAnimID("groundShadow");

/** Rolls back and forth between walls. A heavy one falls straight down first. */
export class SideCollidingBullet extends RollingShot {
  private readonly shadow = ShotLook.get("enemyBullets", SHADOW);
  /**
   * Holds the ball's own position object, so the shadow follows without copying. Only the scale
   * has to be brought up to date before drawing.
   */
  private readonly shadowPlace = {
    position: this.position,
    measures: new Measures(),
    isUpsideDown: false,
  };
  private isHeavyBullet = false;
  private numberOfCollisions = 0;
  private maxCollisions = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.isHeavyBullet = data.isHeavyBullet;
    this.numberOfCollisions = 0;
    // A positive number from the shot data wins. With 0 or less, the limit is 4.
    this.maxCollisions =
      data.max_num_collisions > 0 ? data.max_num_collisions : MAX_NUMBER_OF_SIDE_COLLISIONS;
  }

  protected override updateBullet(): void {
    this.fall();
    // A heavy ball keeps its sideways velocity while it falls, but doesn't use it before it is
    // grounded.
    if (!this.isHeavyBullet || this.grounded) this.roll();
    if (!this.isCollidingLeft() && !this.isCollidingRight()) return;
    this.velocity.x = -this.velocity.x;
    this.numberOfCollisions++;
    // With a limit of 4, the first three contacts only reverse the ball and the fourth ends it.
    if (this.numberOfCollisions >= this.maxCollisions) this.killBullet();
  }

  private isCollidingLeft(): boolean {
    return this.isWallAt(this.position.x - this.box.getWidth() / 2);
  }

  private isCollidingRight(): boolean {
    return this.isWallAt(this.position.x + this.box.getWidth() / 2);
  }

  private isWallAt(x: number): boolean {
    // Tests a single point at the height of the ball's middle. Without a map or a collider there,
    // or with one that ignores bullets, the ball rolls on.
    const wall = PolygonMap.currentMap?.getColliderAt(x, this.position.y);
    return wall != null && !wall.has(COLLIDER_IGNORE_BULLETS);
  }

  /** Draws a shadow while the ball is on the ground. */
  protected override paintBullet(batch: Batch, camera: Point): void {
    const { shadowPlace } = this;
    shadowPlace.measures.scaleX = this.scaleX;
    shadowPlace.measures.scaleY = this.scaleY;
    if (this.grounded) this.shadow.show(shadowPlace);
    super.paintBullet(batch, camera);
  }

  /**
   * Ground and walls are already handled in updateBullet, so the check of the base class is left
   * out.
   */
  protected override checkForTerrain(): void {}
}

export const sideCollidingBullets = new BulletKind({
  name: "SideCollidingBullet",
  typeId: 606,
  side: Side.ENEMY,
  pool: "sideCollidingBulletPool",
  file: "EnemyBullets/SideCollidingBullet.csv",
  figure: "enemyBullets",
  animation: "cannonBall",
  open: ["animation"],
  make: (kind) => new SideCollidingBullet(kind),
});
