import { MusicManager } from "./MusicManager.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

/** Makes the game silent while the page is hidden. With `stopsSounds`, everything pauses and continues later. */
export function pauseAudio(stopsSounds: boolean): void {
  MusicManager.refreshVolume();
  if (!stopsSounds) return;
  MusicManager.pauseTrack();
  SoundRegistry.pauseAll();
}

export function resumeAudio(stoppedSounds: boolean): void {
  MusicManager.refreshVolume();
  if (!stoppedSounds) return;
  MusicManager.resumeTrack();
  SoundRegistry.resumeAll();
}
