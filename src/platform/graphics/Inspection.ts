/*
 * Shows developers what is drawn; the drawing functions reach it through `DrawingState.inspector`.
 * Images drawn without a batch are handed to `capture`. For the rest, it adds up the pixels if
 * that is switched on, then outlines and labels the picture while `debugBitmaps` is on. Both kinds
 * of outline pass through one shared buffer, which must be filled before `drawOutline` runs.
 */
import { Debug } from "../Debug.ts";
import { type Batch, VERTEX_FLOATS } from "./Batch.ts";
import { bitmapHost } from "./BitmapHost.ts";
import { type DrawInspector, DrawingState } from "./DrawingState.ts";
import { drawPolygon } from "./ShapeDrawing.ts";
import { drawStringScaled } from "./TextDrawing.ts";
import { sumTriangleAreas } from "./triangleAreas.ts";

const outline = new Float32Array(8);

/** The developers' view of what is drawn: outlines with names, and the number of pixels drawn. */
export const inspector: DrawInspector = {
  imageDrawn(batch, bitmap, sprite) {
    const corners = sprite.getCorners();
    if (!batch) {
      // The sprite may be the one that is reused for all partial images, so `capture` gets its own
      // copy of the corners.
      if (Debug.isDebugActive) DrawingState.capture?.(sprite.texture, corners.slice());
      return;
    }
    if (isCounting()) {
      const texels = Math.trunc(sprite.width) * Math.trunc(sprite.height);
      DrawingState.drawnArea += texels * sprite.scaleX * sprite.scaleY;
      DrawingState.drawnTexels += texels;
    }
    if (!DrawingState.debugBitmaps || bitmap.path.includes("font")) return;
    for (let corner = 0; corner < 4; corner++) {
      outline[corner * 2] = corners[corner * VERTEX_FLOATS]!;
      outline[corner * 2 + 1] = corners[corner * VERTEX_FLOATS + 1]!;
    }
    drawOutline(batch, bitmap.path, sprite.x, sprite.y);
  },

  polygonDrawn(batch, bitmap, vertices, moved, triangles, x, y) {
    if (isCounting()) {
      const { width, height } = bitmap.texture ?? { width: 0, height: 0 };
      DrawingState.drawnArea += sumTriangleAreas(moved, triangles, 0);
      // The areas of the (u, v) triangles are fractions of the texture: half of a 40 x 20 texture
      // gives 0.5 * 800 = 400 texels.
      DrawingState.drawnTexels += sumTriangleAreas(moved, triangles, 3) * width * height;
    }
    if (!DrawingState.debugBitmaps) return;
    const xs = vertices.filter((_, at) => at % VERTEX_FLOATS === 0);
    const ys = vertices.filter((_, at) => at % VERTEX_FLOATS === 1);
    outline[0] = outline[2] = x + Math.min(...xs);
    outline[4] = outline[6] = x + Math.max(...xs);
    outline[1] = outline[7] = y + Math.min(...ys);
    outline[3] = outline[5] = y + Math.max(...ys);
    drawOutline(batch, bitmap.path, x, y);
  },
};

function isCounting(): boolean {
  return Debug.isDebugActive && Debug.isDebugActivated("Display Performance Attributes");
}

function drawOutline(batch: Batch, path: string, x: number, y: number): void {
  if (path.includes("pixel.png")) return;
  // The outline's own lines and letters are images, too, and must not get outlines themselves.
  DrawingState.debugBitmaps = false;
  const thickness = Math.round(1 / bitmapHost.getCameraZoom());
  drawPolygon(batch, outline, thickness, 4, 226, 70, 226, 255, 0, 0);
  drawStringScaled(batch, `${DrawingState.debugLabelCounter++}: ${path}`, x, y, 0, 0, 255, 255, 0.5);
  // Both callers come here only while the flag is on, so this restores the value it had.
  DrawingState.debugBitmaps = true;
}
