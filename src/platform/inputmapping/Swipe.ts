/** The directions of a swipe. */
export const Swipe = { LEFT: 118, RIGHT: 119, UP: 120, DOWN: 121 } as const;
