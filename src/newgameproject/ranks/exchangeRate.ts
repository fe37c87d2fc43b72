/** How much cash the player gets for one bar of gold. */
export const CASH_FOR_GOLD = 250;
