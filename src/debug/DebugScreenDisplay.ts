import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Debug, LogTag } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { DrawingState } from "../platform/graphics/DrawingState.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { DebugView } from "./DebugView.ts";
import type { FrameTimes } from "./FrameTimes.ts";
import { TOAST_SCALE, ToastMessage } from "./ToastMessage.ts";

const LIST_SCALE = 0.8;
const SMALL_SCALE = 0.5;
/** Microseconds of a frame at 60 Hz. */
const FRAME_TIME = 16666;
const SCREEN_AREA = SCREEN_WIDTH * SCREEN_HEIGHT;

type Attributes = Map<string, unknown>;

/** Values beside the game: what it costs, what it does, what sounds; and short messages below. */
export class DebugScreenDisplay extends DebugView {
  private readonly performance: Attributes = new Map();
  private readonly gameplay: Attributes = new Map();
  private readonly notes = new Set<string>();
  private readonly cinematics: Attributes = new Map();
  /** What sounds now; entries go when the sound ends. */
  private readonly sounds: Attributes = new Map();
  private readonly toasts: ToastMessage[] = [];
  /** Pictures that were drawn in a step, when there was no batch. */
  private readonly deferredDraws: { readonly texture: Texture; readonly corners: Float32Array }[] = [];
  private skeletonUpdates = 0;
  private worldCalls = 0;
  private lastPaint = Clock.steady();
  private windowStart = this.lastPaint;
  private frames = 0;
  private frameRate = 0;

  constructor(private readonly times: FrameTimes) {
    super();
  }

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
    const height = this.toasts.length * TOAST_SCALE * lineHeight();
    if (Debug.isDebugActive && height <= 0.9 * SCREEN_HEIGHT)
      this.toasts.push(new ToastMessage(text, milliseconds));
  }

  readonly countSkeletonUpdate = (): void => {
    this.skeletonUpdates++;
  };

  readonly deferDraw = (texture: Texture, corners: Float32Array): void => {
    this.deferredDraws.push({ texture, corners });
  };

  override keyPressed(key: number): void {
    if (key === GameKey.I) logObjects();
  }

  override paint(batch: Batch): void {
    for (const { texture, corners } of this.deferredDraws) batch.drawQuad(texture, corners);
    this.deferredDraws.length = 0;
    batch.flush();
    this.worldCalls = batch.renderCalls;
  }

  override paintGUI(batch: Batch): void {
    this.countFrame();
    let y = paintLine(batch, `fps: ${this.frameRate}`, 0, 0, LIST_SCALE);
    if (Debug.isDebugActivated("Display Performance Attributes")) {
      this.listPerformance(batch);
      y = paintList(batch, this.performance, y, LIST_SCALE);
    }
    if (Debug.isDebugActivated("Display Gameplay Attributes")) {
      y = paintList(batch, this.gameplay, y, LIST_SCALE);
      this.paintNotes(batch);
    }
    this.gameplay.clear();
    this.notes.clear();
    if (!Debug.isDebugActive) return;
    if (Debug.isDebugActivated("Display Cinematic Attributes"))
      y = paintList(batch, this.cinematics, y, SMALL_SCALE);
    this.cinematics.clear();
    if (Debug.isDebugActivated("Sounds")) paintList(batch, this.sounds, y, SMALL_SCALE);
    this.paintToasts(batch);
  }

  private countFrame(): void {
    const now = Clock.steady();
    this.frames++;
    if (now - this.windowStart <= 1000) return;
    this.frameRate = Math.round((this.frames * 1000) / (now - this.windowStart));
    this.frames = 0;
    this.windowStart = now;
  }

  private listPerformance(batch: Batch): void {
    const { performance, times } = this;
    const map = PolygonMap.currentMap;
    batch.flush();
    performance.set("rc", this.worldCalls);
    performance.set("rc_gui", batch.renderCalls - this.worldCalls);
    performance.set("UpdateTime us", times.updateTime);
    performance.set("PaintTime us", times.paintTime);
    performance.set("TotalFrameTime us", `${times.updateTime + times.paintTime} / ${FRAME_TIME}`);
    performance.set("pixel_fill", Math.round((100 * DrawingState.drawnArea) / SCREEN_AREA));
    performance.set("texture_fill", Math.round((100 * DrawingState.drawnTexels) / SCREEN_AREA));
    performance.set("cam scale", GameManager.camera.scale);
    performance.set("Skeleton  updates", this.skeletonUpdates);
    this.skeletonUpdates = 0;
    if (!map) return;
    performance.set("Entities updated", map.entities.awake.length);
    performance.set("total entities", map.entities.size);
    for (const [name, value] of Object.entries(CollisionManager.statistics)) performance.set(name, value);
  }

  private paintNotes(batch: Batch): void {
    let y = 0;
    for (const note of this.notes)
      y = paintLine(batch, note, SCREEN_WIDTH - getWidth(note) * LIST_SCALE, y, LIST_SCALE);
  }

  private paintToasts(batch: Batch): void {
    for (let index = this.toasts.length - 1; index >= 0; index--) {
      if (this.toasts[index]?.isExpired) this.toasts.splice(index, 1);
    }
    for (const [index, toast] of this.toasts.entries()) toast.paint(batch, index);
  }
}

const lineHeight = () => Bitmap.debugFont?.lineHeight ?? 0;

const getWidth = (text: string) => Bitmap.debugFont?.getStringWidth(text) ?? 0;

/** Returns the place of whatever comes below. */
function paintList(batch: Batch, attributes: Attributes, top: number, scale: number): number {
  let y = top;
  for (const [name, value] of attributes) y = paintLine(batch, `${name}: ${value}`, 0, y, scale);
  return y;
}

function paintLine(batch: Batch, text: string, x: number, y: number, scale: number): number {
  const height = lineHeight() * scale;
  Bitmap.fillRect(batch, x, y, getWidth(text) * scale, height, 0, 0, 0, 150);
  Bitmap.drawStringRedScaled(batch, text, x, y, scale);
  return y + height + 1;
}

/** Writes what can be touched in the map, and where it lies, into the log. */
function logObjects(): void {
  const describe = (object: GameObject) => {
    const edges = [object.left, object.right, object.top, object.bottom].map(Math.round);
    return `${object.constructor.name} : ${object.name} (L:${edges[0]}, R:${edges[1]}, T:${edges[2]}, B:${edges[3]})`;
  };
  for (const object of PolygonMap.currentMap?.gameObjects ?? []) Debug.log(describe(object), LogTag.INFO);
}
