import { Utility } from "../../../gamemanager/Utility.ts";
import { SoundRegistry } from "../SoundRegistry.ts";

const FIRST_VOLUME = 0.1;
/** Nobody hears what is missing then. */
const NEARLY_FULL = 0.99;
const SILENT = -1;

/** What is heard as long as something burns or runs. It begins softly, and ends nobody else's. */
export class HeldSound {
  private id: number | null = null;
  private instance = SILENT;
  private currentVolume = 0;

  /** It is heard from the next `update` on. */
  start(id: number): void {
    if (id === this.id) return;
    this.stop();
    this.id = id;
    this.currentVolume = FIRST_VOLUME;
  }

  /** A pause ends all sounds: this one comes back by itself. */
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
