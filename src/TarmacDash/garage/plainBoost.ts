/** Seconds that a boost lasts in a vehicle that was never improved. All else is worth 1 there. */
export const PLAIN_BOOST = 5;
