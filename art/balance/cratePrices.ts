/** What a crate costs who has none: the shop sells it for that, and its key says so. */
export const CRATE_PRICES = {
  common: ["cash", 350],
  rare: ["gold", 4],
  legendary: ["gold", 10],
} as const;
