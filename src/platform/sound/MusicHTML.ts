import { SoundHTML } from "./SoundHTML.ts";

/** One track. It plays only once at a time, and starts late if the page may not make sounds yet. */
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

  /** Starts the track where it was paused, or otherwise from its beginning. Does nothing while it plays. */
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
