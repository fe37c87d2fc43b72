/** A race's card, in pixels of the screen, and how far the next one stands from it. */
export const CARD = { width: 172, height: 306, gap: 178 } as const;
/** Where the middle of the cards and the road below them lie, seen from the middle of the screen. */
export const MIDDLE_Y = 38;
export const ROAD_Y = 316;
