/*
 * Puts a wall check between the fall and the roll of a rolling shot, so that a blocked step ends
 * the shot instead of moving it.
 */
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";
import { RollingShot } from "./RollingShot.ts";

/** Rolls until it meets a wall. */
export class CannonBallBullet extends RollingShot {
  protected override updateBullet(): void {
    this.fall();
    // This must come before `isWayFree` is read, or the answer would be from an earlier step.
    this.physics.checkWallAhead();
    if (this.physics.isWayFree) this.roll();
    else this.killBullet();
  }
}

export const cannonBallBullets = new BulletKind({
  name: "CannonBallBullet",
  typeId: 606,
  side: Side.ENEMY,
  pool: "cannonBallBulletPool",
  file: "EnemyBullets/BulletCannonBall.csv",
  figure: "enemyBullets",
  animation: "cannonBall",
  open: ["hp"],
  explodes: true,
  make: (kind) => new CannonBallBullet(kind),
});
