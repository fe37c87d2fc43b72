import { during, hump, wave } from "../effects/moves.ts";
import { smooth } from "../paint/maths.ts";
import { type Animation, playSound } from "../workshop.ts";
import { type Film, spring } from "./Film.ts";
import { AT_REST, blend, type KartPose } from "./pose.ts";
import type { Racer } from "./Racer.ts";

// Driving straight on, in bends, and the changes between them.

type Side = "left" | "right";

/**
 * How far a kart turns at each level of steering. `Low` is visible most often, so even that must be clear at a glance.
 */
const LEVELS = { Low: 0.5, Soft: 0.62, Mid: 0.75, Hard: 0.88, Extreme: 1 } as const;
type Level = keyof typeof LEVELS;
const ORDER = Object.keys(LEVELS) as Level[];
const SIDES: readonly Side[] = ["left", "right"];

const steady = (side: Side, level: Level) => `straight_${side}${level}`;
const capital = (side: Side) => (side === "left" ? "Left" : "Right");
const change = (side: Side, from: Level, to: Level) => `${steady(side, from)}To${capital(side)}${to}`;
const straighten = (side: Side) => `${steady(side, "Low")}ToStraight`;

export const DRIVING: readonly string[] = [
  "straight",
  ...SIDES.flatMap((side) => [
    ...ORDER.map((level) => steady(side, level)),
    ...ORDER.slice(1).flatMap((level, i) => {
      const below = ORDER[i] ?? level;
      return [change(side, below, level), change(side, level, below)];
    }),
    straighten(side),
  ]),
];

const ONE_STEP = 1 / 60;
/** One level of steering takes five steps. */
const CHANGE = 5 * ONE_STEP;

/** The kart in a bend. It leans outwards, while its driver leans inwards and looks where he wants to go. */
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
  // The scarf's wave depends on the steering, so that it continues when one level of steering follows another.
  phase: 2 * Math.abs(turn) - 1,
  smoke: Math.min(1, 1.1 * Math.abs(turn)),
  sparks: Math.abs(turn) > LEVELS.Low + 0.01 ? 0.35 + 0.75 * Math.abs(turn) : 0,
});

/**
 * Shakes everything a little, as road and engine do. Each of these movements is complete after a second, so that loops
 * close.
 */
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
 * Starts the sound of the engine again and again. It continues if it is playing, and returns after a pause. The first
 * event comes late, because a kart takes its first step behind the loading screen, where its engine must not be heard.
 */
const engine = (length: number): Animation["events"] =>
  Array.from({ length: Math.floor(length * 5) }, (_, fifth) => [
    fifth / 5 + 3 * ONE_STEP,
    playSound("audio/sounds/carLoop", { volume: 0.4, loops: "continuePlaying" }),
  ]);

type Drive = (length: number, at: (seconds: number) => KartPose) => Film;

export function drivingFilms(racer: Racer, straight: KartPose, rival: boolean): Record<string, Film> {
  const drive: Drive = (length, at) => ({
    length,
    loop: true,
    events: rival ? [] : engine(length),
    at: (seconds) => alive(at(seconds), seconds),
  });
  // On a straight road, the driver looks round once in a while.
  const glance: KartPose = { ...straight, look: -Math.sign(racer.gaze) * 1.15, lean: -2, ears: -4 };
  return {
    straight: drive(6, (seconds) =>
      blend(straight, glance, smooth(during(seconds, 3.6, 3.8)) - smooth(during(seconds, 4.7, 4.9))),
    ),
    ...bends("left", straight, drive),
    ...bends("right", straight, drive),
  };
}

function bends(side: Side, straight: KartPose, drive: Drive): Record<string, Film> {
  const way = side === "left" ? -1 : 1;
  const low = steering(way * LEVELS.Low);
  // The race jumps from `straight` to `Low`, and shows the first frame of `Low` on the way back, too. So that frame
  // lies half-way between them. In a long bend the driver corrects his steering once in a while.
  const half = blend(straight, low, 0.5);
  const films: Record<string, Film> = {
    [steady(side, "Low")]: drive(3, (seconds) => {
      const pose = blend(half, low, during(seconds, 0, 3 * ONE_STEP) - during(seconds, 3 - 4 * ONE_STEP, 3));
      // The driver throws himself into the bend. Ears and tail are left behind, and swing after him.
      const thrown = way * spring(seconds, 6, 2.5, 0.1);
      return {
        ...pose,
        lean: pose.lean + 7 * thrown,
        sway: pose.sway - 34 * thrown,
        tail: pose.tail - 30 * thrown,
      };
    }),
    [straighten(side)]: {
      length: CHANGE,
      at: (seconds) => {
        const t = during(seconds, 0, CHANGE);
        const pose = blend(half, straight, t);
        return { ...pose, sway: pose.sway + way * 12 * hump(t), phase: (t - 1) / 4 };
      },
    },
  };
  ORDER.slice(1).forEach((level, i) => {
    const below = ORDER[i] ?? level;
    const [from, to] = [steering(way * LEVELS[below]), steering(way * LEVELS[level])];
    films[steady(side, level)] = drive(1, () => to);
    films[change(side, below, level)] = turning(from, to);
    films[change(side, level, below)] = turning(to, from);
  });
  return films;
}

const turning = (from: KartPose, to: KartPose): Film => ({
  length: CHANGE,
  at: (seconds) => blend(from, to, during(seconds, 0, CHANGE)),
});
