import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Point } from "../geometry/Point.ts";
import { distanceSquared, LARGEST_FLOAT } from "./numbers.ts";

/** Returns the smallest value, or the largest float if there are none. */
export function min(values: ArrayLike<number>): number {
  let smallest = LARGEST_FLOAT;
  for (let index = 0; index < values.length; index++)
    smallest = Math.min(smallest, values[index] ?? smallest);
  return smallest;
}

/** Returns the largest value, or minus the largest float if there are none. */
export function max(values: ArrayLike<number>): number {
  let largest = -LARGEST_FLOAT;
  for (let index = 0; index < values.length; index++) largest = Math.max(largest, values[index] ?? largest);
  return largest;
}

export const minValue = min;

/** Returns the nearest value, and of equally near ones the first. */
export function getClosestValue(values: ArrayLike<number>, value: number): number {
  return values[getClosestValueIndex(values, value)] ?? value;
}

export function getClosestValueIndex(values: ArrayLike<number>, value: number): number {
  return closestIndex(values, value, 1);
}

/** Looks only at every other value, beginning with the first. */
export function getClosestEvenIndex(values: ArrayLike<number>, value: number): number {
  return closestIndex(values, value, 2);
}

function closestIndex(values: ArrayLike<number>, value: number, step: number): number {
  let closest = 0;
  let smallest = Number.POSITIVE_INFINITY;
  for (let index = 0; index < values.length; index += step) {
    const gap = Math.abs(value - (values[index] ?? Number.POSITIVE_INFINITY));
    if (gap < smallest) {
      smallest = gap;
      closest = index;
    }
  }
  return closest;
}

/** Returns the index of the nearest pair of x and y, and of equally near ones the first. */
export function getClosestPointIndex(pairs: readonly (readonly number[])[], point: Readonly<Point>): number {
  const gaps = pairs.map(([x = 0, y = 0]) => distanceSquared(x, y, point.x, point.y));
  return getClosestValueIndex(gaps, 0);
}

/** Returns the same values in random order. */
export function shuffle<T>(values: readonly T[]): T[] {
  const shuffled = [...values];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const index = PlatformService.getRandom(last + 1);
    [shuffled[last], shuffled[index]] = [shuffled[index]!, shuffled[last]!];
  }
  return shuffled;
}

/** Removes a value without `splice`, which would allocate a list of the removed values. */
export function removeFrom<T>(list: T[], value: T): void {
  const found = list.indexOf(value);
  if (found === -1) return;
  for (let index = found + 1; index < list.length; index++) list[index - 1] = list[index]!;
  list.pop();
}

/** Returns all texts of all lists, in order. */
export const concatStringArrays = (arrays: readonly (readonly string[])[]): string[] => arrays.flat();
