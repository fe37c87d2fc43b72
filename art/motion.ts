import type { BoneTracks, SlotTracks } from "./workshop.ts";

/** Pictures a second: the game steps its animations as often. */
const STEPS = 60;

/** Seconds. A picture that changed a rounding error after its step would be seen once in the place of the next one. */
const EARLY = 0.001;

export interface Stand {
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

/** How everything stands at one moment. */
export interface Moment {
  readonly bones: Readonly<Record<string, Stand>>;
  readonly show: Readonly<Record<string, string | null>>;
  readonly alpha: Readonly<Record<string, number>>;
}

type Line = readonly (readonly number[])[];

/** Leaves out the keys that lie on the straight line between others, give or take `near`. */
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

/** Turns a film of moments into keys: as few as show the same motion. Where it is seen small, `near` may be larger. */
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

/** Leaves out the tracks that never leave the setup pose: what no animation moves costs no time in a race. */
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
