import { Debug, LogTag } from "../Debug.ts";
import { AudioLevels } from "./AudioLevels.ts";
import { audioAddress, hasAudio } from "./audioAddress.ts";
import { MusicHTML } from "./MusicHTML.ts";

/** One background track. */
export class Music {
  /** The volume that was last set, without the game-wide factors. */
  volume: number;
  readonly initialVolume: number;
  readonly path: string;
  /**
   * The track itself, with which callers can pause it or ask whether it plays. Null if there is no file, and after
   * `dispose`.
   */
  audio: MusicHTML | null;

  /** A loop count of -1 repeats the track forever. Any other number plays it once. */
  constructor(volume: number, path: string, loopCount: number) {
    this.volume = volume;
    this.initialVolume = volume;
    this.path = path.replace(/^\//, "");
    Debug.log(`Loading...${this.path}`, LogTag.ENGINE);
    const loudness = volume * AudioLevels.audioFactor * AudioLevels.musicLevel;
    this.audio = hasAudio(this.path)
      ? new MusicHTML(audioAddress(this.path), loopCount === -1, loudness)
      : null;
    if (!this.audio) Debug.noteMissing("file", this.path, "music");
  }

  play(): void {
    if (AudioLevels.musicLevel > 0) this.audio?.play();
  }

  playIfNotPlaying(): void {
    this.play();
  }

  setVolume(volume: number): void {
    const { audioFactor, musicDuckFactor, musicLevel } = AudioLevels;
    this.volume = volume;
    this.audio?.setVolume(volume * audioFactor * musicDuckFactor * musicLevel);
  }

  stop(): void {
    this.audio?.stop();
  }

  dispose(): boolean {
    this.audio?.unload();
    this.audio = null;
    return true;
  }
}
