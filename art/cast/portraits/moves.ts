import { clamp, smooth, TURN } from "../../paint/maths.ts";
import type { Change, Pose } from "./Pose.ts";

/** Rises from 0 to 1 after `from` and falls again before `to`; both take `ramp` seconds. */
export const during = (seconds: number, from: number, to: number, ramp = 0.2) =>
  smooth(clamp((seconds - from) / ramp)) * smooth(clamp((to - seconds) / ramp));

/** Swings between -1 and 1, `times` times in `length` seconds. */
export const swing = (seconds: number, times: number, length: number, shift = 0) =>
  Math.sin(((seconds / length) * times + shift) * TURN);

/** The cup blinks in the light at these moments. */
export function glints(seconds: number, moments: readonly number[]): Change<Pose> {
  const blink = Math.max(0, ...moments.map((moment) => 1 - Math.abs(seconds - moment - 0.2) / 0.2));
  return { props: { glint: { size: blink * 1.3, turn: blink * 50 } } };
}
