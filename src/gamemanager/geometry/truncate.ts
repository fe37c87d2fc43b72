export const LARGEST_INT = 2147483647;
export const SMALLEST_INT = -2147483648;

/** Drops the fraction, keeps the result within 32 bits, and makes 0 of what is no number. */
export function truncate(value: number): number {
  return Math.min(LARGEST_INT, Math.max(SMALLEST_INT, value)) | 0;
}
