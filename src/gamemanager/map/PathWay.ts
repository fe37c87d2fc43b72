import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../../platform/Debug.ts";
import { float, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityPath } from "../entity/EntityWorld.ts";
import { Part } from "../entity/Part.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";
import { Utility } from "../Utility.ts";
import type { PathLine } from "./PathLine.ts";

/** Settings for an object that follows a path. */
export const followerSettings = new Settings({
  /** If less than 0, the object visits the corners in reverse order. */
  direction: optional(float, 1),
  /** If set, the path may begin with the segment between the last corner and the first. */
  isLooped: given,
});

/** Moves one object along a path of the map. */
export class PathWay extends Part implements EntityPath {
  private direction = 1;
  /** The index of the corner that the follower comes from, and of the one that it heads for. */
  private current = 0;
  private target = 1;
  private startVertex = 0;
  /** True if the follower has reached the end of a path that it follows only once. */
  private hasArrived = false;
  /** On a soft path, the current speed factor, and the factor of the segment that it approaches. */
  private easedSpeed = 0;
  private targetSpeed = 0;

  constructor(
    private readonly line: PathLine,
    private readonly follower: Entity,
  ) {
    super();
    this.startOnPath();
  }

  /** Sets every object on the path that names it. */
  static assignPaths(
    paths: DictionaryKeyValue<string, PathLine>,
    entities: DictionaryKeyValue<string, Entity>,
  ): void {
    paths.forEach((line) => {
      for (const name of line.belongsTo) {
        const follower = entities.get(name);
        if (follower) follower.path = new PathWay(line, follower);
      }
    });
  }

  /** Starts from the corner nearest to the follower. */
  startOnPath(): void {
    const { follower, line } = this;
    const { direction, isLooped } = followerSettings.read(
      follower.name,
      follower.mapInfo?.attributes ?? null,
    );
    const last = line.vertices.length - 1;
    this.direction = direction < 0 ? -1 : 1;
    this.current = line.findNearestVertex(follower.position);
    this.target = this.current + this.direction;
    if (this.target < 0 || this.target > last) {
      if (!isLooped) this.direction = -this.direction;
      this.target = isLooped ? last - this.current : this.current + this.direction;
    }
    this.startVertex = this.current;
    this.hasArrived = false;
    this.easedSpeed = 0;
    this.targetSpeed = line.segmentSpeeds[1] ?? line.segmentSpeeds[0] ?? 1;
    this.aimAtTargetVertex();
  }

  moveFollower(): void {
    this.updateVelocity();
    const { position, velocity, speed, timeScale } = this.follower;
    const way = speed * timeScale;
    position.setXY(position.x + velocity.x * way, position.y + velocity.y * way);
  }

  private updateVelocity(): void {
    const { follower, line } = this;
    if (this.hasArrived && follower.pathType === "once") return;
    this.hasArrived = false;
    const { x, y } = line.getVertex(this.target);
    const step = follower.speed * follower.timeScale;
    const reach = step * this.getSpeedFactor();
    const isReached =
      Utility.distanceSquared(follower.position.x, follower.position.y, x, y) <= reach * reach;
    if (isReached) {
      follower.snapToPosition(x, y);
      this.passVertex();
    }
    if (line.lerpStep !== null) {
      this.easedSpeed = Utility.lerp(this.easedSpeed, this.targetSpeed, line.lerpStep);
    }
    this.aimAtTargetVertex();
    // Step back by one step, because the follower moves right after this and then reaches the corner exactly.
    const { velocity } = follower;
    if (isReached) follower.snapToPosition(x - velocity.x * step, y - velocity.y * step);
  }

  private getSpeedFactor(): number {
    return this.line.lerpStep === null ? this.line.getSpeed(this.current, this.target) : this.easedSpeed;
  }

  private passVertex(): void {
    const { follower, line } = this;
    const last = line.vertices.length - 1;
    let next = this.target + this.direction;
    const isEnd = next < 0 || next > last;
    if (isEnd && follower.pathType === "once") {
      this.hasArrived = true;
    } else {
      if (isEnd && follower.pathType === "pingPong") {
        this.direction = -this.direction;
        next = this.target + this.direction;
      } else if (isEnd) {
        next = last - this.target;
      }
      this.current = this.target;
      this.target = next;
    }
    // At the end of the path, the follower approaches the speed of the last segment but one.
    this.targetSpeed = isEnd
      ? (line.segmentSpeeds.at(-2) ?? this.targetSpeed)
      : line.getSpeed(this.current, this.target);
    if (isEnd) follower.onPathEnd();
  }

  aimAtTargetVertex(): void {
    const { position, velocity } = this.follower;
    const { x, y } = this.line.getVertex(this.target);
    const distance = Utility.distance(position.x, position.y, x, y);
    const factor = this.hasArrived || distance === 0 ? 0 : this.getSpeedFactor() / distance;
    velocity.setXY((x - position.x) * factor, (y - position.y) * factor);
  }

  reverseDirection(): void {
    const { current, target } = this;
    this.direction = -this.direction;
    this.current = target;
    this.target = current;
    this.hasArrived = false;
    this.aimAtTargetVertex();
  }

  setDirection(direction: 1 | -1): void {
    if (direction !== this.direction) this.reverseDirection();
  }

  /** Turns the follower round if its segment leads away from the given side: "left", "right", "up" or "down". */
  changeDirection(name: string): void {
    const from = this.line.getVertex(this.current);
    const to = this.line.getVertex(this.target);
    const leadsAway: Record<string, boolean> = {
      left: to.x > from.x,
      right: to.x < from.x,
      up: to.y > from.y,
      down: to.y < from.y,
    };
    if (leadsAway[name.toLowerCase()]) this.reverseDirection();
  }

  /** Puts the follower back to where it started. */
  resetToStart(): void {
    const { x, y } = this.line.getVertex(this.startVertex);
    this.follower.position.setXY(x, y);
    this.startOnPath();
  }

  get bounds(): Rect {
    return this.line.bounds;
  }

  overlapsRect(rect: Rect): boolean {
    const { left, right, top, bottom } = this.line.bounds;
    return left < rect.right && right > rect.left && top < rect.bottom && bottom > rect.top;
  }

  /** Draws the path. The faster a segment is, the brighter it is drawn. */
  paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
    const { line } = this;
    for (let segment = 0; segment < line.segmentSpeeds.length; segment++) {
      const a = line.getVertex(segment);
      const b = line.getVertex((segment + 1) % line.vertices.length);
      const light = Math.trunc(100 + 10 * (line.segmentSpeeds[segment] ?? 1));
      Bitmap.drawLine(
        batch,
        a.x - camera.x,
        a.y - camera.y,
        b.x - camera.x,
        b.y - camera.y,
        3,
        light,
        light,
        0,
        255,
      );
    }
  }

  override toString(): string {
    return `${this.line.name} belonging to ${this.follower}`;
  }
}
