import { CollisionAABB } from "../../../gamemanager/collisions/CollisionAABB.ts";
import { CollisionSkeletonAABB } from "../../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { float } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional } from "../../../platform/files/shapes.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { flight } from "../../views/flight.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { CustomBulletManager } from "../CustomBulletManager.ts";
import { Side } from "../Side.ts";

const CUSTOM_BULLET_TYPE = 610;
const FASTEST_FALL = 10;
/** An honest shot hurts less far than it shines: so many percent are only light. */
const SHINE = 65;
const STEP_MILLISECONDS = 16;
const FIRST_PUSH = { milliseconds: 300, speed: 10 };
/** Seconds that a chaser which has lost its target flies on. */
const LOST = [1, 11] as const;
const TARGET_REACH = 4000;

const EXACT_SHAPES = [
  "playerBullet5",
  "playerBullet56",
  "playerBullet57",
  "playerBullet58",
  "saw_left",
  "saw_right",
];
const exactShapes = new Set(EXACT_SHAPES.map(PlatformService.getAnimID));

/** The shot that spawners fire: all that it is comes from its record. */
export class CustomBullet extends Bullet {
  private data: BulletData | null = null;
  private readonly figure = this.makeFigure();
  private readonly exactShape = new CollisionSkeletonAABB(this.figure.gameSkeleton.skeleton, this);
  private readonly box = new CollisionAABB(this, SHINE, SHINE);
  private readonly lifeTimer = new Timer(0);
  private readonly chaseTimer = new Timer(0);
  private readonly lostTimer = new Timer(0);
  private readonly lostPoint = new Point();
  private chaseMilliseconds = 0;
  private target: Entity | null = null;

  constructor() {
    super(CUSTOM_BULLET_TYPE, Side.ENEMY);
  }

  protected override initializeShot(data: BulletData): void {
    this.data = data;
    this.side = data.isPlayerBullet ? Side.PLAYER : Side.ENEMY;
    this.maxDownwardVelocity = FASTEST_FALL;
    this.show(this.figure, data.animationState);
    this.takeShape(data);
    start(this.lifeTimer, data.bulletLifeTime);
    start(this.chaseTimer, data.chasingTimer || -1);
    this.lostTimer.deactivate();
    this.chaseMilliseconds = 0;
    this.targetable = data.isChaser && this.side === Side.ENEMY;
    this.target = this.side === Side.ENEMY ? (flight.playerQuery?.getMainPlayer() ?? null) : null;
  }

  private takeShape({ animationState, isDestroyable }: BulletData): void {
    this.collision = exactShapes.has(animationState) ? this.exactShape : this.box;
    const enemyLayer = isDestroyable ? "enemyBulletDestroyable" : "enemyBulletNonDestroyable";
    this.collision.setCollisionLayer(this.side === Side.PLAYER ? "playerBullet" : enemyLayer);
    this.collision.update();
  }

  protected override enterLevel(): void {
    CustomBulletManager.add(this);
  }

  /** Walls don't stop these shots. */
  protected override checkForTerrain(): void {}

  protected override updateBullet(): void {
    const { data } = this;
    if (this.lifeTimer.update(this.timeScale)) this.killBullet();
    else if (data?.parentBone) this.stayAtBone(data);
    else if (data?.isChaser) this.chase(data);
    else {
      if (data?.applyGravity) this.applyGravity();
      BulletUtils.translate(this);
    }
  }

  private stayAtBone({ parentBone, inheritRotationFromParentBone }: BulletData): void {
    if (!parentBone) return;
    this.position.setXY(parentBone.worldX, parentBone.worldY);
    if (inheritRotationFromParentBone) this.rotation = -parentBone.getWorldRotationX();
  }

  /** First a push straight on; then it turns towards its target, until that or its patience is gone. */
  private chase(data: BulletData): void {
    this.chaseMilliseconds += STEP_MILLISECONDS * this.timeScale;
    if (this.chaseMilliseconds < (data.initialForceTimeInMilli || FIRST_PUSH.milliseconds)) {
      BulletUtils.moveAhead(this, data.initialForceSpeed || FIRST_PUSH.speed);
      return;
    }
    const { config } = customBullets;
    const turn = this.side === Side.PLAYER ? config.playerChaserAngularVelocity : config.angularVelocity;
    if (this.lostTimer.active) {
      if (this.lostTimer.update(1)) this.killBullet();
      BulletUtils.chasePoint(this, this.lostPoint.x, this.lostPoint.y, turn);
      return;
    }
    if (this.chaseTimer.update(this.timeScale)) this.loseTarget();
    const target = this.findTarget();
    if (target) BulletUtils.chaseTarget(this, target, turn);
    else BulletUtils.moveAhead(this);
  }

  private loseTarget(): void {
    this.chaseTimer.deactivate();
    this.lostPoint.setPoint(Utility.randomPointInCamera());
    start(this.lostTimer, PlatformService.getRandomInt(...LOST));
  }

  /** The player's shots look for another enemy when theirs is beaten. */
  private findTarget(): Entity | null {
    if (this.target && this.target.hp > 0) return this.target;
    if (this.side === Side.PLAYER)
      this.target = PolygonMap.currentMap?.getNearestTargetInRadius(this.position, TARGET_REACH, []) ?? null;
    return this.target && this.target.hp > 0 ? this.target : null;
  }

  override onDestroy(): void {
    this.data = null;
    this.target = null;
    customBullets.release(this);
  }
}

function start(timer: Timer, seconds: number): void {
  if (seconds < 0) {
    timer.deactivate();
    return;
  }
  timer.setTime(seconds);
  timer.activate();
}

export const customBullets = new BulletKind({
  name: "CustomBullet",
  size: "customBulletPool",
  settings: {
    file: "EnemyBullets/CustomBullet.csv",
    shape: new Settings({
      angularVelocity: optional(float, 0),
      playerChaserAngularVelocity: optional(float, 0),
    }),
  },
  make: () => new CustomBullet(),
});
