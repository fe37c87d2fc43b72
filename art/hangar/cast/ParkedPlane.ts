import type { DriverName, Ride } from "../../cast/drivers.ts";
import type { Mood } from "../../cast/faces/Mood.ts";
import { type FrontPose, frontScene } from "../../cast/frontKart.ts";
import type { Scene } from "../../cast/Scene.ts";
import type { Spot } from "../../paint/maths.ts";

/** A plane in the hangar, with its nose towards us. It is its pilot's kart with wings and other things bolted on. */
export interface ParkedPlane {
  /** The game calls the plane "P" and this number. */
  readonly number: number;
  readonly pilot: DriverName;
  readonly ride: Ride;
  /** The middle of the propeller on its nose. Jets and planes with smaller propellers have none. */
  readonly propeller?: Spot;
  /** The middle of a rotor that lies flat over the plane. */
  readonly rotor?: Spot;
  readonly mood?: Mood;
  equip(scene: Scene): void;
}

/** Parked planes are turned a little to one side. */
export const STAND: FrontPose = { yaw: 0.22, steer: 0.15 };

export function sceneOf({ pilot, ride, equip, mood }: ParkedPlane, look: Mood = {}): Scene {
  const scene = frontScene(pilot, { ...STAND, mood: { ...mood, ...look } }, ride);
  equip(scene);
  return scene;
}
