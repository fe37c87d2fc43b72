import type { Spot } from "../paint/maths.ts";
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
} as const satisfies Partial<Record<Layer, Spot>>;

/** The kart turns round a spot under the driver. */
export const kartRig = (yaw: number, pitch = 0) => new Rig({ yaw, pitch, pivot: [0, 20, 30] });
