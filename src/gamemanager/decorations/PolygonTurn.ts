import { cutInteger, float, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Timer } from "../Timer.ts";
import { Utility } from "../Utility.ts";

/**
 * A polygon has arrived when it is less than this part of a step away from its destination. With a whole step, the first
 * step of a full turn could count as the last one.
 */
const ARRIVAL = 0.99;
/** Degrees by which a calculated angle may miss its place. Without them, a bridge could rest again one step later. */
const IMPRECISION = 1e-6;

export const turnSettings = new Settings({
  /** "once", "pingPong", "loop" or "path". Without it, the polygon doesn't turn. */
  rotationType: optional(text, null),
  startAngle: optional(cutInteger, 0),
  destinationAngle: optional(cutInteger, 360),
  /** Degrees for each step. */
  angularVelocity: optional(float, 0),
  /** How many seconds each rest takes, and how many rests there are on the way. */
  stopTimer: optional(integer, 0),
  stopDivisions: optional(integer, 1),
});

/** Turns a wheel, a bridge or a door: round and round, to and fro, or once, with rests in between. */
export class PolygonTurn {
  readonly kind: string;
  angularVelocity = 0;
  destinationAngle = 0;
  private startAngle = 0;
  private readonly restTimer: Timer;
  /** The distance between two rests, in degrees. */
  private readonly restDistance: number;
  /** The angle at which a switch has told the polygon to stop. */
  private maxAngle: number | null = null;

  constructor(record: EntityMapInfo) {
    const settings = record.read(turnSettings);
    const { startAngle, destinationAngle, stopTimer, stopDivisions } = settings;
    this.kind = settings.rotationType?.toLowerCase() ?? "none";
    if (this.kind !== "none") this.setRotationRange(startAngle, destinationAngle, settings.angularVelocity);
    this.restTimer = new Timer(stopTimer);
    if (stopTimer !== 0) this.restTimer.activate();
    this.restDistance = Math.abs(destinationAngle - startAngle) / stopDivisions;
  }

  setRotationRange(start: number, destination: number, angularVelocity: number): void {
    this.startAngle = Math.trunc(start);
    this.destinationAngle = Math.trunc(destination);
    this.angularVelocity = angularVelocity;
  }

  setMaxAngle(angle: number): void {
    this.maxAngle = Math.trunc(angle);
    this.destinationAngle = this.maxAngle;
  }

  /** Returns the rotation after one more step. */
  turn(rotation: number, timeScale: number): number {
    if (this.angularVelocity === 0 || this.rests(rotation, timeScale)) return rotation;
    let turned = rotation + this.angularVelocity;
    if (this.kind === "once") return this.endOnce(turned);
    if (this.kind === "pingpong" && this.isAtDestination(turned)) {
      turned = this.destinationAngle;
      this.setRotationRange(this.destinationAngle, this.startAngle, -this.angularVelocity);
    }
    // Keep the angle small, so that a wheel that turns for hours stays precise.
    return turned % 360;
  }

  private rests(rotation: number, timeScale: number): boolean {
    if (!this.restTimer.active) return false;
    const sinceRest = (Utility.normalizeAngle(rotation) + IMPRECISION) % this.restDistance;
    return sinceRest < Math.abs(this.angularVelocity) && !this.restTimer.update(timeScale);
  }

  private endOnce(rotation: number): number {
    const { maxAngle, angularVelocity, destinationAngle } = this;
    const isPast = maxAngle !== null && (angularVelocity < 0 ? rotation <= maxAngle : rotation > maxAngle);
    if (!isPast && !this.isAtDestination(rotation)) return rotation;
    this.angularVelocity = 0;
    return isPast ? maxAngle : destinationAngle;
  }

  private isAtDestination(rotation: number): boolean {
    const distance = Utility.angleDistance(Utility.normalizeAngle(rotation), this.destinationAngle);
    return distance < ARRIVAL * Math.abs(this.angularVelocity);
  }
}
