import { Debug } from "../platform/Debug.ts";

/** For steps that may fail without taking the others with them. */
export function runGuarded(name: string, step: () => void): void {
  try {
    step();
  } catch (failure) {
    Debug.printException(name, failure);
  }
}
