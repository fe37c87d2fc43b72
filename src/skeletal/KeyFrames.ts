import type { TimelinePass } from "./TimelinePass.ts";

const LINEAR = 0;
const STEPPED = 1;
const BEZIER = 2;
const SAMPLES = 9;
/** The kind of curve, then x and y of its samples. */
const CURVE_FLOATS = 1 + SAMPLES * 2;

/** Times with the numbers that are to be reached there, and the curves that lead from one to the next. */
export class KeyFrames {
  /** For each key its time, followed by its numbers. */
  readonly frames: Float32Array;
  /** None as long as all ways are straight. */
  private curves: Float32Array | null = null;

  constructor(
    count: number,
    /** Floats of a key. */
    readonly entries: number,
  ) {
    if (!(count > 0)) throw new Error(`frameCount must be > 0: ${count}`);
    this.frames = new Float32Array(count * entries);
  }

  /** Time of the last key. */
  get duration(): number {
    return this.frames[this.frames.length - this.entries] as number;
  }

  set(key: number, time: number, ...values: number[]): void {
    this.frames[key * this.entries] = time;
    this.frames.set(values, key * this.entries + 1);
  }

  /** Stays at a key until the next one comes. */
  setStepped(key: number): void {
    this.makeCurves()[key * CURVE_FLOATS] = STEPPED;
  }

  /** Leads from a key to the next along a curve from (0, 0) to (1, 1) with two handles. */
  setCurve(key: number, cx1: number, cy1: number, cx2: number, cy2: number): void {
    const curves = this.makeCurves();
    const start = key * CURVE_FLOATS;
    curves[start] = BEZIER;
    for (let sample = 1; sample <= SAMPLES; sample++) {
      const t = sample / (SAMPLES + 1);
      const first = 3 * t * (1 - t) * (1 - t);
      const second = 3 * t * t * (1 - t);
      curves[start + sample * 2 - 1] = first * cx1 + second * cx2 + t * t * t;
      curves[start + sample * 2] = first * cy1 + second * cy2 + t * t * t;
    }
  }

  private makeCurves(): Float32Array {
    this.curves ??= new Float32Array((this.frames.length / this.entries) * CURVE_FLOATS);
    return this.curves;
  }

  /** Whether the first key has been reached. */
  hasBegun(pass: TimelinePass): boolean {
    return pass.time >= (this.frames[0] as number);
  }

  /** Number of the last key at or before the pass's time; 0 when there is none. */
  find(pass: TimelinePass): number {
    const { frames, entries } = this;
    const { time } = pass;
    let low = 0;
    let high = frames.length / entries - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if ((frames[middle * entries] as number) <= time) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  /** As `find`; also notes in the pass how far the way to the next key has been gone. */
  seek(pass: TimelinePass): number {
    const { frames, entries } = this;
    const key = this.find(pass);
    const from = key * entries;
    const to = from + entries;
    pass.percent = 0;
    if (to >= frames.length) return key;
    const start = frames[from] as number;
    pass.percent = (pass.time - start) / ((frames[to] as number) - start);
    if (this.curves) bend(this.curves, key * CURVE_FLOATS, pass);
    return key;
  }

  /** Puts the numbers at the pass's time into its `values`. */
  sample(pass: TimelinePass): void {
    const { frames, entries } = this;
    const { values } = pass;
    const from = this.seek(pass) * entries + 1;
    const { percent } = pass;
    for (let i = 0; i < entries - 1; i++) {
      const value = frames[from + i] as number;
      values[i] = percent === 0 ? value : value + ((frames[from + entries + i] as number) - value) * percent;
    }
  }
}

/** Turns a share of the time between two keys into a share of the way. */
function bend(curves: Float32Array, start: number, pass: TimelinePass): void {
  const kind = curves[start];
  if (kind === LINEAR) return;
  if (kind === STEPPED) {
    pass.percent = 0;
    return;
  }
  const { percent } = pass;
  let lastX = 0;
  let lastY = 0;
  let x = 0;
  let y = 0;
  let at = start + 1;
  const end = start + CURVE_FLOATS;
  for (; at < end; at += 2) {
    x = curves[at] as number;
    y = curves[at + 1] as number;
    if (x >= percent) break;
    lastX = x;
    lastY = y;
  }
  if (at === end) {
    x = 1;
    y = 1;
  }
  pass.percent = lastY + ((y - lastY) * (percent - lastX)) / (x - lastX);
}
