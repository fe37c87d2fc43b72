import { PlatformKey } from "../inputmapping/PlatformKey.ts";

/** Who hears of the page's input. Positions are in pixels of the drawing surface. */
interface InputListener {
  keyDown(keycode: number): boolean;
  keyUp(keycode: number): boolean;
  touchDown(x: number, y: number, pointer: number, button: number): boolean;
  touchDragged(x: number, y: number, pointer: number): boolean;
  touchUp(x: number, y: number, pointer: number, button: number): boolean;
  mouseMoved(x: number, y: number): boolean;
  scrolled(amountX: number, amountY: number): boolean;
}

/** Turns the browser's keys and pointers into key codes and numbered fingers on the canvas. */
export class PageInput {
  /** What came down last: a hand on the glass covers what is below it, a mouse doesn't. */
  static isMouse = false;
  /** Keys stay listed when they come up: a set that is emptied makes a new table each time. */
  private readonly isHeld = new Map<number, boolean>();
  /** Browser id of the pointer at each place, null where none is down. */
  private readonly pointers: (number | null)[] = [];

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
    // The browser would otherwise take the finger away to scroll or zoom the page.
    canvas.style.touchAction = "none";
    canvas.addEventListener("pointerdown", (event) => this.onPointerDown(event));
    canvas.addEventListener("pointermove", (event) => this.onPointerMove(event));
    canvas.addEventListener("pointerup", (event) => this.onPointerUp(event));
    canvas.addEventListener("pointercancel", (event) => this.onPointerUp(event));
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
    // While the command key is down, some systems never tell that other keys were released.
    if (event.key === "Meta") this.releaseKeys();
    const key = keyOf(event);
    if (key !== null) this.releaseKey(key);
  }

  private releaseKey(key: number): void {
    if (!this.isHeld.get(key)) return;
    this.isHeld.set(key, false);
    this.listener.keyUp(key);
  }

  /** Without the focus the page never hears of a release, and a kart would steer for ever. */
  private releaseKeys(): void {
    for (const key of this.isHeld.keys()) this.releaseKey(key);
  }

  private onPointerDown(event: PointerEvent): void {
    PageInput.isMouse = event.pointerType === "mouse";
    this.canvas.setPointerCapture(event.pointerId);
    const free = this.pointers.indexOf(null);
    const pointer = free < 0 ? this.pointers.length : free;
    this.pointers[pointer] = event.pointerId;
    this.listener.touchDown(this.surfaceX(event), this.surfaceY(event), pointer, event.button);
  }

  private onPointerMove(event: PointerEvent): void {
    const pointer = this.pointers.indexOf(event.pointerId);
    const x = this.surfaceX(event);
    const y = this.surfaceY(event);
    if (pointer >= 0) this.listener.touchDragged(x, y, pointer);
    else if (event.pointerType === "mouse") this.listener.mouseMoved(x, y);
  }

  private onPointerUp(event: PointerEvent): void {
    const pointer = this.pointers.indexOf(event.pointerId);
    if (pointer < 0) return;
    this.pointers[pointer] = null;
    this.listener.touchUp(this.surfaceX(event), this.surfaceY(event), pointer, event.button);
  }

  private surfaceX(event: PointerEvent): number {
    return (event.offsetX * this.canvas.width) / this.canvas.clientWidth;
  }

  private surfaceY(event: PointerEvent): number {
    return (event.offsetY * this.canvas.height) / this.canvas.clientHeight;
  }
}

/** Remote controls and some on-screen keyboards name a key without telling its place. */
function keyOf(event: KeyboardEvent): number | null {
  return PlatformKey.fromBrowser(event.code || event.key);
}

function isShortcut(event: KeyboardEvent): boolean {
  return event.ctrlKey || event.altKey || event.metaKey;
}
