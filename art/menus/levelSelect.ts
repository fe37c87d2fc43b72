/** A race's card, in pixels of the screen, and how far the next one stands from it. */
export const CARD = { width: 172, height: 306, gap: 182 } as const;
/** How far the middle of the cards lies below the middle of the screen. */
export const CARD_Y = 38;
