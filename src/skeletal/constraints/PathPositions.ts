import type { PathAttachment } from "../attachments/PathAttachment.ts";
import { withRoom } from "../FloatBuffer.ts";
import type { Slot } from "../Slot.ts";

/** Two places that are closer together than this count as one. */
export const TOUCHING = 0.00001;

const SEGMENTS = 10;

/** Finds places along a path: the point of each, and the path's direction there in radians. */
export class PathPositions {
  /** x, y and direction of each place, and two floats to spare. */
  out = new Float32Array(32);
  private world = new Float32Array(64);
  private curveLengths = new Float32Array(8);
  private readonly segmentLengths = new Float32Array(SEGMENTS);

  /**
   * `spaces` holds the distance from each place to the one before it; the first counts from `position`. With
   * `percentSpacing` these are shares of the path's length, and this call changes them into lengths.
   */
  computeWorldPositions(
    path: PathAttachment,
    slot: Slot,
    position: number,
    spaces: Float32Array,
    count: number,
    tangents: boolean,
    percentPosition: boolean,
    percentSpacing: boolean,
  ): Float32Array {
    this.out = withRoom(this.out, count * 3 + 2);
    const { closed, constantSpeed } = path;
    const curves = path.worldVerticesLength / 6 - (closed ? 0 : 1);
    const cumulated = constantSpeed ? this.measure(path, slot, curves) : path.lengths;
    const pathLength = cumulated[curves - 1] ?? 0;
    let along = position;
    if (percentPosition) along *= pathLength;
    else if (constantSpeed) along *= pathLength / (path.lengths[curves - 1] ?? 1);
    if (percentSpacing) for (let i = 1; i < count; i++) spaces[i] = spaces[i]! * pathLength;

    let loadedCurve = -1;
    let measuredCurve = -1;
    for (let i = 0, to = 0; i < count; i++, to += 3) {
      const space = spaces[i]!;
      along += space;
      let rest = along;
      if (closed) {
        rest %= pathLength;
        if (rest < 0) rest += pathLength;
      } else if (rest < 0 || rest > pathLength) {
        const end = rest < 0 ? 0 : curves - 1;
        if (!constantSpeed && end !== loadedCurve) this.loadCurve(path, slot, end, curves);
        loadedCurve = end;
        const from = constantSpeed ? end * 6 : 0;
        if (rest < 0) this.addStraight(from, from + 2, from, rest, to);
        else this.addStraight(from + 4, from + 6, from + 6, rest - pathLength, to);
        continue;
      }
      let curve = 0;
      while (curve < curves - 1 && rest > cumulated[curve]!) curve++;
      const before = curve === 0 ? 0 : cumulated[curve - 1]!;
      let share = (rest - before) / (cumulated[curve]! - before);
      if (!constantSpeed && curve !== loadedCurve) this.loadCurve(path, slot, curve, curves);
      loadedCurve = curve;
      const from = constantSpeed ? curve * 6 : 0;
      if (constantSpeed) {
        if (curve !== measuredCurve) this.measureCurve(from, SEGMENTS, this.segmentLengths);
        measuredCurve = curve;
        share = this.evenOut(share);
      }
      this.addCurvePosition(from, share, to, tangents || (i > 0 && space < TOUCHING));
    }
    return this.out;
  }

  /** Puts the four points of one curve at the start of `world`. */
  private loadCurve(path: PathAttachment, slot: Slot, curve: number, curves: number): void {
    const floats = path.worldVerticesLength;
    if (path.closed && curve === curves - 1) {
      path.computeWorldVertices(slot, floats - 4, 4, this.world, 0, 2);
      path.computeWorldVertices(slot, 0, 4, this.world, 4, 2);
    } else {
      path.computeWorldVertices(slot, curve * 6 + 2, 8, this.world, 0, 2);
    }
  }

  /** Loads the whole path and measures its curves. Returns the path's length up to the end of each. */
  private measure(path: PathAttachment, slot: Slot, curves: number): Float32Array {
    const floats = curves * 6 + 2;
    this.world = withRoom(this.world, floats);
    this.curveLengths = withRoom(this.curveLengths, curves);
    const { world, curveLengths } = this;
    if (path.closed) {
      path.computeWorldVertices(slot, 2, floats - 4, world, 0, 2);
      path.computeWorldVertices(slot, 0, 2, world, floats - 4, 2);
      world[floats - 2] = world[0]!;
      world[floats - 1] = world[1]!;
    } else {
      path.computeWorldVertices(slot, 2, floats, world, 0, 2);
    }
    let length = 0;
    for (let curve = 0; curve < curves; curve++) {
      length += this.measureCurve(curve * 6, 4, null);
      curveLengths[curve] = length;
    }
    return curveLengths;
  }

  /**
   * Returns the length of a curve, measured in straight steps. If `cumulated` is given, it receives the length up to
   * the end of each step.
   */
  private measureCurve(from: number, steps: number, cumulated: Float32Array | null): number {
    const { world } = this;
    const step = 1 / steps;
    const x1 = world[from]!;
    const y1 = world[from + 1]!;
    const cx1 = world[from + 2]!;
    const cy1 = world[from + 3]!;
    const cx2 = world[from + 4]!;
    const cy2 = world[from + 5]!;
    const bendX = (x1 - cx1 * 2 + cx2) * 3 * step * step;
    const bendY = (y1 - cy1 * 2 + cy2) * 3 * step * step;
    const dddx = ((cx1 - cx2) * 3 - x1 + world[from + 6]!) * 6 * step * step * step;
    const dddy = ((cy1 - cy2) * 3 - y1 + world[from + 7]!) * 6 * step * step * step;
    let ddx = bendX * 2 + dddx;
    let ddy = bendY * 2 + dddy;
    let dx = (cx1 - x1) * 3 * step + bendX + dddx / 6;
    let dy = (cy1 - y1) * 3 * step + bendY + dddy / 6;
    let length = 0;
    for (let i = 0; i < steps; i++) {
      length += Math.sqrt(dx * dx + dy * dy);
      if (cumulated) cumulated[i] = length;
      dx += ddx;
      dy += ddy;
      ddx += dddx;
      ddy += dddy;
    }
    return length;
  }

  /** Turns a share of the curve's length into the curve's own parameter. */
  private evenOut(share: number): number {
    const { segmentLengths } = this;
    const rest = share * segmentLengths[SEGMENTS - 1]!;
    let segment = 0;
    while (segment < SEGMENTS - 1 && rest > segmentLengths[segment]!) segment++;
    const before = segment === 0 ? 0 : segmentLengths[segment - 1]!;
    return (segment + (rest - before) / (segmentLengths[segment]! - before)) / SEGMENTS;
  }

  /** Adds a place beyond an end of the path: `distance` away from a point, in the direction in which the path ends. */
  private addStraight(behind: number, ahead: number, point: number, distance: number, to: number): void {
    const { world, out } = this;
    const direction = Math.atan2(world[ahead + 1]! - world[behind + 1]!, world[ahead]! - world[behind]!);
    out[to] = world[point]! + distance * Math.cos(direction);
    out[to + 1] = world[point + 1]! + distance * Math.sin(direction);
    out[to + 2] = direction;
  }

  private addCurvePosition(from: number, t: number, to: number, tangent: boolean): void {
    const { world, out } = this;
    const x1 = world[from]!;
    const y1 = world[from + 1]!;
    const cx1 = world[from + 2]!;
    const cy1 = world[from + 3]!;
    // If the curve has no length, t is not a number. The curve's first point serves then.
    if (!(t >= 0.00001)) {
      out[to] = x1;
      out[to + 1] = y1;
      out[to + 2] = Math.atan2(cy1 - y1, cx1 - x1);
      return;
    }
    const cx2 = world[from + 4]!;
    const cy2 = world[from + 5]!;
    const u = 1 - t;
    const x = x1 * u * u * u + 3 * cx1 * u * u * t + 3 * cx2 * u * t * t + world[from + 6]! * t * t * t;
    const y = y1 * u * u * u + 3 * cy1 * u * u * t + 3 * cy2 * u * t * t + world[from + 7]! * t * t * t;
    out[to] = x;
    out[to + 1] = y;
    if (!tangent) return;
    if (t < 0.001) {
      out[to + 2] = Math.atan2(cy1 - y1, cx1 - x1);
      return;
    }
    const behindX = x1 * u * u + 2 * cx1 * u * t + cx2 * t * t;
    const behindY = y1 * u * u + 2 * cy1 * u * t + cy2 * t * t;
    out[to + 2] = Math.atan2(y - behindY, x - behindX);
  }
}
