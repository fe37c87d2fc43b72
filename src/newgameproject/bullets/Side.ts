/** The side that fires a shot. */
export const Side = { PLAYER: 1, ENEMY: 2 } as const;
