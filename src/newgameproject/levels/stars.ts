/** The percentage of toys that must be stopped for each star. The first one is for coming home. */
export const PERCENT_FOR_STARS = [0, 40, 70] as const;

/** A flight on which nobody came has three. */
export const countStars = (percent: number): number =>
  PERCENT_FOR_STARS.filter((least) => !(percent < least)).length;
