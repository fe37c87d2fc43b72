export const LARGEST_INT = 2147483647;
export const SMALLEST_INT = -2147483648;

/** Cuts off the fraction and keeps the result within 32 bits. Returns 0 for NaN. */
export function truncate(value: number): number {
  return Math.min(LARGEST_INT, Math.max(SMALLEST_INT, value)) | 0;
}
