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

/** On a map of land, which is seen from the side: there a ride has weight, ground below it and walls in its way. */
export abstract class LandMotion extends RideMotion {
  /** One that has weight may fall out of the picture, into an abyss. */
  protected readonly floats: boolean = true;
  /** Where it looks for walls, from its middle up and down, as parts of half its height. */
  protected readonly wallHeights: readonly number[] = [0];
  /** Speeds that held directions ask for. */
  protected readonly wanted = new Point();
  /** So far a finger still leads it. */
  protected readonly way = new Point();

  /** What holds it from below and from above. */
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
    // A wreck has weight wherever it is.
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

  /** As its driver wants. */
  protected move(): void {
    this.drive("x", this.settings.speedHorizontal);
    this.drive("y", this.settings.speedVertical);
    this.updateTilt();
  }

  /** Without a driver. */
  protected rest(): void {}

  /** Something holds it from below. */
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

  /** False where a wall stops it. */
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

  /** At the first of its heights where there is one. */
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

  /** An abyss that begins beside it. */
  protected meetDeath(): void {}
}
