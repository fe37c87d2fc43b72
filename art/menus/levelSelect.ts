/**
 * The size in which a race's card is painted, its scale on the arch, and the distance between two cards. At this scale,
 * there is space for the signs beside the arch.
 */
export const CARD = { width: 172, height: 306, size: 0.95, gap: 178 } as const;
/** The heights of the middle of the cards and of the road below them, seen from the middle of the screen. */
export const MIDDLE_Y = 36;
export const ROAD_Y = 316;
