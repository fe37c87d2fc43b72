/** What becomes of a request to buy, unlock or upgrade something. */
export const PurchaseStatus = {
  CAN_UPGRADE: 1,
  CAN_PURCHASE: 2,
  CAN_UNLOCK: 3,
  TOO_DEAR: 4,
  ALREADY_PURCHASED: 5,
  NOT_PURCHASED: 7,
  LOCKED: 8,
  BUILDING: 9,
  ALREADY_UNLOCKED: 10,
  /** This currency doesn't unlock it. */
  NEEDS_RANK: 11,
  FULLY_UPGRADED: 12,
  BUILDERS_BUSY: 13,
  NOTHING_CHOSEN: 14,
  /** It has no price for which it could be unlocked, in no currency. */
  RANK_ONLY: 15,
} as const;

/** A purchase and an unlock take the place of the attribute that is upgraded. */
export const PURCHASE = 100;
export const UNLOCK = 101;
