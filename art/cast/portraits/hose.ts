import type { Stand } from "../../motion.ts";
import { along, clamp, degrees, item, TURN } from "../../paint/maths.ts";
import { type Bone, grid, type Mesh, type Picture } from "../../workshop.ts";
import { UNIT } from "./piece.ts";

/**
 * A soft, long thing, such as an arm, a long ear or a tail, which bends like a rubber hose. It is painted along a
 * straight line, down or up from (0, 0).
 */
export interface Hose {
  readonly name: string;
  readonly on: string;
  /** The place of its root, seen from the bone that carries it. */
  readonly x: number;
  readonly y: number;
  /** If it is below 0, the hose is painted upwards. */
  readonly length: number;
  /** The share of a bend that each joint takes. It has to be the same from either end. */
  readonly joints: readonly number[];
}

/** The joints of a hose that bends evenly. An arm has others, because it has an elbow. */
export const EVENLY = [1 / 3, 1 / 3, 1 / 3];

const segmentsOf = ({ joints }: Hose) => joints.length + 1;

const boneOf = ({ name }: Hose, segment: number) => `${name}${segment + 1}`;

/** The name of the bone at the hose's end. */
export const endOf = ({ name }: Hose) => `${name}End`;

export function hoseBones(hose: Hose): Record<string, Bone> {
  const { on, x, y, length } = hose;
  const segments = segmentsOf(hose);
  const step = (length / segments) * UNIT;
  const first: [string, Bone] = [boneOf(hose, 0), { on, x: x * UNIT, y: y * UNIT }];
  const others = along(segments - 1, (_, i): [string, Bone] => [
    boneOf(hose, i + 1),
    { on: boneOf(hose, i), y: step },
  ]);
  return Object.fromEntries([
    first,
    ...others,
    [endOf(hose), { on: boneOf(hose, segments - 1), y: step }] as [string, Bone],
  ]);
}

/** The hose's picture, bent by its bones. Three bones pull at each point, so that the edge has no corners. */
export function hoseMesh(hose: Hose, picture: Picture): Mesh {
  const [length, segments] = [hose.length, segmentsOf(hose)];
  return grid(picture, 2, segments * 3, (_, y) => {
    const place = (y / UNIT / length) * segments - 0.5;
    const nearest = clamp(Math.round(place), 0, segments - 1);
    const off = clamp(place - nearest, -0.5, 0.5);
    const shares: Record<string, number> = {};
    for (const [bone, share] of [
      [nearest - 1, (0.5 - off) ** 2 / 2],
      [nearest, 0.75 - off ** 2],
      [nearest + 1, (0.5 + off) ** 2 / 2],
    ] as const) {
      const name = boneOf(hose, clamp(bone, 0, segments - 1));
      shares[name] = (shares[name] ?? 0) + share;
    }
    return shares;
  });
}

/**
 * Turns the straight line from root to end by `turn` degrees, and bends the hose by `bend` degrees in all. `long` makes
 * it look longer or shorter.
 */
export function bendHose(hose: Hose, turn: number, bend: number, long: number): Record<string, Stand> {
  const { joints, length } = hose;
  const segments = segmentsOf(hose);
  const y = (long - 1) * (length / segments) * UNIT;
  return {
    ...Object.fromEntries(
      along(segments, (_, i) => [
        boneOf(hose, i),
        i ? { rotate: bend * item(joints, i - 1), y } : { rotate: turn - bend / 2 },
      ]),
    ),
    [endOf(hose)]: { y },
  };
}

/** Lets a wave run along the hose and grow towards its end. `phase` is in turns. */
export function waveHose(hose: Hose, turn: number, size: number, phase: number): Record<string, Stand> {
  return Object.fromEntries(
    along(segmentsOf(hose), (_, i) => {
      const swing = size * Math.sin((phase - i * 0.2) * TURN) * (i ? 1 : 0.4);
      return [boneOf(hose, i), { rotate: swing + (i ? 0 : turn) }];
    }),
  );
}

/** Returns how far a hose must bend so that its ends are `share` of its length apart. */
export function bendFor(share: number, joints: readonly number[]): number {
  const span = (bend: number) => {
    let turn = -bend / 2;
    let sum = Math.cos(turn);
    for (const joint of joints) {
      turn += bend * joint;
      sum += Math.cos(turn);
    }
    return sum / (joints.length + 1);
  };
  let [low, high] = [0, Math.PI * 1.6];
  for (let round = 0; round < 30; round++) {
    const bend = (low + high) / 2;
    if (span(bend) > share) low = bend;
    else high = bend;
  }
  return degrees(low);
}

/** Returns how far a hose that is painted downwards must turn to point from its root to a place. */
export const turnTo = (x: number, y: number) => -degrees(Math.atan2(x, y));
