import { expect, test, vi } from "vitest";
import { MemoryTracker } from "./MemoryTracker.ts";

test("only what was made since the splash picture is disposed, once, whatever fails", () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const disposed: string[] = [];
  const make = (name: string, fails = false) =>
    MemoryTracker.trackDisposable({
      dispose() {
        disposed.push(name);
        if (fails) throw new Error("broken");
      },
    });
  MemoryTracker.trackingEnabled = false;
  make("splash");
  MemoryTracker.trackingEnabled = true;
  make("first", true);
  make("second");
  MemoryTracker.disposeAll();
  MemoryTracker.disposeAll();
  expect(disposed).toEqual(["first", "second"]);
});
