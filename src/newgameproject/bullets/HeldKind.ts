import type { Bullet } from "./Bullet.ts";
import type { BulletData } from "./BulletData.ts";
import { BulletKind } from "./BulletKind.ts";

/** A shot that lasts while its trigger is held. */
interface HeldShot extends Bullet {
  /** Moves the shot along with its gun, and keeps it alive. */
  refresh(data: BulletData): void;
}

/**
 * Beams and flames. A shooter who fires again while his last one burns keeps it burning instead of starting another.
 */
export class HeldKind<T extends HeldShot> extends BulletKind<T> {
  override generateBullet(data: BulletData): T | null {
    for (const shot of this.shots) {
      if (shot.owner === null || shot.owner !== data.owner || shot.shouldRemove()) continue;
      shot.refresh(data);
      return shot;
    }
    return super.generateBullet(data);
  }
}
