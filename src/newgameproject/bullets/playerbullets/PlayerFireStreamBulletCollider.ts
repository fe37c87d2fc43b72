import { Timer } from "../../../gamemanager/Timer.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const SPEED = 17;
/** It covers 200 x 100 units along its way. */
const SIZE = 5 / 3;
const LIFE = 0.9;
/** Whoever stays in the flame burns again after so many seconds. */
const BURN_AGAIN = 0.5;

/** One tongue of flame. */
export class PlayerFireStreamBulletCollider extends Bullet {
  private readonly lifeTimer = new Timer(0);
  private readonly burnTimer = new Timer(0);

  protected override initializeShot(data: BulletData): void {
    this.setScale(SIZE);
    super.initializeShot(data);
    this.velocity.setXY(data.velocityX * SPEED, data.velocityY * SPEED);
    startTimer(this.lifeTimer, LIFE);
    startTimer(this.burnTimer, BURN_AGAIN);
  }

  protected override updateBullet(): void {
    if (this.burnTimer.update(this.timeScale)) this.forgetHits();
    // It goes out without a sound.
    if (this.lifeTimer.update(this.timeScale)) this.setRemove(true);
    this.fly();
  }
}

export const playerFireStreamBulletColliders = new BulletKind({
  name: "PlayerFireStreamBulletCollider",
  typeId: 123,
  side: Side.PLAYER,
  pool: 10,
  figure: "playerBullets",
  animation: "fireGun",
  open: ["hp"],
  make: (kind) => new PlayerFireStreamBulletCollider(kind),
});
