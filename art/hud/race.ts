/** Seconds until a race begins. */
export const COUNT_DOWN = 3.62;

/** The images of the pins reach this far below the progress track; the game puts their lower edge on its bones. */
export const PINS_BELOW = 42;
