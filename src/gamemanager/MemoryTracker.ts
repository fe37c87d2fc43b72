import { Debug } from "../platform/Debug.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";

interface Disposable {
  dispose(): void;
}

/** Knows every image and atlas made since the splash picture, and disposes them when the view changes. */
export class MemoryTracker {
  static trackingEnabled = false;
  private static bitmaps: Bitmap[] = [];
  private static disposables: Disposable[] = [];

  static trackBitmap(bitmap: Bitmap): void {
    if (MemoryTracker.trackingEnabled) MemoryTracker.bitmaps.push(bitmap);
  }

  static trackDisposable(disposable: Disposable): void {
    if (MemoryTracker.trackingEnabled) MemoryTracker.disposables.push(disposable);
  }

  static disposeAll(): void {
    const { bitmaps, disposables } = MemoryTracker;
    MemoryTracker.bitmaps = [];
    MemoryTracker.disposables = [];
    for (const disposable of disposables) attempt(() => disposable.dispose());
    for (const bitmap of bitmaps) attempt(() => Bitmap.dispose(bitmap));
  }
}

function attempt(dispose: () => void) {
  try {
    dispose();
  } catch (failure) {
    Debug.printException("MemoryTracker->disposeAll", failure);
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
