import type { Stand } from "../motion.ts";
import { TURN } from "../paint/maths.ts";
import type { Bone, Slot, SlotTracks } from "../workshop.ts";

/** Seconds after which a living picture begins again. */
export const LENGTH = 9;

/** What a player looks like at one moment. */
export interface Moment {
  readonly bones?: Readonly<Record<string, Stand>>;
  readonly show?: Readonly<Record<string, string | null>>;
  readonly alpha?: Readonly<Record<string, number>>;
}

/** One of those who make up a living picture, such as the main menu. All of it is measured in pixels of the screen. */
export interface Player {
  readonly bones: Readonly<Record<string, Bone>>;
  /** From back to front. */
  readonly slots: readonly Slot[];
  /** How it stands at these seconds of the loop, and `since` seconds after the menu has opened. */
  readonly at?: (seconds: number, since: number) => Moment;
  readonly bends?: Readonly<Record<string, NonNullable<SlotTracks["bend"]>>>;
}

/** Swings from -1 to 1, `times` times before the picture begins again. */
export const swing = (seconds: number, times: number, shift = 0) =>
  Math.sin(((seconds * times) / LENGTH + shift) * TURN);
