/*
 * Paints a measuring cross where the pointer was pressed and a second one where it has been
 * dragged to, with a line between them. A press sets the start, each drag moves the end, and the
 * release clears both, so nothing stays on the screen. Only screen points are stored. Their world
 * places are worked out anew at each painting.
 */
import { Point } from "../gamemanager/geometry/Point.ts";
import { Utility } from "../gamemanager/Utility.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { DebugView } from "./DebugView.ts";

const LINE = 3;

/** Measures places and distances, on the screen and in the world, while the pointer is dragged. */
export class DebugRuler extends DebugView {
  private start: Point | null = null;
  private end: Point | null = null;

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.start = new Point(x, y);
  }

  override pointerDragged(_pointer: number, x: number, y: number): void {
    // The start can still be missing here, because DebugTools keeps a press that closes its panel
    // from the tools, but may pass on the drags that follow.
    this.start ??= new Point();
    this.end = new Point(x, y);
  }

  override pointerReleased(): void {
    this.start = null;
    this.end = null;
  }

  override paintGUI(batch: Batch): void {
    const { start, end } = this;
    if (!start) return;
    paintCross(batch, start);
    Bitmap.drawStringRed(batch, `sc: ${start}`, start.x, start.y);
    paintWorldPlace(batch, start, start.y + 20);
    // Before the first drag there is only one place to show and no distance.
    if (!end) return;
    paintCross(batch, end);
    Bitmap.drawLine(batch, start.x, start.y, end.x, end.y, 2, 255, 0, 0, 255);
    Bitmap.drawStringRed(batch, `screen dist: ${measure(start, end)}`, end.x, end.y - 60);
    Bitmap.drawStringRed(batch, `sc: ${end}`, end.x, end.y - 30);
    paintWorldPlace(batch, end, end.y);
    const worldDistance = measure(toWorld(start), toWorld(end));
    Bitmap.drawString(batch, `world dist: ${worldDistance}`, end.x, end.y + 30, 0, 255, 0);
  }
}

const toWorld = ({ x, y }: Point) => new Point(Utility.screenToWorldX(x), Utility.screenToWorldY(y));

/**
 * From (0, 0) to (30, 40) this gives hypot(30, 40), shown as 50.0.
 */
const measure = (from: Point, to: Point) => Math.hypot(to.x - from.x, to.y - from.y).toFixed(1);

function paintCross(batch: Batch, { x, y }: Point): void {
  Bitmap.fillRect(batch, 0, y, SCREEN_WIDTH, LINE, 150, 110, 0, 255);
  Bitmap.fillRect(batch, x, 0, LINE, SCREEN_HEIGHT, 150, 110, 0, 255);
  Bitmap.drawPoint(batch, x, y);
}

function paintWorldPlace(batch: Batch, point: Point, y: number): void {
  const world = toWorld(point);
  Bitmap.drawString(batch, `wo: (${world.x.toFixed(1)},${world.y.toFixed(1)})`, point.x, y, 0, 255, 0);
}
