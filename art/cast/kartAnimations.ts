import { during, hump, wave } from "../effects/moves.ts";
import { clamp, lerp, smooth } from "../paint/maths.ts";
import { type Animation, playSound, signal } from "../workshop.ts";
import { AT_REST, blend, FLYING_PITCH, type KartPose, SKID_TURN } from "./pose.ts";
import type { Racer } from "./Racer.ts";

/** A motion as a function of time. */
export interface Film {
  readonly length: number;
  readonly loop?: boolean;
  readonly events?: Animation["events"];
  at(seconds: number): KartPose;
}

type Side = "left" | "right";

/** How far a kart turns at each level of steering. The first is what one sees most: it must be plain at a glance. */
const LEVELS = { Low: 0.5, Soft: 0.62, Mid: 0.75, Hard: 0.88, Extreme: 1 } as const;
type Level = keyof typeof LEVELS;
const ORDER = Object.keys(LEVELS) as Level[];
const SIDES: readonly Side[] = ["left", "right"];

const steady = (side: Side, level: Level) => `straight_${side}${level}`;
const capital = (side: Side) => (side === "left" ? "Left" : "Right");
const change = (side: Side, from: Level, to: Level) => `${steady(side, from)}To${capital(side)}${to}`;
const straighten = (side: Side) => `${steady(side, "Low")}ToStraight`;
const AIR = [
  "jump_enter",
  "jump_loop",
  "jump_land",
  "straight_fly_enter",
  "straight_fly_idle",
  "straight_fly_exit",
];

/** All that the race plays. */
export const NEEDED: readonly string[] = [
  "straight",
  ...SIDES.flatMap((side) => [
    ...ORDER.map((level) => steady(side, level)),
    ...ORDER.slice(1).flatMap((level, i) => {
      const below = ORDER[i] ?? level;
      return [change(side, below, level), change(side, level, below)];
    }),
    straighten(side),
  ]),
  ...AIR,
  "skid",
  "hurt",
];

const ONE_STEP = 1 / 60;
/** One level of steering takes five steps. */
const CHANGE = 5 * ONE_STEP;

/** Swings out from 1 after a push, `perSecond` times a second; the greater `calm`, the sooner it is over. */
const spring = (seconds: number, calm: number, perSecond: number, late = 0) =>
  Math.exp(-calm * seconds) * wave(seconds - late, perSecond, 0.25);

export function kartAnimations(racer: Racer, rival: boolean): Record<string, Film> {
  const straight: KartPose = { ...AT_REST, look: racer.gaze };

  /** The kart in a bend: it leans out, its driver leans in and looks where he wants to go. */
  const steering = (turn: number): KartPose => ({
    ...AT_REST,
    turn,
    look: Math.sign(turn) * (0.96 + 0.24 * Math.abs(turn)),
    slide: -8 * turn,
    height: 1 - 0.04 * Math.abs(turn),
    tilt: -3 * turn,
    lean: 19 * turn,
    nod: 3 * turn,
    sway: -34 * turn,
    tail: -26 * turn,
    wave: 1.3,
    // From level to level the scarf waves on as it would in a change's five steps.
    phase: 2 * Math.abs(turn) - 1,
    smoke: Math.min(1, 1.1 * Math.abs(turn)),
    sparks: Math.abs(turn) > LEVELS.Low + 0.01 ? 0.35 + 0.75 * Math.abs(turn) : 0,
  });

  /** Road and engine shake everything a little; all of it closes after a second. */
  const alive = (pose: KartPose, seconds: number): KartPose => ({
    ...pose,
    height: pose.height + 0.011 * wave(seconds, 5),
    tilt: pose.tilt + (0.4 + 0.8 * Math.abs(pose.turn)) * wave(seconds, 3),
    hop: pose.hop + 1.1 * wave(seconds, 2),
    nod: pose.nod + 1.4 * wave(seconds, 1),
    ears: pose.ears + 5 * wave(seconds, 3, -0.2),
    sway: pose.sway + (3 + 5 * Math.abs(pose.turn)) * wave(seconds, 2),
    tail: pose.tail + 6 * wave(seconds, 2, 0.3),
    phase: pose.phase + seconds * 3,
  });

  /**
   * The engine is asked for again and again: it runs on if it runs, and comes back after a pause. The first step of a
   * kart happens behind the loading screen, where it must not be heard yet.
   */
  const engine = (length: number): Animation["events"] =>
    rival
      ? []
      : Array.from({ length: Math.floor(length * 5) }, (_, fifth) => [
          fifth / 5 + 3 * ONE_STEP,
          playSound("audio/sounds/carLoop", { volume: 0.4, loops: "continuePlaying" }),
        ]);

  const drive = (length: number, at: (seconds: number) => KartPose): Film => ({
    length,
    loop: true,
    events: engine(length),
    at: (seconds) => alive(at(seconds), seconds),
  });

  const films: Record<string, Film> = {};

  // Going straight, the driver looks round once in a while.
  const glance: KartPose = { ...straight, look: -Math.sign(racer.gaze) * 1.15, lean: -2, ears: -4 };
  films.straight = drive(6, (seconds) =>
    blend(straight, glance, smooth(during(seconds, 3.6, 3.8)) - smooth(during(seconds, 4.7, 4.9))),
  );

  for (const side of SIDES) {
    const way = side === "left" ? -1 : 1;
    const low = steering(way * LEVELS.Low);
    // The race jumps from straight to Low and shows the first picture of Low on the way back, too. So that picture
    // lies half-way, and a long bend is corrected once in a while.
    const half = blend(straight, low, 0.5);
    films[steady(side, "Low")] = drive(3, (seconds) => {
      const pose = blend(half, low, during(seconds, 0, 3 * ONE_STEP) - during(seconds, 3 - 4 * ONE_STEP, 3));
      // The driver throws himself into the bend; ears and tail are left behind, and swing after him.
      const thrown = way * spring(seconds, 6, 2.5, 0.1);
      return {
        ...pose,
        lean: pose.lean + 7 * thrown,
        sway: pose.sway - 34 * thrown,
        tail: pose.tail - 30 * thrown,
      };
    });
    films[straighten(side)] = {
      length: CHANGE,
      at: (seconds) => {
        const t = during(seconds, 0, CHANGE);
        const pose = blend(half, straight, t);
        return { ...pose, sway: pose.sway + way * 12 * hump(t), phase: (t - 1) / 4 };
      },
    };
    ORDER.slice(1).forEach((level, i) => {
      const below = ORDER[i] ?? level;
      const [from, to] = [steering(way * LEVELS[below]), steering(way * LEVELS[level])];
      films[steady(side, level)] = drive(1, () => to);
      films[change(side, below, level)] = {
        length: CHANGE,
        at: (seconds) => blend(from, to, during(seconds, 0, CHANGE)),
      };
      films[change(side, level, below)] = {
        length: CHANGE,
        at: (seconds) => blend(to, from, during(seconds, 0, CHANGE)),
      };
    });
  }
  return { ...films, ...inTheAir(straight, rival), ...hits(straight) };
}

function inTheAir(straight: KartPose, rival: boolean): Record<string, Film> {
  const floating: KartPose = {
    ...straight,
    pitch: FLYING_PITCH,
    // Whoever drives with his head turned holds it high now: a long bill stands clear of the wings.
    look: 1.4 * straight.look,
    nod: -16 * straight.look,
    height: 1.03,
    hop: 5,
    ears: 8,
    wave: 1.5,
    cheer: true,
  };
  const thrown: KartPose = {
    ...floating,
    pitch: 0.34,
    height: 1.12,
    hop: -3,
    ears: 42,
    sway: 10,
    tilt: -13,
    lean: 7,
  };
  const float = (seconds: number): KartPose => ({
    ...floating,
    tilt: 9 * wave(seconds, 1),
    lean: -9 * wave(seconds, 1, -0.12),
    hop: floating.hop + 2 * wave(seconds, 3),
    sway: -14 * wave(seconds, 1, -0.2),
    ears: floating.ears + 9 * wave(seconds, 2, 0.3),
    tail: 8 * wave(seconds, 2),
    phase: seconds * 4,
  });
  const gliding: KartPose = { ...floating, sail: 1, cheer: false, pitch: 0.16, hop: 2, height: 1 };
  const glide = (seconds: number): KartPose => ({
    ...gliding,
    tilt: 5 * wave(seconds, 0.5),
    lean: -5 * wave(seconds, 0.5, -0.1),
    tail: 8 * wave(seconds, 1),
    ears: 14 + 7 * wave(seconds, 2, 0.3),
    sway: -9 * wave(seconds, 0.5, -0.2),
    phase: seconds * 3,
  });
  const cheers: Animation["events"] = rival ? [] : [[0.05, signal(15)]];

  /** The ramp presses the kart down and throws it up; by `settled` it flies as in `to`. */
  const takeOff = (seconds: number, to: KartPose, settled: number): KartPose => {
    const off = blend({ ...straight, height: 0.9 }, thrown, smooth(during(seconds, 0, 0.1)));
    return { ...blend(off, to, smooth(during(seconds, 0.12, settled))), phase: 4 * (seconds - settled) };
  };

  /** The kart lands on its springs: pressed flat, up again, at rest; the driver follows a little later. */
  const land = (seconds: number, from: KartPose, length: number): KartPose => {
    const rest = 1 - (seconds / length) ** 4;
    const late = rest * spring(seconds, 5, 2.8, 0.05);
    const rocking = rest * spring(seconds, 3, 3.4, 0.22) * during(seconds, 0.04, 0.16);
    const pose = blend(from, straight, smooth(during(seconds, 0, 0.12)));
    return {
      ...pose,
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
  };

  return {
    jump_enter: { length: 0.3, at: (seconds) => takeOff(seconds, float(0), 0.3) },
    jump_loop: { length: 2, loop: true, at: float },
    jump_land: {
      length: 0.42,
      events: cheers,
      at: (seconds) => land(seconds, { ...floating, cheer: false }, 0.42),
    },
    straight_fly_enter: {
      length: 0.5,
      at: (seconds) => {
        const pose = takeOff(seconds, glide(0), 0.4);
        const open = during(seconds, 0.16, 0.5);
        return {
          ...pose,
          sail: open && lerp(0.15, 1, 1 - (1 - open) ** 3) * (1 + 0.14 * Math.sin(open * Math.PI)),
        };
      },
    },
    straight_fly_idle: { length: 2, loop: true, at: glide },
    straight_fly_exit: { length: 0.46, events: cheers, at: (seconds) => land(seconds, gliding, 0.46) },
  };
}

/** Seconds after which a kart that was thrown is back on the road. */
const DOWN = 0.55;

function hits(straight: KartPose): Record<string, Film> {
  const dizzy = (seconds: number) => during(seconds, 0, 0.1) * (1 - during(seconds, 0.85, 1));
  return {
    // The tail breaks away to one side, to the other, and is caught; the driver is flung about a little later.
    skid: {
      length: 1,
      at: (seconds) => {
        const swing = (late: number) =>
          clamp(1.5 * wave(Math.max(0, seconds - late), 1.5), -1, 1) * (1 - smooth(during(seconds, 0.5, 1)));
        const [now, flung] = [swing(0), swing(0.06)];
        return {
          ...straight,
          turn: SKID_TURN * now,
          slide: -24 * flung,
          look: lerp(straight.look, -1.2 * Math.sign(flung), Math.min(1, 2 * Math.abs(flung))),
          tilt: -8 * now,
          lean: -17 * flung,
          hop: 5 * Math.abs(flung),
          ears: 18 * Math.abs(flung),
          sway: -26 * swing(0.12),
          tail: -14 * flung,
          wave: 1.8,
          phase: seconds * 5,
          cheer: seconds > 0.04 && seconds < 0.72,
          smoke: 1.25 * dizzy(seconds),
          dizzy: dizzy(seconds),
        };
      },
    },
    // A blow throws the kart out of the blast and head over heels; it comes down flat and bounces, its driver reels.
    hurt: {
      length: 1,
      at: (seconds) => {
        const flight = during(seconds, 0, DOWN);
        const flies = flight < 1;
        const high = hump(flight ** 0.72);
        const since = Math.max(0, seconds - DOWN);
        const rest = flies ? 0 : 1 - during(seconds, DOWN, 1) ** 4;
        const late = rest * spring(since, 5, 3, 0.05);
        const reeling = rest * wave(since, 3.3);
        return {
          ...straight,
          pitch: flies ? FLYING_PITCH : 0,
          lift: 135 * high + 13 * hump(during(since, 0.08, 0.25)),
          tilt: -360 * smooth(during(seconds, 0.03, DOWN - 0.02)) + 6 * reeling,
          height: 1 + 0.2 * hump(during(seconds, 0, 0.2)) - 0.32 * rest * spring(since, 8, 3.4),
          look: flies ? 1.2 : lerp(straight.look, 1.2 * Math.sign(reeling), Math.abs(reeling)),
          lean: 12 * high - 13 * reeling,
          nod: -8 * reeling,
          hop: 4 * high - 10 * late,
          ears: 18 * high + 50 * Math.max(late, late / 2),
          sway: 30 * high + 22 * reeling,
          tail: 30 * high + 24 * reeling,
          wave: 1 + high,
          phase: seconds * 5,
          cheer: flies,
          smoke: 1.2 * hump(during(since, 0, 0.36) ** 0.5) * rest,
          dizzy: dizzy(seconds),
        };
      },
    },
  };
}
