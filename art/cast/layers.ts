import { createCanvas, type Path2D } from "@napi-rs/canvas";
import { Brush, type Picture } from "../paint/Brush.ts";
import { finish, silhouette } from "../paint/finish.ts";

/** Room for a whole kart with its driver, in kart units; (originX, originY) is the road between the rear wheels. */
export const SHEET = { width: 330, height: 330, originX: 165, originY: 292 } as const;

/** Paints on a layer of its own, but lets its contact shadows fall on the layers below, too. */
class LayerBrush extends Brush {
  constructor(
    density: number,
    private readonly below: readonly Brush[],
  ) {
    super(SHEET.width, SHEET.height, density, SHEET.originX, SHEET.originY);
  }

  override contact(shape: Path2D, alpha?: number, blur?: number, colour?: string): void {
    super.contact(shape, alpha, blur, colour);
    for (const layer of this.below) {
      layer.ctx.save();
      layer.ctx.setTransform(this.ctx.getTransform());
      Brush.prototype.contact.call(layer, shape, alpha, blur, colour);
      layer.ctx.restore();
    }
  }
}

/**
 * Paints one thing on several layers that will move apart a little. Laid on each other they look as if painted on
 * one: the ink contour runs round the whole, not round each layer.
 */
export function paintLayers<Name extends string>(
  names: readonly Name[],
  density: number,
  paint: (brushes: Readonly<Record<Name, Brush>>) => void,
): Record<Name, Picture> {
  const layers: Brush[] = [];
  const brushes = {} as Record<Name, Brush>;
  for (const name of names) {
    brushes[name] = new LayerBrush(density, [...layers]);
    layers.push(brushes[name]);
  }
  paint(brushes);
  const pictures = {} as Record<Name, Picture>;
  names.forEach((name, i) => {
    pictures[name] = withContour(brushes[name], layers.slice(0, i));
  });
  return pictures;
}

function withContour(layer: Brush, below: readonly Brush[]): Picture {
  const { width, height } = layer.canvas;
  const canvas = createCanvas(width, height);
  const ctx = canvas.getContext("2d");
  ctx.drawImage(silhouette(layer.canvas, 1.15 * layer.density), 0, 0);
  ctx.globalCompositeOperation = "destination-out";
  for (const other of below) ctx.drawImage(other.canvas, 0, 0);
  ctx.globalCompositeOperation = "source-over";
  ctx.drawImage(finish(layer, { contour: 0, fall: 0.1 }).canvas, 0, 0);
  return { canvas, density: layer.density, originX: layer.originX, originY: layer.originY };
}
