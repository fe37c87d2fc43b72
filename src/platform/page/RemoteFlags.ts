/** The list of racers, as the flags need it. The list itself registers here. */
interface RacerList {
  has(name: string): boolean;
  append(name: string): void;
}

const FIRST_RACER = "skindefault";

/** Switches that are applied when the splash view ends. */
export class RemoteFlags {
  /** True if races that are still locked show their task, too. */
  static showAllModesUnlocked = true;
  static racers: RacerList | null = null;

  /** Makes the first racer available to every player, even if the saved list of racers lacks him. */
  static apply(): void {
    if (RemoteFlags.racers && !RemoteFlags.racers.has(FIRST_RACER)) RemoteFlags.racers.append(FIRST_RACER);
  }
}
