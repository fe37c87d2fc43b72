import { during, hump, pop, wave } from "../../effects/moves.ts";
import type { Stand } from "../../motion.ts";
import type { Brush } from "../../paint/Brush.ts";
import { inked } from "../../paint/parts.ts";
import { type Event, playSound } from "../../workshop.ts";

// A picture of a story consists of layers, and most of them move.

export type Point = readonly [x: number, y: number];
export type Painter = (brush: Brush) => void;

/** Returns where a layer is, and how it is turned and scaled, a number of seconds after its picture has appeared. */
export type Motion = (seconds: number) => Stand & { readonly alpha?: number };

export interface Layer {
  /** Paints round `at`. */
  readonly paint: Painter;
  readonly at: Point;
  /**
   * Degrees by which the layer's axes are turned. The key in a toy's back, for example, gets narrower along its own
   * axis.
   */
  readonly turn: number;
  readonly motion: Motion | null;
  /** How far from `at` the layer paints at most. */
  readonly reach: number;
}

export interface Scene {
  /** The name of the scene, and of the palette that its layers share. */
  readonly name: string;
  readonly width?: number;
  /** From back to front. */
  readonly layers: readonly Layer[];
  /** Sounds over the music, each with the seconds after which it plays. */
  readonly sounds?: readonly SceneSound[];
}

type SceneSound = readonly [seconds: number, sound: Event];

/** The same sound at several moments. */
export const heard = (sound: string, volume: number, ...moments: readonly number[]): readonly SceneSound[] =>
  moments.map((seconds) => [seconds, playSound(`audio/${sound}`, { volume })]);

export const still = (paint: Painter): Layer => ({ paint, at: [0, 0], turn: 0, motion: null, reach: 0 });

export const alive = (at: Point, motion: Motion, paint: Painter, { turn = 0, reach = 640 } = {}): Layer => ({
  paint,
  at,
  turn,
  motion,
  reach,
});

/** For a layer that covers the whole picture, and more. */
export const WIDE = { reach: 1300 };

/** Paints a thing with a contour of its own. */
export const thing =
  (size: number, draw: Painter, look: Parameters<typeof inked>[5] = {}): Painter =>
  (brush) =>
    inked(brush, 0, 0, size, draw, look);

// ---- how layers move; `late` is a share of the period, so that neighbours don't move as one ----------------

/** Jumps for joy, and gets a little flatter when it lands. */
export const hop =
  (high: number, period = 0.62, late = 0): Motion =>
  (seconds) => {
    const up = Math.abs(wave(seconds, 0.5 / period, late / 2));
    const flat = Math.max(0, 0.25 - up) * 0.24;
    return { y: -high * up, scaleY: 1 - flat, scaleX: 1 + flat };
  };

export const sway =
  (degrees: number, period = 1.6, late = 0): Motion =>
  (seconds) => ({ rotate: degrees * wave(seconds, 1 / period, late) });

/** Floats in the air. */
export const hover =
  (reach: number, period = 2, late = 0): Motion =>
  (seconds) => ({
    y: reach * wave(seconds, 1 / period, late),
    x: reach * 0.5 * wave(seconds, 0.6 / period, late),
    rotate: 2.5 * wave(seconds, 1 / period, late + 0.25),
  });

/** After this many seconds, things stop drifting, so that they don't leave a picture that stays. */
const JOURNEY = 5;

/** Moves by x and y units a second. */
export const drift =
  (x: number, y: number, degrees = 0): Motion =>
  (seconds) => {
    const way = Math.min(seconds, JOURNEY);
    return { x: x * way, y: y * way, rotate: degrees * seconds };
  };

export const after =
  (from: number, motion: Motion): Motion =>
  (seconds) =>
    motion(Math.max(0, seconds - from));

/** Comes in from a place that lies x and y away from its own. */
export const arrive =
  (x: number, y: number, from: number, seconds = 0.5): Motion =>
  (now) => {
    const left = 1 - pop(during(now, from, from + seconds));
    return { x: x * left, y: y * left };
  };

export const grow =
  (from: number, seconds = 0.4): Motion =>
  (now) => {
    const size = Math.max(0.01, pop(during(now, from, from + seconds)));
    return { scaleX: size, scaleY: size };
  };

export const beat =
  (share: number, period = 0.8, late = 0): Motion =>
  (seconds) => {
    const size = 1 + share * wave(seconds, 1 / period, late);
    return { scaleX: size, scaleY: size };
  };

/** Turns about its own long axis, like the key in a toy's back. */
export const wind =
  (turns: number): Motion =>
  (seconds) => ({ scaleX: Math.cos(seconds * turns * Math.PI * 2) });

/** Appears for a moment, again and again. */
export const flash =
  (period: number, seconds: number, late = 0): Motion =>
  (now) => ({ alpha: hump((((now / period + late) % 1) * period) / seconds) });

export const together =
  (...motions: readonly Motion[]): Motion =>
  (seconds) =>
    motions.reduce<ReturnType<Motion>>((all, motion) => {
      const one = motion(seconds);
      return {
        x: (all.x ?? 0) + (one.x ?? 0),
        y: (all.y ?? 0) + (one.y ?? 0),
        rotate: (all.rotate ?? 0) + (one.rotate ?? 0),
        scaleX: (all.scaleX ?? 1) * (one.scaleX ?? 1),
        scaleY: (all.scaleY ?? 1) * (one.scaleY ?? 1),
        alpha: (all.alpha ?? 1) * (one.alpha ?? 1),
      };
    }, {});
