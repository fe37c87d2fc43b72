import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { COLLIDER_OBSTRUCT_AIR_STRIKE_BOMB } from "../../../gamemanager/collisions/colliderRoles.ts";
import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { FlightObjectType } from "../../ids/FlightObjectType.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";
import { startTimer } from "../startTimer.ts";

/** For how many seconds a bomb falls through walls and ground. */
const COLLISION_IGNORE_TIME = 0.22;
/** Bombs stay until they are this many units below the screen. */
const DEPTH = 300;

/** One of many bombs that an air strike drops. Together they hurt each thing only once. */
export class AirStrikeBomb extends Bullet {
  /**
   * The ids of all things that this air strike has hit. The plane that drops the bombs empties the list when it comes.
   */
  static readonly damagedObjects = new Set<number>();

  private readonly collisionTimer = new Timer(0);

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    startTimer(this.collisionTimer, COLLISION_IGNORE_TIME);
  }

  protected override checkForTerrain(): void {
    if (!this.collisionTimer.active) super.checkForTerrain();
    else if (this.collisionTimer.update(this.timeScale)) this.collisionTimer.deactivate();
  }

  protected override checkForRemove(): void {
    if (this.position.y > CameraController.cameraRect.bottom + DEPTH) super.checkForRemove();
  }

  override onCollision(other: GameObject): boolean {
    const { damagedObjects } = AirStrikeBomb;
    if (damagedObjects.has(other.uniqueId)) return false;
    damagedObjects.add(other.uniqueId);
    this.damageObject(other);
    return false;
  }

  /** Bombs aren't aimed, so they don't count for accuracy. */
  protected override countHit(): void {}
}

export const airStrikeBombs = new BulletKind({
  name: "AirStrikeBomb",
  typeId: FlightObjectType.AIR_STRIKE_BOMB,
  side: Side.PLAYER,
  pool: "airStrikeBombPool",
  file: "PlayerBullets/AirStrikeBomb.csv",
  figure: "playerBullets",
  animation: "airStrikeLand",
  critical: "airStrike2_CR",
  explodes: true,
  stoppedBy: COLLIDER_OBSTRUCT_AIR_STRIKE_BOMB,
  make: (kind) => new AirStrikeBomb(kind),
});
