/** Answers to a request to buy, unlock or upgrade an item. */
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
  /** This currency can't unlock the item. */
  NEEDS_RANK: 11,
  FULLY_UPGRADED: 12,
  BUILDERS_BUSY: 13,
  NOTHING_CHOSEN: 14,
  /** No currency can unlock the item, only the player's rank. */
  RANK_ONLY: 15,
} as const;

/** These stand in place of an attribute's index, for a purchase and an unlock. */
export const PURCHASE = 100;
export const UNLOCK = 101;
