/*
 * Holds the two timelines that act on a skeleton as a whole: one rearranges its slots, the other
 * reports events. Both keep one time per key in `frames` and the key's content in a parallel array
 * under the same index. Neither blends between keys: an order applies as it is, and an event is
 * either fired or not.
 */
import type { Event } from "./EventData.ts";
import type { Skeleton } from "./Skeleton.ts";
import type { Slot } from "./Slot.ts";
import { findKey, leadsIn, MixBlend, Timeline, type TimelinePass } from "./Timeline.ts";

/** Changes which slot is drawn before which. */
export class DrawOrderTimeline extends Timeline {
  /** For each key the slots' indexes in drawing order; none for the order at rest. */
  private readonly drawOrders: (Uint16Array | null)[] = [];

  constructor(frameCount: number) {
    super(8 << 24, frameCount, 1);
  }

  setFrame(key: number, time: number, drawOrder: Uint16Array | null): void {
    this.frames[key] = time;
    this.drawOrders[key] = drawOrder;
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    if (pass.out) {
      if (pass.blend === MixBlend.setup) skeleton.resetDrawOrder();
      return;
    }
    if (pass.time < (this.frames[0] as number)) {
      if (leadsIn(pass)) skeleton.resetDrawOrder();
      return;
    }
    const order = this.drawOrders[findKey(this.frames, 1, pass.time)];
    if (!order) {
      skeleton.resetDrawOrder();
      return;
    }
    const { drawOrder, slots } = skeleton;
    // The order lists slot indexes: [2, 0, 1] puts slot 2 at the back. The array is refilled in
    // place, so an order has to name every slot, or the rest would keep their old places.
    for (let i = 0; i < order.length; i++) drawOrder[i] = slots[order[i] as number] as Slot;
  }
}

/** Fires events. */
export class EventTimeline extends Timeline {
  readonly events: Event[] = [];

  constructor(frameCount: number) {
    super(7 << 24, frameCount, 1);
  }

  setFrame(key: number, event: Event): void {
    this.frames[key] = event.time;
    this.events[key] = event;
  }

  override apply(_skeleton: Skeleton, pass: TimelinePass): void {
    const fired = pass.events;
    if (!fired) return;
    // An animation that began anew fires what was left of its last round first.
    if (pass.lastTime > pass.time) {
      this.fire(fired, pass.lastTime, Number.POSITIVE_INFINITY);
      // Starting at -1 includes a key at time 0. From 0.9 to 0.1, keys after 0.9 fire first, then
      // those from 0 to 0.1.
      this.fire(fired, -1, pass.time);
    } else {
      this.fire(fired, pass.lastTime, pass.time);
    }
  }

  /**
   * `after` is excluded and `upTo` included, so a key exactly at the current time fires now and
   * not again in the next pass. Keys must be sorted by time, as the loop stops at the first later
   * one.
   */
  private fire(fired: Event[], after: number, upTo: number): void {
    const { frames, events } = this;
    for (let key = 0; key < frames.length; key++) {
      const time = frames[key] as number;
      if (time > upTo) return;
      if (time > after) fired.push(events[key] as Event);
    }
  }
}
