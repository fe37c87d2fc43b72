/** Seconds until a race begins. */
export const COUNT_DOWN = 3.62;

/** How far the images of the pins reach below the progress track. The game puts their lower edge on its bones. */
export const PINS_BELOW = 42;
