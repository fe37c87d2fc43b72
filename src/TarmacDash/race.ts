import { ScreenSlot } from "../gamemanager/views/ScreenSlot.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { Player, Racer } from "./racers.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/** What the race tells those who show it to the player. */
export interface ReadOuts {
  /** The race stands still until the count-down is over. */
  readonly countDownEnded: boolean;
  /** Set on the last lap: plays the banner once. */
  finalLapShown: boolean;
  /** The kart clears these when the player does what the hands show. */
  steerLeftHint: boolean;
  steerRightHint: boolean;
  itemHint: boolean;
  /** Short cheers in the middle of the screen. */
  readonly popUpSkeleton: GameSkeleton;
  /** A kart that receives an item plays its shuffle animation here. */
  readonly itemSkeleton: GameSkeleton;
  endCheer(): void;
  addBoostCharge(): void;
  resetBoostMeter(): void;
  releaseTouches(): void;
}

/** What everybody in a race may ask for: who drives, with which keys, and what lies over the road. */
export const race = {
  playerCar: null as Player | null,
  /** All karts, best first. */
  ranking: [] as Racer[],
  /** They come with the level. */
  hud: null as ReadOuts | null,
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

/** Coins and takedowns also charge the boost: once a call, however many coins they bring. */
export function addCollectedCoins(count: number): void {
  TarmacDashMap.getInstance().coinsCollected += count;
  race.hud?.addBoostCharge();
}
