import { ScreenSlot } from "../gamemanager/views/ScreenSlot.ts";
import type { HUDManagerWimbrel } from "./hud/HUDManagerWimbrel.ts";
import type { PlayerCar } from "./karts/PlayerCar.ts";

/** What everybody in a race may ask for: who drives, with which keys, and what lies over the road. */
export const race = {
  playerCar: null as PlayerCar | null,
  /** The read-outs. They come with the level. */
  hud: null as HUDManagerWimbrel | null,
  screens: new ScreenSlot(),
  steerLeftHeld: false,
  steerRightHeld: false,
};

/** Whatever is held when the race is interrupted: its release may never reach the race. */
export function releaseControls(): void {
  race.steerLeftHeld = false;
  race.steerRightHeld = false;
  race.hud?.releaseTouches();
}
