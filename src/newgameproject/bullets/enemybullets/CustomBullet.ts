import { Timer } from "../../../gamemanager/Timer.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Chase } from "../Chase.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const TARGET_REACH = 4000;

/** The shot that spawners fire: all that it is comes from its record. */
export class CustomBullet extends Bullet {
  private readonly lifeTimer = new Timer(0);
  private readonly chase = new Chase(this, TARGET_REACH);
  private isChaser = false;
  private falls = false;
  private bone: Bone | null = null;
  private turnsWithBone = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { config } = this.kind;
    const isOurs = this.side === Side.PLAYER;
    startTimer(this.lifeTimer, data.bulletLifeTime);
    this.isChaser = data.isChaser;
    this.chase.begin(data, isOurs ? config.playerChaserAngularVelocity : config.angularVelocity);
    this.targetable = data.isChaser && !isOurs;
    this.falls = data.applyGravity;
    this.bone = data.parentBone;
    this.turnsWithBone = data.inheritRotationFromParentBone;
  }

  /** Walls don't stop these shots. */
  protected override checkForTerrain(): void {}

  protected override updateBullet(): void {
    if (this.lifeTimer.update(this.timeScale)) this.killBullet();
    if (this.bone) this.stayAt(this.bone);
    else if (this.isChaser) this.chase.move();
    else {
      if (this.falls) this.applyGravity();
      this.fly();
    }
  }

  private stayAt(bone: Bone): void {
    this.position.setXY(bone.worldX, bone.worldY);
    if (this.turnsWithBone) this.rotation = -bone.getWorldRotationX();
  }

  override onDestroy(): void {
    this.bone = null;
    this.chase.end();
    super.onDestroy();
  }
}

export const customBullets = new BulletKind({
  name: "CustomBullet",
  typeId: 610,
  side: Side.ENEMY,
  pool: "customBulletPool",
  file: "EnemyBullets/CustomBullet.csv",
  figure: "enemyBullets",
  animation: "energyBall3",
  open: ["animation", "hp", "speed", "isDestroyable"],
  make: (kind) => new CustomBullet(kind),
});
