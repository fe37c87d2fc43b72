import { createCanvas, type Path2D } from "@napi-rs/canvas";
import { Brush, type Painting } from "../paint/Brush.ts";
import { finish, silhouette } from "../paint/finish.ts";
import { item } from "../paint/maths.ts";

/**
 * The size of a picture that has room for a whole kart with its driver, in kart units. (originX, originY) is the road
 * between the rear wheels.
 */
export const SHEET = { width: 330, height: 330, originX: 165, originY: 292 } as const;

/** Paints onto one layer, but lets its contact shadows fall on the layers below, too. */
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
 * Paints one thing on several layers, which can then move apart a little, and returns the wanted ones. Together they
 * look as if they were painted on one layer: the ink contour runs round the whole thing, not round each layer.
 */
export function paintLayers<Wanted extends string>(
  names: readonly string[],
  wanted: readonly Wanted[],
  density: number,
  paint: (brushes: ReadonlyMap<string, Brush>) => void,
  /** Layers that stick out towards the viewer, so the layers above them cast no shadow on them. */
  unshaded: readonly string[] = [],
): Record<Wanted, Painting> {
  const brushes = new Map<string, Brush>();
  for (const name of names) {
    const below = [...brushes].flatMap(([other, brush]) => (unshaded.includes(other) ? [] : [brush]));
    brushes.set(name, new LayerBrush(density, below));
  }
  paint(brushes);
  const layers = [...brushes.values()];
  return Object.fromEntries(
    wanted.map((name) => {
      const place = names.indexOf(name);
      const painted = withContour(item(layers, place), layers.slice(0, place));
      return [name, withoutHidden(painted, layers.slice(place + 1))];
    }),
  ) as Record<Wanted, Painting>;
}

function withContour(layer: Brush, below: readonly Brush[]): Painting {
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

/** How far the layers may move apart before a gap shows, in kart units. */
const OVERLAP = 13;

/** Removes what the layers above always hide, because it would only take up room. */
function withoutHidden(picture: Painting, above: readonly Brush[]): Painting {
  if (above.length === 0) return picture;
  const { width, height } = picture.canvas;
  let open = createCanvas(width, height);
  const hole = open.getContext("2d");
  hole.fillRect(0, 0, width, height);
  hole.globalCompositeOperation = "destination-out";
  for (const other of above) hole.drawImage(other.canvas, 0, 0);
  for (let step = 0; step < 4; step++) open = silhouette(open, (OVERLAP / 4) * picture.density);
  const ctx = open.getContext("2d");
  ctx.globalCompositeOperation = "source-in";
  ctx.drawImage(picture.canvas, 0, 0);
  return { ...picture, canvas: open };
}
