import { GameApp } from "../GameApp.ts";
import { Clock } from "../loop/Clock.ts";
import { Swipe } from "./Swipe.ts";

const SLOTS = 4;
/** A path never fills up, because it takes at most one sample per millisecond and is dropped after a second. */
const MAX_SAMPLES = 1100;
const MIN_DISTANCE = 106;
const TIME_LIMIT = 1000;
const LOCK_TIME = 500;

/** The path of one finger. */
class GestureSlot {
  pointerId = -1;
  readonly x = new Int32Array(MAX_SAMPLES);
  readonly y = new Int32Array(MAX_SAMPLES);
  readonly sampleTimes = new Float64Array(MAX_SAMPLES);
  lastIndex = -1;
  lastSampleTime = 0;
  swipeDone = false;
  swipeTime = 0;

  forgetSamples(): void {
    this.lastIndex = -1;
    this.lastSampleTime = 0;
  }

  free(): void {
    this.forgetSamples();
    this.pointerId = -1;
  }

  reset(): void {
    this.free();
    this.swipeDone = false;
  }
}

/** Finds swipes of up to four fingers. A view that needs them sets `GameApp.instance.gesture`. */
export class MyGesture {
  private readonly slots = Array.from({ length: SLOTS }, () => new GestureSlot());
  private readonly firstSlot = this.slots[0] ?? new GestureSlot();

  /** Returns the slot of a finger. A fifth finger shares the first slot. */
  private slotFor(pointer: number): GestureSlot {
    let free: GestureSlot | null = null;
    for (const slot of this.slots) {
      if (slot.pointerId === pointer) return slot;
      if (slot.pointerId === -1) free ??= slot;
    }
    if (!free) return this.firstSlot;
    free.pointerId = pointer;
    return free;
  }

  touchDown(pointer: number): void {
    this.slotFor(pointer).swipeDone = false;
  }

  addSample(pointer: number, x: number, y: number): void {
    const slot = this.slotFor(pointer);
    const now = Clock.steady();
    if (now - slot.lastSampleTime < 1 || slot.lastIndex + 1 >= MAX_SAMPLES) return;
    slot.lastIndex++;
    slot.x[slot.lastIndex] = x;
    slot.y[slot.lastIndex] = y;
    slot.sampleTimes[slot.lastIndex] = now;
    slot.lastSampleTime = now;
  }

  /** Looks for swipes. Runs once per update step. */
  update(): void {
    for (let index = 0; index < this.slots.length; index++) {
      const slot = this.slots[index]!;
      if (slot.pointerId !== -1 && slot.lastIndex >= 0) MyGesture.detect(slot, Clock.steady());
    }
  }

  touchUp(pointer: number): void {
    this.update();
    this.slotFor(pointer).free();
  }

  private static detect(slot: GestureSlot, now: number): void {
    if (slot.swipeDone) {
      if (now - slot.swipeTime > LOCK_TIME) slot.reset();
      return;
    }
    if (now - (slot.sampleTimes[0] ?? now) > TIME_LIMIT) {
      slot.reset();
      return;
    }
    const left = (slot.x[0] ?? 0) - (slot.x[slot.lastIndex] ?? 0);
    const up = (slot.y[0] ?? 0) - (slot.y[slot.lastIndex] ?? 0);
    const isSideways = Math.abs(left) > Math.abs(up);
    if (Math.abs(isSideways ? left : up) <= MIN_DISTANCE) return;
    const direction = isSideways ? (left > 0 ? Swipe.LEFT : Swipe.RIGHT) : up > 0 ? Swipe.UP : Swipe.DOWN;
    // Mark the swipe before reporting it, so that a view that fails doesn't get it again and again.
    slot.swipeDone = true;
    slot.swipeTime = now;
    slot.forgetSamples();
    GameApp.instance.gameManager?.handleSwipe(direction, slot.pointerId);
  }
}
