import { Animation } from "./Animation.ts";

/** Stands in for a particle effect. It has a size, but shows nothing. */
export class TimelineFXAnimation extends Animation {
  override getWidth(): number {
    return 300;
  }

  override getHeight(): number {
    return 300;
  }

  override setAnimation(): void {}

  override setLoopCount(): void {}

  override updateFrame(): void {}

  override deallocate(): void {}
}
