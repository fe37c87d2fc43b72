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

/** Out of sight, behind the counter. */
export const BEHIND = -500;

/** A hop on the spot: `t` from 0 to 1 goes over its flight and the landing. */
export function hop(t: number, high: number): { readonly up: number; readonly height: number } {
  const phase = t - Math.floor(t);
  const flight = 0.68;
  if (phase < flight) {
    const rise = Math.sin((phase / flight) * Math.PI);
    return { up: high * rise, height: 0.97 + 0.1 * rise };
  }
  const press = Math.sin(((phase - flight) / (1 - flight)) * Math.PI);
  return { up: 0, height: 0.97 - 0.11 * press };
}
