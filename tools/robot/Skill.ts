/** How well a player drives. Shares go from 0 to 1. */
export interface Skill {
  /** Seconds from seeing something to reacting to it. */
  readonly reaction: number;
  /** How many segments ahead he watches. */
  readonly sight: number;
  /** Seconds by which he feels the kart's movement too late. So he steers too far, and bends carry him off the road. */
  readonly lag: number;
  /** The shortest time for which he holds or releases a key, in seconds. */
  readonly tap: number;
  /**
   * Road units by which he misjudges where the kart is, and by which he lets it stray from its line. A lane is 2300
   * wide.
   */
  readonly aim: number;
  readonly slack: number;
  /** The share of things on the road that he notices in time. */
  readonly attention: number;
  /** Seconds for which he waits for a good moment to use an item. With 0, he uses it at once. */
  readonly patience: number;
  /** How often in a minute he lets go of the keys by mistake. */
  readonly slips: number;
}

export const skills = {
  /** Plays for the first time. Sees things late, swerves from side to side and leaves the road in sharp bends. */
  beginner: {
    reaction: 0.45,
    sight: 10,
    lag: 0.25,
    tap: 0.22,
    aim: 1000,
    slack: 850,
    attention: 0.35,
    patience: 0,
    slips: 10,
  },
  /** Has won a dozen races, and is halfway to being good. */
  practised: {
    reaction: 0.35,
    sight: 14,
    lag: 0.17,
    tap: 0.16,
    aim: 700,
    slack: 600,
    attention: 0.55,
    patience: 2,
    slips: 6,
  },
  /** Has played for some hours. */
  good: {
    reaction: 0.25,
    sight: 18,
    lag: 0.1,
    tap: 0.1,
    aim: 450,
    slack: 350,
    attention: 0.8,
    patience: 5,
    slips: 2,
  },
  /** Plays better than people can, to show what is possible on a road. */
  perfect: {
    reaction: 0,
    sight: 25,
    lag: 0,
    tap: 0,
    aim: 0,
    slack: 100,
    attention: 1,
    patience: 10,
    slips: 0,
  },
} satisfies Record<string, Skill>;

export type SkillName = keyof typeof skills;
