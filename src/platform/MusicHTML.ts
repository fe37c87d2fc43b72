/** A track of the page's audio, which sounds once at a time. */
export class MusicHTML {
  constructor(readonly address: string) {}

  play(): void {}

  pause(): void {}

  isPlaying(): boolean {
    return false;
  }
}
