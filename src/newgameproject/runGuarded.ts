import { Debug } from "../platform/Debug.ts";

/** For steps that may fail without taking the others with them. A failure is logged, and null is its result. */
export function runGuarded<Result>(name: string, step: () => Result): Result | null {
  try {
    return step();
  } catch (failure) {
    Debug.printException(name, failure);
    return null;
  }
}
