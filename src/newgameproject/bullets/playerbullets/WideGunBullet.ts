import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** One of a fan of shots that set off together. */
export class WideGunBullet extends Bullet {
  private readonly siblings: WideGunBullet[] = [];
  private isCounted = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.siblings.length = 0;
    this.isCounted = false;
  }

  /** The others of the fan. */
  setSiblingBullets(...siblings: readonly (WideGunBullet | null)[]): void {
    for (const sibling of siblings) if (sibling && sibling !== this) this.siblings.push(sibling);
  }

  /** However many of a fan hit, it was one good aim. */
  protected override countHit(): void {
    if (this.isCounted) return;
    super.countHit();
    for (const sibling of this.siblings) sibling.isCounted = true;
  }
}

export const wideGunBullets = new BulletKind<WideGunBullet>({
  name: "WideGunBullet",
  typeId: 106,
  side: Side.PLAYER,
  pool: "wideGunBulletPool",
  file: "PlayerBullets/WideGun.csv",
  figure: "playerBullets",
  animation: "wideGun",
  open: ["animation"],
  make: (kind) => new WideGunBullet(kind),
});
