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
const PUSH = { milliseconds: 300, speed: 10 };
/** Seconds that a shot which has lost its target flies on. */
const LOST = [1, 12] as const;

/**
 * How a shot hunts: a push out of the muzzle, then it turns towards its target. When its patience is over, it makes for
 * some place on the screen and dies on the way.
 */
export class Chase {
  private readonly patience = new Timer(0);
  private readonly lostTimer = new Timer(0);
  private readonly lostPoint = new Point();
  private milliseconds = 0;
  private pushMilliseconds = 0;
  private pushSpeed = 0;
  private turn = 0;
  private target: Entity | null = null;

  /** The player's shots see enemies so far away. */
  constructor(
    private readonly shot: Bullet,
    private readonly reach: number,
  ) {}

  begin({ chasingTimer, initialForceTimeInMilli, initialForceSpeed }: BulletData, turn: number): void {
    this.turn = turn;
    this.milliseconds = 0;
    this.pushMilliseconds = initialForceTimeInMilli > 0 ? initialForceTimeInMilli : PUSH.milliseconds;
    this.pushSpeed = initialForceSpeed || PUSH.speed;
    startTimer(this.patience, chasingTimer || -1);
    this.lostTimer.deactivate();
    this.target = null;
  }

  move(): void {
    const { shot, turn, lostPoint } = this;
    this.milliseconds += STEP_MILLISECONDS * shot.timeScale;
    if (this.milliseconds < this.pushMilliseconds) {
      BulletUtils.translate(shot, this.pushSpeed);
      return;
    }
    if (this.lostTimer.active) {
      if (this.lostTimer.update(shot.timeScale)) shot.killBullet();
      BulletUtils.chaseTarget(shot, lostPoint, turn);
      return;
    }
    const target = this.findTarget();
    if (!target) {
      BulletUtils.translate(shot);
      return;
    }
    if (this.patience.update(shot.timeScale)) this.loseTarget();
    BulletUtils.chaseTarget(shot, target, turn);
  }

  private loseTarget(): void {
    this.patience.deactivate();
    this.lostPoint.setPoint(Utility.randomPointInCamera());
    startTimer(this.lostTimer, PlatformService.getRandomInt(...LOST));
  }

  /** Whoever is beaten is forgotten; the player's shots look for another enemy then. */
  private findTarget(): Entity | null {
    const { shot } = this;
    if (this.target && (this.target.hp <= 0 || this.target.shouldRemove())) this.target = null;
    this.target ??=
      shot.side === Side.PLAYER
        ? (PolygonMap.currentMap?.getNearestTargetInRadius(shot.position, this.reach) ?? null)
        : (PlayerQuery.current?.getMainPlayer() ?? null);
    return this.target && this.target.hp > 0 ? this.target : null;
  }

  end(): void {
    this.target = null;
  }
}
