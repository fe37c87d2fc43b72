/*
 * Collects named values, notes and messages from the game. It paints the values as lists that
 * stack downwards, each starting at the y that the one before returned. Gameplay values and notes
 * last for one painting only, so their senders must add them again for each frame. Sounds stay
 * until they are removed, toasts until they expire. Pictures put off earlier are drawn in paint,
 * while paintGUI counts the frame and writes all the text.
 */
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { LevelInfo } from "../newgameproject/levels/LevelInfo.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { TOAST_SCALE } from "../platform/graphics/TextDrawing.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { DebugView } from "./DebugView.ts";
import type { PerformanceList } from "./PerformanceList.ts";
import { ToastMessage } from "./ToastMessage.ts";

const LIST_SCALE = 0.8;
const SMALL_SCALE = 0.5;

type Attributes = Map<string, unknown>;
/** Draws something beside a line of a list. */
type Decorate = (batch: Batch, name: string, value: unknown, x: number, y: number) => void;

interface DebugDrawable {
  readonly texture: Texture;
  readonly corners: Float32Array;
}

/**
 * Lists values beside the game: what it costs, what happens in it, and which sounds play. Short messages appear below.
 */
export class DebugScreenDisplay extends DebugView {
  private readonly gameplay: Attributes = new Map();
  /**
   * A set, so a note sent twice in one frame is shown once.
   */
  private readonly notes = new Set<string>();
  private readonly cinematics: Attributes = new Map();
  /** The sounds that play now. */
  private readonly sounds: Attributes = new Map();
  private readonly toasts: ToastMessage[] = [];
  /** Pictures that were drawn during a step, when there was no batch. */
  private readonly deferredDraws: DebugDrawable[] = [];
  private windowStart = Clock.steady();
  private frames = 0;
  private frameRate = 0;

  constructor(
    private readonly performance: PerformanceList,
    /** The lists begin at the right edge of the log. */
    private readonly log: { readonly right: number },
  ) {
    super();
  }

  /**
   * Unlike the other add methods, this one also takes values while the tools are off. So paintGUI
   * has to empty the map before it checks the main switch, or old values would stay in it.
   */
  addGameplayAttribute(name: string, value: unknown): void {
    this.gameplay.set(name, value);
  }

  addGameplayNote(text: string): void {
    if (Debug.isDebugActive) this.notes.add(text);
  }

  addCinematicAttribute(name: string, value: unknown): void {
    if (Debug.isDebugActive) this.cinematics.set(name, value);
  }

  addSoundAttribute(name: string, value: string): void {
    if (Debug.isDebugActive) this.sounds.set(name, value);
  }

  removeSoundAttribute(name: string): void {
    this.sounds.delete(name);
  }

  showToast(text: string, milliseconds: number): void {
    // The height that the waiting toasts take up. Once they fill more than nine tenths of the
    // screen, new ones are dropped, not queued.
    const height = this.toasts.length * TOAST_SCALE * lineHeight();
    if (Debug.isDebugActive && height <= 0.9 * SCREEN_HEIGHT)
      this.toasts.push(new ToastMessage(text, milliseconds));
  }

  /**
   * A property and not a method, so that it keeps its object when DebugTools hands it to
   * DrawingState. The array is stored without a copy, so it must not change before paint.
   */
  readonly deferDraw = (texture: Texture, corners: Float32Array): void => {
    this.deferredDraws.push({ texture, corners });
  };

  override paint(batch: Batch): void {
    for (const { texture, corners } of this.deferredDraws) batch.drawQuad(texture, corners);
    this.deferredDraws.length = 0;
    this.performance.endWorld(batch);
  }

  override paintGUI(batch: Batch): void {
    this.countFrame();
    // 790 while the log is shown (20 + 760 + 2 * 5), otherwise 0, so the lists move to the left
    // when recording stops.
    const x = this.log.right;
    let y = paintLine(batch, `fps: ${this.frameRate}`, x, 0, LIST_SCALE);
    if (Debug.isDebugActivated("Display Performance Attributes")) {
      const { performance } = this;
      y = paintList(batch, performance.measure(batch), x, y, LIST_SCALE, performance.judge);
    }
    if (Debug.isDebugActivated("Display Gameplay Attributes")) {
      if (PolygonMap.currentMap?.isLevel) this.gameplay.set("level", LevelInfo.currentLevel?.displayName);
      y = paintList(batch, this.gameplay, x, y, LIST_SCALE);
      this.paintNotes(batch);
    }
    this.gameplay.clear();
    this.notes.clear();
    if (!Debug.isDebugActive) return;
    if (Debug.isDebugActivated("Display Cinematic Attributes"))
      y = paintList(batch, this.cinematics, x, y, SMALL_SCALE);
    this.cinematics.clear();
    if (Debug.isDebugActivated("Sounds")) paintList(batch, this.sounds, x, y, SMALL_SCALE);
    this.paintToasts(batch);
  }

  private countFrame(): void {
    const now = Clock.steady();
    this.frames++;
    // The rate stays at 0 through the first second and then changes once a second at most. 61
    // frames in 1016 ms give 61000 / 1016, rounded to 60.
    if (now - this.windowStart <= 1000) return;
    this.frameRate = Math.round((this.frames * 1000) / (now - this.windowStart));
    this.frames = 0;
    this.windowStart = now;
  }

  private paintNotes(batch: Batch): void {
    let y = 0;
    // Notes are aligned to the right edge: a text 200 pixels wide is scaled to 160 and begins 160
    // before the edge.
    for (const note of this.notes)
      y = paintLine(batch, note, SCREEN_WIDTH - getWidth(note) * LIST_SCALE, y, LIST_SCALE);
  }

  private paintToasts(batch: Batch): void {
    // Runs backwards, because each splice moves the later toasts down by one, and a forward loop
    // would skip the next one.
    for (let index = this.toasts.length - 1; index >= 0; index--) {
      if (this.toasts[index]?.isExpired) this.toasts.splice(index, 1);
    }
    for (const [index, toast] of this.toasts.entries()) toast.paint(batch, index);
  }
}

const lineHeight = () => Bitmap.debugFont?.lineHeight ?? 0;

const getWidth = (text: string) => Bitmap.debugFont?.getStringWidth(text) ?? 0;

/** Draws a list and returns where the next one can begin. */
function paintList(
  batch: Batch,
  attributes: ReadonlyMap<string, unknown>,
  x: number,
  top: number,
  scale: number,
  decorate?: Decorate,
): number {
  let y = top;
  for (const [name, value] of attributes) {
    // Runs before the line is drawn, so the line covers the decoration where they overlap.
    decorate?.(batch, name, value, x, y);
    y = paintLine(batch, `${name}: ${value}`, x, y, scale);
  }
  return y;
}

function paintLine(batch: Batch, text: string, x: number, y: number, scale: number): number {
  const height = lineHeight() * scale;
  Bitmap.fillRect(batch, x, y, getWidth(text) * scale, height, 0, 0, 0, 150);
  Bitmap.drawStringRedScaled(batch, text, x, y, scale);
  // One pixel is left between lines: at y 0, with a font height of 20 and a scale of 0.8, the next
  // line begins at 17.
  return y + height + 1;
}
