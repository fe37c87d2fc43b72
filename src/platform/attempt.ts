import { Debug } from "./Debug.ts";

/**
 * Runs a step whose failure must not take the others with it. The failure is logged under the name, once however
 * often it comes back, and null is the result.
 */
export function attempt<Result>(name: string, step: () => Result): Result | null {
  try {
    return step();
  } catch (failure) {
    Debug.printRepeated(name, failure);
    return null;
  }
}
