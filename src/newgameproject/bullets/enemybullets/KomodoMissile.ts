import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { players } from "../../../gamemanager/map/LevelPlayers.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";

/** The missile takes aim in this part of the screen, counted from the left. */
const AIMING_ZONE = 0.6;
/** The distance of head and feet from the player's middle, as a part of his height. */
const BODY = 0.3;

/**
 * Comes in slowly, moves to the height of the player's head or feet, and shoots across the screen. Its `gravity` is the
 * speed at which it rises or sinks to that height.
 */
export class KomodoMissile extends Bullet {
  private targetHead = false;
  /** The height to which it moves. */
  private playerPosY: number | null = null;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    this.velocity.setXY((data.velocityX * this.speed) / 2, data.velocityY);
    this.targetHead = data.targetHead;
    this.playerPosY = null;
  }

  protected override updateBullet(): void {
    const { left, width } = CameraController.cameraRect;
    if (this.position.x < left + AIMING_ZONE * width) this.aim();
    this.fly();
  }

  private aim(): void {
    const playerPosY = this.playerPosY ?? this.lockTarget();
    if (Math.abs(this.position.y - playerPosY) <= this.gravity) this.velocity.setXY(-this.speed, 0);
    this.playerPosY = playerPosY + (players.current?.getClimb() ?? 0);
  }

  private lockTarget(): number {
    const { position, velocity, gravity } = this;
    const height = this.chooseHeight();
    velocity.setXY(0, height > position.y ? gravity : -gravity);
    return height;
  }

  private chooseHeight(): number {
    const player = players.current?.getMainPlayer();
    if (!player) return this.position.y;
    const offset = BODY * (player.collision?.getHeight() ?? 0);
    return player.position.y + (this.targetHead ? -offset : offset);
  }
}

export const komodoMissiles = new BulletKind({
  name: "KomodoMissile",
  typeId: 617,
  side: Side.ENEMY,
  pool: "komodoMissilePool",
  file: "EnemyBullets/KomodoMissile.csv",
  figure: "enemyBullets",
  animation: "rocket10",
  explodes: true,
  keepsToScreen: true,
  make: (kind) => new KomodoMissile(kind),
});
