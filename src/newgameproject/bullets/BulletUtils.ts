import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";

const DEGREES = Math.PI / 180;
const MORE_SPEED = 0.2;
const MOST_TRIES = 1000;
const ASIDE = 0.001;

/** Steers shots. With rotation 0 they fly to the left, with 90 down. */
export class BulletUtils {
  /** Moves the shot straight on in the direction in which it looks. */
  static translate(shot: Entity, speed = shot.speed): void {
    const angle = shot.rotation * DEGREES;
    const { velocity, position, timeScale } = shot;
    velocity.setXY(-Math.cos(angle) * speed, Math.sin(angle) * speed);
    position.x += velocity.x * timeScale;
    position.y += velocity.y * timeScale;
  }

  /**
   * Moves the shot on and turns it towards the target. `turn` is the share of the remaining angle that it turns in a
   * step.
   */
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

  /** Turns the shot to the direction in which it flies. */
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

  /** Returns the angle of a steep throw in degrees, between -90 and 90. */
  static getProjectileAngleHigh(...way: Throw): number {
    const { x, y } = solveThrow(true, ...way);
    return Math.atan(y / x) / DEGREES;
  }

  /**
   * Returns the velocity of a steep throw from (x2, y2) that comes down on (x1, y1). The next call overwrites the
   * result.
   */
  static getProjectileVelocityHigh(...way: Throw): Readonly<Point> {
    return solveThrow(true, ...way);
  }

  /** Does the same for a flat throw. */
  static getProjectileVelocityLow(...way: Throw): Readonly<Point> {
    return solveThrow(false, ...way);
  }
}

type Throw = [x1: number, y1: number, x2: number, y2: number, speed: number, gravity: number];

const launch = new Point();

/** Works out the velocity of a throw. If its speed isn't enough to reach the target, the throw becomes faster. */
function solveThrow(isSteep: boolean, ...[x1, y1, x2, y2, speed, gravity]: Throw): Point {
  // A throw straight up can't be solved, so aim a little to the side.
  const dx = x1 - x2 || ASIDE;
  const dy = y1 - y2;
  for (let tries = 0, v = speed; tries < MOST_TRIES; tries++, v += MORE_SPEED) {
    // The height of the throw after dx is a quadratic equation for the tangent of its angle.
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
