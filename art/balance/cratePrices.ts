/** The price of each crate in the shop. A player who has no such crate sees it on the crate's button, too. */
export const CRATE_PRICES = {
  common: ["cash", 350],
  rare: ["gold", 4],
  legendary: ["gold", 10],
} as const;
