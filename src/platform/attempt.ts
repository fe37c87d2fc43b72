import { Debug } from "./Debug.ts";

/**
 * Runs a step that may fail without stopping the steps after it. A failure is logged under the name, only once however
 * often it happens, and the result is then null.
 */
export function attempt<Result>(name: string, step: () => Result): Result | null {
  try {
    return step();
  } catch (failure) {
    Debug.printRepeated(name, failure);
    return null;
  }
}
