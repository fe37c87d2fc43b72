import { TURN } from "../paint/maths.ts";
import type { Animation, Bone, BoneTracks, Slot, SlotTracks } from "../workshop.ts";
import { BITS, BLAST, SMOKE } from "./debris.ts";

/** The end of a thing: it explodes, its parts fly off, bolts and springs rain down, and smoke stays for a moment. */
export interface Ending {
  readonly bones: Readonly<Record<string, Bone>>;
  /** Slots behind the thing, and slots in front of it. */
  readonly smoke: readonly Slot[];
  readonly sparks: readonly Slot[];
  readonly animation: Animation;
}

/**
 * Makes an ending. `parts` are bones with slots of the same names, and `radius` is half the thing's size. The explosion
 * begins at `start`, so the thing can do something else before.
 */
export function fallApart(parts: readonly string[], radius: number, start = 0): Ending {
  const reach = Math.min(radius, 130);
  const bitSize = Math.min(1, 0.5 + radius / 100);
  const moves: Record<string, BoneTracks> = {};
  const looks: Record<string, SlotTracks> = { shadow: { alpha: gone(0, 0.12, 0.35) } };

  parts.forEach((name, i) => {
    const angle = (i / parts.length) * TURN - 1.2;
    const far = reach * (1.35 + 0.4 * (i % 3));
    moves[name] = flung(angle, far, { spin: i % 2 ? 210 : -170, end: 0.8, size: 0.8 });
    // Parts fly off, but faces disappear, because loose eyes would be no fun.
    looks[name] = name === "face" ? { show: [[0.06, null]] } : { alpha: gone(0.5, 0.78) };
  });

  const bits = Object.entries(BITS).map(([bit, picture], i, all): Slot => {
    const name = `bit_${bit}`;
    const angle = ((i + 0.4) / all.length) * TURN;
    const far = reach * (1.5 + 0.35 * (i % 2)) + 16;
    moves[name] = flung(angle, far, { spin: i % 2 ? -420 : 460, end: 0.95, size: bitSize });
    looks[name] = { show: during(name, 0.04, 0.94), alpha: gone(0.7, 0.94) };
    return { name, picture, hidden: true };
  });

  const smoke = [0, 1, 2, 3, 4].map((i): Slot => {
    const name = `smoke_${i}`;
    const angle = (i / 5) * TURN + 0.5;
    moves[name] = {
      move: [
        [0, 0, 0],
        [1, Math.cos(angle) * radius * 0.95, Math.sin(angle) * radius * 0.8 - 10, "out"],
      ],
      scale: swelling(radius / 130, radius / 62, 0.35, radius / 80),
    };
    looks[name] = {
      show: during(name, 0.08, 0.98),
      alpha: [
        [0.08, 0],
        [0.2, 1],
        [0.55, 0.9],
        [0.98, 0],
      ],
    };
    return { name, picture: SMOKE[i % 2 ? 1 : 0], hidden: true };
  });

  moves.blast = { scale: swelling(0.35, 1, 0.1, 1.3) };
  looks.blast = {
    show: [
      [0, "full"],
      [0.14, "open"],
      [0.28, "torn"],
      [0.44, null],
    ],
    alpha: gone(0.3, 0.44),
  };
  const { full, open, torn } = BLAST;
  const blast: Slot = {
    name: "blast",
    parts: { full: { picture: full }, open: { picture: open }, torn: { picture: torn } },
    show: null,
  };

  const size = Math.min(radius, 120) / 78;
  return {
    bones: {
      blast: { scaleX: size, scaleY: size },
      ...Object.fromEntries([...bits, ...smoke].map(({ name }) => [name, {}])),
    },
    smoke,
    sparks: [blast, ...bits],
    animation: { length: start + 1, bones: delayed(moves, start), slots: delayed(looks, start) },
  };
}

type Keys = readonly (readonly [time: number, ...values: unknown[]])[];

const delayed = <Tracks extends object>(all: Readonly<Record<string, Tracks>>, by: number) =>
  Object.fromEntries(
    Object.entries(all).map(([name, tracks]) => {
      const channels = Object.entries<Keys>(tracks as Record<string, Keys>).map(
        ([channel, keys]) => [channel, keys.map(([time, ...values]) => [time + by, ...values])] as const,
      );
      return [name, Object.fromEntries(channels) as Tracks] as const;
    }),
  );

/** Throws a part `far` in this direction. It falls a little and shrinks. */
function flung(angle: number, far: number, { spin = 0, end = 1, size = 1 }): BoneTracks {
  const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far];
  return {
    move: [
      [0, 0, 0],
      [end * 0.4, x * 0.8, y * 0.8 - 14, "out"],
      [end, x, y + 22, "in"],
    ],
    rotate: [
      [0, 0],
      [end, spin, "linear"],
    ],
    scale: [
      [0, size, size],
      [end, size * 0.7, size * 0.7, "in"],
    ],
  };
}

const swelling = (from: number, to: number, peak: number, last: number): BoneTracks["scale"] => [
  [0, from, from],
  [peak, to, to, "out"],
  [1, last, last],
];

const during = (name: string, from: number, to: number): SlotTracks["show"] => [
  [from, name],
  [to, null],
];

/** Visible until `from`, and faded out by `to`. */
const gone = (from: number, to: number, full = 1): SlotTracks["alpha"] => [
  [0, full],
  [from, full],
  [to, 0],
];
