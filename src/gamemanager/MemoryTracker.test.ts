/*
 * Checks which disposables MemoryTracker frees, using fakes that record their names when disposed
 * of.
 */
import { expect, test, vi } from "vitest";
import { MemoryTracker } from "./MemoryTracker.ts";

test("only pictures made after the splash are freed, each once, even if one fails", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const disposed: string[] = [];
  const make = (name: string, fails = false) =>
    MemoryTracker.trackDisposable({
      dispose() {
        disposed.push(name);
        // Thrown after the name is recorded, so the log shows the attempt, and "second" proves
        // that the loop went on.
        if (fails) throw new Error("broken");
      },
    });
  MemoryTracker.trackingEnabled = false;
  make("splash");
  MemoryTracker.trackingEnabled = true;
  make("first", true);
  make("second");
  MemoryTracker.disposeAll();
  // Finds empty lists, so no name appears twice.
  MemoryTracker.disposeAll();
  expect(disposed).toEqual(["first", "second"]);
});
