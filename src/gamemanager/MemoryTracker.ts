import { attempt } from "../platform/attempt.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";

interface Disposable {
  dispose(): void;
}

/**
 * Frees pictures with their view: at each change of view, every image and atlas made since the splash is disposed of.
 * Only pictures that have to go earlier need to be disposed of by hand.
 */
export class MemoryTracker {
  static trackingEnabled = false;
  private static trackedBitmaps: Bitmap[] = [];
  private static trackedDisposables: Disposable[] = [];

  static trackBitmap(bitmap: Bitmap): void {
    if (MemoryTracker.trackingEnabled) MemoryTracker.trackedBitmaps.push(bitmap);
  }

  static trackDisposable(disposable: Disposable): void {
    if (MemoryTracker.trackingEnabled) MemoryTracker.trackedDisposables.push(disposable);
  }

  static disposeAll(): void {
    const { trackedBitmaps, trackedDisposables } = MemoryTracker;
    MemoryTracker.trackedBitmaps = [];
    MemoryTracker.trackedDisposables = [];
    for (const disposable of trackedDisposables)
      attempt("MemoryTracker->disposeAll", () => disposable.dispose());
    for (const bitmap of trackedBitmaps) attempt("MemoryTracker->disposeAll", () => Bitmap.dispose(bitmap));
  }
}

registerStatics({
  name: "MemoryTracker",
  phase: "start",
  place: 1,
  _initStatic: () => {
    MemoryTracker.trackingEnabled = false;
  },
});
