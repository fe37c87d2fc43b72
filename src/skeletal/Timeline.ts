import type { Event } from "./EventData.ts";
import type { Skeleton } from "./Skeleton.ts";

/** What keyed values are measured against. */
export const MixBlend = {
  /** The pose at rest, whatever the skeleton shows now. */
  setup: 0,
  /** The current pose; before its first key a timeline leads back to the pose at rest. */
  first: 1,
  /** The current pose; before its first key a timeline does nothing. */
  replace: 2,
  /** The values come on top of the current pose. */
  add: 3,
} as const;
export type MixBlend = (typeof MixBlend)[keyof typeof MixBlend];

/**
 * What one pass over an animation tells each of its timelines. It travels as one reused object because numbers that
 * are handed over as arguments end up on the heap.
 */
export class TimelinePass {
  /** Time of the pass before; events between the two fire. */
  lastTime = -1;
  time = 0;
  /** How much the keyed values count, from 0 to 1. */
  alpha = 1;
  blend: MixBlend = MixBlend.first;
  /** The animation is on its way out. */
  out = false;
  /** Collects the events that fire; none while events are not wanted. */
  events: Event[] | null = null;
  /** Attachments set with this state or a later one outlast the pass. */
  unkeyedState = 0;
  /** Off while an animation that is on its way out may no longer choose attachments. */
  keepsAttachments = true;
  /** Set by `CurveTimeline.seek`: how far the way to the next key has been gone. */
  percent = 0;
}

/** Where a value goes that stands at `current`, rests at `atRest` and is keyed to `keyed`. */
export function mix(current: number, atRest: number, keyed: number, pass: TimelinePass): number {
  const { blend, alpha } = pass;
  if (blend === MixBlend.add) return current + (keyed - atRest) * alpha;
  if (alpha === 1) return keyed;
  const from = blend === MixBlend.setup ? atRest : current;
  return from + (keyed - from) * alpha;
}

/** Whether the pass changes anything while the first key is yet to come. */
export function leadsIn(pass: TimelinePass): boolean {
  return pass.blend === MixBlend.setup || pass.blend === MixBlend.first;
}

/** The keys of one property of a skeleton. */
export abstract class Timeline {
  /** For each key its time, followed by its numbers. */
  readonly frames: Float32Array<ArrayBuffer>;

  constructor(
    /** The same for all timelines that move the same thing. */
    readonly propertyId: number,
    frameCount: number,
    readonly entries: number,
  ) {
    if (!(frameCount > 0)) throw new Error(`frameCount must be > 0: ${frameCount}`);
    this.frames = new Float32Array(frameCount * entries);
  }

  /** Moves the skeleton to where this timeline has it at the pass's time. */
  abstract apply(skeleton: Skeleton, pass: TimelinePass): void;

  /** Whether the last pose stays when the animation is replaced, unless the skeleton blends everything out. */
  get leavesLastPose(): boolean {
    return false;
  }

  getFrameCount(): number {
    return this.frames.length / this.entries;
  }

  getDuration(): number {
    return this.frames[this.frames.length - this.entries] as number;
  }
}

/** Where the last key at or before `time` begins; the first key when there is none. */
export function findKey(frames: Float32Array, entries: number, time: number): number {
  let low = 0;
  let high = frames.length / entries - 1;
  while (low < high) {
    const middle = (low + high + 1) >> 1;
    if ((frames[middle * entries] as number) <= time) low = middle;
    else high = middle - 1;
  }
  return low * entries;
}

const LINEAR = 0;
const STEPPED = 1;
const BEZIER = 2;
const SAMPLES = 9;
/** The kind of curve, then x and y of its samples. */
const CURVE_FLOATS = 1 + SAMPLES * 2;

/** A timeline whose values change from key to key along a curve. */
export abstract class CurveTimeline extends Timeline {
  private readonly curves: Float32Array;

  constructor(propertyId: number, frameCount: number, entries: number) {
    super(propertyId, frameCount, entries);
    this.curves = new Float32Array((frameCount - 1) * CURVE_FLOATS);
  }

  setStepped(key: number): void {
    this.curves[key * CURVE_FLOATS] = STEPPED;
  }

  /** A curve from (0, 0) to (1, 1) with two handles, kept as samples that are quick to read. */
  setCurve(key: number, cx1: number, cy1: number, cx2: number, cy2: number): void {
    const tmpx = (-cx1 * 2 + cx2) * 0.03;
    const tmpy = (-cy1 * 2 + cy2) * 0.03;
    const dddfx = ((cx1 - cx2) * 3 + 1) * 0.006;
    const dddfy = ((cy1 - cy2) * 3 + 1) * 0.006;
    let ddfx = tmpx * 2 + dddfx;
    let ddfy = tmpy * 2 + dddfy;
    let dfx = cx1 * 0.3 + tmpx + dddfx / 6;
    let dfy = cy1 * 0.3 + tmpy + dddfy / 6;
    let x = dfx;
    let y = dfy;
    const start = key * CURVE_FLOATS;
    this.curves[start] = BEZIER;
    for (let i = start + 1; i < start + CURVE_FLOATS; i += 2) {
      this.curves[i] = x;
      this.curves[i + 1] = y;
      dfx += ddfx;
      dfy += ddfy;
      ddfx += dddfx;
      ddfy += dddfy;
      x += dfx;
      y += dfy;
    }
  }

  getCurvePercent(key: number, percent: number): number {
    const { curves } = this;
    const share = percent < 0 ? 0 : Math.min(percent, 1);
    const start = key * CURVE_FLOATS;
    const kind = curves[start];
    if (kind === LINEAR) return share;
    if (kind === STEPPED) return 0;
    let lastX = 0;
    let lastY = 0;
    for (let i = start + 1; i < start + CURVE_FLOATS; i += 2) {
      const x = curves[i] as number;
      const y = curves[i + 1] as number;
      if (x >= share) return lastY + ((y - lastY) * (share - lastX)) / (x - lastX);
      lastX = x;
      lastY = y;
    }
    return lastY + ((1 - lastY) * (share - lastX)) / (1 - lastX);
  }

  /**
   * Returns where the last key at or before the pass's time begins, -1 when the first is yet to come, and notes in
   * the pass how far the values have gone towards the next key: 0 after the last, so that there is no need to look.
   */
  protected seek(pass: TimelinePass): number {
    const { frames, entries } = this;
    const { time } = pass;
    if (time < (frames[0] as number)) return -1;
    const key = findKey(frames, entries, time);
    const next = key + entries;
    if (next >= frames.length) {
      pass.percent = 0;
      return key;
    }
    const start = frames[key] as number;
    pass.percent = this.getCurvePercent(key / entries, (time - start) / ((frames[next] as number) - start));
    return key;
  }
}
