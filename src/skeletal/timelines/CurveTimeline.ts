import { wrapDegrees } from "../SineTable.ts";
import type { TimelinePass } from "./TimelinePass.ts";

const LINEAR = 0;
const STEPPED = 1;
const BEZIER = 2;
/** The kind of curve that leads to the next key, then x and y of its two handles. */
const CURVE_FLOATS = 5;
/** How many straight pieces a curve is made of. */
const PIECES = 10;

/** The keys of a timeline, each with its time and numbers, and the curves between them. */
export class CurveTimeline {
  /** From `start` on: the time and the numbers of each key, then the curves. */
  private numbers: Float32Array;
  private start = 0;

  constructor(
    readonly count: number,
    /** How many floats a key takes. */
    private readonly entries: number,
  ) {
    if (!(count > 0)) throw new Error(`frameCount must be > 0: ${count}`);
    this.numbers = new Float32Array(count * entries + (count - 1) * CURVE_FLOATS);
  }

  /**
   * Puts the keys of an animation next to each other in memory. Every step reads them in this order, and a phone waits
   * far longer for numbers from scattered places than it takes to work with them.
   */
  static moveTogether(all: readonly CurveTimeline[]): void {
    const shared = new Float32Array(all.reduce((sum, { numbers }) => sum + numbers.length, 0));
    let at = 0;
    for (const keys of all) {
      const { length } = keys.numbers;
      shared.set(keys.numbers, at);
      keys.numbers = shared;
      keys.start = at;
      at += length;
    }
  }

  set(key: number, time: number, values: ArrayLike<number> = []): void {
    const at = this.start + key * this.entries;
    this.numbers[at] = time;
    for (let i = 0; i < values.length; i++) this.numbers[at + 1 + i] = values[i]!;
  }

  /** Keeps the numbers of a key until the next key is reached. */
  setStepped(key: number): void {
    this.numbers[this.curveOf(key)] = STEPPED;
  }

  /** Sets the curve from a key to the next. It runs from (0, 0) to (1, 1) and has two handles. */
  setCurve(key: number, cx1: number, cy1: number, cx2: number, cy2: number): void {
    this.numbers.set([BEZIER, cx1, cy1, cx2, cy2], this.curveOf(key));
  }

  private curveOf(key: number): number {
    return this.start + this.count * this.entries + key * CURVE_FLOATS;
  }

  getTime(key: number): number {
    return this.numbers[this.start + key * this.entries]!;
  }

  getValue(key: number, value: number): number {
    return this.numbers[this.start + key * this.entries + 1 + value]!;
  }

  /** True if the first key has been reached. */
  hasBegun(pass: TimelinePass): boolean {
    return pass.time >= this.numbers[this.start]!;
  }

  /** Returns the number of the last key at or before the pass's time, or 0 if there is none. */
  find(pass: TimelinePass): number {
    const { numbers, start, entries } = this;
    const { time } = pass;
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = (low + high + 1) >> 1;
      if (numbers[start + middle * entries]! <= time) low = middle;
      else high = middle - 1;
    }
    return low;
  }

  /** Like `find`, but also sets the pass's `percent` to how far the time is on its way to the next key. */
  seek(pass: TimelinePass): number {
    pass.percent = 0;
    if (this.count === 1) return 0;
    const key = this.find(pass);
    if (key === this.count - 1) return key;
    const { numbers, entries } = this;
    const at = this.start + key * entries;
    const time = numbers[at]!;
    pass.percent = (pass.time - time) / (numbers[at + entries]! - time);
    const curve = this.curveOf(key);
    if (numbers[curve] !== LINEAR) bend(numbers, curve, pass);
    return key;
  }

  /** Puts the numbers for the pass's time into its `values`. */
  sample(pass: TimelinePass): void {
    const key = this.seek(pass);
    const { numbers, entries } = this;
    const { values, percent } = pass;
    const at = this.start + key * entries + 1;
    for (let i = 0; i < entries - 1; i++) {
      const value = numbers[at + i]!;
      values[i] = percent === 0 ? value : value + (numbers[at + entries + i]! - value) * percent;
    }
  }

  /** Like `sample`, for keys of a single angle. It turns the shorter way to the next key. */
  sampleAngle(pass: TimelinePass): void {
    const { numbers, entries } = this;
    const at = this.start + this.seek(pass) * entries + 1;
    const angle = numbers[at]!;
    if (pass.percent === 0) pass.values[0] = angle;
    else pass.values[0] = wrapDegrees(angle + wrapDegrees(numbers[at + entries]! - angle) * pass.percent);
  }
}

/** Changes `percent` from a share of the time between two keys into a share of the way between their numbers. */
function bend(numbers: Float32Array, curve: number, pass: TimelinePass): void {
  if (numbers[curve] === STEPPED) {
    pass.percent = 0;
    return;
  }
  const { percent } = pass;
  const cx1 = numbers[curve + 1]!;
  const cy1 = numbers[curve + 2]!;
  const cx2 = numbers[curve + 3]!;
  const cy2 = numbers[curve + 4]!;
  let fromX = 0;
  let fromY = 0;
  for (let piece = 1; piece <= PIECES; piece++) {
    const t = piece / PIECES;
    const first = 3 * t * (1 - t) * (1 - t);
    const second = 3 * t * t * (1 - t);
    const x = first * cx1 + second * cx2 + t * t * t;
    const y = first * cy1 + second * cy2 + t * t * t;
    if (x >= percent || piece === PIECES) {
      pass.percent = fromY + ((y - fromY) * (percent - fromX)) / (x - fromX);
      return;
    }
    fromX = x;
    fromY = y;
  }
}
