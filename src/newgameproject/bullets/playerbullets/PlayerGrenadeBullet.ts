import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";
import { moveBullet } from "./moveBullet.ts";

/** The shell of a grenade launcher. */
export class PlayerGrenadeBullet extends Bullet {
  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.velocity.setXY(data.velocityX, data.velocityY);
  }

  protected override updateBullet(): void {
    moveBullet(this);
    BulletUtils.lookAhead(this);
  }

  /** Keeps the shell while it is close to the screen, because it may fall back in. Further away, it bursts. */
  protected override checkForRemove(): void {
    if (!mapRects.update.overlaps(this.edges)) this.killBullet();
  }
}

export const playerGrenadeBullets = new BulletKind({
  name: "PlayerGrenadeBullet",
  typeId: 107,
  side: Side.PLAYER,
  pool: "grenadePool",
  file: "PlayerBullets/PlayerGrenadeBullet.csv",
  figure: "playerBullets",
  animation: "playerGrenade",
  open: ["animation"],
  explodes: true,
  make: (kind) => new PlayerGrenadeBullet(kind),
});
