import type { DriverName, Ride } from "../../cast/drivers.ts";
import type { Mood } from "../../cast/faces/Mood.ts";
import { type FrontPose, frontScene } from "../../cast/frontKart.ts";
import type { Scene } from "../../cast/Scene.ts";
import type { Spot } from "../../paint/maths.ts";

/** A plane in the hangar, its nose towards us: its pilot's kart with all that has been bolted to it. */
export interface ParkedPlane {
  /** The game knows it as "P" and this number. */
  readonly number: number;
  readonly pilot: DriverName;
  readonly ride: Ride;
  /** The middle of the propeller on its nose; jets and those with smaller ones have none. */
  readonly propeller?: Spot;
  /** The middle of a rotor that lies flat over it. */
  readonly rotor?: Spot;
  readonly mood?: Mood;
  equip(scene: Scene): void;
}

/** They stand a little aslant. */
export const STAND: FrontPose = { yaw: 0.22, steer: 0.15 };

export function sceneOf({ pilot, ride, equip, mood }: ParkedPlane, look: Mood = {}): Scene {
  const scene = frontScene(pilot, { ...STAND, mood: { ...mood, ...look } }, ride);
  equip(scene);
  return scene;
}
