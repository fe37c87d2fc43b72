/** The hammer gun counts as several shots each time it is fired. */
const HAMMER_GUN = 4;
const HAMMER_SHOTS = 6;

/** How many of the player's shots have hit. */
export class AccuracyTracker {
  shots = 0;
  hits = 0;

  addShots(weaponKind: number): void {
    this.shots += weaponKind === HAMMER_GUN ? HAMMER_SHOTS : 1;
  }

  /** Returns the hits in percent, with two decimals. Without any shots, it is 100. */
  getAccuracy(): number {
    return this.shots === 0 ? 100 : Math.round((this.hits * 10000) / this.shots) / 100;
  }

  reset(): void {
    this.shots = 0;
    this.hits = 0;
  }
}
