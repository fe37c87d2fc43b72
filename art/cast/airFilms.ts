import { during, hump, wave } from "../effects/moves.ts";
import { lerp, smooth } from "../paint/maths.ts";
import { type Animation, signal } from "../workshop.ts";
import { type Film, spring } from "./Film.ts";
import { blend, FLYING_PITCH, type KartPose } from "./pose.ts";

export const IN_THE_AIR: readonly string[] = [
  "jump_enter",
  "jump_loop",
  "jump_land",
  "straight_fly_enter",
  "straight_fly_idle",
  "straight_fly_exit",
];

/** The animations between ramp and landing. In a long jump, the kart opens a sail. */
export function airFilms(straight: KartPose, rival: boolean): Record<string, Film> {
  const floating: KartPose = {
    ...straight,
    pitch: FLYING_PITCH,
    // A driver whose head is turned holds it high in the air, so that a long bill stays clear of his wings.
    look: 1.4 * straight.look,
    nod: -16 * straight.look,
    height: 1.03,
    hop: 5,
    ears: 8,
    wave: 1.5,
    cheer: true,
  };
  const gliding: KartPose = { ...floating, sail: 1, cheer: false, pitch: 0.16, hop: 2, height: 1 };
  const float = (seconds: number) => floatOn(floating, seconds);
  const glide = (seconds: number) => glideOn(gliding, seconds);
  const thrown = { ...floating, ...THROWN };
  const takeOff = (seconds: number, to: KartPose, settled: number) =>
    leaveRamp(seconds, [{ ...straight, height: 0.9 }, thrown, to], settled);
  const cheers: Animation["events"] = rival ? [] : [[0.05, signal(15)]];
  return {
    jump_enter: { length: 0.3, at: (seconds) => takeOff(seconds, float(0), 0.3) },
    jump_loop: { length: 2, loop: true, at: float },
    jump_land: {
      length: 0.42,
      events: cheers,
      at: (seconds) => land(seconds, { ...floating, cheer: false }, straight, 0.42),
    },
    straight_fly_enter: {
      length: 0.5,
      at: (seconds) => ({ ...takeOff(seconds, glide(0), 0.4), sail: unfold(during(seconds, 0.16, 0.5)) }),
    },
    straight_fly_idle: { length: 2, loop: true, at: glide },
    straight_fly_exit: {
      length: 0.46,
      events: cheers,
      at: (seconds) => land(seconds, gliding, straight, 0.46),
    },
  };
}

const THROWN = { pitch: 0.34, height: 1.12, hop: -3, ears: 42, sway: 10, tilt: -13, lean: 7 };

const floatOn = (floating: KartPose, seconds: number): KartPose => ({
  ...floating,
  tilt: 9 * wave(seconds, 1),
  lean: -9 * wave(seconds, 1, -0.12),
  hop: floating.hop + 2 * wave(seconds, 3),
  sway: -14 * wave(seconds, 1, -0.2),
  ears: floating.ears + 9 * wave(seconds, 2, 0.3),
  tail: 8 * wave(seconds, 2),
  phase: seconds * 4,
});

const glideOn = (gliding: KartPose, seconds: number): KartPose => ({
  ...gliding,
  tilt: 5 * wave(seconds, 0.5),
  lean: -5 * wave(seconds, 0.5, -0.1),
  tail: 8 * wave(seconds, 1),
  ears: 14 + 7 * wave(seconds, 2, 0.3),
  sway: -9 * wave(seconds, 0.5, -0.2),
  phase: seconds * 3,
});

/** The sail springs open a little too far, then settles. */
const unfold = (open: number) =>
  open && lerp(0.15, 1, 1 - (1 - open) ** 3) * (1 + 0.14 * Math.sin(open * Math.PI));

/** The ramp presses the kart down and throws it up. From `settled` on, the kart flies level. */
function leaveRamp(
  seconds: number,
  [pressed, thrown, flying]: readonly [KartPose, KartPose, KartPose],
  settled: number,
): KartPose {
  const off = blend(pressed, thrown, smooth(during(seconds, 0, 0.1)));
  return { ...blend(off, flying, smooth(during(seconds, 0.12, settled))), phase: 4 * (seconds - settled) };
}

/**
 * The kart lands on its springs: it is pressed flat, bounces up and comes to rest. The driver follows a little later.
 */
function land(seconds: number, from: KartPose, to: KartPose, length: number): KartPose {
  const rest = 1 - (seconds / length) ** 4;
  const late = rest * spring(seconds, 5, 2.8, 0.05);
  const rocking = rest * spring(seconds, 3, 3.4, 0.22) * during(seconds, 0.04, 0.16);
  return {
    ...blend(from, to, smooth(during(seconds, 0, 0.12))),
    cheer: false,
    sail: from.sail * (1 - during(seconds, 0, 0.15)),
    height: 1 - 0.27 * rest * spring(seconds, 7, 3.2),
    lift: 9 * hump(during(seconds, 0.09, 0.27)),
    hop: late > 0 ? -13 * late : -7 * late,
    ears: late > 0 ? 62 * late : 30 * late,
    tilt: 7 * rocking,
    lean: -9 * rocking,
    sway: -20 * rocking,
    tail: 30 * rocking,
    phase: 3 * (seconds - length),
  };
}
