import type { BoneTracks, SlotTracks } from "./workshop.ts";

/** Frames a second, as many as the game's animations have. */
const STEPS = 60;

/**
 * Seconds by which a change of picture comes early. A rounding error could make it late otherwise, and the old picture
 * would show for one more frame.
 */
const EARLY = 0.001;

export interface Stand {
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

/** Everything that can be seen at one moment: where the bones are, what the slots show, and how opaque they are. */
export interface Moment {
  readonly bones: Readonly<Record<string, Stand>>;
  readonly show: Readonly<Record<string, string | null>>;
  readonly alpha: Readonly<Record<string, number>>;
}

type Line = readonly (readonly number[])[];

/** Leaves out keys that lie on a straight line between others. `near` is how far they may be off it. */
function simplify(keys: Line, near: readonly number[]): Line {
  const [first, last] = [keys[0], keys.at(-1)];
  if (!first || !last || keys.length < 3) return keys;
  let [worst, where] = [1, 0];
  keys.forEach((key, i) => {
    const share = ((key[0] ?? 0) - (first[0] ?? 0)) / ((last[0] ?? 0) - (first[0] ?? 0) || 1);
    near.forEach((tolerance, k) => {
      const [from, to, is] = [first[k + 1] ?? 0, last[k + 1] ?? 0, key[k + 1] ?? 0];
      const off = Math.abs(from + (to - from) * share - is) / tolerance;
      if (off > worst) [worst, where] = [off, i];
    });
  });
  if (where === 0) return [first, last];
  return [...simplify(keys.slice(0, where + 1), near).slice(0, -1), ...simplify(keys.slice(where), near)];
}

/**
 * Turns a film of moments into as few keys as show the same motion. For things that players see only small, `near` may
 * be larger.
 */
export function keysOf(length: number, at: (seconds: number) => Moment, near = 1) {
  const count = Math.round(length * STEPS);
  const film = Array.from({ length: count + 1 }, (_, i) => ({ time: i / STEPS, ...at(i / STEPS) }));
  const bones: Record<string, BoneTracks> = {};
  const slots: Record<string, SlotTracks> = {};
  const names = (pick: "bones" | "show" | "alpha") => [
    ...new Set(film.flatMap((moment) => Object.keys(moment[pick]))),
  ];

  for (const name of names("bones")) {
    const line = (tolerance: readonly number[], read: (stand: Stand) => readonly number[]) =>
      simplify(
        film.map((moment) => [moment.time, ...read(moment.bones[name] ?? {})]),
        tolerance.map((off) => off * near),
      );
    const pair = (keys: Line) =>
      keys.map(([time = 0, x = 0, y = 0]) => [time, round(x), round(y), "linear"] as const);
    bones[name] = {
      move: pair(line([0.4, 0.4], ({ x = 0, y = 0 }) => [x, y])),
      rotate: line([0.15], ({ rotate = 0 }) => [rotate]).map(
        ([time = 0, turn = 0]) => [time, round(turn), "linear"] as const,
      ),
      scale: pair(line([0.004, 0.004], ({ scaleX = 1, scaleY = 1 }) => [scaleX, scaleY])),
    };
  }
  for (const name of names("show")) {
    const shown = film.map(({ time, show }) => [Math.max(0, time - EARLY), show[name] ?? null] as const);
    slots[name] = { show: shown.filter(([, part], i) => i === 0 || part !== shown[i - 1]?.[1]) };
  }
  for (const name of names("alpha")) {
    const line = simplify(
      film.map(({ time, alpha }) => [time, alpha[name] ?? 1]),
      [0.01],
    );
    slots[name] = {
      ...slots[name],
      alpha: line.map(([time = 0, alpha = 1]) => [time, round(alpha), "linear"] as const),
    };
  }
  return { length: count / STEPS, bones, slots };
}

/** Leaves out tracks that never change the setup pose, because every track costs time in a race. */
export function withoutRest(bones: Readonly<Record<string, BoneTracks>>): Record<string, BoneTracks> {
  return Object.fromEntries(
    Object.entries(bones).map(([name, { move, rotate, scale }]) => [
      name,
      {
        ...(move?.some(([, x, y]) => x !== 0 || y !== 0) && { move }),
        ...(rotate?.some(([, turn]) => turn !== 0) && { rotate }),
        ...(scale?.some(([, x, y]) => x !== 1 || y !== 1) && { scale }),
      },
    ]),
  );
}

const round = (value: number) => Math.round(value * 1000) / 1000;
