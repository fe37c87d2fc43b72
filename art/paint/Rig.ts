import type { Path2D } from "@napi-rs/canvas";
import { along, type Point, type Spot, TURN } from "./maths.ts";
import { hull, polygon } from "./shapes.ts";

/** A ball in space: the corner of a solid body. */
export type Ball = readonly [x: number, y: number, z: number, radius: number];
/** A point as it appears in the picture, and how large a unit is there. */
type Projected = readonly [x: number, y: number, scale: number];

export interface RigPose {
  readonly yaw?: number;
  readonly roll?: number;
  readonly pitch?: number;
  /** Height above the ground. */
  readonly lift?: number;
  readonly pivot?: Spot;
  readonly camera?: Camera;
}

/** The camera's height above the ground and its distance. */
interface Camera {
  readonly height: number;
  readonly distance: number;
}

/** The camera of the road. Its horizon lies 226 units above the wheels. */
const CAMERA: Camera = { height: 226, distance: 560 };

/**
 * Projects solid things, such as karts and houses, onto the picture. Their corners are points in space, so they still
 * stand on the road when they turn.
 */
export class Rig {
  readonly yaw: number;
  readonly roll: number;
  readonly pitch: number;
  readonly lift: number;
  readonly pivot: Spot;
  private readonly camera: Camera;

  constructor(pose: RigPose = {}) {
    const { yaw = 0, roll = 0, pitch = 0, lift = 0, pivot = [0, 0, 45], camera = CAMERA } = pose;
    this.yaw = yaw;
    this.roll = roll;
    this.pitch = pitch;
    this.lift = lift;
    this.pivot = pivot;
    this.camera = camera;
  }

  /** Returns the spot after all turns. Its z is the depth by which parts are sorted. */
  turn(spot: Spot | Ball): Spot {
    const [px, py, pz] = this.pivot;
    let [x, y, z] = [spot[0] - px, spot[1] - py, spot[2] - pz];
    [x, y] = rotate(x, y, -this.roll);
    [z, y] = rotate(z, y, this.pitch);
    [x, z] = rotate(x, z, -this.yaw);
    return [x + px, y + py + this.lift, z + pz];
  }

  project(spot: Spot | Ball): Projected {
    const [x, y, z] = this.turn(spot);
    const { height, distance } = this.camera;
    const scale = distance / (distance + z);
    return [x * scale, (height - y) * scale - height, scale];
  }

  /** How much a face at `spot` that looks along `towards` is turned to the viewer: 1 fully, below 0 not at all. */
  facing(spot: Spot, towards: Spot): number {
    const [x, y, z] = this.turn(spot);
    const [fx, fy, fz] = this.turn([spot[0] + towards[0], spot[1] + towards[1], spot[2] + towards[2]]);
    const eye: Spot = [-x, this.camera.height - y, -this.camera.distance - z];
    const dot = (fx - x) * eye[0] + (fy - y) * eye[1] + (fz - z) * eye[2];
    return dot / Math.hypot(...eye) / Math.hypot(...towards);
  }

  /** The outline of a solid body whose corners are balls. */
  body(...balls: Ball[]): Path2D {
    return polygon(
      hull(
        balls.flatMap((ball) => {
          const [x, y, scale] = this.project(ball);
          const radius = ball[3] * scale;
          return along(
            48,
            (t): Point => [x + Math.cos(t * TURN) * radius, y + Math.sin(t * TURN) * radius],
            true,
          );
        }),
      ),
    );
  }

  /** A flat face in space, or a line if it isn't closed. */
  face(spots: readonly Spot[], closed = true): Path2D {
    return polygon(
      spots.map((spot): Point => this.flat(spot)),
      closed,
    );
  }

  /** The outline of a solid body whose corners are spots. */
  span(spots: readonly Spot[]): Path2D {
    return polygon(hull(spots.map((spot): Point => this.flat(spot))));
  }

  private flat(spot: Spot): Point {
    const [x, y] = this.project(spot);
    return [x, y];
  }
}

function rotate(a: number, b: number, angle: number): [number, number] {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  return [a * cos - b * sin, a * sin + b * cos];
}
