import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameManager } from "../GameManager.ts";

/**
 * Draws things over a view larger or smaller, around the middle of the screen. Fingers still hit them in their own
 * places.
 */
export class Zoom {
  private readonly projection = new Float32Array(16);

  /** `lift` moves the things up, in pixels. */
  begin(batch: Batch, scale: number, lift = 0): void {
    const { projection } = this;
    // The projection turns the middle of the screen into 0, and its top into 1.
    const still = GameManager.camera.guiMatrix;
    for (let at = 0; at < 16; at++) projection[at] = (still[at] ?? 0) * (at % 4 < 2 ? scale : 1);
    projection[13] = (projection[13] ?? 0) + (2 * lift) / GameManager.screenHeight;
    batch.setProjection(projection);
  }

  end(batch: Batch): void {
    batch.setProjection(GameManager.camera.guiMatrix);
  }
}
