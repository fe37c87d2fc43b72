import type { Sound } from "../platform/sound/Sound.ts";
import type { AnimationEventListener } from "./AnimationEventListener.ts";

/** The game's sounds by id, with only what animations need to play them. */
export interface SkeletonSounds {
  registerSound(id: number, path: string): void;
  /** Returns the instance that plays, or -1. */
  playSoundIfAudible(id: number, volume: number, loop: boolean): number;
  isPlaying(id: number, instance: number): boolean;
  stopSound(id: number, instance: number): void;
  getSound(id: number): Pick<Sound, "baseVolumes" | "setVolume"> | null;
}

/** The kinds of effects that an animation can create. */
export const EffectKind = {
  SKELETON_NORMAL: 1,
  SKELETON_ADDITIVE: 2,
  TIMELINE_FX: 3,
  SPRITE: 4,
  TRAIL_SPRITE: 5,
} as const;
export type EffectKind = (typeof EffectKind)[keyof typeof EffectKind];

/** What skeletons need from higher layers. Each file there fills in its own entry when it is loaded. */
export const skeletonHost = {
  sounds: null as SkeletonSounds | null,
  /** Finds an effect by its name and loads it. For a sprite effect, the name is the folder of its frames. */
  findEffect: (_name: string, _kind: EffectKind): object | null => null,
  /** Counts an update for the developers' display. */
  countUpdate: (_listener: AnimationEventListener | null): void => {},
};
