import { COLLIDER_FORCE_CHASER_HAMMER } from "../../../gamemanager/collisions/colliderRoles.ts";
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { GameIds } from "../../ids/GameIds.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { Bullet } from "../Bullet.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { BulletUtils } from "../BulletUtils.ts";
import { bulletTerrain } from "../bulletTerrain.ts";
import type { Shooter } from "../Shooter.ts";
import { Side } from "../Side.ts";

const RADIUS_STEP = 12;
const ROUND = 360;
/** How many steps the hammer circles while the trigger is held: a quarter of a round. */
const STEPS_HELD = 45;
const SPEED = { atTarget: 25, outwards: 75, ofEnemy: 10 };

/** Circles its thrower like a shield, wider and wider, until `attack` sends it off. */
export class HammerBullet extends Bullet {
  /** The point that it circles. A hammer without one flies straight on. */
  private centerPoint: Point | null = null;
  private centreBone: Bone | null = null;
  private player: Shooter | null = null;
  private currentRadius = 0;
  private maxRadius = 0;
  private angularVelocity = 0;
  private shouldAttack = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { config } = this.kind;
    this.centerPoint = data.centerPosition;
    this.player = this.side === Side.PLAYER ? data.player : null;
    this.centreBone = this.player?.gameSkeleton?.skeleton.findBone("hammerGunShoot") ?? null;
    this.angle = data.startAngle;
    this.currentRadius = 0;
    this.maxRadius = this.isGUIEntity ? config.radius / 2 : config.radius;
    this.angularVelocity = data.isCritical ? config.chargedAngularVelocity : config.angularVelocity;
    this.shouldAttack = !this.centerPoint;
    if (this.centerPoint) this.position.setXY(this.centerPoint.x, this.centerPoint.y);
  }

  protected override updateBullet(): void {
    const { centerPoint, centreBone } = this;
    if (this.player?.isShielded()) return;
    if (this.shouldAttack || !centerPoint) {
      this.fly();
      return;
    }
    if (centreBone) centerPoint.setXY(centreBone.worldX, centreBone.worldY);
    this.currentRadius = Math.min(this.currentRadius + RADIUS_STEP, this.maxRadius);
    BulletUtils.rotateAroundPoint(this, centerPoint, this.currentRadius, this.angularVelocity);
    if (this.angle <= ROUND) return;
    // The hammer can hit everything once in each round.
    this.angle -= ROUND;
    this.forgetHits();
  }

  /** Sends the hammer off by itself after a while, because players who steer by touch never release the trigger. */
  refresh(): void {
    if (this.framesExisted >= STEPS_HELD) this.attack();
  }

  /** Sends the hammer at a random target on the screen, or straight outwards if there is none. */
  attack(): void {
    if (this.shouldAttack) return;
    this.shouldAttack = true;
    const isOurs = this.side === Side.PLAYER;
    const target = isOurs
      ? (PolygonMap.currentMap?.getRandomTarget() ?? null)
      : (PlayerQuery.current?.getRandomPlayer() ?? null);
    if (target) this.flyTo(target, isOurs ? this.kind.config.speed + SPEED.atTarget : SPEED.ofEnemy);
    else {
      const angle = (this.angle * Math.PI) / 180;
      this.velocity.setXY(Math.cos(angle) * SPEED.outwards, Math.sin(angle) * SPEED.outwards);
    }
  }

  private flyTo({ attachBone, position }: Entity, speed: number): void {
    const dx = (attachBone?.worldX ?? position.x) - this.position.x;
    const dy = (attachBone?.worldY ?? position.y) - this.position.y;
    const distance = Math.hypot(dx, dy) || 1;
    this.velocity.setXY((dx / distance) * speed, (dy / distance) * speed);
  }

  protected override checkForTerrain(): void {
    if (!this.centerPoint) super.checkForTerrain();
    else if (bulletTerrain.findSpecial(this, COLLIDER_FORCE_CHASER_HAMMER)) this.killBullet();
  }

  /** The hammer of an enemy may circle beyond the edge of the screen. */
  protected override checkForRemove(): void {
    if (this.side === Side.PLAYER || this.shouldAttack) super.checkForRemove();
  }

  override takeDamage(attacker: Entity, amount: number): void {
    if (!GameIds.isTypeSet300(attacker.typeId)) super.takeDamage(attacker, amount);
  }

  override onDestroy(): void {
    this.centerPoint = null;
    this.centreBone = null;
    this.player = null;
    super.onDestroy();
  }
}

export const hammerBullets = new BulletKind({
  name: "HammerBullet",
  typeId: 101,
  side: Side.ENEMY,
  pool: "hammerBulletPool",
  file: "PlayerBullets/Hammer.csv",
  figure: "playerBullets",
  animation: "hammer",
  open: ["animation", "speed", "isDestroyable"],
  // One pull of the trigger counts as six shots and throws three hammers.
  countsAs: 2,
  make: (kind) => new HammerBullet(kind),
});
