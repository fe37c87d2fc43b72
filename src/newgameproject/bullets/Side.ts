/** Whose shots they are. */
export const Side = { PLAYER: 1, ENEMY: 2 } as const;
