/** What the score asks of something that was killed. */
export interface KilledObject {
  readonly maxHp: number;
  /** What a hit took off it, as a part of its damage. */
  readonly damageMultiplier: number;
  readonly isEnemy: boolean;
  readonly isBoss: boolean;
  /** Null for one that the result of the level leaves out. */
  readonly countingRecord: CountingRecord | null;
}

export interface CountingRecord {
  /** It has come into view, so the player could have known of it. */
  readonly countedAsSeen: boolean;
  /** The result lists two kinds of kills; this is the first. */
  readonly isOfFirstKind: boolean;
}
