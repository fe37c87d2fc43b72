import { lerp, random, TURN } from "../paint/maths.ts";
import { during, out } from "./moves.ts";
import type { Actor } from "./stage.ts";

// Movements that many effects use.

interface Throw {
  /** Where the thrown thing starts, and its direction in radians, clockwise from the right. */
  readonly x?: number;
  readonly y?: number;
  readonly angle: number;
  /** Its distance from there at the beginning and at the end. */
  readonly from: number;
  readonly to: number;
  /** How far it has fallen at the end. */
  readonly fall?: number;
  readonly start?: number;
  readonly end: number;
  readonly size?: number;
  /** The share of its size that is left at the end. */
  readonly left?: number;
  /** Its turn at the beginning, and how far it turns on the way, in degrees. */
  readonly rotate?: number;
  readonly spin?: number;
}

/** Throws a picture out of a point. It slows down, falls, shrinks and disappears. */
export function thrown(wears: string, way: Throw): Actor {
  const { x = 0, y = 0, angle, from, to, fall = 0, start = 0, end } = way;
  const { size = 1, left = 0, rotate = 0, spin = 0 } = way;
  return (seconds) => {
    const t = during(seconds, start, end);
    const far = lerp(from, to, out(t));
    return {
      wears,
      x: x + Math.cos(angle) * far,
      y: y + Math.sin(angle) * far + fall * t * t,
      rotate: rotate + spin * t,
      scale: size * lerp(1, left, t * t),
      alpha: seconds >= start && t < 1 ? 1 : 0,
    };
  };
}

/** Makes `count` actors in a ring. `make` gets the angle of each and a source of random numbers. */
export function around(
  count: number,
  seed: number,
  make: (angle: number, next: () => number, place: number) => Actor,
): Actor[] {
  const next = random(seed);
  return Array.from({ length: count }, (_, place) =>
    make(((place + 0.3 + next() * 0.4) / count) * TURN, next, place),
  );
}

/** Light that flares up at once and dies away. */
export const glow =
  (wears: string, end: number, { x = 0, y = 0, size = 1, strength = 1 } = {}): Actor =>
  (seconds) => {
    const t = during(seconds, 0, end);
    return { wears, x, y, scale: size * lerp(0.7, 1.1, out(t)), alpha: strength * (1 - t) ** 1.5 };
  };

/** Shows one drawing after the other, each until its time, and then nothing. */
export const drawings =
  (
    times: readonly (readonly [until: number, wears: string])[],
    look: (seconds: number) => Omit<ReturnType<Actor>, "wears">,
  ): Actor =>
  (seconds) => {
    const shown = times.find(([until]) => seconds < until - 1e-6);
    const wears = (shown ?? times.at(-1))?.[1] ?? "";
    return { ...look(seconds), wears, ...(!shown && { alpha: 0 }) };
  };

/** A ring, as `hoops` draws it, that widens and gets thinner. */
export const widening = (name: string, end: number): Actor =>
  drawings(
    [
      [end * 0.2, `${name}1`],
      [end * 0.5, `${name}2`],
      [end, `${name}3`],
    ],
    (seconds) => {
      const t = during(seconds, 0, end);
      const reach = t < 0.2 ? 0.45 : t < 0.5 ? 0.75 : 1;
      return { scale: lerp(0.25, 1, out(t)) / reach, alpha: 1 - during(t, 0.7, 1) };
    },
  );
