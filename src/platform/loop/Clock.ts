/** The one clock of the game. Tests put their own time source in, so that a run is the same every time. */
export class Clock {
  private static source: () => number = () => Date.now();

  /** Wall-clock time in milliseconds. */
  static now(): number {
    return Clock.source();
  }

  static replace(source: () => number): void {
    Clock.source = source;
  }
}
