import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { isPlayer } from "../../player/isPlayer.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Chase } from "../Chase.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const TARGET_REACH = 2000;
/** The type of a lesser boss whose missiles fly through walls, and come back from beyond the screen. */
const WALL_BREAKER = 346;

/** A slow missile that hunts the player, or enemies if the player fires it. The player can shoot it down. */
export class ChaserBullet extends Bullet {
  private readonly chase = new Chase(this, TARGET_REACH);
  private readonly bulletLifeTimer = new Timer(0);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { config } = this.kind;
    this.targetable = this.side === Side.ENEMY;
    this.chase.initializeChaser(data, config.angularVelocity);
    startTimer(this.bulletLifeTimer, config.bulletLifeTimer || -1);
  }

  protected override updateBullet(): void {
    this.chase.chaseTarget();
    if (this.bulletLifeTimer.update(this.timeScale)) this.killBullet();
  }

  /** Hits a player only while he can be hurt. Until then, the missile flies on and tries again. */
  override onCollision(other: GameObject): boolean {
    if (!isPlayer(other) || (!other.isImmune && other.isHittable())) this.damageObject(other);
    return false;
  }

  protected override checkForTerrain(): void {
    if (this.owner?.typeId !== WALL_BREAKER) super.checkForTerrain();
  }

  protected override checkForRemove(): void {
    if (this.owner?.typeId !== WALL_BREAKER) super.checkForRemove();
  }

  override onDestroy(): void {
    this.chase.end();
    super.onDestroy();
  }
}

export const chaserBullets = new BulletKind({
  name: "ChaserBullet",
  typeId: 601,
  side: Side.ENEMY,
  pool: "chaserBulletPool",
  file: "EnemyBullets/BulletChaser.csv",
  figure: "enemyBullets",
  animation: "enemyChaser",
  open: ["animation", "hp", "speed"],
  explodes: true,
  make: (kind) => new ChaserBullet(kind),
});
