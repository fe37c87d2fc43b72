/** The percentage that each star asks for, by what counts in a flight. The first one is for coming home. */
export const PERCENT_FOR_STARS = {
  /** Of those that came into view. */
  toys: [0, 40, 70],
  /** What is left of it. */
  time: [0, 25, 50],
  /** One star for each. */
  bosses: [0, 66, 100],
} as const;

export type StarMeasure = keyof typeof PERCENT_FOR_STARS;

/** A flight on which nobody came has three. */
export const countStars = (percent: number, measure: StarMeasure = "toys"): number =>
  PERCENT_FOR_STARS[measure].filter((least) => !(percent < least)).length;
