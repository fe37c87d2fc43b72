import { clamp, lerp, smooth, TURN } from "../../paint/maths.ts";
import { blended, type Change, changed, type Pose } from "./Pose.ts";

const EASES = {
  linear: (t: number) => t,
  in: (t: number) => t * t,
  out: (t: number) => 1 - (1 - t) ** 2,
  inOut: smooth,
  /** Goes past the end and comes back. */
  overshoot: (t: number) => 1 + 2.7 * (t ** 1.4 - 1) ** 3 + 1.7 * (t ** 1.4 - 1) ** 2,
  step: (t: number) => (t < 1 ? 0 : 1),
} as const;

/**
 * [seconds, what has changed by then, how it gets there]. Everything that a key doesn't name stays as the previous key
 * left it.
 */
export type Key = readonly [seconds: number, change: Change<Pose>, ease?: keyof typeof EASES];

/** What a racer does for a while. */
export interface Act {
  readonly keys: readonly Key[];
  /** Default: the time of the last key. */
  readonly length?: number;
  /** Moments at which he blinks. */
  readonly blinks?: readonly number[];
  /** Adds movements that repeat or tremble to those of the keys. */
  readonly also?: (seconds: number, pose: Pose) => Change<Pose> | readonly Change<Pose>[];
}

interface Film {
  readonly length: number;
  at(seconds: number): Pose;
}

const BLINK = 0.12;
const BREATH = 2.4;

/**
 * Returns the pose between two others. On a long way, an arm folds and passes in front of the body, or it would turn
 * like a windmill.
 */
function between(from: Pose, to: Pose, t: number): Pose {
  const pose = blended(from, to, t);
  const passing = (side: "left" | "right") => {
    const far = clamp((Math.abs(to[side].lift - from[side].lift) - 30) / 60);
    const folded = far * Math.sin(clamp(t) * Math.PI);
    return { long: pose[side].long * (1 - 0.35 * folded), bend: lerp(pose[side].bend, -110, folded) };
  };
  return changed(pose, { left: passing("left"), right: passing("right") });
}

/** Plays an act. A loop returns to the pose in which it began. */
export function play(start: Pose, { keys, length, blinks = [], also }: Act, loops: boolean): Film {
  const end = length ?? keys.at(-1)?.[0] ?? 0;
  const stations = [{ seconds: 0, pose: start, ease: EASES.linear }];
  for (const [seconds, change, ease = "inOut"] of keys) {
    const before = stations.at(-1)?.pose ?? start;
    stations.push({ seconds, pose: changed(before, change), ease: EASES[ease] });
  }
  const last = stations.at(-1);
  const opening = stations.findLast(({ seconds }) => seconds === 0);
  if (loops && last && opening && last.seconds < end)
    stations.push({ seconds: end, pose: opening.pose, ease: EASES.inOut });
  const breaths = loops ? Math.max(1, Math.round(end / BREATH)) : 0;
  const breathing = (seconds: number, pose: Pose): Change<Pose> => {
    const breath = Math.sin((seconds / end) * breaths * TURN);
    // A racer who stands still also shifts his weight a little.
    const sway = loops ? Math.sin((seconds / end) * Math.ceil(breaths / 2) * TURN) : 0;
    return {
      height: pose.height * (1 + 0.016 * breath),
      neck: pose.neck + 2 * breath,
      lean: pose.lean + 1.2 * sway,
      tilt: pose.tilt - 0.8 * sway,
    };
  };
  const keyed = (seconds: number): Pose => {
    const next = stations.findIndex((station) => station.seconds > seconds + 1e-6);
    const [from, to] = [stations[next - 1], stations[next]];
    if (!from || !to) return stations.at(-1)?.pose ?? start;
    return between(
      from.pose,
      to.pose,
      to.ease(clamp((seconds - from.seconds) / (to.seconds - from.seconds))),
    );
  };
  return {
    length: end,
    at(seconds) {
      const acted = keyed(seconds);
      const pose = [also?.(seconds, acted) ?? []].flat().reduce<Pose>(changed, acted);
      const blinking = blinks.some((moment) => seconds >= moment && seconds < moment + BLINK);
      return changed(pose, { ...breathing(seconds, pose), ...(blinking && { eyes: "blink" }) });
    },
  };
}
