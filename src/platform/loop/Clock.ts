/** The one clock of the game. Tests put their own time source in, so that a run is the same every time. */
export class Clock {
  private static source: () => number = () => Date.now();
  private static steadySource: () => number = () => performance.now();

  /** Wall-clock time in milliseconds, for what is saved. The player may set it to any other time at any moment. */
  static now(): number {
    return Clock.source();
  }

  /** Milliseconds that only ever grow, for whatever lasts a while. */
  static steady(): number {
    return Clock.steadySource();
  }

  static replace(source: () => number, steadySource = source): void {
    Clock.source = source;
    Clock.steadySource = steadySource;
  }
}
