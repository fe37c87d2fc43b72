import { SoundHTML } from "./SoundHTML.ts";

/** One track. It sounds once at a time, and starts late when the page may not sound yet. */
export class MusicHTML {
  private readonly sound: SoundHTML;
  private id = -1;
  private isPaused = false;

  constructor(
    address: string,
    private readonly loops: boolean,
    private volume: number,
  ) {
    this.sound = new SoundHTML(address);
  }

  /** Goes on where it was paused, else from the beginning. Nothing while it plays. */
  play(): void {
    if (this.isPlaying()) return;
    if (this.isPaused) this.sound.resume(this.id);
    else this.id = this.sound.play(this.volume, this.loops, true);
    this.isPaused = false;
  }

  pause(): void {
    if (!this.isPlaying()) return;
    this.sound.pause(this.id);
    this.isPaused = true;
  }

  stop(): void {
    this.sound.stopAll();
    this.isPaused = false;
  }

  isPlaying(): boolean {
    return this.sound.isPlaying(this.id);
  }

  setVolume(volume: number): void {
    this.volume = volume;
    this.sound.setVolume(this.id, volume);
  }

  unload(): void {
    this.sound.unload();
  }
}
