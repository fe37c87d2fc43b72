import type { Path2D } from "@napi-rs/canvas";
import { along, degrees, lerp, type Point, rad, TURN } from "../paint/maths.ts";
import { hull, polygon } from "../paint/shapes.ts";

/** A point in the picture, and how much its place on the head faces the viewer. Below 0 it is behind the head. */
type OnSkull = readonly [x: number, y: number, facing: number];

/**
 * A head is a painted ball. Markings, eyes and bill have a longitude and latitude in degrees, so the head can look
 * anywhere. Longitude 0 is the back of the head and 180 the face; latitude 90 is the crown.
 */
export class Skull {
  constructor(
    readonly radiusX: number,
    readonly radiusY: number,
    /** Where the head looks, in radians: 0 is away from the viewer, above 0 is to the right. */
    readonly yaw: number,
    private readonly tilt = rad(8),
  ) {}

  /** Returns a place on the head. `far` is its distance from the middle, where 1 is the skin. */
  at(longitude: number, latitude: number, far = 1): OnSkull {
    const [lon, lat] = [rad(longitude), rad(latitude)];
    return this.project(
      Math.sin(lon) * Math.cos(lat) * far,
      Math.sin(lat) * far,
      Math.cos(lon) * Math.cos(lat) * far,
    );
  }

  /** Returns the edge of a round patch whose middle lies `far` from the middle of the head. */
  disc(longitude: number, latitude: number, radius: number, far = 1): OnSkull[] {
    const [lon, lat] = [rad(longitude), rad(latitude)];
    const out = [Math.sin(lon) * Math.cos(lat), Math.sin(lat), Math.cos(lon) * Math.cos(lat)] as const;
    const right = [Math.cos(lon), 0, -Math.sin(lon)] as const;
    const up = [-Math.sin(lon) * Math.sin(lat), Math.cos(lat), -Math.cos(lon) * Math.sin(lat)] as const;
    return along(
      40,
      (t) => {
        const [c, s] = [Math.cos(t * TURN) * radius, Math.sin(t * TURN) * radius];
        const part = (k: 0 | 1 | 2) => out[k] * far + right[k] * c + up[k] * s;
        return this.project(part(0), part(1), part(2));
      },
      true,
    );
  }

  patch(longitude: number, latitude: number, radius: number, far = 1): Path2D {
    return outline(this.disc(longitude, latitude, radius, far));
  }

  /** The visible part of a strap that runs round the head at a latitude. */
  band(latitude: number, half: number, far = 1.02): Path2D {
    const seen = along(47, (t) => lerp(-92, 92, t) + degrees(this.yaw));
    const edge = (lat: number) => seen.map((lon) => flat(this.at(lon, lat, far)));
    return polygon([...edge(latitude + half), ...edge(latitude - half).reverse()]);
  }

  /** A stripe from the nape over the crown, `off` beside the middle. */
  stripe(off: number, half: number, width: (t: number) => number): Path2D {
    const left: Point[] = [];
    const right: Point[] = [];
    for (const t of along(41, (u) => u)) {
      const angle = rad(lerp(2, 175, t));
      const edge = (x: number) => {
        const round = Math.sqrt(Math.max(0, 1 - x * x));
        return this.project(x, round * Math.sin(angle), round * Math.cos(angle));
      };
      const [a, b] = [edge(off - half * width(t)), edge(off + half * width(t))];
      left.push(this.onRim(a));
      right.push(this.onRim(b));
      if (a[2] < 0 && b[2] < 0) break;
    }
    return polygon([...left, ...right.reverse()]);
  }

  /** A bar across the head that is thickest in its middle, like the stripes of a tiger. */
  bar(longitude: number, latitude: number, half: number, thick: number): Path2D {
    const edge = (way: number) =>
      along(21, (t): Point => {
        const across = t * 2 - 1;
        const up = way * thick * (1 - across * across) ** 0.7 - Math.abs(across) * 6;
        return flat(this.at(longitude + across * half, latitude + up));
      });
    return polygon([...edge(1), ...edge(-1).reverse()]);
  }

  private project(x: number, y: number, z: number): OnSkull {
    const [cos, sin] = [Math.cos(this.yaw), Math.sin(this.yaw)];
    const [across, deep] = [x * cos - z * sin, x * sin + z * cos];
    const [c, s] = [Math.cos(this.tilt), Math.sin(this.tilt)];
    return [across * this.radiusX, -(y * c - deep * s) * this.radiusY, y * s + deep * c];
  }

  /** Moves a point that is behind the head out past its rim, so that a shape there closes outside the skin. */
  private onRim([x, y, facing]: OnSkull): Point {
    if (facing >= 0) return [x, y];
    const [ux, uy] = [x / this.radiusX, y / this.radiusY];
    const far = 1.1 / (Math.hypot(ux, uy) || 1);
    return [ux * far * this.radiusX, uy * far * this.radiusY];
  }
}

export const flat = ([x, y]: OnSkull): Point => [x, y];
export const outline = (places: readonly OnSkull[]): Path2D => polygon(hull(places.map(flat)));
