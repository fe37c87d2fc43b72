import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";

const DEGREES = Math.PI / 180;
const MORE_SPEED = 0.2;
const MOST_TRIES = 1000;
const ASIDE = 0.001;

/** How shots steer. With rotation 0 they fly to the left, with 90 down. */
export class BulletUtils {
  /** Straight on, in the direction in which the shot looks. */
  static translate(shot: Entity, speed = shot.speed): void {
    const angle = shot.rotation * DEGREES;
    const { velocity, position, timeScale } = shot;
    velocity.setXY(-Math.cos(angle) * speed, Math.sin(angle) * speed);
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
  }

  /** Flies on and turns towards the target, by this part of what is missing. */
  static chaseTarget(shot: Entity, target: Entity | Point, turn: number): void {
    BulletUtils.translate(shot);
    const isPoint = target instanceof Point;
    const bone = isPoint ? null : target.attachBone;
    const place = isPoint ? target : target.position;
    const x = bone?.worldX ?? place.x;
    const y = bone?.worldY ?? place.y;
    const wanted = Math.atan2(y - shot.position.y, shot.position.x - x) / DEGREES;
    shot.rotation = Utility.lerpAngle(shot.rotation, wanted, turn * shot.timeScale);
  }

  /** Turns the shot to where it flies. */
  static lookAhead(shot: Entity): void {
    const { x, y } = shot.velocity;
    shot.rotation = Utility.normalizeAngle(Math.atan2(y, -x) / DEGREES);
  }

  static rotateAroundPoint(
    shot: Entity & { angle: number },
    centre: Point,
    radius: number,
    speed: number,
  ): void {
    shot.angle += speed * shot.timeScale;
    const angle = shot.angle * DEGREES;
    shot.position.setXY(centre.x + radius * Math.cos(angle), centre.y + radius * Math.sin(angle));
  }

  /** The slant of a steep throw in degrees, between -90 and 90. */
  static getProjectileAngleHigh(...way: Throw): number {
    const { x, y } = solveThrow(true, ...way);
    return Math.atan(y / x) / DEGREES;
  }

  /** The velocity of a steep throw that comes down on (x1, y1) from (x2, y2). It counts until the next one is asked for. */
  static getProjectileVelocityHigh(...way: Throw): Readonly<Point> {
    return solveThrow(true, ...way);
  }

  /** The same for a flat throw. */
  static getProjectileVelocityLow(...way: Throw): Readonly<Point> {
    return solveThrow(false, ...way);
  }
}

type Throw = [x1: number, y1: number, x2: number, y2: number, speed: number, gravity: number];

const launch = new Point();

/** Where the speed can't reach the target, the throw becomes stronger. */
function solveThrow(isSteep: boolean, ...[x1, y1, x2, y2, speed, gravity]: Throw): Point {
  // A throw straight up would have no side to come down on.
  const dx = x1 - x2 || ASIDE;
  const dy = y1 - y2;
  for (let tries = 0, v = speed; tries < MOST_TRIES; tries++, v += MORE_SPEED) {
    // Where the throw is after dx, as an equation for the tangent of its angle.
    const drop = (gravity * dx * dx) / (2 * v * v);
    const root = Math.sqrt(dx * dx - 4 * drop * (drop - dy));
    if (!(root >= 0) || drop === 0) continue;
    const steep = (-dx - Math.sign(dx) * root) / (2 * drop);
    const flat = (-dx + Math.sign(dx) * root) / (2 * drop);
    const tangent = isSteep ? steep : flat;
    const across = (Math.sign(dx) * v) / Math.hypot(1, tangent);
    launch.setXY(across, across * tangent);
    return launch;
  }
  const distance = Math.hypot(dx, dy) || 1;
  launch.setXY((dx / distance) * speed, (dy / distance) * speed);
  return launch;
}
