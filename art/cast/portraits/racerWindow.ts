/** The window in the panel of a racer, in pixels of the screen. Its place is seen from the middle of the panel. */
export const WINDOW = { width: 282, height: 206, y: -29, corner: 20 } as const;

/** The game shows portraits there at 0.38 of their size. They are this much larger, so that they fill the window. */
export const PORTRAIT_SIZE = 1.48;
export const SHOWN_AT = 0.38 * PORTRAIT_SIZE;
