/**
 * A race's card as it is painted, how much smaller it hangs on the arch, and how far the next one hangs from it. So
 * small, the arch leaves room for the signs beside it.
 */
export const CARD = { width: 172, height: 306, size: 0.95, gap: 178 } as const;
/** Where the middle of the cards and the road below them lie, seen from the middle of the screen. */
export const MIDDLE_Y = 36;
export const ROAD_Y = 316;
