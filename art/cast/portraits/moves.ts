import { clamp, smooth, TURN } from "../../paint/maths.ts";
import type { Key } from "./acting.ts";
import type { Change, Pose, PropPose } from "./Pose.ts";

/** Rises from 0 to 1 after `from`, and falls again before `to`. Both take `ramp` seconds. */
export const during = (seconds: number, from: number, to: number, ramp = 0.2) =>
  smooth(clamp((seconds - from) / ramp)) * smooth(clamp((to - seconds) / ramp));

/** Swings between -1 and 1, `times` times in `length` seconds. */
export const swing = (seconds: number, times: number, length: number, shift = 0) =>
  Math.sin(((seconds / length) * times + shift) * TURN);

/** Lets the cup twinkle at these moments, or the medal, if `light` is "shine". */
export function glints(seconds: number, moments: readonly number[], light = "glint"): Change<Pose> {
  const blink = Math.max(0, ...moments.map((moment) => 1 - Math.abs(seconds - moment - 0.2) / 0.2));
  return { props: { [light]: { size: blink * 1.6, turn: blink * 50 } } };
}

/** Something light that rises, grows and disappears while `t` goes from 0 to 1. `aside` is how far it drifts. */
export function drifting(t: number, aside: number): Change<PropPose> {
  if (t <= 0 || t >= 1) return {};
  return {
    size: (0.8 + 0.7 * t) * smooth(clamp(t * 7)) * smooth(clamp((1 - t) * 6)),
    x: aside * t + 9 * Math.sin(t * 9),
    y: -120 * t,
    turn: 14 * Math.sin(t * 7),
  };
}

/** Lets a racer land at `seconds`. He is pressed down by his `weight` and springs back. */
export const landing = (seconds: number, up = 0, weight = 1): Key[] => [
  [seconds, { up, height: 1 }, "in"],
  [seconds + 0.08, { height: 1 - 0.16 * weight, neck: -8 * weight }, "out"],
  [seconds + 0.25, { height: 1.04, neck: 3 }],
  [seconds + 0.4, { height: 1, neck: 0 }],
];

/** A height at which the racer is out of sight, behind the counter. */
export const BEHIND = -500;

/** The share of a hop that is spent in the air. */
const FLIGHT = 0.68;

/** Lets a racer hop on the spot, once every `beat` seconds. `strength` fades the hopping in and out, from 0 to 1. */
export function hop(pose: Pose, seconds: number, beat: number, high: number, strength: number): Change<Pose> {
  const phase = seconds / beat - Math.floor(seconds / beat);
  const rise = Math.sin(clamp(phase / FLIGHT) * Math.PI);
  const press = Math.sin(clamp((phase - FLIGHT) / (1 - FLIGHT)) * Math.PI);
  return {
    up: pose.up + strength * high * rise,
    height: pose.height + strength * (0.06 * rise - 0.12 * press),
  };
}
