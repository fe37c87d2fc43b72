/** How well somebody drives. Shares go from 0 to 1. */
export interface Skill {
  /** Seconds from seeing something to answering it. */
  readonly reaction: number;
  /** Segments ahead that he watches. */
  readonly sight: number;
  /** Road units by which he lets the kart stray from his line. */
  readonly slack: number;
  /** The share of each that he notices in time. */
  readonly coins: number;
  readonly boxes: number;
  readonly ramps: number;
  readonly dangers: number;
  /** Seconds for which he waits for a good moment to use an item; 0 uses it at once. */
  readonly patience: number;
  /** Moments in a minute at which he lets go of the keys. */
  readonly slips: number;
}

export const skills = {
  /** Plays for the first time: sees things late and loses his line. */
  beginner: {
    reaction: 0.4,
    sight: 10,
    slack: 600,
    coins: 0.5,
    boxes: 0.6,
    ramps: 0.5,
    dangers: 0.5,
    patience: 0,
    slips: 8,
  },
  /** Has played for some hours. */
  good: {
    reaction: 0.2,
    sight: 18,
    slack: 250,
    coins: 0.9,
    boxes: 0.9,
    ramps: 0.9,
    dangers: 0.9,
    patience: 5,
    slips: 2,
  },
  /** Misses nothing. */
  perfect: {
    reaction: 0,
    sight: 25,
    slack: 100,
    coins: 1,
    boxes: 1,
    ramps: 1,
    dangers: 1,
    patience: 10,
    slips: 0,
  },
} satisfies Record<string, Skill>;

export type SkillName = keyof typeof skills;
