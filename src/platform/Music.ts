import type { MusicHTML } from "./MusicHTML.ts";

/** One background track. */
export class Music {
  /** The volume last set, before the game-wide factors. */
  volume: number;
  readonly initialVolume: number;
  readonly path: string;
  audio: MusicHTML | null = null;

  /** A loop count of -1 plays for ever, any other plays once. */
  constructor(volume: number, path: string, _loopCount: number) {
    this.volume = volume;
    this.initialVolume = volume;
    this.path = path.replace(/^\//, "");
  }

  play(): void {}

  playIfNotPlaying(): void {}

  setVolume(volume: number): void {
    this.volume = volume;
  }

  stop(): void {}

  dispose(): boolean {
    return true;
  }
}
