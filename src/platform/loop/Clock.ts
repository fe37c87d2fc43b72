/** The game's only clock. Tests replace it, so that every run is the same. */
export class Clock {
  private static source: () => number = () => Date.now();
  private static steadySource: () => number = () => performance.now();

  /** The date and time in milliseconds, for values that are saved. The player may change his clock at any moment. */
  static now(): number {
    return Clock.source();
  }

  /** Milliseconds that never go back. Use them to measure how long something lasts. */
  static steady(): number {
    return Clock.steadySource();
  }

  static replace(source: () => number, steadySource = source): void {
    Clock.source = source;
    Clock.steadySource = steadySource;
  }
}
