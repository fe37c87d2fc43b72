import { Animation } from "./Animation.ts";

/** Takes the place of a particle effect: it has a size, and there is nothing to see. */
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
