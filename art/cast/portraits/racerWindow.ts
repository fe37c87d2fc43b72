/** The window of a racer's panel, in pixels of the screen, round the middle of the panel. */
export const WINDOW = { width: 282, height: 206, y: -29, corner: 20 } as const;

/** The game shows the portraits there at 0.38 of their size; this much larger they fill the window. */
export const PORTRAIT_SIZE = 1.48;
export const SHOWN_AT = 0.38 * PORTRAIT_SIZE;
