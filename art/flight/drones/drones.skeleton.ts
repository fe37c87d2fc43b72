/*
 * Builds the skeletons of the drones that fly beside the plane, and of the booster's helper. Both
 * kinds take bones, pictures, a shadow and the turning of the fans from `podParts`, and hang them
 * on a bone called `whole`, so that moving `whole` moves the entire drone. The followers come from
 * a table: a row gives the folder, the look, the names of the animations, the times of the shots
 * and the muzzles, and `droneSkeleton` turns it into flying, shooting and breaking.
 */
import type { Point } from "../../paint/maths.ts";
import {
  type Animation,
  type Bone,
  playSound,
  type SkeletonThing,
  signal,
  skeleton,
} from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { Order } from "../orders.ts";
import { FAR_SHADOW } from "../shadow.ts";
import { type Pod, podParts } from "./pod.ts";
import { bee, heavy, nurse, redBee } from "./pods.ts";

interface Drone {
  readonly folder: string;
  readonly pod: Pod;
  readonly fly: string;
  /** For each shot, when it leaves, and the number that tells the game from which muzzle. */
  readonly shoot: Readonly<Record<string, readonly (readonly [time: number, event: number])[]>>;
  /**
   * For each muzzle, the bone that carries it and its place there. Guns are painted pointing
   * right, so on a gun bone x runs along the barrel: 26 is the front end of the twin guns.
   */
  readonly muzzles: Readonly<Record<string, readonly [on: string, ...at: Point]>>;
}

const twinGuns = {
  fly: "machineGunDroneFly",
  shoot: {
    machineGunDroneShoot: [
      [0.02, 9],
      [0.16, 10],
    ],
  },
  muzzles: { shoot1: ["leftBone", 26, 0], shoot2: ["rightBone", 26, 0] },
} as const;

/**
 * The first two rows differ in folder and colours alone. The last pod has no guns, so its muzzle
 * sits on the body, level with the tips of its two rockets.
 */
const drones: readonly Drone[] = [
  { folder: "MG", pod: bee, ...twinGuns },
  { folder: "MG/alternate", pod: redBee, ...twinGuns },
  {
    folder: "Heavy",
    pod: heavy,
    fly: "heavyDroneFly",
    shoot: { heavyDroneShoot: [[0.02, 10]] },
    muzzles: { bone13: ["heavyBone", 32, 0] },
  },
  {
    folder: "Chaser",
    pod: nurse,
    fly: "healerDroneFly",
    shoot: { healerDroneShoot: [[0.02, 10]], healerDroneShoot2: [[0.02, 10]] },
    muzzles: { bone13: ["body", 0, -30] },
  },
];

function droneSkeleton({ folder, pod, fly, shoot, muzzles }: Drone): SkeletonThing {
  const { bones, slots, spin, shadow } = podParts(pod, "whole");
  const ending = fallApart([], 44);
  // Hides the pod's own pictures at 0.08 seconds, just after the signal for the big blast at 0.05,
  // so the drone vanishes behind the fire.
  const gone = Object.fromEntries(
    slots.map(({ name }) => [name, { show: [[0.08, null]] }] as const),
  ) satisfies Animation["slots"];
  const hooks = Object.entries(muzzles).map(([name, [on, x, y]]): [string, Bone] => [name, { on, x, y }]);
  // Each shot pushes the drone back by 5 pixels within 0.05 seconds. The twin guns fire at 0.02
  // and 0.16, which gives keys at 0.02, 0.07, 0.16 and 0.21; the one at 0.16 brings the drone back
  // for the second kick. Shots must lie more than 0.05 apart and in order, or the keys would run
  // backwards.
  const shots = Object.entries(shoot).map(([name, events]): [string, Animation] => [
    name,
    {
      length: 0.32,
      bones: {
        ...spin(0.32),
        whole: {
          move: events.flatMap(([time]) => [[time, 0, 0] as const, [time + 0.05, 0, 5, "out"] as const]),
        },
      },
      events: events.map(([time, event]) => [time, signal(event)]),
    },
  ]);
  return skeleton(`Images/GameObjects/Player/Drones/${folder}`, {
    bones: {
      shadow: { ...FAR_SHADOW, on: "whole" },
      whole: {},
      ...bones,
      ...Object.fromEntries(hooks),
      explosion1: { on: "whole" },
      ...ending.bones,
    },
    slots: [
      { name: "shadow", picture: shadow, colour: "#ffffff48" },
      ...ending.smoke,
      ...slots,
      { name: "boundingbox", bone: "root", box: [-34, -26, 34, 26] },
      ...ending.sparks,
    ],
    animations: {
      [fly]: {
        loop: true,
        length: 1,
        bones: {
          ...spin(1),
          whole: {
            move: [
              [0, 0, -3],
              [0.5, 0, 3],
            ],
            rotate: [
              [0, -2],
              [0.5, 2],
            ],
          },
        },
      },
      ...Object.fromEntries(shots),
      destroyed: {
        ...ending.animation,
        slots: { ...ending.animation.slots, ...gone },
        events: [
          [0, playSound("audio/explosion/toy2")],
          [0.05, signal(Order.BIG_BLAST)],
        ],
      },
    },
    needs: {
      animations: [fly, ...Object.keys(shoot), "destroyed"],
      bones: [...Object.keys(muzzles), ...Object.keys(pod.guns ?? {})],
      boxes: ["boundingbox"],
      events: [10, Order.BIG_BLAST],
    },
  });
}

export const followers = drones.map(droneSkeleton);

/** The game draws this drone at a fifth of its size. */
const SCALE = 5;

/** One of the two drones of the booster. When its time is over, it leaves towards its own side. */
function helper(): SkeletonThing {
  const { bones, slots, spin, shadow } = podParts(bee, "whole");
  // Swings 14 pixels the other way first, then shoots off sideways and up. A side of 1 leaves to
  // the right, -1 to the left.
  const leave = (side: number): Animation => ({
    length: 0.9,
    bones: {
      ...spin(0.9),
      whole: {
        move: [
          [0, 0, 0],
          [0.25, -side * 14, 8, "out"],
          [0.9, side * 760, -160, "in"],
        ],
        rotate: [
          [0, 0],
          [0.3, side * 24],
        ],
      },
    },
  });
  // The box hangs on the root, outside the turn and the scale of `upright`. That is why its
  // numbers carry SCALE themselves, and why its half sizes are 26 by 34 here but 34 by 26 for the
  // followers.
  return skeleton("Images/GameObjects/Drone", {
    bones: {
      // The game turns the root to the right, as it does with everything that flies upwards.
      upright: { rotate: -90, scaleX: SCALE, scaleY: SCALE },
      shadow: { ...FAR_SHADOW, on: "whole" },
      whole: { on: "upright" },
      shoot: { on: "whole", y: -36 },
      ...bones,
    },
    slots: [
      { name: "shadow", picture: shadow, colour: "#ffffff48" },
      ...slots,
      { name: "boundingbox", bone: "root", box: [-26 * SCALE, -34 * SCALE, 26 * SCALE, 34 * SCALE] },
    ],
    animations: {
      idle: {
        loop: true,
        length: 1,
        bones: {
          ...spin(1),
          whole: {
            move: [
              [0, 0, -3],
              [0.5, 0, 3],
            ],
          },
        },
      },
      exit_right: leave(1),
      exit_left: leave(-1),
    },
    needs: { animations: ["idle", "exit_right", "exit_left"], bones: ["shoot"], boxes: ["boundingbox"] },
  });
}

export const booster = helper();
