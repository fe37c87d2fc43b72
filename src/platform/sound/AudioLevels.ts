import { savedAmount } from "../files/SavedValue.ts";

const effectsLevel = savedAmount("storageSFXMultiplier", 1);
const musicLevel = savedAmount("storageMusicMultiplier", 1);

/** Factors that every sound and music volume is multiplied by. The game sets them, the audio layer reads them. */
export class AudioLevels {
  /** Applied to everything: 0 while the game is paused by the page. */
  static audioFactor = 1;
  /** Applied to music only, while something louder matters more. */
  static musicDuckFactor = 1;
  /** While set, no sound effect starts. */
  static soundsBlocked = false;

  /** The player's own settings, 0 to 1. */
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

/** Ten steps down from 1 end at 0, and not a little above it. */
function toLevel(volume: number): number {
  return Math.round(Math.min(Math.max(volume, 0), 1) * 10) / 10;
}
