import type { Event } from "../animation/EventData.ts";
import type { Skeleton } from "../Skeleton.ts";
import { CurveTimeline } from "./CurveTimeline.ts";
import { Timeline } from "./Timeline.ts";
import { MixBlend, type TimelinePass } from "./TimelinePass.ts";

/** Changes the order in which slots are drawn. */
export class DrawOrderTimeline extends Timeline {
  /** For each key, the indexes of the slots in drawing order, or null for the order at rest. */
  readonly drawOrders: (Uint16Array | null)[] = [];

  constructor(frameCount: number) {
    super(8 << 24, new CurveTimeline(frameCount, 1));
  }

  override apply(skeleton: Skeleton, pass: TimelinePass): void {
    if (pass.out) {
      if (pass.blend === MixBlend.setup) skeleton.resetDrawOrder();
      return;
    }
    const hasBegun = this.keys.hasBegun(pass);
    if (!hasBegun && !pass.leadsToRest()) return;
    const order = hasBegun ? this.drawOrders[this.keys.find(pass)] : null;
    if (!order) {
      skeleton.resetDrawOrder();
      return;
    }
    const { drawOrder, slots } = skeleton;
    for (let i = 0; i < order.length; i++) drawOrder[i] = slots[order[i]!]!;
  }
}

/** Fires events. */
export class EventTimeline extends Timeline {
  /** In the order of their times. */
  readonly events: Event[] = [];

  constructor(frameCount: number) {
    super(7 << 24, new CurveTimeline(frameCount, 1));
  }

  override apply(_skeleton: Skeleton, pass: TimelinePass): void {
    if (pass.out) return;
    const { keys } = this;
    const { time, lastTime } = pass;
    // If the animation has started its next round, first fire the remaining events of the last round.
    const hasTurned = lastTime > time;
    for (let key = 0; hasTurned && key < keys.count; key++) {
      if (keys.getTime(key) > lastTime) this.fire(key, pass);
    }
    for (let key = 0; key < keys.count && keys.getTime(key) <= time; key++) {
      if (hasTurned || keys.getTime(key) > lastTime) this.fire(key, pass);
    }
  }

  private fire(key: number, pass: TimelinePass): void {
    pass.fired[pass.firedCount++] = this.events[key]!;
  }
}
