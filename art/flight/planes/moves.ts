import {
  type Animation,
  type BonePose,
  type BoneTracks,
  type Pose,
  type PoseKey,
  playSound,
  signal,
} from "../../workshop.ts";
import type { Ending } from "../fallApart.ts";
import { Order } from "../orders.ts";

export type Lean = "level" | "left" | "right";

/** Returns a pose of the whole plane: which way it leans, where it is, and how far the pilot's head is turned. */
const at = (lean: Lean, body: BonePose, pilot = 0): Pose => ({
  bones: { body, shadow: { x: body.x ?? 0, y: body.y ?? 0 }, pilot: { rotate: pilot } },
  slots: { body: { show: lean }, pilot: { show: lean } },
});

/** The length of most animations. The propellers turn a whole number of times in it. */
const LOOP = 1.2;

/**
 * The game has an animation for each combination of gun and element in which a player is hit or dies. Planes show the
 * same one for all of them.
 */
const HURTS = [
  "inAirHeavyHurt",
  "inAirPistolHurt",
  "skyHeavyGunHurt",
  "skyPistolFlyHurt",
  "waterHeavyGunFloatHurt",
  "waterPistolFloatHurt",
];

const DEATHS = ["heavyGunDie1", "heavyGunDie2", "heavyGunDieShock2", "pistolDie2", "pistolDieShock"];

const named = (names: readonly string[], animation: Animation) =>
  Object.fromEntries(names.map((name) => [name, animation]));

/**
 * Returns all animations of a plane. `spin` turns its propellers, and `parts` are the slots that disappear when it
 * crashes.
 */
export function movesOf(
  spin: Readonly<Record<string, BoneTracks>>,
  parts: readonly string[],
  ending: Ending,
): Record<string, Animation> {
  const loop = (...poses: PoseKey[]): Animation => ({ loop: true, length: LOOP, bones: spin, poses });
  const once = (...poses: PoseKey[]): Animation => ({ length: LOOP, bones: spin, poses });
  /** The plane sways gently on the air. */
  const gliding = (lean: Lean, rotate = 0) =>
    loop([0, at(lean, { y: -1.5, rotate }, -2)], [LOOP / 2, at(lean, { y: 1.5, rotate }, 2)]);

  /** The plane is hit, and steady again at once. */
  const reeling = once(
    [0, at("level", {})],
    [0.05, at("left", { x: -9, y: 10, rotate: -11, scale: 0.94 }, 10), "out"],
    [0.15, at("right", { x: 8, y: 6, rotate: 9 }, -8)],
    [0.25, at("left", { x: -4, y: 2, rotate: -4 })],
    [0.36, at("level", {})],
  );
  const die = goingDown(spin, parts, ending);
  const victory = loop(
    [0, at("left", { x: -16, rotate: -7 })],
    [0.3, at("level", { y: -8 })],
    [0.6, at("right", { x: 16, rotate: 7 })],
    [0.9, at("level", { y: -8 })],
  );
  const looping = once(
    [0, at("level", {})],
    [0.35, at("level", { y: -60, scale: 1.3, rotate: 120 }), "in"],
    [0.75, at("level", { y: -60, scale: 1.3, rotate: 300 }), "linear"],
    [LOOP, at("level", { rotate: 360 }), "out"],
  );
  return {
    idle: gliding("level"),
    bankLeft: gliding("left", -4),
    bankRight: gliding("right", 4),
    entry: {
      ...once(
        [0, at("level", { y: 420, scale: 1.5 })],
        [0.9, at("level", { y: -26 }), "out"],
        [LOOP, at("level", {})],
      ),
      events: [[0, playSound("audio/flight/plane/entry")]],
    },
    // The plane takes a run-up before it shoots off.
    exit: {
      ...once(
        [0, at("level", {})],
        [0.3, at("level", { y: 30 }), "out"],
        [LOOP, at("level", { y: -900, scale: 1.5 }), "in"],
      ),
      events: [
        [0.2, playSound("audio/flight/plane/takeOff")],
        [0.5, signal(0, "playerExit")],
      ],
    },
    // The plane flies in, goes left and right and comes back, to show how one steers.
    tutorial: {
      length: 2 * LOOP,
      bones: Object.fromEntries(Object.entries(spin).map(([bone, turns]) => [bone, twice(turns)])),
      poses: [
        [0, at("level", { y: 420, scale: 1.5 })],
        [0.8, at("level", { y: -26 }), "out"],
        [1, at("level", {})],
        [1.4, at("left", { x: -110, rotate: -4 })],
        [2, at("right", { x: 110, rotate: 4 })],
        [2 * LOOP, at("level", {})],
      ],
      events: [[0, playSound("audio/flight/plane/entry")]],
    },
    ...named(["shock", ...HURTS], reeling),
    ...named(["die", ...DEATHS], die),
    victoryPoseStart: looping,
    victoryPose: victory,
    waterVictoryPoseStart: looping,
    waterVictoryPose: victory,
  };
}

/** Returns the same turns at the same speed for twice as long. */
const twice = ({ rotate = [] }: BoneTracks): BoneTracks => ({
  rotate: rotate.map(([time, turn, ease]) => [2 * time, 2 * turn, ease]),
});

/** An explosion, after which the plane spins down and the pilot floats away under his umbrella. */
function goingDown(
  spin: Readonly<Record<string, BoneTracks>>,
  parts: readonly string[],
  ending: Ending,
): Animation {
  const fading = (alpha: number) => Object.fromEntries(parts.map((name) => [name, { alpha }]));
  const fallen = (rotate: number, scale: number, canopy: BonePose, alpha = 1, umbrella = 1): Pose => ({
    bones: { body: { rotate, scale, x: (1 - scale) * 80, y: (1 - scale) * 128 }, canopy },
    slots: { ...fading(alpha), canopy: { show: "canopy", alpha: umbrella }, pilot: { show: null } },
  });
  return {
    length: 1.6,
    bones: { ...ending.animation.bones, ...spin },
    slots: ending.animation.slots ?? {},
    poses: [
      [0, { slots: fading(1) }],
      [0.15, fallen(50, 0.95, { scale: 0.2 }), "linear"],
      [0.5, fallen(200, 0.8, { x: -10, y: -66, rotate: -9 }), "linear"],
      [0.8, fallen(360, 0.62, { x: -5, y: -60, rotate: 4 }), "linear"],
      [1.1, fallen(500, 0.42, { y: -52, rotate: 9 }, 0), "linear"],
      [1.6, fallen(500, 0.42, { x: 6, y: -40, rotate: -6 }, 0, 0)],
    ],
    events: [
      [0, playSound("audio/explosion/machine")],
      [0, signal(Order.CRY)],
      // The game uses a spare life or offers one at this moment, before the animation ends.
      [1.1, signal(0, "saveMe")],
    ],
  };
}
