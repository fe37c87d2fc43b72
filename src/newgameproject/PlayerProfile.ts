/*
 * Keeps the chosen racer and passes volume changes on to the audio. The levels themselves live in
 * AudioLevels, which the getters read, so there is no second copy to keep in step. Each setter
 * changes the running game first and then writes to storage.
 */
import { AudioLevels } from "../platform/AudioLevels.ts";
import { Storage } from "../platform/Storage.ts";
import type { Character } from "./Character.ts";
import { MusicManager } from "./MusicManager.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

/** What is known and kept about the player, apart from levels and money. */
export class PlayerProfile {
  static selectedCharacter: Character | null = null;
  static currentSkin = "P1";
  static vibration = true;
  static prologuePlayed = false;

  static loadProfile(): void {}

  static get soundVolume(): number {
    return AudioLevels.effectsLevel;
  }

  static get musicVolume(): number {
    return AudioLevels.musicLevel;
  }

  static setSelectedCharacter(character: Character): void {
    PlayerProfile.selectedCharacter = character;
    // Only the name is saved, so a changed name no longer matches what was stored.
    Storage.put("selectedCharacter", character.name);
  }

  /** 0 to 1. */
  static setSoundVolume(volume: number): void {
    // Values outside the range are clamped: 1.4 becomes 1, and -0.2 becomes 0, which also stops
    // the sounds that are playing.
    AudioLevels.effectsLevel = Math.min(Math.max(volume, 0), 1);
    if (AudioLevels.effectsLevel === 0) SoundRegistry.stopAll();
    Storage.put("storageSFX", String(volume > 0));
    Storage.put("storageSFXMultiplier", String(volume));
  }

  /** 0 to 1. */
  static setMusicVolume(volume: number): void {
    AudioLevels.musicLevel = Math.min(Math.max(volume, 0), 1);
    const track = MusicManager.currentTrack;
    // At zero the track is stopped, not just muted, so a louder setting must start it again before
    // its volume is set.
    if (AudioLevels.musicLevel > 0) {
      track?.playIfNotPlaying();
      track?.setVolume(track.initialVolume);
    } else track?.stop();
    Storage.put("storageMusic", String(AudioLevels.musicLevel > 0));
    Storage.put("storageMusicMultiplier", String(volume));
  }
}
