import type { Sound } from "../platform/sound/Sound.ts";
import type { AnimationEventListener } from "./AnimationEventListener.ts";

/** The game's sounds by id, as far as animations play them. */
export interface SkeletonSounds {
  registerSound(id: number, path: string): void;
  /** Returns the id of what now sounds, or -1. */
  playSoundIfAudible(id: number, volume: number, loop: boolean): number;
  isPlaying(id: number, instance: number): boolean;
  stopSound(id: number, instance: number): void;
  getSound(id: number): Pick<Sound, "baseVolumes" | "setVolume"> | null;
}

/** Kinds of effects that an animation can spawn. */
export const EffectKind = {
  SKELETON_NORMAL: 1,
  SKELETON_ADDITIVE: 2,
  TIMELINE_FX: 3,
  SPRITE: 4,
  TRAIL_SPRITE: 5,
} as const;
export type EffectKind = (typeof EffectKind)[keyof typeof EffectKind];

/** What skeletons ask of the floors above. Each owner fills in its own entry when its file is loaded. */
export const skeletonHost = {
  sounds: null as SkeletonSounds | null,
  /** Looks an effect up and loads what it needs: a sprite effect's name is the folder of its frames. */
  findEffect: (_name: string, _kind: EffectKind): object | null => null,
  /** The developers' display counts updates here. */
  countUpdate: (_listener: AnimationEventListener | null): void => {},
};
