/** What a bar of gold brings at the exchange. */
export const CASH_FOR_GOLD = 250;
