/** The racers, as far as the flags need them. The roster fills itself in. */
interface RacerList {
  has(name: string): boolean;
  append(name: string): void;
}

const FIRST_RACER = "skindefault";

/** Switches that are applied when the splash view ends. */
export class RemoteFlags {
  /** Also races that are still closed show what they are about. */
  static showAllModesUnlocked = true;
  static racers: RacerList | null = null;

  /** Everybody can choose the first racer, whatever the list of racers says. */
  static apply(): void {
    if (RemoteFlags.racers && !RemoteFlags.racers.has(FIRST_RACER)) RemoteFlags.racers.append(FIRST_RACER);
  }
}
