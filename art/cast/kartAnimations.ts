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
const LEVELS = { Low: 0.4, Soft: 0.54, Mid: 0.7, Hard: 0.86, Extreme: 1 } as const;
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
    tail: -22 * turn,
    wave: 1.3,
    smoke: Math.min(1, 1.35 * Math.abs(turn)),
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
    tail: pose.tail + 6 * wave(seconds, 2, 0.3),
    phase: seconds * 3,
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
    films[steady(side, "Low")] = drive(3, (seconds) =>
      blend(half, low, during(seconds, 0, 3 * ONE_STEP) - during(seconds, 3 - 4 * ONE_STEP, 3)),
    );
    films[straighten(side)] = {
      length: CHANGE,
      at: (seconds) => blend(half, straight, during(seconds, 0, CHANGE)),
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
    height: 1.03,
    hop: 11,
    ears: 16,
    wave: 1.5,
    cheer: true,
    shadow: 0,
  };
  const thrown: KartPose = {
    ...floating,
    pitch: 0.34,
    height: 1.12,
    hop: 1,
    ears: -18,
    tilt: -13,
    lean: 7,
  };
  const float = (seconds: number): KartPose => ({
    ...floating,
    tilt: 9 * wave(seconds, 1),
    lean: -9 * wave(seconds, 1, -0.12),
    hop: floating.hop + 3 * wave(seconds, 3),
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
    ears: 8 + 4 * wave(seconds, 1, 0.3),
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
    const swing = (calm: number, perSecond: number, late: number) =>
      Math.exp(-calm * seconds) * Math.cos((seconds - late) * perSecond * Math.PI * 2) * rest;
    const late = swing(7, 2.6, 0.05);
    const pose = blend(from, straight, smooth(during(seconds, 0, 0.12)));
    return {
      ...pose,
      cheer: false,
      sail: from.sail * (1 - during(seconds, 0, 0.15)),
      height: 1 - 0.27 * swing(8.5, 2.9, 0),
      hop: -13 * late,
      ears: -28 * late,
      tilt: 0,
      phase: 3 * (seconds - length),
      shadow: 1,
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

/** A kart that was hit blinks, so half of these pictures is never seen: they are made of few, wide moves. */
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
          ears: 24 * Math.abs(flung),
          tail: 26 * flung,
          wave: 1.8,
          phase: seconds * 5,
          cheer: seconds > 0.04 && seconds < 0.72,
          smoke: 1.25 * dizzy(seconds),
          dizzy: dizzy(seconds),
        };
      },
    },
    // A blow throws the kart head over heels; it comes down flat, bounces once and goes on.
    hurt: {
      length: 1,
      at: (seconds) => {
        const [high, low] = [hump(during(seconds, 0, 0.58)), hump(during(seconds, 0.62, 0.8))];
        const pressed = hump(during(seconds, 0.54, 0.68)) + 0.45 * hump(during(seconds, 0.76, 0.9));
        return {
          ...straight,
          pitch: seconds < 0.55 ? FLYING_PITCH : 0,
          lift: 95 * high + 9 * low,
          tilt: -360 * smooth(during(seconds, 0.02, 0.54)),
          height: 1 + 0.07 * high - 0.24 * pressed,
          hop: 6 * high - 8 * pressed,
          ears: 20 * high - 20 * pressed,
          phase: seconds * 5,
          cheer: seconds < 0.55,
          shadow: 1 - 0.5 * high,
          dizzy: dizzy(seconds),
        };
      },
    },
  };
}
