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

const MOST_WALLS = 4;
const SHADOW = PlatformService.getAnimID("groundShadow");

/** Rolls to and fro between walls. A heavy one falls straight down first. */
export class SideCollidingBullet extends RollingShot {
  private readonly shadow = ShotLook.get("enemyBullets", SHADOW);
  private readonly shadowPlace = {
    position: this.position,
    measures: new Measures(),
    isUpsideDown: false,
  };
  private isHeavy = false;
  private wallsLeft = 0;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.isHeavy = data.isHeavyBullet;
    this.wallsLeft = data.max_num_collisions > 0 ? data.max_num_collisions : MOST_WALLS;
  }

  protected override updateBullet(): void {
    this.fall();
    if (!this.isHeavy || this.grounded) this.roll();
    if (!this.touchesWall(-1) && !this.touchesWall(1)) return;
    this.velocity.x = -this.velocity.x;
    this.wallsLeft--;
    if (this.wallsLeft <= 0) this.killBullet();
  }

  private touchesWall(side: 1 | -1): boolean {
    const { x, y } = this.position;
    const wall = PolygonMap.currentMap?.getColliderAt(x + (side * this.box.getWidth()) / 2, y);
    return wall != null && !wall.has(COLLIDER_IGNORE_BULLETS);
  }

  /** On the ground it throws a shadow. */
  override paint(batch: Batch, camera: Point): void {
    const { shadowPlace } = this;
    shadowPlace.measures.scaleX = this.scaleX;
    shadowPlace.measures.scaleY = this.scaleY;
    if (this.grounded && !this.isHidden) this.shadow.show(shadowPlace);
    super.paint(batch, camera);
  }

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
