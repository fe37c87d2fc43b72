import { degrees, item, rad } from "../../paint/maths.ts";
import type { Pose } from "./Pose.ts";

/** How far below the middle of the head the neck is, and how far below it the sill cuts off the body. */
export const NECK = 95;
export const HIP = 262;

/** Something on a racer that follows his movements a little late, such as an ear, a tail or the end of a scarf. */
export interface Follower {
  readonly on: "head" | "body";
  /** Its root, and the way from there to its end. Long things swing slowly. */
  readonly root: readonly [x: number, y: number];
  readonly points: readonly [x: number, y: number];
  /** How many times it swings in a second. */
  readonly speed?: number;
  /** How soon it comes to rest, from 0 to 1. */
  readonly calm?: number;
  /** The largest angle that it reaches, in degrees, however hard he is shaken. */
  readonly most?: number;
}

const turned = (x: number, y: number, angle: number) =>
  [x * Math.cos(angle) - y * Math.sin(angle), x * Math.sin(angle) + y * Math.cos(angle)] as const;

/** Returns where a spot of the head or body is, and how far it is turned, in radians. */
function spotOf(pose: Pose, { on, root: [x, y] }: Follower): readonly [x: number, y: number, angle: number] {
  const tilt = on === "head" ? rad(pose.tilt) : 0;
  const lean = rad(pose.lean);
  const [headX, headY] = turned(x, y - NECK, tilt);
  const lifted = on === "head" ? pose.neck : 0;
  const [bodyX, bodyY] = turned(headX, headY + NECK - lifted - HIP, lean);
  return [bodyX + pose.x, bodyY * pose.height - pose.up, tilt + lean];
}

const STEP = 1 / 60;
/** How many times the swinging is worked out for each frame. With only one, quick springs would become unstable. */
const SUBSTEPS = 4;

/** Returns how far something lags behind in each pose of a film, in degrees. */
export function follow(follower: Follower, poses: readonly Pose[]): number[] {
  const { points, speed: swings = 2.6, calm = 0.22, most = 34 } = follower;
  const length = Math.hypot(...points);
  const stiffness = (swings * 2 * Math.PI) ** 2;
  const spots = poses.map((pose) => spotOf(pose, follower));
  let [angle, speed] = [0, 0];
  return spots.map((_, i) => {
    const [before, now, after] = [i - 1, i, i + 1].map((at) =>
      item(spots, Math.min(spots.length - 1, Math.max(0, at))),
    ) as [(typeof spots)[0], (typeof spots)[0], (typeof spots)[0]];
    const pull = (k: 0 | 1 | 2) => (before[k] - 2 * now[k] + after[k]) / STEP ** 2;
    const [dx, dy] = turned(points[0] / length, points[1] / length, now[2] + angle);
    const push = -(pull(1) * dx - pull(0) * dy) / length - pull(2);
    for (let step = 0; step < SUBSTEPS; step++) {
      const force = push - stiffness * angle - 2 * calm * Math.sqrt(stiffness) * speed;
      speed += (force * STEP) / SUBSTEPS;
      angle += (speed * STEP) / SUBSTEPS;
    }
    return most * Math.tanh(degrees(angle) / most);
  });
}
