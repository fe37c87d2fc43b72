/** What the score needs to know of a beaten enemy. */
export interface KilledObject {
  readonly maxHp: number;
  /** The part of a shot's damage that the enemy felt: 0.5 means that it took twice as many shots. */
  readonly damageMultiplier: number;
  readonly isEnemy: boolean;
  readonly isBoss: boolean;
  /** Null if the results of the level leave this enemy out. */
  readonly countingRecord: CountingRecord | null;
}

export interface CountingRecord {
  /** True if the enemy has been on the screen, so that the player could have noticed it. */
  readonly countedAsSeen: boolean;
  /** The results list two kinds of kills. This is true for the first kind. */
  readonly isOfFirstKind: boolean;
}
