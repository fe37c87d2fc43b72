import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Bullet } from "./Bullet.ts";

const DEGREES = Math.PI / 180;
const MORE_SPEED = 0.2;
const MOST_TRIES = 1000;

/** How shots move. With rotation 0 they fly to the left, with 90 down. */
export class BulletUtils {
  static translate(shot: Bullet, speed = shot.speed): void {
    const { position, velocity, timeScale } = shot;
    position.x += velocity.x * speed * timeScale;
    position.y += velocity.y * speed * timeScale;
  }

  /** Straight on, in the direction in which the shot looks. */
  static moveAhead(shot: Bullet, speed = shot.speed): void {
    const angle = shot.rotation * DEGREES;
    shot.velocity.setXY(-Math.cos(angle), Math.sin(angle));
    BulletUtils.translate(shot, speed);
  }

  /** Flies on and turns towards the target, by this part of what is missing. */
  static chaseTarget(shot: Bullet, target: Entity, turn: number): void {
    const { attachBone, position } = target;
    BulletUtils.chasePoint(shot, attachBone?.worldX ?? position.x, attachBone?.worldY ?? position.y, turn);
  }

  static chasePoint(shot: Bullet, x: number, y: number, turn: number): void {
    BulletUtils.moveAhead(shot);
    const wanted = Math.atan2(y - shot.position.y, shot.position.x - x) / DEGREES;
    shot.rotation = Utility.lerpAngle(shot.rotation, wanted, turn * shot.timeScale);
  }

  static rotateAroundPoint(shot: Bullet, centre: Point, radius: number, speed: number): void {
    shot.angle += speed * shot.timeScale;
    const angle = shot.angle * DEGREES;
    shot.position.setXY(centre.x + radius * Math.cos(angle), centre.y + radius * Math.sin(angle));
  }

  /** Throws that come down on the target: a steep one and a flat one. Too weak a throw becomes stronger. */
  static getProjectileVelocityHigh(from: Point, to: Point, speed: number, gravity: number): Point {
    return throwAt(from, to, speed, gravity, true);
  }

  static getProjectileVelocityLow(from: Point, to: Point, speed: number, gravity: number): Point {
    return throwAt(from, to, speed, gravity, false);
  }
}

function throwAt(from: Point, to: Point, speed: number, gravity: number, isSteep: boolean): Point {
  const dx = from.x - to.x;
  const dy = from.y - to.y;
  const side = dx < 0 ? -1 : 1;
  const fall = -gravity;
  for (let tries = 0, v = speed; tries < MOST_TRIES; tries++, v += MORE_SPEED) {
    const root = Math.sqrt(v ** 4 - fall * (fall * dx ** 2 + 2 * dy * v ** 2));
    if (Number.isNaN(root)) continue;
    const angles = [Math.atan((v ** 2 - root) / (fall * dx)), Math.atan((v ** 2 + root) / (fall * dx))];
    angles.sort((a, b) => Math.abs(a) - Math.abs(b));
    const angle = angles[isSteep ? 1 : 0] ?? 0;
    return new Point(v * Math.cos(angle) * side, v * Math.sin(angle) * side);
  }
  // Out of any reach: straight at it.
  const distance = Math.hypot(dx, dy) || 1;
  return new Point((-dx / distance) * speed, (-dy / distance) * speed);
}
