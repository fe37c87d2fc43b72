import { PlatformKey } from "../inputmapping/PlatformKey.ts";

/** Receives the page's input. Positions are in pixels of the drawing surface. */
interface InputListener {
  keyDown(keycode: number): boolean;
  keyUp(keycode: number): boolean;
  touchDown(x: number, y: number, pointer: number, button: number): boolean;
  touchDragged(x: number, y: number, pointer: number): boolean;
  touchUp(x: number, y: number, pointer: number, button: number): boolean;
  touchCancelled(pointer: number): boolean;
  mouseMoved(x: number, y: number): boolean;
  scrolled(amountX: number, amountY: number): boolean;
}

interface PagePointer {
  /** The browser's own number of this pointer. */
  readonly id: number;
  /**
   * How far beside the canvas the pointer went down, in pixels of the page. It counts as on the canvas's edge, and
   * moves on from there.
   */
  readonly asideX: number;
  readonly asideY: number;
}

/** Turns the browser's keys and pointers into key codes and numbered fingers on the canvas. */
export class PageInput {
  /** Released keys stay in the list, because a set that is emptied allocates a new table each time. */
  private readonly isHeld = new Map<number, boolean>();
  /** The pointers by their numbers. Null where none is down. */
  private readonly pointers: (PagePointer | null)[] = [];

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly listener: InputListener,
  ) {}

  listen(): void {
    window.addEventListener("keydown", (event) => this.onKeyDown(event));
    window.addEventListener("keyup", (event) => this.onKeyUp(event));
    window.addEventListener("blur", () => this.releaseKeys());
    document.addEventListener("visibilitychange", () => this.releaseKeys());
    const { canvas } = this;
    // Otherwise the browser would use the finger to scroll or zoom the page.
    document.documentElement.style.touchAction = "none";
    window.addEventListener("pointerdown", (event) => this.onPointerDown(event));
    canvas.addEventListener("pointermove", (event) => this.onPointerMove(event));
    canvas.addEventListener("pointerup", (event) => this.onPointerUp(event));
    canvas.addEventListener("pointercancel", (event) => this.onPointerCancel(event));
    // A mouse button that comes up over another window sends nothing else.
    canvas.addEventListener("lostpointercapture", (event) => this.onPointerCancel(event));
    canvas.addEventListener("wheel", (event) => this.listener.scrolled(event.deltaX, event.deltaY), {
      passive: true,
    });
  }

  private onKeyDown(event: KeyboardEvent): void {
    const key = keyOf(event);
    if (key === null) return;
    if (!isShortcut(event)) event.preventDefault();
    if (this.isHeld.get(key)) return;
    this.isHeld.set(key, true);
    this.listener.keyDown(key);
  }

  private onKeyUp(event: KeyboardEvent): void {
    // While the command key is down, some systems don't report the release of other keys.
    if (event.key === "Meta") this.releaseKeys();
    const key = keyOf(event);
    if (key !== null) this.releaseKey(key);
  }

  private releaseKey(key: number): void {
    if (!this.isHeld.get(key)) return;
    this.isHeld.set(key, false);
    this.listener.keyUp(key);
  }

  /** Releases all keys. Without the focus, the page never hears of a release, and a kart would steer forever. */
  private releaseKeys(): void {
    for (const key of this.isHeld.keys()) this.releaseKey(key);
  }

  private onPointerDown(event: PointerEvent): void {
    if (!this.isMeant(event)) return;
    const { pointerId, clientX, clientY } = event;
    this.canvas.setPointerCapture(pointerId);
    const { left, right, top, bottom } = this.canvas.getBoundingClientRect();
    const free = this.pointers.indexOf(null);
    const pointer = free < 0 ? this.pointers.length : free;
    this.pointers[pointer] = {
      id: pointerId,
      asideX: clientX - Math.min(Math.max(clientX, left), right - 1),
      asideY: clientY - Math.min(Math.max(clientY, top), bottom - 1),
    };
    this.listener.touchDown(
      this.surfaceX(event, pointer),
      this.surfaceY(event, pointer),
      pointer,
      event.button,
    );
  }

  /**
   * True if the press is meant for the game. Thumbs also rest on the strips beside the canvas, so these count for
   * touches. Anything that the page lays over the canvas has buttons of its own.
   */
  private isMeant({ target, pointerType }: PointerEvent): boolean {
    if (target === this.canvas) return true;
    return pointerType !== "mouse" && target instanceof Node && target.contains(this.canvas);
  }

  private findPointer({ pointerId }: PointerEvent): number {
    return this.pointers.findIndex((pointer) => pointer?.id === pointerId);
  }

  private onPointerMove(event: PointerEvent): void {
    const pointer = this.findPointer(event);
    const x = this.surfaceX(event, pointer);
    const y = this.surfaceY(event, pointer);
    if (pointer >= 0) this.listener.touchDragged(x, y, pointer);
    else if (event.pointerType === "mouse") this.listener.mouseMoved(x, y);
  }

  private onPointerUp(event: PointerEvent): void {
    const pointer = this.findPointer(event);
    if (pointer < 0) return;
    const x = this.surfaceX(event, pointer);
    const y = this.surfaceY(event, pointer);
    this.pointers[pointer] = null;
    this.listener.touchUp(x, y, pointer, event.button);
  }

  private onPointerCancel(event: PointerEvent): void {
    const pointer = this.findPointer(event);
    if (pointer < 0) return;
    this.pointers[pointer] = null;
    this.listener.touchCancelled(pointer);
  }

  private surfaceX({ clientX }: PointerEvent, pointer: number): number {
    const { left, width } = this.canvas.getBoundingClientRect();
    const aside = this.pointers[pointer]?.asideX ?? 0;
    return ((clientX - aside - left) * this.canvas.width) / width;
  }

  private surfaceY({ clientY }: PointerEvent, pointer: number): number {
    const { top, height } = this.canvas.getBoundingClientRect();
    const aside = this.pointers[pointer]?.asideY ?? 0;
    return ((clientY - aside - top) * this.canvas.height) / height;
  }
}

/** Returns the code of a key. Remote controls and some on-screen keyboards only send its name, not its place. */
function keyOf(event: KeyboardEvent): number | null {
  return PlatformKey.fromBrowser(event.code || event.key);
}

function isShortcut(event: KeyboardEvent): boolean {
  return event.ctrlKey || event.altKey || event.metaKey;
}
