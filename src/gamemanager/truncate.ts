/** Drops the fraction, keeps the result within 32 bits, and makes 0 of what is no number. */
export function truncate(value: number): number {
  if (value >= 2147483647) return 2147483647;
  if (value <= -2147483648) return -2147483648;
  return value | 0;
}
