/*
 * Lets a missile leave the screen and marks where the strike will land. Each shot picks its target
 * point when it is fired, shifts it while it climbs, and hands it to a marker once it is above the
 * camera's view. The markers come from one pool that all these missiles share, which is filled
 * along with the kind's own pool and released through the static hook at the end.
 */
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { ObjectPool } from "../../../gamemanager/entity/ObjectPool.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { SniperMarker } from "../../enemies/SniperMarker.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** How many markers can be on the map at once. */
const MARKERS = 4;
const markers = new ObjectPool(() => new SniperMarker(new EntityMapInfo()));

/** Flies off through the top of the screen and leaves a marker on its target. Another missile comes down there. */
class AirTargetMissiles extends Bullet {
  private readonly targetPt = new Point();

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const player = PlayerQuery.current?.getRandomPlayer();
    // Both coordinates must be nonzero to count as a target. With 500 and 0, the place of a random
    // player is taken instead.
    if (data.targetX && data.targetY) this.targetPt.setXY(data.targetX, data.targetY);
    else if (player) this.targetPt.setPoint(player.position);
    this.hitWith(this.box, "ignoreCollisions");
  }

  protected override updateBullet(): void {
    this.fly();
    // Shifts the target by the player's climb in each step. Otherwise the marker would appear
    // where the target was at the time of firing.
    this.targetPt.y += PlayerQuery.current?.getClimb() ?? 0;
    // The y axis points down. If the top edge is at 100, the missile flies on at 100 and is
    // replaced by its marker at 99.
    if (this.position.y >= CameraController.cameraRect.top) return;
    this.createSniperMarker();
    this.impact.skip();
    this.killBullet();
  }

  private createSniperMarker(): void {
    const marker = markers.getObject();
    // Draw the marker above the plane, which would hide it otherwise.
    marker.drawOrder = (PlayerQuery.current?.getHighestDrawOrder() ?? this.drawOrder) + 1;
    marker.appear(this.targetPt.x, this.targetPt.y);
  }
}

class AirTargetMissileKind extends BulletKind<AirTargetMissiles> {
  override fillPool(record?: BulletData): void {
    super.fillPool(record);
    // Makes the markers together with the missiles, before the first one is needed.
    markers.createObjects(MARKERS);
  }
}

export const airTargetMissiles = new AirTargetMissileKind({
  name: "AirTargetMissiles",
  typeId: 612,
  side: Side.ENEMY,
  pool: "airMissilePool",
  figure: "enemyBullets",
  animation: "airStrike2.3",
  open: ["speed"],
  make: (kind) => new AirTargetMissiles(kind),
});

registerStatics({
  name: "AirTargetMissileMarkers",
  phase: "level",
  _deallocateStatic: () => markers._deallocateClass(),
});
