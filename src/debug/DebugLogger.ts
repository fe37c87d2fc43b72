import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { DebugView } from "./DebugView.ts";

const MOST_LINES = 500;
const SHOWN_LINES = 19;
const LINES_PER_FRAME = 0.2;
const TEXT_SCALE = 0.5;
const [LEFT, TOP, WIDTH, HEIGHT] = [20, 20, 760, 440];
const BORDER = 5;

/** Shows the log on the screen while it records. Pressing the top or the bottom of the screen's middle scrolls it. */
export class DebugLogger extends DebugView {
  private isRecording = false;
  private readonly lines: string[] = [];
  private lineCounter = 0;
  /** True if the reader has scrolled away from the end. New lines then don't scroll the log. */
  private isHeld = false;
  private scrolling: -1 | 0 | 1 = 0;
  private position = 0;

  /** The log's right edge, where other lists can begin. */
  get right(): number {
    return this.isActive && this.isRecording ? LEFT + WIDTH + 2 * BORDER : 0;
  }

  toggleRecording(): void {
    this.isRecording = !this.isRecording;
    this.scrolling = 0;
  }

  readonly addLine = (text: string): void => {
    if (!this.isActive || !this.isRecording) return;
    if (this.lines.length === MOST_LINES) {
      if (this.isHeld) return;
      this.lines.shift();
    }
    this.lines.push(`${this.lineCounter++} ${text}`);
    if (!this.isHeld) this.position = this.end;
  };

  /** The first line to show so that the last lines fit. */
  private get end(): number {
    return Math.max(this.lines.length - SHOWN_LINES, 0);
  }

  get shownLines(): readonly string[] {
    const first = Math.trunc(this.position);
    return this.lines.slice(first, first + SHOWN_LINES);
  }

  override deactivateDebug(): void {
    this.scrolling = 0;
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.scrolling = getZone(x, y) || this.scrolling;
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    if (getZone(x, y) === this.scrolling) this.scrolling = 0;
  }

  override paintGUI(batch: Batch): void {
    if (!this.isRecording) return;
    fill(batch, LEFT, TOP, WIDTH, HEIGHT, 100);
    fill(batch, LEFT - BORDER, TOP - BORDER, BORDER, HEIGHT + 2 * BORDER, 255);
    fill(batch, LEFT + WIDTH - BORDER, TOP - BORDER, BORDER, HEIGHT + 2 * BORDER, 255);
    fill(batch, LEFT, TOP - BORDER, WIDTH, BORDER, 255);
    fill(batch, LEFT, TOP + HEIGHT, WIDTH, BORDER, 255);
    const lineHeight = Bitmap.debugFont?.lineHeight ?? 0;
    for (const [index, line] of this.shownLines.entries()) {
      Bitmap.drawStringScaled(
        batch,
        line,
        LEFT + 10,
        TOP + 10 + index * lineHeight,
        255,
        255,
        255,
        255,
        TEXT_SCALE,
      );
    }
  }

  override update(): void {
    if (this.scrolling === 0) return;
    this.position = Math.max(this.position + this.scrolling * LINES_PER_FRAME, 0);
    this.isHeld = this.scrolling < 0 || this.position < this.end;
    if (!this.isHeld) this.position = this.end;
  }
}

function fill(batch: Batch, x: number, y: number, width: number, height: number, alpha: number): void {
  Bitmap.fillRect(batch, x, y, width, height, 57, 69, 49, alpha);
}

/** Returns -1 for the zone that scrolls up, 1 for the one that scrolls down, and 0 elsewhere. */
function getZone(x: number, y: number): -1 | 0 | 1 {
  if (x <= 0.4 * SCREEN_WIDTH || x >= 0.6 * SCREEN_WIDTH) return 0;
  if (y < 0.2 * SCREEN_HEIGHT) return -1;
  return y > 0.8 * SCREEN_HEIGHT ? 1 : 0;
}
