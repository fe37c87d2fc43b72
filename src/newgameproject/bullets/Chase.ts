import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { Bullet } from "./Bullet.ts";
import type { BulletData } from "./BulletData.ts";
import { BulletUtils } from "./BulletUtils.ts";
import { Side } from "./Side.ts";
import { startTimer } from "./startTimer.ts";

const STEP_MILLISECONDS = 16;
/** How long and how fast a chaser is pushed out of the muzzle, unless its record says otherwise. */
const INITIAL_FORCE_TIME_MS = 300;
const INITIAL_FORCE_SPEED = 10;
/** How many seconds a shot flies on after it has given up the chase: the least and the most. */
const LOST = [1, 12] as const;

/**
 * Steers a shot that hunts. It is pushed out of the muzzle, then turns towards its target. When its time for the chase
 * is over, it flies towards a random place on the screen and dies on the way.
 */
export class Chase {
  private readonly chaseTimer = new Timer(0);
  private readonly chaserRandomTargetTimer = new Timer(0);
  private readonly chaserRandomTargetPoint = new Point();
  private chaserCurrentTime = 0;
  private initialForceTime = 0;
  private initialForceSpeed = 0;
  private chaserAngularVelocity = 0;
  private chaserTarget: Entity | null = null;

  /** `reach` is how far the player's shots look for enemies. */
  constructor(
    private readonly shot: Bullet,
    private readonly reach: number,
  ) {}

  initializeChaser(
    { chasingTimer, initialForceTimeInMilli, initialForceSpeed }: BulletData,
    angularVelocity: number,
  ): void {
    this.chaserAngularVelocity = angularVelocity;
    this.chaserCurrentTime = 0;
    this.initialForceTime = initialForceTimeInMilli > 0 ? initialForceTimeInMilli : INITIAL_FORCE_TIME_MS;
    this.initialForceSpeed = initialForceSpeed || INITIAL_FORCE_SPEED;
    startTimer(this.chaseTimer, chasingTimer || -1);
    this.chaserRandomTargetTimer.deactivate();
    this.chaserTarget = null;
  }

  chaseTarget(): void {
    const { shot, chaserAngularVelocity, chaserRandomTargetPoint } = this;
    this.chaserCurrentTime += STEP_MILLISECONDS * shot.timeScale;
    if (this.chaserCurrentTime < this.initialForceTime) {
      BulletUtils.translate(shot, this.initialForceSpeed);
      return;
    }
    if (this.chaserRandomTargetTimer.active) {
      if (this.chaserRandomTargetTimer.update(shot.timeScale)) shot.killBullet();
      BulletUtils.chaseTarget(shot, chaserRandomTargetPoint, chaserAngularVelocity);
      return;
    }
    const target = this.findTarget();
    if (!target) {
      BulletUtils.translate(shot);
      return;
    }
    if (this.chaseTimer.update(shot.timeScale)) this.loseTarget();
    BulletUtils.chaseTarget(shot, target, chaserAngularVelocity);
  }

  private loseTarget(): void {
    this.chaseTimer.deactivate();
    this.chaserRandomTargetPoint.setPoint(Utility.randomPointInCamera());
    startTimer(this.chaserRandomTargetTimer, PlatformService.getRandomInt(...LOST));
  }

  /** Returns the target. A beaten one is forgotten; the player's shots then look for another enemy. */
  private findTarget(): Entity | null {
    const { shot } = this;
    if (this.chaserTarget && (this.chaserTarget.hp <= 0 || this.chaserTarget.shouldRemove()))
      this.chaserTarget = null;
    this.chaserTarget ??=
      shot.side === Side.PLAYER
        ? (PolygonMap.currentMap?.getNearestTargetInRadius(shot.position, this.reach) ?? null)
        : (PlayerQuery.current?.getRandomPlayer() ?? null);
    return this.chaserTarget && this.chaserTarget.hp > 0 ? this.chaserTarget : null;
  }

  end(): void {
    this.chaserTarget = null;
  }
}
