/** Curves that lead from one value to another. */
export class Easing {
  /** Begins and ends slowly. */
  static easeInOutCubic(start: number, target: number, elapsed: number, duration: number): number {
    if (elapsed >= duration) return target;
    const half = elapsed / (duration / 2);
    return start + ((target - start) / 2) * (half < 1 ? half ** 3 : (half - 2) ** 3 + 2);
  }
}
