import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { isWarned } from "../flight/flight.ts";

const RADIANS = Math.PI / 180;

/** The area in front of an enemy in which it sees targets. Degrees count upwards from straight ahead. */
export class Range {
  constructor(
    readonly radius: number,
    readonly upperAngle: number,
    readonly lowerAngle: number,
    private readonly owner: Entity,
    /** How far behind its owner the area begins. */
    readonly centerOffset = 0,
    readonly upperShootAngle = upperAngle,
    readonly lowerShootAngle = lowerAngle,
  ) {}

  /**
   * True if an owner who looks to this side sees the place. Always false while a warning is shown, so that nothing
   * fires.
   */
  contains({ x, y }: Readonly<Pick<Point, "x" | "y">>, facing: number): boolean {
    const { position } = this.owner;
    const ahead = (x - position.x) * facing + this.centerOffset;
    const down = y - position.y;
    return (
      !isWarned() &&
      Math.hypot(ahead, down) <= this.radius &&
      distanceBelow(this.upperAngle, ahead, down) >= 0 &&
      distanceBelow(this.lowerAngle, ahead, down) <= 0
    );
  }
}

/** Returns how far a place is below the line that leaves the origin at this angle. */
const distanceBelow = (angle: number, ahead: number, down: number): number =>
  Math.cos(angle * RADIANS) * down + Math.sin(angle * RADIANS) * ahead;
