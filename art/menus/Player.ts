import type { Stand } from "../motion.ts";
import { TURN } from "../paint/maths.ts";
import type { Bone, Slot, SlotTracks } from "../workshop.ts";

/** Seconds after which a living picture repeats. */
export const LENGTH = 9;

/** What a player shows at one moment. */
export interface Moment {
  readonly bones?: Readonly<Record<string, Stand>>;
  readonly show?: Readonly<Record<string, string | null>>;
  readonly alpha?: Readonly<Record<string, number>>;
}

/**
 * A player is a part of a living picture, such as the main menu, and moves by itself. All its sizes are in pixels of
 * the screen.
 */
export interface Player {
  readonly bones: Readonly<Record<string, Bone>>;
  /** From back to front. */
  readonly slots: readonly Slot[];
  /** Returns what the player shows at this second of the loop, `since` seconds after the menu opened. */
  readonly at?: (seconds: number, since: number) => Moment;
  readonly bends?: Readonly<Record<string, NonNullable<SlotTracks["bend"]>>>;
}

/** Swings between -1 and 1, `times` times in each loop. */
export const swing = (seconds: number, times: number, shift = 0) =>
  Math.sin(((seconds * times) / LENGTH + shift) * TURN);
