import { Utility } from "../../../gamemanager/Utility.ts";
import { SoundRegistry } from "../SoundRegistry.ts";

const FIRST_VOLUME = 0.1;
/** From here on the sound gets its full volume at once, because players can't hear the difference. */
const NEARLY_FULL = 0.99;
const SILENT = -1;

/**
 * A sound that plays as long as something burns or runs. It fades in. Stopping it doesn't stop other instances of the
 * same sound.
 */
export class HeldSound {
  private id: number | null = null;
  private instance = SILENT;
  private currentVolume = 0;

  /** Chooses the sound. It starts at the next `update`. */
  start(id: number): void {
    if (id === this.id) return;
    this.stop();
    this.id = id;
    this.currentVolume = FIRST_VOLUME;
  }

  /** Fades the sound in, and starts it again if a pause has ended it. */
  update(): void {
    const { id } = this;
    if (id === null) return;
    const isPlaying = SoundRegistry.isPlaying(id, this.instance);
    if (isPlaying && this.currentVolume === 1) return;
    this.currentVolume = this.currentVolume < NEARLY_FULL ? Utility.lerp(this.currentVolume, 1, 0.1) : 1;
    if (isPlaying) SoundRegistry.getSound(id)?.setVolume(this.instance, this.currentVolume);
    else this.instance = SoundRegistry.playSoundVolume(id, this.currentVolume, true);
  }

  stop(): void {
    if (this.id !== null && this.instance !== SILENT) SoundRegistry.stopSound(this.id, this.instance);
    this.id = null;
    this.instance = SILENT;
  }
}
