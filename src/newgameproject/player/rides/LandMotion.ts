import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import {
  COLLIDER_DEATH,
  COLLIDER_HURT_NO_COLLISION,
  COLLIDER_IGNORE_TOP_AND_SIDE,
} from "../../../gamemanager/collisions/colliderRoles.ts";
import { Point } from "../../../gamemanager/geometry/Point.ts";
import { KeyboardController } from "../../../gamemanager/KeyboardController.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { InputToGameMapper } from "../../../platform/inputmapping/InputToGameMapper.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { findCollider } from "../PlayerGround.ts";
import { approachPlace, RideMotion } from "./RideMotion.ts";

const OPEN = COLLIDER_IGNORE_TOP_AND_SIDE | COLLIDER_DEATH | COLLIDER_HURT_NO_COLLISION;

const ahead = new Point();

/**
 * Moves rides on land maps, which are seen from the side. There they have gravity, ground below them and walls in their
 * way.
 */
export abstract class LandMotion extends RideMotion {
  /** False for heavy rides, which may fall off the screen into an abyss. */
  protected readonly floats: boolean = true;
  /** The heights at which the ride looks for walls, up and down from its middle, as parts of half its height. */
  protected readonly wallHeights: readonly number[] = [0];
  /** The speeds for the directions that are held. */
  protected readonly wanted = new Point();
  /** How far the ride still has to go to where a finger leads it. */
  protected readonly way = new Point();

  /** Handles the ground below and the ceiling above. */
  protected abstract checkGround(): void;

  override lead(right: number, down: number): void {
    this.way.setXY(this.way.x + right, this.way.y + down);
  }

  follow(): void {
    this.readMoveInput();
    this.checkSurroundings();
    this.move();
    this.stayInPicture();
  }

  private stayInPicture(): void {
    const { ride, floats } = this;
    if (CameraController.cameraOverride) return;
    const { position } = ride;
    const { left, right, top, bottom } = CameraController.cameraRect;
    const half = ride.getCollisionWidth() / 2;
    if (ride.clampToCameraX) position.x = Utility.clamp(position.x, left + half, right - half);
    if (!ride.clampToCameraY) return;
    position.y = Math.max(position.y, top + ride.getHeadOffset());
    if (floats) position.y = Math.min(position.y, bottom - ride.feetOffset);
  }

  keepUp(): void {
    this.letGo();
    this.checkSurroundings();
    this.rest();
  }

  fall(): void {
    this.letGo();
    this.checkSurroundings();
    // A wreck always falls, even if gravity was off.
    this.ride.ground.antiGravity = false;
    this.ride.ground.applyGravity();
  }

  stop(): void {
    this.letGo();
    this.ride.velocity.setZero();
  }

  protected letGo(): void {
    this.wanted.setZero();
    this.way.setZero();
  }

  private checkSurroundings(): void {
    const { ride } = this;
    ride.ground.moveWithWorld();
    this.checkGround();
    if (this.checkWall(ride.moveDirection)) return;
    ride.velocity.x = 0;
    this.way.x = 0;
  }

  /** Moves the ride as its driver wants. */
  protected move(): void {
    this.drive("x", this.settings.speedHorizontal);
    this.drive("y", this.settings.speedVertical);
    this.updateTilt();
  }

  /** Moves a ride without a driver. */
  protected rest(): void {}

  /** Stops the fall of a ride that stands on something. */
  protected stopSinking(): void {
    this.ride.velocity.y = 0;
    this.way.y = 0;
  }

  private readMoveInput(): void {
    const { ride, settings, wanted } = this;
    const { held } = ride;
    if (!ride.isInCommand() || held.has(TX4Action.STOP_PLAYER)) {
      this.letGo();
      return;
    }
    const { lean } = InputToGameMapper;
    const isLeaning = (lean.x !== 0 || lean.y !== 0) && !KeyboardController.locked;
    const right = isLeaning ? lean.x : this.readKeys(TX4Action.RIGHT, TX4Action.LEFT);
    const down = isLeaning ? lean.y : this.readKeys(TX4Action.DOWN, TX4Action.UP);
    wanted.setXY(right * settings.speedHorizontal, down * settings.speedVertical);
    if (!wanted.isZero()) this.way.setZero();
  }

  private readKeys(forth: TX4Action, back: TX4Action): number {
    const { held } = this.ride;
    return held.has(forth) ? 1 : -Number(held.has(back));
  }

  protected drive(axis: "x" | "y", limit: number): void {
    const { ride, way } = this;
    const speed = this.approachSpeed(ride.velocity[axis], this.wanted[axis], way[axis], limit);
    const step = speed * ride.timeScale;
    ride.velocity[axis] = speed;
    ride.position[axis] += step;
    if (way[axis] !== 0) way[axis] -= step;
    if (axis === "x" && speed !== 0) ride.moveDirection = Math.sign(speed);
  }

  private approachSpeed(speed: number, wanted: number, way: number, limit: number): number {
    const { originalVelXLerpSpeed: speedLerp } = this.settings;
    if (way !== 0) return approachPlace(speed, way, limit, speedLerp);
    return wanted === 0 ? Utility.dampToZero(speed, speedLerp) : Utility.lerp(speed, wanted, speedLerp);
  }

  /** Returns false if a wall stops the ride. */
  protected checkWall(direction: number): boolean {
    const { ride } = this;
    const { position, velocity } = ride;
    const half = ride.getCollisionWidth() / 2;
    ahead.x = position.x + direction * (half + Math.abs(velocity.x));
    const wall = this.findWall();
    if (!wall) return true;
    if (wall.has(COLLIDER_DEATH)) this.meetDeath();
    if (wall.has(OPEN)) {
      ride.ground.feel(wall);
      return true;
    }
    const edge = Utility.getClosestValue(wall.getXIntersections(ahead.y), position.x);
    if ((position.x - edge) * direction + half <= 0) return true;
    position.x = edge - direction * half;
    ride.ground.feel(wall);
    return false;
  }

  /** Returns the wall at the first of the ride's heights that has one. */
  private findWall() {
    const { position, velocity } = this.ride;
    const half = (this.ride.collision?.getHeight() ?? 0) / 2;
    for (const height of this.wallHeights) {
      ahead.y = position.y + velocity.y + height * half;
      const wall = findCollider(ahead);
      if (wall) return wall;
    }
    return null;
  }

  /** Called when an abyss begins beside the ride. */
  protected meetDeath(): void {}
}
