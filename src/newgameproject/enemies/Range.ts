import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { isWarned } from "../flight/flight.ts";

const RADIANS = Math.PI / 180;

/** The sector in front of its owner in which he sees whom he could fire at. Degrees count upwards from straight ahead. */
export class Range {
  constructor(
    readonly radius: number,
    readonly upperAngle: number,
    readonly lowerAngle: number,
    private readonly owner: Entity,
    /** It begins so far behind him. */
    readonly centerOffset = 0,
    readonly upperShootAngle = upperAngle,
    readonly lowerShootAngle = lowerAngle,
  ) {}

  /** For an owner who looks to this side. Nobody fires while something big is announced. */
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

/** From the line that leaves its beginning at this angle. */
const distanceBelow = (angle: number, ahead: number, down: number): number =>
  Math.cos(angle * RADIANS) * down + Math.sin(angle * RADIANS) * ahead;
