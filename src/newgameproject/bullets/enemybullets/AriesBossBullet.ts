import { PlayerQuery } from "../../player/PlayerQuery.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { Side } from "../Side.ts";
import { PlayerHunter } from "./PlayerHunter.ts";

const STEP_MILLISECONDS = 16;
const SIZE = 1.5;

/** A shot that can't be shot down and never gives up. It follows the player until its boss is beaten. */
export class AriesBossBullet extends PlayerHunter {
  private moveStraightTimeInMilli = 0;
  /** For how many milliseconds it has flown straight on. */
  private currentTime = 0;

  protected override initializeShot(data: BulletData): void {
    this.setScale(SIZE);
    super.initializeShot(data);
    this.moveStraightTimeInMilli = this.kind.config.configInitialMoveStraightTime;
    this.currentTime = 0;
    this.killBulletOnPlayerCollision = false;
  }

  protected override updateBullet(): void {
    if (this.isBossBeaten()) this.killBullet();
    this.moveBullet();
  }

  private moveBullet(): void {
    const player = PlayerQuery.current?.getMainPlayer();
    const isLeftAlone = !player || player.isImmune || player.isDying();
    if (isLeftAlone || this.currentTime < this.moveStraightTimeInMilli) {
      BulletUtils.translate(this);
      this.currentTime += STEP_MILLISECONDS;
    } else BulletUtils.chaseTarget(this, player, this.kind.config.angularVelocity);
  }

  /** True if the boss who carries the gun is beaten. The gun may be his child. */
  private isBossBeaten(): boolean {
    const boss = this.owner?.hasParent() ? this.owner.parent : this.owner;
    return boss !== null && boss.maxHp > 0 && boss.hp <= 0;
  }

  protected override checkForRemove(): void {}
}

export const ariesBossBullets = new BulletKind({
  name: "AriesBossBullet",
  typeId: 613,
  side: Side.ENEMY,
  pool: 4,
  file: "EnemyBullets/AriesBossBullet.csv",
  figure: "enemyBullets",
  animation: "rocket8",
  explodes: true,
  make: (kind) => new AriesBossBullet(kind),
});
