import { lerp, type Spot } from "../paint/maths.ts";
import { Rig } from "../paint/Rig.ts";
import type { Layer } from "./Scene.ts";

/** Where the layers hang on the kart, in space: they turn round these joints. */
export const JOINTS = {
  nose: [0, 20, 98],
  body: [0, 62, 30],
  rear: [0, 24, -10],
  tail: [0, 60, -15],
  neck: [0, 99, 26],
  head: [0, 141, 32],
} as const satisfies Record<Layer, Spot>;

/** The kart turns round a spot under the driver. */
export const kartRig = (yaw: number, pitch = 0) => new Rig({ yaw, pitch, pivot: [0, 20, 30] });

/** How a kart and its driver stand at one moment. Lengths in kart units: the kart is 180 wide. */
export interface KartPose {
  /** -1 is as far to the left as it steers, 1 to the right; a skid turns it further. */
  readonly turn: number;
  /** How far the kart has slid to the right of its place. */
  readonly slide: number;
  /** Where the driver looks, in radians: 0 ahead, > 0 to the right. */
  readonly look: number;
  /** Degrees by which the kart leans over, clockwise. */
  readonly tilt: number;
  /** Radians by which the nose is up. */
  readonly pitch: number;
  readonly lift: number;
  /** 1 at rest, less when pressed down, more when stretched. */
  readonly height: number;
  /** Degrees by which the driver leans over, and his head once more. */
  readonly lean: number;
  readonly nod: number;
  /** How far the driver sits higher than at rest. */
  readonly hop: number;
  /** Degrees: ears outwards, both ears to the right, tail to the right. */
  readonly ears: number;
  readonly sway: number;
  readonly tail: number;
  /** How strongly scarf or long tail wave, and where the wave is, in turns. */
  readonly wave: number;
  readonly phase: number;
  readonly cheer: boolean;
  /** 0 to 1: the sail for gliding. */
  readonly sail: number;
  /** 0 to 1: smoke and sparks at the tyres, stars round the head. */
  readonly smoke: number;
  readonly sparks: number;
  readonly dizzy: number;
}

export const AT_REST: KartPose = {
  turn: 0,
  slide: 0,
  look: 0,
  tilt: 0,
  pitch: 0,
  lift: 0,
  height: 1,
  lean: 0,
  nod: 0,
  hop: 0,
  ears: 0,
  sway: 0,
  tail: 0,
  wave: 1,
  phase: 0,
  cheer: false,
  sail: 0,
  smoke: 0,
  sparks: 0,
  dizzy: 0,
};

/** Radians by which the nose of a flying kart is up when it is painted. */
export const FLYING_PITCH = 0.2;

/** The yaw of a kart at full steering. */
export const FULL_TURN = 0.62;

/** How far a skid throws a kart round, where 1 is full steering. */
export const SKID_TURN = 1.4;

export function blend(from: KartPose, to: KartPose, t: number): KartPose {
  const mixed = Object.entries(from).map(([name, value]) => {
    const other = to[name as keyof KartPose];
    if (typeof value !== "number" || typeof other !== "number") return [name, t < 0.5 ? value : other];
    return [name, lerp(value, other, t)];
  });
  return Object.fromEntries(mixed) as KartPose;
}
