import { lerp, type Spot } from "../paint/maths.ts";
import { Rig } from "../paint/Rig.ts";
import type { Layer } from "./Scene.ts";

/** The joints on which the layers hang, and round which they turn, in space. */
export const JOINTS = {
  nose: [0, 20, 98],
  body: [0, 62, 30],
  rear: [0, 24, -10],
  tail: [0, 60, -15],
  neck: [0, 99, 26],
  head: [0, 141, 32],
} as const satisfies Record<Layer, Spot>;

/** The kart turns round a point under the driver. */
export const kartRig = (yaw: number, pitch = 0) => new Rig({ yaw, pitch, pivot: [0, 20, 30] });

/** How a kart and its driver are posed at one moment. Lengths are in kart units; a kart is 180 wide. */
export interface KartPose {
  /** How far the kart is turned: -1 is as far to the left as it steers, 1 to the right. A skid turns it further. */
  readonly turn: number;
  /** How far the kart has slid to the right of its place. */
  readonly slide: number;
  /** Where the driver looks, in radians. 0 is ahead, above 0 is to the right. */
  readonly look: number;
  /** How far the kart leans over, in degrees, clockwise. */
  readonly tilt: number;
  /** How far the nose is up, in radians. */
  readonly pitch: number;
  readonly lift: number;
  /** 1 at rest, less if it is pressed down, more if it is stretched. */
  readonly height: number;
  /** How far the driver leans over, and how far his head leans on top of that, in degrees. */
  readonly lean: number;
  readonly nod: number;
  /** How far the driver sits above his usual place. */
  readonly hop: number;
  /** How far the ears turn outwards, both ears to the right, and the tail to the right, in degrees. */
  readonly ears: number;
  readonly sway: number;
  readonly tail: number;
  /** How strongly a scarf or a long tail waves, and the phase of the wave, in turns. */
  readonly wave: number;
  readonly phase: number;
  readonly cheer: boolean;
  /** How far the sail for gliding is open, from 0 to 1. */
  readonly sail: number;
  /** The strength of the smoke and the sparks at the tyres, and of the stars around the head, from 0 to 1. */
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

/** How far the nose of a flying kart is up in its pictures, in radians. */
export const FLYING_PITCH = 0.2;

/** How far a kart turns at full steering, in radians. */
export const FULL_TURN = 0.62;

/** How far a skid turns a kart. 1 is full steering. */
export const SKID_TURN = 1.4;

export function blend(from: KartPose, to: KartPose, t: number): KartPose {
  const mixed = Object.entries(from).map(([name, value]) => {
    const other = to[name as keyof KartPose];
    if (typeof value !== "number" || typeof other !== "number") return [name, t < 0.5 ? value : other];
    return [name, lerp(value, other, t)];
  });
  return Object.fromEntries(mixed) as KartPose;
}
