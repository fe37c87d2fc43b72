import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameManager } from "../GameManager.ts";

/** Shows what is drawn over a view larger or smaller, round the middle of the screen. It is hit in its own place. */
export class Zoom {
  private readonly projection = new Float32Array(16);

  /** `lift` is in pixels. */
  begin(batch: Batch, scale: number, lift = 0): void {
    const { projection } = this;
    // What a projection gives out is 0 in the middle of the screen, and 1 at its top.
    const still = GameManager.camera.guiMatrix;
    for (let at = 0; at < 16; at++) projection[at] = (still[at] ?? 0) * (at % 4 < 2 ? scale : 1);
    projection[13] = (projection[13] ?? 0) + (2 * lift) / GameManager.screenHeight;
    batch.setProjection(projection);
  }

  end(batch: Batch): void {
    batch.setProjection(GameManager.camera.guiMatrix);
  }
}
