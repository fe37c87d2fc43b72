import { Utility } from "../Utility.ts";

const FIRST_SIZE = 1 << 10;

/** Which pairs of objects have been seen since the last `clear`. A `Set` would leave its whole table behind each step. */
export class PairSet {
  private firsts = new Int32Array(FIRST_SIZE);
  private seconds = new Int32Array(FIRST_SIZE);
  /** In which round a place was taken: all others are free. */
  private rounds = new Int32Array(FIRST_SIZE);
  private round = 1;
  private size = 0;

  clear(): void {
    this.round++;
    this.size = 0;
  }

  /** The order of the two doesn't matter. False if they are known. */
  add(a: number, b: number): boolean {
    const first = Math.min(a, b);
    const second = Math.max(a, b);
    const mask = this.rounds.length - 1;
    let at = Utility.pairKey(a, b) & mask;
    while (this.rounds[at] === this.round) {
      if (this.firsts[at] === first && this.seconds[at] === second) return false;
      at = (at + 1) & mask;
    }
    this.firsts[at] = first;
    this.seconds[at] = second;
    this.rounds[at] = this.round;
    if (++this.size > mask / 2) this.grow();
    return true;
  }

  private grow(): void {
    const { firsts, seconds, rounds, round } = this;
    this.firsts = new Int32Array(2 * rounds.length);
    this.seconds = new Int32Array(2 * rounds.length);
    this.rounds = new Int32Array(2 * rounds.length);
    this.size = 0;
    for (let at = 0; at < rounds.length; at++) if (rounds[at] === round) this.add(firsts[at]!, seconds[at]!);
  }
}
