import { sprite } from "../../paint/picture.ts";
import {
  type Animation,
  type Bone,
  type Event,
  type Part,
  type Slot,
  signal,
  skeleton,
} from "../../workshop.ts";
import { breathing, type Shot, type Shots } from "./Shot.ts";

interface Extras {
  readonly bones?: Readonly<Record<string, Bone>>;
  /** The shot that shows before any animation plays. */
  readonly show?: string;
}

/** Makes one skeleton for all shots of a side. Each animation shows its own picture, all in the same slot. */
export function magazine(path: string, shots: Shots, { bones = {}, show }: Extras = {}) {
  const entries = Object.entries(shots);
  const pictures = entries.map(([name, { paint }]): [string, Part] => [
    name,
    { picture: sprite({ width: 150, height: 150, density: 2, finish: null }, paint) },
  ]);
  const boxes = entries.flatMap(([name, { box: size }]): Slot[] => {
    if (!size) return [];
    const [x, y] = [size[0] / 2, size[1] / 2];
    return [{ name: `${name}_box`, bone: "root", box: [-x, -y, x, y], hidden: true }];
  });
  // The game reads such a list from the animation of any of its members.
  const list = (name: string, has: (shot: Shot) => boolean | undefined): List => {
    const names = entries.filter(([, shot]) => has(shot)).map(([member]) => member);
    return [has, { ...signal(0, names.join()), name }];
  };
  const lists = [
    list("vibrationList", ({ isHeavy }) => isHeavy),
    list("missleImpact", ({ isMissile }) => isMissile),
  ];
  return skeleton(path, {
    bones: { shot: {}, bloodBone: { x: -14 }, ...bones },
    slots: [
      { name: "shot", parts: Object.fromEntries(pictures), show: show ?? null },
      // The common box. Shots of enemies hit in only about a third of it.
      { name: "boundingbox", bone: "root", box: [-30, -30, 30, 30] },
      ...boxes,
    ],
    animations: Object.fromEntries(entries.map(([name, shot]) => [name, flight(name, shot, lists)])),
    needs: {
      animations: Object.keys(shots),
      bones: ["bloodBone", ...Object.keys(bones)],
      boxes: ["boundingbox"],
    },
  });
}

/** Tells if a shot is on a list, and has the event with the names of all shots on it. */
type List = readonly [has: (shot: Shot) => boolean | undefined, event: Event];

function flight(name: string, shot: Shot, lists: readonly List[]): Animation {
  const { motion = breathing, box, ribbon } = shot;
  const { alpha, events = [], ...way } = motion;
  return {
    ...way,
    slots: {
      shot: { show: [[0, name]], ...(alpha && { alpha }) },
      ...(box && { boundingbox: { show: [[0, null]] }, [`${name}_box`]: { show: [[0, `${name}_box`]] } }),
    },
    events: [
      ...events,
      ...(ribbon ? ([[0, signal(0, ribbonOf(ribbon))]] as const) : []),
      ...lists.filter(([has]) => has(shot)).map(([, event]) => [0, event] as const),
    ],
  };
}

const ribbonOf = ([number, half, length]: NonNullable<Shot["ribbon"]>) =>
  `trailEffect,root,trail${number},${half},${length}`;
