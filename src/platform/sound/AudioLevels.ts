import { savedAmount } from "../files/SavedValue.ts";

const effectsLevel = savedAmount("storageSFXMultiplier", 1);
const musicLevel = savedAmount("storageMusicMultiplier", 1);

/** The factors that multiply the volume of every sound and music. The game sets them, and the sounds read them. */
export class AudioLevels {
  /** Multiplies everything. It is 0 while the page pauses the game. */
  static audioFactor = 1;
  /** Multiplies only the music, so that it gets quieter while another sound matters more. */
  static musicDuckFactor = 1;
  /** While this is true, no sound effect starts. */
  static soundsBlocked = false;

  /** The player's own settings, from 0 to 1. */
  static get effectsLevel(): number {
    return toLevel(effectsLevel.value);
  }

  static set effectsLevel(volume: number) {
    effectsLevel.value = toLevel(volume);
  }

  static get musicLevel(): number {
    return toLevel(musicLevel.value);
  }

  static set musicLevel(volume: number) {
    musicLevel.value = toLevel(volume);
  }
}

/** Rounds the volume to tenths, so that ten steps down from 1 end at exactly 0. */
function toLevel(volume: number): number {
  return Math.round(Math.min(Math.max(volume, 0), 1) * 10) / 10;
}
