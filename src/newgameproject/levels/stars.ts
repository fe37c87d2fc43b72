/** The percentage of toys that the player must beat for each star. He gets the first one for coming home. */
export const PERCENT_FOR_STARS = [0, 40, 70] as const;

/** Counts the stars. If no toys came, the percentage is NaN and the player gets all three. */
export const countStars = (percent: number): number =>
  PERCENT_FOR_STARS.filter((least) => !(percent < least)).length;
