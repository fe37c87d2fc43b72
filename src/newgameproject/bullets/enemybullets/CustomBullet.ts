/*
 * Flies a shot whose behaviour is copied from its record at the start. In each step it takes one
 * path: a shot with a bone stays on it, else a chaser hunts its target, else it flies on, with
 * gravity if asked for. So a bone overrules the chase, and both overrule gravity. The life timer
 * runs on every path.
 */
import { Timer } from "../../../gamemanager/Timer.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Chase } from "../Chase.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const TARGET_REACH = 4000;

/** The shot that spawners fire. Its record decides everything about it. */
export class CustomBullet extends Bullet {
  private readonly bulletLifeTimer = new Timer(0);
  private readonly chase = new Chase(this, TARGET_REACH);
  private isChaser = false;
  private falls = false;
  private inheritRotationFromParentBone = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { config } = this.kind;
    const isOurs = this.side === Side.PLAYER;
    startTimer(this.bulletLifeTimer, data.bulletLifeTime);
    this.isChaser = data.isChaser;
    // The turning speed depends on the side that fires, so the same record can steer differently
    // for the player and for an enemy.
    this.chase.initializeChaser(data, isOurs ? config.playerChaserAngularVelocity : config.angularVelocity);
    // Homing shots of the player may chase it only if they can hit it.
    this.targetable = data.isChaser && this.isDestroyable && !isOurs;
    this.falls = data.applyGravity;
    this.parentBone = data.parentBone;
    this.inheritRotationFromParentBone = data.inheritRotationFromParentBone;
  }

  /** Walls don't stop these shots. */
  protected override checkForTerrain(): void {}

  protected override updateBullet(): void {
    // The method goes on after this, so the shot still makes its move in the step in which its
    // time runs out.
    if (this.bulletLifeTimer.update(this.timeScale)) this.killBullet();
    if (this.parentBone) this.stayAt(this.parentBone);
    else if (this.isChaser) this.chase.chaseTarget();
    else {
      // Gravity comes first, so that it already counts in this step's move.
      if (this.falls) this.applyGravity();
      this.fly();
    }
  }

  private stayAt(bone: Bone): void {
    this.position.setXY(bone.worldX, bone.worldY);
    // The bone's angle is negated: 30 degrees become -30. Without the flag, the shot follows only
    // the bone's place and keeps its own angle.
    if (this.inheritRotationFromParentBone) this.rotation = -bone.getWorldRotationX();
  }

  override onDestroy(): void {
    // Lets go of the bone, so that a removed shot doesn't hold on to its owner's skeleton. The
    // next start sets it again.
    this.parentBone = null;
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
