/** Switches that are applied when the splash view ends. */
export class RemoteFlags {
  /** Level select draws every mode as unlocked. */
  static readonly showAllModesUnlocked = true;
}
