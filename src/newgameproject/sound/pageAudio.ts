import { MusicManager } from "./MusicManager.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

/** The page was hidden: nothing is heard. What stops goes on later where it was. */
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
