import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** One of several shots that are fired together in a fan. */
export class WideGunBullet extends Bullet {
  private readonly siblingBulletList: WideGunBullet[] = [];

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.siblingBulletList.length = 0;
  }

  /** Tells the shot which others belong to its fan. */
  setSiblingBullets(...siblings: readonly (WideGunBullet | null)[]): void {
    for (const sibling of siblings) if (sibling && sibling !== this) this.siblingBulletList.push(sibling);
  }

  /** Counts one good aim for the whole fan, however many of its shots hit. */
  protected override setHasRegisteredForAccuracy(isCounted: boolean): void {
    super.setHasRegisteredForAccuracy(isCounted);
    for (const sibling of this.siblingBulletList) sibling.hasRegisteredForAccuracy = isCounted;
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
