import type { SoundHTML } from "./SoundHTML.ts";

/** One sound effect, which can sound several times at once. */
export class Sound {
  readonly path: string;
  audio: SoundHTML | null = null;
  /** Volume factors of single instances; 1 where none is given. */
  readonly baseVolumes = new Map<number, number>();

  constructor(path: string) {
    this.path = path.replace(/^\//, "");
  }

  /** Returns the id of the new instance, or -1 when it may not or can't start. */
  play(_volume: number, _loop: boolean): number {
    return -1;
  }

  setVolume(_instanceId: number, _volume: number): void {}

  isPlaying(_instanceId: number): boolean {
    return false;
  }

  /** -1 stops all instances. */
  stop(_instanceId: number): void {}

  stopAll(): void {}

  pauseAll(): void {}

  resumeAll(): void {}

  dispose(): boolean {
    return true;
  }

  instanceFinished(_instanceId: number): void {}

  /** The sound tick: once for every view that is updated. */
  static update(): void {}
}
