/*
 * Steers a shot in up to three phases: it flies straight at first, glides on while it has no
 * target, and otherwise chases the one it holds. The search for a target runs at the end of each
 * step, even during the straight flight, so a new choice steers the shot from the next step on.
 * The target is kept until it is beaten, can't be targeted any more or is about to be removed.
 */
import { COLLIDER_FORCE_CHASER_HAMMER } from "../../../gamemanager/collisions/colliderRoles.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { bulletTerrain } from "../bulletTerrain.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

const REACH = 2000;

/**
 * Turns towards the nearest enemy, and to another one when that is beaten. A critical shot chooses its enemies at
 * random.
 */
export class HomingBullet extends Bullet {
  private target: GameObject | null = null;
  private angularVelocity = 0;
  private readonly moveStraightTimer = new Timer(0);
  /** Runs while the shot hunts. */
  private readonly bulletLifeTimer = new Timer(0);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { config } = this.kind;
    this.target = null;
    this.angularVelocity = data.isCritical ? config.criticalAngularVelocity : config.angularVelocity;
    startTimer(this.moveStraightTimer, data.isCritical ? -1 : config.configInitialMoveStraightTime);
    // A configured life of 0 becomes -1, the same value that critical shots pass for their
    // straight flight.
    startTimer(this.bulletLifeTimer, config.bulletLifeTimer || -1);
  }

  protected override updateBullet(): void {
    if (this.moveStraightTimer.update(this.timeScale)) this.moveStraightTimer.deactivate();
    if (this.moveStraightTimer.active) this.fly();
    else if (!this.target) BulletUtils.translate(this);
    else {
      // The life is counted in this branch alone, so neither the straight flight nor gliding
      // without a target uses it up.
      if (this.bulletLifeTimer.update(this.timeScale)) this.killBullet();
      BulletUtils.chaseTarget(this, this.target, this.angularVelocity);
    }
    this.findTarget();
  }

  private findTarget(): void {
    const { target } = this;
    // A target that fails one of these tests is replaced in the same call. If nothing is found, it
    // becomes null, and the search is repeated in the next step.
    if (target && target.hp > 0 && target.targetable && !target.shouldRemove()) return;
    const map = PolygonMap.currentMap;
    // The reach limits plain shots only; the random choice of a critical shot is made without it.
    this.target =
      (this.isCritical ? map?.getRandomTarget() : map?.getNearestTargetInRadius(this.position, REACH)) ??
      null;
  }

  /** Flies through all walls except those made to stop chasers and hammers. */
  protected override checkForTerrain(): void {
    if (bulletTerrain.findSpecial(this, COLLIDER_FORCE_CHASER_HAMMER)) this.killBullet();
  }

  protected override onDamageObject(amount: number, other: GameObject): void {
    super.onDamageObject(amount, other);
    // Has to follow the base method, so that the damage matches the hp left after this hit. If 30
    // hp remain, the next hit starts from a damage of 30.
    this.damage = this.hp;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    super.paintDebug(batch, camera);
    const { x, y } = this.position;
    const { target, rotation } = this;
    if (target) Bitmap.drawLineRelative(batch, target.position.x, target.position.y, x, y, 2, 0, camera);
    Bitmap.drawStringRedRelative(batch, String(Math.round(rotation)), x, y, camera);
  }

  override onDestroy(): void {
    // Lets go of the enemy, so that a finished shot doesn't keep it in memory.
    this.target = null;
    super.onDestroy();
  }
}

export const homingBullets = new BulletKind({
  name: "HomingBullet",
  typeId: 108,
  side: Side.PLAYER,
  pool: "homingBulletPool",
  file: "PlayerBullets/Homing.csv",
  figure: "playerBullets",
  animation: "homing",
  open: ["animation"],
  explodes: true,
  alwaysBursts: true,
  waterImpact: 1.4,
  make: (kind) => new HomingBullet(kind),
});
